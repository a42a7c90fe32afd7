/*
 * Draws items by their cell in the icon sheet, either upright with a clock on those that work for
 * a time, or turned and without it; medal goods have a sheet of their own.
 */
#include "framework/render/Graphics.h"
#include "game/data/ItemData.h"
#include "game/data/MedalItem.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void ItemData::DrawIcon(Graphics& g, float x, float y) const { DrawIcon(g, x, y, Clock::Shown); }

void ItemData::DrawIcon(Graphics& g, float x, float y, Clock clock) const {
  Lib::DrawCell(g, x, y, RESCOM_SEB_ITEM_ICON, iconU_, iconV_);
  if (!IsTimeType() || clock == Clock::Hidden) return;
  Lib::SetAlpha(g, 128);
  Lib::DrawSeb(g, x + 1, y + 18, RESWINDOW_SEB_ITEM_CLOCK);
  // Ends the transparency of the clock, which would otherwise stay set for what is drawn next.
  Lib::ClearAlpha(g);
}

void ItemData::DrawRotateIcon(Graphics& g, int x, int y, int rotate) const {
  const Sprite icon = Lib::GetCell(RESCOM_SEB_ITEM_ICON, iconU_, iconV_);
  if (icon.texId < 0) return;
  // Half the size, 12 each way for an icon of 24 by 24, is taken off the position below.
  const Point half{icon.width / 2, icon.height / 2};
  Lib::DrawRotateImage(g, Lib::GetImage(RESCOM_SEB_ITEM_ICON, icon), x + icon.x - half.X,
                       y + icon.y - half.Y, {icon.u, icon.v, icon.width, icon.height},
                       Lib::Turn::InPlane, rotate);
}

void MedalItem::DrawIcon(Graphics& g, int x, int y, int iconU, int iconV) {
  Lib::DrawCell(g, x, y, RESWINDOW_SEB_MEDAL_GOODS, iconU, iconV);
}

}  // namespace brothwick::data
