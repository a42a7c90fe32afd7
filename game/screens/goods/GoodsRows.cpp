/*
 * Sets up a scrolling list with rows 35 pixels high and paints its frame, marks and bar. The
 * caller gives the number of entries and draws what stands in each row.
 */
#include "game/screens/goods/GoodsRows.h"

#include "game/drawing/LibWindows.h"
#include "game/forms/Buttons.h"

namespace brothwick {

void InitGoodsRows(SubForm& form, int visible) {
  form.list_.Reset({.visible = visible, .step = 35});
}

void DrawGoodsRows(SubForm& form, Graphics& g, int size,
                   const std::function<void(int entry, const Rect& row)>& draw) {
  // With four rows the list is 4 * 35 = 140 high and the box 142, so one pixel of frame stays free
  // above and below.
  const auto layout = form.list_.GetLayout();
  const int height = layout.visible * layout.step;
  const Rect box{14, 24, 204, height + 2};
  Lib::DrawBox(g, box);
  const auto chosen = form.DrawList(g, {box.X + 2, box.Y + 1, box.Width - 4, height}, size,
                                    TouchCommand::Hint::Hidden, [&](int entry, const Rect& row) {
                                      // Filled before the caller draws, or the colour would cover
                                      // the entry's own words.
                                      if (entry == form.select_)
                                        FillChosenRow(g, {row.X, row.Y, row.Width, row.Height - 1});
                                      draw(entry, row);
                                    });
  DrawFinger(form, g, chosen, 12);
  form.DrawListBar(g, 221, box.Y, box.Height, size);
}

}  // namespace brothwick
