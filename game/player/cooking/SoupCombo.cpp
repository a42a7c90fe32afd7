/*
 * Lists the combinations in a pot by testing each pair of different materials against the whole
 * affinity table, so one pair appears several times if several affinities accept it.
 */
#include "game/player/cooking/SoupCombo.h"

#include "game/data/DataTables.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/LibMath.h"

namespace brothwick {

Vector<SoupCombo> FindSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot) {
  Vector<Ptr<const data::SoupMaterial>> materials;
  Vector<SoupCombo> combos;
  for (const auto& added : pot) {
    if (!materials.Contains(added)) materials.AddElement(added);
  }
  for (int i = 0; i < materials.Size(); i++) {
    // Starting behind i meets each pair once, and no material with itself: a pot of A, B, A only
    // tests A with B.
    for (int j = i + 1; j < materials.Size(); j++) {
      for (const auto& affinity : DataTables::GetInstance().soupAffinityList_) {
        if (!affinity->CheckAffinity(*materials[i], *materials[j])) continue;
        combos.AddElement({affinity.get(), materials[i], materials[j]});
      }
    }
  }
  Lib::ExchangeSort(combos, [](const SoupCombo& a, const SoupCombo& b) {
    return a.affinity->id_ > b.affinity->id_;
  });
  return combos;
}

}  // namespace brothwick
