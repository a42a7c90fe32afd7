/*
 * Plays the ceremony at which the verdict on a contest is read out. The verdict is fetched before
 * the form is made, and without one there is no form. ProCeremony goes through the steps in the
 * order of the enum, driven by stepFrame_ and by how long the message has been typed out. The
 * drawing works out curtain, darkness, badge and numbers afresh from step and frame, and compares
 * steps with < and >=, so the order of the enum matters there too.
 */
#include "game/screens/world/ContestResult.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/MapEffects.h"
#include "game/player/Contesting.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/Confetti.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using data::Contest;

// The curtain vanishes, the light goes down, points and place are read out, and all is bright
// again.
enum Step : int { kWelcomes, kUnveils, kReads, kBrightens, kCelebrates };
// Both sides count on it: the drawing has finished its change at frame 10, and ProCeremony leaves
// the step at frame 11, so no movement is cut short.
constexpr int kTurn = 10;  // frames that the stage takes to change

constexpr Size kWindow{222, 171};
constexpr Rect kBox{9, 38, 204, 122};
constexpr Rect kHall{15, 43, 191, 74};
// Leaves 24 free on the left of the hall and 22 on the right, where the two cheering crowds are
// drawn.
constexpr Rect kStage{39, 45, 145, 70};
constexpr Rect kMessage{11, 120, 202, 38};

// Typed out slowly: the hall holds its breath.
TextLayout MakeMessage() {
  TextLayout text = Lib::CreateTextLayout({kMessage.Width, kMessage.Height}, COLOR_FONT_BLACK, 6);
  text.SetAnchor(Graphics::kCenter);
  text.SetSpeed(1000);
  return text;
}

struct CeremonyWork : ScreenWork {
  Contesting::Verdict verdict;
  TextLayout text = MakeMessage();
  int rest = 0;  // frames since the message has been typed

  // Of use only after MakeContestResult has filled in the verdict.
  const Contest::Block& GetLevel() const { return *verdict.level; }
  // New messages have to go through here. If rest kept its old count, the next step would take the
  // pause after the last message for its own.
  void Say(StringView message) {
    text.SetText(message);
    text.Reset();
    rest = 0;
  }
};

String GetWelcome(const Contest::Block& level) {
  // The tab parts the two names, which fill <0> and <1>.
  return Language::LT(u"これより<co=25,25,255><0></co>の<br><co=25,25,255><1></co>を開催します",
                      level.GetContestName() + u'\t' + level.GetLevelName());
}

String GetQuestion(const Contesting::Verdict& verdict) {
  // -1 means that there is no earlier place to speak of. The earlier place comes from the verdict,
  // as level.oldRank_ already holds the new one, which GetAnswer reads out.
  if (verdict.lastRank == -1) {
    return Language::LT(u"<co=25,25,255><0></co>で<br>何位になれるでしょう…",
                        verdict.level->GetContestName());
  }
  return Language::LT(u"前回は<co=25,25,255><0>位</co>でしたが<br>今回は・・・", verdict.lastRank);
}

String GetAnswer(const Contest::Block& level) {
  return Language::LT(level.IsClear() ? u"<0>位です！<br>おめでとうございます！"
                                      : u"<0>位です！<br>健闘をたたえましょう！",
                      level.oldRank_);
}

void Celebrate(SubForm& form, const Contest::Block& level) {
  PlayJingle(level.IsClear() ? RESSND_SE_YOROKOBI : RESSND_SE_KIRAN_2);
  form.GoTo(kCelebrates);
}

