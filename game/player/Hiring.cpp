/*
 * Finds out who can be hired and hires them. Hire checks room and then money before it pays and
 * adds the clerk, so a refusal changes nothing. CanFillGap puts the same checks to all candidates
 * without hiring anybody.
 */
#include "game/player/Hiring.h"

#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"

namespace brothwick {

using data::ClerkModel;

Vector<Ptr<Clerk>> Hiring::GetCandidates() {
  const People& people = People::GetInstance();
  Vector<Ptr<Clerk>> candidates;
  for (const auto& model : DataTables::GetInstance().clerkList_) {
    if (!model->IsFound() || model->type_ == ClerkModel::TYPE_ENEMY) continue;
    if (model->type_ == ClerkModel::TYPE_WORKER || !people.IsAtWork(model->clerk_)) {
      // Points to the clerk inside the table's row, not to a copy, so what is done to a candidate
      // is done to that row.
      candidates.AddElement(&model->clerk_);
    }
  }
  return candidates;
}

bool Hiring::HasRoom(const StoreInfo& shop) {
  return shop.clerk_.Size() < shop.GetBaseModelData().clerkNum_;
}

bool Hiring::CanPay(const Clerk& clerk) {
  // Debt counts as an empty purse: at -200 a clerk who wants 0 can still come, one who wants 1
  // cannot.
  return clerk.contractMoney_ <= std::max<int64_t>(Player::GetInstance().GetMoney(), 0);
}

Hiring::Result Hiring::Hire(StoreInfo& shop, Clerk& clerk) {
  if (!HasRoom(shop)) return Result::NoRoom;
  if (!CanPay(clerk)) return Result::TooExpensive;
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, -clerk.contractMoney_);
  shop.AddClerk(clerk);
  return Result::Done;
}

bool Hiring::CanFillGap(const StoreInfo& shop) {
  // With two or more clerks a duty can be changed, so neither room nor money matters.
  if (shop.clerk_.Size() > 1) return true;
  return HasRoom(shop) && std::ranges::any_of(GetCandidates(), [](Ptr<const Clerk> candidate) {
           return CanPay(*candidate);
         });
}

}  // namespace brothwick
