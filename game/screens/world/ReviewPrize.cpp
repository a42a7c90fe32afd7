#include "game/screens/world/ReviewPrize.h"

#include "game/data/Review.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/Reward.h"

namespace brothwick {
namespace {

struct PrizeWork : ScreenWork {
  Ptr<const data::Review> review;
};

void ProPrize(SubForm& form) {
  const data::Review& review = *form.GetWork<PrizeWork>().review;
  if (form.loopCounter_ == 1) return form.Push(CreateGetEvent(review.GetPrize()));
  EventDriver::ExeTutorial(review.getPrizeEvent_);
  form.Pop();
}

// It has no picture of its own: it only sees to the order.
const ScreenOps kReviewPrize{.type = TYPE_GET_REVIEW_PRIZE, .pro = ProPrize};

}  // namespace

Ref<SubForm> MakeReviewPrize(const data::Review& review) {
  Ref<SubForm> form = MakeRef<SubForm>(kReviewPrize);
  form->GetWork<PrizeWork>().review = &review;
  return form;
}

}  // namespace brothwick
