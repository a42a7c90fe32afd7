/*
 * Shows a rival's shop on one tab and his menu on the other, and starts a battle against him for
 * money. Challenge prepares the battle in InfoWork and pushes the list of ramen; ProInfo picks up
 * the choice when it runs again, and Fight enters the battle and opens its window. tab_ decides
 * both what DrawInfo paints and what the keys do, and select_ is the chosen dish.
 */
#include "game/screens/world/RivalInfo.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/Bowl.h"
#include "game/data/ClerkModel.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/player/Rallying.h"
#include "game/rally/RivalBattle.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/rally/RallyScreen.h"
#include "game/screens/ramen/RallyRamenList.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

struct InfoWork : ScreenWork {
  Ptr<StoreInfo> rival;
  // The ramen list receives the address of this object, so it must stay in place until the list is
  // done.
  data::RallyData battle;  // that is being prepared
  Ref<SubForm> ramenList;  // opened for it
};

enum Tab : int { kShop, kMenu, kTabs };

void InitInfo(SubForm& form) {
  ResetRamenShelf(form);
  EventDriver::ExeTutorial(data::EV_RIVAL_FIRST_TOUCH);
}

// Merely compares and takes nothing; money that equals the cost is enough.
bool CanPay(const StoreInfo& rival) {
  return Player::GetInstance().GetMoney() >= rival.enemyInfo_->GetModel().GetBattleCost();
}

void Challenge(SubForm& form) {
  InfoWork& work = form.GetWork<InfoWork>();
  if (!CanPay(*work.rival)) return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  work.battle = MakeRivalBattle(work.rival->enemyInfo_->GetModel());
  // Kept as well as pushed, because ProInfo reads the choice from it later.
  work.ramenList = MakeRallyRamenList({&work.battle}, 0);
  form.Push(work.ramenList);
}

// Whoever only looks at his ramen pays nothing, but he may have bought toppings for it.
void Fight(SubForm& form, const RallyChoice& choice) {
  InfoWork& work = form.GetWork<InfoWork>();
  // Can fail although Challenge has checked the money, since buying toppings may have used it up.
  // With any result but Done the battle does not open, and this window is not popped.
  if (Rallying::Enter(work.battle) != Rallying::Result::Done) {
    return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  }
  form.Push(MakeBattle(*work.rival, work.battle, *choice.ramen, choice.rating));
  form.Pop();
}

void ProInfo(SubForm& form) {
  InfoWork& work = form.GetWork<InfoWork>();
  // exchange empties the field, so a choice is taken up once. A list left without a ramen falls
  // through to the usual keys.
  if (const Ref<SubForm> list = std::exchange(work.ramenList, nullptr)) {
    const RallyChoice choice = GetRallyChoice(*list);
    if (choice.ramen) return Fight(form, choice);
  }
  SubForm::MoveByKeys(form.tab_, kTabs, KEY_LEFT, KEY_RIGHT);
  if (form.tab_ == kMenu) {
    form.list_.MoveByKeys(form.select_, work.rival->enemyInfo_->menu_.Size());
  } else if (IsPushKey(KEY_SELECT)) {
    return Challenge(form);
  }
  if (IsPushSoftLabel(SOFT_MODORU)) form.Pop();
}

// The owner before his staff.
void DrawPeople(Graphics& g, const StoreInfo& rival, int frame) {
  constexpr Rect kBox{13, 46, 104, 48};
  constexpr int kStep = 20, kFoot = kBox.Bottom() - 6;
  Lib::Outline(g, 0xD08E41, kBox);
  Lib::FillGradationRectV(g, Lib::Inset(kBox, 1), 0xFFD57D, 0xFFE590, 1);
  // The owner and n clerks stand 20 apart, over 20 * n pixels. With two clerks the owner is at 45
  // and they are at 65 and 85, around the middle at 65.
  int x = kBox.X + kBox.Width / 2 - kStep * rival.clerk_.Size() / 2;
  rival.enemyInfo_->GetModel().DrawOwner(g, x, kFoot, frame, data::EnemyStoreModel::Side::Right);
  for (const Ptr<HumanClerk>& clerk : rival.clerk_) {
    x += kStep;
    clerk->clerk_->GetModel().Draw(g, x, kFoot, RESCLERK_SEB_PROUD, frame);
  }
}

