/*
 * Saves a game either at once on the caller's thread or in the background. In the background Run
 * repeats RunJob as long as a newer request waits; Pack tries up to five times to get blocks that
 * belong together, and postSave receives the result. The threads talk through atomic flags:
 * CheckStop looks at them between steps and throws Stopped, which ends the present round.
 */
#include "kit/framework/AutoSave.h"

#include <algorithm>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

IApplication& App() { return *IApplication::GetCurrentApp(); }
FormManagerBase& Forms() { return *FormManagerBase::GetInstance(); }
int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

template <class... Values>
void Call(const std::function<void(const Values&...)>& step, const Values&... values) {
  if (step) step(values...);
}

// Everything but the blocks.
void CopyValues(const Property& from, Property& to) {
  to.ints = from.ints;
  to.lngs = from.lngs;
  to.strs = from.strs;
  to.pros.SetSize(from.pros.Size());
  for (int i = 0; i < from.pros.Size(); i++) CopyValues(from.pros[i], to.pros[i]);
}

}  // namespace

void AutoSave::Save(SaveKind kind, const Property& record, const Steps& steps, Toast toast) {
  if (kind == SaveKind::Manual || App().IsTermination()) {
    // Waits for a background save to end, so that the two don't run their steps at once.
    Cancel();
    return SaveNow(record, steps);
  }
  forms_.RemoveAllElements();
  for (int i = 0; i < Forms().GetFormsNum(); i++) {
    if (const Ref<FormBase> form = Forms().GetForm(i); form->IsAlive()) forms_.AddElement(form);
  }
  if (isRunning_) {
    // Only the list of forms has been renewed; the record, steps and toast of this call are
    // dropped.
    isAskedAgain_ = true;
    return;
  }
  record_ = &record;
  steps_ = steps;
  toast_ = toast;
  isAskedAgain_ = false;
  // Set before the thread starts, so that Cancel and IsSaving know of the save at once.
  isRunning_ = isPacking_ = true;
  JThread([this] { Run(); }).Start();
}

void AutoSave::SaveNow(const Property& record, const Steps& steps) {
  Call(steps.preSave);
  // Comes before the record is copied, so that values set by this step are saved too.
  Call(steps.prePack);
  Property whole = record;
  for (int block = 0; block < whole.bins.Size(); block++) whole.bins[block] = steps.pack(block);
  Call(steps.postPack, whole.bins);
  Call(steps.postSave, whole.ToByteArray());
}

// The main thread answers calls meanwhile, for which the other one may wait.
void AutoSave::Cancel() {
  if (!isRunning_) return;
  isCancelled_ = true;
  const auto isOver = [this] { return !isRunning_; };
  if (App().CheckUiThread()) {
    App().Wait(isOver);
  } else {
    JThread::WaitUntil(isOver);
  }
  // Taken back only when the thread is done, or it could miss the stop.
  isCancelled_ = false;
}

bool AutoSave::IsSaving() const { return isRunning_ && isPacking_ && IsFormOnTop(); }

void AutoSave::Run() {
  try {
    do {
      RunJob();
    } while (isAskedAgain_ && !isCancelled_);
  } catch (const std::exception& error) {
    Log::Info(u"A game was not saved by itself", error);
    if (toast_ == Toast::Report) MivraPlugin::ShowToast(brothwick::Describe(error));
  }
  isRunning_ = false;
}

void AutoSave::RunJob() {
  try {
    isPacking_ = true;
    const int64_t begin = Now();
    Call(steps_.preSave);
    // A request that came during preSave is met by this round, as nothing has been packed yet.
    isAskedAgain_ = false;
    CheckStop();
    const int64_t packBegin = Now();
    const Property save = Pack();
    const int64_t packTime = Now() - packBegin;
    // Without one of its forms on top the packed record is thrown away, not stored.
    if (!IsFormOnTop()) return;
    CheckStop();
    isPacking_ = false;
    Call(steps_.postSave, save.ToByteArray());
    // The record has already gone to postSave; a stop now only skips the toast, and a waiting
    // request starts another round.
    CheckStop();
    if (toast_ == Toast::Report) MivraPlugin::ShowToast(Describe(packTime, Now() - begin));
  } catch (const Stopped&) {
  }
}

// The record with blocks that belong together.
Property AutoSave::Pack() {
  constexpr int kTries = 5;
  const int count = record_->bins.Size();
  Blocks first, second;
  first.SetSize(count);
  second.SetSize(count);
  report_ = {};
  for (int block = 0; block < count; block++) report_.blocks.AddElement({block, 0});
  while (report_.tries < kTries) {
    CheckStop();
    if (++report_.tries == 1) {
      if (auto whole = PackBetweenFrames(first, second)) return std::move(*whole);
    } else {
      if (report_.tries == kTries) {  // now the frames wait for all of them
        // One more miss for each puts every block among the restless, so the fifth try packs them
        // all under the lock.
        for (Report::Block& block : report_.blocks) block.misses++;
      }
      PackRestless(first, second);
    }
    CheckStop();
    if (!FindRestless(first, second)) return Finish(second);
  }
  throw InvalidOperationException(u"serialize failure (full syncro)");
}

