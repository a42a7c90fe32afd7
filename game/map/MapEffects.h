#pragma once

#include <cstdint>
#include <vector>

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class ZSortList;
enum SebEffect : int;

// What happens for a moment on the map, above everything else: the dust of a building that comes
// down, and the money that a guest pays. A part of AppData.
class MapEffects {
 public:
  static MapEffects& GetInstance();

  // An effect belongs to a map and is seen on no other.
  void AddDestructEffect(int map, Point place);
  void AddMoneyEffect(int map, Point place, int64_t amount);

  void UpdataEffect();  // every tick
  bool IsOver() const { return effect_.empty(); }
  void RegistZSortEffect(ZSortList& list, int map, Point offset) const;

  // A frame of any sheet of the effects pack, for every screen. Frames beyond its end are empty.
  enum class Sound { Silent, Heard };
  static void DrawEffect(Graphics& g, float x, float y, SebEffect seb, int frame,
                         Sound sound = Sound::Heard);

 private:
  enum class Kind { Destruct, Money };
  struct Effect {
    Kind kind;
    int map;
    Point place;
    int64_t amount = 0;
    int frame = 0;
  };
  static int GetLength(Kind kind);

  std::vector<Effect> effect_;
};

}  // namespace brothwick
