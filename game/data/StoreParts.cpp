#include "game/data/StoreParts.h"

namespace brothwick::data {

StoreParts::Sheet StoreParts::GetSeb(Type type) {
  constexpr Sheet kSheets[TYPE_END] = {SEB_WAIT_FLOOR,     SEB_FLOOR, SEB_WALL,
                                       SEB_TICKET_MACHINE, SEB_FLOOR, SEB_WALL,
                                       SEB_ENTRANCE,       SEB_CHAIR, SEB_COUNTER};
  return kSheets[type];
}

int StoreParts::GetReverseFrame(Type type, int frame) {
  if (type == TYPE_TICKET && frame < 8) return 6 - frame / 2 * 2 + frame % 2;  // two looks a side
  if (type != TYPE_COUNTER && type != TYPE_ENTRANCE) return frame;
  if (frame < 4) return 3 - frame;
  if (type == TYPE_COUNTER && frame % 2 == 1) return frame % 4 == 1 ? 7 : 5;  // corners
  return frame;
}

}  // namespace brothwick::data
