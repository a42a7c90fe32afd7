#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class MivraBase;

// Helps players to translate the game. The language window offers to lay all its texts down on the
// maker's server, where they can be written over, and a page that explains how, as far as the
// settings name them.
void AddTranslation(Ptr<MivraBase> client);

}  // namespace brothwick
