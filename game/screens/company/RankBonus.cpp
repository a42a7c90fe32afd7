/*
 * Sells bonuses for the rank points that the player holds. ProBonus lists the offers anew at each
 * step and closes the window once points were spent and nothing left can be paid for. Choose sends
 * a bonus either to the quantity box or to a yes-or-no question, whose answer comes back to
 * ProBonus. The purchase itself is then a reward form or, for extensions, a move across the map.
 * The offers are pointers into DataTables, and the same search serves the two queries at the end.
 */
#include "game/screens/company/RankBonus.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/GameProgress.h"
#include "game/data/HideArea.h"
#include "game/data/NoodlesParams.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/company/BonusReward.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/MapMove.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Rank;

int GetPoints() { return Player::GetInstance().managementRankPoint_; }

struct BonusWork : ScreenWork {
  Vector<Ptr<Rank::Data>> offers;
  // Read when the work is created, so points won before that don't count as a change.
  int pointsBefore = GetPoints();  // when the window opened

  // The player has spent what he could.
  bool IsSpent() const {
    // Points must have gone down first. Otherwise a player who opens the window with 3 points,
    // where the cheapest offer costs 5, would see it close at once.
    return GetPoints() < pointsBefore && std::ranges::none_of(offers, [](const auto& offer) {
             return offer->GetPointCost() <= GetPoints();
           });
  }
};

Vector<Ptr<Rank::Data>> FindOffers() {
  const data::GameProgress progress = Player::GetInstance().GetProgress();
  Vector<Ptr<Rank::Data>> offers;
  for (const auto& rank : DataTables::GetInstance().rankList_) {
    for (Rank::Data& offer : rank->data_) {
      // Points at the table's own entry, not a copy, so a purchase or a cleared mark is seen
      // wherever the entry is used.
      if (offer.IsLineup(progress)) offers.AddElement(&offer);
    }
  }
  return offers;
}

void ListOffers(SubForm& form) {
  Vector<Ptr<Rank::Data>>& offers = form.GetWork<BonusWork>().offers;
  const int before = offers.Size();
  offers = FindOffers();
  // The selection is kept as long as the number of offers stays the same. The first listing starts
  // from 0, so it passes here as soon as there is an offer.
  if (offers.Size() == before) return;
  // What the player hasn't seen yet and can have now.
  const auto next = std::ranges::find_if(offers, [](const auto& offer) {
    return offer->new_ == Lib::YES && offer->GetPointCost() <= GetPoints();
  });
  // If nothing is both new and within reach, the first row is selected.
  form.select_ = next == offers.end() ? 0 : static_cast<int>(next - offers.begin());
  // The layout has to be set before Follow can scroll the selected row into view.
  form.list_.Reset({.visible = 5, .step = 22});
  form.list_.Follow(form.select_, offers.Size());
}

String SayPoints(int points) { return Language::LT(u"<0>pt", points); }

// The company counts how far noodles may differ from normal ones; the player knows them by name.
String SayLimit(PlayerState limit, int value) {
  constexpr NoodlesParams kNormal;
  // The place is held within the list of names, so a limit beyond its ends shows the first or last
  // name.
  const auto name = [](const auto& names, int place) {
    return Language::LT(names[std::clamp(place, 0, static_cast<int>(names.size()) - 1)]);
  };
  switch (limit) {
    // The plus and minus limits are both stored as distances, so one is added to the normal value
    // and the other taken from it.
    case STATE_WATER_PLUS: return JString::ValueOf(kNormal.waterRatio + value) + u"%";
    case STATE_WATER_MINUS: return JString::ValueOf(kNormal.waterRatio - value) + u"%";
    case STATE_THICK_PLUS: return name(THICK_TYPE_LIST, kNormal.thickType + value);
    case STATE_THICK_MINUS: return name(THICK_TYPE_LIST, kNormal.thickType - value);
    case STATE_SHAPE: return name(SHAPE_TYPE_LIST, value);
    // These levels are counted from 0: a stored 2 is shown as 3.
    case STATE_ROAD_UP:
    case STATE_STRATEGY: return JString::ValueOf(value + 1);
    default: return JString::ValueOf(value);
  }
}

