/*
 * Draws the small icons of instant goods and of ramen skills. Both put the picture down first,
 * then a star over its lower part and the rarity or rank beside it, so the order keeps star and
 * number on top.
 */
#include "framework/render/Graphics.h"
#include "game/data/InstantGoods.h"
#include "game/data/RamenSkill.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void InstantGoods::DrawPacket(Graphics& g, float x, float y, int frame) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_INSTANT_GOODS, frame);
  Lib::DrawSeb(g, x, y + 15, RESWINDOW_SEB_SMALL_STAR);
  // Anchored at the right, so a longer number grows to the left.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, rare_, x + 21, y + 15,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void RamenSkill::DrawIcon(Graphics& g, int x, int y) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_RAMEN_SKILL, type_);
  Lib::DrawSeb(g, x - 2, y + 9, RESWINDOW_SEB_SMALL_STAR);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, rank_, x + 16, y + 9,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

}  // namespace brothwick::data
