/*
 * Draws the prize of a box in two steps: first the look, by ratio_, then a row from the contents
 * of that look, by the chance in its first number.
 */
#include "game/data/Casket.h"

#include "game/data/Lottery.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Casket::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  ratio_ = columns.GetIntArray();
  for (Array<Array<int>>& contents : gets_) contents = columns.GetDoubleArray();
}

std::optional<Casket::Prize> Casket::Lottery() const {
  const int look = DrawLot(ratio_.Length(), 100, [this](int i) { return ratio_[i]; });
  const Array<Array<int>>& contents = gets_.at(look);
  const Array<int>& row =
      contents[DrawLot(contents.Length(), 1, [&](int i) { return contents[i][0]; })];
  // Points and medals draw their amount between row[2] and row[3]. An item is named by row[2] and
  // draws it between row[3] and row[4]; a topping has the fixed amount row[3].
  switch (row[1]) {
    case SCR_POINT: return Prize{look, {Get::TYPE_POINT, -1, Lib::GetRand(row[2], row[3])}};
    case SCR_MEDAL: return Prize{look, {Get::TYPE_MEDAL, -1, Lib::GetRand(row[2], row[3])}};
    case SCR_ITEM: return Prize{look, {Get::TYPE_ITEM, row[2], Lib::GetRand(row[3], row[4])}};
    case SCR_TOPPING: return Prize{look, {Get::TYPE_TOPPING, row[2], row[3]}};
    // A row of another kind means no prize, not even the look.
    default: return {};
  }
}

}  // namespace brothwick::data
