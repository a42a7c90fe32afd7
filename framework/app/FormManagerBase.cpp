/*
 * Keeps the stack of forms and lets other threads change it between the steps of a frame. Push,
 * Pop and the moves run on the UI thread, while ChangeCurrentForm holds the frame still with a
 * FrameStop and works on its own thread. A leaving form is only marked MODE_FINISH here and stays
 * in formStack_ for now, so code that walks the stack has to check the mode. Changes set drawall_
 * and show the soft labels of the form that is then in front. Events and the back key go through a
 * copy of the stack from the top.
 */
#include "framework/app/FormManagerBase.h"

#include "framework/app/Canvas.h"
#include "framework/app/Dialog.h"
#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

Ptr<FormManagerBase> instance;

}  // namespace

// Holds the frame between two updates while another thread works on the stack.
class FormManagerBase::FrameStop {
 public:
  // The UI thread runs the frame itself and would wait for ever, so there nothing is requested.
  explicit FrameStop(FormManagerBase& forms) : forms_(forms), needed_(!App().CheckUiThread()) {
    if (!needed_) return;
    // exchange gives the old value: a thread that finds true waits for the holder to clear it and
    // tries again, so one thread at a time has the frame.
    while (forms_.requestSynchronize_.exchange(true)) {
      JThread::WaitUntil([this] { return !forms_.requestSynchronize_; });
    }
    try {
      JThread::WaitUntil([this] { return forms_.synchronizing_ || App().IsTermination(); });
      if (!forms_.synchronizing_) {
        throw InvalidOperationException(u"The application has ended: its forms cannot change");
      }
    } catch (...) {
      // The destructor does not run when the constructor throws, so the request is withdrawn here;
      // otherwise the next thread would wait for ever.
      forms_.requestSynchronize_ = false;
      throw;
    }
  }
  ~FrameStop() {
    if (needed_) forms_.requestSynchronize_ = false;
  }
  FrameStop(const FrameStop&) = delete;
  FrameStop& operator=(const FrameStop&) = delete;

 private:
  FormManagerBase& forms_;
  const bool needed_;
};

IApplication& FormManagerBase::App() { return *IApplication::GetCurrentApp(); }

int64_t FormManagerBase::Now() { return host::Host::Get().GetClock().Elapsed(); }

FormManagerBase::FormManagerBase() { instance = this; }

FormManagerBase::~FormManagerBase() {
  // A newer manager may have taken the place already and must keep it.
  if (instance == Ptr<FormManagerBase>(this)) instance = nullptr;
}

Ptr<FormManagerBase> FormManagerBase::GetInstance() { return instance; }

int FormManagerBase::GetFormIndex(Ptr<const FormBase> form) const {
  for (int i = 0; i < formStack_.Size(); i++) {
    if (formStack_[i].get() == form.get()) return i;
  }
  return -1;
}

Ref<FormBase> FormManagerBase::GetTopForm() const {
  return formStack_.IsEmpty() ? nullptr : formStack_.LastElement();
}

Ref<FormBase> FormManagerBase::GetDownForm() const {
  return formStack_.IsEmpty() ? nullptr : formStack_.FirstElement();
}

Ref<FormBase> FormManagerBase::GetCurrentForm() const {
  return currentForm_ ? currentForm_ : GetTopForm();
}

void FormManagerBase::Push(Ptr<FormBase> position, Ref<FormBase> form, Place place) {
  if (termination_) return;
  App().RunOnUiThread([&] { Insert(position, form, place); });
}

void FormManagerBase::Insert(Ptr<FormBase> position, const Ref<FormBase>& form, Place place) {
  // Only a new form starts with Init; one that moves keeps its mode.
  if (!formStack_.RemoveElement(form)) form->SetProcessMode(FormBase::MODE_INIT);
  // Looked up after the removal, which shifts the indices: in A B C, moving A above C leaves B C,
  // finds C at 1 and inserts at 2. A position that is not alive counts as none, which means the
  // very top or, for Below, the very bottom.
  const int at = position && position->IsAlive() ? GetFormIndex(position) : -1;
  if (place == Place::Below) {
    formStack_.InsertElementAt(form, std::max(at, 0));
  } else {
    formStack_.InsertElementAt(form, at == -1 ? formStack_.Size() : at + 1);
  }
  form->formManager_ = this;
  drawall_ = true;
  ShowSoftLabels(*GetTopForm());
}

void FormManagerBase::Pop(Ptr<FormBase> form) {
  App().RunOnUiThread([&] {
    if (formStack_.IsEmpty()) return;
    (form ? form : GetTopForm())->SetProcessMode(FormBase::MODE_FINISH);
    drawall_ = true;
    for (int i = formStack_.Size() - 1; i >= 0; i--) {
      FormBase& next = *formStack_[i];
      if (next.GetProcessMode() == FormBase::MODE_FINISH) continue;
      ShowSoftLabels(next);
      // A form that was updated but not yet drawn goes back, so that it is updated again first.
      if (next.GetProcessMode() == FormBase::MODE_DRAW) {
        next.SetProcessMode(FormBase::MODE_PREUPDATE);
      }
      return;
    }
  });
}

void FormManagerBase::ChangeCurrentForm(const Ref<FormBase>& form, Change change) {
  if (termination_) return;
  // Held until the method ends, so no frame sees the stack half changed.
  const FrameStop stop(*this);
  asyncChange_ = change == Change::Async;
  const bool wasThere = formStack_.RemoveElement(form);
  const bool changesItself = GetCurrentForm() == form;
  for (const Ref<FormBase>& other : formStack_) other->SetProcessMode(FormBase::MODE_FINISH);
  // A form on the stack goes on as it was, unless its own step is running: then it starts anew.
  if (!wasThere || changesItself) form->SetProcessMode(FormBase::MODE_INIT);
  formStack_.AddElement(form);
  form->formManager_ = this;
  drawall_ = true;
  ShowSoftLabels(*form);
  UpdateGameState(form);
}

