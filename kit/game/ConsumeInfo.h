#pragma once

#include "game/player/goods/BillingItem.h"

namespace brothwick {

// What is left of something that was bought and lasts for half a year.
class ConsumeInfo {
 public:
  ConsumeInfo(const BillingItem& item, int bonus);

  int64_t GetValidityPeriod() const;  // seconds that are left
  String GetValidityPeriodStr() const;
  int GetConsumeLife() const { return GetValidityPeriod() > 0 ? consumeLifeNow_ : 0; }
  int SubConsumeLife(int sub);  // gives what it couldn't cover
  int GetConsumeMax() const { return consumeLifeMax_; }
  int GetConsumeBonus() const { return bonusValue_; }
  void AddConsumeBonus(int value);  // instead of the old one

  template <class Archive>
  void Fields(Archive& ar) {
    ar(consumeLifeNow_, consumeLifeMax_, bonusValue_);
  }

 private:
  int64_t purchaseTime_ = 0;
  int consumeLifeNow_ = 0, consumeLifeMax_ = 0, bonusValue_ = 0;
};

}  // namespace brothwick
