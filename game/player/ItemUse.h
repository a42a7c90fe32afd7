#pragma once

namespace brothwick {

namespace data {
class ItemData;
}

// Items that act on everybody at once: on the clerks, on the guests, on the town or on the shops.
// Others need somebody or something to be chosen first.
namespace ItemUse {

enum class Result {
  Done,
  SameEffect,  // one that does the same is still at work
  TooMany,     // no more can be at work
  Rested,      // nobody is tired, no pot has room, the town wants for nothing
  FullPots,
  HappyTown,
  ForClerk,  // one has to be chosen, as for those below
  ForRamen,
  ForBuilding
};
Result Check(const data::ItemData& item);  // whether it can be used here and now
Result Use(data::ItemData& item);          // a piece is gone only when it is done

}  // namespace ItemUse
}  // namespace brothwick
