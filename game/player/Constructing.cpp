/*
 * Checks the place, then the purse, then the stock, and builds only after all three, so a refusal
 * leaves map, money and stock as they were.
 */
#include "game/player/Constructing.h"

#include "game/data/ChipModel.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {

using data::ChipModel;

bool Constructing::CanStand(const ShopMap& map, const ChipModel& model, Point cell, int angle) {
  if (model.type_ != ChipModel::TYPE_ENTRANCE) return map.CheckBuild(model, cell, angle);
  // An entrance does not go through CheckBuild; its cell has to lie in the area the map names for
  // this angle.
  return map.GetEntranceBuildPos(angle).Contains(cell);
}

Constructing::Result Constructing::Build(ShopMap& map, ChipModel& model, Point cell, int angle) {
  Player& player = Player::GetInstance();
  if (!CanStand(map, model, cell, angle)) return Result::NoRoom;
  if (player.GetMoney() < model.buildCost_) return Result::TooExpensive;
  // The stock counts where noNumLimit_ is set: it is checked here, and one piece goes after
  // building.
  if (model.noNumLimit_ && model.GetNum() < 1) return Result::OutOfStock;
  map.Build(cell, model.id_, angle);
  player.AddMoney(MONEY_TYPE_OTHER, -model.buildCost_);
  if (model.noNumLimit_) model.Add(-1);
  return Result::Done;
}

}  // namespace brothwick
