/*
 * Draws the board in layers: Draw lays the frame and the empty slots, DrawHit fills one slot over
 * them, and DrawSum puts the box of the sum on the upper half. Chip, sign and digits take their
 * place from GetSlot, so they move together. The board keeps its left edge and no values; the
 * caller passes what has been counted so far.
 */
#include "game/screens/kitchen/HitBoard.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/kitchen/StrokeStrip.h"

namespace brothwick {
namespace {

// The machine's picture starts at the same height.
constexpr int kTop = 28;

}  // namespace

void HitBoard::Draw(Graphics& g) const {
  Lib::Outline(g, 0x864313, {x_, kTop, 122, 144});
  Lib::Outline(g, 0xFFD388, {x_ + 1, kTop, 120, 144});
  Lib::FillGradationRectV(g, {x_ + 2, kTop, 119, 83}, 0xAD3600, 0xFFB213, 2);
  Lib::Outline(g, Graphics::WHITE, {x_ + 2, kTop + 83, 118, 61});
  Lib::FillGradationRectV(g, {x_ + 3, kTop + 84, 117, 60}, 0xFFBD64, 0xFFE4AE, 2);
  for (int i = 0; i < Kneading::kHits; i++) {
    const Point slot = GetSlot(i);
    Lib::DrawSeb(g, slot.X, slot.Y, RESWINDOW_SEB_NOODLES_RAND_BOX);
  }
}

// Two columns 59 apart and two rows 28 apart: slot 3 lies at x_ + 63 and 28 + 88 + 28 = 144.
Point HitBoard::GetSlot(int slot) const {
  return {x_ + 4 + 59 * (slot % 2), kTop + 88 + 28 * (slot / 2)};
}

Point HitBoard::GetChip(int slot) const { return GetSlot(slot) + Point{5, 8}; }

void HitBoard::DrawHit(Graphics& g, int slot, int value, int shown) const {
  const int x = GetSlot(slot).X, y = GetSlot(slot).Y;
  // Sign and colour follow the final value, not the shown one, so they hold still while the number
  // counts up from 0.
  const bool isBad = value < 0;
  const SebCommon digits = isBad ? RESCOM_SEB_NUM_BIG_RED : RESCOM_SEB_NUM_BIG;
  constexpr int kSign = 10;
  StrokeStrip::DrawChip(g, GetChip(slot), isBad);
  Lib::DrawSeb(g, x + 7, y + 6, RESWINDOW_SEB_N_COOK_OK_NG, isBad);
  Lib::DrawSeb(g, x + 19, y + 7, digits, kSign);
  Lib::DrawNumImage(g, digits, shown, x + 48, y + 7, {.anchor = Graphics::ANCHOR_RIGHT});
}

// With the board at 117, ten frames of flight take the corner from (117, 28) to (1, 155).
void HitBoard::DrawSum(Graphics& g, std::optional<int> sum, int flown) const {
  constexpr int kFlight = 10;
  const int x = x_ + Graph::Easing(0, -116, kFlight, flown, 100);
  const int y = kTop + Graph::Easing(0, 127, kFlight, flown, 100);
  Lib::DrawBox(g, {x + 5, y + 3, 113, 76}, std::array{0x672F13, 0xE38839, 0xFFF3D5});
  Lib::DrawSeb(g, x + 12, y + 9, RESWINDOW_SEB_NOODLES_WIDTH_FRAME);
  Lib::DrawFitting(g, Language::LT(u"ぶれ値合計"), x + 62, y + 11, 92, Graphics::kTopCenter,
                   Graphics::WHITE);
  Lib::DrawBox(g, {x + 12, y + 28, 99, 44}, std::array{0xE89447, 0xFFE99E, 0xFFFFFF});
  // Until there is a sum, the box stands there with its title alone.
  if (!sum) return;
  Lib::DrawNumImage(g, *sum < 0 ? RESCOM_SEB_NUM_LARGE_RED : RESCOM_SEB_NUM_LARGE, *sum, x + 62,
                    y + 40, {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
}

}  // namespace brothwick
