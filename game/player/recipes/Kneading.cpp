/*
 * This kneading ignores its arguments, and both of its results are zero.
 */
#include "game/player/recipes/Kneading.h"

namespace brothwick {

Kneading::Kneading(int, int, const Array<int>&) {}
int Kneading::GetSum() const { return 0; }
int Kneading::GetSoulPoints() const { return 0; }

}  // namespace brothwick
