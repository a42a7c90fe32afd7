#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The list that both shops of medals share with the log of what was bought: as many high rows in a
// box below the title as the window has room for.
void InitGoodsRows(SubForm& form, int visible);
void DrawGoodsRows(SubForm& form, Graphics& g, int size,
                   const std::function<void(int entry, const Rect& row)>& draw);

}  // namespace brothwick