// Twice, unless all goes well the first time: no frame has begun meanwhile.
std::optional<Property> AutoSave::PackBetweenFrames(Blocks& first, Blocks& second) {
  for (Blocks* const blocks : {&first, &second}) {
    WaitForFrame();
    // If no newer update has begun by the end of the pass, values and blocks come from one moment,
    // and a second pass isn't needed.
    const int64_t frame = Forms().GetUpdateStartTime();
    CheckStop();
    Call(steps_.prePack);
    CheckStop();
    CopyValues(*record_, values_);
    bool isWhole = true;
    for (const Report::Block& block : report_.blocks) {
      try {
        (*blocks)[block.number] = steps_.pack(block.number);
      } catch (const std::exception&) {  // the game has changed under its hands
        (*blocks)[block.number].reset();
        // The emptied block counts as a miss in FindRestless.
        isWhole = false;
      }
    }
    CheckStop();
    Call(steps_.postPack, *blocks);
    CheckStop();
    if (isWhole && Forms().GetUpdateStartTime() == frame) return Finish(*blocks);
  }
  return std::nullopt;
}

// Those that have missed lie in front, and are packed while the frames wait.
void AutoSave::PackRestless(Blocks& first, Blocks& second) {
  const auto isRestless = [](const Report::Block& block) { return block.misses > 0; };
  // FindRestless has sorted the blocks, so this number marks off the front ones: misses of 2, 1,
  // 0, 0 give 2.
  const auto restless = static_cast<int>(std::ranges::count_if(report_.blocks, isRestless));
  WaitForFrame();
  Forms().LockUpdate();
  std::exception_ptr failure;
  try {
    PackLocked(restless, first, second);
  } catch (...) {
    // Held back, even when it is a Stopped, so that the frames are unlocked before it travels on.
    failure = std::current_exception();
  }
  report_.lockTime = Forms().UnlockUpdate();
  report_.lockTotalTime += report_.lockTime;
  if (failure) std::rethrow_exception(failure);
  for (int i = restless; i < report_.blocks.Size(); i++) {
    CheckStop();
    const int block = report_.blocks[i].number;
    // The last result becomes the one to compare with, so a calm block that has changed since the
    // previous try is noticed and joins the locked ones in the next.
    first[block] = std::move(second[block]);
    second[block] = steps_.pack(block);
  }
  Call(steps_.postPack, second);
}

void AutoSave::PackLocked(int count, Blocks& first, Blocks& second) {
  CheckStop();
  Call(steps_.prePack);
  CheckStop();
  CopyValues(*record_, values_);
  for (int i = 0; i < count; i++) {
    const int block = report_.blocks[i].number;
    // Both get the same bytes, so FindRestless takes a locked block as whole.
    first[block] = second[block] = steps_.pack(block);
    CheckStop();
  }
}

// True when there are any, and those in front that have missed most often.
bool AutoSave::FindRestless(const Blocks& first, const Blocks& second) {
  bool any = false;
  for (Report::Block& block : report_.blocks) {
    const auto& packed = second[block.number];
    if (packed && first[block.number] == packed) continue;
    block.misses++;
    any = true;
  }
  // Misses never fall during Pack, so a block that has missed once is locked in each later try.
  // Misses of 0, 2, 1 are put as 2, 1, 0, and equal ones keep their order.
  std::ranges::stable_sort(report_.blocks, std::greater(), &Report::Block::misses);
  return any;
}

Property AutoSave::Finish(const Blocks& blocks) const {
  Property whole = values_;
  whole.bins = blocks;
  return whole;
}

void AutoSave::WaitForFrame() const {
  if (!Forms().WaitLateUpdate()) throw Stopped();  // the main thread waits for this one
  WaitForForm();
}

// A dialog over the game goes by; where the game itself has gone there is nothing to wait for.
void AutoSave::WaitForForm() const {
  constexpr int kPause = 100;
  // A cancel ends the loop without an exception; the next CheckStop of the callers throws it.
  while (!isCancelled_ && !IsFormOnTop()) {
    if (App().RunOnUiThread([] { return Forms().GetFormsNum(); }) < 2) {
      throw InvalidOperationException(u"serialize failure (changed form)");
    }
    JThread::Sleep(kPause);
  }
}

bool AutoSave::IsFormOnTop() const {
  return App().RunOnUiThread([this] {
    const Ref<FormBase> top = Forms().GetTopForm();
    // A form that no longer exists locks to null and can't match, since `top` isn't null here.
    return top && std::ranges::any_of(forms_, [&](const std::weak_ptr<FormBase>& form) {
             return form.lock() == top;
           });
  });
}

void AutoSave::CheckStop() const {
  // Run tells the two apart: after a new request it starts over, after a cancel it ends.
  if (isCancelled_ || isAskedAgain_) throw Stopped();
}

String AutoSave::Describe(int64_t packTime, int64_t totalTime) const {
  String text = u"try : " + JString::ValueOf(report_.tries) + u"\npack : " +
                JString::ValueOf(packTime) + u" ms\ntotal : " + JString::ValueOf(totalTime) +
                u" ms";
  // The numbers stand in the order of their misses, most restless first; after a fifth try all
  // blocks are listed.
  String missed;
  for (const Report::Block& block : report_.blocks) {
    if (block.misses == 0) continue;
    missed += (missed.empty() ? u"" : u", ") + JString::ValueOf(block.number);
  }
  if (!missed.empty()) text += u"\nmiss : " + missed;
  if (report_.lockTotalTime > 0) {
    text += u"\nlock : " + JString::ValueOf(report_.lockTime) + u" / " +
            JString::ValueOf(report_.lockTotalTime) + u" ms";
  }
  return text;
}

}  // namespace brothwick
