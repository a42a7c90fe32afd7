#include "game/screens/story/MaterialArrival.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventWindow.h"
#include "game/shell/AppData.h"
#include "game/shell/EventDriver.h"

namespace brothwick {
namespace {

struct ArrivalWork : CelebrationWork {
  Get::Type kind{};
  Vector<int> rows;
  int shown = -1;  // which of them

  data::BaseDataExt& GetGoods() const {
    return *AppData::GetInstance().GetGoods(kind, rows[shown]);
  }
};

StringView GetLabel(Get::Type kind) {
  switch (kind) {
    case Get::TYPE_NOODLES: return u"<co=255,25,25>麺材料</co><br>";
    case Get::TYPE_SOUP: return u"<co=255,25,25>スープ材料</co><br>";
    default: return u"<co=255,25,25>トッピング</co><br>";
  }
}

void ShowNext(SubForm& form) {
  ArrivalWork& work = form.GetWork<ArrivalWork>();
  if (++work.shown == work.rows.Size()) return form.Pop();
  constexpr int kPresent = 3;
  data::BaseDataExt& goods = work.GetGoods();
  goods.stockFlag_ = Lib::YES;
  goods.stockNum_ = 1;
  goods.Add(kPresent);
  work.message = Language::LT(GetLabel(work.kind)) +
                 Language::LT(u"<co=25,25,255><0></co>を<br>入荷しました", goods.GetName());
  // All the friends come for the first one.
  form.GoTo(work.shown == 0 ? CELEBRATION_ARRIVE : CELEBRATION_TELL);
}

void InitArrival(SubForm& form) {
  form.SetEvent(EVENT_HAPPY);
  EventDriver::ExeTutorial(data::EV_ARRIVAL_MATERIAL);
  ShowNext(form);
}

void ProArrival(SubForm& form) {
  if (ProCelebration(form)) ShowNext(form);
}

void DrawArrival(SubForm& form, Graphics& g) {
  constexpr Rect kFrame{84, 48, 53, 53};
  const ResourceManager& pack = Lib::GetWindowPack();
  DrawEventScene(form, g);
  Lib::DrawWide(g, pack, RESWINDOW_SEB_REWARD_FRAME, kFrame.X, kFrame.Y, kFrame.Width);
  form.GetWork<ArrivalWork>().GetGoods().DrawCenter(g, kFrame.X, kFrame.Y, kFrame.Width,
                                                    kFrame.Height);
  pack.DrawSeb(g, 127, 95, RESWINDOW_SEB_FOOD_KEEPER, form.loopCounter_);
  DrawCelebration(form, g);
}

const ScreenOps kMaterialArrival{
    .type = TYPE_ARRIVAL_MATERIAL, .init = InitArrival, .pro = ProArrival, .draw = DrawArrival};

}  // namespace

Ref<SubForm> CreateArrivalMaterial(Get::Type kind, Vector<int> rows) {
  Ref<SubForm> form = MakeRef<SubForm>(kMaterialArrival);
  ArrivalWork& work = form->GetWork<ArrivalWork>();
  work.kind = kind;
  work.rows = std::move(rows);
  return form;
}

}  // namespace brothwick
