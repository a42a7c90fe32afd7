/*
 * Runs an entered review as a small state machine that ProReview advances by at most one state a
 * tick. It waits until the shops that take part are ready, sends the judges to one shop, and waits
 * until none of them is left among the customers. The points collected meanwhile through
 * AddReviewPoint decide between clear and failed, and the next tick starts the events and resets
 * everything.
 */
#include "game/map/ReviewRun.h"

#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/GameDate.h"
#include "game/data/Review.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

namespace brothwick {
namespace {

// Everybody has been served, and there is soup for the judges.
bool IsReady(const StoreInfo& shop) {
  const auto isFree = [](const Ptr<HumanClerk>& clerk) { return clerk->order_.IsEmpty(); };
  // A shop without clerks passes the middle test, since all_of is true for an empty list.
  return shop.order_.IsEmpty() && std::ranges::all_of(shop.clerk_, isFree) && shop.IsSoupFullMax();
}

// Of several that are equally good the last one, unless the first of all is among them.
Ptr<StoreInfo> GetBestShop(const data::Review& review, const Vector<Ptr<StoreInfo>>& shops) {
  Ptr<StoreInfo> best = shops[0];
  const int first = best->GetReviewScore(review);
  // The first shop is beaten only by a higher score, while later ones replace each other on a tie.
  // Scores 5, 7, 7 give the third shop; 5, 5, 5 give the first. The list must not be empty.
  int most = first + 1;
  for (const Ptr<StoreInfo>& shop : shops) {
    const int score = shop->GetReviewScore(review);
    if (score < most) continue;
    best = shop;
    most = score;
  }
  return best;
}

void SendJudges(const data::Review& review, ShopMap& map, StoreInfo& shop) {
  constexpr int kInterval = 5;  // ticks
  const data::Customer& model = *DataTables::GetInstance().customerList_[review.guest_];
  const Point place = map.GetAppearPos();
  for (int i = 0; i < review.peopleNum_; i++) {
    HumanCustomer& judge = People::GetInstance().AddCustomer(model, map, place);
    // ProReview recognises the judges by this flag and stays in the judging state as long as one
    // is present.
    judge.isReviewer_ = true;
    // They all appear at one place, so their starts are staggered: 0, 5, 10 ticks and so on.
    judge.GoStore(shop, kInterval * i);
  }
}

}  // namespace

Ptr<data::Review> ReviewRun::GetEntryReview() const {
  const auto& reviews = DataTables::GetInstance().reviewList_;
  return reviews.HasIndex(reviewEntryIndex_) ? reviews[reviewEntryIndex_].get() : nullptr;
}

void ReviewRun::InitReviewState(int review) {
  *this = {};
  // Set after the reset, which also clears the state, the points and the marks still on show.
  reviewEntryIndex_ = review;
}

void ReviewRun::AddReviewPoint(int add) {
  reviewPoint_ += add;
  reviewEffect_.AddElement({.point = add});
}

std::optional<Get> ReviewRun::ProReview() {
  const Ptr<data::Review> review = GetEntryReview();
  if (!review) return {};
  switch (reviewState_) {
    case REVIEW_STATE_START: Start(*review); return {};
    case REVIEW_STATE_JUDGE: {
      const auto isJudge = [](const Ref<HumanCustomer>& guest) { return guest->isReviewer_; };
      if (std::ranges::any_of(People::GetInstance().GetCustomers(), isJudge)) return {};
      // Exactly the required points are enough.
      const bool isCleared = reviewPoint_ >= review->GetClearPoint();
      reviewState_ = isCleared ? REVIEW_STATE_CLEAR : REVIEW_STATE_FAILED;
      return {};
    }
    case REVIEW_STATE_CLEAR:
      review->clear_ = Lib::YES;
      Company::GetInstance().StartEvent(review->getPrizeEvent_);
      Company::GetInstance().StartEvent(data::EV_REVIEW_CLEAR);
      // This clears the entry, but the local pointer still leads to the review whose prize is
      // returned.
      InitReviewState(-1);
      return review->GetPrize();
    case REVIEW_STATE_FAILED:
      Company::GetInstance().StartEvent(data::EV_REVIEW_FAILED);
      InitReviewState(-1);
      return {};
  }
  return {};
}

void ReviewRun::Start(const data::Review& review) {
  if (GameDate::GetNow().IsNightTime()) return;
  ShopMap& map = *ShopChain::GetInstance().museumShopMap_;
  bool isAnyEntered = false;
  for (const Ref<StoreInfo>& shop : map.stores_) {
    if (!shop->IsEntryReviewShop()) continue;
    // One shop that is not ready holds up the whole review; the state stays at the start and the
    // next tick tries again.
    if (!IsReady(*shop)) return;
    isAnyEntered = true;
  }
  if (!isAnyEntered) {
    // No shop takes part, so waiting would be pointless; the failure event follows on the next
    // tick.
    reviewState_ = REVIEW_STATE_FAILED;
    return;
  }
  Vector<Ptr<StoreInfo>> open;
  for (const Ptr<StoreInfo>& shop : map.GetEnableStores()) {
    if (!shop->IsEnemyStore()) open.AddElement(shop);
  }
  if (open.IsEmpty()) return;
  reviewState_ = REVIEW_STATE_JUDGE;
  SendJudges(review, map, *GetBestShop(review, open));
}

void ReviewRun::AgeMarks() {
  constexpr int kLife = 10;
  for (int i = reviewEffect_.Size() - 1; i >= 0; i--) {
    // A new mark has age 0 and survives ten calls; the eleventh removes it. Going backwards keeps
    // removal from shifting marks not yet visited.
    if (++reviewEffect_[i].age > kLife) reviewEffect_.RemoveElementAt(i);
  }
}

}  // namespace brothwick
