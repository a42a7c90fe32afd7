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
  static bool Exists(int id);                 // says something

  void DataLoad(StringArrayStream& columns) override;

  // The tail points at (x, y). A negative number is an empty balloon, so many units wide, for
  // callers who fill it themselves.
  static void DrawFukidashi(Graphics& g, int id, int x, int y);
  static void DrawFukidashi(Graphics& g, StringView text, int x, int y);  // in the current colour

  // Keeps the balloons that are drawn in the meantime between two edges.
  static void UseBBox(int x, int width);
  static void UnuseBBox();

  String text_;
  int imgID_ = -1;
  bool isRed_ = false;
};

}  // namespace brothwick::data
