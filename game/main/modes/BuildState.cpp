/*
 * Common ground of the modes that build on the map: a cursor picks a cell, and the derived class
 * decides what may stand there and what choosing it does. In each frame Key moves the cursor and
 * then obeys one key at most. Fingers work on the same cursor, either by gripping it or by sending
 * it to another cell with a tap, and their buttons stand for keys. DrawOnMap paints what belongs
 * to the cell, Draw what lies over the window.
 */
#include "game/main/modes/BuildState.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Shelves.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

constexpr int kRefused = 0xFF5050;  // what cannot stand where the cursor is

// Arrows round the cursor, which can go anywhere. They fade soon.
void DrawWays(Graphics& g, Point cursor, int frame) {
  constexpr int kShown = 20;
  constexpr Point kArrows[] = {{60, -30}, {60, 30}, {-60, 30}, {-62, -37}};
  // The fade counts from kShown on: at frame 25 it is at step 5 of 20, and before frame 20 the
  // step is negative.
  const int alpha = Graph::Easing(255, 0, kShown, frame - kShown, 0);
  if (alpha <= 0) return;
  g.SetRenderMode(Graphics::OP_ADD, alpha);
  for (int i = 0; i < 4; i++) {
    // The index picks both the offset and the picture, so the two orders must agree.
    const Point place = cursor + kArrows[i];
    Lib::DrawSeb(g, place.X, place.Y, RESGAME_SEB_TOUCH_ARROW, i);
  }
  g.SetRenderMode();
}

// Those at which the map moves.
void DrawEdges(Graphics& g, const MapPointer::Edges& touched, Size window) {
  const int width = window.Width, height = window.Height - BottomBar::kLow;
  const int top = MapCamera::VIEW_Y, bottom = top + height, middle = top + height / 2;
  // Up, right, down, left: the place in this list is also the number of the picture. A bar is
  // given a length only along its own edge.
  const struct {
    bool isTouched;
    Point bar, arrow;
    std::optional<int> width, height;
  } edges[] = {{touched.up, {0, top}, {width / 2, top}, width, {}},
               {touched.right, {width, top}, {width, middle}, {}, height},
               {touched.down, {0, bottom}, {width / 2, bottom}, width, {}},
               {touched.left, {0, top}, {0, middle}, {}, height}};
  for (int i = 0; i < 4; i++) {
    const auto& edge = edges[i];
    if (!edge.isTouched) continue;
    Lib::DrawStretchedSeb(g, edge.bar.X, edge.bar.Y, RESGAME_SEB_TOUCH_SCR_BAR, i, edge.width,
                          edge.height);
    Lib::DrawSeb(g, edge.arrow.X, edge.arrow.Y, RESGAME_SEB_TOUCH_SCR_ARW, i);
  }
}

}  // namespace

// Runs before the constructor of the derived class, so a BeginWhere there already finds this done.
BuildState::BuildState(GameForm& form) : MapMode(form) { GetMap().SetWaitFloorNobuild(); }

ShopMap& BuildState::GetMap() const { return form_.GetMap(); }

void BuildState::UpdateMap(Ptr<const StoreInfo> growing) {
  GetMap().UpdataMapInfo();
  GetMap().SetWaitFloorNobuild(growing);
}

Point BuildState::GetCursorCell() const { return form_.GetPointer().GetCell(); }

// Only sets a goal; the cursor gets there in later frames.
void BuildState::GlideTo(Point cell) { form_.GetPointer().GlideTo(MapBase::GetCellCenter(cell)); }

// Puts the cursor on the nearest cell that will do, and leaves it alone if there is none.
// Distances stay squared, which keeps their order: from (4,4), cell (6,5) counts 4 + 1 = 5 and
// beats (4,7) with 9. Between equals the first one found stays.
void BuildState::BeginWhere(const std::function<bool(const ShopChip& chip)>& willDo) {
  const Point start = GetCursorCell();
  const auto getDistance = [&](Point cell) { return (cell - start).Dot(cell - start); };
  std::optional<Point> nearest;
  for (const ShopChip& chip : GetMap().GetMapChips()) {
    const bool isNearer = !nearest || getDistance(chip.cell_) < getDistance(*nearest);
    // The distance is tested first, which spares willDo for cells that could not win.
    if (isNearer && willDo(chip)) nearest = chip.cell_;
  }
  // On the same cell nothing is set, or the cursor would jump to its centre.
  if (nearest && *nearest != start) {
    form_.GetPointer().SetCursor(MapBase::GetCellCenter(*nearest));
  }
}

