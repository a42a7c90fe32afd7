#pragma once

#include <optional>

#include "game/data/StoreParts.h"
#include "game/surface/FlickCamera.h"

namespace brothwick {

class Graphics;
class StoreInfo;

// A look into one of the company's shops: its rooms as they are on the map, without people. They
// may be larger than the picture, and a finger pulls them about.
class ShopPicture {
 public:
  static constexpr Size kSize{240, 136};

  ShopPicture() = default;
  explicit ShopPicture(const StoreInfo& shop);

  // What the player is changing.
  struct Focus {
    std::optional<data::StorePatternPart> part;  // pulses, and no other furniture hides it
    std::optional<int> place;  // of an appliance; then all places have their numbers
  };

  void Touch(const TouchEvent& event);
  void Frame();
  void Center(const Rect& area);                                 // where nothing lies over it
  void LookAt(int place);                                        // brings it into view
  std::optional<int> FindTapped(const TouchEvent& event) const;  // the place of an appliance
  void AddTouch(Graphics& g) const;
  void Draw(Graphics& g, const Focus& focus, int frame) const;

 private:
  void Slide(Point way);
  Point GetCell(int place) const;  // on the map
  void DrawRooms(Graphics& g, const Focus& focus, int frame) const;
  void DrawNumbers(Graphics& g, int chosen) const;

  Ptr<const StoreInfo> shop_;
  Rect floor_;    // on the map
  Point corner_;  // of the floor, in the picture
  int seenPlace_ = -1;
  FlickCamera camera_;
};

}  // namespace brothwick
