/*
 * Turns a ramen into soul points, experience or items, credits them to the company at once and
 * removes the ramen from its book. Analyze draws the yield by DrawAmount or DrawItems, and its
 * result only reports what has already been credited. HasRareTopping and TakeOffToppings stand
 * apart from that path: Analyze calls neither, so a caller who wants toppings back has to take
 * them off beforehand.
 */
#include "game/player/cooking/Laboratory.h"

#include <algorithm>

#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"

namespace brothwick {

using data::ItemData;

Laboratory::Result Laboratory::Analyze(const Ref<RamenRecipe>& ramen, Yield yield) {
  Player& player = Player::GetInstance();
  Result result{.yield = yield};
  if (yield == ITEMS) {
    result.items = DrawItems(*ramen);
    for (const Ptr<ItemData> item : result.items) item->Add(1);
  } else {
    result.amount = DrawAmount(*ramen, yield);
    if (yield == SOUL_POINTS) player.AddResearchPoint(result.amount);
    if (yield == EXPERIENCE) player.AddManagementExp(result.amount);
  }
  player.ramenRecipe_.RemoveElement(ramen);
  return result;
}

int Laboratory::DrawAmount(const RamenRecipe& ramen, Yield yield) {
  constexpr int kMostPoints = 999;
  const bool isExp = yield == EXPERIENCE;
  const int worth =
      ramen.GetAnalysPoint(isExp ? RamenRecipe::ANALYSIS_EXP : RamenRecipe::ANALYSIS_POINT);
  if (worth < 1) return 0;
  const int amount = Lib::GetRatioValue(worth, 80, 120);
  return isExp ? amount : std::min(amount, kMostPoints);
}

// The better the ramen, the more of them.
Vector<Ptr<ItemData>> Laboratory::DrawItems(const RamenRecipe& ramen) {
  constexpr int kMost = 5, kTries = 1000;
  Vector<Ptr<ItemData>> prizes, drawn;
  for (const auto& item : DataTables::GetInstance().itemList_) {
    if (item->fortuneRatio_ > 0) prizes.AddElement(item.get());
  }
  int sum = 0;
  for (int i = 0; i < PARAM_END; i++) sum += ramen.GetParam(static_cast<RamenParam>(i));
  // An average value of 320 gives 320 / 150 + 1 = 3 draws, and from 600 on it is 5.
  const int draws = std::min(sum / PARAM_END / 150 + 1, kMost);
  for (int draw = 0; draw < draws; draw++) {
    // A refused prize leads to another pick, so fortuneRatio_ works as a weight. The limit ends a
    // search that finds nothing, and without prizes it is 0, which skips the pick from an empty
    // list.
    for (int left = prizes.Size() * kTries; left > 0; left--) {
      const Ptr<ItemData> prize = prizes[Lib::Random(prizes.Size())];
      if (Lib::GetRand(0, 100) >= prize->fortuneRatio_) continue;
      drawn.AddElement(prize);
      break;
    }
  }
  return drawn;
}

bool Laboratory::HasRareTopping(const RamenRecipe& ramen) {
  return std::ranges::any_of(ramen.topping_, [](const RamenRecipe::Topping& topping) {
    return !topping.GetMaterial().IsOnSale();
  });
}

void Laboratory::TakeOffToppings(RamenRecipe& ramen) {
  while (!ramen.topping_.IsEmpty()) {
    ramen.RemoveTopping(ramen.topping_.Size() - 1, RamenRecipe::FullStock::Loses);
  }
}

}  // namespace brothwick
