#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// The very first ramen. The player makes it, and it comes onto the menu at once.
Ref<SubForm> MakeRamenLesson();

}  // namespace brothwick
