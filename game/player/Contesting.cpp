/*
 * Scores the company in contests and settles an entry. Enter notes the contest with the player,
 * and Judge later takes that note back, stores score and place in the level and starts the event
 * that fits the outcome. The score is worked out afresh from shops, clerks or regions each time it
 * is asked for. FindNearestLevel compares the open levels by the same score.
 */
#include "game/player/Contesting.h"

#include <algorithm>

#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/Region.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::Contest;

// What they have learned counts, not how fired up they are that day.
int GetSkill(const StoreInfo& shop) {
  int skill = 0;
  for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
    for (const ClerkParam param : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED}) {
      skill += clerk->clerk_->GetParam(param);
    }
  }
  return skill;
}

int GetFame(const StoreInfo& shop) {
  return shop.GetStoreParam(STORE_PARAM_POPULAR) + shop.GetStoreParam(STORE_PARAM_CHARISMA);
}

// The points of one shop come from the function passed in, so skill and fame share the walk over
// all shops.
int SumShops(int (*getPoints)(const StoreInfo&)) {
  int points = 0;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) points += getPoints(*shop);
  return points;
}

// The first place is the winner's alone, however little another one lacks.
int GetRank(const Contest::Block& level) {
  if (level.oldPoint_ >= level.clearPoint_) return 1;
  const int64_t reached = int64_t{100} * level.oldPoint_ / level.clearPoint_;  // per cent
  // With 20 in the contest and 75 of 100 points, 20 - 20 * 75 / 100 makes place 5. At 99 points
  // the sum would give 20 - 19 = 1, which is lifted to 2.
  return std::max(level.humanNum_ - static_cast<int>(level.humanNum_ * reached / 100), 2);
}

}  // namespace

int Contesting::GetScore(const Contest::Block& level) {
  switch (level.typeID_) {
    case Contest::CONTEST_CLERKS: return SumShops(GetSkill);
    case Contest::CONTEST_STORES: return SumShops(GetFame);
    case Contest::CONTEST_CUSTOMERS:
      return data::SumCustomerLevels(DataTables::GetInstance().regionList_);
  }
  return 0;
}

Vector<Ptr<Contest::Block>> Contesting::GetOpenLevels() {
  Vector<Ptr<Contest::Block>> levels;
  for (const auto& contest : DataTables::GetInstance().contestList_) {
    if (const Ptr<Contest::Block> level = contest->GetBlock()) levels.AddElement(level);
  }
  return levels;
}

Ptr<Contest::Block> Contesting::FindNearestLevel() {
  const Vector<Ptr<Contest::Block>> levels = GetOpenLevels();
  const auto getReached = [](const Ptr<Contest::Block>& level) {
    // Compared as a share of the goal, not by points missing: 30 of 60 is nearer than 100 of 200
    // plus nothing, and both beat 50 of 200. Of equal shares the first level wins.
    return static_cast<double>(GetScore(*level)) / level->clearPoint_;
  };
  const auto nearest = std::ranges::max_element(levels, {}, getReached);
  return nearest == levels.end() ? nullptr : *nearest;
}

void Contesting::Enter(const Contest::Block& level) {
  Player& player = Player::GetInstance();
  // Judge uses this number as an index into contestList_, so typeID_ has to match the row of the
  // contest.
  player.contestEntryIndex_ = level.typeID_;
  player.StartEvent(data::EV_ENTER_CONTEST_2);
}

std::optional<Contesting::Verdict> Contesting::Judge() {
  Player& player = Player::GetInstance();
  const auto& contests = DataTables::GetInstance().contestList_;
  // Reading the entry also clears it, so one entry is judged once. It is used up even if its
  // contest has no level to give any more.
  const int entered = std::exchange(player.contestEntryIndex_, -1);
  const Ptr<Contest::Block> level =
      contests.HasIndex(entered) ? contests[entered]->GetBlock() : nullptr;
  if (!level) return {};
  // Kept before the new place overwrites it, for the caller to compare.
  const int lastRank = level->oldRank_;
  level->oldPoint_ = GetScore(*level);
  // GetRank reads oldPoint_, so the score has to be stored first.
  level->oldRank_ = GetRank(*level);
  // A victory is only ever set here; a worse place does not take it back.
  if (level->oldRank_ == 1) level->clear_ = Lib::YES;
  player.StartEvent(level->IsClear() ? level->clearEvent_ : level->failedEvent_);
  return Verdict{level, lastRank};
}

}  // namespace brothwick
