/*
 * Opens the first branch and shows its map behind a curtain of tiles. The branch is opened at
 * init, before the first tile falls. The form then has two steps of equal length: the tiles fall,
 * the view changes to the museum map while they cover it, and they leave again. The drawing reads
 * only the step and its frame.
 */
#include "game/screens/world/LaneOpening.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MapScreen.h"
#include "game/forms/TileWipe.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

enum Step : int { kCover, kUncover };
constexpr int kFrames = 31;  // of each

void InitOpening(SubForm&) { Player::GetInstance().museumShopMap_->OpenFirstBranch(); }

void ProOpening(SubForm& form) {
  if (form.stepFrame_ < kFrames) return;
  // Asked before the map is shown, so that the change of view happens once, between the two steps.
  if (form.processStep_ == kUncover) return form.Pop();
  MapScreen::GetInstance().ShowMap(ShopMap::MODE_MUSEUM);  // with the branch in its middle
  form.GoTo(kUncover);
}

// Its sign slides in on a band that grows, and both fade with the tiles.
void DrawSign(Graphics& g, bool isCovering, int frame) {
  constexpr int kSlide = 10, kBand = 128;  // frames, and how much of the tiles the band hides
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), middle = view.GetGameHeight() / 2;
  constexpr SebGame kLane = RESGAME_SEB_MAP_BOX_LANE;
  const int place = (width - Lib::GetSeb(kLane).GetBoundingRect().Width) / 2;
  // While the tiles fall the value stays as it is; when they leave it sinks to 0 in the first 10
  // of 31 frames.
  const auto fade = [&](int alpha) {
    return isCovering ? alpha : Graph::Easing(alpha, 0, kSlide, frame, 100);
  };
  const int band = isCovering ? Graph::Easing(0, width, kSlide, frame, 10) : width;
  Lib::FillAlpha(g, 0xFEBA47, {0, middle + 15, band, 30}, fade(kBand), Lib::Veil::Needed);
  Lib::SetAlpha(g, fade(255));
  Lib::DrawSeb(g, isCovering ? Graph::Easing(-96, place, kSlide, frame, 100) : place, middle - 10,
               kLane);
  // The alpha would otherwise stay on for whatever is drawn next.
  Lib::ClearAlpha(g);
}

void DrawOpening(SubForm& form, Graphics& g) {
  const bool isCovering = form.processStep_ == kCover;
  isCovering ? TileWipe::DrawFalling(g, form.stepFrame_)
             : TileWipe::DrawLeaving(g, form.stepFrame_);
  // Stands before PushOrigin, which has no counterpart here: undoing it is left to this object
  // when the function ends.
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  DrawSign(g, isCovering, form.stepFrame_);
}

const ScreenOps kLaneOpening{
    .type = TYPE_FIND_MUSEUM, .init = InitOpening, .pro = ProOpening, .draw = DrawOpening};

}  // namespace

Ref<SubForm> MakeLaneOpening() { return MakeRef<SubForm>(kLaneOpening); }

}  // namespace brothwick
