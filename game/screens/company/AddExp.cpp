#include "game/screens/company/AddExp.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/screens/Boxes.h"
#include "game/screens/company/RankUp.h"
#include "game/shell/AppData.h"

namespace brothwick {
namespace {

enum Step : int { kOpen, kWon, kCount };
constexpr int kOpenFrames = 6, kReadFrames = 14, kCountFrames = 20;

struct ExpWork : ScreenWork {
  int exp = 0;
  int frame = 0;    // of the count
  int sparkle = 0;  // of a new rank; 0 for none
};

// One part in each frame, together exactly all of it.
void CountIn(ExpWork& work) {
  const auto counted = [&](int frame) {
    return Graph::Easing(0, work.exp, kCountFrames, frame, 0);
  };
  const int gain = counted(work.frame) - (work.frame > 0 ? counted(work.frame - 1) : 0);
  work.frame++;
  if (gain <= 0 || Player::GetInstance().AddManagementExp(gain) == 0) return;
  work.sparkle = 1;
  AppData::GetInstance().PlaySe(RESSND_SE_KIRAN);
}

void ProExp(SubForm& form) {
  ExpWork& work = form.GetWork<ExpWork>();
  const bool isPushed = Canvas::GetInstance().CheckKeyPulse(KEY_SELECT);
  if (work.sparkle > 0) {
    work.sparkle = (work.sparkle + 1) % MapEffects::GetEffectMaxFrame(RESEFFECT_SEB_GET_EFFECT);
  }
  if (form.processStep_ == kOpen) {
    if (form.stepFrame_ > kOpenFrames) form.GoTo(kWon);
  } else if (form.processStep_ == kWon) {
    if (isPushed || form.stepFrame_ > kReadFrames) form.GoTo(kCount);
  } else if (work.frame <= kCountFrames) {
    do CountIn(work);
    while (isPushed && work.frame < kCountFrames);
  } else if (isPushed) {
    if (Player::GetInstance().managementRankUpNum_ > 0) form.Push(MakeRankUp());
    form.Pop();
  }
}

void DrawExp(SubForm& form, Graphics& g) {
  const ExpWork& work = form.GetWork<ExpWork>();
  const ResourceManager& pack = Lib::GetGamePack();
  const Player& player = Player::GetInstance();
  GameView::AddTouch(GameView::ID_KEYCLICK);
  constexpr StringView kTitle = u"経験値獲得";
  if (form.processStep_ == kOpen) {
    DrawMoveWindow(g, kTitle, {140, 60}, form.stepFrame_, kOpenFrames);
    return;
  }
  const Graphics::SavedState state(g);
  const Point corner = DrawMoveWindow(g, kTitle, {150, 60});
  g.PushOrigin(corner.X - 22, corner.Y - 5);
  pack.DrawSeb(g, 43, 51, RESGAME_SEB_EXP_STARS, 2);
  pack.DrawSeb(g, 76, 27, RESGAME_SEB_RANK);
  constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, player.managementRank_, 162, 27, kRight);
  if (work.sparkle > 0) {
    MapEffects::DrawEffect(g, 154, 31, RESEFFECT_SEB_GET_EFFECT, work.sparkle);
  }
  Lib::DrawMater(g, Lib::GetWindowPack(), RESWINDOW_SEB_EXP_GAUGE, 76, 38,
                 player.GetManagementNextExpRatio());
  if (form.processStep_ == kWon) {
    pack.DrawSeb(g, 76, 44, RESGAME_SEB_EXP_WON);
    Lib::DrawCommaNum(g, work.exp, 162, 44, Graphics::ANCHOR_RIGHT);
  } else {
    Lib::GetWindowPack().DrawSeb(g, 76, 44, RESWINDOW_SEB_EXP_NEXT);
    Lib::DrawCommaNum(g, player.GetManagementNextExp(), 162, 44, Graphics::ANCHOR_RIGHT);
  }
  if (form.processStep_ == kCount && work.frame > kCountFrames) {
    Lib::GetCommonPack().DrawSeb(g, 159, 55, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  }
}

const ScreenOps kAddExp{.type = TYPE_ADD_EXP, .pro = ProExp, .draw = DrawExp};

}  // namespace

Ref<SubForm> MakeAddExp(int exp) {
  Ref<SubForm> form = MakeRef<SubForm>(kAddExp);
  form->GetWork<ExpWork>().exp = exp;
  return form;
}

}  // namespace brothwick
