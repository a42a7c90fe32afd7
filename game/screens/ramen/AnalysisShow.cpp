/*
 * Plays the scene in which a ramen is analysed: the professor speaks, the bowl glows and bursts,
 * and the yield flies out. The result is settled before the scene is made, so nothing here changes
 * what the player gets. ProAnalysis moves processStep_ on by time or key, and the drawing methods
 * read that step and its stepFrame_ to decide what to show. GetReaction ties the two together,
 * giving the sound to one and the effect to the other.
 */
#include "game/screens/ramen/AnalysisShow.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/BalloonIds.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/story/EventWindow.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// The order matters: ProAnalysis goes on by adding one, and the drawing compares with less-than.
enum Step : int { kLook, kSpeak, kGlow, kBurst, kResult };

// How great a success it is.
struct Reaction {
  SebEffect effect;
  SoundId sound;
};
constexpr Reaction kFailure{RESEFFECT_SEB_DESTRUCT_SMOKE, RESSND_SE_DESTRUCT};
constexpr std::array<Reaction, 3> kSuccesses = {{{RESEFFECT_SEB_GET_EFFECT, RESSND_SE_KIRAN},
                                                 {RESEFFECT_SEB_GREAT_SUCCESS, RESSND_SE_DENKYU},
                                                 {RESEFFECT_SEB_BIG_KIRAN, RESSND_SE_YOROKOBI}}};

struct AnalysisWork : ScreenWork {
  Ref<RamenRecipe> ramen;
  Laboratory::Result result;

  Reaction GetReaction() const {
    if (result.HasFailed()) return kFailure;
    // Counts in portions: with soul points, fewer than 200 give the first reaction, 200 the second
    // and 400 or more the third. Any other yield needs ten times as much.
    const int great = result.yield == Laboratory::SOUL_POINTS ? 200 : 2000;
    return kSuccesses[std::min(result.amount / great, 2)];
  }
};

constexpr Point kTable{111, 86}, kCenter{111, 70}, kProfessor{167, 105};

String GetMessage(const Laboratory::Result& result) {
  if (result.HasFailed()) return Language::LT(u"解析に失敗しました");
  const String amount = JString::ValueOf(result.amount);
  if (result.yield == Laboratory::EXPERIENCE) return Language::LT(u"経験値を<0>ｹﾞｯﾄ", amount);
  if (result.yield == Laboratory::SOUL_POINTS) {
    // Two values for <0> and <1> travel in one string, parted by a tab.
    return Language::LT(u"<0>を<1>ｹﾞｯﾄ", Player::GetPointName() + u"\t" + amount);
  }
  String lines;
  for (const Ptr<const data::ItemData> item : result.items) {
    // One line for each item, so the text grows with the number of items.
    StringUtil::Join(lines, u"<br>", Language::LT(u"<0>ｹﾞｯﾄ", item->GetName()));
  }
  return lines;
}

// The burst lasts as long as its effect. The result lasts at least 18, so that even a short effect
// leaves time for the flight of 16 in DrawResult.
int GetLength(const AnalysisWork& work, int step) {
  switch (step) {
    case kSpeak: return 40;
    case kBurst: return Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame();
    case kResult: return std::max(Lib::GetSeb(work.GetReaction().effect).GetMaxFrame(), 18);
    default: return 20;
  }
}

void ProAnalysis(SubForm& form) {
  const AnalysisWork& work = form.GetWork<AnalysisWork>();
  const bool isPushed = SubForm::IsConfirmed();
  const bool isOver = form.stepFrame_ > GetLength(work, form.processStep_);
  if (form.processStep_ == kResult) {
    // The result needs both the time and the key, so a player who hurries through cannot skip it.
    // The earlier steps end with either.
    if (isOver && isPushed) form.Pop();
  } else if (isOver || isPushed) {
    form.GoTo(form.processStep_ + 1);
    // Asked after GoTo, so the sound belongs to the step that has just begun.
    if (form.processStep_ == kGlow) PlaySe(RESSND_SE_AURA);
    if (form.processStep_ == kResult) PlaySe(work.GetReaction().sound);
  }
}

void DrawProfessor(SubForm& form, Graphics& g, const AnalysisWork& work) {
  const bool isResult = form.processStep_ == kResult, hasFailed = work.result.HasFailed();
  Lib::DrawSeb(g, kProfessor.X, kProfessor.Y,
               isResult && !hasFailed ? RESWINDOW_SEB_DOCTOR_PLEASED : RESWINDOW_SEB_DOCTOR,
               form.loopCounter_);
  const auto say = [&](data::BalloonId words) {
    data::Balloon::DrawFukidashi(g, words, kProfessor.X, kProfessor.Y - 28);
  };
  if (form.processStep_ == kLook) say(data::ID_KONO_RAMEN_NO);
  if (form.processStep_ == kSpeak) say(data::ID_KAISEKI_KEKKA_HA);
  if (isResult && hasFailed) say(data::ID_SIPPAI_JA);
  if (isResult && !hasFailed && form.stepFrame_ <= 16) say(data::ID_KOREJA);
}

