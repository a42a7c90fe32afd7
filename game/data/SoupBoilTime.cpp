/*
 * Loads a row of boiling shares in column order, which matters because SoupMaterial picks them by
 * index.
 */
#include "game/data/SoupBoilTime.h"

#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {

void SoupBoilTime::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  for (const String& ratio : columns.GetStringArray()) time_.AddElement(JFloat::ParseFloat(ratio));
}

}  // namespace brothwick::data
