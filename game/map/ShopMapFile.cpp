#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"

// How a map is read from its file.

namespace brothwick {

using data::StringArrayStream;

Ref<ShopMap> ShopMap::Create(Mode mode, int index) {
  const JarInflater pack(RecordStore(RS_RESOURCE).ReadRecord(RSRES_SHOP_MAP));
  Ref<ShopMap> map = MakeRef<ShopMap>();
  map->mode_ = mode;
  StringArrayStream::ReadFile(pack, pack.ReadLines(u"list.inf")[index],
                              [&](StringArrayStream& lines) {
                                map->ReadCells(lines);
                                map->ReadStores(lines);
                              });
  if (mode == MODE_MAIN) map->SetMainShop(*DataTables::GetInstance().storeDataList_[0]);
  return map;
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
  }
}

void ShopMap::ReadStores(StringArrayStream& lines) {
  for (int left = lines.GetInt(); left > 0; left--) {
    StringArrayStream columns = lines.GetStringArrayStream();
    const int kind = columns.GetInt(), column = columns.GetInt();
    BuildStore({column, columns.GetInt()}, *DataTables::GetInstance().storeDataList_[kind]);
  }
}

}  // namespace brothwick
