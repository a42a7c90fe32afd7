/*
 * Tells whether two soup materials match the pair of types that a row describes.
 */
#include "game/data/SoupAffinity.h"

#include "game/data/PairRule.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void SoupAffinity::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  addRatio_ = columns.GetLong();
  types_ = columns.GetDoubleArray();
}

bool SoupAffinity::CheckAffinity(const SoupMaterial& m1, const SoupMaterial& m2) const {
  // A material never pairs with itself, even if its type would fit both places.
  if (m1.id_ == m2.id_) return false;
  return IsPair(m1, m2, [this](int place, const SoupMaterial& material) {
    // Tests one material for one place: an entry of 2 and -1 takes every material whose firstType_
    // is 2.
    const Array<int>& type = types_[place];
    return type[0] == material.firstType_ && (type[1] == -1 || type[1] == material.secondType_);
  });
}

}  // namespace brothwick::data
