#pragma once

#include <atomic>
#include <functional>
#include <future>
#include <type_traits>

#include "framework/app/MethodQueue.h"
#include "host/Host.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class FormManagerBase;
class ResourceManager;

// The running application. It turns the calls of the host into the life of the program, runs what
// other threads want done on the main one, and sees to an orderly end: the application lives as
// long as its form stack holds a form. The game derives from it.
class IApplication : public host::Hooks {
 public:
  IApplication();  // becomes the current application, and this thread the main one
  ~IApplication() override;

  static Ptr<IApplication> GetCurrentApp();

  bool CheckUiThread() const { return JThread::IsCurrentThread(uiThread_); }

  // Runs the call on the main thread, waits for it, and gives back what it returned or threw.
  // Screens, drawing and textures belong to that thread. Never call it while holding something that
  // the main thread waits for.
  template <class Call>
  std::invoke_result_t<Call&> RunOnUiThread(Call call) {
    if (CheckUiThread()) return call();
    std::packaged_task<std::invoke_result_t<Call&>()> task(std::ref(call));
    auto result = task.get_future();
    uiMethods_.AddAndWait([&task] { task(); });
    return result.get();
  }

  // The same without waiting: on the main thread at once, else as soon as it comes round. What the
  // call throws is logged. It must own all that it uses.
  void PostToUiThread(std::function<void()> call);

  // Pauses this thread, or lets it wait until the test holds, while the main thread's queue and the
  // layout of the surfaces go on. Wait gives false when `timeout` milliseconds (0: never) are over.
  static void Sleep(int64_t milliseconds);
  bool Wait(const std::function<bool()>& test, int64_t timeout = 0);
  bool IsWaiting() const { return isWaiting_; }  // the main thread is in Wait

  // Tells the player what went wrong and ends the application.
  void Error(const std::exception& error);
  void Terminate();  // all forms are dropped; the process ends with the frame
  bool IsTermination() const { return termination_; }

  // The pack of pictures that the framework itself draws with; none when it could not be loaded.
  Ptr<ResourceManager> GetResource() const { return resource_; }

  // Percent by which the layout of the game is enlarged to fill the window.
  float GetScaleRatio() const;
  void SetScaleRatio(float percent) { fixedScaleRatio_ = percent; }

  int GetTotalFrames() const { return totalFrames_; }
  int64_t GetUpdateTime() const { return updateTime_; }  // milliseconds of the last update
  int64_t GetRenderTime() const { return renderTime_; }
  bool IsRendering() const;  // between the start and the end of a picture

  int GetWidth() const;  // of the window, in pixels
  int GetHeight() const;
  bool IsSide() const;                      // wider than high
  bool Visibe() const { return visible_; }  // false while another window has the focus

  // Sends the requests that wait in the server client on a thread of their own, one at a time.
  void StartAsyncConnectThread();

  virtual Ptr<FormManagerBase> GetFormManager();

 protected:
  virtual void Configure() {}  // lays the game's own values over those of Config
  virtual void OnCreate() {}   // must leave a form on the stack
  virtual void OnStart() {}
  virtual void OnUpdate() = 0;  // once a frame, before OnDraw
  virtual void OnDraw() = 0;
  virtual void OnStop() {}  // the focus is lost; OnRestart: it is back
  virtual void OnRestart() {}
  virtual void OnSuspend() {}  // the player has put the program away; OnResume: it is back
  virtual void OnResume() {}
  virtual void OnDestroy() {}  // the last call of all

 private:
  void Created() override;
  void Started() override;
  void Frame() override;
  void Late() override;
  void BeforeRender() override;
  void Gui(host::GuiEvent event) override;
  void FixedStep() override {}
  void Paused(bool paused) override;
  void Focused(bool focused) override;
  void Quitting() override;

  const JThread uiThread_;
  MethodQueue uiMethods_;
  Ref<ResourceManager> resource_;

  std::atomic<bool> termination_ = false;
  std::atomic<bool> visible_ = false;
  std::atomic<bool> isWaiting_ = false;
  bool rendering_ = false;

  float fixedScaleRatio_ = 0;  // 0: whatever fits the window
  int totalFrames_ = 0;
  int64_t renderBeginTime_ = 0;
  int64_t renderTime_ = 0;
  int64_t updateTime_ = 0;
};

}  // namespace brothwick
