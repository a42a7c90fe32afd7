/*
 * Builds small notice windows around one shared pair of methods. A Create method packs a title, a
 * size, a drawing lambda and sometimes a window to follow into a Notice, which MakeNotice stores
 * in the form's work. ProNotice takes the form from sliding in to standing, and DrawNotice reads
 * the same step to place the window before it calls the lambda. The lambdas hold references to the
 * game data they were given, so that data has to outlive the window.
 */
#include "game/screens/story/FindNotice.h"

#include <functional>

#include "framework/app/Keys.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/Invest.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/rally/RallySelect.h"
#include "game/screens/world/RegionInfo.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

enum Step : int { kSlidesIn, kStands };

struct Notice {
  // A view, not a copy: the callers here pass literals, which last as long as the program.
  StringView title;
  Size size;
  // Below the title: the frames since the window was opened move figures, those for which it has
  // been standing still unroll texts.
  std::function<void(Graphics&, int time, int standing)> draw;
  // Empty for reviews and finished plans, so ProNotice tests it before the call.
  std::function<Ref<SubForm>()> makeNext = {};  // the window that follows, if any
};
struct NoticeWork : ScreenWork {
  Notice notice;
};

void ProNotice(SubForm& form) {
  constexpr int kSlide = 11;
  if (form.processStep_ == kStands) {
    if (!SubForm::CanBeRead(form.stepFrame_) || !IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) return;
    // The reference points into this form's work, so the next window is made before Pop gives the
    // form up.
    if (const auto& makeNext = form.GetWork<NoticeWork>().notice.makeNext) form.Push(makeNext());
    return form.Pop();
  }
  if (form.stepFrame_ == 1) PlaySe(RESSND_SE_PINGPONG);
  // One frame more than the ten of the slide in DrawNotice, so the window has reached its place
  // when the step changes.
  if (form.stepFrame_ == kSlide) form.GoTo(kStands);
}

void DrawNotice(SubForm& form, Graphics& g) {
  const Notice& notice = form.GetWork<NoticeWork>().notice;
  const bool isStanding = form.processStep_ == kStands;
  const int width = GameView::GetInstance().GetGameWidth();
  const int x = isStanding ? 0 : Graph::Easing(width, 0, 10, form.stepFrame_, 100);
  form.DrawWindow(g, notice.size, {x, 0}, notice.title);
  // While the window slides, the standing time is 0, which keeps the texts of DrawText rolled up.
  notice.draw(g, form.loopCounter_, isStanding ? form.stepFrame_ : 0);
  if (!isStanding) return;
  // The touch counts as a key from the moment the window stands, yet ProNotice ignores it until
  // CanBeRead agrees. The blinking mark below waits for the same condition.
  GameView::AddTouch(GameView::ID_KEYCLICK);
  if (!SubForm::CanBeRead(form.stepFrame_)) return;
  Lib::DrawSeb(g, notice.size.Width - 20, notice.size.Height - 16, RESCOM_SEB_PUSH_BLINK,
               form.stepFrame_);
}

const ScreenOps kContestNotice{
    .type = TYPE_FIND_RALLY, .rightKey = SOFT_MODORU, .pro = ProNotice, .draw = DrawNotice};
const ScreenOps kNotice{
    .type = TYPE_INVEST_END_DIALOG, .rightKey = SOFT_MODORU, .pro = ProNotice, .draw = DrawNotice};

Ref<SubForm> MakeNotice(const ScreenOps& screen, Notice notice) {
  Ref<SubForm> form = MakeRef<SubForm>(screen);
  form->GetWork<NoticeWork>().notice = std::move(notice);
  return form;
}

// Of rallies and reviews, which look alike.

constexpr Size kCompetition{176, 128};

void DrawBack(Graphics& g, int topColor, int bottomColor) {
  Lib::DrawBox(g, {7, 25, 162, 96});
  Lib::FillGradationRectV(g, {13, 31, 149, 45}, topColor, bottomColor, 1);
}

