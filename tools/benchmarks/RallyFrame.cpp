#include "game/main/GameForm.h"
#include "game/player/Player.h"
#include "game/screens/world/RallyScreen.h"
#include "tests/game/BusyGame.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

// A rally in its last seconds: four stands, all of their guests, and a lid on every number.
class Hall {
 public:
  Hall() {
    constexpr int kHardest = 2, kLate = 1200;  // a row, and frames
    host_.Start(game_);
    LoadGameData();
    data_.LoadSystem();
    data_.NewGame({});
    SkipStory();
    game_.forms.ChangeCurrentForm(MakeRef<GameForm>());
    host_.RunFrame();
    game_.forms.Push(MakeRally(*data_.rallyList_[kHardest], *BusyGame::MakeRamen(), 0));
    for (int i = 0; i < kLate; i++) host_.RunFrame();
  }

  Seconds RunFrame() {
    return Time([this] { host_.RunFrame(); });
  }
  int CountDraws() {
    const int before = host_.GetDevice().GetDrawCount();
    RunFrame();
    return host_.GetDevice().GetDrawCount() - before;
  }

 private:
  DrawingHost host_;
  TestGame game_;
  AppData& data_ = AppData::GetInstance();
};

Hall& GetFullHall() {
  static Hall& hall = *new Hall;
  return hall;
}

const Benchmark kRallyFrame(Benchmark::Unit::Microseconds,
                            {{"rally_frame", [] { return GetFullHall().RunFrame(); }}});
const Benchmark kRallyDraws(Benchmark::Unit::Pieces, {{"rally_draw_calls", [] {
                                                         return Seconds(GetFullHall().CountDraws());
                                                       }}});

}  // namespace
}  // namespace brothwick
