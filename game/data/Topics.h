#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// A tip about noodles or soups.
class Topics : public BaseData {
 public:
  enum Type : int { TYPE_NOODLES, TYPE_SOUP };

  void DataLoad(StringArrayStream& columns) override;
  static StringView GetTitle(Type type);  // of them all

  Type type_{};
  String headLine_;
  String text_;
};

}  // namespace brothwick::data
