#pragma once

#include <atomic>
#include <functional>
#include <future>
#include <type_traits>

#include "framework/app/MethodQueue.h"
#include "host/Host.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Ref.h"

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
  IApplication(const IApplication&) = delete;
  IApplication& operator=(const IApplication&) = delete;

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

  // The same without waiting: on the main thread at once, else as soon as it comes round, or after
  // so many milliseconds. What the call throws is logged. It must own all that it uses.
  void PostToUiThread(std::function<void()> call);
  void PostToUiThread(std::function<void()> call, int64_t delay);

  // Lets the main thread wait for others: their calls are served meanwhile. False when `timeout`
  // milliseconds have passed before the test held; 0 sets no limit.
  bool Wait(const std::function<bool()>& test, int64_t timeout = 0);
  bool IsWaiting() const { return isWaiting_; }

  // Tells the player what went wrong and ends the application.
  void Error(const std::exception& error);
  void Terminate();  // the forms are dropped, and the process ends with the last of them
  bool IsTermination() const { return termination_; }

  virtual Ptr<FormManagerBase> GetFormManager();
  // The pack of pictures that the framework itself draws with; none when it could not be loaded.
  Ptr<ResourceManager> GetResource() const { return resource_; }
  int GetTotalFrames() const { return totalFrames_; }
  bool Visibe() const { return visible_; }  // false while another window has the focus

  float GetScaleRatio() const;  // percent by which the layout is enlarged to fit the window

  // Sends the requests that wait in the server client on a thread of their own, one at a time.
  void StartAsyncConnectThread();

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
  bool MayClose() override { return true; }
  void Quitting() override;

  void Guard(const std::function<void()>& step);
  void LoadResource();
  bool TerminateCheck();

  const JThread uiThread_;
  MethodQueue uiMethods_;
  Ref<ResourceManager> resource_;

  std::atomic<bool> termination_ = false;
  std::atomic<bool> visible_ = false;
  std::atomic<bool> isWaiting_ = false;
  std::atomic<bool> isConnecting_ = false;
  std::atomic<int> totalFrames_ = 0;
  int framesToQuit_ = 0;  // counts down once the end is settled
};

}  // namespace brothwick
