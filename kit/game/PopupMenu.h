#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

inline constexpr ScreenType TYPE_POPUP_MENU{9};

// A few lines in the corner, over the window that opens them. It closes with the number of the
// chosen one, or with -1. Over the main menu the right key chooses, too, and the left one goes
// back.
Ref<SubForm> MakePopupMenu(const Vector<String>& lines);

}  // namespace brothwick
