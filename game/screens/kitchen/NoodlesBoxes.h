#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/Dough.h"
#include "game/screens/kitchen/NoodleMachine.h"

namespace brothwick {

// What stands round the noodle machine: the player's choices beside it, and below it what comes of
// them.

inline constexpr GameView::Value kNoodlesChoice = GameView::VALUE_1;  // what touches set

StringView GetExplanation(NoodlesChoice choice);
bool HasNewMaterials(data::NoodlesMaterial::Type type);  // which the player hasn't looked at yet

// Without a focus nothing can be chosen now.
void DrawNoodlesMenu(SubForm& form, Graphics& g, const Dough& dough,
                     std::optional<NoodlesChoice> focus);

// Where a value differs from what was chosen, because another choice is shown or because the
// machine has kneaded it, the difference stands above it.
void DrawDoughValues(Graphics& g, const Dough& shown, const Dough& chosen, int kneaded);

}  // namespace brothwick