void ProCeremony(SubForm& form) {
  constexpr int kPause = 20, kReading = 61;
  CeremonyWork& work = form.GetWork<CeremonyWork>();
  // The first call only sets the welcome and asks for the tutorial; typing and counting begin with
  // the next one.
  if (form.loopCounter_ == 1) {
    work.Say(GetWelcome(work.GetLevel()));
    return void(EventDriver::ExeTutorial(data::EV_CONTEST_RESULT));
  }
  work.text.Frame();
  // Grows by one in each call once the text is complete, so rest > 0 means that the whole message
  // can be read.
  if (work.text.IsEnd()) work.rest++;
  switch (form.processStep_) {
    case kWelcomes:
      if (work.rest <= kPause) return;
      work.Say(GetQuestion(work.verdict));
      return form.GoTo(kUnveils);
    case kUnveils:
      if (form.stepFrame_ <= kTurn) return;
      PlayJingle(RESSND_SE_DRUMROLL);
      return form.GoTo(kReads);
    case kReads:
      // Waits for both: the question must be typed out, and the place must have finished its
      // climb. DrawResult starts that at frame 10 and ends it at frame 50, which leaves it
      // standing for a moment before the answer at 61.
      if (form.stepFrame_ < kReading || work.rest == 0) return;
      work.Say(GetAnswer(work.GetLevel()));
      return form.GoTo(kBrightens);
    case kBrightens:
      if (form.stepFrame_ > kTurn) Celebrate(form, work.GetLevel());
      return;
    case kCelebrates:
      // A key counts only when the answer is complete, so nobody can skip the place by accident.
      if (work.rest > 0 && SubForm::IsConfirmed()) form.Pop();
      return;
  }
}

// From one value to another while the curtain vanishes.
int Unveil(const SubForm& form, int before, int after) {
  // Before kUnveils the frame is 0 and gives the first value, after it kTurn and gives the last.
  // Callers can therefore ask in any step without looking at it themselves.
  const int frame = form.processStep_ < kUnveils    ? 0
                    : form.processStep_ == kUnveils ? std::min(form.stepFrame_, kTurn)
                                                    : kTurn;
  return Graph::Easing(before, after, kTurn, frame, 100);
}

void DrawHall(const SubForm& form, Graphics& g) {
  constexpr int kDark = 170, kFeet = 113;
  const int step = form.processStep_;
  Lib::Outline(g, 0x2F4D62, {13, 41, 194, 77});
  Lib::Outline(g, 0x3FADF5, {14, 42, 192, 75});
  Lib::FillCheck(g, kHall, 0xDFEDFF, 0xFAFFFF, {-2, -4}, 8);
  // Rises from 0 to 170 with the curtain's going, stays there while the result is read, falls back
  // to 0 in kBrightens and is 0 from then on. The frame is capped because the step runs on past
  // kTurn.
  const int darkness = step < kBrightens ? Unveil(form, 0, kDark)
                       : step == kBrightens
                           ? Graph::Easing(kDark, 0, kTurn, std::min(form.stepFrame_, kTurn), 100)
                           : 0;
  if (darkness > 0) Lib::FillAlpha(g, 0x182838, kHall, darkness, Lib::Veil::Needed);
  const bool isCheering = step == kCelebrates;
  Lib::DrawSeb(g, 28, kFeet,
               isCheering ? RESWINDOW_SEB_CHEERING_LEFT : RESWINDOW_SEB_CHEERING_LEFT_STILL,
               form.loopCounter_);
  Lib::DrawSeb(g, 195, kFeet,
               isCheering ? RESWINDOW_SEB_CHEERING_RIGHT : RESWINDOW_SEB_CHEERING_RIGHT_STILL,
               form.loopCounter_);
}

void DrawCurtain(const SubForm& form, Graphics& g) {
  const int alpha = Unveil(form, 255, 0);
  // Once the curtain is gone, nothing is drawn. Otherwise the alpha must be cleared again below,
  // or the badge and all that follows would be faded too.
  if (alpha == 0) return;
  Lib::SetAlpha(g, alpha);
  Lib::FillCheck(g, kStage, 0xC61C1E, 0xFD570F, {-form.loopCounter_, -form.loopCounter_}, 15);
  Lib::ClearAlpha(g);
}

void DrawBadge(const SubForm& form, Graphics& g, const Contest::Block& level) {
  // Begins in the middle of the stage, as 83 + 57 / 2 and 39 + 145 / 2 are both 111.5, and slides
  // to its left edge, which makes room for the fields at 102.
  const int x = Unveil(form, 83, kStage.X);
  Lib::Fill(g, 0x3E261C, {x, kStage.Y, 57, kStage.Height});
  level.Draw(g, x + 2, kStage.Y + 1);
}

