#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick::data {

class ChipModel;

// Two buildings that make the street more popular when they stand side by side.
class BuildCombo : public SavedData<BuildCombo>, public Findable {
 public:
  // What categories of buildings are called.
  static constexpr StringView TYPE_LIST[] = {u"植物", u"音響", u"水場", u"風情",
                                             u"運動", u"娯楽", u"広告", u"休息"};

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool Combo(const ChipModel& m1, const ChipModel& m2) const;

  String name_;
  Lib::Flag firstFind_ = Lib::NO;
  Array<Array<int>> types_;  // of each of the two, the category or the building that is meant
  int popular_ = 0;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_);
  }
};

}  // namespace brothwick::data
