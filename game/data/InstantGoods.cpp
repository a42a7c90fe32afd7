#include "game/data/InstantGoods.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void InstantGoods::LoadGoods(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  price_ = columns.GetInt();
  isSoldAtFirst_ = columns.GetFlag() == Lib::YES;
  columns.GetInt();  // pieces held at first, not used
  rare_ = columns.GetInt();
}

}  // namespace brothwick::data
