/*
 * Checks how long bought medals last, what the remaining time looks like as text, and how they are
 * spent.
 */
#include "kit/game/ConsumeInfo.h"
#include "runtime/util/ClockTime.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(ConsumeInfoTest, MedalsCanLastForHalfAYear) {
  constexpr int64_t kNow = 1'700'000'000'000, kDay = 86'400'000;
  TestHost host;
  ClockTime::SetTime(kNow);
  const struct {
    int64_t age;
    const char16_t* period;
    int life, missing;
  } cases[] = {
      {180 * kDay, u"有効期間外です", 0, 40},
      {179 * kDay, u"有効期間 2日", 43, 0},
      {180 * kDay - 3'725'000, u"有効期間 1:02:05", 43, 0},
      {0, u"有効期間 181日", 43, 0},
  };
  for (const auto& c : cases) {
    BillingItem item{100, 0, u"medal_35_case0_00", u"", BillingItem::TYPE_INAPP};
    item.state = BillingItem::STATE_PURCHASED;
    item.purchase = {.time = kNow - c.age};
    ConsumeInfo info(item, 8);
    EXPECT_EQ(info.GetValidityPeriodStr(), c.period);
    EXPECT_EQ(info.GetConsumeLife(), c.life);
    EXPECT_EQ(info.SubConsumeLife(40), c.missing);
    // The first 40 left 3 of 43, so 37 are missing now.
    EXPECT_EQ(info.SubConsumeLife(40), c.life > 0 ? 37 : 40);
  }
}

}  // namespace
}  // namespace brothwick
