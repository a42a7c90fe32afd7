#pragma once

#include "game/data/Get.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Materials of one kind, by their rows, come into the food shop. Each is shown by itself, and the
// player gets the first few pieces.
Ref<SubForm> CreateArrivalMaterial(Get::Type kind, Vector<int> rows);
String SayArrival(Get::Type kind, StringView names);  // that they are there
String SayArrival(const Get& goods);                  // and how many of them are a present

}  // namespace brothwick
