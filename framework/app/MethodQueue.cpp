/*
 * Carries calls from other threads to the one that runs Execute. Append puts each call into a
 * shared Task, so that the queue and a waiting caller both keep it alive, and the task's state
 * tells the caller how it ended. The mutex guards the list and closed_; methods run outside it and
 * may therefore add more calls.
 */
#include "framework/app/MethodQueue.h"

#include <atomic>

#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {

struct MethodQueue::Task {
  enum class State { Waiting, Done, Refused };

  std::function<void()> method;
  std::atomic<State> state = State::Waiting;
};

void MethodQueue::Add(std::function<void()> method) { Append(std::move(method)); }

void MethodQueue::AddAndWait(std::function<void()> method) {
  const std::shared_ptr<Task> task = Append(std::move(method));
  bool interrupted = false;
  while (task->state == Task::State::Waiting) {
    try {
      JThread::WaitUntil([&task] { return task->state != Task::State::Waiting; });
    } catch (const ThreadInterruptedException&) {
      interrupted = true;  // later: the method may be running, and it uses what its caller holds
    }
  }
  // The interruption swallowed above is handed on once the method can no longer touch what the
  // caller holds.
  if (interrupted) JThread::CurrentThread().Interrupt();
  if (task->state == Task::State::Refused) {
    throw InvalidOperationException(u"The application has ended: its main thread takes no calls");
  }
}

void MethodQueue::Execute() {
  while (const std::shared_ptr<Task> task = TakeFirst()) {
    try {
      task->method();
    } catch (const std::exception& error) {
      Log::Error(u"A call for the main thread failed", error);
    }
    // Set even after a failure, or AddAndWait would wait forever.
    task->state = Task::State::Done;
  }
}

void MethodQueue::Close() {
  const std::lock_guard lock(mutex_);
  closed_ = true;
  // Releases the threads in AddAndWait. A task that Execute has already taken is not in the list
  // and still ends as Done.
  for (const std::shared_ptr<Task>& task : tasks_) task->state = Task::State::Refused;
  tasks_.clear();
}

std::shared_ptr<MethodQueue::Task> MethodQueue::Append(std::function<void()> method) {
  const auto task = std::make_shared<Task>();
  task->method = std::move(method);
  const std::lock_guard lock(mutex_);
  if (closed_) {
    task->state = Task::State::Refused;
  } else {
    tasks_.push_back(task);
  }
  return task;
}

std::shared_ptr<MethodQueue::Task> MethodQueue::TakeFirst() {
  const std::lock_guard lock(mutex_);
  if (tasks_.empty()) return nullptr;
  std::shared_ptr<Task> first = std::move(tasks_.front());
  tasks_.pop_front();
  return first;
}

}  // namespace brothwick
