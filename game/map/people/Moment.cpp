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
  const Ptr<const ItemData> dash = company.GetUseCustomerItem(ItemData::CUSTOMER_TYPE_DASH);
  const bool isPatient = !!company.GetUseCustomerItem(ItemData::CUSTOMER_TYPE_PATIENCE_UP);
  constexpr float kSpeed = HumanBase::BASE_SPEED;
  return {.isNight = GameDate::GetNow().IsNightTime(),
          .guestSpeed = economy ? economy->GetCustomerWalkSpeed(kSpeed) : kSpeed,
          .dashItem = dash ? dash->effectValue_ : 0,
          .roadLevel = company.state_[STATE_ROAD_UP],
          .patience = isPatient ? 400 : 200};
}

}  // namespace brothwick
