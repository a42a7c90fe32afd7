/*
 * Reads a bowl's columns in the order of the table, and starts a new game with only the row of id
 * 0 found and no longer new.
 */
#include "game/data/Bowl.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Bowl::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  imgID_ = columns.GetInt();
  miniImgID_ = columns.GetInt();
  type_ = columns.GetInt();
  explain_ = columns.GetString();
}

void Bowl::NewGame() {
  const bool isFirst = id_ == 0;
  find_ = Lib::ToFlag(isFirst);
  new_ = Lib::ToFlag(!isFirst);
}

}  // namespace brothwick::data
