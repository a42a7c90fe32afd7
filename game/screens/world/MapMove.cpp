/*
 * Carries out a change that its caller passes in as a MapChange, while tiles hide the map. The
 * form announces it, covers the map, runs the change and switches the view, lets a banner cross,
 * and uncovers the map again. Events raised by the change are held in MoveWork and told only at
 * the end.
 */
#include "game/screens/world/MapMove.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MapScreen.h"
#include "game/forms/TileWipe.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

enum Step : int { kAnnounce, kCover, kBanner, kUncover };
constexpr int kSlide = 20;  // frames in which the banner comes, and goes
constexpr int kStay = 41;   // frames for which it is there

struct MoveWork : ScreenWork {
  MapChange move;
  bool isDone = false;
  EventDriver::Events news;  // that the change has brought
};

void End(SubForm& form) {
  MoveWork& work = form.GetWork<MoveWork>();
  // Comes before the message is pushed, so that clearing the menus can't take the message with it.
  SubForm::RemoveAllMenuForms();
  if (!work.isDone) form.Push(u"うまくいきませんでした<br>費用はかかっていません");
  form.Pop();
  // Told last, when the map is in view again and the player can see what the news is about.
  EventDriver::Tell(std::move(work.news));
}

void ProMove(SubForm& form) {
  MoveWork& work = form.GetWork<MoveWork>();
  switch (form.processStep_) {
    case kAnnounce:
      EventDriver::ExeTutorial(work.move.startEvent, {.text = work.move.place});
      return form.GoTo(kCover);
    case kCover:
      if (form.stepFrame_ <= TileWipe::kFrames) return;
      // The tiles have to be down completely before this, or the change would be seen. It runs
      // before ShowMap, so the view is set up from the changed state, and just once, as GoTo
      // leaves the step.
      work.news = EventDriver::Hold([&] { work.isDone = work.move.change(); });
      MapScreen::GetInstance().ShowMap(work.move.map);
      return form.GoTo(kBanner);
    case kBanner:
      // The banner slides for 20 of these 41 frames and stands still for the rest.
      if (form.stepFrame_ == kStay) form.GoTo(kUncover);
      return;
    default:
      if (form.stepFrame_ == kStay) End(form);
  }
}

// From the right edge to the middle, or from there to the left edge.
void DrawBanner(SubForm& form, Graphics& g) {
  const SebWindow banner = form.GetWork<MoveWork>().move.banner;
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), middle = width / 2, y = view.GetGameHeight() / 2;
  const int half = Lib::GetSeb(banner).GetBoundingRect().Width / 2;
  // x is the banner's middle. In a game 240 wide, a banner of 100 goes from 290 to 120 and later
  // to -50, so it starts and ends just out of sight.
  const int x = form.processStep_ == kUncover
                    ? Graph::Easing(middle, -half, kSlide, form.stepFrame_, 100)
                    : Graph::Easing(width + half, middle, kSlide, form.stepFrame_, 100);
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  Lib::DrawSeb(g, x - half, y, banner, form.stepFrame_);
}

void DrawMove(SubForm& form, Graphics& g) {
  switch (form.processStep_) {
    case kAnnounce: return;
    case kCover: return TileWipe::DrawFalling(g, form.stepFrame_);
    // The tiles are held at their last frame, so the map stays covered behind the banner.
    case kBanner: TileWipe::DrawFalling(g, TileWipe::kFrames); return DrawBanner(form, g);
    default: TileWipe::DrawLeaving(g, form.stepFrame_); DrawBanner(form, g);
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
