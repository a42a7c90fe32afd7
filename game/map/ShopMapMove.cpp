#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/data/StringArrayStream.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/People.h"

namespace brothwick {
namespace {

struct Post {
  Ptr<Clerk> clerk;
  HumanClerk::Category main;
  HumanClerk::CookCategory cook;
};

Vector<Post> GetPosts(const StoreInfo& shop) {
  Vector<Post> posts;
  for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
    posts.AddElement({clerk->clerk_, clerk->mainCategory_, clerk->cookCategory_});
  }
  return posts;
}

// Gives their rows of StoreEquip. What the next shop has no room for goes back into stock.
Vector<int> TakeEquip(StoreInfo& shop, int room) {
  Vector<int> taken;
  for (const Ptr<ShopChip>& chip : shop.equipChips_) {
    if (taken.Size() == room) break;
    taken.AddElement(chip->store_->equip_->modelID_);
    chip->store_->equip_->Rebuild(-1);
  }
  return taken;
}

}  // namespace

// First comes all that can fail.
void ShopMap::MoveMainShop(Ptr<const data::Region> region, int lv) {
  const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[lv];
  ShopMap next;
  if (region) {
    ReadFile(region->mapID_, [&](data::StringArrayStream& lines) { next.ReadCells(lines); });
  }
  const Point place = (region ? next : *this).GetMainShopPlace(kind);
  const int room = kind.GetModel()->equip_.Size();

  People::GetInstance().RemoveCustomers(*this);
  const Ref<StoreInfo> old = stores_[0];
  const Vector<Post> posts = GetPosts(*old);
  const Vector<int> equip = TakeEquip(*old, room);
  const auto menu = std::exchange(old->menu_, {});
  const auto sideMenu = std::exchange(old->sideMenu_, {});
  DestructStore(*old);
  if (region) {
    std::swap(size_, next.size_);
    std::swap(mapchips_, next.mapchips_);
  }

  StoreInfo& shop = BuildStore(place, kind);
  for (int i = 0; i < room; i++) {
    shop.equipChips_[i]->store_->equip_->Rebuild(equip.HasIndex(i) ? equip[i] : -1);
  }
  for (const Post& post : posts) {
    HumanClerk& clerk = shop.AddClerk(*post.clerk);
    clerk.mainCategory_ = post.main;
    clerk.cookCategory_ = post.cook;
  }
  for (const Ref<RamenRecipe>& recipe : menu) recipe->SetParent(&shop);
  shop.menu_ = menu;
  shop.sideMenu_ = sideMenu;
  shop.pattern_ = old->pattern_;
  shop.bowlIndex_ = old->bowlIndex_;
  shop.monthly_ = old->monthly_;  // with the wages that hiring has just booked once more
  shop.monthly_.guestNum = 0;
  shop.popularValue_ = old->popularValue_;
  shop.popularStep_ = old->popularStep_;
  shop.popularFrame_ = old->popularFrame_;
  shop.popularScr_ = old->popularScr_;
  UpdataMapInfo();
}

}  // namespace brothwick