void DrawField(Graphics& g, StringView label, int y, std::optional<int> value, ContestUnit unit) {
  constexpr int kX = 102;
  constexpr Size kCell{75, 18};
  Lib::DrawFitting(g, label, kX, y - 2, kCell.Width, Graphics::kTopLeft, Graphics::WHITE);
  Lib::DrawBox(g, {kX, y + 11, kCell.Width, kCell.Height}, std::array{0x2F4D62, 0xFFFFFF});
  Lib::DrawSeb(g, kX + 63, y + 16, RESCOM_SEB_TEN, static_cast<int>(unit));
  // Without a value the box and its unit are still drawn, so a field can stand empty until its
  // number is read out.
  if (!value) return;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_CONTEST, *value, kX + 59, y + 15,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

// The place begins with that of the last one and climbs.
void DrawResult(const SubForm& form, Graphics& g, const Contest::Block& level) {
  constexpr int kClimb = 40, kAbove = 40;
  if (form.processStep_ < kUnveils) return;
  const bool isReading = form.processStep_ == kReads;
  // While reading, the climb waits for ten frames: at stepFrame_ 30 it is at frame 20 of 40. In
  // later steps it counts as finished.
  const int frame = isReading ? form.stepFrame_ - kTurn : kClimb;
  std::optional<int> points, rank;
  // Points appear as soon as kReads begins, the place only after the wait. In kUnveils points is
  // empty, which keeps the place empty too.
  if (form.processStep_ >= kReads) points = level.oldPoint_;
  if (points && frame > 0) {
    rank = Graph::Easing(level.humanNum_, level.oldRank_, kClimb, std::min(frame, kClimb), 100);
  }
  // Both fields slide down by 40 while the curtain vanishes, the upper one from 8 to 48. The clip
  // hides whatever is still above the stage.
  const int lift = Unveil(form, kAbove, 0);
  g.PushClipRect(kStage.X, kStage.Y, kStage.Width, kStage.Height);
  DrawField(g, u"今回の点数", 48 - lift, points, ContestUnit::Points);
  DrawField(g, u"今回の順位", 82 - lift, rank, ContestUnit::Rank);
  g.PopClip();
}

// Confetti falls for a victory alone.
void DrawVictory(const SubForm& form, Graphics& g) {
  DrawConfetti(g, kHall, form.loopCounter_);
  // The effect plays once, counted from the start of kCelebrates, whereas the confetti follows
  // loopCounter_ and goes on.
  if (form.stepFrame_ >= Lib::GetSeb(RESEFFECT_SEB_GREAT_SUCCESS).GetMaxFrame()) return;
  MapEffects::DrawEffect(g, kWindow.Width / 2, kStage.Y + kStage.Height / 2,
                         RESEFFECT_SEB_GREAT_SUCCESS, form.stepFrame_);
}

void DrawCeremony(SubForm& form, Graphics& g) {
  CeremonyWork& work = form.GetWork<CeremonyWork>();
  const Contest::Block& level = work.GetLevel();
  form.DrawWindow(g, kWindow, {}, u"コンテスト会場");
  Lib::DrawFitting(g, level.GetTitle(), kWindow.Width / 2, 24, kBox.Width, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  DrawHall(form, g);
  FillBlueBox(g, kStage);
  DrawResult(form, g, level);
  // Must come after the result, which it covers until it has faded, and before the badge, which is
  // seen from the beginning.
  DrawCurtain(form, g);
  DrawBadge(form, g, level);
  if (form.processStep_ == kCelebrates && level.IsClear()) DrawVictory(form, g);
  work.text.Draw(g, kMessage.X, kMessage.Y);
  if (form.processStep_ != kCelebrates) return;
  // The same condition under which ProCeremony accepts a key, so the mark shows up just when
  // pressing helps.
  if (work.rest > 0) {
    Lib::DrawSeb(g, 200, 150, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
  }
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

const ScreenOps kContestResult{
    .type = TYPE_CONTEST_RESULT, .pro = ProCeremony, .draw = DrawCeremony};

}  // namespace

Ref<SubForm> MakeContestResult() {
  // Callers have to expect nullptr: with no verdict there is nothing to show.
  const std::optional<Contesting::Verdict> verdict = Contesting::Judge();
  if (!verdict) return nullptr;
  Ref<SubForm> form = MakeRef<SubForm>(kContestResult);
  form->GetWork<CeremonyWork>().verdict = *verdict;
  return form;
}

}  // namespace brothwick
