/*
 * Lets the player page through the bowls he has found and put one to use in a shop. The list is
 * built once, when the form is initialised, and page_ is an index into it, while the shop stores
 * the id of a bowl and is written only on confirmation. MakeBowlChoice has to set the shop first,
 * since InitBowlChoice looks up its current bowl.
 */
#include "game/screens/shops/BowlChoice.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/RamenParams.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Bowl;

struct BowlWork : ScreenWork {
  Ptr<StoreInfo> shop;
  Vector<Ptr<Bowl>> bowls;
};

void InitBowlChoice(SubForm& form) {
  auto& [shop, bowls] = form.GetWork<BowlWork>();
  for (const auto& bowl : DataTables::GetInstance().bowlList_) {
    // The bowl in use is listed even if it doesn't count as found, so the window can open on it.
    // Its page is the size before it is added: after two listed bowls it becomes page 2.
    const bool isInUse = bowl->id_ == shop->bowlIndex_;
    if (isInUse) form.page_ = bowls.Size();
    if (isInUse || bowl->IsFound()) bowls.AddElement(bowl.get());
  }
}

void ProBowlChoice(SubForm& form) {
  auto& [shop, bowls] = form.GetWork<BowlWork>();
  SubForm::MoveByKeys(form.page_, bowls.Size(), KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    shop->bowlIndex_ = bowls[form.page_]->id_;
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawBowlChoice(SubForm& form, Graphics& g) {
  constexpr int kMiddle = 111;
  const auto& [shop, bowls] = form.GetWork<BowlWork>();
  Bowl& bowl = *bowls[form.page_];
  form.DrawWindow(g, {222, 183}, {}, u"どんぶり変更", {form.page_, bowls.Size()});
  Lib::DrawFitting(g, bowl.name_, kMiddle, 23, 160, Graphics::kTopCenter, COLOR_FONT_BLACK);
  Lib::DrawBox(g, {9, 38, 204, 121});
  bowl.Draw(g, kMiddle, 116);
  form.DrawNew(g, bowl.new_, 9, 26);
  Lib::DrawFitting(g, bowl.explain_, kMiddle, 126, 196, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // A negative type means no bonus, and it would be no index for PARAM_LIST either.
  if (bowl.type_ >= 0) {
    // The tab separates the arguments: the name of the parameter goes to <0>, the percentage to
    // <1>.
    const String effect = Language::LT(
        u"<0>が<1>%UP", String(PARAM_LIST.at(bowl.type_)) + u'\t' + JString::ValueOf(Bowl::kBonus));
    Lib::DrawFitting(g, effect, kMiddle, 142, 196, Graphics::kTopCenter, COLOR_FONT_BLUE);
  }
  if (bowl.id_ == shop->bowlIndex_) {
    g.DrawString(u"現在使用中のどんぶり", kMiddle, 164, Graphics::kTopCenter, COLOR_FONT_BLACK);
  } else {
    DrawSelectBox(form, g, u"この丼にする", kMiddle, 161);
  }
}

const ScreenOps kBowlChoice{.type = TYPE_SELECT_BOWL,
                            .rightKey = SOFT_MODORU,
                            .init = InitBowlChoice,
                            .pro = ProBowlChoice,
                            .draw = DrawBowlChoice};

}  // namespace

// The form keeps the address of the shop, which has to outlive it.
Ref<SubForm> MakeBowlChoice(StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kBowlChoice);
  form->GetWork<BowlWork>().shop = &shop;
  return form;
}

bool HasNewBowls() {
  return std::ranges::any_of(DataTables::GetInstance().bowlList_, &Bowl::IsNew);
}

bool HasBowlChoice() {
  return std::ranges::count_if(DataTables::GetInstance().bowlList_, &Bowl::IsFound) > 1;
}

}  // namespace brothwick
