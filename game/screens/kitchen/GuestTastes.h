#pragma once

#include <functional>

#include "game/company/recipes/GuestFeeling.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

namespace data {
class RallyData;
class Region;
}  // namespace data

// The heads of all who live in a region, in a row about a point, each with what he makes of
// something. Strangers are grey, and nobody can tell yet what a newcomer likes.
using Judge = std::function<std::optional<Feeling>(const data::Customer& guest)>;
void DrawGuestTastes(Graphics& g, Point middle, const data::Region& region, const Judge& judge);
// The same for those who judge in a rally, with a label before the special guest.
void DrawGuestTastes(Graphics& g, Point middle, const data::RallyData& rally, const Judge& judge);

}  // namespace brothwick
