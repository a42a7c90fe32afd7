#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

inline constexpr StringView kEndUnsaved = u"ゲームを保存せず<br>ゲームを終了します";

// The part of the game's menu that is about the program: saving, help, settings, and leaving.
Ref<SubForm> MakeSystemMenu();

}  // namespace brothwick
