#pragma once

#include <optional>
#include <vector>

#include "game/player/cooking/RamenAssembly.h"
#include "game/screens/ramen/FlyingAmounts.h"

namespace brothwick {

// What a ramen in the making has gained, as its window shows it: amounts fly out of the bowl, and
// count when they land on their value. Soul points and stars of experience come along. All of it
// has been decided before, by a RamenAssembly.
class GainShow {
 public:
  using Gain = RamenAssembly::Gain;

  explicit GainShow(const RamenAssembly& assembly);  // before anything is gained

  void Launch(const Vector<Gain>& gains);
  void ShowTouch(const data::FinishSkill& skill, int value);  // on what sells the ramen
  void Step();
  bool HasPoints() const;  // soul points on their way
  bool IsOver() const;

  const RamenRecipe& GetRamen() const { return ramen_; }  // with what has landed
  int GetPoints() const { return wonPoints_; }

  void DrawValues(Graphics& g) const;   // two panels, in the lower half of the field
  void DrawFlights(Graphics& g) const;  // over everything

 private:
  struct Star {
    int size;
    int delay;
    PointF place, speed;
    int sinceFloor = 0;
  };
  struct SoulPoint {
    RamenParam from;
    int frame = 0;
  };
  struct Touch {
    data::FinishSkill::Type type;
    ItemParam value;
    int amount;  // with its sign
    int frame = 0;

    int GetLength() const { return 2 * GetJumpLength(amount); }
  };

  void AddStars(int exp);
  void Land(const Gain& gain);
  void DrawParam(Graphics& g, RamenParam param) const;
  bool DrawTouch(Graphics& g, ItemParam value, const Rect& cell) const;

  RamenRecipe ramen_;
  const std::array<int, PARAM_END> oldRecords_;
  std::array<int, PARAM_END> landed_{};  // without what was taken off again
  FlyingAmounts amounts_;
  std::vector<Star> stars_;
  std::vector<SoulPoint> points_;
  int wonPoints_ = 0;
  std::optional<Touch> touch_;
};

}  // namespace brothwick
