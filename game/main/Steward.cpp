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

namespace brothwick {
namespace {

using LaneShops::Farewell;

template <class... Answers>
struct Either : Answers... {
  using Answers::operator()...;
};

// He pays for a branch as long as there is money.
void Close(const MonthClose::Leaving& leaving) {
  StoreInfo& shop = *leaving.store;
  switch (leaving.why) {
    case MonthClose::Leaving::BRANCH_WITHOUT_MONEY:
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

// Most scenes only tell something. What is left here changes the game.
void Steward::Answer(const WorldScene& scene) {
  Player& player = Player::GetInstance();
  std::visit(
      Either{
          [&](const data::StoryScene& story) {
            if (const Get* const reward = std::get_if<Get>(&story)) player.TakeReward(*reward);
            if (const auto* const arrival = std::get_if<data::ArrivalScene>(&story)) {
              player.TakeArrival(*arrival);
            }
            if (std::holds_alternative<data::LaneScene>(story)) {
              player.museumShopMap_->OpenFirstBranch();
            }
          },
          [&](RankUpScene) { player.TakeRankUp(); },
          [&](const InvestEndScene& end) { Investing::Finish(*end.plan); },
          [&](const RivalScene& rival) { LaneShops::OpenRival(rival.site); },
          [&](ContestScene contest) {
            if (contest == ContestScene::Result) Contesting::Judge();
          },
          [&](ClearPointScene) { AppData::GetInstance().FinishGame(); },
          [&](const MonthEndScene& end) {
            for (const MonthClose::Leaving& leaving : end.report.leaving) Close(leaving);
          },
      },
      scene);
}

void Steward::Tick() {
  for (const WorldScene& scene : World::Tick().scenes) Answer(scene);
  Popups::GetInstance() = {};
  MapEffects::GetInstance() = {};
}

}  // namespace brothwick
