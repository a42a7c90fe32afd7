#pragma once

#include "game/forms/SubForm.h"

// What windows share that report something good: it glitters on a stage, and words appear beside
// it.
namespace brothwick::ReportWindow {

inline constexpr Rect kBox{8, 24, 198, 82};
inline constexpr int kEnd = 50;  // when all is there

// The player has read it and goes on. His first press only hurries.
bool IsRead(SubForm& form);

void DrawGlitter(Graphics& g, Point middle, int time);  // from 0 on
void DrawEnd(Graphics& g, int time);                    // the sign to go on

}  // namespace brothwick::ReportWindow
