/*
 * Builds a map from the packed shop record. Create opens one entry through ReadFile and hands the
 * same stream first to ReadCells and then to ReadStores, so these two must take their values in
 * the order of the file. A main map then gets its shop, and the derived data is worked out last,
 * when cells and stores are all in place.
 */
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"

// How a map is read from its file.

namespace brothwick {

using data::StringArrayStream;

Ref<ShopMap> ShopMap::Create(Mode mode, int index) {
  Ref<ShopMap> map = MakeRef<ShopMap>();
  map->mode_ = mode;
  ReadFile(index, [&](StringArrayStream& lines) {
    map->ReadCells(lines);
    map->ReadStores(lines);
  });
  if (mode == MODE_MAIN) {
    const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[0];
    map->BuildStore(map->GetMainShopPlace(kind), kind);
  }
  map->UpdataMapInfo();
  // RestCursor reads the first store, so a map without stores leaves the cursor alone.
  if (!map->stores_.IsEmpty()) map->RestCursor();
  return map;
}

// Half a cell beyond its middle.
void ShopMap::RestCursor() {
  const Rect& shop = stores_[0]->area_;
  cursor_ = GetCellCenter({shop.X, shop.Y + shop.Height / 2}) + GetCellPos({shop.Width + 1, 0}) / 2;
}

void ShopMap::ReadFile(int index, const std::function<void(StringArrayStream&)>& read) {
  const JarInflater pack(RecordStore(RS_RESOURCE).ReadRecord(RSRES_SHOP_MAP));
  // The index picks a line of the list, and that line names the entry to read.
  StringArrayStream::ReadFile(pack, pack.ReadLines(u"list.inf")[index], read);
}

void ShopMap::ReadCells(StringArrayStream& lines) {
  lines.GetInt();  // means nothing
  StringArrayStream size = lines.GetStringArrayStream();
  const int width = size.GetInt();
  SetSize({width, size.GetInt()});
  for (ShopChip& chip : mapchips_) {
    StringArrayStream columns = lines.GetStringArrayStream();
    chip.modelID_ = columns.GetInt();
    chip.coverID_ = columns.GetInt();
    chip.areaIndex_ = columns.GetInt();
    chip.baseType_ = static_cast<ShopChip::BaseType>(columns.GetInt());
    chip.angle_ = columns.GetByte();
    if (DataTables::GetInstance().chipModelList_[chip.modelID_]->IsBuild()) {
      chip.ownBuilding_ = std::make_unique<ShopBuild>(chip.modelID_, ShopBuild::Stage::Finished);
    }
  }
  // A second pass, because a building may cover cells that come later in the file than its own.
  for (ShopChip& chip : mapchips_) {
    if (chip.ownBuilding_) CoverArea(chip);
  }
}

// Each with the floor on which its guests queue, the cell beside the ticket machine first.
void ShopMap::ReadStores(StringArrayStream& lines) {
  for (int left = lines.GetInt(); left > 0; left--) {
    StringArrayStream columns = lines.GetStringArrayStream();
    const int kind = columns.GetInt(), column = columns.GetInt(), row = columns.GetInt();
    const bool isTurned = columns.GetFlag() == Lib::YES;
    StoreInfo& store =
        BuildStore({column, row}, *DataTables::GetInstance().storeDataList_[kind], isTurned);
    for (const Array<int>& floor : columns.GetDoubleArray()) {
      store.AddWaitFloor(*GetMapChip({floor[0], floor[1]}));
    }
  }
}

// Every size of the shop ends at the last cell of its plot. The front lies on the pavement below.
Point ShopMap::GetMainShopPlace(const data::StoreData& kind) const {
  // Searches from the end, so the first hit is the last cell of the plot.
  for (int i = mapchips_.Length() - 1; i >= 0; i--) {
    if (mapchips_[i].baseType_ != ShopChip::BASE_TYPE_SHOP_IN) continue;
    const Point corner = mapchips_[i].cell_;
    // With the corner at (9, 7), a shop 4 wide and 5 high begins at (6, 4). It fills columns 6 to
    // 9 and rows 4 to 8, one row below the corner.
    const Point first = corner + Point{1 - kind.width_, 2 - kind.height_};
    // These two cells are opposite corners of the shop, so if both exist, the whole of it lies on
    // the map.
    if (!GetMapChip(first) || !GetMapChip(corner + Point{0, 1})) break;
    return first;
  }
  throw FormatException(u"The map has no room for the main shop");
}

}  // namespace brothwick
