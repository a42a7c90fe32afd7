#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class RamenRecipe;
class StoreInfo;

namespace data {
class Bowl;
}

// A ramen as windows hand it on: one on the menu of a shop, or in the company's book.
struct RamenEntry {
  Ref<RamenRecipe> ramen;
  Ptr<const StoreInfo> shop;  // none in the book

  void DrawPlace(Graphics& g, int x, int y) const;           // the mark of the shop, or of the book
  const data::Bowl& GetBowl(const data::Bowl& other) const;  // of the shop; else the other one
};

Vector<RamenEntry> GetMenu(const StoreInfo& shop);
Vector<RamenEntry> GetRamenBook();
Vector<RamenEntry> GetAllRamen();  // on the menus first
RamenEntry FindRamen(const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
