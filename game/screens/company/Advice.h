#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

class EnemyStore;
class StoreInfo;
namespace data {
class StoreEquip;
}

// What brings the main shop more guests, for the month's report; none where all is well. Beside it
// stands how many more have come than the month before, as in "+4".
std::optional<String> AdviseMainShop(StringView moreGuests);

// A stove that is at hand, for a shop that was full while its cooks waited for one.
struct MissingStove {
  const data::StoreEquip& model;
  int instead;  // of which kind of appliance, or -1: there is an empty place
};
std::optional<MissingStove> FindMissingStove(const StoreInfo& shop);

bool LacksCook(const StoreInfo& shop);  // for its seats
// Who is missing in a shop that was full for half of last month, in a few words.
std::optional<String> AskForStaff(const StoreInfo& shop);

// The most that a rival takes off a value of its ramen, per cent.
int GetLossTo(const EnemyStore& rival);

}  // namespace brothwick
