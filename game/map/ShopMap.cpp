#include "game/map/ShopMap.h"

#include "framework/io/SaveArchive.h"
#include "game/data/StoreData.h"
#include "game/map/ShopChipStore.h"
#include "game/map/StoreInfo.h"

namespace brothwick {

void ShopMap::SetSize(Size cells) {
  constexpr int kMost = 128;  // a side
  if (std::min(cells.Width, cells.Height) < 1 || std::max(cells.Width, cells.Height) > kMost) {
    throw FormatException(u"A map cannot have this size");
  }
  size_ = cells;
  mapchips_ = Array<ShopChip>(cells.Width * cells.Height);
  for (int i = 0; i < mapchips_.Length(); i++) {
    mapchips_[i].cell_ = {i % cells.Width, i / cells.Width};
  }
}

Ptr<ShopChip> ShopMap::GetMapChip(Point cell) {
  if (!Rect{0, 0, size_.Width, size_.Height}.Contains(cell)) return nullptr;
  return &mapchips_[cell.Y * size_.Width + cell.X];
}

// Every size of the shop ends at the last cell of its plot. The front lies on the pavement below.
void ShopMap::SetMainShop(const data::StoreData& data) {
  for (int i = mapchips_.Length() - 1; i >= 0; i--) {
    if (mapchips_[i].baseType_ != ShopChip::BASE_TYPE_SHOP_IN) continue;
    const Point corner = mapchips_[i].cell_;
    return BuildStore(corner + Point{1 - data.width_, 2 - data.height_}, data);
  }
}

void ShopMap::BuildStore(Point parent, const data::StoreData& data) {
  stores_.AddElement(MakeRef<StoreInfo>(*this, parent, data));
}

void ShopMap::Save(OutputStream& out) {
  SaveArchive archive(out);
  archive(mode_, size_.Width, size_.Height);
  for (ShopChip& chip : mapchips_) archive(chip);
  StreamUtil::WriteInt(out, stores_.Size());
  for (const Ref<StoreInfo>& store : stores_) archive(*store);
}

void ShopMap::Load(InputStream& in) {
  LoadArchive archive(in);
  Size size;
  archive(mode_, size.Width, size.Height);
  SetSize(size);
  for (ShopChip& chip : mapchips_) archive(chip);
  stores_.RemoveAllElements();
  for (int left = StreamUtil::ReadInt(in); left > 0; left--) {
    const Ref<StoreInfo> store = MakeRef<StoreInfo>();
    archive(*store);
    store->FindChips(*this);
    stores_.AddElement(store);
  }
}

void ShopMap::Frame() {
  for (const Ref<StoreInfo>& store : stores_) store->Process();
}

}  // namespace brothwick
