/*
 * Draws a shop's inside as a picture that can be dragged, with a chosen kind of part pulsing or
 * the equipment places numbered. floor_ is the bounding box of the shop's floor on the map, and
 * corner_ is where its upper left corner lies in the picture. Touches, camera motion and centring
 * all pass through Slide, which keeps corner_ in range. Drawing, LookAt and FindTapped share the
 * same shift from map to picture, corner_ minus the corner of floor_, and have to change together.
 */
#include "game/screens/shops/ShopPicture.h"

#include <array>
#include <limits>

#include "framework/app/touch/TouchEvent.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/ZSortList.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

using data::StoreParts;

constexpr int kWalls = 30;  // room for them above the floor
constexpr int kOpaque = 255;
constexpr int kOnFloor = std::numeric_limits<int>::min() + 1;

// Its corners may be missing.
Rect GetFloor(const StoreInfo& shop) {
  // The extremes are there to be replaced by the first cell with a floor. Cells at x 40 and 100
  // then give X 40 and a width of 60 plus one cell.
  constexpr int kMost = std::numeric_limits<int>::max();
  Point first{kMost, kMost}, last{-kMost, -kMost};
  for (const Ptr<ShopChip>& chip : shop.chips_) {
    if (!chip->store_->HasFloor()) continue;
    const Point cell = MapBase::GetCellPos(chip->cell_);
    first = {std::min(first.X, cell.X), std::min(first.Y, cell.Y)};
    last = {std::max(last.X, cell.X + MapBase::CHIP_W), std::max(last.Y, cell.Y + MapBase::CHIP_H)};
  }
  return {first.X, first.Y, last.X - first.X, last.Y - first.Y};
}

bool IsRoom(StoreParts::Type type) {
  return type == StoreParts::TYPE_KITCHEN_FLOOR || type == StoreParts::TYPE_KITCHEN_WALL ||
         type == StoreParts::TYPE_FLOOR || type == StoreParts::TYPE_WALL;
}

int GetPulse(int frame) {
  constexpr int kFrames = 15;
  // One turn takes 15 frames of 24 degrees. Frame 0 gives 127, frame 4 gives 254, and frame 11
  // would give 0, which the max lifts to 1.
  return std::max(127 + static_cast<int>(128 * Lib::Sin(360 / kFrames * (frame % kFrames))), 1);
}

}  // namespace

// The floor is measured only here, so a picture made earlier doesn't follow a shop whose floors
// change.
ShopPicture::ShopPicture(const StoreInfo& shop) : shop_(&shop), floor_(GetFloor(shop)) {}

void ShopPicture::Center(const Rect& area) {
  camera_.Stop();
  // No place counts as seen, so the next LookAt moves the camera even to the place it showed last.
  seenPlace_ = -1;
  // The room for the walls puts the floor half of it, 15, lower than the plain middle. An area 100
  // high and a floor of 50 give 40 instead of 25.
  corner_ = {area.X + (area.Width - floor_.Width) / 2,
             area.Y + (area.Height + kWalls - floor_.Height) / 2};
  Slide({});
}

void ShopPicture::Touch(const TouchEvent& event) { Slide(camera_.Touch(event)); }

void ShopPicture::Frame() { Slide(camera_.Frame()); }

// Whatever is smaller than the picture stays in it.
void ShopPicture::Slide(Point way) {
  const int restX = kSize.Width - floor_.Width, restY = kSize.Height - floor_.Height;
  corner_ = corner_ + way;
  // A floor narrower than the picture moves between 0 and the rest, a wider one between the
  // negative rest and 0: with a width of 200, a floor of 140 gives 0 to 60, and one of 260 gives
  // -60 to 0. Downwards there are 30 more, so the walls above the floor can come into view.
  corner_.X = std::clamp(corner_.X, std::min(restX, 0), std::max(restX, 0));
  corner_.Y = std::clamp(corner_.Y, std::min(restY, 0), std::max(restY + kWalls, kWalls));
}

Point ShopPicture::GetCell(int place) const {
  return MapBase::GetCellPos(shop_->equipChips_[place]->cell_);
}

void ShopPicture::LookAt(int place) {
  constexpr int kMargin = 60;
  // Repeated calls for the same place do nothing, so they don't pull the picture back after the
  // player has dragged it.
  if (std::exchange(seenPlace_, place) == place) return;
  const Point cell = GetCell(place) - Point{floor_.X, floor_.Y} + corner_;
  // A place already inside the margins is its own goal and moves nothing. One at x 20 has its goal
  // at 60, so the picture is pushed 40 to the right. At the bottom the cell only has to fit in.
  const Point goal{std::clamp(cell.X, kMargin, kSize.Width - kMargin - MapBase::CHIP_W),
                   std::clamp(cell.Y, kMargin, kSize.Height - MapBase::CHIP_H)};
  camera_.Stop();
  camera_.Push(goal - cell);
}

