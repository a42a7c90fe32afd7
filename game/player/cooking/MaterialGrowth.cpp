/*
 * Gives experience to the materials that a ramen was made of and reports how each has grown.
 * TeachMaterials picks the recipes that are original and hands their material rows to the list
 * version of Teach, which passes each material once to the single version. That one reads level
 * and values before and after the experience, so the report shows differences.
 */
#include "game/player/cooking/MaterialGrowth.h"

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/DataTables.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"

namespace brothwick {
namespace {

int GetLevel(const data::GrowingMaterial& material) {
  if (material.IsLvMax()) return 100 * material.GetLvMax();
  // Level 3 with a ratio of 40 gives 340. The cap at 99 keeps a material from showing a level that
  // it hasn't reached.
  return 100 * material.lv_ + std::min(material.GetNextExpRatio(), 99);
}

template <class Material>
MaterialGrowth Teach(Material& material, int exp, int times) {
  constexpr int kValues = std::size(Material::ALL_TYPE_LIST);
  std::array<int, kValues> old;
  for (int i = 0; i < kValues; i++) old[i] = material.GetAllTypeParam(i);

  MaterialGrowth growth{.material = &material, .before = GetLevel(material)};
  for (int i = 0; i < times; i++) material.AddExp(exp);
  growth.after = GetLevel(material);
  for (int i = 0; i < kValues; i++) {
    const int gain = material.GetAllTypeParam(i) - old[i];
    if (gain != 0) growth.changes.AddElement({Material::ALL_TYPE_LIST[i], gain});
  }
  return growth;
}

// Those of the rows that there are. What is in the pot twice learns twice.
template <class Material>
void Teach(Vector<MaterialGrowth>& growths, const data::Table<Material>& table,
           const Vector<int>& rows, int exp) {
  for (int i = 0; i < rows.Size(); i++) {
    const int row = rows[i];
    // For rows 4, 7, 4 the first 4 counts two and the last is skipped, which leaves one entry per
    // material.
    if (!table.HasIndex(row) || rows.IndexOf(row) < i) continue;
    growths.AddElement(Teach(*table[row], exp, static_cast<int>(std::ranges::count(rows, row))));
  }
}

}  // namespace

Vector<MaterialGrowth> TeachMaterials(const RamenRecipe& ramen, int exp) {
  const DataTables& tables = DataTables::GetInstance();
  const NoodlesRecipe& noodles = ramen.noodles_;
  Vector<MaterialGrowth> growths;
  if (noodles.IsOriginal()) {
    Teach(growths, tables.noodlesMaterialList_, {noodles.wheatIndex_, noodles.brineIndex_}, exp);
  }
  if (ramen.soup_.IsOriginal()) {
    Teach(growths, tables.soupMaterialList_, ramen.soup_.materials_, exp);
  }
  return growths;
}

}  // namespace brothwick
