#include "game/main/panels/HumanPanel.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

namespace brothwick {
namespace {

using BottomBar::FromRight;
using data::Customer;

// Some captions are a little wider in translations.
int GetShift() { return Language::Japanese() ? 0 : 1; }

void DrawGauge(Graphics& g, SebGame seb, int x, int y, int percent) {
  Lib::DrawMater(g, x, y, seb, percent);
}

void DrawClerk(Graphics& g, const HumanClerk& clerk) {
  constexpr ClerkParam kShown[] = {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED};
  const StoreInfo& shop = *clerk.storeInfo_;
  if (shop.IsEnemyStore()) {
    return Lib::DrawName(g, Language::LT(u"<0>の店員", shop.GetName()), 9, 6, 220);
  }
  const String stamina = Language::LT(u"体力");
  const int x = 83 - 9 * GetShift();
  Lib::DrawName(g, clerk.clerk_->name_, 7, 6, x - 9);
  g.DrawString(Lib::LF(g, stamina, 107 - x, u"10,,+1"), stamina, x, 3, Graphics::kTopLeft,
               COLOR_FONT_BLUE);
  DrawGauge(g, RESGAME_SEB_EAT_END_GAUGE, 84, 15, clerk.GetPhysicalRatio());
  for (int i = 0; i < 3; i++) {
    Lib::DrawSeb(g, FromRight(107) + 43 * i, 3, RESWINDOW_SEB_CLERK_STATUS_ICON, i);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, clerk.GetParam(kShown[i]),
                      FromRight(148) + 43 * i, 6, {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

// How near he is to becoming a regular, or to his next present, and what pleases him.
void DrawFriendship(Graphics& g, const Customer& who) {
  enum Caption { TO_REGULAR, TO_GIFT, REGULAR };
  const int gift = who.IsRegular() ? who.GetGiftIndex() : -1;
  const Caption caption = !who.IsRegular() ? TO_REGULAR : gift >= 0 ? TO_GIFT : REGULAR;
  const int x = FromRight(85) - 2 * GetShift();
  Lib::DrawSeb(g, x, 5, RESGAME_SEB_C_REGULAR_FONT, caption);
  if (caption == TO_REGULAR) {
    DrawGauge(g, RESGAME_SEB_C_REGULAR_GAUGE, FromRight(126), 8, who.GetRegularRatio());
  } else if (caption == TO_GIFT) {
    Lib::DrawSeb(g, x - 1, 4,
                 who.gift_[gift].isRare ? RESGAME_SEB_GIFT_RARE_BOX : RESGAME_SEB_GIFT_BOX);
    DrawGauge(g, RESGAME_SEB_C_REGULAR_GAUGE, FromRight(126), 8, who.GetGiftRatio());
  }
  Lib::DrawSeb(g, FromRight(177), 5, RESGAME_SEB_C_PASS_FONT);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, who.PassPoint(), FromRight(209), 7,
                    {.anchor = Graphics::ANCHOR_CENTER});
  Lib::DrawSeb(g, FromRight(221), 7, RESCOM_SEB_TEN);
}

// On the lane he looks round, eats here and there, and spends his money.
void DrawOuting(Graphics& g, const HumanCustomer& guest) {
  constexpr int kInterest = 1;
  constexpr int kBar = 18;
  const int x = FromRight(115);
  Lib::DrawSeb(g, FromRight(90) - 2 * GetShift(), 6, RESGAME_SEB_SATIETY_INTEREST_FONT, kInterest);
  guest.DrawInterestGauge(g, x, 6);
  Lib::Fill(g, 0, {x, 15, kBar, 2});
  Lib::Fill(g, 0x1CFF1C, {x, 15, guest.GetInterestOneRatio() * kBar / 100, 2});

  guest.DrawSatiety(g, {FromRight(146), 6}, {FromRight(160), 9});
  Lib::DrawSeb(g, FromRight(189), 4, RESWINDOW_SEB_CUSTOMER_ICON);
  DrawGauge(g, RESGAME_SEB_SATIETY_GAUGE, FromRight(206), 9,
            Lib::GetRatio(guest.haveMoney_, guest.haveMoneyMax_));
}

// What he likes, once a clerk has found that out.
void DrawTaste(Graphics& g, const Customer& who, bool isAtMainShop) {
  if (who.IsLikeFound()) {
    who.DrawRamenFeature(g, (BottomBar::GetWidth() - 229) / 4 + 2, 21);
  } else if (isAtMainShop) {
    who.DrawLikeSearch(g, FromRight(85), 20);
  } else {
    g.DrawString(Language::LT(u"本店で聞き取りできます"), 120, 23, Graphics::ANCHOR_CENTER,
                 COLOR_FONT_BLACK);
  }
}

void DrawGuest(Graphics& g, const HumanCustomer& guest) {
  constexpr int kLevelMark = 12, kMarks = 18;
  const Customer& who = guest.GetModel();
  const bool isAtMainShop = guest.map_->IsMainShop();
  const int beside = std::min(FromRight(0), kMarks);  // a narrow bar has them before his face
  who.DrawHead(g, 14 + beside, 18, who.IsRegular() ? Customer::HEAD_SMILE : Customer::HEAD_NORMAL);
  Lib::DrawSeb(g, 2, 14, RESCOM_SEB_NUM_MINI, kLevelMark);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, who.GetLv(), 24, 14,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  if (who.IsRegular()) Lib::DrawSeb(g, 2, 0, RESWINDOW_SEB_REGULAR_STAR);
  Lib::DrawName(g, who.name_, 23 + beside, 6, FromRight(60) - beside);
  if (isAtMainShop) {
    DrawFriendship(g, who);
  } else {
    DrawOuting(g, guest);
  }
  DrawTaste(g, who, isAtMainShop);
}

}  // namespace

void HumanPanel::Draw(Graphics& g, const HumanBase& somebody) {
  const auto* const guest = dynamic_cast<const HumanCustomer*>(&somebody);
  if (guest && !guest->isReviewer_) {
    return BottomBar::Draw(g, {RESGAME_SEB_BTMBAR_2, BottomBar::kHigh},
                           [&] { DrawGuest(g, *guest); });
  }
  BottomBar::Draw(g, {RESGAME_SEB_BTMBAR}, [&] {
    if (guest) return Lib::DrawName(g, Language::LT(u"審査員"), 10, 6, 220);
    DrawClerk(g, dynamic_cast<const HumanClerk&>(somebody));
  });
}

}  // namespace brothwick
