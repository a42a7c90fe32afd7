#include "game/data/GradeReview.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void GradeReview::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  cost_ = columns.GetInt();
  term_ = columns.GetDoubleArray();
  endEvent_ = columns.GetInt();
}

}  // namespace brothwick::data
