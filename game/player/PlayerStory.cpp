#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/StoreParts.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

void FindParts(const data::StorePattern& pattern) {
  const auto& parts = DataTables::GetInstance().storePartsList_;
  for (const int row : pattern.modelID_) {
    if (parts.HasIndex(row)) parts[row]->find_ = Lib::YES;
  }
}

}  // namespace

bool Player::StartEvent(int index, const EventSubject& subject) {
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  if (!event) {
    Log::DebugLog(u"イベント番号" + JString::ValueOf(index) + u"は存在しません");
    return false;
  }
  const auto run = event->StartEvent(subject.charType, subject.charIndex, subject.text);
  if (run) delayEventStock_.push_front(*run);
  return run.has_value();
}

bool Player::CheckEvent(int index) {
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  return event && event->CheckEvent();
}

void Player::TakeReward(const Get& reward) {
  const DataTables& tables = DataTables::GetInstance();
  if (const Ptr<data::BaseDataExt> goods = tables.GetGoods(reward.type, reward.index)) {
    return goods->Add(reward.num);
  }
  switch (reward.type) {
    case Get::TYPE_MONEY: return AddMoney(MONEY_TYPE_OTHER, reward.num);
    case Get::TYPE_POINT: return AddResearchPoint(reward.num);
    case Get::TYPE_MEDAL: return AddMedal(MEDAL_ADD_GAME, reward.num);
    case Get::TYPE_PATTERN: return FindParts(*tables.storePatternList_[reward.index]);
    case Get::TYPE_BOWL: tables.bowlList_[reward.index]->find_ = Lib::YES; break;
    case Get::TYPE_ARRIVAL_OF_GOODS: tables.itemList_[reward.index]->stockFlag_ = Lib::YES; break;
    case Get::TYPE_ADD_MASTER: tables.masterList_[reward.index]->find_ = Lib::YES; break;
    default: break;
  }
}

}  // namespace brothwick
