#pragma once

#include <optional>

#include "game/data/Get.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

namespace data {
class Invest;
class Region;
}  // namespace data

// What the player does with the plans of investors. While they run, World counts their hours.
namespace Investing {

int CountRunning();  // also those that are over, until their result is there

// Looks at purse and points as they are now, and at how many plans may run at once. Nothing has
// changed unless it is done.
enum class Result { Done, RunsAlready, TooMany, NoMoney, NoPoints };
Result Check(const data::Invest& plan);
Result Begin(data::Invest& plan);

// What a plan brings into the shops, and how many pieces the player gets, if it is one that does.
std::optional<Get> GetGoods(const data::Invest& plan);

// Where the guest lives whom a plan brings. None for all else.
Ptr<const data::Region> GetHome(const data::Invest& plan);

// Hands out what comes of a plan that is over, and starts the events that tell of it. When the main
// shop can't grow, it stays as it is, the price comes back, and the plan can be chosen again:
// false.
bool Finish(data::Invest& plan);

}  // namespace Investing
}  // namespace brothwick
