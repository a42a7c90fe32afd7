/*
 * Turns the cells into pictures in two passes. DrawOffScreen paints floors and flat layers at
 * once, while RegistZSort puts the upright layers into a ZSortList with a depth, so that they can
 * be mixed with people and other things. GetDepth gives places on the same scale, and therefore
 * has to follow the same rules as the registration of buildings. RegistStore uses the same helpers
 * for one shop alone, and the two view methods work out which part of the map to show.
 */
#include <limits>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "game/data/BalloonIds.h"
#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/MapLayers.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/Lamps.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"

namespace brothwick {
namespace {

using data::ChipModel;
using data::StoreParts;

// Things are sorted by their cell, the nearest of those that they cover, and there by the line on
// which they stand.
int GetCellDepth(Point cell, Size size = {1, 1}) {
  // The size moves a large thing back to the cell at the other end of its area: a single cell at
  // (3, 4) counts 7 rows, a building of 2 by 2 belonging to that cell counts 5, as (2, 3) would.
  // Callers add the place on the map and the line within the picture.
  return (cell.X + cell.Y + 2 - size.Width - size.Height) * MapBase::CHIP_H;
}

// Calls back with each upright layer and its depth.
template <class Visit>
void ForEachUpright(const Seb& sheet, int frame, int cellDepth, Point place, Visit visit) {
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    // Layers without a sorting line are left out here.
    if (const auto line = MapLayers::GetSortLine(sheet, frame, layer)) {
      visit(layer, cellDepth + place.Y + *line);
    }
  }
}

GameObject::Picture GetPicture(const ShopChip& chip) {
  // Walls take their sheet and frame from the cell, worked out beforehand, and not from the model.
  if (chip.IsWall()) {
    return {ResourcePacks::GetInstance().resSeason_, chip.wallSeb_, chip.wallFrame_};
  }
  const ChipModel& model = chip.GetModel();
  return {&model.GetResource(), model.GetSebID(chip.angle_), chip.frame_};
}

// Steam rises all the time; a door only moves for somebody.
GameObject::Picture GetPictureAt(const ShopChip& chip, int time) {
  GameObject::Picture picture = GetPicture(chip);
  const int frames = picture.pack->GetSeb(picture.seb).GetMaxFrame();
  // With 4 frames, tick 10 shows frame 2. An entrance keeps the frame stored in its cell, and so
  // does a picture with a single frame.
  if (frames > 1 && !chip.IsEntranceChip()) picture.frame = time % frames;
  return picture;
}

// Puts the upright layers of a picture into the list, each as the content that is made of it.
template <class Make>
void RegistLayers(ZSortList& list, Point cell, Size size, GameObject::Picture picture, Make make,
                  bool isOutdoors = false) {
  const Point place = MapBase::GetCellPos(cell);
  const Seb& sheet = picture.pack->GetSeb(picture.seb);
  ForEachUpright(sheet, picture.frame, GetCellDepth(cell, size), place, [&](int layer, int depth) {
    // The picture is this function's own copy, so each layer can be written into it before make
    // turns it into the content.
    picture.layer = layer;
    list.InsertGameObject({depth, place.X, place.Y, make(picture), isOutdoors});
  });
}

void RegistGround(ZSortList& list, const ShopChip& chip, int time) {
  const ChipModel& model = chip.GetModel();
  // Passing std::identity leaves the layer a plain Picture, which RegistStore later lets through.
  RegistLayers(list, chip.cell_, {model.sizeW_, model.sizeH_}, GetPictureAt(chip, time),
               std::identity(), model.IsShopOut());
}

void RegistWall(ZSortList& list, const ShopChip& chip, const MapLight& light) {
  constexpr int kLowWalls = 5;          // sheets further on
  constexpr bool kShowsTheHour = true;  // in its windows
  GameObject::Picture wall = GetPicture(chip);
  // While the player builds, the same wall is shown from the low set: sheet 12 would become sheet
  // 17.
  if (light.isBuilding) wall.seb += kLowWalls;
  RegistLayers(
      list, chip.cell_, {1, 1}, wall,
      [](const GameObject::Picture& layer) { return GameObject::Building{layer}; }, kShowsTheHour);
}

void RegistBuilding(ZSortList& list, const ShopChip& chip, int time) {
  const Ptr<ShopBuild> building = chip.building_;
  // An unfinished building is registered cell by cell with the size of one cell, so GetDepth
  // treats it the same way.
  if (!building->build_) {  // scaffolding on each of its cells
    const GameObject::Picture site{ResourcePacks::GetInstance().resGame_, RESGAME_SEB_BUILD,
                                   building->GetBuildFrame()};
    return RegistLayers(list, chip.cell_, {1, 1}, site, std::identity());
  }
  // A finished building is one picture over its whole area. Only the cell that owns it registers
  // it, otherwise it would appear once for each cell it covers.
  if (!chip.ownBuilding_) return;
  // The building is passed on as a figure only when its visitor has a picture; -1 means none.
  const Ptr<MapFigure> visited = building->visitor_.seb == -1 ? nullptr : building;
  RegistLayers(list, chip.cell_, {building->area_.Width, building->area_.Height},
               GetPictureAt(chip, time), [&](const GameObject::Picture& layer) {
                 return GameObject::Building{layer, building->IsEntrance(), visited};
               });
}

// A layer for each post, and then one for each rail.
void RegistQueue(ZSortList& list, const ShopChip& chip) {
  constexpr int kPosts = 1, kRails = 5, kEnd = 9;
  const ShopChip::WaitFloor& floor = *chip.waitFloor_;
  const StoreParts::Look look = StoreParts::GetLook(floor.info_->pattern_);
  const Point place = MapBase::GetCellPos(chip.cell_);
  const Seb& sheet =
      ResourcePacks::GetInstance().resStoreParts_->GetSeb(StoreParts::SEB_WAIT_FLOOR);
  ForEachUpright(sheet, 0, GetCellDepth(chip.cell_), place, [&](int layer, int depth) {
    // Layers 1 to 4 are posts 0 to 3 and layers 5 to 8 are rails 0 to 3. Layer 0 and those from 9
    // on are not registered here.
    if (layer < kPosts || layer >= kEnd) return;
    if (layer < kRails ? !floor.HasPole(layer - kPosts) : !floor.HasRail(layer - kRails)) return;
    const StoreParts::Sample part{StoreParts::TYPE_WAIT_FLOOR, 0, layer};
    list.InsertGameObject({depth, place.X, place.Y, GameObject::StorePart{part, look}});
  });
}

// The parts of a shop that stand in one of its cells.
class StoreCell {
 public:
  // Holds references to the list and to the cell's shop part, so it is made for one cell and used
  // at once.
  StoreCell(ZSortList& list, const ShopChip& chip)
      : list_(list),
        store_(*chip.store_),
        place_(MapBase::GetCellPos(chip.cell_)),
        cellDepth_(GetCellDepth(chip.cell_)),
        look_(GetLook(chip)) {}

