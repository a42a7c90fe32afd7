#include "game/map/ShopChipEquip.h"

#include "framework/io/ResourceManager.h"
#include "game/data/DataTables.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"

namespace brothwick {
namespace {

enum PotSheet : int { SMALL_POT, MIDDLE_POT, LARGE_POT };
enum PotPlace : int { FOR_MIDDLE_POT = 51, FOR_LARGE_POT = 52 };  // as its picture

PotSheet GetPot(int place) {
  switch (place) {
    case FOR_MIDDLE_POT: return MIDDLE_POT;
    case FOR_LARGE_POT: return LARGE_POT;
    default: return SMALL_POT;
  }
}

const ResourceManager& GetPack() { return *ResourcePacks::GetInstance().resStoreEquip_; }

}  // namespace

ShopChip::Equip::Equip(int modelID, int dir) : modelID_(modelID), dir_(dir) {
  const Ptr<const data::StoreEquip> model = GetModel();
  if (!model) return;
  seb_ = model->GetSeb(dir);
  if (model->type_ != data::StoreEquip::TYPE_STOVE) return;
  const Seb& sheet = GetPack().GetSeb(seb_);
  for (int layer = 1; layer < sheet.GetLayersNum(); layer++) {
    const auto place = sheet.GetSprite(0, layer);
    if (!place || !IsPlace(*place)) continue;
    objects_.AddElement(Obj(GetPot(place->texId), model->stoveSoupStock_));
  }
}

Ptr<const data::StoreEquip> ShopChip::Equip::GetModel() const {
  if (modelID_ == -1) return nullptr;
  return DataTables::GetInstance().storeEquipList_[modelID_];
}

void ShopChip::Equip::Process() {
  for (Obj& pot : objects_) pot.Process();
}

void ShopChip::Equip::SoupCharge() {
  for (Obj& pot : objects_) pot.count_ = pot.countMax_;
}

void ShopChip::Equip::Obj::Process() {
  frame_ = (frame_ + 1) % GetPack().GetSeb(seb_).GetMaxFrame();
}

void ShopChip::Equip::Obj::Draw(Graphics& g, int x, int y) {
  enum Layer { LAYER_SOUP = 1, LAYER_STEAM };
  constexpr int kLevels = 4;  // of the soup, below each other in its picture
  const int level = std::max(0, kLevels - Lib::GetRatio(count_, countMax_) / 20);
  const Seb& sheet = GetPack().GetSeb(seb_);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    auto sprite = sheet.GetSprite(frame_, layer);
    if (!sprite || sprite->texId < 0) continue;
    if ((layer == LAYER_SOUP || layer == LAYER_STEAM) && level == kLevels) continue;
    if (layer == LAYER_SOUP) sprite->v += level * sprite->height;
    Seb::Draw(g, x, y, GetPack().img, *sprite);
  }
}

}  // namespace brothwick
