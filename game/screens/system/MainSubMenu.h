#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

inline constexpr StringView kEndUnsaved = u"ゲームを保存せず<br>ゲームを終了します";

// The lists of the main menu, in the order of their buttons. Each of their rows opens a window, or
// leaves the game.
enum class SubMenu { Manage, Items, System };
bool IsNew(SubMenu menu);  // there is something in it that the player hasn't seen yet
Ref<SubForm> MakeSubMenu(SubMenu menu, int height);  // the most that it may take

}  // namespace brothwick