// It bobs, and begins to glow.
void DrawRamen(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  const data::Bowl& bowl = Player::GetInstance().GetMainShopInfo().GetBowl();
  const int bob = static_cast<int>(4 * Lib::Sin(form.loopCounter_ * 6));
  // Lifted by 4, the bowl swings between 8 above the table and the table itself, and does not sink
  // into it.
  const Point foot = kTable + Point{0, bob - 4};
  DrawScaledRamen(g, foot, ramen, bowl, 0.5f);
  if (form.processStep_ < kGlow) return;
  const int light = form.processStep_ == kGlow ? std::min(form.stepFrame_ * 12, 255) : 255;
  // The same bowl is drawn a second time and added to the first, which makes it shine. The light
  // grows by 12 a step, to 240 after 20 steps, and the burst holds it at 255.
  g.SetRenderMode(Graphics::OP_ADD, light, 255);
  DrawScaledRamen(g, foot, ramen, bowl, 0.5f);
  // Back to normal drawing, or all that follows would be added to the picture as well.
  g.SetRenderMode();
  if (form.processStep_ != kBurst) return;
  // Counts down, so the effect runs backwards here and reaches its start as the step ends.
  const int left = Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame() - form.stepFrame_;
  g.PushMatrix(Matrix::Scale(2, 2));
  Point center = kCenter;
  g.BeginLocalCoordination(center.X, center.Y);
  MapEffects::DrawEffect(g, center.X, center.Y, RESEFFECT_SEB_GET_EFFECT, left);
  g.EndLocalCoordination();
  g.PopMatrix();
}

void DrawResult(SubForm& form, Graphics& g, const AnalysisWork& work) {
  constexpr int kFlight = 16, kStep = 34, kY = 55;
  const int flown = std::min(form.stepFrame_, kFlight), count = work.result.items.Size();
  // An arc that begins and ends at 0: halfway, at 8, it is 60 * 8 * 8 / 256 = 15.
  const int rise = 60 * flown * (kFlight - flown) / (kFlight * kFlight);
  for (int i = 0; i < count; i++) {
    // Centres the row of icons: three come to rest at 62, 96 and 130. All start from 96, where the
    // middle one stays.
    const int place = (226 - kStep * count) / 2 + kStep * i;
    work.result.items[i]->DrawIcon(g, Graph::Easing(96, place, kFlight, flown, 0), kY - rise);
  }
  if (work.result.amount > 0) {
    constexpr int kIcon = 32, kDigit = 14;
    // Icon and digits are centred together: with four digits they are 88 wide and start at 67.
    const int x = kCenter.X - (kIcon + kDigit * Lib::GetNumWidth(work.result.amount)) / 2;
    const int y = kY - rise;
    if (work.result.yield == Laboratory::EXPERIENCE) {
      Lib::DrawScaleSeb(g, x + 16, y + 30, RESGAME_SEB_EXP_STARS, 2, 2, 2);
    } else {
      Lib::DrawScaleSeb(g, x, y, RESCOM_SEB_RESEARCH_POINT_ICON, Lib::TOKEN_SOUL_POINT, 2, 2);
    }
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_LARGE, work.result.amount, x + kIcon, y + 3);
  }
  MapEffects::DrawEffect(g, kCenter.X, kCenter.Y, work.GetReaction().effect, form.stepFrame_ - 1);
}

void DrawAnalysis(SubForm& form, Graphics& g) {
  const AnalysisWork& work = form.GetWork<AnalysisWork>();
  GameView::AddTouch(GameView::ID_KEYCLICK);
  DrawEventScene(form, g);
  if (form.processStep_ < kBurst) {
    // Goes by loopCounter_ and not by stepFrame_, so the darkening runs on through the steps
    // instead of starting anew with each.
    Lib::FillAlpha(g, Graphics::BLACK, {21, 33, 180, 80},
                   Graph::Easing(0, 96, 80, form.loopCounter_, 0));
  }
  if (form.processStep_ < kResult) {
    DrawRamen(form, g, *work.ramen);
  } else {
    DrawResult(form, g, work);
    DrawEventText(g, GetMessage(work.result), form.stepFrame_);
  }
  DrawProfessor(form, g, work);
}

const ScreenOps kAnalysisShow{.type = TYPE_RAMEN_ANALYSIS_EVENT,
                              .init = [](SubForm& form) { form.SetEvent(EVENT_LABO); },
                              .pro = ProAnalysis,
                              .draw = DrawAnalysis};

}  // namespace

Ref<SubForm> MakeAnalysisShow(const Ref<RamenRecipe>& ramen, const Laboratory::Result& result) {
  Ref<SubForm> form = MakeRef<SubForm>(kAnalysisShow);
  AnalysisWork& work = form->GetWork<AnalysisWork>();
  work.ramen = ramen;
  work.result = result;
  return form;
}

}  // namespace brothwick
