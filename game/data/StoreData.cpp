/*
 * Loads the kinds of shop and links them to their plans. A row holds only the IDs of its plans,
 * which GetModel and GetRightModel look up in the store manager on each call.
 */
#include "game/data/StoreData.h"

#include "game/data/DataTables.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void StoreData::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  popularBase_ = columns.GetInt();
  charismaBase_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  modelID_ = columns.GetInt();
  modelRightID_ = columns.GetInt();
  width_ = columns.GetInt();
  height_ = columns.GetInt();
  chairNum_ = columns.GetInt();
  equipNum_ = columns.GetInt();
  equip_ = columns.GetIntArray();
  menuNum_ = columns.GetInt();
  sideMenuNum_ = columns.GetInt();
  firstGet_ = columns.GetInt();
  clerkNum_ = columns.GetInt();
  buildCost_ = columns.GetInt();
  buildTime_ = columns.GetInt();
  // Has to be read although it is dropped; otherwise explain_ and the money columns would each be
  // taken from one column too early.
  columns.GetInt();  // queue floors, which the player's bonuses decide
  explain_ = columns.GetString();
  escapeMoney_ = columns.GetInt();
  oneDayMoney_ = columns.GetInt();
}

void StoreData::NewGame() {
  BaseDataExt::NewGame();
  // Set last, so find_ follows stockFlag_ whatever the base's NewGame has left in it.
  find_ = stockFlag_;
}

Ptr<const StoreDataManager::Store> StoreData::GetModel() const {
  return DataTables::GetInstance().storeManager_.GetModel(modelID_);
}

Ptr<const StoreDataManager::Store> StoreData::GetRightModel() const {
  // An ID without a plan, such as the default of -1, gives null, so callers have to check.
  return DataTables::GetInstance().storeManager_.GetModel(modelRightID_);
}

}  // namespace brothwick::data
