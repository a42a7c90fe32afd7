/*
 * Wraps the host's threads so that the program sees its own exceptions. The constructor hands the
 * host a routine guarded by RunGuarded, Start sets it going, and Sleep and WaitUntil turn the
 * host's Interrupted into a ThreadInterruptedException.
 */
#include "runtime/compat/JThread.h"

#include "host/Host.h"
#include "host/Threads.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

host::Threads& GetThreads() { return host::Host::Get().GetThreads(); }

void RunGuarded(const std::function<void()>& start) {
  constexpr StringView kInterrupted = u"A thread was interrupted";
  try {
    start();
  } catch (const ThreadInterruptedException&) {
    Log::Info(kInterrupted);
  } catch (const std::exception& error) {
    Log::Error(u"A thread ended early", error);
  } catch (const host::Interrupted&) {
    // Reached when an interruption comes from the host directly, not through Sleep or WaitUntil.
    Log::Info(kInterrupted);
  }
}

}  // namespace

JThread::JThread(std::function<void()> start)
    : thread_(GetThreads().Make([start = std::move(start)] { RunGuarded(start); })) {}

void JThread::Start() {
  // A handle that stands for no thread ignores this call, as it does Interrupt.
  if (thread_) thread_->Start();
}

void JThread::Interrupt() {
  if (thread_) thread_->Interrupt();
}

void JThread::Sleep(int64_t milliseconds) {
  // The test never holds, so the wait lasts until an interruption.
  if (milliseconds == -1) return WaitUntil([] { return false; });
  if (milliseconds < 0) throw ArgumentOutOfRangeException(u"A thread cannot sleep backwards");
  try {
    GetThreads().Sleep(milliseconds);
  } catch (const host::Interrupted&) {
    throw ThreadInterruptedException(u"A sleep was interrupted");
  }
}

void JThread::WaitUntil(const std::function<bool()>& test) {
  try {
    GetThreads().WaitUntil(test);
  } catch (const host::Interrupted&) {
    throw ThreadInterruptedException(u"A wait was interrupted");
  }
}

JThread JThread::CurrentThread() {
  JThread thread;
  thread.thread_ = GetThreads().Current();
  return thread;
}

}  // namespace brothwick
