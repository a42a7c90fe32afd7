#pragma once

#include <array>

#include "framework/io/Seb.h"

namespace brothwick::data {

// The walls, floors and furniture that shops are made of.
class StoreParts {
 public:
  enum Type : int {
    TYPE_WAIT_FLOOR,
    TYPE_KITCHEN_FLOOR,
    TYPE_KITCHEN_WALL,
    TYPE_TICKET,
    TYPE_FLOOR,
    TYPE_WALL,
    TYPE_ENTRANCE,
    TYPE_CHAIR,
    TYPE_COUNTER,
    TYPE_END
  };

  // The sheets of the store-parts pack. Each serves all pictures of its kind.
  enum Sheet : int {
    SEB_ENTRANCE,
    SEB_FLOOR,
    SEB_TICKET_MACHINE,
    SEB_WAIT_FLOOR,
    SEB_WALL,
    SEB_CHAIR,
    SEB_COUNTER,
    SEB_COUNTER_ONLY  // without its chairs
  };
  static Sheet GetSeb(Type type);

  // The frame that shows the same in a shop built the other way round.
  static int GetReverseFrame(Type type, int frame);

  // What a shop looks like: a picture of the pack for each type.
  using Look = std::array<int, TYPE_END>;

  struct Sample {
    Type type;
    int frame = 0;
    int layer = Seb::kAllLayers;
  };
  static void DrawSample(Graphics& g, float x, float y, const Sample& sample, const Look& look);
  // As the map draws it, where chairs are sorted by themselves.
  static void DrawWithoutChairs(Graphics& g, float x, float y, const Sample& sample,
                                const Look& look);
};

}  // namespace brothwick::data
