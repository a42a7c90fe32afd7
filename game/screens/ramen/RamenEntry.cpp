/*
 * Gathers ramen from the shops' menus and the company's book into one kind of entry, so that
 * windows need not care where one comes from. The shop pointer tells the two apart and decides
 * both mark and bowl.
 */
#include "game/screens/ramen/RamenEntry.h"

#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"

namespace brothwick {

void RamenEntry::DrawPlace(Graphics& g, int x, int y) const {
  if (shop) {
    shop->DrawStoreIcon(g, x, y);
  } else {
    DrawRecipeIcon(g, x, y, RecipeKind::Ramen);
  }
}

const data::Bowl& RamenEntry::GetBowl(const data::Bowl& other) const {
  return shop ? shop->GetBowl() : other;
}

Vector<RamenEntry> GetMenu(const StoreInfo& shop) {
  Vector<RamenEntry> entries;
  // The entry borrows the shop and must not outlive it.
  for (const Ref<RamenRecipe>& ramen : shop.menu_) entries.AddElement({ramen, &shop});
  return entries;
}

Vector<RamenEntry> GetRamenBook() {
  Vector<RamenEntry> entries;
  for (const Ref<RamenRecipe>& ramen : Player::GetInstance().ramenRecipe_) {
    entries.AddElement({ramen, nullptr});
  }
  return entries;
}

Vector<RamenEntry> GetAllRamen() {
  Vector<RamenEntry> entries;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const RamenEntry& entry : GetMenu(*shop)) entries.AddElement(entry);
  }
  for (const RamenEntry& entry : GetRamenBook()) entries.AddElement(entry);
  return entries;
}

// The first match counts, so a menu goes before the book, and an earlier shop before a later one.
// An unknown ramen comes back without a shop, like one from the book.
RamenEntry FindRamen(const Ref<RamenRecipe>& ramen) {
  for (const RamenEntry& entry : GetAllRamen()) {
    if (entry.ramen == ramen) return entry;
  }
  return {ramen, nullptr};
}

}  // namespace brothwick
