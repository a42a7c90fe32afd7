#include "game/data/RankWords.h"

#include "game/data/StringArrayStream.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {

void RankWords::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  for (const String& words : columns.GetStringArray()) {
    names_.AddElement(StringUtil::Split(words, u"<br>"));
  }
}

}  // namespace brothwick::data
