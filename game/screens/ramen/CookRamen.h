#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;

// Noodles and a soup become a ramen. Those that the player has none of are bought in packets.
// Whoever opened the window puts the ramen on a menu, or into the company's book.
enum class CookRamen { Free, Lesson };  // which has no way back
Ref<SubForm> MakeCookRamen(CookRamen occasion = CookRamen::Free);

Ref<RamenRecipe> GetCookedRamen(SubForm& kitchen);  // none when the player went back

}  // namespace brothwick
