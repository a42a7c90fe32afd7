#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class HumanCustomer;

// The guests on their way to a shop or a building or inside it, and how many of them stand at each
// place of its line. Place 0 is the head. Guests keep it true: see HumanCustomer.
class VisitLine {
 public:
  void Enter(HumanCustomer& guest);  // without a place yet
  void Leave(HumanCustomer& guest);  // with whatever place he has
  void Move(int from, int to);       // a guest changes his place; -1 is none

  bool IsVisited() const { return !guests_.IsEmpty(); }
  bool IsTaken(int place) const { return places_.HasIndex(place) && places_[place] > 0; }
  int GetLast() const;  // the last place that is taken; -1 in an empty line
  const Vector<Ptr<HumanCustomer>>& GetGuests() const { return guests_; }  // who came first, first

 private:
  Vector<Ptr<HumanCustomer>> guests_;  // in the order of their numbers
  Vector<int> places_;
};

}  // namespace brothwick