// Not beyond the cells: the building would vanish there.
void BuildState::MoveCursor() {
  MapPointer& pointer = form_.GetPointer();
  const Point before = pointer.GetDrugPos();
  // A cursor that is outside already may move freely, or it might never get back in.
  const bool wasOnCell = GetMap().GetMapChip(GetCursorCell()) != nullptr;
  pointer.MoveCursor();
  if (wasOnCell && !GetMap().GetMapChip(GetCursorCell())) pointer.SetCursor(before);
}

void BuildState::Key() {
  frame_++;
  MoveCursor();
  const SoftKeys keys = GetSoftKeys();
  if (IsPushKey(KEY_SELECT)) {
    // Read after the move, so the choice falls on the cell where the cursor is now. Outside the
    // cells there is no chip, and the key does nothing.
    const Ptr<ShopChip> chip = GetMap().GetMapChip(GetCursorCell());
    if (chip && IsAllowed(*chip)) Select(*chip);
  } else if (keys.left != SOFT_NONE && IsPushSoftLabel(keys.left)) {
    LeftKey();
  } else if (IsPushSoftLabel(keys.right)) {
    Back();
  } else if (IsPushKey(KEY_ASTERISK)) {
    BackToMenu();
  }
}

void BuildState::End() {
  // Popups of others stay unless this mode has said something; then all of them go.
  if (hasSpoken_) Popups::GetInstance().RemoveAllPopup();
  form_.LookRound();
}

void BuildState::Back() { End(); }

void BuildState::OpenMenu(const BuildEntry& last) {
  // Ending first takes this mode's popups away before the menu comes up.
  End();
  form_.Push(MakeBuildMenu(last));
}

// A cell is a diamond twice as wide as it is high, hence the double weight of Y: the grip reaches
// STEP_X + margin sideways and half of that up or down. The scale is in per cent, so the margin is
// 10 units of the map at 100 and 5 at 200, always as wide to the finger.
MapPointer::Grip BuildState::TouchDown(Point place) {
  const Point way = place - MapBase::GetCellCenter(GetGripCell());
  const int margin = 1000 / form_.GetCamera().GetScale();  // ten pixels of the window
  const bool isOnCell = std::abs(way.X) + 2 * std::abs(way.Y) <= MapBase::STEP_X + margin;
  return isOnCell ? MapPointer::Grip::Cursor : MapPointer::Grip::Map;
}

// True when the finger has gripped the cursor itself. Elsewhere a tap only sends the cursor to
// that cell, if there is one, and returns false.
bool BuildState::Tap(Point place) {
  if (form_.GetPointer().HoldsCursor()) return true;
  const Point cell = MapBase::GetCellLocation(place);
  if (GetMap().GetMapChip(cell)) GlideTo(cell);
  return false;
}

void BuildState::Say(StringView text) {
  Popups& popups = Popups::GetInstance();
  // Only the latest message stands, however often a key is pressed.
  popups.RemoveAllPopup();
  popups.AddPopup(text);
  hasSpoken_ = true;
}

// Takes nothing, and a price equal to the money will do. Like IsInStock it speaks when it refuses,
// so it belongs where the player has chosen, not in IsAllowed, which is asked in each drawing.
bool BuildState::CanPay(int64_t price) {
  if (Player::GetInstance().GetMoney() >= price) return true;
  Say(Player::GetLowCostText(LOW_COST_MONEY));
  return false;
}

bool BuildState::IsInStock(const data::BaseDataExt& kind) {
  if (kind.GetNum() > 0) return true;
  Say(Language::LT(u"<0>を持っていません", kind.GetName()));
  return false;
}

void BuildState::MarkCell(Graphics& g, Point cell) {
  const Point corner = MapBase::GetCellPos(cell);
  Lib::DrawSeb(g, corner.X, corner.Y, RESGAME_SEB_AREA_CURSOR);
}

