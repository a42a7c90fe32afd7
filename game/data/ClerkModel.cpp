/*
 * Fills a row of the clerk table from text columns and sets up the clerk that the row keeps.
 * DataLoad has to come before NewGame, which builds clerk_ from the loaded values.
 */
#include "game/data/ClerkModel.h"

#include "game/data/DataTables.h"
#include "game/data/FinishSkill.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

// Each read moves on to the next column, so the order here is the format of the table.
void ClerkModel::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  imgHead_ = columns.GetInt();
  imgBody_ = columns.GetInt();
  imgArm_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  workerType_ = static_cast<WorkerType>(columns.GetInt());
  workerRank_ = columns.GetInt();
  firstPos_ = columns.GetFlag();
  firstFind_ = columns.GetFlag();
  param_ = columns.GetIntArray();
  physical_ = columns.GetInt();
  salary_ = columns.GetInt();
  contractMoney_ = columns.GetInt();
  finishSkill_ = columns.GetInt();
  finishTalk_ = columns.GetInt();
}

void ClerkModel::NewGame() {
  // Whoever is there from the start is not marked as new.
  new_ = Lib::ToFlag(firstPos_ != Lib::YES);
  find_ = firstFind_;
  clerk_ = Clerk(*this);
}

void ClerkModel::Load(LoadArchive& archive) {
  SavedData::Load(archive);
  clerk_.imgArm_ = imgArm_;  // saves have no place for it
}

const FinishSkill& ClerkModel::GetFinishSkill() const {
  return *DataTables::GetInstance().finishSkillList_[finishSkill_];
}

}  // namespace brothwick::data
