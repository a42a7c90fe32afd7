#pragma once

namespace brothwick {

class SubForm;

// Letters to people outside the game, which the player finishes and sends himself. A window tells
// him when there is nothing to write them with.
void TellId(SubForm& form);       // by which others find him
void TellRequest(SubForm& form);  // that he has asked somebody

}  // namespace brothwick
