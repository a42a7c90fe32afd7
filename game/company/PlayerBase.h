#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <optional>

#include "game/data/PlayerIds.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// What a company has that lives by real time, not by the game's: medals, stamina, and the days in a
// row on which the player came back.
class PlayerBase {
 public:
  virtual ~PlayerBase() = default;

  static constexpr StringView MEDAL_NAME = u"メダル";
  static constexpr int kMaxMedals = 999;

  int GetMedalNum() const { return medal_; }
  int GetMedalRatio() const;  // per cent of what can be held
  void AddMedal(MedalChange why, int value);
  int GetBankOffer() const { return std::min(kMaxMedals - medal_, medalBank_); }
  void TakeFromBank();  // as much as can be held

  struct MedalEntry {
    int64_t time = 0;
    int64_t why = MEDAL_ADD_GAME;
    int64_t before = 0, after = 0;
    int64_t bank = 0;  // after it

    template <class Archive>
    void Fields(Archive& ar) {
      std::array<int64_t, 5> stored = {time, why, before, after, bank};
      ar(stored);
      *this = {stored[0], stored[1], stored[2], stored[3], stored[4]};
    }
  };

  int GetStaminaRank() const { return static_cast<int>(stamina_[STAMINA_RANK]); }
  int GetStaminaMax() const;
  virtual int GetStaminaRecoveryTime() const { return 300; }  // seconds for each point

  // Lets the real time pass that went by since the last call, and gives its whole seconds. After a
  // pause the time begins anew.
  int RealTimeProcess();
  void Pause() { realTime_.reset(); }

  // Gives the medals for coming back, once on every day but the first, and says how many. A day
  // begins at 4 o'clock. Whoever stays away, however long, uses up one day that the game forgives;
  // when there are none left, the days in a row begin anew. It is the same when the clock was far
  // ahead the last time: nobody shall wait until that day has come.
  int TakeLoginBonus(int& forgivenDays);
  int GetLoginDays() const { return loginDays_; }

  static int64_t GetTime();                             // the real one, in seconds since 1970
  static int64_t GetNextDay4HourSec(int64_t lastTime);  // until the day after that time begins

  // Bought for a while: the game runs faster.
  bool IsHighSpeedMode() const { return highSpeedTime_ > 0 && isHighSpeedEnabled_; }
  void PassHighSpeedSecond() {
    if (IsHighSpeedMode()) highSpeedTime_--;
  }
  int highSpeedTime_ = 0;  // seconds left
  bool isHighSpeedEnabled_ = false;

  int medalBank_ = 0;  // medals that were too many to hold

  // For other editions: nothing in the program calls these.
  const Vector<MedalEntry>& GetMedalHistory() const { return medalHistory_; }  // the latest last
  int GetStamina() const { return static_cast<int>(stamina_[STAMINA_NOW]); }
  void UseStamina(int value);   // less than 0 restores it
  int GetStaminaTime() const {  // seconds until it grows by one; 0 while it is full
    return static_cast<int>(stamina_[STAMINA_TIME]);
  }
  int GetStaminaRatio() const;  // per cent, as the next one
  int GetStaminaNextExpRatio() const;
  void AddStaminaExp(int exp);
  void AddStaminaExAdd(int add);  // to the most there can be

 protected:
  template <class Archive>
  void Fields(Archive& ar) {
    ar(stamina_, loginTime_, loginDays_, medal_, medalBank_, highSpeedTime_, isHighSpeedEnabled_);
    ar.List(medalHistory_);
  }

 private:
  enum { STAMINA_RANK, STAMINA_EXP, STAMINA_NOW, STAMINA_TIME, STAMINA_EX_ADD, STAMINA_END };

  static int64_t GetStaminaLvExp(int64_t lv);
  void RecoverStamina(int seconds);

  std::array<int64_t, STAMINA_END> stamina_ = {1, 0, 10, 0, 0};
  int64_t loginTime_ = 0;  // when the last day was counted; 0 before the first
  int loginDays_ = 1;
  int medal_ = 5;
  Vector<MedalEntry> medalHistory_;
  std::optional<int64_t> realTime_;  // of the last step, in milliseconds
};

}  // namespace brothwick
