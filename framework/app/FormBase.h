#pragma once

#include <atomic>

#include "framework/app/AppEvent.h"
#include "framework/app/SoftLabels.h"
#include "framework/app/touch/TouchValueAccessor.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class FormManagerBase;
class Graphics;
struct TouchEvent;

// One screen of the program. FormManagerBase keeps the forms in a stack, updates the top one once a
// frame and draws them from the bottom up. A step that is not ready yet returns false and is called
// again.
class FormBase : public TouchValueAccessor {
 public:
  enum Mode {
    MODE_INIT,       // pushed, to be initialised
    MODE_PREUPDATE,  // waits for its next update
    MODE_UPDATE,
    MODE_DRAW,    // updated, to be drawn
    MODE_FINISH,  // to be finished and removed
  };

  explicit FormBase(int id) : id_(id) {}
  virtual ~FormBase() = default;
  FormBase(const FormBase&) = delete;
  FormBase& operator=(const FormBase&) = delete;

  virtual bool Init() { return true; }
  virtual void Draw(Graphics&) {}
  virtual bool Update() { return true; }  // false: once more before the form is drawn
  virtual bool Resume() { return true; }
  virtual void Suspend() {}
  virtual bool Finish() { return true; }
  // Fills the whole screen. Anything else is a pop-up, which also keeps the back key to itself.
  virtual bool CheckMainWindow() { return true; }
  virtual bool ProcessEvent(const AppEvent&) { return false; }  // true: handled
  virtual bool ProcessBackKey() { return !CheckMainWindow(); }
  // Handles a touch itself when it answers false; otherwise the touched area does what its kind
  // does.
  virtual bool OnTouchEvent(const TouchEvent&) { return true; }

  virtual Ptr<FormBase> GetInner() const { return nullptr; }  // stands inside this form

  int GetTouchValue(int /*type*/, int /*index*/) override { return 0; }
  void SetTouchValue(int /*type*/, int /*value*/) override {}

  int GetId() const { return id_; }
  Mode GetProcessMode() const { return formProcMode_; }
  void SetProcessMode(Mode mode) { formProcMode_ = mode; }
  Ptr<FormManagerBase> GetFormManager() const { return formManager_; }
  bool CheckUsable() const { return formManager_ && formProcMode_ != MODE_FINISH; }
  bool IsAlive() const { return formProcMode_ != MODE_INIT && formProcMode_ != MODE_FINISH; }

  // Ignored while the form is not on the stack.
  void SetSoftLabel(StringView left, StringView right, std::optional<String> soft3 = {},
                    std::optional<String> soft4 = {});
  const SoftLabels& GetSoftLabels() const { return softLabels_; }

  void Push(Ref<FormBase> form);  // directly above this one
  void Pop();                     // this form leaves the stack

  // For other editions: nothing in the program calls these.
  // Frames and updates a second that this form wants instead of the manager's; -1 follows it. With
  // `frameSkip` late frames are caught up.
  void SetFrameRate(int frameRate, int updateFrameRate, bool frameSkip);

 protected:
  // For a form that another one shows inside itself: it is on no stack, but opens others there.
  void JoinStackOf(const FormBase& other) { formManager_ = other.formManager_; }

 private:
  friend class FormManagerBase;

  const int id_;
  std::atomic<Mode> formProcMode_ = MODE_INIT;
  Ptr<FormManagerBase> formManager_;
  SoftLabels softLabels_ = kNoSoftLabels;
  int frameRate_ = -1;
  int updateFrameRate_ = -1;
  bool frameSkip_ = false;
};

}  // namespace brothwick
