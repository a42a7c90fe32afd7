/*
 * Keeps the cells of a map row by row in one array, and saves and loads them together with its
 * shops. Load has to read in the order in which Save writes. What is not saved is rebuilt on the
 * way: SetSize gives the cells their positions, CoverArea ties cells to the building above them,
 * and UpdataMapInfo runs once everything is in place.
 */
#include "game/map/ShopMap.h"

#include "framework/io/SaveArchive.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"

namespace brothwick {

void ShopMap::SetSize(Size cells) {
  constexpr int kMost = 128;  // a side
  // Load passes on a size from the save, so it is checked before memory is taken for it: at most
  // 128 * 128 = 16384 cells.
  if (std::min(cells.Width, cells.Height) < 1 || std::max(cells.Width, cells.Height) > kMost) {
    throw FormatException(u"A map cannot have this size");
  }
  size_ = cells;
  mapchips_ = Array<ShopChip>(cells.Width * cells.Height);
  for (int i = 0; i < mapchips_.Length(); i++) {
    // The reverse of the index in GetMapChip: at a width of 10, cell 23 is column 3 of row 2, and
    // 2 * 10 + 3 leads back.
    mapchips_[i].cell_ = {i % cells.Width, i / cells.Width};
  }
}

Ptr<ShopChip> ShopMap::GetMapChip(Point cell) {
  if (!Rect{0, 0, size_.Width, size_.Height}.Contains(cell)) return nullptr;
  return &mapchips_[cell.Y * size_.Width + cell.X];
}

Ptr<const ShopChip> ShopMap::GetMapChip(Point cell) const {
  return const_cast<ShopMap&>(*this).GetMapChip(cell);
}

// The part of a building that would lie beside the map is missing.
void ShopMap::CoverArea(ShopChip& chip) {
  // The chip must own a building. The other cells only refer to it through building_.
  ShopBuild& building = *chip.ownBuilding_;
  building.parentChip_ = &chip;
  building.area_ = ShopBuild::GetArea(building.GetModel(), chip.cell_, chip.angle_);
  for (int y = building.area_.Top(); y < building.area_.Bottom(); y++) {
    for (int x = building.area_.Left(); x < building.area_.Right(); x++) {
      if (const Ptr<ShopChip> covered = GetMapChip({x, y})) covered->building_ = &building;
    }
  }
}

void ShopMap::Save(SaveArchive& archive) {
  archive(mode_, size_.Width, size_.Height);
  for (ShopChip& chip : mapchips_) archive(chip);
  archive(cursor_.X, cursor_.Y);
  archive.List(stores_);
}

void ShopMap::Load(LoadArchive& archive) {
  Size size;
  archive(mode_, size.Width, size.Height);
  SetSize(size);
  const auto& floors = DataTables::GetInstance().chipModelList_;
  for (ShopChip& chip : mapchips_) {
    archive(chip);
    if (!floors.HasIndex(chip.floorIndex_)) chip.floorIndex_ = -1;
    if (chip.store_) chip.store_->LoadFinal(chip);
  }
  // building_ is not saved, so it is worked out from the owning cells once all of them are read.
  for (ShopChip& chip : mapchips_) {
    if (chip.ownBuilding_) CoverArea(chip);
  }
  archive(cursor_.X, cursor_.Y);
  stores_.RemoveAllElements();
  for (int left = archive.Read<int>(); left > 0; left--) {
    const Ref<StoreInfo> store = MakeRef<StoreInfo>();
    // The shop is given this map to load from, so the cells are read before it.
    store->Load(archive, *this);
    stores_.AddElement(store);
  }
  UpdataMapInfo();
}

void ShopMap::LoadFinal() {
  for (const Ref<StoreInfo>& store : stores_) store->LoadFinal();
}

}  // namespace brothwick
