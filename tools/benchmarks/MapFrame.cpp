/*
 * Fills the shop's street with guests and measures a frame of it in time, draw calls and
 * allocations, and also how many frames a tap takes to bring up a clerk's panel. The time and the
 * counts share one full street, which is built at first use; the tap has a street of its own.
 */
#include "game/data/BalloonIds.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"
#include "tests/game/TestGame.h"
#include "tools/benchmarks/Allocations.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

// The street with the first shop at noon. Whoever is invited walks to and fro where he can be seen,
// and some of them speak.
class Street {
 public:
  explicit Street(size_t people) {
    host_.Start(game_);
    LoadGameData();
    data_.LoadSystem();
    data_.NewGame({});
    SkipStory();
    game_.forms.ChangeCurrentForm(form_);
    // Comes before the invitations, as these take their places from the camera's view.
    for (int i = 0; i < 10; i++) host_.RunFrame();
    while (places_.size() + data_.people_.GetClerks().Size() < people) Invite();
    // Lets the guests set out and the first frames' extra work pass before anything is measured.
    for (int i = 0; i < 100; i++) RunFrame();
  }

  Seconds RunFrame() {
    // Put back before each frame, so that it stays noon however long the benchmark runs.
    data_.date_ = {1, 4, 12 * TIME_HOUR};
    for (size_t i = 0; i < places_.size(); i++) {
      // The guest at i belongs to the place at i, so the guests must keep the order in which they
      // were invited.
      HumanCustomer& guest = *data_.people_.GetCustomers()[i];
      // Only who has finished walking gets new orders; otherwise the commands would pile up. This
      // happens before the clock starts.
      if (!guest.IsIdle()) continue;
      guest.AddCommand(HumanBase::MoveTo{places_[i].X, places_[i].Y});
      guest.AddCommand(HumanBase::MoveTo{places_[i].X + 20, places_[i].Y + 10});
    }
    return Time([this] { host_.RunFrame(); });
  }

  int CountDraws() {
    const int before = host_.GetDevice().GetDrawCount();
    RunFrame();
    return host_.GetDevice().GetDrawCount() - before;
  }

  int CountAllocations() {
    // Counts the whole of RunFrame, the new commands for idle guests included, but only on this
    // thread.
    const int before = GetAllocations();
    RunFrame();
    return GetAllocations() - before;
  }

  // From a tap on one of the clerks to the picture with his panel.
  int CountFramesToPanel() {
    constexpr int kUnit = 3;  // pixels
    const Point clerk = data_.people_.GetClerks()[0]->GetDrawPos();
    // Aims 20 above the clerk's drawing position, then turns the view's units into pixels of the
    // window, three to one.
    const Point head = form_->GetCamera().ToWindow(clerk - Point{0, 20}) * kUnit;
    const std::vector<uint8_t> before = GetPanelPixels();
    host_.GetScript().Add("tap " + std::to_string(head.X) + " " + std::to_string(head.Y));
    // Ends at the first frame in which the row of pixels differs, so that row must stay still
    // until the panel comes. A result of 1 means that the very next frame shows it.
    for (int frames = 1;; frames++) {
      RunFrame();
      if (GetPanelPixels() != before) return frames;
    }
  }

 private:
  void Invite() {
    constexpr int kRow = 20, kRows = 10;
    const Rect view = form_->GetCamera().GetView();
    const int number = static_cast<int>(places_.size());
    // Multiplies before dividing, as a whole-number share would be 0. Guest 45 gets column 5 of 20
    // and the third row, at 3/11 of the height.
    const Point place{view.X + number % kRow * view.Width / kRow,
                      view.Y + (1 + number / kRow) * view.Height / (kRows + 1)};
    const auto& models = data_.customerList_;
    HumanCustomer& guest = data_.people_.AddCustomer(*models[number % models.Size()],
                                                     *data_.player_->mainShopMap_, place);
    // The first of each row speaks, so 200 people give about ten bubbles.
    if (number % kRow == 0) guest.SetFukidashi({data::ID_IIKAORI}, 1'000'000);
    places_.push_back(place);
  }

  // A row of them, right across it.
  std::vector<uint8_t> GetPanelPixels() {
    constexpr int kFromBelow = 30;
    const GameView& view = GameView::GetInstance();
    return host_.GetDevice().ReadTexture(0, {0, view.GetHeight() - kFromBelow, view.GetWidth(), 1});
  }

  DrawingHost host_;
  TestGame game_;
  AppData& data_ = AppData::GetInstance();
  const Ref<GameForm> form_ = MakeRef<GameForm>();
  std::vector<Point> places_;  // of the guests
};

Street& GetFullStreet() {
  static Street& street = *new Street(200);
  return street;
}

Seconds RunFrames() {
  constexpr int kFrames = 50;
  Seconds time(0);
  for (int i = 0; i < kFrames; i++) time += GetFullStreet().RunFrame();
  return time / kFrames;
}

Seconds AnswerTouch() {
  // Taken once and then repeated for each round, since a further tap would find the panel open.
  static const int frames = Street(0).CountFramesToPanel();
  return Seconds(frames);
}

const Benchmark kMapFrame(Benchmark::Unit::Microseconds, {{"map_frame", RunFrames}});
const Benchmark kMapCounts(
    Benchmark::Unit::Pieces,
    {{"map_draw_calls", [] { return Seconds(GetFullStreet().CountDraws()); }},
     {"map_allocations", [] { return Seconds(GetFullStreet().CountAllocations()); }}});
const Benchmark kTouchAnswer(Benchmark::Unit::Pieces, {{"touch_answer", AnswerTouch}});

}  // namespace
}  // namespace brothwick
