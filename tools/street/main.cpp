/*
 * Renders a street offscreen and writes four PNG files into the folder given on the command line.
 * Photograph makes one picture for a season and a minute of the day, copying the rendered pixels
 * into a draw::Picture, and PhotographAll pastes a part of each such picture into one page. The
 * loaded season is shared through AppData, so every photograph loads its own first.
 */
#include <iostream>

#include "framework/app/IApplication.h"
#include "framework/render/Offscreen.h"
#include "game/main/SurfaceManager.h"
#include "game/shell/AppData.h"
#include "game/shell/GameClock.h"
#include "host/silent/SilentHost.h"
#include "tools/draw/OutputFolder.h"
#include "tools/street/Street.h"

namespace {

using namespace brothwick;

// As much of the game as draws its map.
class Studio : public IApplication {
  void OnCreate() override {
    AppData& appData = AppData::GetInstance();
    appData.Init();
    SurfaceManager::Setup();
    for (const ResourcePacks::Pack& pack : ResourcePacks::kStartPacks) appData.LoadPack(pack);
  }
  void OnUpdate() override {}
  void OnDraw() override {}
};

// Stands still at the minute it was given, so that GetTimeZoneColor, inherited from GameClock, can
// be asked for the light of a chosen hour.
struct Clock : GameClock {
  explicit Clock(int minute) : minute(minute) {}
  int GetSecondOfDay() const override { return minute * TIME_MINUTE; }
  RenderQuality GetQuality() const override { return QUALITY_HI; }
  const int minute;
};
// Minutes since midnight, as Clock takes them: dusk is 17 * 60 = 1020.
constexpr int kDay = 12 * 60, kDusk = 17 * 60, kNight = 21 * 60;

draw::Picture Photograph(Season season, int minute) {
  constexpr Size size{360, 270};
  // Must come before the street is built and drawn, since its look depends on the loaded pack.
  AppData::GetInstance().LoadSeason(season);
  const Street street;
  const Ref<Image> image = Image::CreateImage(size.Width, size.Height, Image::Format::ARGB32);
  Offscreen::Render(*image, [&](Graphics& g, Offscreen&) {
    street.Draw(g, size, {.color = Clock(minute).GetTimeZoneColor()});
    return true;
  });
  const Array<uint32_t> pixels = image->GetARGBPixels(0, 0, size.Width, size.Height);
  draw::Picture picture;
  picture.KeepFree({0, 0, size.Width, size.Height});
  for (int i = 0; i < pixels.Length(); i++) {
    // The pixels lie row by row: at a width of 360, index 725 is x = 725 % 360 = 5 and y = 725 /
    // 360 = 2.
    picture.Set({i % size.Width, i / size.Width}, pixels[i]);
  }
  return picture;
}

// The seasons beside each other, by day, at dusk and at night.
draw::Picture PhotographAll() {
  constexpr Rect kPart{6, 10, 184, 134};
  constexpr int kGap = 4;
  constexpr int kMinutes[] = {kDay, kDusk, kNight};
  draw::Picture page;
  for (int row = 0; row < 3; row++) {
    for (int season = SEASON_SPRING; season <= SEASON_WINTER; season++) {
      // The points keep their place in the photograph, so the part's own corner is subtracted. In
      // column 1 that gives 188 - 6 = 182, and the left edge at x = 6 lands on 188, four pixels
      // after the first part.
      const Point corner{season * (kPart.Width + kGap) - kPart.X,
                         row * (kPart.Height + kGap) - kPart.Y};
      Photograph(static_cast<Season>(season), kMinutes[row])
          .Cut(kPart)
          .ForEach([&](Point p, draw::Colour colour) { page.Set(corner + p, colour); });
    }
  }
  return page;
}

}  // namespace

// Takes pictures of a street, as the game draws it: street FOLDER.
int main(int count, char** words) {
  if (count != 2) {
    std::cerr << "usage: street FOLDER\n";
    return 2;
  }
  try {
    constexpr int kScale = 3;
    host::SilentHost host({.silent = true});
    Studio studio;
    host.Start(studio);
    draw::OutputFolder folder(words[1]);
    const auto write = [&](const char* name, const draw::Picture& picture) {
      // Enlarging happens only here, so sizes and gaps above count in unscaled pixels.
      folder.WritePng(name, picture.Enlarged(kScale));
    };
    write("street.png", Photograph(SEASON_SPRING, kDay));
    write("evening.png", Photograph(SEASON_AUTUMN, kDusk));
    write("night.png", Photograph(SEASON_WINTER, kNight));
    write("seasons.png", PhotographAll());
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