// What the company gets, beside what it has now.
String GetGain(const Rank::Data& bonus, int times) {
  const DataTables& tables = DataTables::GetInstance();
  // A bonus is one of three kinds: a shop, told by its name, a raised limit, told as before and
  // after, or else an area, told by its name. An index of -1 means that it isn't a shop.
  if (const int row = bonus.GetStoreIndex(); row != -1) {
    return tables.storeDataList_[row]->GetName();
  }
  const auto raise = bonus.parent_->GetRaise();
  if (!raise) return Language::LT(tables.hideArea_[bonus.GetHideAreaIndex()]->name_);
  // With a limit shown as it is stored, now at 2, a step of 1 and 3 times, the text reads 2 → 5.
  const int now = Player::GetInstance().state_[raise->limit];
  return SayLimit(raise->limit, now) + u" → <co=25,25,255>" +
         SayLimit(raise->limit, now + times * raise->step) + u"</co>";
}

constexpr int kBadge = 15;  // hangs out of the list on the left

void DrawOffer(SubForm& form, Graphics& g, Rank::Data& bonus, const Rect& row, bool isChosen) {
  const int x = row.X + kBadge, y = row.Y + 3;
  // The row includes the strip for the badge, which the highlight leaves out.
  if (isChosen) Lib::Fill(g, kChosenBack, {x, y - 1, row.Width - kBadge, 19});
  bonus.DrawIcon(g, x + 3, y);
  Lib::DrawFitting(g, bonus.GetName(), x + 25, y + 3, 102, Graphics::kTopLeft, COLOR_FONT_BLACK);
  const int cost = bonus.GetPointCost();
  // Red when the points don't suffice. The row can still be chosen, and Choose then says why it
  // can't be bought.
  g.DrawString(SayPoints(cost), x + 156, y + 3, Graphics::ANCHOR_RIGHT,
               cost > GetPoints() ? COLOR_FONT_RED : COLOR_FONT_BLACK);
  Lib::DrawSeb(g, x + 162, y + 4, RESWINDOW_SEB_LEFT);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, bonus.GetRestNum(), x + 195, y + 4,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  // Drawn at the very left of the row, in the strip that kBadge keeps free.
  form.DrawNew(g, bonus.new_, row.X, y + 4);
}