// What stands there rises above its cell.
std::optional<int> ShopPicture::FindTapped(const TouchEvent& event) const {
  constexpr int kRise = 12;
  // A click that ends a drag isn't a choice.
  if (event.type != TouchEvent::TYPE_CLICK || camera_.IsDragged()) return {};
  const Point place =
      Point{event.x, event.y} - GetStageCorner() - corner_ + Point{floor_.X, floor_.Y};
  // The cell right under the finger is tried first, and only then the one 12 pixels further down,
  // whose equipment may reach up to here.
  for (const int lower : {0, kRise}) {
    const Point cell = MapBase::GetCellLocation(place + Point{0, lower});
    for (int i = 0; i < shop_->equipChips_.Size(); i++) {
      if (shop_->equipChips_[i]->cell_ == cell) return i;
    }
  }
  return {};
}

void ShopPicture::AddTouch(Graphics& g) const {
  const bool isHeld = camera_.IsHeld();  // then the finger may leave the picture
  GameView::AddTouch(
      g, GameView::ID_DRUG_CAMERA,
      isHeld ? Rect{-1000, -1000, 2000, 2000} : Rect{0, 0, kSize.Width, kSize.Height}, 0,
      TouchOption::Drag(1, 1, isHeld ? TouchOption::FLAG_CANCEL_SCREEN_LIMIT : 0));
}

void ShopPicture::DrawRooms(Graphics& g, const Focus& focus, int frame) const {
  ZSortList all, shown;
  ShopMap::RegistStore(all, *shop_);
  // Each object is a copy, so the alpha and the bowls set here hold for this picture alone.
  for (GameObject object : all.GetGameObjects()) {
    object.alpha = kOpaque;
    if (auto* const furniture = std::get_if<GameObject::StorePart>(&object.content)) {
      const StoreParts::Type type = furniture->sample.type;
      furniture->emptyBowls = 0;
      if (type == StoreParts::TYPE_WAIT_FLOOR) continue;
      // The first check matters: with no part in focus, a type that belongs to no part would
      // compare equal, empty to empty, and pulse.
      if (focus.part && focus.part == StoreParts::GetPart(type)) {
        object.alpha = GetPulse(frame);
      } else if (focus.part && !IsRoom(type)) {
        continue;
      }
    }
    shown.InsertGameObject(object);
  }
  for (const Ptr<ShopChip>& chip : shop_->equipChips_) {
    // Only places without equipment get the empty mark.
    if (chip->store_->equip_->GetModel()) continue;
    const Point cell = MapBase::GetCellPos(chip->cell_);
    shown.InsertGameObject({.depth = kOnFloor,
                            .x = cell.X,
                            .y = cell.Y,
                            .content = GameObject::Picture{ResourcePacks::GetInstance().resGame_,
                                                           RESGAME_SEB_EMPTY_CHIP},
                            .alpha = kOpaque});
  }
  // Sorted once everything is in, so the marks take their place among the furniture by depth.
  shown.Zsort();
  shown.DrawZSortObjects(g, {});
  Lib::ClearAlpha(g);
}

void ShopPicture::DrawNumbers(Graphics& g, int chosen) const {
  constexpr std::array kPlate{0xFFEFB8, 0x654533};
  for (int place = 0; place < shop_->equipChips_.Size(); place++) {
    // Places count from 0, but the plates show them from 1.
    const Point middle = GetCell(place) + Point{30, 14};
    const int width = 8 * Lib::GetNumWidth(place + 1) + 3;
    Lib::DrawBox(g, {middle.X - width / 2, middle.Y - 6, width, 13}, kPlate);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, place + 1, middle.X, middle.Y - 4,
                      {.anchor = Graphics::ANCHOR_CENTER});
  }
  const Point cell = GetCell(chosen);
  Lib::DrawSeb(g, cell.X + 30, cell.Y, RESCOM_SEB_FINGER_D);
}

void ShopPicture::Draw(Graphics& g, const Focus& focus, int frame) const {
  constexpr Rect kArea{0, 0, kSize.Width, kSize.Height};
  Lib::DrawMoveBack(g, kArea, RESWINDOW_SEB_STORE_INFO_BACK, 0, {-frame / 10, -frame / 10});
  const Graphics::SavedState state(g);
  g.PushClipRect(kArea.X, kArea.Y, kArea.Width, kArea.Height);
  // Puts the upper left corner of the floor at corner_, so what follows can draw with map
  // coordinates.
  g.PushOriginBy(corner_.X - floor_.X, corner_.Y - floor_.Y);
  DrawRooms(g, focus, frame);
  if (focus.place) DrawNumbers(g, *focus.place);
}

}  // namespace brothwick
