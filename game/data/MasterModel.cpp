/*
 * Loads a master from its row and resets what a game changes about it.
 */
#include "game/data/MasterModel.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void MasterModel::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  imgHead_ = columns.GetInt();
  imgBody_ = columns.GetInt();
  imgArm_ = columns.GetInt();
  firstFind_ = columns.GetFlag();
  cost_ = columns.GetInt();
  skills_ = columns.GetIntArray();
  growth_ = columns.GetIntArray();
  explain_ = columns.GetString();
}

void MasterModel::NewGame() {
  new_ = Lib::YES;
  // Comes from the table, so DataLoad has to run before NewGame for a master to be found from the
  // start.
  find_ = firstFind_;
  findSkills_.fill(Lib::NO);
}

}  // namespace brothwick::data
