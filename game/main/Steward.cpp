/*
 * Plays a tick of the world without screens and answers the scenes it brings, in their order and
 * before the caller gets them. Answer picks the reply by the type that the variant holds; story
 * scenes go on to Take, and the shops that leave at a month's end go to Close. What Tick returns
 * is already settled, so it must not be answered again.
 */
#include "game/main/Steward.h"

#include "game/data/Invest.h"
#include "game/drawing/Popups.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/Contesting.h"
#include "game/player/Investing.h"
#include "game/player/LaneShops.h"
#include "game/player/Player.h"
#include "game/player/Spoils.h"
#include "game/records/AppData.h"
#include "runtime/util/Either.h"

namespace brothwick {
namespace {

using LaneShops::Farewell;

// The named types win over the generic lambda, which swallows the rest. A new kind of story scene
// therefore compiles without a word and does nothing here until it gets a line of its own.
void Take(const data::StoryScene& story) {
  Player& player = Player::GetInstance();
  std::visit(Either{[&](const Get& reward) { player.TakeReward(reward); },
                    [&](const data::ArrivalScene& arrival) { player.TakeArrival(arrival); },
                    [&](data::LaneScene) { player.museumShopMap_->OpenFirstBranch(); },
                    [](const auto&) {}},  // only tells something, or needs a cook
             story);
}

void Close(const MonthClose::Leaving& leaving) {
  StoreInfo& shop = *leaving.store;
  switch (leaving.why) {
    case MonthClose::Leaving::BRANCH_WITHOUT_MONEY:
      // Closes only when Keep returns false.
      if (!LaneShops::Keep(shop)) LaneShops::Close(shop);
      return;
    case MonthClose::Leaving::RIVAL_BEATEN:
      LaneShops::SayFarewell(shop, Farewell::IsBroke);
      Spoils::Take(shop);
      return;
    case MonthClose::Leaving::RIVAL_SATISFIED:
      LaneShops::SayFarewell(shop, Farewell::HasEnough);
      LaneShops::Close(shop);
      return;
  }
}

}  // namespace

void Steward::Answer(const WorldScene& scene) {
  std::visit(Either{[](const data::StoryScene& story) { Take(story); },
                    [](RankUpScene) { Player::GetInstance().TakeRankUp(); },
                    [](const InvestEndScene& end) { Investing::Finish(*end.plan); },
                    [](const RivalScene& rival) { LaneShops::OpenRival(rival.site); },
                    [](ContestScene contest) {
                      // An Entry passes without an answer. World brings a Result only while the
                      // player's contestEntryIndex_ is not -1.
                      if (contest == ContestScene::Result) Contesting::Judge();
                    },
                    [](ClearPointScene) { AppData::GetInstance().FinishGame(); },
                    [](const MonthEndScene& end) {
                      for (const auto& leaving : end.report.leaving) Close(leaving);
                    }},
             scene);
}

Vector<WorldScene> Steward::Tick() {
  Vector<WorldScene> scenes = World::Tick().scenes;
  for (const WorldScene& scene : scenes) Answer(scene);
  // Cleared after the answers, so that whatever they pop up goes too.
  Popups::GetInstance() = {};
  MapEffects::GetInstance() = {};
  return scenes;
}

}  // namespace brothwick
