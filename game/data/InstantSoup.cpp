/*
 * Reads a soup's row; LoadGoods goes first because the shared columns stand before the soup's own.
 */
#include "game/data/InstantSoup.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void InstantSoup::DataLoad(StringArrayStream& columns) {
  LoadGoods(columns);
  colorType_ = static_cast<SoupColor>(columns.GetInt());
  salePrice_ = columns.GetInt();
  costPrice_ = columns.GetInt();
  param_ = columns.GetIntArray();
}

}  // namespace brothwick::data
