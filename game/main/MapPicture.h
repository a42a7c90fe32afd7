#pragma once

#include <functional>

#include "framework/render/Offscreen.h"
#include "game/main/MapCamera.h"
#include "game/map/ZSortList.h"

namespace brothwick {

class MapMode;
class ShopMap;

// The picture of the map. Its ground is drawn when it changes, everything that stands and moves on
// it in each frame; zoom stretches the whole.
class MapPicture {
 public:
  explicit MapPicture(const MapCamera& camera) : camera_(camera) {}

  // The first is called before each picture, and nothing is drawn while the second says no.
  void Create(std::function<void()> aimCamera, std::function<bool()> isInView);
  void Dispose() { picture_ = nullptr; }
  void SetMode(Ptr<const MapMode> mode) { mode_ = mode; }
  void Draw(Graphics& g) const;

 private:
  // All that the ground depends on.
  struct Ground {
    Ptr<const ShopMap> map;
    int changes = 0;  // of its cells
    int season = 0;
    MapLight light;
    Rect area;

    friend bool operator==(const Ground&, const Ground&) = default;
  };
  Ground GetGround() const;
  void Render(Graphics& g, Offscreen& surface);

  const MapCamera& camera_;
  Ptr<const MapMode> mode_;
  Ref<Offscreen> picture_;
  Ground ground_;  // as it was drawn last
};

}  // namespace brothwick
