/*
 * Draws map chips and ramen bowls from their sheets. A chip takes its sheet from the common or the
 * seasonal pack, and its bounds and its drawing share the same shift so that it can be centred.
 * For bowls the sheet only gives places and order, and the pictures are put in at drawing time.
 */
#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/MapLayers.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

// A row of them, spread over the opening of a small bowl.
void DrawMiniToppings(Graphics& g, int x, int y, std::span<const int> toppings) {
  constexpr int kLeft = 2, kWidth = 9;
  const Table<ToppingMaterial>& table = DataTables::GetInstance().toppingList_;
  const int count = static_cast<int>(toppings.size());
  for (int i = 0; i < count; i++) {
    if (!table.HasIndex(toppings[i])) continue;  // a save may name any
    // The middle of one of count equal parts: three toppings stand at 1, 4 and 7. One that is
    // skipped leaves its gap, and with none the loop never divides.
    const int place = kWidth * (2 * i + 1) / (2 * count);
    Lib::DrawSeb(g, x + kLeft + place, y, RESBOWL_SEB_MINI_TOPPINGS, table[toppings[i]]->imgID_);
  }
}

}  // namespace

const ResourceManager& ChipModel::GetResource() const {
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  return IsInResource() ? *packs.resChip_ : *packs.resSeason_;
}

Rect ChipModel::GetBoundingRect(int direction) const {
  const int seb = GetSebID(direction);
  if (seb == -1) return {};
  const Seb& sheet = GetResource().GetSeb(seb);
  Rect bounds = sheet.GetBoundingRect();
  // The same shift as in Draw, or the bounds would lie beside the picture.
  bounds.X += MapLayers::GetFlipShift(sheet);
  return bounds;
}

void ChipModel::Draw(Graphics& g, int x, int y, int direction) const {
  const int seb = GetSebID(direction);
  if (seb == -1) return;
  const ResourceManager& pack = GetResource();
  x += MapLayers::GetFlipShift(pack.GetSeb(seb));
  if (!IsInResource()) return pack.DrawSeb(g, x, y, seb);  // the season moves it
  pack.DrawSeb(g, x, y, seb, 0);
}

// What is wider than a cell, or a tower, at half its size.
void ChipModel::DrawCenter(Graphics& g, int x, int y, int w, int h) const {
  constexpr int kTower = 58;
  const Rect all = GetBoundingRect();
  if (!IsBigChip() && all.Height < kTower) {
    // Taking off the corner of the bounds cancels the picture's own offset. With w 40, a width of
    // 20 and X at -10, x + 20 is passed and 10 stay free on both sides.
    return Draw(g, x + (w - all.Width) / 2 - all.X, y + (h - all.Height) / 2 - all.Y);
  }
  // The offset is halved like the size, because scaling shrinks both.
  const Point corner{x + (w - all.Width / 2) / 2 - all.X / 2,
                     y + (h - all.Height / 2) / 2 - all.Y / 2};
  Lib::DrawScaleSeb(g, corner.X, corner.Y, {GetResource(), GetSebID(1)}, 0, 0.5f, 0.5f);
}

void Bowl::Draw(Graphics& g, int x, int y, int picture, std::span<const SoupColor> soup,
                Shadow shadow) {
  enum Layer { LAYER_BOWL, LAYER_SOUP, LAYER_SHADOW };
  constexpr int kShadowPicture = 104;
  const Seb& sheet = Lib::GetSeb(RESBOWL_SEB_BOWL);
  // The layers are drawn in the order of the sheet. There texId tells what a layer is for, so it
  // is compared before a real picture replaces it.
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    std::optional<Sprite> sprite = sheet.GetSprite(0, layer);
    if (!sprite) continue;
    if (sprite->texId == LAYER_SOUP) {
      // Colours lie over one another in the order given; without any, the bowl is empty.
      for (const SoupColor color : soup) Lib::DrawSeb(g, x, y, RESBOWL_SEB_SOUP, color);
    } else if (sprite->texId == LAYER_BOWL) {
      // Changes only this copy of the sprite, not the sheet.
      sprite->texId = picture;
      Lib::DrawSprite(g, x, y, RESBOWL_SEB_BOWL, *sprite);
    } else if (sprite->texId == LAYER_SHADOW && shadow == Shadow::Shown) {
      sprite->texId = kShadowPicture;
      Lib::DrawSprite(g, x, y, RESBOWL_SEB_BOWL, *sprite);
    }
  }
}

Rect Bowl::GetOpening() {
  constexpr int kLayer = 2;
  const Seb& sheet = Lib::GetSeb(RESBOWL_SEB_BOWL);
  const Sprite opening = sheet.GetSprite(0, kLayer).value_or(Sprite());
  return {opening.x, opening.y, opening.width, opening.height};
}

void Bowl::DrawServed(Graphics& g, int x, int y, const Meal& meal) const {
  constexpr int kBowlLayer = 0, kFirstMealLayer = 1;
  constexpr int kBackRow = 2, kFrontRow = 4;
  const Seb& sheet = Lib::GetSeb(RESBOWL_SEB_MINI_BOWL);
  if (auto bowl = sheet.GetSprite(0, kBowlLayer)) {
    bowl->texId = miniImgID_;
    Lib::DrawSprite(g, x, y, RESBOWL_SEB_MINI_BOWL, *bowl);
  }
  // An empty bowl shows no toppings either, whatever the meal lists.
  if (meal.soup == -1) return;
  // Layers 1 to 3 belong to SOUP, RAMEN and RIVAL_RAMEN, so the order of Kind must not change.
  if (auto inside = sheet.GetSprite(0, kFirstMealLayer + meal.kind)) {
    // The soups lie side by side in the picture: base 3 at a width of 12 starts 36 further right.
    inside->u += meal.soup * inside->width;
    Lib::DrawSprite(g, x, y, RESBOWL_SEB_MINI_BOWL, *inside);
  }
  // Of five toppings two go to the back row and three to the front one, which is drawn later and
  // so covers the back.
  const size_t behind = meal.toppings.size() / 2;
  DrawMiniToppings(g, x, y + kBackRow, meal.toppings.first(behind));
  DrawMiniToppings(g, x, y + kFrontRow, meal.toppings.subspan(behind));
}

}  // namespace brothwick::data
