/*
 * Works off the queue of commands of somebody on a map and turns it into steps. In a tick
 * UpdateStart runs commands, Move leaves a velocity, UpdateEnd turns him and adds it to his place,
 * and RecordPosition, called after that, settles his cell and where he is drawn. Ways unfold
 * within the queue: a MoveRoute puts legs right behind itself, and a MoveStep splits into straight
 * MoveTo commands.
 */
#include "game/map/people/HumanBase.h"

#include <cmath>

#include "game/data/Balloon.h"
#include "game/drawing/LibMath.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "runtime/math/FastMath.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Of two points the second lies back where the way came from. A corner in another cell leads round
// something, and stays.
bool IsNeedless(Point from, Point over, Point to) {
  if (MapBase::GetCellLocation(over) != MapBase::GetCellLocation(from)) return false;
  const auto onGrid = [](Point leg) {
    // Undoes the slant of the map, whose axes run two pixels across for one down. From (0, 0) over
    // (20, 10) back to (10, 5) the legs become (20, 0) and (-10, 0), and their product of -200
    // marks the middle point as needless.
    return Point{(leg.X + 2 * leg.Y) / 2, (leg.Y - leg.X / 2) / 2};
  };
  return onGrid(over - from).Dot(onGrid(to - over)) < 0;
}

bool IsAlongAxis(Point leg) {
  constexpr int kSlack = 4;
  // Half the width has to match the height within the slack: (40, 20) is along an axis, (40, 26)
  // misses by 6. Legs of up to four pixels pass in any direction.
  return std::abs(std::abs(leg.X / 2) - std::abs(leg.Y)) <= kSlack;
}

// Where somebody looks who moves like that. He keeps his direction when he hardly moves.
int GetDir(int dir, PointF velocity, float speed) {
  // Squares are compared, so the bound is half his speed. Move shortens the last step to what is
  // left of the way, and such a stub must not turn him.
  if (velocity.Dot(velocity) < speed * speed * 0.25f) return dir;
  const float right = velocity.X + velocity.Y * MapBase::STEP_X / MapBase::STEP_Y;
  const float down = velocity.Y - velocity.X * MapBase::STEP_Y / MapBase::STEP_X;
  if (std::abs(right) > std::abs(down)) return right < 0 ? 3 : 1;
  if (std::abs(right) < std::abs(down)) return down < 0 ? 0 : 2;
  return dir;
}

}  // namespace

void HumanBase::SetPosition(Point place, int dir) {
  place_ = PointF(place);
  draw_ = place;
  dir_ = dir;
  RememberPlace();
}

// A jump is shown at once.
void HumanBase::RecordPosition() {
  constexpr PointF kJump{6, 3};
  const auto smooth = [](float now, float before, float jump) {
    // The middle is half the way back, so a step counts as a jump beyond 12 pixels across or 6
    // down. From 100 to 110 he is drawn at 105; from 90 to 110 the middle is 10 away, and he is
    // drawn at 110.
    const float middle = (now + before) / 2;
    return Round(std::abs(middle - now) > jump ? now : middle);
  };
  draw_ = {smooth(place_.X, last_.X, kJump.X), smooth(place_.Y, last_.Y, kJump.Y)};
  if (place_ != last_) RememberPlace();
}

void HumanBase::RememberPlace() {
  last_ = place_;
  cell_ = MapBase::GetCellLocation(Point(place_));
}

void HumanBase::DropUnknownBalloon() {
  if (!data::Balloon::Exists(fukidashiNo_)) fukidashiNo_ = -1;
}

Ptr<ShopChip> HumanBase::GetUnderChip() const { return map_->GetMapChip(cell_); }

// The index moves on with each insertion, so what a running command adds keeps its order: when A
// runs before X and adds B and C, the queue becomes A, B, C, X.
void HumanBase::AddCommand(const Command& command) {
  if (insertScriptIndex_ == -1) return script_.AddElement(command);
  script_.InsertElementAt(command, insertScriptIndex_++);
}

bool HumanBase::KnowsAllCommands(int lastOwn) const {
  constexpr int kFirstOwn = 100;
  return std::ranges::all_of(script_, [&](const Command& command) {
    const int code = command.GetCode();
    const bool isMove = code >= SCR_MOVE && code <= SCR_MOVE_ROUTE;
    const bool isOther = code == SCR_ROTATE || (code >= SCR_REMOVE && code <= SCR_MOVE_MARGIN);
    return isMove || isOther || (code >= kFirstOwn && code <= lastOwn);
  });
}

void HumanBase::ClearScript() {
  script_.RemoveAllElements();
  // The running command is gone as well, so what it adds from now on starts at the front.
  if (insertScriptIndex_ != -1) insertScriptIndex_ = 0;
  isScriptCleared_ = true;
}

void HumanBase::SetFukidashi(std::initializer_list<int> balloons, int time) {
  fukidashiNo_ = balloons.begin()[Lib::Random(static_cast<int>(balloons.size()))];
  fukidashiTime_ = 0;
  fukidashiTimeMax_ = time;
}

