/*
 * Leads the view from the current map to a goal in the shop lane, one Frame call at a time, and
 * can put the old view back. The map is switched in the dark between two fades; there EnterLane
 * stores the old view in home_ and chooses the point from which the glide starts. GoBack reads
 * home_, so it makes sense only after that switch.
 */
#include "game/screens/world/MapTour.h"

#include "framework/render/Graph.h"
#include "game/drawing/LibShapes.h"
#include "game/forms/MapScreen.h"
#include "game/map/RivalSite.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr int kNormal = 100;  // per cent

}  // namespace

MapTour::MapTour(const StoreInfo& shop)
    : goal_(RivalSite::GetMiddle(shop.area_, shop.isLeftPos_)) {}
MapTour::MapTour(const RivalSite& site) : goal_(site.GetMiddle()) {}

bool MapTour::Frame() {
  constexpr int kLengths[] = {kFade, kFade, kZoom, kGlide};
  if (step_ == ARRIVED) return true;
  MapScreen& screen = MapScreen::GetInstance();
  screen.MoveEffects();
  if (step_ == ZOOM) {
    screen.LookAt(start_, Graph::Easing(home_.scale, kNormal, kZoom, frame_, 100));
  } else if (step_ == GLIDE) {
    screen.LookAt({Graph::Easing(start_.X, goal_.X, kGlide, frame_, 100),
                   Graph::Easing(start_.Y, goal_.Y, kGlide, frame_, 100)},
                  kNormal);
  }
  // A step of length 10 takes eleven calls: frame_ runs from 0 to 10, so the easing shows both its
  // start and its end value.
  if (++frame_ <= kLengths[step_]) return false;
  if (step_ == DARKEN) EnterLane();
  step_ = static_cast<Step>(step_ + 1);
  frame_ = 0;
  return step_ == ARRIVED;
}

// At the entrance that is nearest to the player, if there is any.
void MapTour::EnterLane() {
  MapScreen& screen = MapScreen::GetInstance();
  const Player& player = Player::GetInstance();
  // Has to come before ShowMap, which changes the view that GoBack must restore.
  home_ = {player.mapFocus_, player.GetMap(player.mapFocus_)->cursor_, screen.GetScale()};
  screen.ShowMap(ShopMap::MODE_MUSEUM);
  const ShopMap& lane = *player.museumShopMap_;
  start_ = lane.cursor_;
  int row = -1;
  for (const Ptr<ShopBuild>& entrance : lane.entrance_) {
    const Point cell = entrance->parentChip_->cell_;
    // The largest Y wins, and of equal rows the first stays. Without entrances start_ remains the
    // lane's own cursor.
    if (cell.Y <= row) continue;
    row = cell.Y;
    start_ = MapBase::GetCellCenter(cell);
  }
  screen.LookAt(start_, home_.scale);
}

void MapTour::GoBack() const {
  MapScreen& screen = MapScreen::GetInstance();
  screen.ShowMap(home_.map);
  screen.LookAt(home_.cursor, home_.scale);
}

void MapTour::Draw(Graphics& g) const {
  if (step_ > LIGHTEN) return;
  const GameView& view = GameView::GetInstance();
  const int from = step_ == DARKEN ? 0 : 255;
  Lib::FillAlpha(g, 0, {0, 0, view.GetGameWidth(), view.GetGameHeight()},
                 Graph::Easing(from, 255 - from, kFade, frame_, 0), Lib::Veil::Needed);
}

}  // namespace brothwick
