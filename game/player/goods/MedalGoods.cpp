/*
 * Lists the goods that medals buy and carries out a purchase as one step. Buy checks price and
 * room first, then notes the old state, changes player and stock in memory and calls the caller's
 * save. If that throws, the noted state is put back and the exception goes on to the caller.
 */
#include "game/player/goods/MedalGoods.h"

#include <algorithm>

#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/MedalItem.h"
#include "game/player/Player.h"

namespace brothwick::MedalGoods {
namespace {

using data::ItemData, data::MedalItem;

constexpr int kFastTime = 600, kMostFastTime = 18'000;  // seconds

// Fast time must fit in whole: with 17400 seconds left another 600 just reach the limit of 18000,
// with 17401 the purchase is refused. For other goods one present without room is enough to refuse
// them all.
bool HasRoom(const MedalItem& goods) {
  if (goods.type_ == MedalItem::TYPE_HIGH_SPEED) {
    return Player::GetInstance().highSpeedTime_ + kFastTime <= kMostFastTime;
  }
  return std::ranges::all_of(GetPresents(goods), [](const Get& present) {
    return DataTables::GetInstance().itemList_[present.index]->AddCheck(present.num);
  });
}

void HandOver(MedalItem& goods) {
  Player& player = Player::GetInstance();
  for (const Get& present : GetPresents(goods)) player.TakeReward(present);
  if (goods.type_ == MedalItem::TYPE_HIGH_SPEED) {
    player.highSpeedTime_ += kFastTime;
    player.isHighSpeedEnabled_ = false;  // the player says when
  }
  player.AddMedal(MEDAL_ADD_GAME, -goods.price_);
  goods.buyCount_++;
}

}  // namespace

Vector<Ptr<MedalItem>> GetOffer() {
  const int rank = Player::GetInstance().GetStaminaRank();
  Vector<Ptr<MedalItem>> offer;
  for (const auto& goods : DataTables::GetInstance().medalList_) {
    if (goods->IsListUp(rank)) offer.AddElement(goods.get());
  }
  // Stable, so goods with the same sortID_ stay in the order of the table.
  std::ranges::stable_sort(offer, {}, [](const Ptr<MedalItem>& goods) { return goods->sortID_; });
  return offer;
}

Vector<Get> GetPresents(const MedalItem& goods) {
  Vector<Get> presents;
  for (const Array<int>& line : goods.script_) {
    if (line[0] == MedalItem::SCR_ITEM) presents.AddElement({Get::TYPE_ITEM, line[1], line[2]});
  }
  return presents;
}

Result Buy(MedalItem& goods, const std::function<void()>& save) {
  Player& player = Player::GetInstance();
  if (player.GetMedalNum() < goods.price_) return Result::NoMedals;
  if (!HasRoom(goods)) return Result::NoRoom;

  // Copies only the PlayerBase part of the player, which is also all that is put back later.
  const PlayerBase account = player;  // medals and fast time
  const int count = goods.buyCount_;
  // Each pair holds a reference to the item in the table and a copy of its old value. All copies
  // are made before anything is handed over, so an item that is given twice still comes back
  // right.
  std::vector<std::pair<ItemData&, ItemData>> stock;
  for (const Get& present : GetPresents(goods)) {
    ItemData& item = *DataTables::GetInstance().itemList_[present.index];
    stock.emplace_back(item, item);
  }
  // Comes before the save, so that what is stored already holds the goods and the lower number of
  // medals.
  HandOver(goods);
  try {
    save();
  } catch (...) {
    static_cast<PlayerBase&>(player) = account;
    goods.buyCount_ = count;
    // The first of the pair is a reference, so this writes into the table itself.
    for (const auto& [item, before] : stock) item = before;
    throw;
  }
  return Result::Done;
}

}  // namespace brothwick::MedalGoods
