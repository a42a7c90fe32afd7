#pragma once

#include <memory>

#include "game/shell/SaveBlocks.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class JarInflater;

namespace data {
class BaseData;
class News;

// The rows stay where they are for as long as the program runs. Everybody may look at them; saves
// and other tables know them by their places.
template <class Row>
using Table = Vector<std::unique_ptr<Row>>;
}  // namespace data

// All data tables. The start fills them once, from the pack "xls", on its loading thread.
class DataTables {
 public:
  DataTables();
  ~DataTables();

  // Throws when a file is missing or a line is wrong, and says which.
  void LoadTables(const JarInflater& pack);

  // The tables whose rows change in play, each with the block of the game record that keeps them.
  // An event number without an event leaves its place empty.
  struct SavedTable {
    SaveBlock block;
    Vector<Ptr<data::BaseData>> rows;
  };
  Vector<SavedTable> GetDataList() const;

  data::Table<data::News> newsList_;
};

}  // namespace brothwick
