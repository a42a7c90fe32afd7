/*
 * Runs the topping editor as a set of steps: Pro moves the sliding parts, leaves the frame to the
 * shop while that is open, and otherwise calls the method for table.step. From Choose, a topping
 * comes into hand either new, for Place, or copied from the bowl, for Move. Keys and fingers
 * change the one in hand, and the recipe gets it when it is placed or laid down. A placed one goes
 * through Show before the choice comes back. The state is kept in ToppingTable, which the drawing
 * reads as well.
 */
#include "game/screens/ramen/EditTopping.h"

#include "framework/app/Canvas.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/ramen/EditToppingDraw.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using Table = ToppingTable;
using Step = Table::Step;
using Topping = RamenRecipe::Topping;

// Those in the bowl are listed too: the last of a kind can be taken off again.
void Init(SubForm& form) {
  Table& table = form.GetWork<Table>();
  for (const auto& topping : DataTables::GetInstance().toppingList_) {
    const bool isInBowl = std::ranges::any_of(
        table.ramen->topping_, [&](const Topping& other) { return other.id_ == topping->id_; });
    if (isInBowl || topping->IsAvailable()) table.offered.AddElement(topping);
  }
  // Taken before anything can be changed, so that DrawValues can set the bowl as it was on entry
  // against what it has become.
  table.before = GetToppingValues(*table.ramen);
  form.list_.Reset({.visible = 10, .step = 47, .div = 2, .way = SlipList::Way::Right});
  PlayBgm(RESSND_BGM_MAKING);
  ShowPace::Start();
}

// A visit is enough to know all that there were.
void Finish(SubForm& form) {
  for (const auto& topping : form.GetWork<Table>().offered) topping->new_ = Lib::NO;
}

// Keys that were pressed too early are forgotten where a show begins or ends.
void GoTo(SubForm& form, Step step) {
  form.GetWork<Table>().step = step;
  form.GoTo(step == Step::Show ? 1 : 0);
}

// In the middle, or beside those that lie there: right over another one it would hide it.
Point FindPlace(const Table& table) {
  constexpr int kBeside = 9;
  const Vector<Topping>& bowl = table.ramen->topping_;
  Point place = table.grid.GetMiddle();
  const auto isTaken = [&] {
    return std::ranges::any_of(bowl, [&](const Topping& other) {
      return Point{other.x_, other.y_} == place;
    });
  };
  // The distance from the middle runs 9, -9, 18, -18, 27 and so on, to the right first. Each round
  // tries a new place and the bowl holds a limited number of toppings, so the search ends.
  for (int way = kBeside; isTaken(); way = way > 0 ? -way : kBeside - way) {
    place.X = table.grid.GetMiddle().X + way;
  }
  // The place that was found may not be one that the grid allows. When the grid has no nearest one
  // either, it is used as it is.
  return table.grid.FindNearest(place).value_or(place);
}

void TakeNew(SubForm& form, const data::ToppingMaterial& topping) {
  Table& table = form.GetWork<Table>();
  if (table.ramen->GetToppingRestNum() < 1) {
    EventDriver::ExeTutorial(data::EV_TOPPING_OVER);
    return;
  }
  const Point place = FindPlace(table);
  table.hand = {.id_ = topping.id_, .x_ = place.X, .y_ = place.Y};
  // No index, as the new one isn't in the bowl yet. The drawing leaves out the button for taking
  // off when this is negative.
  table.taken = -1;
  GoTo(form, Step::Place);
}

// What the player owns is used first. The shop opens for a topping that has run out and is on
// sale; for others nothing happens.
void TakeOrBuy(SubForm& form, data::ToppingMaterial& topping) {
  if (topping.GetNum() > 0) {
    TakeNew(form, topping);
  } else if (topping.IsOnSale()) {
    form.GetWork<Table>().shop.Open(form, topping);
  }
}

void TakeUp(SubForm& form, int index) {
  Table& table = form.GetWork<Table>();
  // The bowl keeps its own entry while the hand is moved and turned, so going back simply drops
  // the hand and the topping lies where it was.
  table.hand = table.ramen->topping_[index];
  table.taken = index;
  GoTo(form, Step::Move);
}

void Sparkle(Table& table) {
  table.sparkle = {table.hand.x_, table.hand.y_};
  table.sparkleFrame = 0;
  PlaySe(RESSND_SE_PANEL_HIGH);
}