// The server client sends reminders about a game that is being played, and only then.
void FormManagerBase::UpdateGameState(const Ref<FormBase>& form) {
  ServerClient& client = ServerClient::GetInstance();
  for (const GameState& state : formIsGame_) {
    // A form seen before gets back the state noted at its first change; an expired entry gives
    // null and matches no form.
    if (state.form.lock() == form) return client.SetGameState(state.playing);
  }
  formIsGame_.AddElement({form, client.IsGamePlaying()});
}

void FormManagerBase::RemoveAllForms() {
  App().RunOnUiThread([this] {
    // Comes before the marking, because forms in MODE_FINISH are told nothing.
    ProcessEvent(AppEvent{AppEventType::Exit});
    for (const Ref<FormBase>& form : formStack_) form->SetProcessMode(FormBase::MODE_FINISH);
  });
}

void FormManagerBase::MoveToTop(const Ref<FormBase>& form) {
  App().RunOnUiThread([&] { Move(form, formStack_.Size() - 1); });
}

void FormManagerBase::MoveToDown(const Ref<FormBase>& form) {
  App().RunOnUiThread([&] { Move(form, 0); });
}

void FormManagerBase::Move(const Ref<FormBase>& form, int index) {
  if (!formStack_.RemoveElement(form)) return;
  // The index counts the stack before the removal: of 3 forms the top is 2, which is the end once
  // 2 are left.
  formStack_.InsertElementAt(form, index);
  drawall_ = true;
  ShowSoftLabels(*GetTopForm());
  softlabel_ = false;
}

void FormManagerBase::ShowSoftLabels(const FormBase& form) {
  Canvas::GetInstance().SetSoftLabel(form.GetSoftLabels());
}

// What was touched and pressed until now was not meant for the forms that come.
void FormManagerBase::ClearInput() {
  App().RunOnUiThread([] {
    Canvas& canvas = Canvas::GetInstance();
    if (const Ptr<SurfaceManagerBase> surfaces = canvas.GetSurfaceManager()) {
      for (const Ptr<SurfaceBase>& surface : surfaces->GetSurfaceList()) {
        if (surface->IsGameSurface()) surface->ClearTouchComponent();
      }
    }
    canvas.ClearKeyBuffer();
  });
}

void FormManagerBase::SetPause(bool pause) {
  pause_ = pause;
  if (pause) Deactivate();
}

void FormManagerBase::Resume() {
  resume_ = true;
  Canvas& canvas = Canvas::GetInstance();
  if (const Ptr<SurfaceManagerBase> surfaces = canvas.GetSurfaceManager()) {
    surfaces->ClearTouchComponent();
  }
  canvas.ClearKeyBuffer();
}

void FormManagerBase::PreUpdate() { Canvas::GetInstance().DecideKeyState(); }

void FormManagerBase::ProcessEvent(AppEventType type, Vector<String> args) {
  const Ptr<IApplication> app = IApplication::GetCurrentApp();
  if (!app) return;
  if (const Ptr<FormManagerBase> forms = app->GetFormManager()) {
    forms->ProcessEvent(AppEvent{type, std::move(args)});
  }
}

void FormManagerBase::ProcessEvent(const AppEvent& event) {
  // Exit is told once: the first call sets the flag, and later ones end here. Other events leave
  // it alone.
  if (event.Type == AppEventType::Exit && std::exchange(notifiedExitEvent_, true)) return;
  const Vector<Ref<FormBase>> forms = formStack_;  // a form may answer by changing the stack
  for (int i = forms.Size() - 1; i >= 0; i--) {
    if (forms[i]->IsAlive() && forms[i]->ProcessEvent(event)) return;
  }
}

void FormManagerBase::ProcessBackKey(IfUnhandled otherwise) {
  const Vector<Ref<FormBase>> forms = formStack_;
  for (int i = forms.Size() - 1; i >= 0; i--) {
    if (forms[i]->IsAlive() && forms[i]->ProcessBackKey()) return;
  }
  if (otherwise == IfUnhandled::AskToTerminate) ShowTerminationDialog();
}

void FormManagerBase::ShowTerminationDialog() {
  showTerminationDialog_ = true;
  Deactivate();
}

bool FormManagerBase::DoTerminationDialog() {
  Dialog dialog(Dialog::DIALOG_YESNO, u"確認");
  dialog.SetText(GetTerminationQuestion());
  return dialog.Show() == Dialog::BUTTON_YES;
}

void FormManagerBase::LockUpdate() {
  const std::lock_guard lock(lockUpdateLock_);
  if (lockUpdateCount_++ == 0) lockUpdateTime_.reset();
}

int64_t FormManagerBase::UnlockUpdate() {
  const std::lock_guard lock(lockUpdateLock_);
  lockUpdateCount_ = std::max(lockUpdateCount_ - 1, 0);
  // Nested locks report at the last unlock only: if the frame has waited since 1000 and it is
  // 1040, that one gives 40. A frame that never waited gives 0.
  if (lockUpdateCount_ > 0 || !lockUpdateTime_) return 0;
  return Now() - *lockUpdateTime_;
}

bool FormManagerBase::WaitLateUpdate() {
  if (App().CheckUiThread()) return true;
  waitLateUpdate_ = true;
  JThread::WaitUntil(
      [this] { return !waitLateUpdate_ || App().IsWaiting() || App().IsTermination(); });
  // A flag still set means that the wait ended for another reason; it is taken back and the answer
  // is false.
  return !waitLateUpdate_.exchange(false);
}

}  // namespace brothwick
