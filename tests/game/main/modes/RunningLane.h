#pragma once

#include "game/data/ChipModel.h"
#include "game/data/StoreData.h"
#include "game/shell/GameVerbs.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {

// The lane is open and in view, with one branch.
struct RunningLane : MapScene {
  enum Row : int { ENTRANCE = 3, BRANCH = 4, BOARDS = 6, PALM = 9, AQUARIUM = 10, FOOT_BATH = 13 };

  explicit RunningLane(Size window = {480, 560}, const std::string& language = "ja")
      : MapScene(window, language) {
    AddGameVerbs(host.GetScript());
    NewGame(u"w");
    GetPlayer().EventFlagOn(FLAG_MAP_CHANGE);
    GetPlayer().mapFocus_ = ShopMap::MODE_MUSEUM;
    game.forms.ChangeCurrentForm(form);
    Run(10);
  }

  void Play(const std::string& verbs) {
    host.GetScript().Add(verbs);
    do host.RunFrame();
    while (!host.GetScript().IsOver() && !host.HasQuit());
    if (host.HasQuit()) throw std::runtime_error("This went wrong: " + verbs);
  }
  void PointAt(Point cell) { form->GetPointer().SetCursor(MapBase::GetCellCenter(cell)); }
  // Brings the cursor to a cell and presses select there.
  void Select(Point cell) {
    PointAt(cell);
    Play("key SELECT; frames 2");
  }
  // Only then are there a menu and a clock that runs.
  static bool IsLookingRound() {
    return Canvas::GetInstance().GetSoftLabels()[1] == TextOf(SOFT_MENU);
  }
  void SaveAndLoad() {
    data.SaveGame(SaveKind::Manual);
    data.LoadGame({0, SaveKind::Manual});
    form = MakeRef<GameForm>();
    game.forms.ChangeCurrentForm(form);
    Run(10);
  }
  // A place of the map in the picture, for fingers.
  std::string ToPixel(Point cell) const {
    const Point place = form->GetCamera().ToWindow(MapBase::GetCellCenter(cell)) * kUnit;
    return std::to_string(place.X) + " " + std::to_string(place.Y);
  }

  static Player& GetPlayer() { return Player::GetInstance(); }
  static ShopMap& GetLane() { return *GetPlayer().museumShopMap_; }
  static data::ChipModel& GetModel(Row row) {
    return *DataTables::GetInstance().chipModelList_[row];
  }
  static data::StoreData& GetBranch() { return *DataTables::GetInstance().storeDataList_[BRANCH]; }

  static constexpr int kUnit = 2;  // pixels

  Ref<GameForm> form = MakeRef<GameForm>();  // another one after each load
};

}  // namespace brothwick
