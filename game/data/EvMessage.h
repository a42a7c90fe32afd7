#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// A message about something that just happened, shown with a large picture.
class EvMessage : public BaseData {
 public:
  enum Id : int {
    ID_MAIN_STORE_EXTEND,
    ID_QUALITY_UP,
    ID_FOOD_CUSTOM,
    ID_CUSTOM_UN_LOCK,
    ID_FIND_RALLY,
    ID_FIND_REVIEW,
    ID_FIND_REGION,
    ID_REVIEW_OPEN,
    ID_RALLY_OPEN,
    ID_GET_NUMS,
    ID_GET_SINGLE,
    ID_PARAM_UP,
    ID_END
  };

  void DataLoad(StringArrayStream& columns) override;

  int type_ = 0;  // the picture
  String text_;
};

}  // namespace brothwick::data
