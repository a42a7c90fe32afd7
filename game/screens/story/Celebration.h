#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// For windows in which the player gets something: four friends run into the happy scene and cheer,
// then a message tells what it is.
struct CelebrationWork : ScreenWork {
  String message;
};
enum CelebrationStep : int { CELEBRATION_ARRIVE, CELEBRATION_TELL };

bool ProCelebration(SubForm& form);                // true when the player goes on
void DrawCelebration(SubForm& form, Graphics& g);  // above the scene and what the player gets

}  // namespace brothwick
