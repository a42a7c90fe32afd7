#pragma once

#include "game/data/BalloonIds.h"
#include "game/data/BaseData.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A speech balloon above a person or a place. The game's own texts need no row; a row adds a text
// of its own, or leaves the built-in one to the picture that it names.
class Balloon : public BaseData {
 public:
  struct Text {
    StringView text;
    bool isRed = false;
  };
  static const Text& GetBuiltInText(int id);  // for the numbers below ID_END

  void DataLoad(StringArrayStream& columns) override;

  String text_;
  int imgID_ = -1;
  bool isRed_ = false;
};

}  // namespace brothwick::data
