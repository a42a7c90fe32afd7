/*
 * Plays a short celebration and then leads on to the bonuses. All of it runs on the form's
 * loopCounter_: DrawRankUp starts each part at its frame in Begin and passes it the frames since
 * then. ProRankUp accepts a confirmation only once the text has begun. It then takes the rank up,
 * pushes the bonus window and pops itself.
 */
#include "game/screens/company/RankUp.h"

#include "framework/io/ResourceManager.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/screens/company/RankBonus.h"
#include "game/screens/story/EventWindow.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

// A band opens, a title and then a plate slide in, and the plate tells what was won. In frames.
constexpr int kSlide = 10;
// Each part begins kSlide + 1 frames after the one before, when that has come to rest: 1, 12, 23,
// 34.
enum Begin : int { kBand = 1, kTitle = 12, kPlate = 23, kText = 34 };

void InitRankUp(SubForm& form) { form.SetEvent(EVENT_HAPPY); }

void ProRankUp(SubForm& form) {
  // Compares for equality, so the jingle starts on one frame only.
  if (form.loopCounter_ == kBand) PlayJingle(RESSND_SE_YOROKOBI);
  if (form.loopCounter_ < kText || !SubForm::IsConfirmed()) return;
  // Comes before the bonus window is made, which offers what the points allow and remembers how
  // many there were at the start.
  Player::GetInstance().TakeRankUp();
  form.Push(MakeRankBonus());
  form.Pop();
}

// The layout is 240 wide and centred, so this is what the game shows on either side of it: 80 if
// it is 400 wide.
int GetMargin() { return (GameView::GetInstance().GetGameWidth() - 240) / 2; }

// From beyond the left edge of the game to its place.
int SlideIn(int place, int width, int frame) {
  // Starts with the right edge of the picture on the left edge of the game. With a margin of 80,
  // the title, 127 wide, goes from -207 to 57.
  return Graph::Easing(-GetMargin() - width, place, kSlide, frame, 100);
}

void DrawBand(Graphics& g, int frame) {
  const int full = GameView::GetInstance().GetGameWidth();
  const int width = Graph::Easing(0, full, kSlide, frame, 100);
  const int height = Graph::Easing(0, 40, kSlide, frame, 10);
  // Rises by 20 while the height grows to 40, so the band opens both ways from y 113.
  const int top = Graph::Easing(113, 93, kSlide, frame, 10);
  Lib::FillAlpha(g, 0xFEBA47, {-GetMargin(), top, width, height}, 128, Lib::Veil::Needed);
}

void DrawTitle(const SubForm& form, Graphics& g, int frame) {
  const int x = SlideIn(57, 127, frame);
  Lib::DrawSeb(g, x, 65, RESWINDOW_SEB_RANK_UP, form.loopCounter_);
  const int frames = Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame();
  MapEffects::DrawEffect(g, x + 26, 65, RESEFFECT_SEB_GET_EFFECT, frame / 2 % frames);
  // Half a cycle apart from the other sparkle: with 10 images, one starts at image 0 and the other
  // at 5. Each image stays for two frames.
  MapEffects::DrawEffect(g, x + 115, 95, RESEFFECT_SEB_GET_EFFECT, (frame + frames) / 2 % frames);
  for (int i = 0; i < 3; i++) {
    // The middle one is 10 frames ahead, so the three don't move as one.
    form.GetEvent().DrawSeb(g, x + 41 + 22 * i, 138, RESEVENT_SEB_MINI_CHAR, frame + i % 2 * 10);
  }
  // Cuts off at y 154 whatever of the two jumping figures is lower. The second one jumps 5 frames
  // after the first.
  g.PushClipRect(x - 15, 65, 157, 89);
  for (int i = 0; i < 2; i++) {
    form.GetEvent().DrawSeb(g, x + 13 + 100 * i, 163 + GetJump(frame - 5 * i), RESEVENT_SEB_CHAR,
                            i);
  }
  g.PopClip();
}

String GetMessage() {
  const Player& player = Player::GetInstance();
  const auto [rankPoints, researchPoints] = player.GetRankUp();
  // Still the old maximum, as the rank up is only taken on confirmation. With 50 now and 10 won,
  // the text says 50→60.
  const int most = player.GetResearchPointMax();
  return Language::LT(u"ランクポイント <0> 獲得<br><1>の最大が<2>→<3>にｱｯﾌﾟ!!",
                      JString::ValueOf(rankPoints) + u'\t' + Player::GetPointName() + u'\t' +
                          JString::ValueOf(most) + u'\t' + JString::ValueOf(most + researchPoints));
}

void DrawPlate(const SubForm& form, Graphics& g, int frame) {
  const int x = SlideIn(13, 215, frame);
  Lib::DrawSeb(g, x, 167, RESWINDOW_SEB_MESSAGE_PLATE);
  // The text unrolls by 3 pixels a frame and is fully open at 36, which is 12 frames after kText.
  const int unrolled = 3 * (form.loopCounter_ - kText);
  if (unrolled < 0) return;
  // Touch is offered only from here on, the same frame from which ProRankUp accepts a
  // confirmation.
  GameView::AddTouch(GameView::ID_KEYCLICK);
  g.PushClipRect(x, 170, 215, std::min(unrolled, 36));
  TextLayout::Draw(g, GetMessage(), x + 5, 171, 193, 34, COLOR_FONT_BLACK, 4, Graphics::kCenter);
  Lib::DrawSeb(g, x + 199, 197, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
  g.PopClip();
}

void DrawRankUp(SubForm& form, Graphics& g) {
  const int frame = form.loopCounter_;
  const Graphics::SavedState state(g);
  Lib::SetCenterOrigin(g);
  DrawBand(g, frame - kBand);
  if (frame >= kTitle) DrawTitle(form, g, frame - kTitle);
  if (frame >= kPlate) DrawPlate(form, g, frame - kPlate);
}

const ScreenOps kRankUp{
    .type = TYPE_RANK_UP, .init = InitRankUp, .pro = ProRankUp, .draw = DrawRankUp};

}  // namespace

Ref<SubForm> MakeRankUp() { return MakeRef<SubForm>(kRankUp); }

}  // namespace brothwick
