#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <mutex>

#include "framework/app/FormBase.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class IApplication;
class SurfaceManagerBase;

// Which pictures of the game are wanted.
struct CaptureOrder {
  // "width:height", then a comma and the end of the file's name. Without a size it is the game as
  // it stands in the window, a unit as a pixel.
  Vector<String> sizes{u"1242:2208,_1242_2208_55inch", u"2048:2732,_2048_2732_129inch"};
  enum class Folder { Player, Temporary } folder = Folder::Player;
  std::function<void(const Vector<String>& files)> completed;  // not called when it breaks off
};

// The stack of forms. Once a frame `Execute` updates the top form and `OnDraw` draws all of them.
// The stack may be changed at any time and from any thread: forms start and end in passes of their
// own, between the steps of a frame. The program ends when the stack is empty.
class FormManagerBase {
 public:
  enum class Place { Above, Below };
  enum class Change { Direct, Async };  // Async starts the form behind a loading display

  FormManagerBase();  // becomes the instance
  virtual ~FormManagerBase();
  FormManagerBase(const FormManagerBase&) = delete;
  FormManagerBase& operator=(const FormManagerBase&) = delete;

  static Ptr<FormManagerBase> GetInstance();

  // The stack, from the bottom. Leaving forms count until they are gone.
  int GetFormsNum() const { return formStack_.Size(); }
  Ref<FormBase> GetForm(int index) const { return formStack_[index]; }
  int GetFormIndex(Ptr<const FormBase> form) const;  // -1 when it is not there
  Ref<FormBase> GetTopForm() const;                  // none when the stack is empty
  Ref<FormBase> GetDownForm() const;
  Ref<FormBase> GetCurrentForm() const;  // the one whose step is running, else the top

  // A form that is there already moves and goes on as it was.
  void Push(Ref<FormBase> form) { Push(nullptr, std::move(form)); }
  void Push(Ptr<FormBase> position, Ref<FormBase> form, Place place = Place::Above);
  void Pop() { Pop(nullptr); }
  void Pop(Ptr<FormBase> form);
  // Every other form leaves the stack. Another thread waits until the frame has been updated.
  void ChangeCurrentForm(const Ref<FormBase>& form, Change change = Change::Direct);
  void RemoveAllForms();

  void Execute();          // the frame's update
  virtual void OnDraw();   // the frame's picture
  void Draw(Graphics& g);  // the forms alone; a surface calls it while it draws

  void DrawAllForms() { drawall_ = true; }  // pop-ups below the top form too
  void SetPrintForm(Ref<FormBase> form);    // drawn above everything else
  void DrawLoading(Graphics& g);

  void SetPause(bool pause);  // forms are drawn but not updated
  bool IsPause() const { return pause_; }
  void Deactivate() { endUpdateForm_.reset(); }  // no catching up after the program was away

  void ShowTerminationDialog();  // before the next update

  void ProcessEvent(const AppEvent& event);
  static void ProcessEvent(AppEventType type, Vector<String> args = {});
  enum class IfUnhandled { Nothing, AskToTerminate };
  void ProcessBackKey(IfUnhandled otherwise);

  void SetTargetFps(int framesPerSecond) { tagFps_ = framesPerSecond; }
  int GetTargetFps() const;
  int GetFps() const { return fps_; }
  bool IsFormChanging() const { return asyncChange_ || asyncRunning_; }

  // Takes pictures of the game, at first in the sizes that the stores ask for; the forms pause
  // meanwhile.
  void Capture(CaptureOrder order = {});

  // For other editions: nothing in the program calls these.
  void MoveToTop(const Ref<FormBase>& form);
  void MoveToDown(const Ref<FormBase>& form);
  void Resume();                         // calls the top form's Resume until it succeeds
  void DrawSkip() { drawskip_ = true; }  // nothing at the next repaint
  bool IsDrawSkip() const { return drawskip_; }
  bool IsFrameSkipped() const { return frameSkipped_; }  // in a further update of the same frame
  bool CheckShowTerminationDialog() const { return showTerminationDialog_; }
  bool IsCapturing() const { return capturing_; }
  void StartVibrator() { vibration_ = true; }  // a short one, after this update
  void StopVibrator() { vibration_ = false; }
  // Draws the loading display; told the milliseconds since it began.
  using AsyncMethod = std::function<void(Graphics&, int64_t)>;
  void SetAsyncMethod(AsyncMethod method) { asyncMethod_ = std::move(method); }
  // For background threads that must not see forms change: the frame waits while it is locked. Who
  // holds the lock must not wait for a call on the main thread.
  void LockUpdate();
  int64_t UnlockUpdate();  // gives the milliseconds for which the frame was held up
  bool WaitLateUpdate();   // until this update has ended; false when the main thread waits itself
  int64_t GetUpdateStartTime() const { return updateStartTime_; }  // differs for each pass

