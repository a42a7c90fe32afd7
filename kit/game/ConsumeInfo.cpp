/*
 * Tracks the remaining amount of a purchase and how long it is valid. Once the period is over, the
 * amount counts as zero and can't be spent. The time of purchase is not among the archived Fields,
 * so it has to come from the constructor.
 */
#include "kit/game/ConsumeInfo.h"

#include "framework/text/Language.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

}  // namespace

ConsumeInfo::ConsumeInfo(const BillingItem& item, int bonus) {
  if (item.state == BillingItem::STATE_PURCHASED && item.purchase) {
    purchaseTime_ = item.purchase->time;
  }
  // Other products keep an amount of zero.
  if (item.product.type != ProductId::MEDAL) return;
  bonusValue_ = bonus;
  consumeLifeMax_ = item.product.value;
  consumeLifeNow_ = consumeLifeMax_ + bonus;
}

int64_t ConsumeInfo::GetValidityPeriod() const {
  if (purchaseTime_ <= 0) return 0;
  // The clock counts milliseconds, the period seconds.
  const int64_t age = (ClockTime::GetTime() - purchaseTime_) / 1000;
  return std::max<int64_t>(180 * kDay - age, 0);
}

String ConsumeInfo::GetValidityPeriodStr() const {
  const int64_t seconds = GetValidityPeriod();
  if (seconds == 0) return Language::LT(u"有効期間外です");
  // A day that has begun counts in full: 129600 seconds, a day and a half, show as 2. Below one
  // day, 3725 seconds show as 1:02:05.
  if (seconds >= kDay) return Language::LT(u"有効期間 <0>日", seconds / kDay + 1);
  const auto twoDigits = [](int64_t number) {
    return u":" + StringUtil::FormatString(JLong::ToString(number), 2, u'0');
  };
  return Language::LT(u"有効期間 <0>", JLong::ToString(seconds / kHour) +
                                           twoDigits(seconds % kHour / kMinute) +
                                           twoDigits(seconds % kMinute));
}

int ConsumeInfo::SubConsumeLife(int sub) {
  if (GetValidityPeriod() == 0) return sub;
  // Taking 30 from 20 leaves 0 and returns 10.
  const int missing = std::max(sub - consumeLifeNow_, 0);
  consumeLifeNow_ = std::max(consumeLifeNow_ - sub, 0);
  return missing;
}

void ConsumeInfo::AddConsumeBonus(int value) {
  bonusValue_ = value;
  consumeLifeNow_ += value;
}

}  // namespace brothwick
