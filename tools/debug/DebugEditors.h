#pragma once

#include "game/data/BaseDataExt.h"
#include "game/data/DataTables.h"
#include "tools/debug/DebugForm.h"

namespace brothwick {

// The pages on which developers change what the company has and knows.

DebugPage EditMoney();
DebugPage EditFlags();
DebugPage EditHiddenAreas();  // of the lane
DebugPage EditInvestments();
DebugPage EditRegions();
DebugPage EditGuests();  // of one region after the other
DebugPage EditReviews();
DebugPage EditRallies();
DebugPage EditContests();
DebugPage ComposeSoup(DebugForm& form);
DebugPage EditPotFrames();  // how long the pot takes to show what a material does

// How many pieces of each kind of goods there are.
template <class Goods>
DebugPage EditStock(const data::Table<Goods>& table) {
  return [&table] {
    return ListRows(table, [](data::BaseDataExt& goods) -> DebugRow {
      return {.label = goods.GetName(), .value = Say(goods.GetNum()), .change = [&goods](int step) {
                goods.Add(step);
              }};
    });
  };
}

}  // namespace brothwick
