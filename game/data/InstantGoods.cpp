#include "game/data/InstantGoods.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void InstantGoods::LoadGoods(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  price_ = columns.GetInt();
  firstArrivalOfGoods_ = columns.GetFlag();
  columns.GetInt();  // pieces held at first, not used
  rare_ = columns.GetInt();
}

void InstantGoods::NewGame() {
  BaseDataExt::NewGame();
  stockFlag_ = firstArrivalOfGoods_;
}

}  // namespace brothwick::data
