#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "game/data/ChipModel.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/MapLayers.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"

namespace brothwick {
namespace {

using data::ChipModel;
using data::StoreParts;

// Things are sorted by their cell, the nearest of those that they cover, and there by the line on
// which they stand.
int GetCellDepth(Point cell, Size size = {1, 1}) {
  return (cell.X + cell.Y + 2 - size.Width - size.Height) * MapBase::CHIP_H;
}

// Calls back with each upright layer and its depth.
template <class Visit>
void ForEachUpright(const Seb& sheet, int frame, int cellDepth, Point place, Visit visit) {
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    if (const auto line = MapLayers::GetSortLine(sheet, frame, layer)) {
      visit(layer, cellDepth + place.Y + *line);
    }
  }
}

void RegistModel(ZSortList& list, const ShopChip& chip) {
  const ChipModel& model = chip.GetModel();
  const int seb = model.GetSebID(chip.angle_);
  const ResourceManager& pack = model.GetResource();
  const Point place = MapBase::GetCellPos(chip.cell_);
  const int cellDepth = GetCellDepth(chip.cell_, {model.sizeW_, model.sizeH_});
  ForEachUpright(pack.GetSeb(seb), 0, cellDepth, place, [&](int layer, int depth) {
    list.InsertGameObject(
        {depth, place.X, place.Y, GameObject::Picture{&pack, seb, 0, layer}, model.IsShopOut()});
  });
}

// The parts of a shop that stand in one of its cells.
class StoreCell {
 public:
  StoreCell(ZSortList& list, const ShopChip& chip)
      : list_(list),
        store_(*chip.store_),
        place_(MapBase::GetCellPos(chip.cell_)),
        cellDepth_(GetCellDepth(chip.cell_)),
        look_(StoreParts::GetLook(store_.info_->pattern_)) {}

  void Regist() const {
    if (store_.objType_ != StoreParts::TYPE_NONE) {
      RegistPart(store_.objType_, store_.objFrame_, place_);
    }
    if (store_.equip_) RegistEquip(*store_.equip_);
    if (store_.wallFrame_ != -1) {
      const bool isKitchen = store_.floorType_ == StoreParts::TYPE_KITCHEN_FLOOR;
      RegistPart(isKitchen ? StoreParts::TYPE_KITCHEN_WALL : StoreParts::TYPE_WALL,
                 store_.wallFrame_, place_);
    }
    for (const ShopChip::Store::Chair& chair : store_.chair_) {
      RegistPart(StoreParts::TYPE_CHAIR, 0, chair.place_);
    }
  }

 private:
  void RegistPart(StoreParts::Type type, int frame, Point place) const {
    const StoreParts::Sheet seb =
        type == StoreParts::TYPE_COUNTER ? StoreParts::SEB_COUNTER_ONLY : StoreParts::GetSeb(type);
    const Seb& sheet = ResourcePacks::GetInstance().resStoreParts_->GetSeb(seb);
    ForEachUpright(sheet, frame, cellDepth_, place, [&](int layer, int depth) {
      list_.InsertGameObject(
          {depth, place.X, place.Y, GameObject::StorePart{{type, frame, layer}, look_}});
    });
  }

  // Between the appliance's own layers lie the places for its pots.
  void RegistEquip(ShopChip::Equip& equip) const {
    const ResourceManager& pack = *ResourcePacks::GetInstance().resStoreEquip_;
    const Seb& sheet = pack.GetSeb(equip.seb_);
    int pot = 0;
    ForEachUpright(sheet, 0, cellDepth_, place_, [&](int layer, int depth) {
      const Sprite sprite = *sheet.GetSprite(0, layer);
      if (layer == 0 || !ShopChip::Equip::IsPlace(sprite)) {
        list_.InsertGameObject(
            {depth, place_.X, place_.Y, GameObject::Picture{&pack, equip.seb_, 0, layer}});
      } else if (pot < equip.objects_.Size()) {
        const Point foot = place_ + Point{sprite.x + sprite.width / 2, sprite.y + sprite.height};
        list_.InsertGameObject({depth, foot.X, foot.Y, Ptr<MapFigure>(&equip.objects_[pot++])});
      }
    });
  }

