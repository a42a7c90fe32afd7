#pragma once

#include <optional>

#include "game/data/RallyData.h"
#include "game/rally/RallyCommand.h"
#include "game/rally/RallyStand.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Rally;

// Somebody who walks into the hall, chooses a stand, queues, eats, and gives it his points.
class RallyGuest {
 public:
  enum State { SEARCH, APPROACH, QUEUE, TO_CHAIR, EAT, LEAVE, GONE };
  static constexpr int kMaxAura = 3;

  RallyGuest(const data::Customer& model, bool isSpecial, int floorHeight);

  const data::Customer& GetModel() const;
  State GetState() const { return state_; }
  Ptr<const RallyStand> GetStand() const { return stand_; }  // that he has chosen

  // For the picture. Places count from the left end of the floor's upper edge.
  PointF place_;
  int seb_ = 0, frame_ = 0;                        // of the body pack
  int aura_ = 0;                                   // how excited he is
  std::optional<int> feeling_;                     // the picture above him, a frame of its sheet
  bool IsEating() const { return state_ == EAT; }  // from the first bite until he leaves the chair
  bool IsInRapture() const;                        // nothing was ever better
  std::optional<int> GetVerdict() const;           // his points, once he has emptied the bowl

  // The rest is for the rally alone.
  void Step(Rally& rally);
  void CatchFire(RallyCommand command);                            // from a command
  int GetBowlLeft() const { return IsEating() ? meal_.left : 0; }  // steps

  // How much of something is owed to a command of the player: all of it, or the part of its chance
  // that would have been missing without.
  struct Thanks {
    RallyCommand command;
    float share = 1;
  };

 private:
  enum Feeling : int {
    FEELING_FULL,
    FEELING_DELIGHT,
    FEELING_SPECIAL,
    FEELING_GOOD_CHOICE,
    FEELING_BEST_CHOICE = 7
  };
  void Feel(Feeling feeling);
  void CoolDown();
  void SetAura(int aura, std::optional<Thanks> thanks);
  bool WalkTo(PointF goal, const Rally& rally);  // true once he is there

  // What he does in each state.
  void Search(Rally& rally);
  void Approach(Rally& rally);
  void Queue(Rally& rally);
  void GoToChair(Rally& rally);
  void Eat(Rally& rally);
  void Leave(Rally& rally);

  bool ChooseStand(Rally& rally);
  void CatchMood();
  void SitDown();
  void TakeBite();
  void Show(int seb);
  void Chew(const Rally& rally);
  void Praise(Rally& rally);
  void GivePoints(Rally& rally);
  void TurnHome();

  Ptr<const data::Customer> model_;
  bool isSpecial_;
  State state_ = SEARCH;
  PointF exit_;
  int steps_ = 0;
  int auraTime_ = 0, feelingTime_ = 0;

  Ptr<RallyStand> stand_;
  RallyScore score_;  // what he thinks of its bowl
  int chair_ = 0;
  std::optional<Thanks> lure_, fire_;  // for his coming, and for his mood

  struct Meal {
    int left = 0;  // steps until the bowl is empty
    int points = 0;
    int popular = 0, charisma = 0;  // what his praise adds to the stand
    bool isPraised = false;
    int restFrame = 0;  // since the bowl is empty
    bool IsGood() const { return popular > 0 || charisma > 0; }
    bool IsPerfect() const { return popular > 0 && charisma > 0; }
  };
  Meal meal_;
};

}  // namespace brothwick
