#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class ShopMap;
class StoreInfo;
class SubForm;

// The column of buttons at the left edge that open the windows of a shop. It slides in when the
// cursor is on one of the company's shops; on the street that is always the main shop.
class StoreShortcut {
 public:
  static constexpr int kWidth = 30;

  Ref<SubForm> Key(ShopMap& map, Point cursor);  // a frame; the window that a button opens
  void Draw(Graphics& g, ShopMap& map, Point cursor) const;
  int GetWidth() const;  // that it takes of the map at this moment
  static int GetBottom();
  Size GetCovered() const;  // of the map's upper left corner

 private:
  int frame_ = 0;
};

}  // namespace brothwick