void LayDown(SubForm& form) {
  Table& table = form.GetWork<Table>();
  table.ramen->topping_[table.taken] = table.hand;
  // Sorting can give the topping another index, so table.taken may no longer point to it from here
  // on. TakeNext therefore looks for it by its place.
  table.ramen->ToppingSort();
  Sparkle(table);
  GoTo(form, Step::Choose);
}

// From the front to the back, and round again. One that hasn't been moved keeps its place among
// those that lie under it.
void TakeNext(SubForm& form) {
  Table& table = form.GetWork<Table>();
  const Vector<Topping>& bowl = table.ramen->topping_;
  const auto isHand = [&](const Topping& topping) {
    return topping.x_ == table.hand.x_ && topping.y_ == table.hand.y_;
  };
  LayDown(form);
  // The search begins at the old index, so an unmoved topping is found before another one at the
  // same place. It ends because LayDown has just put the hand into the bowl. From index 2 of four
  // the next is 1, and from 0 it is 3.
  int index = table.taken;
  while (!isHand(bowl[index])) index = (index + 1) % bowl.Size();
  TakeUp(form, index > 0 ? index - 1 : bowl.Size() - 1);
}

void Place(SubForm& form) {
  Table& table = form.GetWork<Table>();
  auto news = ToppingPlacement::Place(*table.ramen, table.hand);
  // Without news there is nothing to show, and the choice comes back at once.
  if (!news) return GoTo(form, Step::Choose);
  // The hand isn't cleared: during the show the drawing still takes the name and the start of the
  // sparkles from it.
  table.show.Start(table.hand.GetMaterial(), std::move(*news));
  Sparkle(table);
  GoTo(form, Step::Show);
}

void TakeOff(SubForm& form) {
  Table& table = form.GetWork<Table>();
  // When the removal is refused the step stays at Move, so the topping is still in hand after the
  // message.
  if (table.ramen->RemoveTopping(table.taken)) return GoTo(form, Step::Choose);
  form.Push(Language::LT(u"<0>の最大数をこえ<br>外すことができません",
                         Language::LT(table.hand.GetMaterial().name_)));
}

// From the box over the bowl: its pages, then none.
void TurnBox(SubForm& form) {
  Table& table = form.GetWork<Table>();
  // A press while the box is hidden opens it at page 0. Later ones turn the page, and the one
  // after the last page hides it again.
  if (!std::exchange(table.isBoxWanted, true)) {
    form.page_ = 0;
  } else if (++form.page_ == Table::kBoxPages) {
    form.page_ = 0;
    table.isBoxWanted = false;
  }
}

void ProChoose(SubForm& form) {
  Table& table = form.GetWork<Table>();
  form.SetSoftLabel(SOFT_ZOOM, SOFT_MODORU);
  form.list_.MoveByKeys(form.select_, table.offered.Size());
  if (IsPushKey(KEY_SELECT)) {
    // The list can be empty, and then there is no entry to take.
    if (table.offered.HasIndex(form.select_)) TakeOrBuy(form, *table.offered[form.select_]);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_ZOOM)) {
    GoTo(form, Step::WholeBowl);
  } else if (IsPushKey(KEY_1)) {
    TurnBox(form);
  } else if (IsPushKey(KEY_3)) {
    form.Push(MakeRamenSkills({FindRamen(table.ramen)}, 0));
  } else if (IsPushKey(KEY_4) && IsFoodShopOpen()) {
    form.Push(MakeFoodShop(FoodTab::Toppings));
  } else if (IsPushKey(KEY_5) && !table.ramen->topping_.IsEmpty()) {
    // The last entry is drawn last and so lies in front; KEY_5 in ProHand goes on backwards from
    // there.
    TakeUp(form, table.ramen->topping_.Size() - 1);
  }
}

void ProWholeBowl(SubForm& form) {
  form.SetSoftLabel(SOFT_ZOOM, SOFT_MODORU);
  // Going back leads to the choice here and doesn't close the form.
  const bool isSeen = IsPushSoftLabel(SOFT_ZOOM, KEY_SELECT) || IsPushSoftLabel(SOFT_MODORU);
  if (isSeen) GoTo(form, Step::Choose);
}

