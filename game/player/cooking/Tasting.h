#pragma once

#include "game/data/Customer.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class RamenRecipe;

// A guest who has tasted a new ramen: what he thinks of it, and what he has learned from it.
struct Taster {
  Ptr<const data::Customer> guest;
  int score = 0;  // a perfect match is worth 100
  String comment;
  data::Customer::Head face{};
  bool isDelighted = false;   // beside himself
  int before = 0, after = 0;  // his level, in hundredths
};

// All guests whom the player knows in his region taste it, one after another. They gain experience,
// and those who like its kind come closer to being regulars.
Vector<Taster> TasteRamen(const RamenRecipe& ramen);

}  // namespace brothwick
