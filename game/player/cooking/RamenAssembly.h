#pragma once

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/RamenCalc.h"

namespace brothwick {

class Clerk;

// A ramen in the making. Each value of the soup meets four properties of the noodles, a good match
// adds something, and a clerk gives the last touch. Whatever comes of it counts at once; a window
// that lets it fly into the bowl only shows what it was told.
class RamenAssembly {
 public:
  using Gain = data::RamenCalc::Gain;
  using NoodlesType = data::RamenCalc::NoodlesType;

  static constexpr int kNewMatchPoints = 5;  // for a match that nobody has tried

  static int64_t GetCost(const NoodlesRecipe& noodles, const SoupRecipe& soup);  // of packets

  // Pays, and takes noodles and soup out of the company's stock or book. A match that the company
  // hasn't tried before brings soul points.
  RamenAssembly(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup);

  // All that comes about by itself: everything that the soup meets, and the bonus. The ramen stands
  // in the company's book then.
  struct Mixture {
    std::array<std::array<Vector<Gain>, data::RamenCalc::NOODLES_FORM + 1>, SOUP_PARAM_END> strikes;
    Vector<Gain> bonus;
  };
  Mixture Mix();

  // The steps of it, in this order. Each tells what the ramen has gained.
  Vector<Gain> Strike(SoupParam soup, NoodlesType noodles);
  Vector<Gain> AddMatchBonus();
  void Complete();  // gives it a name

  // The last touch, which may change the name. Nothing is gained where it went into finishEffect_.
  Vector<Gain> Finish(const Clerk& clerk);
  // What that would bring on average. What it lowers is less than 0.
  static int GetExpectedTouch(const RamenRecipe& ramen, const Clerk& clerk);

  const Ref<RamenRecipe>& GetRamen() const { return ramen_; }
  int GetExp() const { return exp_; }  // that the company has won so far
  static int GetExpOf(int gained) { return std::max(gained, 0) / 5; }  // for what comes together
  const std::array<int, PARAM_END>& GetOldRecords() const { return oldRecords_; }  // 0 for none

 private:
  Vector<Gain> Add(Vector<Gain> gains);
  void DecideName();
  void Settle();

  Ref<RamenRecipe> ramen_;
  Ref<RamenRecipe> logged_;  // its copy in the company's log
  std::array<int, PARAM_END> oldRecords_;
  std::array<int, PARAM_END> gained_{};  // without what was taken off again
  int exp_ = 0;
};

}  // namespace brothwick