// A copy of the frame grows out of it and fades.
void BuildState::DrawCursor(Graphics& g, Point cell) const {
  constexpr int kPulse = 20;
  const Point corner = MapBase::GetCellPos(cell);
  // The picture changes every 8 frames and starts over after the last.
  const int picture = frame_ / 8 % Lib::GetSeb(RESGAME_SEB_SELECT).GetMaxFrame();
  Lib::DrawSeb(g, corner.X, corner.Y, RESGAME_SEB_SELECT, picture);
  // Runs from 0 to 19 and round again. At frame 6 it is 0 and the copy is 1.1 times as large; at
  // frame 25 it is 19 and the scale 1.48.
  const int step = (frame_ + 14) % kPulse;
  const Sprite sprite = Lib::GetSprite(RESGAME_SEB_SELECT, picture);
  const float scale = static_cast<float>(step) * 0.02f + 1.1f;
  const int width = static_cast<int>(scale * static_cast<float>(sprite.width));
  const int height = static_cast<int>(scale * static_cast<float>(sprite.height));
  g.SetRenderMode(Graphics::OP_ADD, Graph::Easing(128, 0, kPulse, step, 0), 255);
  // Half of the difference is negative for a larger copy, which moves it up and left and keeps it
  // centred on the frame.
  Lib::DrawStretchedSeb(g, corner.X + (sprite.width - width) / 2,
                        corner.Y + (sprite.height - height) / 2, RESGAME_SEB_SELECT, picture, width,
                        height);
  g.SetRenderMode();
}

void BuildState::DrawOnMap(Graphics& g) const {
  const Point cell = GetCursorCell();
  const Ptr<const ShopChip> chip = GetMap().GetMapChip(cell);
  if (!chip) return;
  const bool isAllowed = IsAllowed(*chip);
  const int color = isAllowed ? Graphics::WHITE : kRefused;
  Lib::SetBlendColor(g, color);
  DrawPlan(g, cell);
  Lib::SetBlendColor(g, color);  // a plan may have colours of its own
  DrawCursor(g, cell);
  Lib::ClearBlendColor(g);
  const Point corner = MapBase::GetCellPos(cell);
  if (const std::optional<int> left = GetRemaining()) {
    DrawStock(g, *left, {corner.X, corner.Y - 17, 74, 0});
  }
  if (!form_.Active()) return;
  // The order is that of the pictures: 0 for yes, 1 for no.
  enum Finger { FINGER_YES, FINGER_NO };
  const Point finger = form_.GetPointer().GetDrugPos();
  Lib::DrawSeb(g, finger.X, finger.Y, RESCOM_SEB_CURSOR, isAllowed ? FINGER_YES : FINGER_NO);
}

void BuildState::Draw(Graphics& g) {
  DrawTouchArrows(g);
  DrawButtons(g);
  BottomBar::DrawGuide(g, GetGuide());
}

// For fingers: far apart, so that nobody builds who wants to go back.
void BuildState::DrawButtons(Graphics& g) const {
  if (!form_.Active()) return;
  const GameView& view = GameView::GetInstance();
  const int x = view.GetGameWidth() - 40;
  // Keeps the lower button clear of the bar or the side's soft keys, whichever is higher.
  const int below = std::max(BottomBar::kLow, view.GetSideSoftHeight()) + 34;
  // The buttons send keys, so a finger takes the same way through Key: this one to Select, the
  // other to BackToMenu.
  form_.AddTouchShortcut(g, Lib::SHORTCUT_DECIDE, x, view.GetGameHeight() - below, KEYID_SELECT);
  form_.AddTouchShortcut(g, Lib::SHORTCUT_BACK, x, MapCamera::VIEW_Y + 40, KEYID_ASTERISK);
}

// While a finger drags the cursor.
void BuildState::DrawTouchArrows(Graphics& g) const {
  const MapPointer& pointer = form_.GetPointer();
  if (!pointer.HoldsCursor()) return;
  const MapCamera& camera = form_.GetCamera();
  // The cell's centre is a place on the map, while the arrows are drawn in the window.
  DrawWays(g, camera.ToWindow(MapBase::GetCellCenter(GetCursorCell())), pointer.GetHeldFrames());
  DrawEdges(g, pointer.GetTouchedEdges(), camera.GetWindow());
}

}  // namespace brothwick
