/*
 * Plans a batch of noodles and makes it. Begin and Repeat choose wheat, brine and settings,
 * GetValues adds up what these yield, and Knead draws a result from the values. Make then turns
 * plan and result into a recipe, and it is the step that uses up materials and adds to the
 * player's recipes. A null brine is a valid choice, while a null wheat can be looked at but not
 * made.
 */
#include "game/player/cooking/Dough.h"

#include "game/data/DataTables.h"
#include "game/player/Player.h"
#include "game/player/cooking/Kneading.h"

namespace brothwick {
namespace {

// Taken from the default parameters, so the effects and the range of the water share one zero
// point.
constexpr int kNormalWater = NoodlesParams().waterRatio;

bool IsInStock(Ptr<const data::NoodlesMaterial> material) {
  return material && material->GetNum() > 0;
}

// Water brings out the flavour and softens the noodles, and so do waves; thickness does the
// opposite. The machine works best on what is normal.
Dough::Values GetEffects(const std::array<int, Dough::SETTING_END>& settings) {
  // Unpacked by position, so the names have to follow the order of the SETTING constants, as the
  // list in GetRanges does.
  const auto [thick, shape, waterRatio] = settings;
  // Each step of thickness cancels one wave. With water 3 above normal, a shape of 2 and thickness
  // one above normal, one wave is left: softness is 3 + 2 = 5, risk is 3 + 5 = 8, and the result
  // is 5, -5, -8, 8.
  const int water = waterRatio - kNormalWater, waves = shape - (thick - THICK_TYPE_NORMAL);
  const int softness = water + 2 * waves, risk = std::abs(water) + 5 * waves;
  return {softness, -softness, -risk, risk};
}

}  // namespace

Vector<Ptr<data::NoodlesMaterial>> Dough::FindMaterials(Material::Type type) {
  Vector<Ptr<Material>> found;
  // The null at the front offers noodles without brine as a choice. Begin passes over it, because
  // null doesn't count as in stock.
  if (type == Material::TYPE_BRINE) found.AddElement(nullptr);
  for (const auto& material : DataTables::GetInstance().noodlesMaterialList_) {
    if (material->type_ == type && material->IsAvailable()) found.AddElement(material.get());
  }
  return found;
}

Dough Dough::Begin() {
  const auto findFirst = [](Material::Type type) -> Ptr<Material> {
    const Vector<Ptr<Material>> materials = FindMaterials(type);
    const auto first = std::ranges::find_if(materials, IsInStock);
    return first == materials.end() ? nullptr : *first;
  };
  Dough dough;
  dough.wheat_ = findFirst(Material::TYPE_WHEAT);
  dough.brine_ = findFirst(Material::TYPE_BRINE);
  return dough;
}

Dough Dough::Repeat() {
  Dough dough = Begin();
  const auto& recipes = Player::GetInstance().noodlesRecipes_;
  // Looks for the newest original recipe and uses that one alone. If there is none, the dough
  // stays as Begin made it.
  for (int newest = recipes.Size() - 1; newest >= 0; newest--) {
    const NoodlesRecipe& last = *recipes[newest];
    if (!last.IsOriginal()) continue;
    const auto& materials = DataTables::GetInstance().noodlesMaterialList_;
    const auto take = [&](Ptr<Material>& place, int index) {
      // Otherwise the place keeps what Begin found, so a material that has run out is replaced by
      // one in stock.
      if (materials.HasIndex(index) && IsInStock(materials[index])) place = materials[index];
    };
    take(dough.wheat_, last.wheatIndex_);
    take(dough.brine_, last.brineIndex_);
    // A recipe without brine has to clear the place, which would otherwise keep the brine from
    // Begin.
    if (last.brineIndex_ < 0) dough.brine_ = nullptr;
    const std::array settings{last.params_.thickType, last.params_.shapeType,
                              last.params_.waterRatio};
    const auto ranges = GetRanges();
    for (int i = 0; i < SETTING_END; i++) {
      // A setting outside the present range moves to its nearest end.
      dough.settings_[i] = std::clamp(settings[i], ranges[i].first, ranges[i].last);
    }
    return dough;
  }
  return dough;
}

// The player's state widens each range. While the states for thickness and water are zero, these
// two have a single value, the normal one.
std::array<Dough::Range, Dough::SETTING_END> Dough::GetRanges() {
  const auto& state = Player::GetInstance().state_;
  return {
      {{THICK_TYPE_NORMAL - state[STATE_THICK_MINUS], THICK_TYPE_NORMAL + state[STATE_THICK_PLUS]},
       {SHAPE_TYPE_STRAIGHT, state[STATE_SHAPE]},
       {kNormalWater - state[STATE_WATER_MINUS], kNormalWater + state[STATE_WATER_PLUS]}}};
}

Dough::Values Dough::GetValues(int kneaded) const {
  // Without wheat the settings have no effect, but kneading and brine still count.
  Values values = wheat_ ? GetEffects(settings_) : Values{};
  values[Material::PARAM_FLAVOR] += kneaded;
  values[Material::PARAM_TEXTURE] += kneaded;
  for (int i = 0; i < Material::PARAM_END; i++) {
    for (const Ptr<const Material> material : {wheat_, brine_}) {
      if (material) values[i] += material->GetParam(i);
    }
    // Cut off at zero only after everything has been added, so a material can make up for a bad
    // setting: -5 and 8 give 3, not 8.
    values[i] = std::max(values[i], 0);
  }
  values[Material::PARAM_STABILITY] = std::min(values[Material::PARAM_STABILITY], 100);
  return values;
}

NoodlesParams Dough::GetParams(int kneaded) const {
  const Values values = GetValues(kneaded);
  return {.flavor = values[Material::PARAM_FLAVOR],
          .texture = values[Material::PARAM_TEXTURE],
          .waterRatio = settings_[SETTING_WATER],
          .thickType = settings_[SETTING_THICK],
          .shapeType = settings_[SETTING_SHAPE]};
}

void Dough::DropMissing() {
  if (!IsInStock(wheat_)) wheat_ = nullptr;
  if (!IsInStock(brine_)) brine_ = nullptr;
}

Kneading Dough::Knead() const {
  const Values values = GetValues();
  const auto knead = [&] {
    return Kneading(values[Material::PARAM_STABILITY], values[Material::PARAM_WIDTH],
                    brine_ ? brine_->brineGetPoint_ : Array<int>());
  };
  Kneading kneading = knead();
  // Before the first noodles are made, a result of zero or less is drawn again up to 5 times. The
  // sixth draw stands, whatever it is. Make raises the counter, which ends this luck.
  int luck = Player::GetInstance().count_[COUNT_CREATE_NOODLE] == 0 ? 5 : 0;
  while (kneading.GetSum() <= 0 && luck-- > 0) kneading = knead();
  return kneading;
}

Ref<NoodlesRecipe> Dough::Make(const Kneading& kneading) const {
  // Both materials are checked before either is used, so a refusal takes nothing from the stock.
  // Brine may be left out, but not chosen and missing.
  if (!IsInStock(wheat_) || (brine_ && !IsInStock(brine_))) return nullptr;
  const Ref<NoodlesRecipe> noodles = MakeRef<NoodlesRecipe>(
      NoodlesRecipe{.wheatIndex_ = wheat_->id_, .params_ = GetParams(kneading.GetSum())});
  wheat_->Cook();
  if (brine_) {
    noodles->brineIndex_ = brine_->id_;
    brine_->Cook();
  }
  Player& player = Player::GetInstance();
  player.AddResearchPoint(kneading.GetSoulPoints());
  player.count_[COUNT_CREATE_NOODLE]++;
  // By now the recipe has its brine as well, so log and list both receive it complete.
  player.AddNoodlesRecipeLog(*noodles);
  player.noodlesRecipes_.AddElement(noodles);
  return noodles;
}

}  // namespace brothwick
