#include "game/screens/shops/StoreClosing.h"

#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/MapScreen.h"
#include "game/forms/MessageBox.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/MapTour.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

struct ClosingWork : ScreenWork {
  Ptr<StoreInfo> shop;  // until it has closed
  MapTour tour;
};

enum Step : int { kTour, kFarewell, kQuestion, kEnd };

int GetPrice(const StoreInfo& branch) { return branch.GetBaseModelData().GetContinueCost(); }

bool CanKeep(const StoreInfo& branch) {
  return Player::GetInstance().GetMoney() >= GetPrice(branch);
}

void Ask(SubForm& form, const StoreInfo& branch) {
  form.Push(Language::LT(u"<0>の資金が尽きました", branch.GetName()) + u"<br>" +
                Language::LT(u"<0>Gを支払い<br>経営を継続します", Lib::Comma(GetPrice(branch))),
            BUTTONSTR_HAI_IIE, CanKeep(branch) ? kYes : kNo);
  form.GoTo(kQuestion);
}

void Arrive(SubForm& form, const StoreInfo& shop) {
  if (shop.IsEnemyStore()) {
    form.GoTo(kFarewell);
    EventDriver::ExeTutorial(data::EV_RIVAL_ESCAPE, {.charType = data::Talk::TYPE_RIVAL,
                                                     .charIndex = shop.enemyInfo_->modelID_});
  } else {
    EventDriver::ExeTutorial(data::EV_FIRST_LOW_COST_STORE);
    Ask(form, shop);
  }
}

void Close(SubForm& form) {
  Player& player = Player::GetInstance();
  StoreInfo& shop = *std::exchange(form.GetWork<ClosingWork>().shop, nullptr);
  ShopMap& map = *shop.map_;
  map.CloseStore(shop);
  SoundRequests::GetInstance().PlaySe(RESSND_SE_DESTRUCT);
  player.shows_.AddEffectChipParamUp(map, map.UpdateBuildParam());
  form.GoTo(kEnd);
}

void Keep(SubForm& form, StoreInfo& branch) {
  EventDriver::ExeTutorial(data::EV_STORE_CONTINU);
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, -GetPrice(branch));
  branch.escapeMoney_ = branch.escapeMoneyMax_;
  form.GoTo(kEnd);
}

// Only a clear no closes the branch. Whoever goes back is asked again.
void TakeDecision(SubForm& form, StoreInfo& branch) {
  const std::optional<int> answer = form.TakeAnswer();
  if (answer == kNo) return Close(form);
  if (answer == kYes) {
    if (CanKeep(branch)) return Keep(form, branch);
    form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  }
  Ask(form, branch);
}

void ProClosing(SubForm& form) {
  ClosingWork& work = form.GetWork<ClosingWork>();
  switch (form.processStep_) {
    case kTour:
      if (work.tour.Frame()) Arrive(form, *work.shop);
      return;
    case kFarewell: return Close(form);
    case kQuestion: return TakeDecision(form, *work.shop);
    default:
      MapScreen::GetInstance().MoveEffects();
      if (!MapEffects::GetInstance().IsOver()) return;
      work.tour.GoBack();
      form.Pop();
  }
}

void DrawClosing(SubForm& form, Graphics& g) { form.GetWork<ClosingWork>().tour.Draw(g); }

const ScreenOps kStoreClosing{.type = TYPE_RIVAL_ESCAPE, .pro = ProClosing, .draw = DrawClosing};

}  // namespace

Ref<SubForm> MakeStoreClosing(StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kStoreClosing);
  ClosingWork& work = form->GetWork<ClosingWork>();
  work.shop = &shop;
  work.tour = MapTour(shop);
  return form;
}

}  // namespace brothwick
