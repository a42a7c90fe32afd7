/*
 * Puts together a still picture of a street with a ramen shop from a map of letters. The
 * constructor turns letters, appliances and people into objects with a depth and sorts them once;
 * Draw then paints the flat ground and the floors cell by cell and the sorted objects over them.
 * Pictures come from the packs in AppData, which have to be loaded before a Street is made. The
 * objects of people point into actors_, so the two belong together.
 */
#include "tools/street/Street.h"

#include <string_view>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "game/map/MapLayers.h"
#include "game/shell/AppData.h"
#include "game/shell/LibDrawing.h"
#include "game/shell/MapGeometry.h"

namespace brothwick {
namespace {

using data::StoreParts;

// A letter is a cell. Capitals belong to the shop: kitchen, counters, floor, machine and entrance.
constexpr std::string_view kStreet[] = {
    "..................",  //
    ".......b..........",  //
    "........hh........",  //
    "..................",  //
    "....*.............",  //
    "......KKKKK.......",  //
    "......FCCCC.......",  //
    "...t..FFFFF..t....",  //
    "____l__M_E_anv____",  //
    "__________________",  //
    "::::::::::::::::::",  //
    "##################",  //
    "##################",  //
    "##################",  //
    "##################",  //
    "##################",  //
    "##################",  //
};
// GetLetter relies on this width, so every row needs 18 letters; the height follows the rows.
constexpr int kWidth = 18, kHeight = std::size(kStreet);
constexpr PointF kShop{8.5f, 7.5f};

char GetLetter(Point cell) {
  // A blank outside the map lets callers look at neighbours without checking the edge.
  return Rect{0, 0, kWidth, kHeight}.Contains(cell) ? kStreet[cell.Y][cell.X] : ' ';
}
bool IsFloor(Point cell) {
  const char letter = GetLetter(cell);
  return letter == 'K' || letter == 'C' || letter == 'F';
}

// The sheet of the season's pack that shows a letter, with the ground beneath.
int GetSheet(char letter) {
  switch (letter) {
    case 't': return 16;  // tree
    case 'b': return 17;  // bushes
    case 'h': return 18;  // hedge
    case '*': return 19;  // flowers
    case 'l': return 22;  // lamp
    case 'n': return 23;  // bench
    case 'v': return 25;  // vending machine
    case 'a': return 28;  // menu board
    case '.': return 12;
    case ':': return 13;
    case '#': return 14;
    default: return 11;  // paving
  }
}

enum Appliance : int { kStove = 12, kBoiler = 16, kWorkTop = 20 };

// Pictures of the store-parts pack.
constexpr StoreParts::Look kLook = {0, 1, 2, 3, 10, 20, 30, 40, 50};

// One cell along X goes 30 right and 15 down, one along Y 30 left and 15 down: cell (7, 6) is at
// (30, 195).
Point GetCorner(Point cell) { return {(cell.X - cell.Y) * 30, (cell.X + cell.Y) * 15}; }

// Things are sorted by their cell, and there by the line on which they stand.
int GetDepth(Point cell, int line) { return (cell.X + cell.Y) * 29 + line; }

template <class Visit>
void ForEachCell(Visit visit) {
  for (int y = 0; y < kHeight; y++) {
    for (int x = 0; x < kWidth; x++) visit(Point{x, y});
  }
}

// Calls back with the layer and its depth in the cell.
template <class Visit>
void ForEachUpright(const Seb& film, int frame, Point cell, Point place, Visit visit) {
  for (int layer = 0; layer < film.GetLayersNum(); layer++) {
    // A layer without a sort line is not passed on.
    if (const auto line = MapLayers::GetSortLine(film, frame, layer)) {
      visit(layer, GetDepth(cell, place.Y + *line));
    }
  }
}

// The side of the floor on which a wall stands, or the corner; see the sheet of walls.
std::optional<int> GetWallFrame(Point cell) {
  bool isOpen[4];
  for (int dir = 0; dir < 4; dir++) {
    const Point next = cell + MapGeometry::DIRECT1[dir];
    // The entrance keeps its side free, the ticket machine does not: floor cell (9, 7) borders on
    // E and gets no wall, while (7, 7) borders on M and gets one.
    isOpen[dir] = !IsFloor(next) && GetLetter(next) != 'E';
  }
  for (int dir = 0; dir < 4; dir++) {
    // A side and the one before it, going round, make a corner; before side 0 comes side 3.
    // Corners are tried first, because a cell gets only one piece of wall.
    if (isOpen[dir] && isOpen[(dir + 3) % 4]) return 4 + dir;
  }
  for (int dir = 3; dir >= 0; dir--) {
    // If two opposite sides are open, the one with the higher number gets the wall.
    if (isOpen[dir]) return dir;
  }
  return std::nullopt;
}

}  // namespace

Street::Street() {
  ForEachCell([this](Point cell) {
    AddGround(cell);
    AddShop(cell);
  });

  AddAppliance(kStove, {6, 5});
  AddAppliance(kBoiler, {8, 5});
  AddAppliance(kWorkTop, {10, 5});

  enum Clerk : int { kTrainee = 30, kKerchiefCook };
  enum ClerkFilm : int { kDrawSoup = 15, kServe = 65 };
  AddClerk(kTrainee, kDrawSoup, 0, At(7, 5.7f));
  AddClerk(kKerchiefCook, kServe, 8, At(9.5f, 5.6f));

  // The values are the numbers of the pictures for body, head and arm alike, so a name put in
  // between would shift those after it.
  enum Guest : int {
    kStudent,
    kOfficeWorker,
    kOfficeLady,
    kGrandfather,
    kChild,
    kRibbonGirl,
    kBuilder,
    kBookworm,
    kGrandmother,
    kRunner,
    kDriver,
    kIdol = 13,
    kCritic = 15,
    kMascot = 19
  };
  enum GuestFilm : int {
    kUp,
    kRight,
    kDown,
    kLeft,
    kHobble = 5,
    kChoose = 12,
    kEat = 26,
    kDrink = 30
  };
  AddGuest(kBookworm, kEat, 5, GetSeat({7, 6}));
  AddGuest(kRibbonGirl, kDrink, 0, GetSeat({9, 6}));
  AddGuest(kOfficeWorker, kEat, 0, GetSeat({10, 6}));
  AddGuest(kGrandfather, kUp, 5, At(7.4f, 7.5f));

  AddGuest(kBuilder, kChoose, 1, At(7.5f, 8.6f));
  // The line in front of the machine, each 0.6 of a cell behind the one before.
  AddGuest(kChild, kRight, 0, At(6.8f, 9.4f));
  AddGuest(kOfficeLady, kRight, 0, At(6.2f, 9.4f));
  AddGuest(kRunner, kRight, 0, At(5.6f, 9.4f));
  AddGuest(kStudent, kRight, 0, At(5, 9.4f));

  AddGuest(kIdol, kLeft, 5, At(10.4f, 9.5f));
  AddGuest(kMascot, kDown, 0, At(9, 10.5f));
  AddGuest(kCritic, kRight, 5, At(12, 10));
  AddGuest(kGrandmother, kHobble, 8, At(13.4f, 9.6f));
  AddGuest(kDriver, kRight, 5, At(7, 10.7f));

  // Has to follow the last insertion, since Draw does not sort.
  objects_.Zsort();
}

void Street::AddGround(Point cell) {
  const ResourceManager& season = *AppData::GetInstance().resSeason_;
  const int sheet = GetSheet(GetLetter(cell));
  const Point corner = GetCorner(cell);
  // Only what stands up becomes an object; DrawGround paints the flat layers of the same sheet.
  ForEachUpright(season.GetSeb(sheet), 0, cell, corner, [&](int layer, int depth) {
    objects_.InsertGameObject(
        {depth, corner.X, corner.Y, GameObject::Picture{&season, sheet, 0, layer}, true});
  });
}

void Street::AddShop(Point cell) {
  const Point corner = GetCorner(cell);
  switch (GetLetter(cell)) {
    case 'M': AddStorePart(cell, corner, StoreParts::TYPE_TICKET, 0); break;
    case 'E': AddStorePart(cell, corner, StoreParts::TYPE_ENTRANCE, 2); break;
    case 'C':
      AddStorePart(cell, corner, StoreParts::TYPE_COUNTER, 2);
      // The chair is sorted with its counter's cell, though it stands where GetSeat says.
      AddStorePart(cell, GetSeat(cell).place, StoreParts::TYPE_CHAIR, 0);
      break;
  }
  const std::optional<int> wall = IsFloor(cell) ? GetWallFrame(cell) : std::nullopt;
  if (!wall) return;
  const bool isKitchen = GetLetter(cell) == 'K';
  AddStorePart(cell, corner, isKitchen ? StoreParts::TYPE_KITCHEN_WALL : StoreParts::TYPE_WALL,
               *wall);
}

void Street::AddStorePart(Point cell, Point place, StoreParts::Type type, int frame) {
  // Chairs are parts of their own here, so the counter does not use SEB_COUNTER, the sheet in
  // which GetSeat finds a chair.
  const StoreParts::Sheet sheet =
      type == StoreParts::TYPE_COUNTER ? StoreParts::SEB_COUNTER_ONLY : StoreParts::GetSeb(type);
  const Seb& film = AppData::GetInstance().resStoreParts_->GetSeb(sheet);
  ForEachUpright(film, frame, cell, place, [&](int layer, int depth) {
    objects_.InsertGameObject(
        {depth, place.X, place.Y, GameObject::StorePart{{type, frame, layer}, kLook}});
  });
}

// The first layer is its body, the others are places for pots, baskets and bowls.
void Street::AddAppliance(int sheet, Point cell) {
  const ResourceManager& pack = *AppData::GetInstance().resStoreEquip_;
  const Seb& film = pack.GetSeb(sheet);
  const Point corner = GetCorner(cell);
  ForEachUpright(film, 0, cell, corner, [&](int layer, int depth) {
    if (layer == 0) {
      objects_.InsertGameObject(
          {depth, corner.X, corner.Y, GameObject::Picture{&pack, sheet, 0, layer}});
      return;
    }
    // The slot itself is not drawn. Its picture number says what belongs there, and the dish
    // stands at the middle of its lower edge: a slot at (10, 5) of size 20 by 12 gives (20, 17)
    // from the corner.
    const Sprite slot = *film.GetSprite(0, layer);
    const Point foot = corner + Point{slot.x + slot.width / 2, slot.y + slot.height};
    AddDish(sheet, slot.texId, depth, foot);
  });
}

void Street::AddDish(int appliance, int slot, int depth, Point foot) {
  enum Dish : int { kSmallPot, kMiddlePot, kLargePot, kBasket };
  enum Slot : int { kForMiddlePot = 51, kForLargePot };
  const AppData& packs = AppData::GetInstance();
  if (appliance == kWorkTop) {
    constexpr int kBowl = 3;
    // This point of the bowl comes to lie on the foot: for a foot at (100, 60) the picture starts
    // at (93, 50).
    constexpr Point kFoot{7, 10};  // in the picture
    objects_.InsertGameObject(
        {depth, foot.X - kFoot.X, foot.Y - kFoot.Y, GameObject::Picture{packs.resBowl_, kBowl}});
    return;
  }
  // A boiler takes baskets whatever the slot; on the stove, a slot other than 51 and 52 gets a
  // small pot.
  const Dish dish = appliance == kBoiler    ? kBasket
                    : slot == kForLargePot  ? kLargePot
                    : slot == kForMiddlePot ? kMiddlePot
                                            : kSmallPot;
  objects_.InsertGameObject(
      {depth, foot.X, foot.Y, GameObject::Picture{packs.resStoreEquip_, dish}});
}

Street::Spot Street::At(float x, float y) {
  // GetCorner gives the upper left of the box round a cell, which is 60 wide, so 30 more lead to
  // the cell's topmost point: (60, 195) for (7, 6), where GetCorner has (30, 195).
  return {Point(PointF{x, y}), Point(PointF{(x - y) * 30 + 30, (x + y) * 15})};
}

// The sheet of counters says where their chairs stand.
Street::Spot Street::GetSeat(Point cell) {
  // The same frame that AddShop gives its counters, so that guests and chairs fit them.
  constexpr int kFrame = 2, kLayer = 1;
  const Seb& counters = AppData::GetInstance().resStoreParts_->GetSeb(StoreParts::SEB_COUNTER);
  const Sprite chair = *counters.GetSprite(kFrame, kLayer);
  return {cell, GetCorner(cell) + Point{chair.x + chair.width / 2, chair.y + chair.height}};
}

void Street::AddGuest(int picture, int sheet, int frame, const Spot& spot) {
  constexpr int kBowl = 10, kStick = 200, kNoodles = 201;
  const AppData& packs = AppData::GetInstance();
  const Vector<Ref<Image>>& bodies = packs.resBody_->img;
  // The order of the pictures counts, and the null keeps the fourth place, so that bowl, stick and
  // noodles stay behind it.
  AddActor(packs.resBody_->GetSeb(sheet), frame,
           {bodies[picture], packs.resHead_->img[picture], packs.resArm_->img[picture], nullptr,
            packs.resBowl_->img[kBowl], bodies[kStick], bodies[kNoodles]},
           spot);
}

void Street::AddClerk(int picture, int sheet, int frame, const Spot& spot) {
  constexpr int kThings = 200, kThingsEnd = 212;  // caps, ladles and whatever else they use
  const AppData& packs = AppData::GetInstance();
  Vector<Ref<Image>> pictures = {packs.resClerk_->img[picture], packs.resHead_->img[picture],
                                 packs.resClerkArm_->img[picture]};
  // Body, head and arm are 0 to 2, so the things 200 to 211 come to stand at 3 to 14.
  for (int i = kThings; i < kThingsEnd; i++) pictures.AddElement(packs.resClerk_->img[i]);
  AddActor(packs.resClerk_->GetSeb(sheet), frame, std::move(pictures), spot);
}

void Street::AddActor(const Seb& film, int frame, Vector<Ref<Image>> pictures, const Spot& spot) {
  // The object below keeps a pointer to this actor, so actors_ must not move its elements as it
  // grows.
  Actor& actor = actors_.emplace_back(film, frame, std::move(pictures));
  objects_.InsertGameObject(
      {GetDepth(spot.cell, spot.place.Y), spot.place.X, spot.place.Y, Ptr<MapFigure>(&actor)});
}

void Street::Draw(Graphics& g, Size picture, const MapLight& light) const {
  const Point middle = At(kShop.X, kShop.Y).place;
  // Brings kShop, which is at (60, 240), to the middle: a picture of 400 by 300 is shifted by
  // (140, -90).
  g.PushOrigin(picture.Width / 2 - middle.X, picture.Height / 2 - middle.Y);
  ForEachCell([&](Point cell) { DrawGround(g, cell, light); });
  objects_.DrawZSortObjects(g, light);
  g.PopOrigin();
}

void Street::DrawGround(Graphics& g, Point cell, const MapLight& light) {
  const Point corner = GetCorner(cell);
  // Floors return before the blend colour is set, so the light does not tint them here.
  if (IsFloor(cell)) {
    const bool isKitchen = GetLetter(cell) == 'K';
    StoreParts::DrawSample(g, corner.X, corner.Y,
                           {isKitchen ? StoreParts::TYPE_KITCHEN_FLOOR : StoreParts::TYPE_FLOOR},
                           kLook);
    return;
  }
  const ResourceManager& season = *AppData::GetInstance().resSeason_;
  const int sheet = GetSheet(GetLetter(cell));
  // Without a colour the light is white. 0xFF8040 splits into 255, 128 and 64.
  const int color = light.color.value_or(0xFFFFFF);
  Lib::SetBlendColor(g, color >> 16 & 255, color >> 8 & 255, color & 255);
  for (int layer = 0; layer < season.GetSeb(sheet).GetLayersNum(); layer++) {
    if (!MapLayers::IsFlat(season.GetSeb(sheet), 0, layer)) continue;
    season.DrawSeb(g, corner.X, corner.Y, sheet, 0, layer);
  }
  // Otherwise the tint would carry over to whatever is drawn next.
  Lib::ClearBlendColor(g);
}

}  // namespace brothwick
