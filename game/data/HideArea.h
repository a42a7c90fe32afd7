#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// A piece of the map that is covered until a bonus opens it.
class HideArea : public SavedData<HideArea> {
 public:
  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override { open_ = Lib::NO; }

  bool IsOpen() const { return open_ == Lib::YES; }

  String name_;

  Lib::Flag open_ = Lib::NO;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(open_);
  }
};

}  // namespace brothwick::data
