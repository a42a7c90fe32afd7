#include <gtest/gtest.h>

#include "game/surface/GameView.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

constexpr Point kFloor{-180, 420};  // with room around it
constexpr int kSteps = 20;          // frames in which the cursor reaches whomever it follows

// The lane at noon, and nobody there but whom the test invites.
class MapTouchTest : public testing::Test, protected MapScene {
 protected:
  using MapScene::Run;

  MapTouchTest() : MapScene({720, 840}) {
    NewGame(u"");
    data.player_->mapFocus_ = ShopMap::MODE_MUSEUM;
    game.forms.ChangeCurrentForm(form);
    Run(10);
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

  const Ref<GameForm> form = MakeRef<GameForm>();
};

constexpr Size kWindows[] = {{320, 480},  {480, 520},   {720, 840},   {853, 480},
                             {1280, 720}, {1920, 1080}, {3840, 2160}, {701, 903}};
constexpr int kPinches[] = {0, 60, 180};  // from as far as it gets: 60, 100 and 200 %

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
      EXPECT_NEAR(bottom, 1, isFar ? 2 : 0) << window.Width << " x " << window.Height;
    }
  }
}

// Where the map leaves a gap, the window is black.
TEST_F(MapTouchTest, TheMapFillsItsPlace) {
  constexpr int kBeyond = 5000;
  for (const Size window : kWindows) {
    for (const int pinch : kPinches) {
      for (const int corner : {-kBeyond, kBeyond}) {
        Look(window, pinch, {corner, corner});
        Run(2);
        const host::Picture picture = host.TakePicture();
        const auto isBlack = [&](int x, int y) {
          const uint8_t* const pixel = &picture.rgba[4 * (y * picture.width + x)];
          return pixel[0] + pixel[1] + pixel[2] == 0;
        };
        const GameView& view = GameView::GetInstance();
        const int right = view.GetWidth() - 1, bottom = view.GetHeight() - 1;
        int gaps = 0;
        for (int x = 0; x <= right; x++) gaps += isBlack(x, bottom);
        for (int y = bottom / 2; y <= bottom; y++) gaps += isBlack(0, y) + isBlack(right, y);
        EXPECT_EQ(gaps, 0) << window.Width << " x " << window.Height << ", " << pinch;
      }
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

// Looks for somebody beyond the edge of the view, follows him and opens his card.
class OneHandTest : public MapTouchTest {
 protected:
  static constexpr int kScale = 3;  // pixels in a unit

  OneHandTest() {
    Look({720, 840}, 60, {150, 0});
    Run(1);
    guest = &Invite(kFloor);
  }

  void Play(const std::string& lines, int frames = kSteps) {
    host.GetScript().Add(lines);
    Run(frames);
  }

  Point FindHead() const {
    return form->GetCamera().ToWindow(guest->GetPosition() - Point{0, 20}) * kScale;
  }
  bool IsFollowed() const { return GameForm::GetMap().cursor_ == guest->GetPosition(); }
  bool IsCardOpen() const { return !form->Active(); }

  void Tap(Point finger) {
    Touch(MotionEvent::ACTION_DOWN, {finger});
    Touch(MotionEvent::ACTION_UP, {finger});
    Run(kSteps);
  }

  Ptr<HumanCustomer> guest;
};

TEST_F(OneHandTest, TheMouseIsEnough) {
  Play("pinch 360 400 1");
  EXPECT_GT(form->GetCamera().GetScale(), 100);
  Play("pinch 360 400 -1");
  EXPECT_EQ(form->GetCamera().GetScale(), 100);
  Play("drag 100 400 500 400 10");
  EXPECT_EQ(Follow(FindHead()), guest->GetPosition());
  Follow(FindHead());
  EXPECT_TRUE(IsCardOpen());
}

TEST_F(OneHandTest, KeysAreEnough) {
  Play("hold LEFT 24; hold UP 5; frames 2; key SELECT", 60);
  EXPECT_TRUE(IsFollowed());
  Play("key SELECT");
  EXPECT_TRUE(IsCardOpen());
}

TEST_F(OneHandTest, FingersAreEnough) {
  using enum MotionEvent::Action;
  constexpr int kSecond = 512;
  constexpr Point kFinger{300, 400};
  Touch(ACTION_DOWN, {kFinger});
  Touch(ACTION_POINTER_DOWN | kSecond, {kFinger, kFinger + Point{90, 0}});
  for (int way = 100; way < 300; way += 10) Touch(ACTION_MOVE, {kFinger, kFinger + Point{way, 0}});
  EXPECT_GT(form->GetCamera().GetScale(), 100);
  Touch(ACTION_UP, {kFinger});
  EXPECT_FALSE(IsCardOpen()) << "a pinch is no tap";

  Point finger{100, 500};
  Touch(ACTION_DOWN, {finger});
  for (; FindHead().X < 300; finger.X += 15) Touch(ACTION_MOVE, {finger});
  Touch(ACTION_MOVE, {finger});
  Run(2);
  Touch(ACTION_UP, {finger});
  Tap(FindHead());
  EXPECT_TRUE(IsFollowed());
  Tap(FindHead());
  EXPECT_TRUE(IsCardOpen());
}

}  // namespace
}  // namespace brothwick