void HumanBase::SetFeelingIcon(int icon, int time) {
  feelingIcon_ = icon;
  feelingTime_ = time;
}

int HumanBase::GetDirect(Point from, Point to) {
  const Point leg = MapGeometry::TransormTopView(to - from);
  if (std::abs(leg.X) > std::abs(leg.Y)) return leg.X >= 0 ? 1 : 3;
  if (std::abs(leg.X) < std::abs(leg.Y)) return leg.Y >= 0 ? 2 : 0;
  return 0;
}

bool HumanBase::UpdateStart() {
  if (fukidashiNo_ != -1 && ++fukidashiTime_ >= fukidashiTimeMax_) fukidashiNo_ = -1;
  if (feelingTime_-- < 1) SetFeelingIcon(-1, 0);
  overwriteSeb_ = -1;
  drawAdd_ = {};
  return WorkOff();
}

void HumanBase::UpdateEnd() {
  if (IsStanding()) return;
  dir_ = GetDir(dir_, velocity_, speed_);
  place_ = place_ + velocity_;
  velocity_ = {};
}

// UpdateEnd zeroes the velocity, so this tells something only between the commands and UpdateEnd.
bool HumanBase::IsStanding() const { return velocity_ == PointF{}; }

// A command may have cleared the queue, and itself with it.
bool HumanBase::WorkOff() {
  while (!script_.IsEmpty()) {
    // A copy, because whatever the command adds or clears shifts the queue beneath it.
    Command running = script_[0];
    insertScriptIndex_ = 1;
    isScriptCleared_ = false;
    const Verdict verdict = TryExecute(running);
    insertScriptIndex_ = -1;
    if (verdict == Verdict::Leave) return false;
    // What was added after clearing begins with the next tick. Nothing may be removed or written
    // back, since the front is no longer this command.
    if (isScriptCleared_) return true;
    if (verdict == Verdict::Done) {
      script_.RemoveElementAt(0);
    } else {
      // Its own ints are its memory between ticks. After RunOn it runs again at once, so it must
      // have changed something, or the loop would not end.
      script_[0] = running;
      if (verdict == Verdict::EndTick) return true;
    }
  }
  return true;
}

// A failure ends the game. The log tells who failed, and at what.
HumanBase::Verdict HumanBase::TryExecute(Command& command) {
  try {
    return Execute(command);
  } catch (const std::exception&) {
    Log::Error(u"script err : " + TypeName(typeid(*this)) + u" : " + command.ToString());
    throw;
  }
}

HumanBase::Verdict HumanBase::ExecuteBase(Command& command) {
  switch (command.GetCode()) {
    case SCR_MOVE: return Run(*this, &HumanBase::DoMove, command);
    case SCR_MOVE_STEP: return Run(*this, &HumanBase::DoMoveStep, command);
    case SCR_MOVE_ROUTE: return Run(*this, &HumanBase::DoMoveRoute, command);
    case SCR_ROTATE: return Run(*this, &HumanBase::DoRotate, command);
    case SCR_REMOVE: return Verdict::Leave;
    case SCR_WAIT: return Run(*this, &HumanBase::DoWait, command);
    case SCR_ANIMATION: return Run(*this, &HumanBase::DoAnimation, command);
    case SCR_FUKIDASHI: return Run(*this, &HumanBase::DoFukidashi, command);
    case SCR_HIDE: return Run(*this, &HumanBase::DoHide, command);
    case SCR_MOVE_MARGIN: return Run(*this, &HumanBase::DoMoveMargin, command);
    default: throw IllegalFileException(u"Somebody on the map has a command that nobody knows");
  }
}

HumanBase::Verdict HumanBase::DoMove(const MoveTo& command) {
  return Move({command.x, command.y}) ? Verdict::Done : Verdict::EndTick;
}

// He goes on as he looks before he turns the corner.
HumanBase::Verdict HumanBase::DoMoveStep(const MoveStep& command) {
  const Point from(place_), to{command.x, command.y};
  const auto side = dir_ % 2 == 1 ? MapGeometry::Side::First : MapGeometry::Side::Second;
  const Point corner = MapGeometry::GetCrossPoint(from, to, side);
  if (corner != from) AddCommand(MoveTo{corner.X, corner.Y});
  if (corner != to) AddCommand(MoveTo{to.X, to.Y});
  return Verdict::Done;
}

HumanBase::Verdict HumanBase::DoMoveRoute(const MoveRoute& command) {
  const Point goal{command.x, command.y};
  Point from(place_);
  if (goal == from) return Verdict::Done;
  Vector<Point> way = FindWay(goal);
  Smooth(way);
  for (const Point place : way) {
    if (IsAlongAxis(place - from)) {
      AddCommand(MoveTo{place.X, place.Y});
    } else {
      AddCommand(MoveStep{place.X, place.Y});
    }
    from = place;
  }
  return Verdict::Done;
}

