#pragma once

#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/RamenCalc.h"
#include "game/drawing/LibMath.h"
#include "game/main/Steward.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {

// A game without screens: a new company whose main shop sells one ramen. The same seed brings the
// same days.
class BusyGame {
 public:
  explicit BusyGame(int64_t seed = 1) {
    host.Start(application);
    LoadGameData();
    game.LoadSystem();
    Lib::SetSeed(seed);
    game.NewGame({});
    game.player_->EventFlagOn(FLAG_OPEN_CREATE);
    GetShop().AddMenu(MakeRamen());
  }

  // The first bowl that a beginner can cook, out of packets, or one that is better.
  static Ref<RamenRecipe> MakeRamen(int better = 0) {
    const DataTables& tables = DataTables::GetInstance();
    const auto noodles = NoodlesRecipe::Open(*tables.instandNoodlesList_[0]);
    const auto soup = SoupRecipe::Open(*tables.instantSoupList_[0]);
    const Ref<RamenRecipe> ramen = MakeRef<RamenRecipe>(noodles, soup);
    for (int i = 0; i < PARAM_END; i++) {
      const auto param = static_cast<RamenParam>(i);
      ramen->param_[i] = better;
      for (const auto& calc : tables.ramenCalcList_) {
        for (int type = 0; type <= data::RamenCalc::NOODLES_FORM; type++) {
          ramen->param_[i] +=
              calc->GetSum(param, data::RamenCalc::NoodlesType{type}, soup.param_, noodles.params_);
        }
      }
    }
    return ramen;
  }

  static StoreInfo& GetShop() { return Player::GetInstance().GetMainShopInfo(); }
  static const auto& GetGuests() { return People::GetInstance().GetCustomers(); }

  static bool IsEating(const Ref<HumanCustomer>& guest) {
    using EatOrder = HumanCustomer::EatOrder;
    return guest->Does<EatOrder>() && guest->GetFirstScript<EatOrder>().step == EatOrder::EAT;
  }
  // None while nobody there has his bowl.
  static Ref<HumanCustomer> FindEater(const StoreInfo& shop) {
    for (const Ref<HumanCustomer>& guest : GetGuests()) {
      if (guest->GetVisitStore().get() == &shop && IsEating(guest)) return guest;
    }
    return nullptr;
  }

  static void Run(int ticks) {
    for (int tick = 0; tick < ticks; tick++) Steward::Tick();
  }
  // False when that does not happen within a month.
  template <class Condition>
  static bool RunUntil(Condition isTrue) {
    constexpr int kMost = 8000;
    for (int tick = 0; tick < kMost; tick++) {
      if (isTrue()) return true;
      Steward::Tick();
    }
    return false;
  }

  TestHost host;
  TestGame application;
  AppData& game = AppData::GetInstance();
};

}  // namespace brothwick
