#pragma once

#include "publisher/config/PayConfig.h"
#include "publisher/sdk/SlotMap.h"

namespace brothwick {

// Something that a publisher sells for money, as its shop has it and as the game has it.
struct ShopListInfo {
  std::string registerId;  // by which both know it
  std::string type;        // of the shop
  std::string id, name, describe, icon;
  std::string number = "0", price = "0", unit = "￥";
  PayConfig::PayObject game;
};

// All that a publisher sells. What the game gives for it stands in the pay table; without one there
// is nothing to sell. The SDK tells what its shops ask for it.
class ShopListManager {
 public:
  void QVGoodsListSuccessed(const std::string& text);  // replaces the list
  Ptr<const ShopListInfo> Find(const std::string& registerId) { return goods_.Find(registerId); }

 private:
  void LoadLocalPayData();
  void UpdatePlayerGoodsDataFromBilling(const ShopListInfo& sold);
  void TakeOver(const ShopListInfo& sold);

  DataTableManager tables_;
  SlotMap<ShopListInfo, &ShopListInfo::registerId> goods_;
};

}  // namespace brothwick
