#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class GameForm;
class Graphics;
class StoreInfo;

// The column of buttons at the left edge that open the windows of a shop. It slides in when the
// cursor is on one of the company's shops; on the street that is always the main shop.
class StoreShortcut {
 public:
  bool Key(GameForm& form);  // a frame; true when it has opened a window
  void Draw(Graphics& g) const;
  int GetWidth() const;  // that it takes of the map at this moment

 private:
  static Ptr<StoreInfo> GetStore(GameForm& form);

  int frame_ = 0;
};

}  // namespace brothwick
