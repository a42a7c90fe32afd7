#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class GrowingMaterial;
}

// What a material has learned from a ramen that was made of it.
struct MaterialGrowth {
  Ptr<const data::GrowingMaterial> material;
  int before = 0, after = 0;  // its level, in hundredths
  struct Change {
    StringView value;  // its name
    int gain;
  };
  Vector<Change> changes;  // of what its level has made better
};

// Each material of home-made noodles and soups gains all of the experience, and once more where it
// has been taken twice. Packets teach nothing.
Vector<MaterialGrowth> TeachMaterials(const RamenRecipe& ramen, int exp);

}  // namespace brothwick
