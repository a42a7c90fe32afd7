#pragma once

#include <array>

#include "game/data/NoodlesMaterial.h"
#include "game/data/NoodlesParams.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Kneading;
class NoodlesRecipe;

// A dough on its way into the noodle machine: what the player has chosen for it, and what comes of
// that. Whoever wants to know what another choice would bring makes it in a copy.
class Dough {
 public:
  using Material = data::NoodlesMaterial;
  using Values = std::array<int, Material::PARAM_END>;

  // What can be chosen: all that is in stock or on sale. The first brine is none at all.
  static Vector<Ptr<Material>> FindMaterials(Material::Type type);
  static Dough Begin();  // with the first flour and the first brine that are in stock
  // The same as the company's last one, as far as there is still something of it.
  static Dough Repeat();

  Ptr<Material> wheat_, brine_;

  // What the machine can be set to, from the company's lowest to its highest step.
  enum Setting : int { SETTING_THICK, SETTING_SHAPE, SETTING_WATER, SETTING_END };
  struct Range {
    int first, last;
    bool IsLocked() const { return first >= last; }
  };
  static std::array<Range, SETTING_END> GetRanges();
  std::array<int, SETTING_END> settings_ = {THICK_TYPE_NORMAL, SHAPE_TYPE_STRAIGHT,
                                            NoodlesParams().waterRatio};

  // What all this adds up to, and what the machine has added by kneading it.
  Values GetValues(int kneaded = 0) const;
  NoodlesParams GetParams(int kneaded = 0) const;  // of the noodles

  void DropMissing();      // what has been sold meanwhile
  Kneading Knead() const;  // a company's first dough nearly always gets better by it
  // Takes the materials, and puts the noodles into the company's book. Gives none, and changes
  // nothing, when one of the materials has run out.
  Ref<NoodlesRecipe> Make(const Kneading& kneading) const;
};

}  // namespace brothwick
