#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// Noodles and a soup become a ramen. Those that the player has none of are bought in packets.
enum class CookRamen { Free, Lesson };  // which has no way back
Ref<SubForm> MakeCookRamen(CookRamen occasion = CookRamen::Free);

}  // namespace brothwick
