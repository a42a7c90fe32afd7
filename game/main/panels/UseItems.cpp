/*
 * Draws a column of plates, one for each item in use, with its icon and the time left as hours and
 * minutes. The caller's left shifts the whole column.
 */
#include "game/main/panels/UseItems.h"

#include <array>

#include "framework/render/Graphics.h"
#include "game/data/DataTables.h"
#include "game/data/GameDate.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

// Pads with a zero and keeps the last two digits: 7 gives 07, 123 gives 23. The value must not be
// negative.
String GetTwoDigits(int value) {
  return {static_cast<char16_t>(u'0' + value / 10 % 10), static_cast<char16_t>(u'0' + value % 10)};
}

}  // namespace

void UseItems::Draw(Graphics& g, int left) {
  const Graphics::SavedState state(g);
  g.PushOriginBy(left, 0);
  constexpr int kColon = 10, kRow = 41, kPlate = 35;
  constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};
  int y = 60;
  for (const Player::UseItem& use : Player::GetInstance().GetUseItems()) {
    // The first plate begins at 60 - 33 = 27; being one less high than a row, it leaves a gap of
    // one pixel.
    Lib::DrawBox(g, {1, y - 33, kPlate, kRow - 1}, std::array{0x2F1B17, 0x7A4630});
    DataTables::GetInstance().itemList_[use.item]->DrawIcon(g, 4, static_cast<float>(y - 31));
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_ITEM_TIME, GetTwoDigits(use.time / TIME_HOUR), 17, y,
                      kRight);
    Lib::DrawSeb(g, 17, y, RESCOM_SEB_NUM_ITEM_TIME, kColon);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_ITEM_TIME, GetTwoDigits(use.time % TIME_HOUR / TIME_MINUTE),
                      33, y, kRight);
    y += kRow;
  }
}

}  // namespace brothwick
