#pragma once

#include <memory>

#include "game/shell/MyFormBase.h"

namespace brothwick {

class ResourceManager;

enum ScreenType : int {
  TYPE_TALK = 0,
  TYPE_DIALOG = 1,
  TYPE_MAIN_SUB_MENU = 3,
  TYPE_EVENT = 4,
  TYPE_CONFIG = 5,
  TYPE_MANUAL = 6,
  TYPE_SAVE = 7,
  TYPE_NEWS = 8,
  TYPE_START_GAME = 13,
  TYPE_GET_EVENT = 42,
  TYPE_INVEST_END_DIALOG = 80,
  TYPE_FIND_RALLY = 81,
  TYPE_ARRIVAL_MATERIAL = 83,
  TYPE_HIGH_SCORE = 98
};

// What an event is about: each has pictures of its own, with the same sheets.
enum EventScene : int { EVENT_HAPPY, EVENT_SAD, EVENT_LABO, EVENT_MANUAL, EVENT_TASTING };

class SubForm;

// What one kind of window shows and does. An operation that is left out does nothing.
struct ScreenOps {
  ScreenType type;
  SoftLabel leftKey = SOFT_NONE, rightKey = SOFT_NONE;
  bool isMenu = false;  // the windows beneath it stay in view
  void (*init)(SubForm& form) = nullptr;
  void (*pro)(SubForm& form) = nullptr;  // a frame: keys and touches
  void (*draw)(SubForm& form, Graphics& g) = nullptr;
};

// The fields of one kind of window alone derive from this.
struct ScreenWork {
  virtual ~ScreenWork() = default;
};

// A window over the map, over the title or over another window. All are of this class; each kind
// has a pair of files that makes it. Whoever opens one keeps it, and reads its result when it has
// closed.
class SubForm : public MyFormBase {
 public:
  explicit SubForm(const ScreenOps& screen) : MyFormBase(FORMID_SUB), screen_(screen) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool CheckMainWindow() override { return false; }
  bool IsMenu() const override { return screen_.isMenu; }
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;

  ScreenType GetType() const { return screen_.type; }

  template <class Work>
  Work& GetWork() {
    if (!work_) work_ = std::make_unique<Work>();
    return dynamic_cast<Work&>(*work_);
  }

  // Loads the pictures of a scene; they stay until the window has closed.
  void SetEvent(EventScene scene);
  const ResourceManager& GetEvent() const;

  int processStep_ = 0;  // when it changes, keys mean nothing for a moment
  int select_ = 0;       // the focused entry
  int wait_ = 0;         // frames until the window goes on; nobody sees it meanwhile
  int loopCounter_ = 0;  // frames for which it has run, this one included

 private:
  bool IsHidden() const;

  const ScreenOps& screen_;
  std::unique_ptr<ScreenWork> work_;
  Ref<ResourceManager> resEvent_;
};

}  // namespace brothwick
