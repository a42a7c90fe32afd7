/*
 * Drives the program from the host's calls and decides when it ends. The hooks run their work
 * inside Guard, where an exception leads to an error dialog and termination. A frame serves the
 * calls queued by other threads and then updates the game; drawing follows from Gui. The end comes
 * in two stages: Terminate sets the flag on which the form manager drops its forms, and
 * TerminateCheck quits the host once the stack is empty.
 */
#include "framework/app/IApplication.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/app/Dialog.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/FormVerbs.h"
#include "framework/app/ServerClient.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/io/ResourceManager.h"
#include "framework/io/Storage.h"
#include "framework/render/Offscreen.h"
#include "framework/text/Language.h"
#include "host/Audio.h"
#include "host/Clock.h"
#include "host/Input.h"
#include "host/Screen.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// The game is laid out for a square of this size, at least. Two soft keys lie in the lower corners.
constexpr float kDesignSize = 240, kSoftKeyWidth = 62, kSoftKeyHeight = 34;

Ptr<IApplication> currentApp;

// From the top of the stack down. One form's failure is no reason to pass over the others.
void ForEachForm(Ptr<FormManagerBase> forms, void (*step)(FormBase&)) {
  if (!forms) return;
  // When a step leaves 2 of 5 forms while i is 4, the next index is min(4, 2) - 1 = 1; an
  // unchanged stack gives 3.
  for (int i = forms->GetFormsNum() - 1; i >= 0; i = std::min(i, forms->GetFormsNum()) - 1) {
    try {
      step(*forms->GetForm(i));
    } catch (const std::exception& error) {
      Log::Error(u"A form could not be suspended or resumed", error);
    }
  }
}

}  // namespace

IApplication::IApplication() : uiThread_(JThread::CurrentThread()) { currentApp = this; }

IApplication::~IApplication() { currentApp = nullptr; }

Ptr<IApplication> IApplication::GetCurrentApp() { return currentApp; }

Ptr<FormManagerBase> IApplication::GetFormManager() { return FormManagerBase::GetInstance(); }

// Whatever a step of the program throws ends here, and never in the host.
void IApplication::Guard(const std::function<void()>& step) {
  try {
    step();
  } catch (const std::exception& error) {
    Error(error);
  }
}

void IApplication::Created() {
  Guard([this] {
    Configure();
    AddFormVerbs(host::Host::Get().GetScript());
    LoadResource();
    OnCreate();
    Language::Init();
  });
}

void IApplication::LoadResource() {
  try {
    if (const auto pack = Storage::Read(MEDIA_RESOURCE, u"mivralib.dat")) {
      const auto resource = MakeRef<ResourceManager>();
      resource->Load(*pack);
      resource_ = resource;
    }
  } catch (const std::exception& error) {
    Log::Error(u"mivralib.dat", error);
  }
}

void IApplication::Started() {
  Guard([this] { OnStart(); });
  visible_ = true;
}

void IApplication::Frame() {
  if (framesToQuit_ > 0) {
    // Set to 3, the count lets two frames pass and quits in the third; nothing is updated
    // meanwhile.
    if (--framesToQuit_ == 0) host::Host::Get().Quit();
    return;
  }
  Guard([this] {
    if (TerminateCheck()) return;
    if (Config::DEBUG && host::Host::Get().GetInput().WasKeyPressed('q')) {
      Language::SetTranslateEnabled(!Language::IsTranslateEnabled());
    }
    ++totalFrames_;
    // Queued calls run before the update, so that it sees what they changed. The check after it
    // ends the program in the same frame in which the update empties the stack.
    uiMethods_.Execute();
    OnUpdate();
    TerminateCheck();
  });
}

void IApplication::Late() {
  Guard([this] {
    if (!TerminateCheck()) uiMethods_.Execute();
  });
}

void IApplication::BeforeRender() {
  Guard([this] {
    if (termination_) return;
    const Ptr<SurfaceManagerBase> surfaces = Canvas::GetInstance().GetSurfaceManager();
    if (surfaces) surfaces->AdjustSurfaceLayout();  // the window may have another size
    Offscreen::RenderSurfaces();
  });
}

void IApplication::Gui(host::GuiEvent event) {
  Guard([this, event] {
    if (TerminateCheck()) return;
    if (event != host::GuiEvent::Repaint) {
      Canvas::GetInstance().OnInputUpdate();
    } else if (!termination_) {
      OnDraw();
    }
  });
}

void IApplication::Paused(bool paused) {
  Guard([this, paused] {
    const Ptr<FormManagerBase> forms = GetFormManager();
    if (paused) {
      ServerClient::GetInstance().Suspended();
      FormManagerBase::ProcessEvent(AppEventType::Hidden);
      ForEachForm(forms, [](FormBase& form) { form.Suspend(); });
      if (forms) forms->Deactivate();
      OnSuspend();
    } else {
      ServerClient::GetInstance().Resumed();
      FormManagerBase::ProcessEvent(AppEventType::Resume);
      ForEachForm(forms, [](FormBase& form) { form.Resume(); });
      OnResume();
      StartAsyncConnectThread();
    }
  });
}

