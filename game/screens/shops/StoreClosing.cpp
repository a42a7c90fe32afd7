/*
 * Plays the scene in which a shop's closing is decided, as steps of one form. The tour leads to
 * the shop. A rival then says farewell and closes, while for a branch the player is asked until
 * the answer settles it. Both ways end in kEnd, which lets the map effects run out, takes the tour
 * back and pops the form. ClosingWork carries the shop and the tour from step to step.
 */
#include "game/screens/shops/StoreClosing.h"

#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/MapScreen.h"
#include "game/forms/MessageBox.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/LaneShops.h"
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

// Pushes the question and waits in kQuestion for its answer. Whether the box gets kYes or kNo is
// worked out anew each time it is asked.
void Ask(SubForm& form, const StoreInfo& branch) {
  const String price = Lib::Comma(branch.GetBaseModelData().GetContinueCost());
  form.Push(Language::LT(u"<0>の資金が尽きました", branch.GetName()) + u"<br>" +
                Language::LT(u"<0>Gを支払い<br>経営を継続します", price),
            BUTTONSTR_HAI_IIE, LaneShops::CanKeep(branch) ? kYes : kNo);
  form.GoTo(kQuestion);
}

void Arrive(SubForm& form, const StoreInfo& shop) {
  if (shop.IsEnemyStore()) {
    // The step is set before the farewell is told, so the next pass through ProClosing goes on to
    // Close.
    form.GoTo(kFarewell);
    EventDriver::Tell([&] { LaneShops::SayFarewell(shop, LaneShops::Farewell::HasEnough); });
  } else {
    EventDriver::ExeTutorial(data::EV_FIRST_LOW_COST_STORE);
    Ask(form, shop);
  }
}

void Close(SubForm& form) {
  // The pointer is emptied before the shop closes, so the work no longer refers to it. The step
  // that follows, kEnd, does not read it.
  LaneShops::Close(*std::exchange(form.GetWork<ClosingWork>().shop, nullptr));
  PlaySe(RESSND_SE_DESTRUCT);
  form.GoTo(kEnd);
}

// Only a clear no closes the branch. Whoever goes back is asked again.
void TakeDecision(SubForm& form, StoreInfo& branch) {
  const std::optional<int> answer = form.TakeAnswer();
  if (answer == kNo) return Close(form);
  if (answer == kYes) {
    // The question allows a yes even without the means, so they are checked again here. If they
    // are lacking, the branch is neither kept nor closed, and the question returns.
    if (LaneShops::CanKeep(branch)) {
      EventDriver::Tell([&] { LaneShops::Keep(branch); });
      return form.GoTo(kEnd);
    }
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
      // The tour must not go back while the effects still run; until they are over, a pass only
      // moves them.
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
