#pragma once

#include <array>

#include "game/data/BaseDataExt.h"
#include "runtime/math/Rect.h"

namespace brothwick {
class ResourceManager;
}

namespace brothwick::data {

// What lies or stands on a chip of the map: ground, roads, entrances, and buildings. Buildings have
// parameters that the player can raise; all buildings of a model share them.
class ChipModel : public BaseDataExt {
 public:
  enum Type : int {
    TYPE_SHOP_OUT_FLOOR,
    TYPE_SHOP_IN_FLOOR,
    TYPE_ROAD,
    TYPE_SIDE_WALK,
    TYPE_SHOP_OUT_OBJ,
    TYPE_ENTRANCE,
    TYPE_BUILD
  };
  enum BuildType : int {
    BUILD_TYPE_FACILITY,
    BUILD_TYPE_ENVIRONMENT,
    BUILD_TYPE_ATM,
    BUILD_TYPE_EXERCISE,
    BUILD_TYPE_FLOOR
  };
  enum MotionType : int { MOTION_TYPE_CHIP, MOTION_TYPE_CUSTOMER };  // who shows a visit
  enum Param : int {
    PARAM_EFFECT_AREA,
    PARAM_EFFECT_POPULAR,
    PARAM_EFFECT_CHARISMA,
    PARAM_EFFECT_USAGEFEE,
    PRAME_EFFECT_THIS_POPULAR,
    PARAM_EFFECT_POINT_GET_INTERVAL,
    PARAM_EFFECT_INTEREST_HEAL,
    PRAMA_EFFECT_EXERCISE,
    PARAM_END
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Save(SaveArchive& archive) override;
  void Load(LoadArchive& archive) override;
  void SaveTakeData(SaveArchive& archive) override { SaveTakeData(archive, 0); }
  void SaveTakeData(SaveArchive& archive, int standing);  // on the map that is left
  void LoadTakeData(LoadArchive& archive) override;

  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return firstGet_; }
  bool IsSoldAtFirst() const override { return false; }  // shops don't sell buildings

  bool IsVisitChip() const;     // guests go there
  bool IsPointGetChip() const;  // and bring soul points
  bool IsLvupBuild() const;     // its parameters can be raised
  bool IsFloor() const { return type_ == TYPE_BUILD && buildType_ == BUILD_TYPE_FLOOR; }
  bool IsBuild() const { return noBuild_; }  // becomes a building when a map is read
  bool IsShopOut() const { return !IsInResource() && type_ != TYPE_ENTRANCE; }
  bool IsBigChip() const { return sizeW_ > 1 || sizeH_ > 1; }
  bool IsInResource() const { return folder_ == 0; }  // looks the same in every season
  bool IsRotate() const;
  int GetSebID(int direction) const;  // -1 for none

  int GetRunningCost() const { return buildRunningCost_ + addRunningCost_; }
  int GetParam(Param type) const { return param_.at(type).value; }
  bool IsParamMax(Param type) const;
  int GetLvupCost(Param type) const;  // in items; 0 when it cannot be raised
  void LvupParam(Param type);
  String GetPointIntervalStr() const;
  String GetInterestLvStr() const;

  const ResourceManager& GetResource() const;
  Rect GetBoundingRect(int direction = 1) const;
  void DrawIcon(Graphics&, float, float) const override {}
  void DrawCenter(Graphics& g, int x, int y, int w, int h) const override;
  void Draw(Graphics& g, int x, int y, int direction = 1) const;

  String name_;
  Type type_{};
  int folder_ = 0;
  std::array<int, 4> seb_{};  // sheets by direction
  int sizeW_ = 1, sizeH_ = 1;
  bool noBuild_ = false;
  int firstGet_ = 0;
  bool noNumLimit_ = false;  // takes a held piece to build, and they go along to the next game
  BuildType buildType_{};
  int buildSubType_ = -1;  // a category, see BuildCombo
  int floorEffect_ = 0;    // makes walkers faster
  int buildCost_ = 0;
  int buildRunningCost_ = 0;
  int buildTime_ = 0;
  MotionType motionType_{};
  int motionNum_ = 0;   // how often a visitor goes through the motion
  Array<int> motion_;   // sheets: in a turned building, in another one
  Array<int> balloon_;  // what visitors say
  String explain_;

  struct BuildParam {
    int value = 0;
    int def = 0, max = 0;
  };
  std::array<BuildParam, PARAM_END> param_{};
  int addRunningCost_ = 0;  // from raising them

 private:
  template <class Archive>
  void BuildFields(Archive& ar);
};

}  // namespace brothwick::data