void DrawOffers(SubForm& form, Graphics& g) {
  const Vector<Ptr<Rank::Data>>& offers = form.GetWork<BonusWork>().offers;
  constexpr Rect kBox{9, 38, 204, 114};
  Lib::DrawBox(g, kBox);
  if (offers.IsEmpty()) {
    return g.DrawString(u"ﾎﾞｰﾅｽはありません", 111, 48, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  // The list starts 15 further left and is 15 wider than its contents, which therefore still begin
  // at x 11, inside the box. Five rows of 22 make up its height of 110.
  const auto chosen =
      form.DrawList(g, {kBox.X + 2 - kBadge, kBox.Y + 2, 200 + kBadge, 110}, offers.Size(),
                    TouchCommand::Hint::Shown, [&](int entry, const Rect& row) {
                      DrawOffer(form, g, *offers[entry], row, entry == form.select_);
                    });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, 215, kBox.Y, kBox.Height, offers.Size());
}

void DrawExplanation(Graphics& g, const Rank::Data& bonus) {
  constexpr Rect kBox{9, 156, 204, 35};
  Lib::DrawBox(g, kBox);
  Lib::DrawFitting(g, bonus.GetExplain(), 111, 161, 196, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // The gain of a single purchase. The quantity box shows that of several.
  g.DrawString2(GetGain(bonus, 1), 111, 175, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// How often the bonus is bought, in a box over the list.

enum Row : int { kTimes, kBuy };

struct QuantityWork : ScreenWork {
  // Set by AskQuantity before the box is pushed, as both ProQuantity and DrawQuantity use it
  // directly.
  Ptr<Rank::Data> bonus;
  int times = 1;
  int row = kTimes;
};

int CountAffordable(const Rank::Data& bonus) {
  // The lower of what is left and what can be paid: with 4 left, 7 points and a cost of 2 it is
  // min(4, 3) = 3. The cost must not be zero.
  return std::min(bonus.GetRestNum(), GetPoints() / bonus.GetPointCost());
}

void ProQuantity(SubForm& form) {
  auto& [bonus, times, row] = form.GetWork<QuantityWork>();
  SubForm::MoveByKeys(row, 2, KEY_UP, KEY_DOWN);
  if (row == kTimes) {
    // MoveByKeys gets a value counted from 0 and the number of choices, while times starts at 1. A
    // limit of 3 gives 0 to 2 here, and so 1 to 3 times.
    int more = times - 1;
    SubForm::MoveByKeys(more, CountAffordable(*bonus), KEY_LEFT, KEY_RIGHT);
    times = more + 1;
  }
  if (IsPushKey(KEY_SELECT)) {
    // The first press only moves on from the number to the button, and the second one buys. The
    // exchange moves the row and tells where it was.
    if (std::exchange(row, kBuy) == kTimes) return;
    // bonus and times refer to this box's work, so they are used before the box pops.
    form.Push(MakeBonusReward(*bonus, times));
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawQuantity(SubForm& form, Graphics& g) {
  constexpr Size kSize{142, 92};
  constexpr int kMiddle = kSize.Width / 2;
  const auto& [bonus, times, row] = form.GetWork<QuantityWork>();
  const Graphics::SavedState state(g);
  g.PushOrigin();
  DrawSelectWindow(g, kSize, form.GetWindowAdd().Y);
  g.DrawString(bonus->GetName(), kMiddle, 5, Graphics::kTopCenter, Graphics::WHITE);

  FillCommandArea(form, g, row == kTimes, {17, 27, 108, 15},
                  TouchCommand::Enter(GameView::Join(GameView::VALUE_SELECT_Y, kTimes)),
                  Finger::Hidden);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, times, kMiddle, 30,
                    {.anchor = Graphics::ANCHOR_CENTER});
  if (row == kTimes) form.DrawLRArrow(g, 11, 33, 120);
  g.DrawString2(GetGain(*bonus, times), kMiddle, 47, Graphics::kTopCenter, COLOR_FONT_BLACK);

  // The price of all of them together, while the list shows that of one.
  DrawSelectBox(form, g, Language::LT(u"決定") + u"  " + SayPoints(times * bonus->GetPointCost()),
                {17, 65, 108, 19}, row == kBuy ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Slist(GameView::Join(GameView::VALUE_SELECT_Y, kBuy)));
}

Ptr<int> GetRow(SubForm& form, GameView::Value value) {
  // Lets a tap on the number or the button set the row, as their touch commands carry kTimes or
  // kBuy for this value. There is no field for other values.
  return value == GameView::VALUE_SELECT_Y ? &form.GetWork<QuantityWork>().row : nullptr;
}

const ScreenOps kQuantity{.type = TYPE_RANK_UP_BONUS,
                          .rightKey = SOFT_MODORU,
                          .isMenu = true,
                          .hasScenes = true,  // its button lies over a row of the list
                          .pro = ProQuantity,
                          .draw = DrawQuantity,
                          .getField = GetRow};

// What the player chooses.

void AskQuantity(SubForm& form, Rank::Data& bonus) {
  const Ref<SubForm> box = MakeRef<SubForm>(kQuantity);
  box->GetWork<QuantityWork>().bonus = &bonus;
  form.Push(box);
  const Rank::Type type = bonus.GetTypeA();
  // Relies on the order of Rank::Type: the types up to the water limits come first, then those up
  // to the shape. Later ones have no tutorial.
  if (type <= Rank::TYPE_WATER_RATIO_LIMIT_DOWN) {
    EventDriver::ExeTutorial(data::EV_RANK_BONUS_WATER_RATIO);
  } else if (type <= Rank::TYPE_SHAPE_ADD) {
    EventDriver::ExeTutorial(data::EV_RANK_BONUS_SHAPE);
  }
}

void Choose(SubForm& form, Rank::Data& bonus) {
  // Having no points at all gets its own message, so the next check speaks only to those who have
  // too few.
  if (GetPoints() < 1) return form.Push(u"ランクポイントがありません");
  if (GetPoints() < bonus.GetPointCost()) return form.Push(u"ランクポイントが<br>たりません");
  // Extensions and shops are bought one at a time, with a plain question. The rest can be bought
  // several times at once.
  if (!bonus.parent_->IsExtension() && bonus.GetTypeA() != Rank::TYPE_STORE_ADD) {
    return AskQuantity(form, bonus);
  }
  form.Push(Language::LT(u"<0><br>を実行しますか", bonus.GetName()), BUTTONSTR_HAI_IIE);
}

Ref<SubForm> MakePurchase(Rank::Data& bonus) {
  if (!bonus.parent_->IsExtension()) return MakeBonusReward(bonus, 1);
  const bool isRoad = bonus.GetTypeA() == Rank::TYPE_ROAD_UPGRADE;
  // Here the points aren't spent now but when the map move runs the change. The bonus is held by
  // reference, which works because it belongs to DataTables and not to this window.
  return MakeMapMove({.map = ShopMap::MODE_MUSEUM,
                      .startEvent = isRoad ? data::EV_ROAD_UPGRADE_START : data::EV_EXTENSION_START,
                      .banner = RESWINDOW_SEB_ENLARGING,
                      .change = [&bonus] { return Player::GetInstance().BuyRankBonus(bonus); }});
}

void ProBonus(SubForm& form) {
  ListOffers(form);  // one may just have been bought
  // Has to follow ListOffers, since it judges by the offers that are open now.
  if (form.GetWork<BonusWork>().IsSpent()) return form.Pop();
  const Vector<Ptr<Rank::Data>>& offers = form.GetWork<BonusWork>().offers;
  if (form.TakeAnswer() == kYes) {
    // The question doesn't carry the bonus it was about: it is taken from the selection, which
    // ListOffers leaves alone while the number of offers is the same.
    Rank::Data& bonus = *offers[form.select_];
    form.Push(MakePurchase(bonus));
    if (bonus.parent_->IsExtension()) form.Pop();  // the map will be in view
    return;
  }
  // When a tutorial starts, the keys of this step are left unused.
  if (EventDriver::ExeTutorial(data::EV_FIRST_RANK_UP)) return;
  form.list_.MoveByKeys(form.select_, offers.Size());
  if (offers.HasIndex(form.select_) && IsPushKey(KEY_SELECT)) {
    Choose(form, *offers[form.select_]);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawBonus(SubForm& form, Graphics& g) {
  const Vector<Ptr<Rank::Data>>& offers = form.GetWork<BonusWork>().offers;
  form.DrawWindow(g, {222, 199}, {}, u"ランクボーナス");
  g.DrawString(Language::LT(u"ランクポイント  <0>pt", GetPoints()), 213, 23, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLACK);
  DrawOffers(form, g);
  if (offers.HasIndex(form.select_)) DrawExplanation(g, *offers[form.select_]);
}

const ScreenOps kRankBonus{
    .type = TYPE_RANK_UP_BONUS, .rightKey = SOFT_MODORU, .pro = ProBonus, .draw = DrawBonus};

}  // namespace

Ref<SubForm> MakeRankBonus() { return MakeRef<SubForm>(kRankBonus); }

// Searches all tables at each call and needs no open window. It also counts offers that are too
// expensive.
int CountRankBonuses() { return FindOffers().Size(); }

bool HasNewRankBonuses() {
  return std::ranges::any_of(FindOffers(),
                             [](const auto& offer) { return offer->new_ == Lib::YES; });
}

}  // namespace brothwick
