#include <gtest/gtest.h>

#include "game/data/FixEvent.h"
#include "game/drawing/LibMath.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

constexpr Point kFloor{-180, 420};  // with room around it
constexpr int kSteps = 20;          // frames in which the cursor reaches whomever it follows

// The hall at noon, and nobody there but whom the test invites.
class MapTouchTest : public testing::Test {
 protected:
  MapTouchTest() {
    host.Start(game);
    LoadGameData();
    data.LoadSystem();
    Lib::SetSeed(1);
    data.NewGame({});
    for (const auto& event : data.eventList_) {
      if (event) event->exeNum_ = 1;
    }
    data.player_->mapFocus_ = ShopMap::MODE_MUSEUM;
    game.forms.ChangeCurrentForm(form);
    Run(10);
  }

  void Run(int frames) {
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
  }

  // In a window of this size, from as close as that pinch brings the map. The floor is so far from
  // the middle.
  void Look(Size window, int pinch, Point aside) {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    form->LookRound();
    Run(1);
    form->GetPointer().Pinch(-500);
    form->GetPointer().Pinch(pinch);
    form->GetPointer().SetCursor(kFloor + aside);
    data.date_ = {1, 4, 12 * TIME_HOUR};
    data.people_.RemoveCustomers(GameForm::GetMap());
  }

  HumanCustomer& Invite(Point place) {
    const int number = data.people_.GetCustomers().Size();
    return data.people_.AddCustomer(*data.customerList_[number], GameForm::GetMap(), place);
  }

  // The pixels in which somebody is seen, row by row: those that change when he steps aside.
  std::vector<Point> FindPixels(HumanCustomer& who) {
    constexpr int kNear = 45;
    const Point place = who.GetPosition();
    const auto photograph = [&](Point at) {
      who.SetPosition(at, 2);
      Run(1);
      return host.TakePicture();
    };
    const host::Picture without = photograph(place + 5000), with = photograph(place);
    std::vector<Point> pixels;
    for (int i = 0; i < with.width * with.height; i++) {
      const Point pixel{i % with.width, i / with.width};
      const Point way = GetPlace(pixel) - place;
      if (std::abs(way.X) > kNear || std::abs(way.Y) > kNear) continue;
      if (!std::equal(&with.rgba[4 * i], &with.rgba[4 * i + 4], &without.rgba[4 * i])) {
        pixels.push_back(pixel);
      }
    }
    return pixels;
  }

  // What a touch there means, on the map.
  Point GetPlace(Point pixel) const {
    const double scale = GameView::GetInstance().GetScaleRatio() / 100.0;
    return form->GetCamera().ToMap({Truncate(pixel.X / scale), Truncate(pixel.Y / scale)});
  }

  // Whoever is tapped is followed by the cursor.
  Point Follow(Point pixel) {
    host.GetScript().Add("tap " + std::to_string(pixel.X) + " " + std::to_string(pixel.Y));
    Run(kSteps);
    return GameForm::GetMap().cursor_;
  }

  TestHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
  const Ref<GameForm> form = MakeRef<GameForm>();
};

constexpr Size kWindows[] = {{320, 480},  {480, 520},   {720, 840},   {853, 480},
                             {1280, 720}, {1920, 1080}, {3840, 2160}, {701, 903}};
constexpr int kPinches[] = {0, 60, 180};  // from as far as it gets

TEST_F(MapTouchTest, PeopleAreTouchedWhereTheyAreSeen) {
  for (const Size window : kWindows) {
    for (const int pinch : kPinches) {
      Look(window, pinch, {});
      const std::vector<Point> pixels = FindPixels(Invite(kFloor));
      ASSERT_FALSE(pixels.empty());
      const int top = GetPlace(pixels.front()).Y - kFloor.Y;
      const int bottom = GetPlace(pixels.back()).Y - kFloor.Y;
      // A touch counts in units of the game, which here may hold two pixels of the map.
      const bool isFar = form->GetCamera().GetScale() < 100;
      EXPECT_NEAR(top, -27, isFar ? 2 : 1) << window.Width << " x " << window.Height;
      EXPECT_NEAR(bottom, 1, isFar ? 1 : 0) << window.Width << " x " << window.Height;
    }
  }
}

// One stands before the other, as in a line, and comes first in the list or last; in the middle or
// at an edge.
TEST_F(MapTouchTest, WhoeverIsTappedIsMeant) {
  constexpr Point kBehind = kFloor + Point{8, -4};
  int round = 0;
  for (const Size window : kWindows) {
    for (const int pinch : kPinches) {
      const bool isFrontMeant = round % 2 == 0, isMeantFirst = round / 2 % 2 == 0;
      const int side = round++ / 4 % 3 - 1;
      const Point meant = isFrontMeant ? kFloor : kBehind, other = isFrontMeant ? kBehind : kFloor;
      Look(window, pinch, {});
      Look(window, pinch, {side * (form->GetCamera().GetView().Width / 2 - 12), 0});
      HumanCustomer& first = Invite(isMeantFirst ? meant : other);
      HumanCustomer& last = Invite(isMeantFirst ? other : meant);
      const std::vector<Point> pixels = FindPixels(isMeantFirst ? first : last);
      ASSERT_FALSE(pixels.empty());
      EXPECT_EQ(Follow(*std::ranges::max_element(pixels, {}, &Point::X)), meant)
          << window.Width << " x " << window.Height << ", " << form->GetCamera().GetScale()
          << " %, round " << round;
    }
  }
}

}  // namespace
}  // namespace brothwick