// Nobody turns round at once: he looks to the side for two ticks.
HumanBase::Verdict HumanBase::DoRotate(Rotate& command) {
  // From 0 to 2: the first call turns him to 1 and sets turns, the second only counts it down, and
  // the third turns him to 2 and is done. An odd direction goes by way of 2, which is next to both
  // 1 and 3.
  if (command.turns > 0) {
    command.turns--;
    return Verdict::EndTick;
  }
  if (std::abs(dir_ - command.dir) != 2) {
    dir_ = command.dir;
    return Verdict::Done;
  }
  dir_ = dir_ % 2 == 0 ? 1 : 2;
  command.turns = 1;
  return Verdict::EndTick;
}

HumanBase::Verdict HumanBase::DoWait(Wait& command) {
  if (command.stopsAnimation == 1) frame_ = 0;
  // The last call is Done, so with 3 ticks he waits through two, and the next command begins in
  // the third.
  return --command.ticks > 0 ? Verdict::EndTick : Verdict::Done;
}

HumanBase::Verdict HumanBase::DoAnimation(Animation& command) {
  overwriteSeb_ = command.seb;
  frame_ = ++command.frame;
  return --command.ticks > 0 ? Verdict::EndTick : Verdict::Done;
}

HumanBase::Verdict HumanBase::DoFukidashi(const Fukidashi& command) {
  SetFukidashi({command.balloon}, command.ticks);
  DropUnknownBalloon();
  return Verdict::Done;
}

HumanBase::Verdict HumanBase::DoHide(const Hide& command) {
  isHidden_ = command.isHidden == 1;
  return Verdict::Done;
}

HumanBase::Verdict HumanBase::DoMoveMargin(const MoveMargin& command) {
  const Point place{command.x, command.y};
  const PointF way = PointF(place - Point(place_));
  const float margin = static_cast<float>(command.margin) / 100;
  const bool isNear = way.Dot(way) <= margin * margin;
  return isNear || Move(place) ? Verdict::Done : Verdict::EndTick;
}

bool HumanBase::Move(Point place) {
  constexpr float kArrived = 0.25f;  // half a pixel, squared
  const PointF leg = PointF(place) - place_;
  const float square = leg.Dot(leg);
  if (square < kArrived) return true;
  const float distance = FastMath::Sqrt(square);
  speed_ = GetMoveSpeed();
  // No farther than the goal, so he doesn't overshoot. With 5 pixels left as (3, 4) and a speed of
  // 2.5 he gets (1.5, 2).
  const float step = std::min(speed_, distance);
  velocity_ = {leg.X * step / distance, leg.Y * step / distance};
  return false;
}

Vector<Point> HumanBase::FindWay(Point place) const {
  return map_->MoveStart(ConvMoveType(), Point(place_), place, dir_);
}

// Whoever has to turn away from what is built before him goes back to the middle of his cell first.
// From its edge he would cut the corner, and walk through the building.
void HumanBase::FindWayAnew() {
  // Steps already planned go back into one route to the last of their goals: MoveTo A, MoveStep B,
  // Wait becomes MoveRoute B, Wait.
  MoveRoute way;
  const auto takeBack = [&](auto leg) {
    way = {leg.x, leg.y};
    script_.RemoveElementAt(0);
  };
  const bool isWalking = Does<MoveTo>() || Does<MoveStep>();
  while (Does<MoveTo>() || Does<MoveStep>()) {
    Does<MoveTo>() ? takeBack(GetFirstScript<MoveTo>()) : takeBack(GetFirstScript<MoveStep>());
  }
  if (isWalking) script_.InsertElementAt(way, 0);
  const Ptr<const ShopChip> ahead = map_->GetMapChip(cell_ + MapGeometry::DIRECT1[dir_]);
  if (!Does<MoveRoute>() || !ahead || !ahead->IsBlocked()) return;
  const Point middle = MapBase::GetCellCenter(cell_);
  const MoveRoute next = GetFirstScript<MoveRoute>();
  if (Point{next.x, next.y} != middle) script_.InsertElementAt(MoveRoute{middle.X, middle.Y}, 0);
}

void HumanBase::SkipDetour() {
  // Of routes in a row at the front only the last stays; the front one may be the way to the
  // middle of a cell that FindWayAnew put there.
  while (Does<MoveRoute>() && script_.Size() > 1 && script_[1].Is<MoveRoute>()) {
    script_.RemoveElementAt(0);
  }
}

void HumanBase::Smooth(Vector<Point>& way) const {
  const Point start{Round(place_.X), Round(place_.Y)};
  bool isShorter = true;
  // Taking out a point gives new neighbours to compare, so further passes follow, but only if the
  // first removed something. The last point has no successor to be compared with, and stays
  // through all of them.
  for (int pass = 0; pass < 3 && isShorter; pass++) {
    Point from = start;
    if (pass == 0) isShorter = false;
    for (int i = 0; i + 1 < way.Size();) {
      if (IsNeedless(from, way[i], way[i + 1])) {
        way.RemoveElementAt(i);
        isShorter = true;
      } else {
        from = way[i++];
      }
    }
  }
  if (!way.IsEmpty() && way[0] == start) way.RemoveElementAt(0);
}

}  // namespace brothwick
