/*
 * Fills a message from its row: id, picture and text, in that order.
 */
#include "game/data/EvMessage.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void EvMessage::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  type_ = columns.GetInt();
  text_ = columns.GetString();
}

}  // namespace brothwick::data