 protected:
  virtual bool DoTerminationDialog();  // true: end the program
  virtual StringView GetTerminationQuestion() const { return u"ゲームを終了します"; }
  virtual void PreUpdate();
  virtual void Updated() {}
  virtual void PreDraw() {}
  virtual void Drawn() {}

 private:
  // Marks the form whose step is running.
  class CurrentForm {
   public:
    CurrentForm(FormManagerBase& forms, const Ref<FormBase>& form) : forms_(forms) {
      forms_.currentForm_ = form;
    }
    ~CurrentForm() { forms_.currentForm_ = nullptr; }
    CurrentForm(const CurrentForm&) = delete;
    CurrentForm& operator=(const CurrentForm&) = delete;

   private:
    FormManagerBase& forms_;
  };
  class FrameStop;
  class SaveLock;

  static IApplication& App();
  static int64_t Now();  // milliseconds

  void Insert(Ptr<FormBase> position, const Ref<FormBase>& form, Place place);
  void Move(const Ref<FormBase>& form, int index);
  void ShowSoftLabels(const FormBase& form);
  void ClearInput();
  void UpdateGameState(const Ref<FormBase>& form);
  void DropAllForms();

  bool UpdatePass(SaveLock& saves);
  void WaitForUpdateLock();
  void ResumeTopForm();
  void DoTouchEvents();
  bool UpdateTopForm();
  void UpdateForm(const Ref<FormBase>& form);
  int CountUpdates(const Ref<FormBase>& form);
  void EndUpdate();
  void MeasureFrameRate();
  void SaveForServer();

  void ExecuteInitAndFinish();
  Ref<FormBase> FindForm(int& index, int step, FormBase::Mode mode);
  void FinishForms();
  void InitForms();
  void WarnNotReady(const FormBase& form, StringView step);

  void Paint(SurfaceManagerBase& surfaces);
  void DrawForms(Graphics& g);
  void DrawPrintForm(Graphics& g);

  Vector<Ref<FormBase>> formStack_;
  Ref<FormBase> currentForm_;
  Ref<FormBase> printForm_;
  bool resume_ = false;
  bool softlabel_ = true;
  bool warning_ = false;  // the player has been told about a form that is not ready
  bool showTerminationDialog_ = false;
  bool termination_ = false;  // the player has confirmed the end
  bool notifiedExitEvent_ = false;
  bool serviceUpdate_ = false;  // the server client had its turn in this frame
  std::atomic<bool> pause_ = false;
  bool vibration_ = false;

  bool drawall_ = true;
  bool drawskip_ = false;

  std::weak_ptr<FormBase> endUpdateForm_;  // the one that may catch up in the next frame
  int64_t endUpdateTime_ = 0;
  int frameRateBuf_ = 0;
  bool frameSkipped_ = false;
  int tagFps_ = 0;
  int fps_ = 0;
  int frameCount_ = 0;
  int64_t fpsTime_ = 0;

  std::atomic<bool> requestSynchronize_ = false;  // a thread wants the frame to stop
  std::atomic<bool> synchronizing_ = false;       // it has stopped
  std::atomic<bool> waitLateUpdate_ = false;
  std::atomic<int64_t> updateStartTime_ = 0;

  std::mutex lockUpdateLock_;
  int lockUpdateCount_ = 0;
  std::optional<int64_t> lockUpdateTime_;  // since when the frame waits

  std::atomic<bool> asyncChange_ = false;
  std::atomic<bool> asyncRunning_ = false;
  JThread asyncThread_;
  std::exception_ptr asyncException_;
  std::optional<int64_t> asyncBeginTime_;  // of the loading display
  AsyncMethod asyncMethod_;

  std::atomic<bool> capturing_ = false;

  // Whether the game counted as playing when the form was current. The form may be gone, and a new
  // one at its old address.
  struct GameState {
    std::weak_ptr<FormBase> form;
    bool playing;
  };
  Vector<GameState> formIsGame_;
};

}  // namespace brothwick
