#pragma once

#include <functional>

#include "game/drawing/MapBase.h"
#include "game/map/Route.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopChip.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class LoadArchive;
class SaveArchive;
class StoreInfo;
class ZSortList;
struct MapLight;
struct RivalSite;

namespace data {
class Region;
class StoreData;
class StringArrayStream;
}  // namespace data

// One of the company's two maps: the street with the main shop, or the lane of the branches and
// rivals. A file says how it looks when a game begins; from then on it is saved with the game.
// Whoever changes its cells calls UpdataMapInfo when he is done.
class ShopMap : public MapBase {
 public:
  enum Mode : int { MODE_MAIN, MODE_MUSEUM };

  // From the file of that number in the pack "shop_map". Throws when it is missing or wrong.
  static Ref<ShopMap> Create(Mode mode, int index);

  void Save(SaveArchive& archive);
  void Load(LoadArchive& archive);
  void LoadFinal();  // once all people are there

  bool IsMainShop() const { return mode_ == MODE_MAIN; }
  Size GetSize() const { return size_; }
  Ptr<ShopChip> GetMapChip(Point cell);  // none beside the map
  Ptr<const ShopChip> GetMapChip(Point cell) const;
  Array<ShopChip>& GetMapChips() { return mapchips_; }  // row by row
  int GetDepth(Point place) const;  // of somebody who stands there, see ZSortList

  // All that follows from the cells: walls, buildings, ways, who is walled in, who pleases whom.
  void UpdataMapInfo();
  int GetChanges() const { return changes_; }  // how often that happened
  // The same, and what it has changed for the guests.
  struct ParamChange {
    Ptr<ShopBuild> building;  // or else a shop of the company
    Ptr<StoreInfo> store;
    int popular = 0, charisma = 0;
  };
  Vector<ParamChange> UpdateBuildParam();

  void Frame();              // every tick
  void MapOneHourProcess();  // every hour of the game

  // Ways for people: the places over which somebody walks, without the one where he stands.
  Vector<Point> MoveStart(Route::Type type, Point start, Point goal, int dir);
  Point GetFreePlace(Point place) const;  // for somebody who has to make room there
  Point GetAppearPos() const;             // where guests come from and go to, drawn anew each time

  // What draws guests to this map.
  enum class Draw { Popular, Charisma };
  int GetAllParamRate(Draw by) const;  // the buildings, and the shops of the company on average
  int GetBuildPopular() const;         // of all buildings together, without entrances

  // Where something can stand. Cells are those that it would really cover.
  bool CheckBuild(const data::ChipModel& model, Point cell, int angle) const;
  Vector<Point> GetEntranceBuildPos(int angle) const;
  bool StoreAddCheck(const data::StoreData& kind, Point parent, bool isTurned = false) const;
  Vector<Point> GetSetWaitFloorList(const StoreInfo& store) const;  // where its queue can grow
  // Keeps room for all queues until UpdataMapInfo, but for the one that is just being laid out.
  void SetWaitFloorNobuild(Ptr<const StoreInfo> growing = nullptr);
  bool IsRoadside(Point cell) const;       // pavement on which the fronts of rivals stand
  Vector<Point> GetEnemyApperPos() const;  // free plots beside it
  bool CheckApperEnemyStore(const RivalSite& site) const;

  void Build(Point cell, int modelID, int angle,
             ShopBuild::Stage stage = ShopBuild::Stage::Scaffolding);
  void Destruct(Point cell);  // the building there
  StoreInfo& BuildStore(Point parent, const data::StoreData& kind, bool isTurned = false);
  // A branch that was built opens: its plan is used up, workers come by themselves and bring some
  // ramen from the company's book. Until then it can be given up as if it had never been there.
  StoreInfo& OpenBranch(StoreInfo& branch);
  void OpenFirstBranch();  // which the lane has from the start, with copies of the main shop's menu
  void GiveUpBranch(StoreInfo& branch);
  StoreInfo& BuildEnemyStore(const RivalSite& site);
  void DestructStore(StoreInfo& store);
  void CloseStore(StoreInfo& store);  // in a cloud of dust; the company can build its own again
  // The region's map as it is in its file, and a shop of that size with all that was in the old
  // one. When it fails everything is as before.
  void MoveMainShop(const data::Region& region, int lv);

  Ptr<StoreInfo> GetStore(Point cell);
  Vector<Ptr<StoreInfo>> GetEnableStores() const;            // that take guests now
  Vector<Ptr<ShopBuild>> GetBuildChip(int buildType) const;  // that can be reached

  // What a view of that size shows while it rests on the main shop.
  Rect GetMainShopView(Size view) const;
  // How far the player can look round on the lane.
  enum class Extent { OpenArea, WholeMap };
  Rect GetLaneView(Extent extent) const;
  void DrawOffScreen(Graphics& g, const Rect& view, const MapLight& light) const;  // the ground
  // All that stands on it.
  void RegistZSort(ZSortList& list, const Rect& view, const MapLight& light) const;
  // A shop by itself, with its floor and without its people, pots and bowls. It can be drawn even
  // when the shop has gone.
  static void RegistStore(ZSortList& list, const StoreInfo& store);

  Mode mode_ = MODE_MAIN;
  Point cursor_;                   // of the player, on the map
  Vector<Ref<StoreInfo>> stores_;  // on the main map the main shop alone

  // Worked out from the cells.
  Vector<Ptr<ShopBuild>> builds_;    // finished
  Vector<Ptr<ShopBuild>> buildPos_;  // under construction
  Vector<Ptr<ShopBuild>> entrance_;
  Vector<Vector<Point>> appearPos_;  // runs of cells along the edges, where people come and go

 private:
  static constexpr int NO_ROAD_SHOW_TIME = 100;  // ticks

  void SetSize(Size cells);
  static void ReadFile(int index, const std::function<void(data::StringArrayStream&)>& read);
  void ReadCells(data::StringArrayStream& lines);
  void ReadStores(data::StringArrayStream& lines);
  Point GetMainShopPlace(const data::StoreData& kind) const;  // throws where there is none
  void CoverArea(ShopChip& chip);  // of the building that belongs to that cell
  void RestCursor();               // on the first shop

  bool IsInside(Point cell) const;  // the lane, as far as it is open
  bool IsEntrance(Point cell) const;
  void AdjustWall();
  void SetOuterWall(ShopChip& chip) const;
  void SetWallPicture(ShopChip& chip) const;

  void UpdateCells();
  bool HasToStayFree(const ShopChip& chip) const;
  bool CheckCircleRoad(const ShopBuild& building) const;  // nobody can reach it
  void FindAppearPos();
  void SpreadEffect(ShopBuild& source);

  void MoveDoors();
  Vector<Point> GetQueueStart(const Rect& store, Point from) const;
  int CountOpenBranches(const Rect& blocked) const;
  bool ShutsIn(const Rect& area) const;  // if it is built over, no way leads to a branch any more

  Size size_;                 // in cells
  Array<ShopChip> mapchips_;  // row by row
  Route route_;
  int changes_ = 0;
  int time_ = 0;        // ticks, for what moves by itself
  int noRoadTime_ = 0;  // ticks, for the marks over buildings that nobody can reach
};

}  // namespace brothwick