  void Regist() const {
    if (store_.objType_ != StoreParts::TYPE_NONE) {
      RegistPart(store_.objType_, store_.objFrame_, place_);
    }
    if (store_.equip_) RegistEquip(*store_.equip_);
    // A frame of -1 means that no wall stands in this cell. The floor decides between the
    // kitchen's wall and the ordinary one.
    if (store_.wallFrame_ != -1) {
      const bool isKitchen = store_.floorType_ == StoreParts::TYPE_KITCHEN_FLOOR;
      RegistPart(isKitchen ? StoreParts::TYPE_KITCHEN_WALL : StoreParts::TYPE_WALL,
                 store_.wallFrame_, place_);
    }
    for (const ShopChip::Store::Chair& chair : store_.chair_) {
      // A chair's place is already one on the map, while that of a bowl counts from the cell.
      RegistPart(StoreParts::TYPE_CHAIR, 0, chair.place_ + chair.add_);
      // A bowl whose soup is -1 is not shown.
      if (chair.emptyBowl_ && chair.emptyBowl_->soup != -1) RegistBowl(*chair.emptyBowl_);
    }
  }

 private:
  // Something else stands on the kitchen's shelf in every other cell, and in some a lucky cat.
  static StoreParts::Look GetLook(const ShopChip& chip) {
    constexpr int kOtherShelves[] = {4, 5};  // pictures of the pack
    StoreParts::Look look = StoreParts::GetLook(chip.store_->info_->pattern_);
    const int cell = chip.cell_.X + chip.cell_.Y;
    // Even sums keep the look of the shop's pattern. Odd ones alternate: 5 gives 5 / 2 % 2 = 0 and
    // picture 4, 7 gives 1 and picture 5.
    if (cell % 2 == 1) look[StoreParts::TYPE_KITCHEN_WALL] = kOtherShelves[cell / 2 % 2];
    return look;
  }

