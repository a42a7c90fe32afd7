#pragma once

namespace brothwick {

// Leaves the player room to play between all that stops the game. Whatever can wait asks here
// whether its turn has come; what can't wait is only counted. The company keeps it, so that a
// loaded game goes on at the same pace.
class TalkPace {
 public:
  enum Kind : int { SUCCESS, STORY, GUEST_STORY };  // a finished plan or a promotion; of a regular

  static TalkPace AfterRest();  // a new company has its story at once

  bool IsTurnOf(Kind kind) const;
  void PassTick(bool isStopped);                 // by anything
  int GetStopsInARow() const { return stops_; }  // with hardly any play between them

  template <class Archive>
  void Fields(Archive& ar) {
    ar(played_, stops_);
  }

 private:
  int played_ = 0;  // ticks by day since the last stop
  int stops_ = 0;   // in a row
};

}  // namespace brothwick
