/*
 * Handles looking round the running map: keys and touches pick a person or a cell, and select
 * opens what there is to tell about it. Input and drawing share the focus, a weak pointer to the
 * person, and isPursuing_, which says whether the cursor follows him. Key lets a cursor move drop
 * the focus, then looks for somebody new, and only then acts on select. DrawOnMap paints the marks
 * in map pixels, while Draw adds the buttons and the bar below in window pixels.
 */
#include "game/main/modes/MainMode.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/forms/SubForm.h"
#include "game/main/GameForm.h"
#include "game/main/panels/HumanPanel.h"
#include "game/main/panels/PopupPanels.h"
#include "game/main/panels/RegionSign.h"
#include "game/main/panels/ReviewSign.h"
#include "game/main/panels/TakingPanel.h"
#include "game/main/panels/UseItems.h"
#include "game/map/ShopLack.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"
#include "game/screens/shops/ChipInfo.h"
#include "game/screens/staff/ClerkDetail.h"
#include "game/screens/world/CustomerInfo.h"
#include "game/screens/world/RivalInfo.h"

namespace brothwick {
namespace {

// Judges have none.
bool HasCard(const HumanBase& somebody) {
  // Staff fail this cast and so count as having a card.
  const auto* const guest = dynamic_cast<const HumanCustomer*>(&somebody);
  return !guest || !guest->isReviewer_;
}

// A rival's staff shows that of his shop.
Ref<SubForm> MakeCard(const Ref<HumanBase>& somebody) {
  if (const auto guest = std::dynamic_pointer_cast<HumanCustomer>(somebody)) {
    return MakeCustomerInfo(guest);
  }
  // A cast to a reference throws when it fails, so somebody who is neither guest nor clerk must
  // not get here. A new kind of person needs his own branch above.
  const auto& clerk = dynamic_cast<const HumanClerk&>(*somebody);
  return clerk.storeInfo_->IsEnemyStore() ? MakeRivalInfo(*clerk.storeInfo_)
                                          : MakeClerkDetailOverMap(clerk);
}

// Above the ticket machine of a shop that can't sell anything.
void DrawWarning(Graphics& g, const StoreInfo& shop, int frame) {
  const Ptr<const ShopChip> machine = shop.GetTicketChip();
  if (shop.IsEnemyStore() || !machine || CanSell(shop)) return;
  const Point place = MapBase::GetCellPos(machine->cell_) + Point{MapBase::STEP_X - 8, -52};
  Lib::DrawSeb(g, place.X, place.Y, RESWINDOW_SEB_CAUTION, frame);
}

// Talks and questions leave room for the bar below, other windows would cut its texts in two.
bool IsBottomCovered() {
  const FormManagerBase& forms = *FormManagerBase::GetInstance();
  // Forms that are no SubForm don't count as covering.
  for (int i = 0; i < forms.GetFormsNum(); i++) {
    const auto* const screen = dynamic_cast<const SubForm*>(forms.GetForm(i).get());
    if (screen && screen->GetType() != TYPE_TALK && screen->GetType() != TYPE_DIALOG) return true;
  }
  return false;
}

}  // namespace

MapMode::SoftKeys MainMode::GetSoftKeys() const {
  // The same flag lets the keys 1 and 2 change the map in Key.
  const bool hasTwoMaps = Player::GetInstance().CheckEventFlag(FLAG_MAP_CHANGE);
  return {hasTwoMaps ? SOFT_MAP : SOFT_SAVE, SOFT_MENU};
}

Ref<HumanBase> MainMode::GetFocus() const {
  // The weak pointer doesn't keep him alive, but the returned reference does while the caller uses
  // it. Somebody on the other map counts as gone, so a change of map needs no extra reset of the
  // focus.
  const Ref<HumanBase> somebody = focus_.lock();
  return somebody && somebody->map_ == &GameForm::GetMap() ? somebody : nullptr;
}

void MainMode::Focus(const Ref<HumanBase>& somebody) {
  focus_ = somebody;
  // A new focus always starts without pursuit, so the next select follows him before another one
  // shows his card.
  isPursuing_ = false;
}

void MainMode::Key() {
  Player& player = Player::GetInstance();
  if (player.highSpeedTime_ > 0 && IsPushKey(KEY_ASTERISK)) {
    player.isHighSpeedEnabled_ = !player.isHighSpeedEnabled_;
  }
  MapPointer& pointer = form_.GetPointer();
  // Runs before the lookup, so that in the same frame the cursor can let go of one person and find
  // the next.
  if (pointer.MoveCursor()) Focus(nullptr);
  // While a finger is down, the choice made in TouchDown stands.
  if (!pointer.IsTouching()) LookAtPeople();
  if (player.CheckEventFlag(FLAG_MAP_CHANGE) &&
      Canvas::GetInstance().CheckKeyRepeat(KEY_1 | KEY_2)) {
    form_.ShowOtherMap();
    // Both start afresh, so nothing they kept about the map just left is carried over to the other
    // one.
    shortcut_ = {};
    chipBar_ = {};
  }
  if (IsPushKey(KEY_3)) return form_.SetMode<LogMode>(sales_);
  if (RegionSign::HasGauges() && IsPushKey(1 << RegionSign::kExplain)) {
    return form_.Push(
        u"活気と食欲がへった町には<br>お客さんが来なくなります<br>"
        u"メガホンや腹ぺこベルを<br>使うか 引っ越しましょう");
  }
  // The shortcuts see the keys first. Select reaches Open only when they have no window to show.
  if (const Ref<SubForm> window = shortcut_.Key(GameForm::GetMap(), pointer.GetCell())) {
    form_.Push(window);
  } else if (IsPushKey(KEY_SELECT)) {
    Open();
  }
}

// Whoever comes under the cursor, until it rests.
void MainMode::LookAtPeople() {
  MapPointer& pointer = form_.GetPointer();
  const Ref<HumanBase> somebody = GetFocus();
  // Nobody else is looked for while somebody is in focus, so a passer-by can't take his place.
  if (!somebody) {
    Focus(pointer.IsActive() ? People::GetInstance().FindAt(
                                   GameForm::GetMap(), pointer.GetDrugPos(), People::Reach::Cursor)
                             : nullptr);
  } else if (isPursuing_) {
    pointer.Approach(somebody->GetDrawPos());
  }
}

// The first time he is followed, the second time he shows his card.
void MainMode::Open() {
  const Ref<HumanBase> somebody = GetFocus();
  if (!somebody) return OpenBuilding();
  // A judge can be followed like others, but a further select on him does nothing.
  if (!isPursuing_) {
    form_.GetPointer().CenterCursor();
    isPursuing_ = true;
  } else if (HasCard(*somebody)) {
    form_.Push(MakeCard(somebody));
  }
}

Ptr<const ShopChip> MainMode::GetChip() const {
  return GameForm::GetMap().GetMapChip(form_.GetPointer().GetCell());
}

// The company's own shops have their buttons instead.
void MainMode::OpenBuilding() {
  const Ptr<const ShopChip> chip = GetChip();
  // There is no chip when the cursor is off the map.
  if (!chip || chip->IsCovered()) return;
  if (chip->store_ && chip->store_->info_->IsEnemyStore()) {
    form_.Push(MakeRivalInfo(*chip->store_->info_));
  } else if (chip->building_ && !chip->building_->IsEntrance()) {
    form_.Push(MakeChipInfo(*chip->building_));
  }
}

// What lies under a finger is meant even before it is a tap.
MapPointer::Grip MainMode::TouchDown(Point place) {
  const Ref<HumanBase> somebody =
      People::GetInstance().FindAt(GameForm::GetMap(), place, People::Reach::Finger);
  // The cursor jumps to the finger only when nobody is hit; otherwise the person is what was
  // meant.
  if (!somebody) form_.GetPointer().PointAt(place);
  // Focus would end the pursuit, so it is skipped when the same person is touched again. That lets
  // the second tap open his card.
  if (somebody != GetFocus()) Focus(somebody);
  return MapPointer::Grip::Map;
}

// TouchDown has already set what is meant, so each tap can count as select.
bool MainMode::Tap(Point) { return true; }

void MainMode::DrawOnMap(Graphics& g) const {
  // The warnings stay visible under other windows; the marks further down need the map form to be
  // active.
  if (Player::GetInstance().CheckEventFlag(FLAG_OPEN_CREATE)) {
    for (const Ref<StoreInfo>& shop : GameForm::GetMap().stores_) {
      DrawWarning(g, *shop, form_.GetLoopCounter());
    }
  }
  if (!form_.Active()) return;
  const MapPointer& pointer = form_.GetPointer();
  const Ref<HumanBase> somebody = GetFocus();
  if (somebody) {
    const Point head = somebody->GetDrawPos() - Point{0, 30};
    Lib::DrawSeb(g, head.X, head.Y, RESCOM_SEB_FINGER_D);
  }
  if (!pointer.IsActive()) return;
  if (const Ptr<const ShopChip> chip = GetChip(); chip && !somebody) {
    const int frames = Lib::GetSeb(RESGAME_SEB_SELECT).GetMaxFrame();
    const Point corner = MapBase::GetCellPos(chip->cell_);
    // Each picture stays for 8 counts. If there are 4 of them, count 17 shows picture 2 and count
    // 32 starts over at 0.
    Lib::DrawSeb(g, corner.X, corner.Y, RESGAME_SEB_SELECT, form_.GetLoopCounter() / 8 % frames);
  }
  const Point place = pointer.GetDrugPos();
  if (!isPursuing_) Lib::DrawSeb(g, place.X, place.Y, RESCOM_SEB_CURSOR);
}

void MainMode::Draw(Graphics& g) {
  const int right = GameView::GetInstance().GetGameWidth();
  const Player& player = Player::GetInstance();
  // Painted before the bar below, which may then cover them.
  if (form_.Active()) DrawBattleButtons(g);
  // Also drawn while another form is active, since talks and questions leave this room free.
  DrawBottom(g);
  if (!form_.Active()) return;
  DrawButtons(g);
  RegionSign::AddTouch(g);
  constexpr int kTop = StatusBar::kBelowPoints;
  ReviewSign::Draw(g, {right, kTop}, form_.GetLoopCounter());
  player.shows_.DrawTrophy(g, right, kTop, form_.GetLoopCounter());
  player.shows_.DrawGuestGift(g, right, kTop);
  UseItems::Draw(g, shortcut_.GetWidth());
  shortcut_.Draw(g, GameForm::GetMap(), form_.GetPointer().GetCell());
  player.economy_.DrawEconomy(g);
}

// To the sales of the month, and to the card of whoever is meant.
void MainMode::DrawButtons(Graphics& g) {
  const GameView& view = GameView::GetInstance();
  const int y = view.GetGameHeight() - (view.GetSideSoftWidth() > 0 ? 92 : 72);
  const Ref<HumanBase> somebody = GetFocus();
  if (somebody && HasCard(*somebody)) {
    form_.DrawTouchButton(g, Language::LT(u"詳細"), view.GetGameWidth() - 71, y,
                          RESCOM_SEB_SELECT_BUTTON, KEYID_SELECT);
  }
  if (!Player::GetInstance().CheckEventFlag(FLAG_OPEN_CREATE)) return;
  // The column is kept clear only when it reaches down past this row.
  const int left =
      StoreShortcut::GetBottom() > y ? StoreShortcut::kWidth : 0;  // beside them in a low window
  form_.DrawTouchButton(g, Language::LT(u"売上"), left, y, RESCOM_SEB_SELECT_BUTTON, KEYID_3);
  DrawFastTime(g, left + 72, y);
}

// Switches what has been bought of it, and shows how much is left.
void MainMode::DrawFastTime(Graphics& g, int x, int y) {
  const Player& player = Player::GetInstance();
  if (player.highSpeedTime_ == 0) return;
  // Rounds up, so that time left never shows as 0: 1 gives 1, 60 gives 1, 61 gives 2.
  const int minutes = (player.highSpeedTime_ + 59) / 60;
  String text = Language::LT(u"高速 <0>分", minutes);
  // Red while it is switched on. The tags go round the finished text, so the text that is looked
  // up stays the same.
  if (player.isHighSpeedEnabled_) text = u"<co=224,32,32>" + text + u"</co>";
  form_.DrawTouchButton(g, text, x, y, RESCOM_SEB_SELECT_BUTTON, KEYID_ASTERISK);
}

// They lead to his shop, where the player can challenge him.
void MainMode::DrawBattleButtons(Graphics& g) {
  if (!Player::GetInstance().CheckEventFlag(FLAG_OPEN_CREATE)) return;
  constexpr Point kWall{0, 44}, kHalf{16, 16};
  constexpr int kPoints = 106;  // width of the signs at the right, which stay free
  const Size window = form_.GetCamera().GetWindow();
  // Keeps the buttons out of the bar at the top. The pop after the loop must be reached, so don't
  // return from inside it.
  g.PushClipRect(0, MapCamera::VIEW_Y, window.Width, window.Height);
  const Vector<Ref<StoreInfo>>& stores = GameForm::GetMap().stores_;
  for (int i = 0; i < stores.Size(); i++) {
    if (!stores[i]->IsEnemyStore()) continue;
    // Before the corner at the back, where nobody queues or sits.
    const Point corner = MapBase::GetCellCenter({stores[i]->area_.X, stores[i]->area_.Y});
    Point place = form_.GetCamera().ToWindow(corner - kWall) - kHalf;
    // Only a button whose lower edge shows below the top bar may be moved. One that has scrolled
    // out above would otherwise be pulled back into view.
    const bool isSeen = place.Y + 2 * kHalf.Y > MapCamera::VIEW_Y;
    // In a window 240 wide the signs begin at 134, so a button 32 wide with its left edge at 103
    // or more is pushed down below them, and one at 102 is left alone.
    if (isSeen && place.X + 2 * kHalf.X > window.Width - kPoints) {
      place.Y = std::max(place.Y, StatusBar::kBelowPoints);
    }
    // The value carries the index in stores_, where the player's own shops count too.
    form_.AddTouchShortcut(g, Lib::SHORTCUT_BATTLE, place.X, place.Y,
                           GameView::Join(GameView::VALUE_STORE_SELECT, i), GameView::ID_UP);
  }
  g.PopClip();
}

// Whoever is meant comes first, so that the game answers at once. Then the news, then what lies
// under the cursor.
void MainMode::DrawBottom(Graphics& g) {
  if (IsBottomCovered()) return;
  const bool isFree = !Popups::GetInstance().IsPopupShown(Popups::Place::Map);
  // Somebody in focus keeps the news and the cell out of the bar even when a popup on the map
  // hides his panel.
  if (const Ref<HumanBase> somebody = GetFocus(); somebody && form_.Active()) {
    if (isFree) HumanPanel::Draw(g, *somebody);
    return;
  }
  // The news gets its turn even when a popup is on the map; only what comes after needs the free
  // room.
  if (PopupPanels::Draw(g) || !isFree) return;
  const MapPointer& pointer = form_.GetPointer();
  const auto cell = pointer.IsActive() ? std::optional(pointer.GetCell()) : std::nullopt;
  // Without an active pointer the chip bar gets no cell. Whenever it draws nothing, the takings
  // fill the room.
  if (!chipBar_.Draw(g, GameForm::GetMap(), cell)) TakingPanel::Draw(g);
}

}  // namespace brothwick
