#pragma once

#include "game/data/DataTables.h"
#include "game/forms/SubForm.h"
#include "kit/game/Install.h"

namespace brothwick {

inline constexpr ScreenType TYPE_INSTALL_BONUS{21};

// Shows other games of the maker's, one by one, and gives medals to players who have them: for one
// game a day. Their pictures are those of the banners, and what follows the address of the store's
// page is a game's name there. None when no game speaks the player's language.
Ref<SubForm> MakeInstallBonus(const data::Table<data::Install>& games, const JarInflater& icons,
                              StringView storePage);

}  // namespace brothwick
