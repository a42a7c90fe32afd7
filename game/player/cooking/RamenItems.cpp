#include "game/player/cooking/RamenItems.h"

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/ItemData.h"

namespace brothwick {
namespace {

using data::ItemData;

ItemData::Limit GetLimit(const ItemData& item, const RamenRecipe& ramen) {
  const ItemParam param = item.GetRamenItemType();
  RamenRecipe plain = ramen;
  plain.itemParam_[param] = 0;
  return item.GetRamenItemTypeLimit(DataTables::GetInstance().itemList_, plain.GetItemParam(param));
}

// Gives how much of the gain it keeps. Where the value can't follow, that is nothing.
int Change(RamenRecipe& ramen, ItemParam param, int gain, const ItemData::Limit& limit) {
  int& sum = ramen.itemParam_[param];
  const int before = ramen.GetItemParam(param);
  gain = gain < 0 ? std::max(gain, std::min(limit.lower - sum, 0))
                  : std::min(gain, std::max(limit.upper - sum, 0));
  sum += gain;
  if (ramen.GetItemParam(param) != before) return gain;
  sum -= gain;
  return 0;
}

}  // namespace

int UseRamenItem(ItemData& item, int pieces, RamenRecipe& ramen) {
  const ItemParam param = item.GetRamenItemType();
  const ItemData::Limit limit = GetLimit(item, ramen);
  int gain = 0;
  for (int left = std::min(pieces, item.GetNum()); left > 0; left--) {
    if (ForeseeRamenItem(item, ramen) == 0) break;
    item.Add(-1);
    gain += Change(ramen, param, item.GetRamenEffect(), limit);
  }
  return gain;
}

int ForeseeRamenItem(const ItemData& item, const RamenRecipe& ramen) {
  RamenRecipe changed = ramen;
  const int most = item.LowersRamen() ? -item.ramenEffect_[1] : item.ramenEffect_[1];
  const int gain = Change(changed, item.GetRamenItemType(), most, GetLimit(item, ramen));
  return (gain > 0) - (gain < 0);
}

}  // namespace brothwick
