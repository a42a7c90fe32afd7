/*
 * Loads a tip from its table row and picks the common title; any type but TYPE_SOUP gets the
 * noodle title.
 */
#include "game/data/Topics.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Topics::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  headLine_ = columns.GetString();
  text_ = columns.GetString();
}

StringView Topics::GetTitle(Type type) {
  return type == TYPE_SOUP ? u"スープ作りの極意" : u"製麺の極意";
}

}  // namespace brothwick::data
