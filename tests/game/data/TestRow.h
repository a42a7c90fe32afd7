#pragma once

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
inline ByteArray SaveRow(BaseData& row) {
  ByteArrayOutputStream out;
  row.Save(out);
  return out.ToByteArray();
}

inline void LoadRow(BaseData& row, const ByteArray& saved) {
  ByteArrayInputStream in(saved.Span());
  row.Load(in);
}

}  // namespace brothwick::data
