#pragma once

#include "game/main/modes/BuildState.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class StoreInfo;

// Lays the floor on which a branch's guests queue, piece by piece from the ticket machine on. The
// right soft key takes the last piece up again; without any a new branch has to look for another
// place. It opens when the player is content with its queue; an old one goes back to its window.
class QueueMode : public BuildState {
 public:
  enum class Branch { New, Old };
  QueueMode(GameForm& form, StoreInfo& store, Branch branch);

  SoftKeys GetSoftKeys() const override;
  bool IsHalfDone() const override { return branch_ == Branch::New; }

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void LeftKey() override { Finish(); }
  void Back() override;
  void BackToMenu() override { Back(); }
  void DrawPlan(Graphics& g, Point cell) const override;
  std::optional<int> GetRemaining() const override;
  Guide GetGuide() const override;

 private:
  Vector<Point> GetPlaces() const;  // for the next piece
  void MoveOn();                    // the cursor
  void Finish();

  StoreInfo& store_;
  const Branch branch_;
  int laid_ = 0;
};

}  // namespace brothwick
