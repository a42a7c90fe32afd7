#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/data/StringArrayStream.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/People.h"

// How the main shop moves to another street or becomes larger.

namespace brothwick {
namespace {

// What a shop takes along. All else begins anew.
class Removal {
 public:
  // Appliances for which the next shop has no room stay, and so come back into stock.
  Removal(StoreInfo& shop, int room)
      : menu_(std::exchange(shop.menu_, {})), sideMenu_(std::exchange(shop.sideMenu_, {})) {
    for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
      staff_.AddElement({clerk->clerk_, clerk->mainCategory_, clerk->cookCategory_});
    }
    for (const Ptr<ShopChip>& chip : shop.equipChips_) {
      if (equip_.Size() == room) break;
      equip_.AddElement(chip->store_->equip_->modelID_);
      chip->store_->equip_->Rebuild(-1);
    }
  }

  void Unpack(const StoreInfo& old, StoreInfo& shop) const {
    for (int i = 0; i < shop.equipChips_.Size(); i++) {
      shop.equipChips_[i]->store_->equip_->Rebuild(equip_.HasIndex(i) ? equip_[i] : -1);
    }
    for (const Post& post : staff_) {
      HumanClerk& clerk = shop.AddClerk(*post.clerk);
      clerk.mainCategory_ = post.main;
      clerk.cookCategory_ = post.cook;
    }
    for (const Ref<RamenRecipe>& recipe : menu_) recipe->SetParent(&shop);
    shop.menu_ = menu_;
    shop.sideMenu_ = sideMenu_;
    shop.pattern_ = old.pattern_;
    shop.bowlIndex_ = old.bowlIndex_;
    shop.monthly_ = old.monthly_;  // nobody is paid twice for having moved
    shop.oldMonthly_ = old.oldMonthly_;
    shop.popularValue_ = old.popularValue_;
    shop.popularStep_ = old.popularStep_;
    shop.popularFrame_ = old.popularFrame_;
    shop.popularScr_ = old.popularScr_;
  }

 private:
  struct Post {
    Ptr<Clerk> clerk;
    HumanClerk::Category main;
    HumanClerk::CookCategory cook;
  };

  const Vector<Ref<RamenRecipe>> menu_;
  const Vector<Ptr<data::ToppingMaterial>> sideMenu_;
  Vector<Post> staff_;
  Vector<int> equip_;  // rows of StoreEquip
};

}  // namespace

// First comes all that can fail. Whoever was on the street is gone; new guests find the new shop.
// Older games have a street with less room for it, so it is read even if the shop stays there.
void ShopMap::MoveMainShop(const data::Region& region, int lv) {
  const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[lv];
  ShopMap next;
  ReadFile(region.mapID_, [&](data::StringArrayStream& lines) { next.ReadCells(lines); });
  const Point place = next.GetMainShopPlace(kind);
  const int room = kind.GetModel()->equip_.Size();

  People::GetInstance().RemoveCustomers(*this);
  const Ref<StoreInfo> old = stores_[0];
  const Removal removal(*old, room);
  DestructStore(*old);
  std::swap(size_, next.size_);
  std::swap(mapchips_, next.mapchips_);
  removal.Unpack(*old, BuildStore(place, kind));
  UpdataMapInfo();
  RestCursor();
}

}  // namespace brothwick
