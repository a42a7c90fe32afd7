#include <algorithm>
#include <climits>
#include <typeinfo>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/io/SaveRecorder.h"
#include "framework/text/Language.h"
#include "platform/FepPanel.h"
#include "platform/MivraPlugin.h"
#include "runtime/config/Config.h"
#include "runtime/math/Arithmetic.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

int Milliseconds(int rate) { return std::max(1000 / std::max(rate, 1), 1); }

// Developers look at a single frame while they hold the star key.
bool IsSlowedDown() {
  return Config::DEBUG && Config::DEBUG_SLOW && Canvas::GetInstance().CheckKeyState(KEY_ASTERISK);
}

}  // namespace

// Keeps saves of other threads away while forms change.
class FormManagerBase::SaveLock {
 public:
  SaveLock() = default;
  ~SaveLock() {
    if (locked_) recorder_->Unlock();
  }
  SaveLock(const SaveLock&) = delete;
  SaveLock& operator=(const SaveLock&) = delete;

  void Lock() {
    if (!recorder_ || std::exchange(locked_, true)) return;
    recorder_->Lock();
  }
  void EndUpdate() {
    if (std::exchange(locked_, false)) recorder_->UnlockFrame();
  }

 private:
  const Ptr<SaveRecorder> recorder_ = SaveRecorder::GetInstance();
  bool locked_ = false;
};

// Goes round the stack until the top form is ready to be drawn, so that a form which another one
// opened, or left to itself, is updated in the same frame.
void FormManagerBase::Execute() {
  SaveLock saves;
  for (bool done = false; !done; SaveForServer()) done = UpdatePass(saves);
  endUpdateTime_ = Now();
  endUpdateForm_.reset();
  const Ref<FormBase> top = GetTopForm();
  if (top && top->IsAlive() && !IsSlowedDown()) endUpdateForm_ = top;
}

// True when the frame is done, false to go round again.
bool FormManagerBase::UpdatePass(SaveLock& saves) {
  if (formStack_.IsEmpty()) return true;
  if (App().IsTermination()) {
    DropAllForms();
    return true;
  }
  if (!App().Visibe()) {
    JThread::Sleep(100);
    return true;
  }
  WaitForUpdateLock();
  updateStartTime_ = std::max(updateStartTime_ + 1, Now());
  saves.Lock();

  if (resume_) ResumeTopForm();
  ExecuteInitAndFinish();
  if (App().IsTermination()) {
    DropAllForms();
    return true;
  }
  if (std::exchange(showTerminationDialog_, false) && DoTerminationDialog()) {
    ProcessEvent(AppEvent{AppEventType::Exit});
    termination_ = true;
    RemoveAllForms();
    return true;
  }
  DoTouchEvents();
  ExecuteInitAndFinish();

  if (pause_ || asyncRunning_) {
    PreUpdate();
  } else if (!UpdateTopForm()) {
    return false;
  }
  saves.EndUpdate();
  EndUpdate();
  return true;
}

// The forms go without being finished: the program ends. A form that still starts on a thread of
// its own is told to stop and waited for, frame by frame.
void FormManagerBase::DropAllForms() {
  if (asyncRunning_) {
    asyncThread_.Interrupt();
  } else {
    formStack_.RemoveAllElements();
  }
}

void FormManagerBase::WaitForUpdateLock() {
  const auto isLocked = [this] {
    const std::lock_guard lock(lockUpdateLock_);
    if (lockUpdateCount_ > 0 && !lockUpdateTime_) lockUpdateTime_ = Now();
    return lockUpdateCount_ > 0;
  };
  if (isLocked()) JThread::WaitUntil([&] { return !isLocked(); });
}

void FormManagerBase::ResumeTopForm() {
  const Ref<FormBase> top = GetTopForm();
  if (!top->IsAlive()) return;
  const CurrentForm current(*this, top);
  resume_ = !top->Resume();
  if (resume_) WarnNotReady(*top, u"Resume");
}

void FormManagerBase::ExecuteInitAndFinish() {
  if (asyncRunning_) return;
  if (asyncException_) std::rethrow_exception(std::exchange(asyncException_, nullptr));
  if (!asyncChange_) {
    FinishForms();
    InitForms();
    return;
  }
  asyncBeginTime_.reset();
  asyncRunning_ = true;
  asyncChange_ = false;
  asyncThread_ = JThread([this] {
    try {
      FinishForms();
      InitForms();
    } catch (...) {
      asyncException_ = std::current_exception();
    }
    asyncRunning_ = false;
  });
  asyncThread_.Start();
}

// The first form in that mode, from the index on in steps of 1 or -1. The passes may run beside the
// main thread, which alone touches the list.
Ref<FormBase> FormManagerBase::FindForm(int& index, int step, FormBase::Mode mode) {
  return App().RunOnUiThread([&]() -> Ref<FormBase> {
    index = std::min(index, formStack_.Size() - (step < 0 ? 1 : 0));
    for (; formStack_.HasIndex(index); index += step) {
      if (formStack_[index]->GetProcessMode() == mode) return formStack_[index];
    }
    return nullptr;
  });
}

void FormManagerBase::FinishForms() {
  int index = INT_MAX;
  for (; const Ref<FormBase> form = FindForm(index, -1, FormBase::MODE_FINISH); index--) {
    const CurrentForm current(*this, form);
    if (!form->Finish()) {
      WarnNotReady(*form, u"Finish");
    } else if (form->GetProcessMode() == FormBase::MODE_FINISH) {
      App().RunOnUiThread([&] { formStack_.RemoveElement(form); });
    }
    ClearInput();
  }
}

