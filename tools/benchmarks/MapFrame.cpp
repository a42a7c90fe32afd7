#include "game/main/GameForm.h"
#include "tests/game/TestGame.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

// The street with the first shop.
class Street {
 public:
  Street() {
    host_.Start(game_);
    LoadGameData();
    AppData& data = AppData::GetInstance();
    data.LoadSystem();
    data.NewGame({});
    game_.forms.ChangeCurrentForm(MakeRef<GameForm>());
    for (int i = 0; i < 5; i++) host_.RunFrame();
  }

  host::ScreenDevice& GetDevice() { return host_.GetDevice(); }
  void RunFrame() { host_.RunFrame(); }

 private:
  DrawingHost host_;
  TestGame game_;
};

Street& GetStreet() {
  static Street& street = *new Street;
  return street;
}

Seconds RunFrames() {
  constexpr int kFrames = 50;
  Street& street = GetStreet();
  const Seconds time = Time([&street] {
    for (int i = 0; i < kFrames; i++) street.RunFrame();
  });
  return time / kFrames;
}

Seconds CountDraws() {
  Street& street = GetStreet();
  const int before = street.GetDevice().GetDrawCount();
  street.RunFrame();
  return Seconds(street.GetDevice().GetDrawCount() - before);
}

const Benchmark kMapFrame(Benchmark::Unit::Microseconds, {{"map_frame", RunFrames}});
const Benchmark kMapDraws(Benchmark::Unit::Pieces, {{"map_draw_calls", CountDraws}});

}  // namespace
}  // namespace brothwick