  void RegistPart(StoreParts::Type type, int frame, Point place) const {
    // The counter is taken from a sheet of its own; the sample still carries the type of the
    // counter.
    const StoreParts::Sheet seb =
        type == StoreParts::TYPE_COUNTER ? StoreParts::SEB_COUNTER_ONLY : StoreParts::GetSeb(type);
    const Seb& sheet = ResourcePacks::GetInstance().resStoreParts_->GetSeb(seb);
    GameObject::StorePart part{{type, frame}, look_};
    // An appliance in the cell hands its empty bowls and its side to every part registered there,
    // so that the part can be drawn to match.
    if (store_.equip_) {
      part.emptyBowls = store_.equip_->emptyBowl_;
      part.isAgainstRightWall = store_.equip_->dir_ == 2;
    }
    ForEachUpright(sheet, frame, cellDepth_, place, [&](int layer, int depth) {
      part.sample.layer = layer;
      list_.InsertGameObject({depth, place.X, place.Y, part});
    });
  }

  void RegistBowl(const ShopChip::Store::EmptyBowl& bowl) const {
    const Point place = place_ + bowl.place;
    const int image = store_.info_->GetBowl().miniImgID_;
    // The depth uses the cell's place and the bowl's own depth, not the place where the bowl is
    // drawn, so moving it on the counter does not change its order.
    list_.InsertGameObject({cellDepth_ + place_.Y + bowl.depth, place.X, place.Y,
                            GameObject::LeftBowl{image, bowl.ratio, bowl.soup}});
  }

  // Between the appliance's own layers lie the places for its pots.
  void RegistEquip(ShopChip::Equip& equip) const {
    const ResourceManager& pack = *ResourcePacks::GetInstance().resStoreEquip_;
    const Seb& sheet = pack.GetSeb(equip.seb_);
    // Counts on over all layers: pots fill the places in the order of the layers. With 3 places
    // and 2 pots the third stays empty, and pots beyond the last place are not registered.
    int pot = 0;
    // The layers and their lines are read from frame 0, whichever frame the appliance shows.
    ForEachUpright(sheet, 0, cellDepth_, place_, [&](int layer, int depth) {
      const Sprite sprite = *sheet.GetSprite(0, layer);
      // The lowest layer is always the appliance itself, even if its sprite looks like a place.
      if (layer == 0 || !ShopChip::Equip::IsPlace(sprite)) {
        list_.InsertGameObject({depth, place_.X, place_.Y,
                                GameObject::Picture{&pack, equip.seb_, equip.frame_, layer}});
      } else if (pot < equip.objects_.Size()) {
        // The middle of the lower edge: a sprite at (10, -6) of 8 by 12 puts the pot's foot at
        // (14, 6) from the cell's place.
        const Point foot = place_ + Point{sprite.x + sprite.width / 2, sprite.y + sprite.height};
        // The list gets a pointer into objects_, so the pots must stay where they are until the
        // list has been drawn.
        list_.InsertGameObject({depth, foot.X, foot.Y, Ptr<MapFigure>(&equip.objects_[pot++])});
      }
    });
  }

