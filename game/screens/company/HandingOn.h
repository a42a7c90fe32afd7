#pragma once

namespace brothwick {

class SubForm;

// What a company hands on to the next game takes the place of what an earlier one has left: a poor
// one could spoil what a rich one has. Asks the player if there is anything, and says so; the
// window takes his answer.
bool AskToHandOn(SubForm& form);

}  // namespace brothwick
