/*
 * Reads goods from a table row and decides whether they are on offer.
 */
#include "game/data/MedalItem.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void MedalItem::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  sortID_ = columns.GetInt();
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  limitNum_ = columns.GetInt();
  price_ = columns.GetInt();
  rankLimit_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  script_ = columns.GetDoubleArray();
  itemMaxAdd_ = columns.GetInt();
  explain_ = columns.GetString();
}

void MedalItem::NewGame() {
  buyCount_ = 0;
  new_ = Lib::YES;
  isListup_ = Lib::NO;
}

// Asking can change the goods: the first yes sets isListup_, which is saved, so a lower rank can't
// hide them later. Reaching limitNum_ still does.
bool MedalItem::IsListUp(int staminaRank) {
  if (isListup_ == Lib::NO && staminaRank < rankLimit_) return false;
  if (limitNum_ != -1 && buyCount_ >= limitNum_) return false;
  isListup_ = Lib::YES;
  return true;
}

}  // namespace brothwick::data