void DrawLine(Graphics& g, StringView label, int color, const String& value, int y) {
  constexpr int kLeft = 16, kRight = 216, kGap = 6;
  // The value keeps its full width and the label gets the rest: a value 60 wide leaves 216 - 16 -
  // 6 - 60 = 134.
  const int width = kRight - kLeft - kGap - g.StringWidth(value);
  Lib::DrawFitting(g, label, kLeft, y, width, Graphics::kTopLeft, color);
  g.DrawString(value, kRight, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

// What he fights with, which has nothing to do with the fame of his shop.
String SayStrength(const data::EnemyStoreModel& rival) {
  using enum data::EnemyStoreModel::Param;
  return Lib::Comma(rival.GetRallyParam(PARAM_FLAVOR)) + u" / " +
         Lib::Comma(rival.GetRallyParam(PARAM_CHARM));
}

// What a victory brings, beside its price. How much is learnt depends on the ramen, too.
void DrawSpoils(Graphics& g, const data::EnemyStoreModel& rival) {
  constexpr int kTop = 175, kFoot = kTop + 14;
  // x is the place of the icon, text the left edge of the written range and width its room. The
  // range is a reference into the model and is read at 0 and 1, so it needs two entries.
  struct Spoil {
    const Array<int>& range;
    SebGame icon;
    int x, text, width;
  };
  const Spoil spoils[] = {{rival.getMoney_, RESGAME_SEB_MONEY_PIECE, 50, 56, 72},
                          {rival.getExp_, RESGAME_SEB_EXP_STARS, 135, 141, 44},
                          {rival.getCasketNum_, RESGAME_SEB_CASKET, 197, 210, 24}};
  // Has to be matched by PopFont below, or the small font would go on into the battle button.
  g.PushFont(g.GetFont().Resize(10));
  Lib::DrawFitting(g, u"戦利品", 11, kTop + 2, 34, Graphics::kTopLeft, COLOR_FONT_BROWN);
  for (const Spoil& spoil : spoils) {
    Lib::DrawSeb(g, spoil.x, kFoot, spoil.icon);
    Lib::DrawFitting(g, Lib::Comma(spoil.range[0]) + u"-" + Lib::Comma(spoil.range[1]), spoil.text,
                     kTop + 2, spoil.width, Graphics::kTopLeft, COLOR_FONT_BLACK);
  }
  g.PopFont();
}

void DrawShop(SubForm& form, Graphics& g, const StoreInfo& rival) {
  constexpr Rect kBox{6, 19, 219, 151};
  const data::EnemyStoreModel& model = rival.enemyInfo_->GetModel();
  Lib::DrawBox(g, kBox);
  rival.DrawRivalStoreIcon(g, 11, 24);
  Lib::DrawFitting(g, model.name_, 34, 28, 180, Graphics::kTopLeft, COLOR_FONT_BLACK);
  DrawPeople(g, rival, form.loopCounter_);
  DrawFamePlates(g, rival, {121, 46});
  Lib::DrawFitting(g, model.explain_, kBox.X + kBox.Width / 2, 97, 206, Graphics::kTopCenter,
                   COLOR_FONT_BROWN);
  DrawLine(g, u"今月の売上", COLOR_FONT_BLUE, Lib::YEN(rival.monthly_.income), 112);
  DrawLine(g, u"運営費", COLOR_FONT_DARK_RED, Lib::YEN(rival.oneDayMoneyMax_), 126);
  DrawLine(g, u"資金", COLOR_FONT_BLUE, Lib::YEN(rival.escapeMoney_), 140);
  DrawLine(g, u"対決での味 / 魅力", COLOR_FONT_DARK_RED, SayStrength(model), 154);
  DrawSpoils(g, model);
  DrawSelectBox(form, g, Language::LT(u"<0>Gで対決!!", SayPrice(model.GetBattleCost(), u"")), 116,
                192);
}

// Nobody knows his recipes, but each kind of soup has its colour.
void DrawBowl(Graphics& g, const data::Bowl& bowl, int soup) {
  constexpr SoupColor kColors[] = {COLOR_BROWN, COLOR_RED, COLOR_WHITE, COLOR_NONE};
  constexpr int kNormal = 2;  // thickness of the noodles
  // soup must be from 0 to 3, the places in kColors; the bowl gets a list with that single colour.
  bowl.Draw(g, 0, 0, {&kColors[soup], 1});
  Lib::DrawSeb(g, 0, 0, RESBOWL_SEB_NOODLES, kNormal);
}

void DrawDish(SubForm& form, Graphics& g, Point corner, const data::RivalMenu& dish,
              const data::Bowl& bowl, bool isFocused) {
  DrawFoodRow(form, g, corner, dish.name_, 75, isFocused);
  // The genre chooses the colour of the soup here and the frame of the icon below.
  DrawFoodBowl(g, corner, [&] { DrawBowl(g, bowl, dish.genre_); });
  Lib::DrawSeb(g, corner.X + 62, corner.Y + 3, RESWINDOW_SEB_SOUP_STATE_ICON, dish.genre_);
  DrawFoodValue(g, corner, 0, u"価格", dish.price_);
  DrawFoodValue(g, corner, 1, u"販売", dish.monthly_.buyCount);
  DrawFoodValue(g, corner, 2, u"味", dish.flavor_);
  DrawFoodValue(g, corner, 3, u"魅力", dish.charm_);
}

// With what the chosen dish does to the player's own ramen.
void DrawMenu(SubForm& form, Graphics& g, const StoreInfo& rival) {
  constexpr int kMiddle = kRamenValues.X + kRamenValues.Width / 2;
  const Vector<data::RivalMenu>& menu = rival.enemyInfo_->menu_;
  // The shelf calls back with a place in the menu and the corner for its row; the place is
  // compared with select_ to find the focused dish.
  DrawFoodShelf(form, g, menu.Size(), LastRow::Food, [&](int place, Point corner) {
    DrawDish(form, g, corner, menu[place], rival.GetBowl(), place == form.select_);
  });
  Lib::DrawBox(g, kRamenValues);
  g.DrawString(u"自店への影響", kMiddle, kRamenValues.Y + 5, Graphics::kTopCenter, COLOR_FONT_BLUE);
  // select_ must be a place in the menu, as the text is that of the chosen dish.
  TextLayout::Draw(g, menu[form.select_].GetExplain(), kRamenValues.X + 4, kRamenValues.Y + 20,
                   kRamenValues.Width - 8, 18, COLOR_FONT_BLACK, 0, Graphics::kCenter);
}

void DrawInfo(SubForm& form, Graphics& g) {
  constexpr TabCaption kCaptions[] = {{u"ようす"}, {u"メニュー"}};
  const StoreInfo& rival = *form.GetWork<InfoWork>().rival;
  DrawTallWindow(form, g, u"");
  DrawTabs(form, g, {44, 0}, kCaptions, form.tab_);  // in place of a title
  form.tab_ == kShop ? DrawShop(form, g, rival) : DrawMenu(form, g, rival);
}

const ScreenOps kRivalInfo{.type = TYPE_RIVAL_STORE_INFO,
                           .rightKey = SOFT_MODORU,
                           .init = InitInfo,
                           .pro = ProInfo,
                           .draw = DrawInfo};

}  // namespace

Ref<SubForm> MakeRivalInfo(StoreInfo& rival) {
  Ref<SubForm> form = MakeRef<SubForm>(kRivalInfo);
  // The window works on the caller's own StoreInfo, which has to live as long as the window does.
  form->GetWork<InfoWork>().rival = &rival;
  return form;
}

}  // namespace brothwick
