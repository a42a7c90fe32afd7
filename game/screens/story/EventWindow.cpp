/*
 * Shows a scene with jumping and cheering figures and a text, and closes when the player confirms.
 * MakeEvent fills the work, InitEvent hands the scene to the form, and the drawing then gets its
 * sprites from form.GetEvent(), so it needs that step first. Scene, text and jump can also be
 * drawn by other windows.
 */
#include "game/screens/story/EventWindow.h"

#include <array>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/TextLayout.h"
#include "game/data/EvMessage.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

struct EventWork : ScreenWork {
  EventScene scene{};
  String text;
};

// Goes by the order of the enum: a scene added after EVENT_CUP counts as merry and gets the glad
// jingle.
bool IsMerry(EventScene scene) { return scene == EVENT_HAPPY || scene >= EVENT_CUP; }

void InitEvent(SubForm& form) { form.SetEvent(form.GetWork<EventWork>().scene); }

void ProEvent(SubForm& form) {
  const EventScene scene = form.GetWork<EventWork>().scene;
  if (form.loopCounter_ == 1) {
    PlayJingle(IsMerry(scene) ? RESSND_SE_YOROKOBI : RESSND_SE_KANASHIMI);
  }
  // A push before the text can be read is ignored, unless the player is hurrying.
  if (!SubForm::CanBeRead(form.loopCounter_) && !SubForm::IsHurrying()) return;
  if (SubForm::IsConfirmed()) form.Pop();
}

void DrawEvent(SubForm& form, Graphics& g) {
  const EventWork& event = form.GetWork<EventWork>();
  const ResourceManager& pack = form.GetEvent();
  const int frame = form.loopCounter_, later = IsMerry(event.scene) ? 10 : 23;
  DrawEventScene(form, g);
  for (const int x : {34, 188}) pack.DrawSeb(g, x, 107, RESEVENT_SEB_MINI_CHAR, frame);
  for (const int x : {56, 166}) pack.DrawSeb(g, x, 107, RESEVENT_SEB_MINI_CHAR, frame + later);
  g.SetClip(21, 34, 180, 79);
  for (int i = 0; i < 2; i++) {
    // The second figure moves 5 frames after the first.
    pack.DrawSeb(g, 86 + 50 * i, 114 + GetJump(frame - 1 - 5 * i), RESEVENT_SEB_CHAR, i);
  }
  g.ClearClip();
  DrawEventText(g, event.text, frame);
}

const ScreenOps kEventWindow{
    .type = TYPE_EVENT, .init = InitEvent, .pro = ProEvent, .draw = DrawEvent};

}  // namespace

Ref<SubForm> MakeEvent(const data::EvMessage& message, StringView arguments) {
  Ref<SubForm> form = MakeRef<SubForm>(kEventWindow);
  EventWork& event = form->GetWork<EventWork>();
  // Cast without a check, so type_ has to be a value of EventScene.
  event.scene = static_cast<EventScene>(message.type_);
  event.text = EventDriver::Replace(message.text_, arguments);
  return form;
}

// Each height lasts two frames: frame 40 takes entry 20, which is 4. It is added to y, so larger
// means lower. Frames below 0 give the first height, 10, and from 48 on the figure rests at 0.
int GetJump(int frame) {
  constexpr auto kHeights =
      std::to_array({10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 4, 3, 2, 1, 0});
  return kHeights[std::clamp<int>(frame / 2, 0, std::size(kHeights) - 1)];
}

void DrawEventScene(SubForm& form, Graphics& g) {
  form.DrawWindow(g, {222, 183}, {}, u"イベント");
  Lib::DrawBox(g, {9, 26, 204, 149});
  form.GetEvent().DrawSeb(g, 21, 33, RESEVENT_SEB_BACK, form.loopCounter_);
}

void DrawEventText(Graphics& g, StringView text, int frame) {
  constexpr Rect kText{10, 113, 201, 59};
  // Uncovers the text by 3 a frame from the top. It is complete at frame 20, where 60 is cut to
  // 59, and only from then on is the touch area added.
  const int height = std::min(3 * frame, kText.Height);
  if (height == kText.Height) GameView::AddTouch(GameView::ID_KEYCLICK);
  g.SetClip(kText.X, kText.Y, kText.Width, height);
  TextLayout::Draw(g, text, kText.X, kText.Y, kText.Width, kText.Height, COLOR_FONT_BLACK, 5,
                   Graphics::kCenter);
  Lib::DrawSeb(g, 198, 164, RESCOM_SEB_PUSH_BLINK, frame);
  g.ClearClip();
}

}  // namespace brothwick
