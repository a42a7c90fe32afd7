#include "game/main/GameForm.h"
#include "game/player/Player.h"
#include "game/screens/MessageBox.h"
#include "game/screens/world/RallyScreen.h"
#include "game/shell/GameVerbs.h"
#include "tests/game/BusyGame.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

// A rally in its last seconds: four stands, all of their guests, and a lid on every number. It
// rests beneath a message, so that each frame is the same.
class Hall {
 public:
  Hall() {
    constexpr int kHardest = 2;  // a row
    host_.Start(game_);
    LoadGameData();
    data_.LoadSystem();
    data_.NewGame({});
    SkipStory();
    game_.forms.ChangeCurrentForm(MakeRef<GameForm>());
    host_.RunFrame();
    AddGameVerbs(host_.GetScript());
    game_.forms.Push(MakeRally(*data_.rallyList_[kHardest], *BusyGame::MakeRamen(), 0));
    Play("frames 30; key SELECT; until screen 58; frames 1200");
    game_.forms.Push(MakeDialog(u"…"));
    Play("frames 9");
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
  void Play(const std::string& verbs) {
    host_.GetScript().Add(verbs);
    while (!host_.GetScript().IsOver()) host_.RunFrame();
  }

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
