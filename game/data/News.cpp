#include "game/data/News.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void News::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  headLine_ = columns.GetString();
  text_ = columns.GetString();
}

void News::NewGame() {
  find_ = Lib::NO;
  new_ = Lib::YES;
  year_ = month_ = hour_ = -1;
  reprace_.clear();
}

}  // namespace brothwick::data
