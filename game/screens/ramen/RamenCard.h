#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/ramen/RamenEntry.h"
#include "game/screens/ramen/RamenValues.h"

namespace brothwick {

namespace data {
class Bowl;
}

// A ramen as large as a window shows it: the bowl, beside it what sells it, and below them what it
// is like. Windows of that size are drawn by DrawTallWindow.
struct RamenCard {
  const RamenEntry& entry;
  const data::Bowl& bowl;
  DrawParamChange drawChange = {};
};
void DrawRamenCard(SubForm& form, Graphics& g, const RamenCard& card);
// Only its first line: where it is, its name, and how hard it is to cook.
void DrawRamenHeading(SubForm& form, Graphics& g, const RamenCard& card);

}  // namespace brothwick
