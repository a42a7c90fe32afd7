#include "game/screens/market/ItemShow.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventWindow.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

struct ShowWork : CelebrationWork {
  Ptr<const data::ItemData> item;
};

String GetMessage(const data::ItemData& item) {
  if (item.subType_ == data::ItemData::OTHER_TYPE_RANK_POINT &&
      item.mainType_ == data::ItemData::MAIN_TYPE_OTHER) {
    return Language::LT(u"ランクポイントを<br>1pt手にいれました");
  }
  const String begins =
      item.IsTimeType()
          ? Language::LT(u"<1>の効果が<br><0>時間つづきます",
                         JString::ValueOf(item.effectTime_) + u'\t' + Language::LT(item.name_))
          : Language::LT(u"<0>が<br>発動しました", Language::LT(item.name_));
  return begins + u"<br>" + Language::LT(item.explain_);
}

void Init(SubForm& form) {
  ShowWork& work = form.GetWork<ShowWork>();
  form.SetEvent(EVENT_HAPPY);
  work.message = GetMessage(*work.item);
}

void Pro(SubForm& form) {
  if (ProCelebration(form)) form.Pop();
}

// It leaps up, turning, and sparkles once it is back.
void DrawLeap(const SubForm& form, Graphics& g, const data::ItemData& item) {
  constexpr int kX = 110, kY = 74, kLeap = 16, kHeight = 40;
  const bool isTold = form.processStep_ == CELEBRATION_TELL;
  const int time = isTold ? std::min(form.stepFrame_, kLeap) : 0;
  const int height = 4 * kHeight * time * (kLeap - time) / (kLeap * kLeap);
  item.DrawRotateIcon(g, kX, kY - height, 360 * time / kLeap);
  if (time < kLeap) return;
  MapEffects::DrawEffect(g, kX, kY, RESEFFECT_SEB_GET_EFFECT, form.stepFrame_ - kLeap);
}

void Draw(SubForm& form, Graphics& g) {
  DrawEventScene(form, g);
  Lib::DrawWide(g, 84, 48, RESWINDOW_SEB_REWARD_FRAME, 53);
  DrawLeap(form, g, *form.GetWork<ShowWork>().item);
  DrawCelebration(form, g);
}

const ScreenOps kItemShow{.type = TYPE_USE_ITEM_EVENT, .init = Init, .pro = Pro, .draw = Draw};

}  // namespace

Ref<SubForm> MakeItemShow(const data::ItemData& item) {
  Ref<SubForm> form = MakeRef<SubForm>(kItemShow);
  form->GetWork<ShowWork>().item = &item;
  return form;
}

}  // namespace brothwick