void FormManagerBase::InitForms() {
  int index = 0;
  for (; const Ref<FormBase> form = FindForm(index, 1, FormBase::MODE_INIT); index++) {
    const CurrentForm current(*this, form);
    if (!form->Init()) {
      WarnNotReady(*form, u"Init");
    } else if (form->GetProcessMode() == FormBase::MODE_INIT) {
      form->SetProcessMode(FormBase::MODE_PREUPDATE);
    }
    ClearInput();
  }
}

// A step that is not ready is asked again in the next pass. The first time says so, because a form
// that never gets ready shows nothing at all.
void FormManagerBase::WarnNotReady(const FormBase& form, StringView step) {
  if (std::exchange(warning_, true)) return;
  MivraPlugin::ShowToast(Language::LT(u"<0> の <1>() で false が返されました。",
                                      TypeName(typeid(form)) + u'\t' + String(step)));
}

// Touches were meant for what was last drawn: the top form gets them once for each picture.
void FormManagerBase::DoTouchEvents() {
  Canvas::GetInstance().ReadMouse();
  const Ptr<SurfaceManagerBase> surfaces = Canvas::GetInstance().GetSurfaceManager();
  const Ref<FormBase> top = GetTopForm();
  if (surfaces && (!top || top->GetProcessMode() == FormBase::MODE_PREUPDATE)) {
    surfaces->DoEvents();
  }
}

// True when there is nothing left to update.
bool FormManagerBase::UpdateTopForm() {
  if (!std::exchange(serviceUpdate_, true)) {
    const Ref<FormBase> top = GetTopForm();
    ServerClient::GetInstance().Update();
    if (GetTopForm() != top) return false;
  }
  if (const Ptr<FepPanel> panel = FepPanel::Current(); panel && panel->Update()) {
    ExecuteInitAndFinish();
  }
  Ref<FormBase> form = GetTopForm();
  if (form && form->GetProcessMode() == FormBase::MODE_PREUPDATE) {
    PreUpdate();
    if (form->GetProcessMode() == FormBase::MODE_PREUPDATE) {
      form->SetProcessMode(FormBase::MODE_UPDATE);
    }
    form = GetTopForm();
  }
  if (!form || form->GetProcessMode() != FormBase::MODE_UPDATE) return true;
  UpdateForm(form);
  return false;
}

void FormManagerBase::UpdateForm(const Ref<FormBase>& form) {
  const CurrentForm current(*this, form);
  const int updates = CountUpdates(form);
  for (int i = 0; i < updates; i++) {
    if (form->GetProcessMode() == FormBase::MODE_DRAW) form->SetProcessMode(FormBase::MODE_UPDATE);
    frameSkipped_ = i > 0;
    if (frameSkipped_) Config::skipCount_++;
    const bool done = FepPanel::Current() || form->Update();
    if (done && form->GetProcessMode() == FormBase::MODE_UPDATE) {
      form->SetProcessMode(FormBase::MODE_DRAW);
    }
    if (GetTopForm() != form || !form->IsAlive()) break;
  }
  frameSkipped_ = false;
}

// One, unless the form wants another rate than the frames have, or catches up on a late frame.
int FormManagerBase::CountUpdates(const Ref<FormBase>& form) {
  const bool continues = endUpdateForm_.lock() == form;
  if (!continues) frameRateBuf_ = 0;
  const int frameRate = std::max(GetTargetFps(), 1);
  const int updateRate = form->updateFrameRate_;
  int updates = 1;
  if (updateRate != -1) {
    const int step = Milliseconds(updateRate);
    const int gained = frameRateBuf_ + Milliseconds(frameRate) - step;
    updates = std::max(updateRate / frameRate, 1) + gained / step;
    frameRateBuf_ = gained % step;
  }
  const int64_t late = Now() - endUpdateTime_;
  if (continues && form->frameSkip_ && late < 1000) {
    const auto missed = static_cast<float>(std::min<int64_t>(late, 2000 / frameRate));
    const int step = Milliseconds(updateRate == -1 ? frameRate : updateRate);
    updates = std::max(updates, Truncate(missed / static_cast<float>(step) + 0.1f));
  }
  return updates;
}

void FormManagerBase::EndUpdate() {
  waitLateUpdate_ = false;
  if (std::exchange(softlabel_, true)) Canvas::GetInstance().UpdateSoftLabel();
  if (tagFps_ > 0) MeasureFrameRate();
  if (std::exchange(vibration_, false)) Canvas::Vibrator(50);
  Updated();
  serviceUpdate_ = false;
  while (requestSynchronize_) {  // another thread wants to change the stack
    synchronizing_ = true;
    JThread::WaitUntil([this] { return !requestSynchronize_; });
    synchronizing_ = false;
  }
  if (App().IsTermination()) DropAllForms();
}

void FormManagerBase::MeasureFrameRate() {
  const int64_t now = Now();
  frameCount_++;
  if (now - fpsTime_ < 1000) return;
  fps_ = frameCount_;
  frameCount_ = 0;
  fpsTime_ = now;
}

int FormManagerBase::GetTargetFps() const {
  if (IsFormChanging()) return 120;
  const Ref<FormBase> top = GetTopForm();
  return top && top->frameRate_ != -1 ? top->frameRate_ : tagFps_;
}

// The client asks for saves while it works; a full memory or disk gets two more chances.
void FormManagerBase::SaveForServer() {
  ServerClient& client = ServerClient::GetInstance();
  const ReservedSave kind = client.TakeReservedSave();
  if (kind == ReservedSave::None) return;
  for (int attempt = 0; attempt < 3; attempt++) {
    try {
      return kind == ReservedSave::All ? client.SaveAll() : client.Save();
    } catch (const std::exception& error) {
      Log::Error(u"Save for the server", error);
      JThread::Sleep(500);
    }
  }
}

}  // namespace brothwick
