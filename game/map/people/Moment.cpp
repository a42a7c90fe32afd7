/*
 * Collects the calendar, the economy and the company's items and roads into one snapshot, with the
 * base walking speed standing in when there is no economy.
 */
#include "game/map/people/Moment.h"

#include "game/company/Company.h"
#include "game/data/Economy.h"
#include "game/data/GameDate.h"
#include "game/data/ItemData.h"
#include "game/map/people/HumanBase.h"

namespace brothwick {

using data::ItemData;

Moment Moment::Get() {
  const Company& company = Company::GetInstance();
  const Ptr<const data::Economy> economy = company.GetEconomy();
  constexpr float kSpeed = HumanBase::BASE_SPEED;
  constexpr int kPatience = 200;
  // An effect of 50 gives 200 + 200 * 50 / 100 = 300 ticks; GetPatienceMax adds the clerks' share
  // to that.
  const int morePatience = company.GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_PATIENCE_UP);
  return {.isNight = GameDate::GetNow().IsNightTime(),
          .guestSpeed = economy ? economy->GetCustomerWalkSpeed(kSpeed) : kSpeed,
          .dashItem = company.GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_DASH),
          .roadLevel = company.state_[STATE_ROAD_UP],
          .patience = kPatience + kPatience * morePatience / 100};
}

}  // namespace brothwick
