/*
 * Medals, stamina and the daily login bonus of the player are kept here. Medals beyond the limit
 * flow into a bank, and changes other than debug ones enter a short history. STAMINA_TIME counts
 * the seconds to the next point of stamina, with 0 for no recovery under way; RealTimeProcess
 * drives it with the host's clock. The login bonus goes by calendar time instead and is paid
 * through AddMedal.
 */
#include "game/company/PlayerBase.h"

#include <algorithm>

#include "game/drawing/LibMath.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/util/ClockTime.h"

namespace brothwick {
namespace {

constexpr int kMaxStaminaRank = 200;
constexpr int kDay = 24 * 60 * 60;

}  // namespace

int PlayerBase::GetMedalRatio() const { return Lib::GetRatio(medal_, kMaxMedals); }

void PlayerBase::AddMedal(MedalChange why, int value) {
  constexpr int kHistoryLength = 50;
  const int before = medal_;
  const int after = medal_ + value;
  // Taken from the sum before it is clamped: 5 below the limit, a gain of 20 puts 15 in the bank.
  // A loss never touches the bank.
  medalBank_ += std::max(after - kMaxMedals, 0);
  medal_ = std::clamp(after, 0, kMaxMedals);
  if (why == MEDAL_ADD_DEBUG) return;
  medalHistory_.AddElement(
      {.time = GetTime(), .why = why, .before = before, .after = medal_, .bank = medalBank_});
  if (medalHistory_.Size() > kHistoryLength) medalHistory_.RemoveElementAt(0);
}

void PlayerBase::TakeFromBank() {
  const int medals = GetBankOffer();
  // Withdrawn before AddMedal, so that the history records the bank without these medals.
  medalBank_ -= medals;
  if (medals > 0) AddMedal(MEDAL_ADD_GAME, medals);
}

int PlayerBase::GetStaminaMax() const {
  // Whole division: three ranks bring one more point, so rank 7 gives 2 + 10 and the extra.
  return static_cast<int>(stamina_[STAMINA_RANK] / 3 + stamina_[STAMINA_EX_ADD] + 10);
}

int PlayerBase::GetStaminaRatio() const { return Lib::GetRatio(GetStamina(), GetStaminaMax()); }

int PlayerBase::GetStaminaNextExpRatio() const {
  return Lib::GetRatio(stamina_[STAMINA_EXP], GetStaminaLvExp(stamina_[STAMINA_RANK] + 1));
}

int64_t PlayerBase::GetStaminaLvExp(int64_t lv) {
  if (lv <= 5) return lv * 100 + 400;
  // The inner division drops a half for odd ranks. Rank 10 has a base of 500 and costs 500 * 9 * 2
  // = 9,000; from rank 50 on the last factor stays at 50.
  const int64_t base = lv * (lv * lv / 2);
  if (lv < 30) return base * (lv - lv % 3) * 2;
  return base * std::min<int64_t>(lv - lv % 5, 50) * 4;
}

void PlayerBase::UseStamina(int value) {
  int64_t& now = stamina_[STAMINA_NOW];
  int64_t& time = stamina_[STAMINA_TIME];
  const int64_t recovery = GetStaminaRecoveryTime();
  now = std::clamp<int64_t>(now - value, 0, GetStaminaMax());
  // Spending starts a countdown only when none is running; a running one goes on, cut to the
  // present interval if it is longer.
  time = value > 0 && time == 0 ? recovery : std::min(time, recovery);
  if (now == GetStaminaMax()) time = 0;
}

void PlayerBase::RecoverStamina(int seconds) {
  int64_t& now = stamina_[STAMINA_NOW];
  int64_t& time = stamina_[STAMINA_TIME];
  if (time == 0) return;
  // With 30 seconds left, an interval of 100 and 250 seconds passed, time goes from -220 to 80 and
  // three points are gained.
  for (time -= seconds; time <= 0 && now < GetStaminaMax(); now++) {
    time += GetStaminaRecoveryTime();
  }
  if (now >= GetStaminaMax()) time = 0;
}

// One rank at most; what is left over is lost.
void PlayerBase::AddStaminaExp(int exp) {
  int64_t& rank = stamina_[STAMINA_RANK];
  stamina_[STAMINA_EXP] += exp;
  if (rank >= kMaxStaminaRank) {
    stamina_[STAMINA_EXP] = GetStaminaLvExp(rank);
  } else if (stamina_[STAMINA_EXP] >= GetStaminaLvExp(rank + 1)) {
    rank++;
    stamina_[STAMINA_EXP] = stamina_[STAMINA_TIME] = 0;
    // Follows the new rank, so the refill already uses the higher maximum.
    stamina_[STAMINA_NOW] = GetStaminaMax();
  }
}

void PlayerBase::AddStaminaExAdd(int add) {
  stamina_[STAMINA_EX_ADD] = std::max<int64_t>(stamina_[STAMINA_EX_ADD] + add, 0);
}

int PlayerBase::RealTimeProcess() {
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  if (!realTime_) realTime_ = now;
  const int seconds = static_cast<int>((now - *realTime_) / 1000);
  // The mark stays until a full second has passed. Moving it on each call would round short steps
  // to 0, and stamina would not recover.
  if (seconds > 0) realTime_ = now;
  RecoverStamina(seconds);
  return seconds;
}

int PlayerBase::TakeLoginBonus(int& forgivenDays) {
  constexpr int kMostMedals = 10;
  if (loginTime_ == 0) {
    loginTime_ = GetTime();
    return 0;
  }
  const int64_t untilNextDay = GetNextDay4HourSec(loginTime_);
  // A login stored more than a day in the future means that the clock has been set back; without
  // this test the bonus would wait until that date.
  const bool wasClockAhead = loginTime_ > GetTime() + kDay;
  if (untilNextDay > 0 && !wasClockAhead) return 0;
  loginTime_ = GetTime();
  loginDays_++;
  const bool wasAway = untilNextDay <= -kDay || wasClockAhead;
  // Only a missed day uses up forgiveness. A count of 2 falls to 1 and the streak goes on; a count
  // of 1 falls to 0 and the streak starts again at day 1.
  if (wasAway && --forgivenDays < 1) {
    forgivenDays = -1;
    loginDays_ = 1;
  }
  // Day 1 brings 3 medals, day 2 brings 4, and day 14 and later bring 10.
  const int medals = std::min(loginDays_ / 2 + 3, kMostMedals);
  AddMedal(MEDAL_ADD_BOOT, medals);
  return medals;
}

int64_t PlayerBase::GetTime() { return ClockTime::GetTime() / 1000; }

int64_t PlayerBase::GetNextDay4HourSec(int64_t lastTime) {
  constexpr int kFirstHour = 4;
  JCalendar day(lastTime * 1000, JTimeZone::GetDefault());
  // Days change at 4 o'clock: after a login at 2:00 the next begins the same morning, after one at
  // 5:00 the morning after. The result is negative once that moment has passed.
  if (day.Get(JCalendar::HOUR_OF_DAY) >= kFirstHour) day.Add(JCalendar::DATE, 1);
  day.Set(day.Get(JCalendar::YEAR), day.Get(JCalendar::MONTH), day.Get(JCalendar::DATE), kFirstHour,
          0, 0);
  return day.GetTimeInMillis() / 1000 - GetTime();
}

}  // namespace brothwick
