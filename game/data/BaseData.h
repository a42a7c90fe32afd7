#pragma once

#include "framework/io/SaveArchive.h"
#include "game/drawing/LibFlags.h"

namespace brothwick::data {

class StringArrayStream;

// A row of a data table. Its columns are read once, when the program starts, and never change. What
// a game changes in it is set anew by every new game and every load, because rows outlive games.
class BaseData {
 public:
  virtual ~BaseData() = default;

  virtual void DataLoad(StringArrayStream& columns) = 0;

  virtual void NewGame() {}
  virtual void Save(SaveArchive&) {}
  virtual void Load(LoadArchive&) {}

  int id_ = -1;  // its place in the table

 protected:
  BaseData() = default;
  BaseData(const BaseData&) = default;
  BaseData& operator=(const BaseData&) = default;
};

// The base of a row that changes in play. The row lists what is saved once, for both directions:
//
//   template <class Archive>
//   void Fields(Archive& ar) { ar(find_, new_); }
template <class Row, class Base = BaseData>
class SavedData : public Base {
 public:
  void Save(SaveArchive& archive) override { static_cast<Row&>(*this).Fields(archive); }
  void Load(LoadArchive& archive) override { static_cast<Row&>(*this).Fields(archive); }
};

}  // namespace brothwick::data
