#pragma once

#include "game/drawing/MapBase.h"
#include "game/map/Route.h"
#include "game/map/ZSortList.h"
#include "game/map/people/Command.h"

namespace brothwick {

class ShopChip;
class ShopMap;

// Somebody who walks about on a map: a guest or a clerk. He works off a queue of commands, one
// after another, and each takes as many ticks as it needs. What a command adds while it runs comes
// right behind it. Places are pixels of the map; directions are 0 to 3 clockwise from the upper
// right.
class HumanBase : public MapFigure {
 public:
  static constexpr float BASE_SPEED = 2.23f;  // pixels a tick

  enum ScriptCode : int {
    SCR_MOVE,
    SCR_MOVE_STEP,
    SCR_MOVE_ROUTE,
    SCR_ROTATE = 4,
    SCR_REMOVE = 6,
    SCR_WAIT,
    SCR_ANIMATION,
    SCR_FUKIDASHI,
    SCR_HIDE,
    SCR_MOVE_MARGIN
  };
  struct MoveTo {  // straight on
    static constexpr int kCode = SCR_MOVE;
    int x = 0, y = 0;
  };
  struct MoveStep {  // along the axes of the map, round one corner
    static constexpr int kCode = SCR_MOVE_STEP;
    int x = 0, y = 0;
  };
  struct MoveRoute {  // wherever it is
    static constexpr int kCode = SCR_MOVE_ROUTE;
    int x = 0, y = 0;
  };
  struct Rotate {
    static constexpr int kCode = SCR_ROTATE;
    int dir = 0, turns = 0;
  };
  struct Remove {
    static constexpr int kCode = SCR_REMOVE;
  };
  struct Wait {
    static constexpr int kCode = SCR_WAIT;
    int ticks = 0;
    int stopsAnimation = 1;
  };
  struct Animation {  // as another sheet, from the frame after this one on
    static constexpr int kCode = SCR_ANIMATION;
    int seb = 0, frame = 0, ticks = 0;
  };
  struct Fukidashi {  // says something, and goes on
    static constexpr int kCode = SCR_FUKIDASHI;
    int balloon = 0, ticks = 0;
  };
  struct Hide {  // or shows himself again
    static constexpr int kCode = SCR_HIDE;
    int isHidden = 1;
  };
  struct MoveMargin {  // near enough
    static constexpr int kCode = SCR_MOVE_MARGIN;
    int x = 0, y = 0;
    int margin = 0;  // hundredths of a pixel
  };

  virtual ~HumanBase() = default;

  virtual bool Visible() const { return !isHidden_; }
  virtual bool Update() = 0;  // a tick passes; false when he has left the map
  void RecordPosition();      // after it: remembers where he is, and smooths where he is seen

  void SetPosition(Point place, int dir);
  Point GetPosition() const { return Point(place_); }
  Point GetDrawPos() const { return draw_ + drawAdd_; }
  Point GetCell() const { return cell_; }
  Ptr<ShopChip> GetUnderChip() const;

  void AddCommand(const Command& command);
  void AddCommandMoveRoute(Point place) { AddCommand(MoveRoute{place.X, place.Y}); }
  void ClearScript();
  bool IsIdle() const { return script_.IsEmpty(); }
  int GetTask() const { return IsIdle() ? -1 : script_[0].GetCode(); }  // the code of what he does
  template <class Step>
  bool Does() const {  // it is the command that runs now
    return !script_.IsEmpty() && script_[0].Is<Step>();
  }
  template <class Step>
  Step GetFirstScript() const {
    return script_[0].Get<Step>();
  }

  // Says one of these, numbers of data::BalloonId, for so many ticks.
  void SetFukidashi(std::initializer_list<int> balloons, int time);
  bool IsTalking() const { return fukidashiNo_ != -1; }
  void SetFeelingIcon(int icon, int time);

  static bool IsDir(int dir) { return dir >= 0 && dir < 4; }
  static int GetDirect(Point from, Point to);  // in which somebody looks from one place to another

  int id_ = -1;  // unique among all people
  Ptr<ShopMap> map_;
  int dir_ = 2;
  int frame_ = 0;          // of his picture
  int overwriteSeb_ = -1;  // instead of the sheet in which he walks, for this tick
  int fukidashiNo_ = -1, fukidashiTime_ = 0;
  int feelingIcon_ = -1, feelingTime_ = 0;
  Point drawAdd_;  // he is seen beside his place for this tick

 protected:
  // How a step of a command ends.
  enum class Verdict {
    EndTick,  // it goes on in the next tick
    RunOn,    // it goes on at once
    Done,     // the next command begins at once
    Leave     // he leaves the map
  };
  virtual Verdict Execute(Command& command) = 0;  // a step of it; see Run
  Verdict ExecuteBase(Command& command);          // of those above
  // Those above, and his own up to the last one. A damaged save may hold any others.
  bool KnowsAllCommands(int lastOwn) const;
  const Vector<Command>& GetCommands() const { return script_; }
  // Hands a command to the function that knows it, and keeps what that makes of it.
  template <class Step, class Who>
  static Verdict Run(Who& who, Verdict (Who::*step)(Step&), Command& command) {
    auto places = command.Get<std::remove_const_t<Step>>();
    const Verdict verdict = (who.*step)(places);
    if constexpr (!std::is_const_v<Step>) command.Set(places);
    return verdict;
  }

  virtual float GetMoveSpeed() const = 0;
  virtual Route::Type ConvMoveType() const { return Route::C3TYPE_DEFAULT; }

  // Every tick begins and ends with these.
  bool UpdateStart();  // works off commands; false when he leaves
  void UpdateEnd();
  bool IsStanding() const;  // in this tick

  bool Move(Point place);                    // a step there; true once he has arrived
  Vector<Point> FindWay(Point place) const;  // round whatever is in the way
  void FindWayAnew();                        // to where he is going
  void SkipDetour();                         // that he was to make where he no longer is

  template <class Archive>
  void BaseFields(Archive& ar) {
    ar(place_.X, place_.Y, dir_, frame_, overwriteSeb_, script_, fukidashiTime_, fukidashiTimeMax_,
       fukidashiNo_, id_, feelingIcon_, feelingTime_, draw_.X, draw_.Y, drawAdd_.X, drawAdd_.Y);
    ar.Since(102, isHidden_);
    RememberPlace();
    DropUnknownBalloon();
  }

 private:
  void RememberPlace();
  void DropUnknownBalloon();  // a damaged save may name any
  bool WorkOff();             // the queue, until a command takes time; false when he leaves
  Verdict TryExecute(Command& command);
  Verdict DoMove(const MoveTo& command);
  Verdict DoMoveStep(const MoveStep& command);
  Verdict DoMoveRoute(const MoveRoute& command);
  Verdict DoRotate(Rotate& command);
  Verdict DoWait(Wait& command);
  Verdict DoAnimation(Animation& command);
  Verdict DoFukidashi(const Fukidashi& command);
  Verdict DoHide(const Hide& command);
  Verdict DoMoveMargin(const MoveMargin& command);
  void Smooth(Vector<Point>& way) const;

  PointF place_;
  PointF velocity_;  // of this tick
  float speed_ = 0;  // the most that it could have been
  PointF last_;      // where he was a tick ago
  Point cell_;       // there
  Point draw_;       // between the two, so that nobody jerks
  int fukidashiTimeMax_ = 0;
  bool isHidden_ = false;

  Vector<Command> script_;
  int insertScriptIndex_ = -1;  // where new commands go; -1 for the end
  bool isScriptCleared_ = false;
};

}  // namespace brothwick
