/*
 * Loads the words for the ranks of a ramen parameter and gives out those of one rank as a list.
 */
#include "game/data/RankWords.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {

void RankWords::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  names_ = columns.GetStringArray();
}

Vector<String> RankWords::GetWords(int rank) const {
  // A rank without an entry gives an empty list, which callers must expect.
  if (!names_.HasIndex(rank)) return {};
  // Translated as a whole first, then split.
  return StringUtil::Split(Language::LT(names_[rank]), u"<br>");
}

}  // namespace brothwick::data
