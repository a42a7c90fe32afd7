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

// Gives how much of the gain it keeps: nothing where the value can go no further. Some values move
// only with every second point, so a gain may still wait for the next one to be seen.
int Change(RamenRecipe& ramen, ItemParam param, int gain, const ItemData::Limit& limit) {
  int& sum = ramen.itemParam_[param];
  const int before = ramen.GetItemParam(param), old = sum;
  sum = gain < 0 ? std::min(sum, limit.lower) : std::max(sum, limit.upper);
  const int room = ramen.GetItemParam(param) == before ? 0 : sum - old;
  gain = gain < 0 ? std::max(gain, room) : std::min(gain, room);
  sum = old + gain;
  return gain;
}

}  // namespace

int UseRamenItem(ItemData& item, int pieces, RamenRecipe& ramen) {
  const ItemParam param = item.GetRamenItemType();
  const ItemData::Limit limit = GetLimit(item, ramen);
  int gain = 0;
  for (int left = std::min(pieces, item.GetNum()); left > 0; left--) {
    if (ForeseeRamenItem(item, 1, ramen) == 0) break;
    item.Add(-1);
    gain += Change(ramen, param, item.GetRamenEffect(), limit);
  }
  return gain;
}

int ForeseeRamenItem(const ItemData& item, int pieces, const RamenRecipe& ramen) {
  RamenRecipe changed = ramen;
  const int gain = pieces * (item.ramenEffect_[0] + item.ramenEffect_[1]) / 2;
  return Change(changed, item.GetRamenItemType(), item.LowersRamen() ? -gain : gain,
                GetLimit(item, ramen));
}

}  // namespace brothwick
