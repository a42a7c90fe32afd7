/*
 * Shows the town in a tall window and lets the player switch between the shop map and the lane.
 * The choice isn't kept here: Key asks the form for the other map, and Draw reads mapFocus_ from
 * the player in every frame. Plates, rings, flag and touch areas all take their position from
 * GetPlace, which derives it from the sprites, so they move together when a picture does. Later
 * drawing lies on top, and the touch areas come last for the same reason.
 */
#include "game/main/modes/MapSelectMode.h"

#include <array>

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/world/Residents.h"

namespace brothwick {
namespace {

// The maps that can be chosen. Key relies on there being two, since it only knows how to go to the
// other one.
constexpr int kMaps[] = {ShopMap::MODE_MAIN, ShopMap::MODE_MUSEUM};
constexpr Rect kTown{5, 21, 222, 136}, kResidents{5, 160, 222, 48};

const data::Region& GetHome() { return Player::GetInstance().GetRegion(); }

// A place of the town, with room for its name below.
Rect GetPlace(SebGame sheet, int frame) {
  // Centred on the picture and ending 14 pixels below it. A sprite at 10, 20 of size 50 by 40
  // gives X 5 + 10 - 10 = 5 and Y 21 + 20 + 40 + 14 - 48 = 47, so the bottom is at 95, with the
  // picture ending at 81.
  constexpr Size kPlace{70, 48};
  constexpr int kName = 14;
  const Sprite picture = Lib::GetSprite(sheet, frame);
  return {kTown.X + picture.x + (picture.width - kPlace.Width) / 2,
          kTown.Y + picture.y + picture.height + kName - kPlace.Height, kPlace.Width,
          kPlace.Height};
}
Rect GetPlace(int map) {
  // Any other map stands at the player's home region, so its place changes when the home does.
  if (map == ShopMap::MODE_MUSEUM) return GetPlace(RESGAME_SEB_TOWN_LANE, 0);
  return GetPlace(RESGAME_SEB_TOWN_REGION, GetHome().id_);
}

void DrawPicture(Graphics& g, SebGame sheet, int frame = 0) {
  Lib::DrawSeb(g, kTown.X, kTown.Y, sheet, frame);
}

// On a plate, golden where the player can go.
enum class Plate { Plain, Golden };
void DrawName(Graphics& g, StringView name, const Rect& place, Plate look) {
  const Rect plate{place.X, place.Bottom() - 14, place.Width, 15};
  Lib::DrawBox(
      g, plate,
      look == Plate::Golden ? std::array{0xFF8C06, 0xFFC419} : std::array{0xD9B184, 0xFFF6DD});
  const int y = plate.Y + (Language::Japanese() ? 1 : 2);
  Lib::DrawFitting(g, name, plate.X + plate.Width / 2, y, plate.Width - 4, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

// Clouds hide where nobody has been yet.
void DrawRegions(Graphics& g) {
  for (const auto& region : DataTables::GetInstance().regionList_) {
    // The region's id is the frame in both sheets. A region not found yet gets its cloud and no
    // name.
    if (!region->IsFound()) {
      DrawPicture(g, RESGAME_SEB_TOWN_CLOUDS, region->id_);
      continue;
    }
    DrawPicture(g, RESGAME_SEB_TOWN_REGION, region->id_);
    DrawName(g, region->name_, GetPlace(RESGAME_SEB_TOWN_REGION, region->id_),
             region.get() == &GetHome() ? Plate::Golden : Plate::Plain);
  }
}

// And how well known it is.
void DrawLane(Graphics& g) {
  const Rect place = GetPlace(ShopMap::MODE_MUSEUM);
  const Point fame{place.X + 6, place.Bottom() + 5};
  DrawPicture(g, RESGAME_SEB_TOWN_LANE);
  DrawName(g, u"のれん横丁", place, Plate::Golden);
  Lib::DrawSeb(g, fame.X, fame.Y, RESGAME_SEB_ALL_POPULAR_MINI);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, Player::GetInstance().GetMuseumAllPoplar(),
                    fame.X + 36, fame.Y + 6, {.anchor = Graphics::ANCHOR_CENTER});
}

// Rings that run inwards, narrow enough for the names beside it.
void DrawChoice(GameForm& form, Graphics& g, const Rect& place) {
  constexpr int kColors[] = {0x00663B, 0x1D903F, 0x37D03D, 0x6FFF7B};
  // Goes 0, 1, 2 and back to 0, one step every 12 counts.
  const int pulse = form.GetLoopCounter() / 12 % 3;
  const Rect frame{place.X, place.Y - 2, place.Width, place.Height + 4};
  // The insets run from -4 to -1 at pulse 0 and from -2 to 1 at pulse 2. The colours move inwards
  // with them, then jump back out.
  for (int i = 0; i < 4; i++) Lib::Outline(g, kColors[i], Lib::Inset(frame, i + pulse - 4));
  constexpr int kAboveNames = 5;  // of the neighbours
  form.DrawLRArrow(g, place.X - 8, place.Y + kAboveNames, place.Width + 16,
                   FormToolbox::ArrowReach::Near);
}

// Between the arrows, which may lie on a neighbour's edge.
void AddRegionTouches(Graphics& g) {
  constexpr int kArrow = 12;
  for (const auto& region : DataTables::GetInstance().regionList_) {
    // The home region is left out because Draw gives it a touch area that does choose a map.
    if (!region->IsFound() || region.get() == &GetHome()) continue;
    const Rect place = GetPlace(RESGAME_SEB_TOWN_REGION, region->id_);
    // Cutting 12 pixels at either side leaves 46 of the 70, and the zero margins keep the area
    // from reaching over the arrows. With kNoMap, a touch here belongs to this region and not to
    // an arrow nearby.
    GameView::AddTouch(g, GameView::ID_UP,
                       {place.X + kArrow, place.Y, place.Width - 2 * kArrow, place.Height},
                       GameView::Join(GameView::VALUE_MAP_CHANGE, MapSelectMode::kNoMap),
                       TouchOption().Margin(0, 0, 0, 0));
  }
}

void DrawResidents(Graphics& g, const data::Region& region) {
  Lib::DrawBox(g, kResidents);
  for (int i = 0; i < region.GetCustomerLength(); i++) {
    DrawResident(g, region, i, GetResidentCell(region, i, Lib::Inset(kResidents, 5)));
  }
}

}  // namespace

void MapSelectMode::Key() {
  // With two maps, left and right come to the same.
  if (Canvas::GetInstance().CheckKeyRepeat(KEY_LEFT | KEY_RIGHT | KEY_1 | KEY_2)) {
    form_.ShowOtherMap();
  }
  const bool isChosen = IsPushKey(KEY_SELECT | KEY_UP | KEY_DOWN);
  // Going back doesn't undo a switch, because the arrows have already changed the map. Both ways
  // out therefore do the same.
  if (isChosen || IsPushSoftLabel(SOFT_MODORU)) form_.LookRound();
}

void MapSelectMode::Draw(Graphics& g) {
  const Graphics::SavedState state(g);
  g.PushOrigin();
  DrawTallWindow(form_, g, u"地図");
  DrawPicture(g, RESGAME_SEB_TOWN);
  DrawRegions(g);
  DrawLane(g);
  const Rect home = GetPlace(ShopMap::MODE_MAIN);
  // After the regions, so that no neighbour's cloud or plate hides the flag.
  Lib::DrawSeb(g, home.Right() - 16, home.Y, RESGAME_SEB_TOWN_FLAG, form_.GetLoopCounter());
  DrawResidents(g, GetHome());
  DrawChoice(form_, g, GetPlace(Player::GetInstance().mapFocus_));
  // Above the arrows, which can be touched from afar.
  AddRegionTouches(g);
  for (const int map : kMaps) {
    GameView::AddTouch(g, GameView::ID_UP, GetPlace(map),
                       GameView::Join(GameView::VALUE_MAP_CHANGE, map));
  }
}

}  // namespace brothwick
