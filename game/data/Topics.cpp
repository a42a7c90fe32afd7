#include "game/data/Topics.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Topics::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  headLine_ = columns.GetString();
  text_ = columns.GetString();
}

}  // namespace brothwick::data
