#pragma once

#include "game/data/RamenCalc.h"
#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {

class Clerk;

// A ramen in the making. Each value of the soup meets four properties of the noodles, a good match
// adds something, and a clerk gives the last touch. Whatever comes of it counts at once; a window
// that lets it fly into the bowl only shows what it was told.
class RamenAssembly {
 public:
  using Gain = data::RamenCalc::Gain;

  static int64_t GetCost(const NoodlesRecipe& noodles, const SoupRecipe& soup);  // of packets

  // Pays, and takes noodles and soup out of the company's stock or book. A match that the company
  // hasn't tried before brings soul points.
  RamenAssembly(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup);

  // In this order: everything that the soup meets, the bonus, the last touch. Each tells what the
  // ramen has gained.
  Vector<Gain> Strike(SoupParam soup, data::RamenCalc::NoodlesType noodles);
  Vector<Gain> AddCompatiBonus();
  Vector<Gain> Finish(const Clerk& clerk);  // nothing where it went into finishEffect_

  void Run(Ptr<const Clerk> clerk);  // all of it; without a clerk there is no last touch

  // Names the ramen. It is not in the company's book yet.
  Ref<RamenRecipe> Complete();

  const RamenRecipe& GetRamen() const { return *ramen_; }
  int GetExp() const { return exp_; }  // for the company, so far

 private:
  Vector<Gain> Add(Vector<Gain> gains);

  Ref<RamenRecipe> ramen_;
  std::array<int, PARAM_END> gained_{};  // without what was taken off again
  int exp_ = 0;
};

}  // namespace brothwick
