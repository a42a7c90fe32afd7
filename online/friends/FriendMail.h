#pragma once

namespace brothwick {

class SubForm;

// Letters to people outside the game, which the player finishes and sends himself. A window shows
// him his ID, by which they find him.
void TellId(SubForm& form);
void TellRequest(SubForm& form);  // that he has asked somebody

}  // namespace brothwick