void IApplication::Focused(bool focused) {
  Guard([this, focused] {
    host::Host::Get().GetAudio().Suspend(!focused);
    if (focused) {
      OnRestart();
    } else {
      if (const auto forms = GetFormManager()) forms->Deactivate();
      OnStop();
    }
  });
  // Set outside Guard, so it follows the focus even when a step throws. While it is false the form
  // manager does no updates.
  visible_ = focused;
}

void IApplication::Quitting() {
  Guard([this] {
    ServerClient::GetInstance().Suspended();
    FormManagerBase::ProcessEvent(AppEventType::Exit);
    OnDestroy();
  });
  // Calls still queued run now, as a thread in RunOnUiThread may be waiting for its result; then
  // the queue closes.
  uiMethods_.Execute();
  uiMethods_.Close();
}

// The application lives as long as its form stack holds a form.
bool IApplication::TerminateCheck() {
  const Ptr<FormManagerBase> forms = GetFormManager();
  // No manager counts as an empty stack. A running countdown answers false, so that the end is not
  // settled twice.
  if (framesToQuit_ > 0 || (forms && forms->GetFormsNum() > 0)) return false;
  Terminate();
  if (Canvas::GetLastOpenBrowserFrame() == totalFrames_) {
    framesToQuit_ = 3;  // time for the page to open
  } else {
    host::Host::Get().Quit();
  }
  return true;
}

void IApplication::Terminate() {
  // Later calls do nothing. The process itself goes on until TerminateCheck finds the stack empty.
  if (termination_.exchange(true)) return;
  FormManagerBase::ProcessEvent(AppEventType::Exit);
  ServerClient::GetInstance().Finish();
}

void IApplication::Error(const std::exception& error) {
  Log::Fatal(u"The application ends with an error", error);
  try {
    // With termination already set there is no second dialog: the program quits at once, as it
    // does when the dialog itself throws.
    if (!termination_) {
      Dialog dialog(Dialog::DIALOG_ERROR, u"ｴﾗｰ");
      dialog.SetPlainText(Describe(error));
      dialog.Show();
      Terminate();
      return;
    }
  } catch (const std::exception& another) {
    Log::Error(u"The application could not end in good order", another);
  }
  host::Host::Get().Quit();  // the end itself has failed
}

void IApplication::PostToUiThread(std::function<void()> call) {
  if (!CheckUiThread()) return uiMethods_.Add(std::move(call));
  try {
    call();
  } catch (const std::exception& error) {
    Log::Error(u"A call for the main thread failed", error);
  }
}

void IApplication::PostToUiThread(std::function<void()> call, int64_t delay) {
  // The call is queued after the sleep even when the main thread asked for it. The application
  // must outlive the delay, since the thread uses its queue.
  JThread([this, call = std::move(call), delay] {
    JThread::Sleep(delay);
    uiMethods_.Add(call);
  }).Start();
}

bool IApplication::Wait(const std::function<bool()>& test, int64_t timeout) {
  struct Waiting {
    explicit Waiting(std::atomic<bool>& flag) : flag_(flag) { flag_ = true; }
    ~Waiting() { flag_ = false; }
    std::atomic<bool>& flag_;
  } waiting(isWaiting_);

  host::Clock& clock = host::Host::Get().GetClock();
  const int64_t begin = clock.Elapsed();
  while (!test()) {
    if (timeout > 0 && clock.Elapsed() - begin > timeout) return false;
    // A thread that the test waits for may itself be waiting in RunOnUiThread; without this call
    // neither would go on.
    uiMethods_.Execute();
    JThread::Sleep(1);
  }
  return true;
}

// The soft keys lie beside the square or below it, whichever leaves it larger.
float IApplication::GetScaleRatio() const {
  host::Screen& screen = host::Host::Get().GetScreen();
  const auto width = static_cast<float>(screen.GetWidth() * 100);
  const auto height = static_cast<float>((screen.GetHeight() - Config::BANNER_HEIGHT) * 100);
  // A window of 1000 by 600 without a banner gives 250 beside (600 / 240) and about 219 below (600
  // / 274), so 250 is returned.
  const float beside = std::min(width / (kDesignSize + 2 * kSoftKeyWidth), height / kDesignSize);
  const float below = std::min(width / kDesignSize, height / (kDesignSize + kSoftKeyHeight));
  return std::max(beside, below);
}

void IApplication::StartAsyncConnectThread() {
  ServerClient& client = ServerClient::GetInstance();
  // The order matters: were the flag raised first, a client with nothing to send would leave it
  // set and block later calls.
  if (!client.HasAsyncConnects() || isConnecting_.exchange(true)) return;
  JThread([this, &client] {
    try {
      client.ExecuteAsyncConnects();
    } catch (const std::exception& error) {
      Log::Error(u"Waiting requests were not sent", error);
    }
    isConnecting_ = false;
    // Done after a failure too. The save itself is made by FormManagerBase::SaveForServer, which
    // takes the reservation after an update pass.
    client.SetReserveSave(ReservedSave::System);
  }).Start();
}

}  // namespace brothwick
