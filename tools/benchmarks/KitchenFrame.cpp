/*
 * Brings a new game to the noodle machine by scripted keys, then times frames of that screen. As
 * the host is a DrawingHost, a frame's time lasts until its picture is there.
 */
#include "game/main/GameForm.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/CookNoodles.h"
#include "tests/game/TestGame.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

// The most that a window of the kitchen draws: the noodle machine, and the sliders over it.
class Kitchen {
 public:
  Kitchen() {
    host_.Start(game_);
    LoadGameData();
    data_.LoadSystem();
    data_.NewGame({});
    SkipStory();
    game_.forms.ChangeCurrentForm(MakeRef<GameForm>());
    host_.GetScript().Add("frames 9");
    // The game's form needs some frames of its own before the kitchen is pushed on top of it.
    Play();
    game_.forms.Push(MakeCookNoodles());
    host_.GetScript().Add(
        "frames 9; key DOWN; frames 3; key DOWN; frames 3; key SELECT; frames 30");
    Play();
  }

  Seconds RunFrame() {
    return Time([this] { host_.RunFrame(); });
  }

 private:
  void Play() {
    while (!host_.GetScript().IsOver()) host_.RunFrame();
  }

  DrawingHost host_;
  TestGame game_;
  AppData& data_ = AppData::GetInstance();
};

Seconds RunFrames() {
  constexpr int kFrames = 50;
  // Set up once, outside the clock, and used by all later rounds. It is never destroyed, so
  // nothing is torn down at the program's exit.
  static Kitchen& kitchen = *new Kitchen;
  Seconds time(0);
  for (int i = 0; i < kFrames; i++) time += kitchen.RunFrame();
  return time / kFrames;
}

const Benchmark kKitchenFrame(Benchmark::Unit::Microseconds, {{"kitchen_frame", RunFrames}});

}  // namespace
}  // namespace brothwick
