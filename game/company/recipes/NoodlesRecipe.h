#pragma once

#include "game/data/NoodlesParams.h"
#include "game/drawing/LibFlags.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

namespace data {
class InstantNoodles;
class NoodlesMaterial;
}  // namespace data

// Noodles that the company has made, or ready-made ones that it has bought.
class NoodlesRecipe {
 public:
  static NoodlesRecipe Open(const data::InstantNoodles& packet);

  Ptr<data::InstantNoodles> GetModel() const;  // none of home-made ones
  bool IsOriginal() const { return !GetModel(); }
  Lib::Flag& GetNewMark();  // on the packet, or its own
  Ptr<const data::NoodlesMaterial> GetWheat() const;
  Ptr<const data::NoodlesMaterial> GetBrine() const;

  String GetName() const;
  String GetBoilTime() const;  // in words
  int GetSalePrice() const;
  int GetCostPrice() const;
  void UpdateNewRecord() const;  // the company remembers its best

  int modelID_ = -1;                       // a row of InstantNoodles
  int wheatIndex_ = -1, brineIndex_ = -1;  // rows of NoodlesMaterial
  NoodlesParams params_;
  Lib::Flag new_ = Lib::YES;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, wheatIndex_, brineIndex_, params_.flavor, params_.texture, params_.waterRatio,
       params_.thickType, params_.shapeType, new_);
  }
};

}  // namespace brothwick