// A tap on a key moves it by the smallest step, a held one faster.
void MoveHand(Table& table) {
  struct Way {
    int key;
    Point step;
  };
  constexpr Way kWays[] = {
      {KEY_LEFT, {-1, 0}}, {KEY_RIGHT, {1, 0}}, {KEY_UP, {0, -1}}, {KEY_DOWN, {0, 1}}};
  for (const auto& [key, step] : kWays) {
    // A press gives one step, a repeat two. They are tested one by one, so a held key stops at the
    // last allowed place instead of missing it: from 20, with 19 allowed and 18 not, the hand
    // stays at 19.
    const int steps = IsPushKey(key) ? 1 : Canvas::GetInstance().CheckKeyRepeat(key) ? 2 : 0;
    for (int i = 0; i < steps; i++) {
      const Point place = Point{table.hand.x_, table.hand.y_} + step;
      if (!table.grid.IsAllowed(place)) break;
      table.hand.x_ = place.X;
      table.hand.y_ = place.Y;
    }
  }
}

void TurnHand(Table& table) {
  constexpr std::pair<int, Topping::Turn> kTurns[] = {{KEY_0, Topping::Turn::Quarter},
                                                      {KEY_1, Topping::Turn::Sideways},
                                                      {KEY_2, Topping::Turn::UpsideDown}};
  for (const auto& [key, turn] : kTurns) {
    // A turn that this topping can't make is passed over without a sound.
    if (!IsPushKey(key) || !table.hand.CanTurn(turn)) continue;
    table.hand.TurnOver(turn);
    PlaySe(RESSND_SE_SASAXTU);
  }
}

