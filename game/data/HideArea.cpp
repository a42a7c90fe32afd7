/*
 * Reads the number and the name of a covered map piece.
 */
#include "game/data/HideArea.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void HideArea::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
}

}  // namespace brothwick::data
