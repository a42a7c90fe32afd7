/*
 * Loads a row of picture numbers, grouped by shape, then thickness.
 */
#include "game/data/Noodles.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Noodles::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  imgs_ = columns.GetDoubleArray();
}

}  // namespace brothwick::data
