#include "game/main/panels/UseItems.h"

#include "framework/render/Graphics.h"
#include "game/data/DataTables.h"
#include "game/data/GameDate.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

String GetTwoDigits(int value) {
  return {static_cast<char16_t>(u'0' + value / 10 % 10), static_cast<char16_t>(u'0' + value % 10)};
}

}  // namespace

void UseItems::Draw(Graphics& g, int left) {
  const Graphics::SavedState state(g);
  g.PushOriginBy(left, 0);
  constexpr int kColon = 10, kRow = 41;
  constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};
  int y = 60;
  for (const Player::UseItem& use : Player::GetInstance().GetUseItems()) {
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