  ZSortList& list_;
  ShopChip::Store& store_;
  const Point place_;
  const int cellDepth_;
  const StoreParts::Look look_;
};

void DrawGround(Graphics& g, Point place, const ShopChip& chip, const MapLight& light) {
  const ChipModel& model = chip.GetModel();
  const int seb = model.GetSebID(chip.angle_);
  const ResourceManager& pack = model.GetResource();
  const Seb& sheet = pack.GetSeb(seb);
  if (model.IsShopOut()) {
    light.ShineOutdoors(g);
  } else {
    light.ShineIndoors(g);
  }
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    if (!MapLayers::IsFlat(sheet, 0, layer)) continue;
    pack.DrawSeb(g, place.X, place.Y, seb, 0, layer);
  }
  Lib::ClearBlendColor(g);
}

// At night the lights are out, but not in the kitchen.
void DrawFloor(Graphics& g, const ShopChip& chip, const MapLight& light) {
  const Point place = MapBase::GetCellPos(chip.cell_);
  const StoreParts::Type floor = chip.store_->floorType_;
  if (floor != StoreParts::TYPE_KITCHEN_FLOOR) light.ShineIndoors(g);
  StoreParts::DrawSample(g, place.X, place.Y, {floor},
                         StoreParts::GetLook(chip.store_->info_->pattern_));
  Lib::ClearBlendColor(g);
}

bool IsSeen(const Rect& picture, const Rect& view) {
  return picture.Left() < view.Right() && view.Left() < picture.Right() &&
         picture.Top() < view.Bottom() && view.Top() < picture.Bottom();
}

}  // namespace

// The walls reach above the floor, and the front row on the left has none.
Rect ShopMap::GetMainShopView(Size view) const {
  constexpr int kWallHeight = 44;
  const Rect shop = stores_[0]->area_;
  const Point first = GetCellPos({shop.Left(), shop.Top()});
  const Point last = GetCellPos({shop.Right(), shop.Bottom()});
  return {(first.X + last.X + CHIP_W + STEP_X - view.Width) / 2,
          (first.Y + last.Y - kWallHeight - view.Height) / 2, view.Width, view.Height};
}

// Beyond its edge the map goes on as it ends.
void ShopMap::DrawOffScreen(Graphics& g, const Rect& view, const MapLight& light) const {
  constexpr int kBeyond = 20;  // cells
  for (int y = -kBeyond; y < size_.Height + kBeyond; y++) {
    for (int x = -kBeyond; x < size_.Width + kBeyond; x++) {
      const Point place = GetCellPos({x, y});
      if (!IsSeen({place.X, place.Y, CHIP_W, CHIP_H}, view)) continue;
      const int column = std::clamp(x, 0, size_.Width - 1);
      const int row = std::clamp(y, 0, size_.Height - 1);
      const ShopChip& chip = mapchips_[row * size_.Width + column];
      if (chip.store_ && chip.store_->HasFloor()) {
        DrawFloor(g, chip, light);
      } else {
        DrawGround(g, place, chip, light);
      }
    }
  }
}

void ShopMap::RegistZSort(ZSortList& list, const Rect& view) const {
  constexpr int kSide = 60, kTop = 100;  // by which a picture may reach beyond its cell
  for (const ShopChip& chip : mapchips_) {
    const Point place = GetCellPos(chip.cell_);
    if (!IsSeen({place.X - kSide, place.Y - kTop, CHIP_W + 2 * kSide, CHIP_H + kTop}, view))
      continue;
    if (chip.store_) {
      StoreCell(list, chip).Regist();
    } else {
      RegistModel(list, chip);
    }
  }
}

}  // namespace brothwick