void DrawText(Graphics& g, StringView name, StringView message, int frame) {
  // The clip opens downwards by 3 pixels a frame: 0 at frame 0, 30 at frame 10, and the full 42
  // from frame 14 on.
  g.SetClip(9, 76, 157, std::min(3 * frame, 42));
  TextLayout::Draw(g, name, 9, 83, 156, 12, COLOR_FONT_BLUE, 0, Graphics::kCenter);
  g.DrawString(message, kCompetition.Width / 2, 101, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  g.ClearClip();
}

// The inner pair runs half a cycle ahead of the outer one, so that neighbours don't move in step:
// with 8 frames, the inner pair is at 7 when the outer is at 3.
void DrawCheering(Graphics& g, int time) {
  const int half = Lib::GetSeb(RESWINDOW_SEB_FIND_CHEERING).GetMaxFrame() / 2;
  Lib::DrawSeb(g, 88, 70, RESWINDOW_SEB_FIND_STAGE, 0);
  for (const int x : {30, 144}) Lib::DrawSeb(g, x, 74, RESWINDOW_SEB_FIND_CHEERING, time);
  for (const int x : {54, 120}) Lib::DrawSeb(g, x, 71, RESWINDOW_SEB_FIND_CHEERING, time + half);
}

}  // namespace

Ref<SubForm> CreateFindRally(const data::RallyData& rally) {
  const auto draw = [&rally](Graphics& g, int time, int standing) {
    DrawBack(g, 0xFF7501, 0xFFE755);
    DrawCheering(g, time);
    DrawText(g, rally.name_, u"大会が追加されました", standing);
  };
  return MakeNotice(kContestNotice,
                    {u"大会", kCompetition, draw, [&rally] { return MakeRallySelect(rally); }});
}

Ref<SubForm> CreateFindReview(const data::Review& review) {
  const auto draw = [&review](Graphics& g, int, int standing) {
    DrawBack(g, 0x46A9FF, 0xA6F7FF);
    Lib::DrawSeb(g, 19, 73, RESWINDOW_SEB_FIND_REVIEW, 0);
    DrawText(g, review.name_, u"審査が追加されました", standing);
  };
  return MakeNotice(kContestNotice, {u"審査", kCompetition, draw});
}

Ref<SubForm> CreatePlanFinished(const data::Invest& plan) {
  const auto draw = [&plan](Graphics& g, int time, int) {
    // The text below fills 106 pixels from 92 on, so its middle is 145 too, and the name stands
    // straight above it.
    constexpr int kMiddle = 145, kFrame = 72;
    Lib::DrawBox(g, {8, 24, 198, 82});
    Lib::DrawWide(g, 14, 39, RESWINDOW_SEB_PROJECT_FRAME, kFrame);
    Lib::DrawSeb(g, 33, 45, RESWINDOW_SEB_MORE_INVESTMENTS, time);
    Lib::DrawFitting(g, plan.name_, kMiddle, 42, 112, Graphics::kTopCenter, COLOR_FONT_BLUE);
    TextLayout::Draw(g, u"投資が<br>完了しました", 92, 56, 106, 36, COLOR_FONT_BLACK, 4,
                     Graphics::kCenter);
  };
  return MakeNotice(kNotice, {u"投資", {214, 112}, draw});
}

Ref<SubForm> CreateFindRegion(const data::Region& region) {
  // Both counters are ignored: the text is complete from the first frame, even while the window
  // slides in.
  const auto draw = [&region](Graphics& g, int, int) {
    Lib::DrawBox(g, {8, 24, 198, 82});
    region.Draw(g, 16, 40, data::Region::Back::Filled);
    TextLayout::Draw(
        g,
        Language::LT(u"販売地域に<br><co=25,25,255><0></co>が<br>追加されました!!", region.name_),
        84, 28, 118, 74, COLOR_FONT_BLACK, 4, Graphics::kCenter);
  };
  return MakeNotice(kNotice,
                    {u"地域", {214, 112}, draw, [&region] { return MakeRegions(region); }});
}

}  // namespace brothwick
