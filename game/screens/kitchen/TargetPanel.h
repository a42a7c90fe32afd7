#pragma once

#include <optional>
#include <variant>

#include "game/data/NoodlesParams.h"
#include "game/forms/PanelKeys.h"

namespace brothwick {

class StoreInfo;

// For whom something is made: a box of commands over the window of the maker. It shows how much the
// guests of a region or the judges of a rally would like it as it stands, and opens tips, earlier
// recipes and the like. What is chosen there stays so, also in the next window, until somebody
// begins with something new.
class TargetPanel {
 public:
  struct Soup {
    std::optional<int> base;
  };
  struct Noodles {
    NoodlesParams params;
  };
  struct Menu {
    Ptr<StoreInfo> shop;
    int chosen;  // on its menu
  };
  using Subject = std::variant<Soup, Noodles, Menu>;

  static void Forget();  // what was chosen

  void Open(const Subject& subject);
  bool IsOpen() const { return subject_.has_value(); }

  // While it is open the window calls these instead of its own steps, and on top of its own
  // picture. Soft keys are the panel's then, but a menu can still take the ramen off.
  void Step(SubForm& host);
  void Close(SubForm& host);
  void Draw(SubForm& host, Graphics& g);
  static Ptr<int> GetField(GameView::Value value);  // for the window's getField

 private:
  void Choose(SubForm& host);

  std::optional<Subject> subject_;
  PanelKeys keys_;
};

}  // namespace brothwick
