#pragma once

#include "framework/io/SaveVersion.h"
#include "game/data/BaseData.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

// A row from a line of its table. A blank stands between the columns.
template <class Row>
Row MakeRow(StringView line) {
  StringArrayStream columns(line, u" ");
  Row row;
  row.DataLoad(columns);
  if (columns.IsRead()) throw ArgumentException(u"The row has more columns than it reads");
  row.NewGame();
  return row;
}

// What a save of the row holds.
inline ByteArray SaveRow(BaseData& row) { return SaveBytes(row); }
inline void LoadRow(BaseData& row, const ByteArray& saved) { LoadBytes(saved, kSaveVersion, row); }

}  // namespace brothwick::data
