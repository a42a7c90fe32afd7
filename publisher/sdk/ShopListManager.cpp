#include "publisher/sdk/ShopListManager.h"

#include <utility>

#include "publisher/sdk/SdkTexts.h"

namespace brothwick {

// Records with "&" between them; in each a "key:value" a line.
void ShopListManager::QVGoodsListSuccessed(const std::string& text) {
  static const std::map<std::string, std::string ShopListInfo::*> kKeys = {
      {"type", &ShopListInfo::type},
      {"goods_register_id", &ShopListInfo::registerId},
      {"goods_price", &ShopListInfo::price},
      {"goods_number", &ShopListInfo::number},
      {"goods_describe", &ShopListInfo::describe},
      {"goods_id", &ShopListInfo::id},
      {"goods_icon", &ShopListInfo::icon},
      {"goods_name", &ShopListInfo::name},
      {"goods_danwei", &ShopListInfo::unit},
  };
  goods_.Clear();
  for (const std::string& record : SdkTexts::Split(text, '&')) {
    if (record.empty()) continue;
    ShopListInfo sold;
    for (const std::string& pair : SdkTexts::Split(record, '\n')) {
      const std::vector<std::string> parts = SdkTexts::Split(pair, ':');
      const auto key = kKeys.find(parts[0]);
      if (parts.size() == 2 && key != kKeys.end()) sold.*key->second = parts[1];
    }
    UpdatePlayerGoodsDataFromBilling(sold);
  }
}

void ShopListManager::LoadLocalPayData() {
  for (const PayConfig::PayObject& game : tables_.GetConfig<PayConfig>().GetGoods()) {
    goods_.Add({.registerId = game.goods_register_id, .game = game});
  }
}

void ShopListManager::UpdatePlayerGoodsDataFromBilling(const ShopListInfo& sold) {
  if (goods_.IsEmpty()) LoadLocalPayData();
  if (sold.type == "vchat" || sold.type == "zhifubao") return;  // they only carry payments
  const bool tellsUnit = sold.type == "appstore";
  if (!tellsUnit && sold.type != "googleplay") return TakeOver(sold);
  const Ptr<ShopListInfo> goods = goods_.Find(sold.registerId);
  if (!goods) return;
  const PayConfig::PayObject game = goods->game;
  *goods = sold;
  goods->game = game;
  goods->icon = game.game_icon;
  goods->number = std::to_string(game.game_num);
  if (!tellsUnit) goods->unit.clear();
}

// Other shops have names of their own. There the number tells what is sold, and from now on it goes
// by that name, unless something else has it.
void ShopListManager::TakeOver(const ShopListInfo& sold) {
  for (auto& [place, goods] : goods_.GetAll()) {
    if (std::to_string(goods.game.game_num) != sold.number) continue;
    if (goods.registerId != sold.registerId && goods_.Find(sold.registerId)) return;
    const ShopListInfo before = std::exchange(goods, sold);
    goods.game = before.game;
    goods.unit = before.unit;
    return;
  }
}

}  // namespace brothwick
