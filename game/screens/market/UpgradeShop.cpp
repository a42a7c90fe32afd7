/*
 * Runs the window in which upgrades are unlocked and raised, each on a card of its own. Pro turns
 * keys into select_, foresees what the next level would do and lets the keeper explain the chosen
 * upgrade. A purchase goes through form.Buy to Buy, whose result ends in an event, a feast or a
 * word from the keeper. UpgradeWork carries all this from Pro to Draw. One number serves as card,
 * list index and select_.
 */
#include "game/screens/market/UpgradeShop.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EvMessage.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/player/Upgrading.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/market/ShopKeeper.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/EventWindow.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Custom, data::EvMessage;

struct UpgradeWork : ScreenWork {
  ShopKeeper keeper{RESWINDOW_SEB_CUSTOM_KEEPER_IN_SHOP};
  // DrawCard compares its address with the upgrades in the list. It is null until the first raise,
  // so no card plays the effect before that.
  Ptr<const Custom> raised;  // the latest
  int harder = 0;            // by which the next level of the chosen one makes ramen harder to cook
};

Custom& GetUpgrade(int number) { return *DataTables::GetInstance().customList_[number]; }

void Tell(SubForm& form, EvMessage::Id message, StringView name = u"") {
  form.Push(MakeEvent(*DataTables::GetInstance().evMessageList_[message], name));
}

// The first level of each is a feast. Fifty of them would be too many.
void Celebrate(SubForm& form, const Custom& upgrade) {
  UpgradeWork& work = form.GetWork<UpgradeWork>();
  work.raised = &upgrade;
  // DrawCard plays the effect by this counter, so each raise starts it afresh.
  form.stepFrame_ = 0;
  // Counted after the raise, so 1 is the level just gained: the first one gets an event, later
  // ones a sound and a word.
  if (upgrade.exeNum_ > 1) {
    PlaySe(RESSND_SE_KIRAN);
    return work.keeper.Say(Language::LT(u"<0>がレベルアップ！", upgrade.name_));
  }
  EventDriver::ExeOneOf(data::CUSTOM_EXE_TALK);
  if (upgrade.id_ == Custom::TYPE_QUALITY_UP) return Tell(form, EvMessage::ID_QUALITY_UP);
  Tell(form, EvMessage::ID_FOOD_CUSTOM, upgrade.name_);
}

void Buy(SubForm& form, Custom& upgrade) {
  using enum Upgrading::Result;
  ShopKeeper& keeper = form.GetWork<UpgradeWork>().keeper;
  // Raised and Unlocked are the successes. The other four change nothing here but what the keeper
  // says.
  switch (Upgrading::Buy(upgrade)) {
    case Raised: return Celebrate(form, upgrade);
    case Unlocked: return Tell(form, EvMessage::ID_CUSTOM_UN_LOCK);
    case Complete: return keeper.Say(Language::LT(u"これ以上強化できません"));
    case LowRank: return keeper.Say(Language::LT(u"ランクが足りません"));
    case NoPoints: return keeper.Say(Player::GetLowCostText(LOW_COST_RESOURCES));
    case NoMoney: return keeper.Say(Player::GetLowCostText(LOW_COST_MONEY));
  }
}

// From now on IsUpgradeShopNew gives false.
void Init(SubForm&) { Player::GetInstance().EventFlagOn(FLAG_FIND_STRENGTH); }

