#pragma once

// Keeps the game's pace where the machine is too slow for every frame: some of them then run two
// steps of the game. Screens whose steps are costly begin a measurement when they open and close.
namespace brothwick::Lib {

void InitFpsBoost();
void CheckFpsBoost();  // once a frame
int GetFpsSkipNum();   // how many steps this frame has to run

}  // namespace brothwick::Lib
