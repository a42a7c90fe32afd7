#pragma once

#include <functional>

#include "game/data/Get.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick::data {
class MedalItem;
}

namespace brothwick::MedalGoods {

// What the player's medals buy: presents, time that runs at double speed, and a start for the next
// game.

Vector<Ptr<data::MedalItem>> GetOffer();  // as the shop lists them

Vector<Get> GetPresents(const data::MedalItem& goods);

// Hands the goods over, takes the medals and has both stored. Nothing has changed unless it is
// done: when `save` throws, everything is as before, and the caller hears of it.
enum class Result { Done, NoMedals, NoRoom };
Result Buy(data::MedalItem& goods, const std::function<void()>& save);

}  // namespace brothwick::MedalGoods
