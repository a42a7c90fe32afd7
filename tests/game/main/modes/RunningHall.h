#pragma once

#include "game/data/ChipModel.h"
#include "game/data/FixEvent.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {

// A company whose second map is open and in view: a hall with one branch. No story interrupts.
class RunningHall {
 public:
  enum Row : int { ENTRANCE = 3, BOARDS = 6, PALM = 9, AQUARIUM = 10, FOOT_BATH = 13, BRANCH = 4 };

  explicit RunningHall(Size window = {480, 520}) {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    host.Start(application);
    LoadGameData();
    game.LoadSystem();
    Lib::SetSeed(1);
    game.NewGame({});
    for (const auto& event : game.eventList_) {
      if (event) event->exeNum_ = 1;
    }
    GetPlayer().EventFlagOn(FLAG_MAP_CHANGE);
    GetPlayer().mapFocus_ = ShopMap::MODE_MUSEUM;
    application.forms.ChangeCurrentForm(form);
    Play("frames 10");
  }

  void Play(const std::string& verbs) {
    host.GetScript().Add(verbs);
    do host.RunFrame();
    while (!host.GetScript().IsOver());
  }
  void PointAt(Point cell) { form->GetPointer().SetCursor(MapBase::GetCellCenter(cell)); }
  // Brings the cursor to a cell and presses select there.
  void Select(Point cell) {
    PointAt(cell);
    Play("key SELECT; frames 2");
  }
  // A place of the map in the picture, for fingers.
  std::string ToPixel(Point cell) const {
    const Point place = form->GetCamera().ToWindow(MapBase::GetCellCenter(cell)) * kUnit;
    return std::to_string(place.X) + " " + std::to_string(place.Y);
  }

  static Player& GetPlayer() { return Player::GetInstance(); }
  static ShopMap& GetHall() { return *GetPlayer().museumShopMap_; }
  static data::ChipModel& GetModel(Row row) {
    return *DataTables::GetInstance().chipModelList_[row];
  }
  static data::StoreData& GetBranch() { return *DataTables::GetInstance().storeDataList_[BRANCH]; }

  static constexpr int kUnit = 2;  // pixels

  TestHost host;
  TestGame application;
  AppData& game = AppData::GetInstance();
  const Ref<GameForm> form = MakeRef<GameForm>();
};

}  // namespace brothwick
