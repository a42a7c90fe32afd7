#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class MivraBase;

// Gives the player a window for the support, where the settings name its server. He sends his saves
// there when something is wrong with them, and fetches with a code what has been mended. Nothing
// leads to it but what support tells him: a key held on the title, or while a failure is reported.
void AddSupport(Ptr<const MivraBase> client);

}  // namespace brothwick
