/*
 * Shows the experience gained as a gauge that fills up to the company's present standing. The
 * player's data already holds the gain, so nothing is added here: GetStanding reckons backwards
 * from the present, and the count shrinks the amount held back until none is left. ProExp leads
 * through the steps kOpen, kWon and kCount, while DrawExp draws from the same GetShown, so that
 * the rank, the gauge and the sparkle agree.
 */
#include "game/screens/company/AddExp.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/screens/company/RankUp.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

enum Step : int { kOpen, kWon, kCount };
constexpr int kOpenFrames = 6, kReadFrames = 29, kCountFrames = 20;

struct ExpWork : ScreenWork {
  int exp = 0;
  int rank = 0;     // as shown
  int sparkle = 0;  // of a new rank; 0 for none
};

struct Standing {
  int rank;
  int64_t missing = 0;  // to the next rank
  int ratio = 0;        // the way there, per cent
};

// Where the company stood before the last that it has learned.
Standing GetStanding(int lately) {
  const Player& player = Player::GetInstance();
  int rank = player.managementRank_;
  // At the highest rank nothing is reckoned back, and the missing points and the ratio stay 0.
  if (player.IsManagementLvMax()) return {rank};
  int64_t missing = player.GetManagementNextExp() + lately;
  int64_t need = Player::GetManagementLvExp(rank + 1);
  // Gives back whole ranks while more is missing than the rank asks for. Say rank 3 lacks 80 of
  // 100 and 120 came lately: 200 are missing, so it falls to rank 2 with 100 missing. If that rank
  // needs 150, the gauge stands at 50 of 150. Rank 1 is the floor.
  while (missing > need && rank > 1) {
    missing -= need;
    rank--;
    need = Player::GetManagementLvExp(rank + 1);
  }
  return {rank, missing, Lib::GetRatio(need - missing, need)};
}

Standing GetShown(const SubForm& form, int exp) {
  if (form.processStep_ != kCount) return GetStanding(exp);
  // The amount held back runs from exp down to 0 in kCountFrames, which moves the standing forward
  // to the present one.
  return GetStanding(Graph::Easing(exp, 0, kCountFrames, form.stepFrame_, 0));
}

void ShowRank(SubForm& form) {
  ExpWork& work = form.GetWork<ExpWork>();
  if (work.sparkle > 0) {
    // The remainder returns to 0 after the last frame of the effect, and 0 ends it.
    work.sparkle = (work.sparkle + 1) % Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame();
  }
  const int rank = GetShown(form, work.exp).rank;
  // The exchange comes first so that the rank is stored in every step. The first frame replaces
  // the initial 0 with the real rank, and the test for kCount keeps that from being celebrated.
  if (std::exchange(work.rank, rank) == rank || form.processStep_ != kCount) return;
  work.sparkle = 1;
  PlaySe(RESSND_SE_KIRAN);
}

void ProExp(SubForm& form) {
  ShowRank(form);
  const bool isPushed = IsPushSoftLabel(SOFT_MODORU, KEY_SELECT);
  if (form.processStep_ == kOpen) {
    if (form.stepFrame_ > kOpenFrames) form.GoTo(kWon);
  } else if (form.processStep_ == kWon) {
    if (isPushed || form.stepFrame_ > kReadFrames) form.GoTo(kCount);
  } else if (isPushed && form.stepFrame_ <= kCountFrames) {
    form.stepFrame_ = kCountFrames;
  } else if (isPushed) {
    if (Player::GetInstance().managementRankUpNum_ > 0) form.Push(MakeRankUp());
    form.Pop();
  }
}

void DrawExp(SubForm& form, Graphics& g) {
  const ExpWork& work = form.GetWork<ExpWork>();
  GameView::AddTouch(GameView::ID_KEYCLICK);
  constexpr StringView kTitle = u"経験値獲得";
  if (form.processStep_ == kOpen) {
    DrawMoveWindow(g, kTitle, {140, 60}, form.stepFrame_, kOpenFrames);
    return;
  }
  const Graphics::SavedState state(g);
  const Point corner = DrawMoveWindow(g, kTitle, {150, 60});
  // The positions below are written for a window whose corner is at 22, 5. The shift carries them
  // to the real corner: 76, 27 lands 54 to the right of it and 22 below.
  g.PushOrigin(corner.X - 22, corner.Y - 5);
  Lib::DrawSeb(g, 43, 51, RESGAME_SEB_EXP_STARS, 2);
  Lib::DrawSeb(g, 76, 27, RESGAME_SEB_RANK);
  const auto [rank, missing, ratio] = GetShown(form, work.exp);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, rank, 162, 27, {.anchor = Graphics::ANCHOR_RIGHT});
  if (work.sparkle > 0) {
    MapEffects::DrawEffect(g, 154, 31, RESEFFECT_SEB_GET_EFFECT, work.sparkle);
  }
  Lib::DrawMater(g, 76, 38, RESWINDOW_SEB_EXP_GAUGE, ratio);
  if (form.processStep_ == kWon) {
    Lib::DrawSeb(g, 76, 44, RESGAME_SEB_EXP_WON);
    Lib::DrawCommaNum(g, work.exp, 162, 44, Graphics::ANCHOR_RIGHT);
  } else {
    Lib::DrawSeb(g, 76, 44, RESWINDOW_SEB_EXP_NEXT);
    Lib::DrawCommaNum(g, missing, 162, 44, Graphics::ANCHOR_RIGHT);
  }
  if (form.processStep_ == kCount && form.stepFrame_ >= kCountFrames) {
    Lib::DrawSeb(g, 159, 55, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  }
}

const ScreenOps kAddExp{
    .type = TYPE_ADD_EXP, .rightKey = SOFT_MODORU, .pro = ProExp, .draw = DrawExp};

}  // namespace

Ref<SubForm> MakeAddExp(int exp) {
  Ref<SubForm> form = MakeRef<SubForm>(kAddExp);
  form->GetWork<ExpWork>().exp = exp;
  return form;
}

}  // namespace brothwick