  ZSortList& list_;
  ShopChip::Store& store_;
  const Point place_;
  const int cellDepth_;
  const StoreParts::Look look_;
};

void RegistChip(ZSortList& list, const ShopChip& chip, const MapLight& light, int time) {
  // The first match wins and a cell is registered in one way only. The cover comes first, so
  // whatever lies under it is not registered.
  if (chip.IsCovered()) return RegistGround(list, chip, time);
  if (chip.waitFloor_) return RegistQueue(list, chip);
  if (chip.store_) return StoreCell(list, chip).Regist();
  if (chip.IsWall()) return RegistWall(list, chip, light);
  if (chip.building_) return RegistBuilding(list, chip, time);
  RegistGround(list, chip, time);
}

void DrawFlat(Graphics& g, Point place, const GameObject::Picture& picture) {
  const Seb& sheet = picture.pack->GetSeb(picture.seb);
  const int x = place.X + MapLayers::GetFlipShift(sheet);
  // The layers are drawn in their order, so a later one lies on top of an earlier one.
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    if (!MapLayers::IsFlat(sheet, picture.frame, layer)) continue;
    picture.pack->DrawSeb(g, x, place.Y, picture.seb, picture.frame, layer);
  }
}

// The lane has a floor of its own, unless the player has laid another one.
void DrawLaneFloor(Graphics& g, Point place, const ShopChip& chip) {
  // A negative index means that no floor was laid and falls back to row 0, the lane's own.
  const int row = std::max(chip.floorIndex_, 0);
  const ChipModel& floor = *DataTables::GetInstance().chipModelList_[row];
  DrawFlat(g, place, {&floor.GetResource(), floor.GetSebID(1)});
}

// Lies on the ground outdoors whatever colour the hour has; the sea has a light of its own as well.
void DrawSkyLight(Graphics& g, Point place, const ShopChip& chip, const MapLight& light) {
  constexpr int kSky = 50, kOpenShop = 51;
  const int sky = Lamps::GetStrengthOfSky(light), lamps = Lamps::GetStrengthOutdoors(light);
  // Nothing is drawn indoors or while the sky gives no light, and the lamps are skipped along with
  // it.
  if (sky == 0 || !chip.GetModel().IsShopOut()) return;
  const ResourceManager& pack = *ResourcePacks::GetInstance().resSeason_;
  Lib::SetAlpha(g, sky);
  pack.DrawSeb(g, place.X, place.Y, kSky);
  Lib::SetAlpha(g, lamps);
  // Cells of a rival's plot do not get the light of an open shop.
  const bool isBeforeShop = chip.store_ && chip.baseType_ != ShopChip::BASE_TYPE_ENEMY_AREA;
  if (isBeforeShop && !light.areShopsClosed) pack.DrawSeb(g, place.X, place.Y, kOpenShop);
  Lib::ClearAlpha(g);
  GameObject::Picture ground = GetPicture(chip);
  // The lamps are asked for the lowest layer of the ground alone.
  ground.layer = 0;
  Lamps::Draw(g, place, ground, lamps);
}

void DrawGround(Graphics& g, Point place, const ShopChip& chip, const MapLight& light) {
  const ChipModel& model = chip.GetModel();
  if (model.IsShopOut()) {
    light.ShineOutdoors(g);
  } else {
    light.ShineIndoors(g);
  }
  // A covered cell shows its cover, so a building below it does not count.
  const bool isBuilding = chip.building_ && !chip.IsCovered();
  const bool isLaneFloor = model.id_ == 0 && !chip.IsWall();
  if (isLaneFloor || isBuilding) DrawLaneFloor(g, place, chip);
  // A building cell gets the lane's floor first, as its picture need not fill the area. The flat
  // layers of the building itself are then drawn once, by the cell that owns it.
  if (!isLaneFloor && (!isBuilding || chip.ownBuilding_)) DrawFlat(g, place, GetPicture(chip));
  // The blend colour stays set on the Graphics, so without this it would tint whatever is drawn
  // next.
  Lib::ClearBlendColor(g);
}

constexpr int kFloorLayer = 0;

// At night the lights are out, but not in the kitchen.
void DrawShopFloor(Graphics& g, Point place, const ShopChip& chip, const MapLight& light) {
  // Needs a cell with either a shop part or a queue; DrawOffScreen calls it for no other.
  const StoreInfo& shop = chip.store_ ? *chip.store_->info_ : *chip.waitFloor_->info_;
  const StoreParts::Type floor =
      chip.store_ ? chip.store_->floorType_ : StoreParts::TYPE_WAIT_FLOOR;
  if (floor != StoreParts::TYPE_KITCHEN_FLOOR) light.ShineIndoors(g);
  StoreParts::DrawSample(g, place.X, place.Y, {floor, 0, kFloorLayer},
                         StoreParts::GetLook(shop.pattern_));
  Lib::ClearBlendColor(g);
  // Marks a place for an appliance where none has been put yet.
  if (chip.store_ && chip.store_->equip_ && !chip.store_->equip_->GetModel()) {
    Lib::DrawSeb(g, place.X, place.Y, RESGAME_SEB_EMPTY_CHIP);
  }
}

