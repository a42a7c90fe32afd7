#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "game/data/FixEvent.h"
#include "game/drawing/LibMath.h"
#include "game/main/GameForm.h"
#include "game/surface/GameView.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

struct Moment {
  int month, hour;
};
constexpr Moment kYear[] = {{4, 12}, {7, 7}, {10, 17}, {1, 23}};

void Paste(const host::Picture& picture, host::Picture& page, int column, int row) {
  const int line = picture.width * 4;
  for (int y = 0; y < picture.height; y++) {
    const int place = (row * picture.height + y) * page.width * 4 + column * line;
    std::copy_n(picture.rgba.begin() + y * line, line, page.rgba.begin() + place);
  }
}

// A game in a window of this size, ready to begin.
struct Scene {
  explicit Scene(Size window) {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    host.Start(game);
    LoadGameData();
    data.LoadSystem();
  }

  // The same people each time, and no story that would cover them.
  void NewGame(StringView name) {
    Lib::SetSeed(1);
    data.NewGame({.saveName = String(name)});
    for (const auto& event : data.eventList_) {
      if (event) event->exeNum_ = 1;
    }
  }

  host::Picture Photograph(int frames) {
    game.forms.ChangeCurrentForm(MakeRef<GameForm>());
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
    return host.TakePicture();
  }

  TestHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
};

// Four times a year, from noon to night.
TEST(GameFormTest, TheStreetLooksAsBefore) {
  constexpr int kWidth = 854, kHeight = 480;
  Scene scene({kWidth, kHeight});
  scene.NewGame(u"ゆげまる軒");
  host::Picture page{2 * kWidth, 2 * kHeight, std::vector<uint8_t>(4 * 4 * kWidth * kHeight)};
  for (int i = 0; i < 4; i++) {
    scene.data.date_ = {1, kYear[i].month, kYear[i].hour * TIME_HOUR};
    Paste(scene.Photograph(10), page, i % 2, i / 2);
  }
  EXPECT_TRUE(LooksAsBefore(page, "street"));
}

// In a window that fills half a screen, the soft keys stand on both sides of the company's name.
TEST(GameFormTest, FitsLongNamesIntoTheirBar) {
  constexpr int kWidth = 480, kHeight = 520, kScale = 2;
  Scene scene({kWidth, kHeight});
  ASSERT_TRUE(Language::SetLanguagePack(Language::kEnglish, Language::Save::No));
  Language::LoadTranslateTable();
  const auto photograph = [&](StringView name) {
    scene.NewGame(name);
    return scene.Photograph(60);
  };
  const host::Picture brief = photograph(u"w"), wide = photograph(String(16, u'w'));
  const GameView& view = GameView::GetInstance();
  const int edge = (view.GetSideSoftWidth() + view.GetBottomWidth() - 4) * kScale;
  for (int y = kHeight - 22 * kScale; y < kHeight; y++) {
    const int from = (y * kWidth + edge) * 4, to = (y + 1) * kWidth * 4;
    ASSERT_TRUE(std::equal(&brief.rgba[from], &brief.rgba[to - 1] + 1, &wide.rgba[from])) << y;
  }
}

}  // namespace
}  // namespace brothwick
