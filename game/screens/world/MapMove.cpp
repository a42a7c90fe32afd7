#include "game/screens/world/MapMove.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/screens/world/TileWipe.h"
#include "game/shell/EventDriver.h"
#include "game/shell/FormManager.h"
#include "game/shell/MapScreen.h"

namespace brothwick {
namespace {

enum Step : int { kAnnounce, kCover, kBanner, kUncover };
constexpr int kSlide = 20;  // frames in which the banner comes, and goes
constexpr int kStay = 41;   // frames for which it is there

struct MoveWork : ScreenWork {
  MapChange move;
  bool isDone = false;
  int frame = 0;
};

void GoTo(SubForm& form, Step step) {
  form.processStep_ = step;
  form.GetWork<MoveWork>().frame = 0;
}

void End(SubForm& form) {
  const MoveWork& work = form.GetWork<MoveWork>();
  FormManager::RemoveAllMenuForms();
  form.Pop(0);
  if (work.isDone) EventDriver::ExeTutorial(work.move.endEvent);
}

void ProMove(SubForm& form) {
  MoveWork& work = form.GetWork<MoveWork>();
  work.frame++;
  switch (form.processStep_) {
    case kAnnounce: EventDriver::ExeTutorial(work.move.startEvent); return GoTo(form, kCover);
    case kCover:
      if (work.frame <= TileWipe::kFrames) return;
      work.isDone = work.move.change();
      MapScreen::GetInstance().ShowMap(work.move.map);
      return GoTo(form, kBanner);
    case kBanner:
      if (work.frame == kStay) GoTo(form, kUncover);
      return;
    default:
      if (work.frame == kStay) End(form);
  }
}

// From the right edge to the middle, or from there to the left edge.
void DrawBanner(Graphics& g, const MoveWork& work, bool isLeaving) {
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), middle = width / 2;
  const int half = Lib::GetWindowPack().GetSeb(work.move.banner).GetBoundingRect().Width / 2;
  const int x = isLeaving ? Graph::Easing(middle, -half, kSlide, work.frame, 100)
                          : Graph::Easing(width + half, middle, kSlide, work.frame, 100);
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  Lib::GetWindowPack().DrawSeb(g, x - half, view.GetGameHeight() / 2, work.move.banner, work.frame);
}

void DrawMove(SubForm& form, Graphics& g) {
  const MoveWork& work = form.GetWork<MoveWork>();
  switch (form.processStep_) {
    case kAnnounce: return;
    case kCover: return TileWipe::DrawFalling(g, work.frame);
    case kBanner: TileWipe::DrawFalling(g, TileWipe::kFrames); return DrawBanner(g, work, false);
    default: TileWipe::DrawLeaving(g, work.frame); DrawBanner(g, work, true);
  }
}

const ScreenOps kMapMove{.type = TYPE_MOVE_MAP, .pro = ProMove, .draw = DrawMove};

}  // namespace

Ref<SubForm> MakeMapMove(MapChange change) {
  Ref<SubForm> form = MakeRef<SubForm>(kMapMove);
  form->GetWork<MoveWork>().move = std::move(change);
  return form;
}

}  // namespace brothwick
