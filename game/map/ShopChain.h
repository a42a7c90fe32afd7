#pragma once

#include "game/company/Company.h"
#include "game/map/EconomyRoulette.h"
#include "game/map/PlayerShows.h"
#include "game/map/ReviewRun.h"
#include "game/map/RivalSite.h"

namespace brothwick {

class ShopMap;
class StoreInfo;

namespace data {
class ToppingMaterial;
}

// The company with its shops on both maps, and what goes on around them: trends, reviews, rivals.
class ShopChain : public Company {
 public:
  static ShopChain& GetInstance();  // throws while no game is played

  Vector<Ref<ShopMap>> GetShopMaps() const;  // the street, and the lane once it is open
  Vector<Ref<StoreInfo>> GetShops() const;   // of the company, on all maps
  Ptr<ShopMap> GetMap(int mode) const;       // a ShopMap::Mode; none for other numbers
  void MapFrame();                           // every tick
  void MapOneHourProcess();                  // every hour of the game
  StoreInfo& GetMainShopInfo() const;
  int GetMuseumAllPoplar() const;  // how well known the lane is

  Ptr<const data::Economy> GetEconomy() const final { return economy_.GetEconomy(); }

  // Whoever is about to talk of a ramen uses its new name, too.
  void RenameRamen(RamenRecipe& ramen, const String& name);

  // Rivals on the lane.
  bool IsEnableEnemyStore() const;
  std::optional<RivalSite> AddRivalStore();  // once a day: the one who opens now
  std::optional<RivalSite> AddSentRival();   // once a tick: the one whom the story has sent
  int GetRivalImpact(RamenParam param) const final;
  int GetRivalImpact(SoupParam base) const final;

  Ref<ShopMap> mainShopMap_, museumShopMap_;
  int mapFocus_ = 0;  // the map in view, a ShopMap::Mode
  static constexpr int kLargestMainShop = 3;
  int mainShopScale_ = 0;  // a row of StoreData, up to the largest one

  EconomyRoulette economy_;
  ReviewRun review_;
  PlayerShows shows_;

  // The last sale, for the line that tells of it.
  struct TakingInfo {
    Ptr<const StoreInfo> store;
    Ref<RamenRecipe> ramen;  // or a topping
    Ptr<const data::ToppingMaterial> topping;
  };
  TakingInfo takingInfo_;

 protected:
  ShopChain() = default;
  ~ShopChain() = default;
};

}  // namespace brothwick
