#pragma once

#include <span>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/SoupParams.h"
#include "runtime/math/Rect.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A bowl to serve ramen in. The player has the first one from the start; it also stands for any
// bowl that nobody chose.
class Bowl : public SavedData<Bowl>, public Findable {
 public:
  static constexpr int kBonus = 20;

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  enum class Shadow { Shown, Hidden };
  // With soup in it, given by the layers of its colour.
  static void Draw(Graphics& g, int x, int y, int picture, std::span<const SoupColor> soup,
                   Shadow shadow);
  void Draw(Graphics& g, int x, int y, std::span<const SoupColor> soup = {},
            Shadow shadow = Shadow::Shown) const {
    Draw(g, x, y, imgID_, soup, shadow);
  }
  static Rect GetOpening();  // from where a bowl stands; toppings are placed from its corner
  // What is in a small bowl on a work top, on a tray or before a guest. Nobody knows what rivals
  // put on theirs. The kinds follow the layers of the sheet.
  struct Meal {
    enum Kind : int { SOUP, RAMEN, RIVAL_RAMEN } kind = SOUP;
    int soup = -1;                  // its base; -1 for an empty bowl
    std::span<const int> toppings;  // rows of ToppingMaterial, from the back to the front
  };
  void DrawServed(Graphics& g, int x, int y, const Meal& meal) const;

  String name_;
  int imgID_ = 0;
  int miniImgID_ = 0;  // as people carry it
  int type_ = -1;      // the ramen parameter that it raises by kBonus per cent; -1 for none
  String explain_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, new_);
  }
};

}  // namespace brothwick::data
