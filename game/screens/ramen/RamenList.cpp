#include "game/screens/ramen/RamenList.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/RamenBoxes.h"

namespace brothwick {
namespace {

// The whole book, then the ramen of each soup base.
constexpr int kAll = 0, kTabs = 1 + PARAM_SALT + 1;

struct ListWork : ScreenWork {
  Ptr<const StoreInfo> shop;
  Vector<Ref<RamenRecipe>> shown;
  Ref<RamenRecipe> chosen;
};

Vector<Ref<RamenRecipe>> GetRamen(int tab) {
  Vector<Ref<RamenRecipe>> found;
  for (const Ref<RamenRecipe>& ramen : Player::GetInstance().ramenRecipe_) {
    if (tab == kAll || ramen->soup_.GetFeatureIndex() == tab - 1) found.AddElement(ramen);
  }
  return found;
}

void ShowTab(SubForm& form) {
  form.GetWork<ListWork>().shown = GetRamen(form.tab_);
  form.select_ = 0;
  ResetRamenShelf(form);
}

// Passes over those without any.
void ChangeTab(SubForm& form) {
  do {
    if (!SubForm::MoveByKeys(form.tab_, kTabs, KEY_LEFT, KEY_RIGHT)) return;
  } while (GetRamen(form.tab_).IsEmpty());
  ShowTab(form);
}

void ProList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  if (work.shown.IsEmpty()) {
    form.Push(u"ラーメンを所持していません");
    return form.Pop();
  }
  ChangeTab(form);
  form.list_.MoveByKeys(form.select_, work.shown.Size());
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    work.chosen = work.shown[form.select_];
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    form.page_ = (form.page_ + 1) % RAMEN_PAGE_END;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

String GetTitle(int tab) {
  if (tab == kAll) return Language::LT(u"所持順");
  return Language::LT(u"<0>味", Language::LT(PARAM_BASE_NAMES[tab - 1]));
}

void DrawList(SubForm& form, Graphics& g) {
  const ListWork& work = form.GetWork<ListWork>();
  DrawRamenWindow(form, g, GetTitle(form.tab_));
  form.DrawLRArrow(g, 30, 9, 172);
  DrawRamenShelf(form, g, {.ramen = work.shown, .bowl = work.shop->GetBowl()});
  DrawRamenValues(form, g, *work.shown[form.select_]);
}

const ScreenOps kRamenList{.type = TYPE_RAMEN_LIST_2,
                           .leftKey = SOFT_KIRIKAE,
                           .rightKey = SOFT_MODORU,
                           .init = ShowTab,
                           .pro = ProList,
                           .draw = DrawList};

}  // namespace

Ref<SubForm> MakeRamenList(const StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kRamenList);
  form->GetWork<ListWork>().shop = &shop;
  return form;
}

Ref<RamenRecipe> GetChosenRamen(SubForm& list) { return list.GetWork<ListWork>().chosen; }

}  // namespace brothwick
