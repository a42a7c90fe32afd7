#include "game/main/GameForm.h"
#include "game/player/Player.h"
#include "game/screens/rally/RallyScreen.h"
#include "tests/game/BusyGame.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

struct Cost {
  Seconds frame{0};  // on average
  int draws = 0;     // at most
};

// A whole rally with four stands, from the shutter to the debris, in which the player does what he
// can.
Cost PlayRally() {
  constexpr int kHardest = 2;  // a row
  constexpr int kFrames = 1700, kPause = 100;
  DrawingHost host;
  TestGame game;
  host.Start(game);
  LoadGameData();
  AppData& data = AppData::GetInstance();
  data.LoadSystem();
  data.NewGame({});
  SkipStory();
  game.forms.ChangeCurrentForm(MakeRef<GameForm>());
  host.RunFrame();
  game.forms.Push(MakeRally(*data.rallyList_[kHardest], *BusyGame::MakeRamen(), 0));

  Cost cost;
  for (int frame = 0; frame < kFrames; frame++) {
    if (frame % kPause == 0) host.GetScript().Add("key 5; key 3; key 2");
    if (frame < kPause) host.GetScript().Add("key SELECT");  // through the talk
    const int before = host.GetDevice().GetDrawCount();
    cost.frame += Time([&host] {
      host.RunFrame();
      host.GetDevice().ReadTexture(0, {0, 0, 1, 1});  // waits until all is drawn
    });
    cost.draws = std::max(cost.draws, host.GetDevice().GetDrawCount() - before);
  }
  cost.frame /= kFrames;
  return cost;
}

const Cost& GetCost() {
  static const Cost cost = PlayRally();
  return cost;
}

const Benchmark kRallyFrame(Benchmark::Unit::Microseconds,
                            {{"rally_frame", [] { return GetCost().frame; }}});
const Benchmark kRallyDraws(Benchmark::Unit::Pieces,
                            {{"rally_draw_calls", [] { return Seconds(GetCost().draws); }}});

}  // namespace
}  // namespace brothwick
