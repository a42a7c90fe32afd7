/*
 * Loads a shop improvement and answers whether its next level is open and what it costs. The
 * number of levels bought, exeNum_, decides the tier, and the tier picks both the lock and its
 * flag in open_.
 */
#include "game/data/Custom.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {

void Custom::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  upPoint_ = columns.GetInt();
  costType_ = static_cast<CostType>(columns.GetInt());
  for (Lock& tier : lock_) {
    tier.script_ = columns.GetDoubleArray();
    const Vector<String> cost = columns.GetSplit(u",");
    tier.first_ = JInteger::ParseInt(cost[0]);
    tier.add_ = JInteger::ParseInt(cost[1]);
  }
}

void Custom::NewGame() {
  exeNum_ = 0;
  // A tier without conditions starts open.
  for (size_t i = 0; i < lock_.size(); i++) {
    open_[i] = Lib::ToFlag(lock_[i].script_.Length() == 0);
  }
}

bool Custom::IsOpen() const { return !GetLockTerm() || open_.at(GetTier()) == Lib::YES; }

void Custom::UnLock() {
  if (GetLockTerm()) open_.at(GetTier()) = Lib::YES;
}

// Null at the top level. This check keeps tier 5, which 50 levels would give, away from arrays of
// five.
Ptr<const Custom::Lock> Custom::GetLockTerm() const {
  if (IsLvMax()) return nullptr;
  return &lock_.at(GetTier());
}

// The price starts afresh in each tier: with 23 levels bought, the next costs the third tier's
// first_ plus three times its add_.
int Custom::GetCost() const {
  const Ptr<const Lock> tier = GetLockTerm();
  return tier ? tier->first_ + tier->add_ * (exeNum_ % kTierLevels) : 0;
}

String Custom::GetExplain() const {
  switch (id_) {
    case TYPE_QUALITY_UP: return Language::LT(u"材料・ﾄｯﾋﾟﾝｸﾞの全ﾊﾟﾗﾒｰﾀｱｯﾌﾟ");
    case TYPE_DIFFICULT_DOWN: return Language::LT(u"ﾗｰﾒﾝの難易度が下がります");
    case TYPE_PRICE_UP: return Language::LT(u"ラーメンの販売価格ｱｯﾌﾟ");
    case TYPE_COST_DOWN: return Language::LT(u"材料費を下げます");
    default: return u"";
  }
}

}  // namespace brothwick::data
