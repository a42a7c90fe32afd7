#pragma once

#include <memory>

#include "game/shell/MyFormBase.h"

namespace brothwick {

class SubForm;

enum ScreenType : int { TYPE_DIALOG = 1, TYPE_SAVE = 7, TYPE_HIGH_SCORE = 98 };

// What one kind of window shows and does. An operation that is left out does nothing.
struct ScreenOps {
  ScreenType type;
  SoftLabel leftKey = SOFT_NONE, rightKey = SOFT_NONE;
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
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;

  ScreenType GetType() const { return screen_.type; }
  int GetUpdates() const { return update_; }

  template <class Work>
  Work& GetWork() {
    if (!work_) work_ = std::make_unique<Work>();
    return dynamic_cast<Work&>(*work_);
  }

  int select_ = 0;  // the focused entry

 private:
  const ScreenOps& screen_;
  std::unique_ptr<ScreenWork> work_;
  int update_ = 0;  // frames updated; until the first one the window is hidden
};

}  // namespace brothwick
