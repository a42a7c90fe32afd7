#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class SoupAffinity;
class SoupMaterial;
}  // namespace data

// Two materials of a soup that go well together, and the combination that they make.
struct SoupCombo {
  Ptr<const data::SoupAffinity> affinity;
  Ptr<const data::SoupMaterial> first, second;
};

// All of a pot, those of a kind together. How often a material is in it makes no difference.
Vector<SoupCombo> FindSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot);

}  // namespace brothwick