void Pro(SubForm& form) {
  constexpr int kColumn = 1, kRow = 2;
  // While this gives true nothing else is handled, so no key can move the choice or buy.
  if (EventDriver::ExeTutorial(data::EV_CUSTOM_SHOP_FIRST_GREETING)) return;
  const Canvas& keys = Canvas::GetInstance();
  // select_ holds the column in bit 0 and the row in bit 1. With two of each, left and right do
  // the same: from card 2, lower left, either gives 3, lower right.
  if (keys.CheckKeyRepeat(KEY_LEFT | KEY_RIGHT)) form.select_ ^= kColumn;
  if (keys.CheckKeyRepeat(KEY_UP | KEY_DOWN)) form.select_ ^= kRow;
  auto& [keeper, raised, harder] = form.GetWork<UpgradeWork>();
  Custom& upgrade = GetUpgrade(form.select_);
  // After the move, so that it belongs to the card now chosen; DrawEffect shows it.
  harder = Upgrading::ForeseeDifficulty(upgrade);
  // Before Explain: when Step clears an old text the explanation takes its place in the same
  // frame, and the bubble doesn't vanish in between.
  keeper.Step();
  keeper.Explain(form.select_, upgrade.GetExplain());
  if (IsPushKey(KEY_SELECT)) {
    form.Buy(upgrade.name_, Upgrading::GetPrice(upgrade), [&] { Buy(form, upgrade); });
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// Two rows of two.
Rect GetCard(int number) { return {20 + 98 * (number % 2), 43 + 57 * (number / 2), 92, 52}; }

void DrawTerm(Graphics& g, const Upgrading::Term& term, int right, int y) {
  using Lock = Custom::Lock;
  if (term.kind == Lock::LOCK_MONEY) {  // six digits leave no room for the unit
    return Lib::DrawCommaNum(g, term.amount, right, y, Graphics::ANCHOR_RIGHT,
                             {.isTooMuch = !term.IsMet()});
  }
  if (term.kind == Lock::LOCK_MEDAL) {
    return DrawPrice(g, Currency::SoulPoints, term.amount, right, y);
  }
  // What is neither money nor medals is shown as a rank, blue when it is reached and red when not.
  Lib::DrawSeb(g, right - 42, y, RESGAME_SEB_RANK);
  Lib::DrawNumImage(g, term.IsMet() ? RESCOM_SEB_NUM_BLUE : RESCOM_SEB_NUM_RED, term.amount, right,
                    y, {.anchor = Graphics::ANCHOR_RIGHT});
}

// A big one for each full tier, small ones for the levels since.
void DrawStars(Graphics& g, const Custom& upgrade, int middle, int y) {
  constexpr int kTier = 10, kBig = 11, kSmall = 6;
  // With 23 levels there are 2 big stars and 3 small ones, 2 * 11 + 3 * 6 = 40 wide, so left is 20
  // before the middle. The width counts at most 5 small stars: 27 levels give 22 + 30 = 52.
  const int big = upgrade.exeNum_ / kTier, small = std::min(upgrade.exeNum_ % kTier, 5);
  const int left = middle - (big * kBig + small * kSmall) / 2;
  Lib::Fill(g, 0x84451D, {middle - 40, y - 2, 80, 18});
  upgrade.DrawBigStar(g, left, y + 2);
  upgrade.DrawMiniStar(g, left + big * kBig + small * kSmall / 2, y);
}

void DrawOpenCard(Graphics& g, const Custom& upgrade, const Rect& card) {
  const int middle = card.X + card.Width / 2;
  const String name = Language::LT(upgrade.name_);
  Lib::DrawStringBold(g, name, middle, card.Y + 5, Graphics::kTopCenter,
                      std::array{0xFFFFFF, 0x1E1E1E}, Lib::LF(g, name, card.Width - 20));
  DrawStars(g, upgrade, middle, card.Y + 20);
  if (upgrade.IsLvMax()) {
    return Lib::DrawSeb(g, middle - 12, card.Y + 39, RESCOM_SEB_MAX);
  }
  // Each price goes to the same spot, so an open card has room for one term; a locked card moves
  // down 15 for each.
  for (const Upgrading::Term& price : Upgrading::GetTerms(upgrade)) {
    g.DrawString(u"費用", card.X + 6, card.Y + 37, Graphics::kTopLeft, COLOR_FONT_DARK_RED);
    DrawTerm(g, price, card.Right() - 6, card.Y + 39);
  }
}

void DrawLockedCard(Graphics& g, const Custom& upgrade, const Rect& card) {
  Lib::DrawSeb(g, card.X, card.Y, RESWINDOW_SEB_CHAIN);
  Lib::DrawSeb(g, card.X + 6, card.Y + 14, RESWINDOW_SEB_PADLOCK);
  int y = card.Y + 12;
  for (const Upgrading::Term& term : Upgrading::GetTerms(upgrade)) {
    Lib::Fill(g, 0xFFF6DD, {card.Right() - 60, y - 2, 57, 13});
    DrawTerm(g, term, card.Right() - 6, y);
    y += 15;
  }
}

void DrawCard(SubForm& form, Graphics& g, int number) {
  constexpr std::array kOpen{0xFEDC73, 0xE29D2B, 0xFDFFE0}, kLocked{0x978C75, 0x8A6D4E, 0x989DA4};
  const Custom& upgrade = GetUpgrade(number);
  const Rect card = GetCard(number);
  const bool isOpen = upgrade.IsOpen();
  Lib::DrawBox(g, card, isOpen ? kOpen : kLocked);
  Lib::FillGradationRectV(g, Lib::Inset(card, 3), isOpen ? 0xFEDE87 : 0x978C75,
                          isOpen ? 0xFDFFE0 : 0x989DA4, 1);
  isOpen ? DrawOpenCard(g, upgrade, card) : DrawLockedCard(g, upgrade, card);
  if (&upgrade == form.GetWork<UpgradeWork>().raised) {
    MapEffects::DrawEffect(g, card.X + card.Width / 2, card.Y + 26, RESEFFECT_SEB_GET_EFFECT,
                           form.stepFrame_, MapEffects::Sound::Silent);
  }
  form.AddTouch(g, card,
                TouchCommand::Drug_sel(GameView::Join(GameView::VALUE_SELECT, number),
                                       TouchCommand::Hint::Shown));
}

void DrawFocus(SubForm& form, Graphics& g) {
  constexpr std::array kColors{0x00B04C, 0x45FF84, 0x00B04C};
  const Rect card = GetCard(form.select_);
  // Goes from 2 outside the card in to its edge, a bright line between two darker ones. The cards
  // lie 5 or 6 apart, so it stays clear of the neighbours.
  for (int i = 0; i < 3; i++) Lib::Outline(g, kColors[i], Lib::Inset(card, i - 2));
  DrawFinger(form, g, card.Right() - 4, card.Y + card.Height / 2);
}

// The window hides those beside the map.
void DrawSoulPoints(Graphics& g) {
  constexpr Rect kBox{164, 162, 54, 17};
  Lib::DrawBox(g, kBox, std::array{0xCEDBE6, 0xFFFFFF});
  Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, Player::GetInstance().GetResearchPoint(),
                  kBox.X + kBox.Width / 2, kBox.Y - 1);
}

// All levels so far, and with the next one, which may make ramen harder to cook.
void DrawEffect(Graphics& g, const Custom& upgrade, int harder) {
  // Sign and unit come from the type: what lowers something gets a minus, what counts in money a
  // G, and TYPE_COST_DOWN both, so 5 reads -5G.
  const auto say = [&](int points) {
    const bool isLess =
        upgrade.id_ == Custom::TYPE_DIFFICULT_DOWN || upgrade.id_ == Custom::TYPE_COST_DOWN;
    const bool isMoney =
        upgrade.id_ == Custom::TYPE_PRICE_UP || upgrade.id_ == Custom::TYPE_COST_DOWN;
    return (isLess ? u"-" : u"+") + JString::ValueOf(points) + (isMoney ? u"G" : u"");
  };
  String text = Language::LT(u"効果") + u"  " + say(upgrade.GetUpPoint());
  // At the highest level there is no next one to show. Before that, 10 points now and an upPoint_
  // of 2 read as +10 and, in blue, +12.
  if (!upgrade.IsLvMax()) {
    text += u"  →  <co=25,25,255>" + say(upgrade.GetUpPoint() + upgrade.upPoint_) + u"</co>";
  }
  if (harder > 0) {
    text +=
        u"  " + Language::LT(u"難しさ") + u" <co=214,28,8>+" + JString::ValueOf(harder) + u"</co>";
  }
  const bool isInPoints = upgrade.costType_ == Custom::COST_TYPE_POINT;
  // The narrow box ends at 160 and leaves the soul points their place from 164 to 218; alone it
  // fills the whole width, 14 + 204 = 218.
  const Rect box{14, 162, isInPoints ? 146 : 204, 17};
  Lib::DrawBox(g, box, std::array{0xCEDBE6, 0xFFFFFF});
  const int middle = box.X + box.Width / 2;
  g.DrawString2(text, middle, box.Y + 3, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (isInPoints) DrawSoulPoints(g);
}

void Draw(SubForm& form, Graphics& g) {
  DrawTallWindow(form, g, u"街角の材料強化屋さん");
  Lib::DrawFitting(g, u"製麺・ｽｰﾌﾟ作り・ﾄｯﾋﾟﾝｸﾞに影響します", 116, 23, 208, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  Lib::DrawBox(g, {14, 38, 204, 121});
  const int upgrades = DataTables::GetInstance().customList_.Size();
  // GetCard would put a fifth card at y 157, where the frame ends at 159, and Pro reaches only 0
  // to 3, so the layout holds four upgrades.
  for (int i = 0; i < upgrades; i++) DrawCard(form, g, i);
  // After all cards, so that none covers the outline.
  DrawFocus(form, g);
  DrawEffect(g, GetUpgrade(form.select_), form.GetWork<UpgradeWork>().harder);
  form.GetWork<UpgradeWork>().keeper.Draw(g, 11, 184, 187);
}

const ScreenOps kUpgradeShop{
    .type = TYPE_CUSTOM_SHOP, .rightKey = SOFT_MODORU, .init = Init, .pro = Pro, .draw = Draw};

}  // namespace

Ref<SubForm> MakeUpgradeShop() { return MakeRef<SubForm>(kUpgradeShop); }

bool IsUpgradeShopNew() {
  const Player& player = Player::GetInstance();
  return player.CheckEventFlag(FLAG_OPEN_STRENGTH) && !player.CheckEventFlag(FLAG_FIND_STRENGTH);
}

}  // namespace brothwick