bool IsSeen(const Rect& picture, const Rect& view) {
  // Pictures that only touch the edge of the view do not count as seen.
  return picture.Left() < view.Right() && view.Left() < picture.Right() &&
         picture.Top() < view.Bottom() && view.Top() < picture.Bottom();
}

}  // namespace

// The walls reach above the floor, and the front row on the left has none. A narrow view can slide
// to the end of a long line, and to the other end of a large shop.
Rect ShopMap::GetMainShopView(Size view) const {
  constexpr int kWallHeight = 44, kLine = 90;
  // Needs the main shop to be there as the first of stores_.
  const Rect shop = stores_[0]->area_;
  const Point first = GetCellPos({shop.Left(), shop.Top()});
  const Point last = GetCellPos({shop.Right(), shop.Bottom()});
  // The left edge at which the view would be centred on the shop.
  const int middle = (first.X + last.X + CHIP_W + STEP_X - view.Width) / 2;
  const int left = std::min(middle, GetCellPos(stores_[0]->GetTicketChip()->cell_).X - kLine);
  const int right =
      std::max(middle + view.Width, GetCellPos({shop.Right(), shop.Top()}).X + CHIP_W);
  // Only the width can grow. With a view 240 wide, a middle of 100, a ticket machine at 150 and
  // the shop's right corner ending at 360, it reaches from 60 to 360 and is 300 wide.
  return {left, (first.Y + last.Y - kWallHeight - view.Height) / 2, right - left, view.Height};
}

// With some room around it.
Rect ShopMap::GetLaneView(Extent extent) const {
  constexpr int kMost = std::numeric_limits<int>::max();
  constexpr int kLeft = 60, kTop = 72, kRight = 150, kBottom = 102;
  // Starts inside out, so that the first cell that counts sets both corners. At least one has to
  // count for the result to be a usable rectangle.
  Point first{kMost, kMost}, last{-kMost, -kMost};
  for (const ShopChip& chip : mapchips_) {
    const bool isRival = chip.store_ && chip.baseType_ == ShopChip::BASE_TYPE_ENEMY_AREA;
    // Rivals belong to the open area even where the lane itself is not open yet.
    if (extent == Extent::OpenArea && !isRival && !IsInside(chip.cell_)) continue;
    const Point place = GetCellPos(chip.cell_);
    first = {std::min(first.X, place.X), std::min(first.Y, place.Y)};
    last = {std::max(last.X, place.X), std::max(last.Y, place.Y)};
  }
  return {first.X - kLeft, first.Y - kTop, last.X - first.X + kLeft + kRight,
          last.Y - first.Y + kTop + kBottom};
}

int ShopMap::GetDepth(Point place) const {
  const Point cell = GetCellLocation(place);
  const Ptr<const ShopChip> chip = GetMapChip(cell);
  const Ptr<const ShopBuild> building = chip ? chip->building_ : nullptr;
  // On open ground, beside the map and in scaffolding the cell itself decides.
  if (!building || !building->build_) return GetCellDepth(cell) + place.Y;
  const Size size{building->area_.Width, building->area_.Height};
  // Somebody inside a finished building gets the depth of the whole building, the same base that
  // its layers have. With that of his own cell he could fall behind or before it wrongly.
  return GetCellDepth(building->parentChip_->cell_, size) + place.Y;
}

