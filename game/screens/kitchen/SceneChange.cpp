/*
 * Draws the curtain between two steps of cooking, the step buttons that it shares with other
 * windows, and the dark veil over a covered stage. A curtain form counts its frames, picks falling
 * or leaving tiles by its way, and closes itself when the wipe has run through. The veil checks
 * for that form by its type, so the two do not darken the screen together.
 */
#include "game/screens/kitchen/SceneChange.h"

#include "framework/app/FormManagerBase.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/TileWipe.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

struct ChangeWork : ScreenWork {
  CookingStep next;
  Curtain way;
};

void ProChange(SubForm& form) {
  if (form.stepFrame_ == TileWipe::kFrames) form.Pop();
}

// The name comes from the left on a band, and stays until the curtain goes.
void DrawChange(SubForm& form, Graphics& g) {
  // The band and the name move for six frames, whatever the length of the tile wipe. Clamping the
  // frame in ease holds them at their goal afterwards.
  constexpr int kFrames = 6, kBand = 30, kBandColor = 0xFEBA47, kHalf = 128;
  const auto [next, way] = form.GetWork<ChangeWork>();
  const int frame = form.stepFrame_;
  const auto ease = [&](int from, int to) {
    return Graph::Easing(from, to, kFrames, std::min(frame, kFrames), 100);
  };
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), top = view.GetGameHeight() / 2 - kBand / 2;
  const int x = (width - kStepButton.Width) / 2;
  const int y = top + kBand / 2 - kStepButton.Height / 2;
  // Stands before the origin is moved, as nothing below puts it back and the function has several
  // ways out.
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  if (way == Curtain::Falls) {
    TileWipe::DrawFalling(g, frame);
    // The band grows from the left edge while the button slides in from just outside it, from x
    // -97 to the middle.
    Lib::FillAlpha(g, kBandColor, {0, top, ease(0, width), kBand}, kHalf, Lib::Veil::Needed);
    return DrawStepButton(g, ease(-kStepButton.Width, x), y, next);
  }
  TileWipe::DrawLeaving(g, frame);
  // Band and name have faded to nothing by now, and just the tiles go on. The band starts at the
  // same half alpha at which the falling curtain held it.
  if (frame >= kFrames) return;
  Lib::FillAlpha(g, kBandColor, {0, top, width, kBand}, ease(kHalf, 0), Lib::Veil::Needed);
  Lib::SetAlpha(g, ease(255, 0));
  DrawStepButton(g, x, y, next);
  Lib::ClearAlpha(g);
}

const ScreenOps kSceneChange{
    .type = TYPE_SCENE_CHANGE, .isMenu = true, .pro = ProChange, .draw = DrawChange};

}  // namespace

void DrawStepButton(Graphics& g, int x, int y, CookingStep step, bool isChosen) {
  // The step's number picks both the picture and its name, so CookingStep must keep the order of
  // the pictures.
  const int picture = static_cast<int>(step);
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_CREATE_BUTTON, picture);
  Lib::DrawWide(g, x + 5, y + 29,
                isChosen ? RESWINDOW_SEB_CREATE_PLATE_CHOSEN : RESWINDOW_SEB_CREATE_PLATE, 87);
  Lib::DrawSeb(g, x + 48, y + 32, RESWINDOW_SEB_CREATE_FONT, picture);
}

Ref<SubForm> MakeSceneChange(CookingStep next, Curtain way) {
  Ref<SubForm> form = MakeRef<SubForm>(kSceneChange);
  ChangeWork& work = form->GetWork<ChangeWork>();
  work.next = next;
  work.way = way;
  return form;
}

void DarkenStage(const SubForm& stage, Graphics& g) {
  if (stage.Active()) return;
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  // A top form that is no SubForm gives null here and darkens the stage like other windows.
  const auto* const window = dynamic_cast<const SubForm*>(top.get());
  if (!window || window->GetType() != TYPE_SCENE_CHANGE) SubForm::FillFullAlpha(g);
}

}  // namespace brothwick