void ProHand(SubForm& form) {
  Table& table = form.GetWork<Table>();
  // Place and Move share this method. KEY_3 and KEY_5 need the index of a topping in the bowl,
  // which a new one doesn't have, so they count in Move alone.
  const bool isNew = table.step == Step::Place;
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  // Moved before the keys are looked at, so a topping that is laid down in the same frame lands at
  // its latest place.
  MoveHand(table);
  if (IsPushKey(KEY_SELECT)) {
    isNew ? Place(form) : LayDown(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    GoTo(form, Step::Choose);
  } else if (!isNew && IsPushKey(KEY_3)) {
    TakeOff(form);
  } else if (!isNew && IsPushKey(KEY_5)) {
    TakeNext(form);
  } else {
    TurnHand(table);
  }
}

// The bowl has everything already, so nobody has to wait for the end.
void ProShow(SubForm& form) {
  ToppingShow& show = form.GetWork<Table>().show;
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  // This closes the whole editor, not just the show.
  if (IsPushSoftLabel(SOFT_MODORU)) return form.Pop();
  // Going on is left to the first call of a run, so one press can't count again in the calls that
  // follow.
  ShowPace::Run(form, [&](bool isFirst) {
    if (show.GetPart() == ToppingShow::Part::Over) return;
    show.Step();
    if (!isFirst || !show.IsTold()) return;
    if (show.IsRead() || IsPushKey(KEY_SELECT)) show.GoOn();
  });
  if (show.GetPart() == ToppingShow::Part::Over) GoTo(form, Step::Choose);
}

// Counts one frame towards its end and stays within 0 and frames. A part that is turned round
// halfway goes back from where it is: from 5 it goes to 4, without a jump.
void Slide(int& frame, bool isIn, int frames) {
  frame = std::clamp(frame + (isIn ? 1 : -1), 0, frames);
}

void MoveParts(SubForm& form) {
  Table& table = form.GetWork<Table>();
  Slide(table.zoomFrame, table.step != Step::WholeBowl, Table::kZoomTime);
  Slide(table.boxFrame, table.step == Step::Choose && table.isBoxWanted, Table::kBoxTime);
  // The count runs past kButtonTime because the buttons start later by their slot: the one in slot
  // 3 needs three frames more to arrive.
  Slide(table.buttonFrame, table.HasHand() && !EnlargedBowl::IsHeld(),
        Table::kButtonTime + Table::kButtons);
  if (table.sparkleFrame >= 0) table.sparkleFrame++;
}

void Pro(SubForm& form) {
  Table& table = form.GetWork<Table>();
  MoveParts(form);
  // An open shop gets the frame to itself, so no key reaches the bowl behind it, though the parts
  // above have already moved on.
  if (table.shop.IsOpen()) return table.shop.Step(form);
  switch (table.step) {
    case Step::Choose: return ProChoose(form);
    case Step::WholeBowl: return ProWholeBowl(form);
    case Step::Show: return ProShow(form);
    default: return ProHand(form);
  }
}

// The front one of those under the finger, but for the one in hand.
int FindTopping(const Table& table, Point finger) {
  const Vector<Topping>& bowl = table.ramen->topping_;
  // Counts down from the front one and ends at -1 when the finger touches none.
  int found = bowl.Size() - 1;
  while (found >= 0 && (table.IsInHand(found) || !bowl[found].GetBBox(0, 0).Contains(finger))) {
    found--;
  }
  return found;
}

// A finger takes up whatever it touches; another one that was only being moved lies down where it
// is. Beside all of them it calls the one in hand.
void Grip(SubForm& form, Point finger) {
  Table& table = form.GetWork<Table>();
  const bool isOnHand = table.HasHand() && table.hand.GetBBox(0, 0).Contains(finger);
  // A new topping isn't given up for another one by a touch; it has to be placed or dropped first.
  if (!isOnHand && table.step != Step::Place && FindTopping(table, finger) >= 0) {
    if (table.step == Step::Move) LayDown(form);
    // Searched again, because LayDown has sorted the bowl and the index from above may be out of
    // date.
    TakeUp(form, FindTopping(table, finger));
  }
  const bool isTouched = table.hand.GetBBox(0, 0).Contains(finger);
  // The distance from the finger is kept so that the topping doesn't jump. One at 40, 30 that is
  // touched at 44, 33 gets -4, -3, and a finger at 50, 33 then brings it to 46, 30. Beside it the
  // distance is zero, and the topping comes to the finger.
  table.grip = isTouched ? Point{table.hand.x_, table.hand.y_} - finger : Point{};
}

void Follow(Table& table, Point finger) {
  if (!table.HasHand()) return;
  if (const auto place = table.grid.FindNearest(finger + table.grip)) {
    table.hand.x_ = place->X;
    table.hand.y_ = place->Y;
  }
}

// What is pulled out of the list and over the bowl is in hand at once.
void PullOut(SubForm& form, Point finger) {
  Table& table = form.GetWork<Table>();
  if (!form.Active() || table.step != Step::Choose || !EnlargedBowl::IsOver(finger)) return;
  // Pulling doesn't buy: one that has run out stays in the list, while the select key would open
  // the shop.
  if (table.offered[form.select_]->GetNum() < 1) return;
  TakeNew(form, *table.offered[form.select_]);
  // The distance from an earlier grip would hold the topping away from the finger.
  table.grip = {};
}

bool Touch(SubForm& form, const TouchEvent& event) {
  using enum TouchEvent::Type;
  Table& table = form.GetWork<Table>();
  const Point finger{event.x, event.y};
  if (event.component->id == GameView::ID_CAMERA && event.type == TYPE_GRID_DRAG)
    PullOut(form, finger);
  if (event.component->id != GameView::ID_TOPPING) return false;
  const Point place = EnlargedBowl::ToPlace(finger);
  // The grip comes first, as Follow adds the distance that it sets.
  if (event.type == TYPE_DOWN) Grip(form, place);
  if (event.type == TYPE_DOWN || event.type == TYPE_DRAG || event.type == TYPE_MOVE) {
    Follow(table, place);
  }
  return true;
}

const ScreenOps kEditTopping{
    .type = TYPE_EDIT_TOPPING_2,
    .isStage = true,
    .init = Init,
    .pro = Pro,
    .draw = DrawEditTopping,
    .finish = Finish,
    .getField = [](SubForm& form,
                   GameView::Value value) { return form.GetWork<Table>().shop.GetField(value); },
    .touch = Touch};

}  // namespace

// The recipe is shared with the caller, who sees the changes at once. Of the bowl just the address
// is kept, so it has to outlive the form.
Ref<SubForm> MakeEditTopping(const Ref<RamenRecipe>& ramen, const data::Bowl& bowl) {
  const Ref<SubForm> form = MakeRef<SubForm>(kEditTopping);
  Table& table = form->GetWork<Table>();
  table.ramen = ramen;
  table.bowl = &bowl;
  return form;
}

bool HasNewToppings() {
  return std::ranges::any_of(DataTables::GetInstance().toppingList_, [](const auto& topping) {
    // A new topping that isn't available yet doesn't count, so the mark appears once the player
    // can find it in the list.
    return topping->new_ == Lib::YES && topping->IsAvailable();
  });
}

}  // namespace brothwick