// Beyond its edge the map goes on as it ends.
void ShopMap::DrawOffScreen(Graphics& g, const Rect& view, const MapLight& light) const {
  constexpr int kBeyond = 20;  // cells
  constexpr MapLight kBlocked{.color = MapLight::kDark, .areShopsClosed = true};
  for (int y = -kBeyond; y < size_.Height + kBeyond; y++) {
    for (int x = -kBeyond; x < size_.Width + kBeyond; x++) {
      const Point place = GetCellPos({x, y});
      if (!IsSeen({place.X, place.Y, CHIP_W, CHIP_H}, view)) continue;
      // Cells beyond the edge borrow the nearest one: on a map 30 wide, column -7 shows column 0
      // and column 35 shows column 29. The place on the screen stays that of the outer cell.
      const int column = std::clamp(x, 0, size_.Width - 1);
      const int row = std::clamp(y, 0, size_.Height - 1);
      const ShopChip& chip = mapchips_[row * size_.Width + column];
      // While the player builds, cells where nothing may stand are darkened. The light of the sky
      // below still gets the real light.
      const MapLight& onCell = light.isBuilding && chip.noBuild_ ? kBlocked : light;
      // Cells of a shop without a floor of their own are drawn as ground.
      if (!chip.IsCovered() && (chip.waitFloor_ || (chip.store_ && chip.store_->HasFloor()))) {
        DrawShopFloor(g, place, chip, onCell);
      } else {
        DrawGround(g, place, chip, onCell);
        DrawSkyLight(g, place, chip, light);
      }
    }
  }
}

void ShopMap::RegistStore(ZSortList& list, const StoreInfo& store) {
  // The floors go into the list as well, at the lowest depth there is, so that everything upright
  // sorts in front of them.
  constexpr int kBehind = std::numeric_limits<int>::min();
  const StoreParts::Look look = StoreParts::GetLook(store.pattern_);
  const auto addFloor = [&](const ShopChip& chip, StoreParts::Type floor) {
    const Point place = GetCellPos(chip.cell_);
    list.InsertGameObject(
        {kBehind, place.X, place.Y, GameObject::StorePart{{floor, 0, kFloorLayer}, look}});
  };
  // Collects everything first, because the helpers also add bowls and pots, which are sorted out
  // below.
  ZSortList all;
  for (const Ptr<ShopChip>& chip : store.chips_) {
    if (chip->store_->HasFloor()) addFloor(*chip, chip->store_->floorType_);
    // Default light and tick 0 make the picture independent of the hour and of anything that
    // moves.
    RegistChip(all, *chip, {}, 0);
  }
  for (const Ptr<ShopChip>& chip : store.waitFloors_) {
    addFloor(*chip, StoreParts::TYPE_WAIT_FLOOR);
    RegistChip(all, *chip, {}, 0);
  }
  for (const GameObject& object : all.GetGameObjects()) {
    // Only parts and plain pictures pass. Pots are pointers into the shop and would be left
    // dangling once it has gone.
    const bool isFurniture = std::holds_alternative<GameObject::StorePart>(object.content) ||
                             std::holds_alternative<GameObject::Picture>(object.content);
    if (isFurniture) list.InsertGameObject(object);
  }
}

void ShopMap::RegistZSort(ZSortList& list, const Rect& view, const MapLight& light) const {
  constexpr int kSide = 60, kTop = 140;  // by which a picture may reach beyond its cell
  for (const ShopChip& chip : mapchips_) {
    const Point place = GetCellPos(chip.cell_);
    // The cell's rectangle grows to both sides and upwards, so a tall picture is still registered
    // when its cell has already left the view.
    if (!IsSeen({place.X - kSide, place.Y - kTop, CHIP_W + 2 * kSide, CHIP_H + kTop}, view))
      continue;
    RegistChip(list, chip, light, time_);
  }
  // The marks blink: hidden for ticks 0 to 99, shown for 100 to 199, hidden again for 200 to 299.
  if (noRoadTime_ / NO_ROAD_SHOW_TIME % 2 == 0) return;
  for (const Ptr<ShopBuild>& building : builds_) {
    if (!building->noRoad_) continue;
    const Point place = GetCellPos(building->parentChip_->cell_);
    // The greatest depth keeps the mark in front of everything else. It moves down a step every 12
    // ticks and then jumps back: at tick 130 the offset is 130 / 12 % 3 = 1.
    list.InsertGameObject({std::numeric_limits<int>::max(), place.X + STEP_X,
                           place.Y - STEP_Y + noRoadTime_ / 12 % 3,
                           GameObject::Speech{data::ID_MITIGANAI}});
  }
}

}  // namespace brothwick
