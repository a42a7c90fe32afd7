#pragma once

#include <deque>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>

namespace brothwick {

// Calls from any thread that wait for their turn on the main one, in order of arrival.
class MethodQueue {
 public:
  void Add(std::function<void()> method);

  // Returns when the method has run, and throws what it threw. A thread that is interrupted takes
  // its method back, so that no method outlives what it refers to.
  void AddAndWait(std::function<void()> method);

  // Runs everything in the queue, also what is added meanwhile.
  void Execute();

  // Fails what is left and all that comes later: nobody will execute the queue again.
  void Close();

 private:
  struct Task;

  std::shared_ptr<Task> Append(std::function<void()> method);
  std::shared_ptr<Task> TakeFirst();
  bool Withdraw(const std::shared_ptr<Task>& task);

  std::mutex mutex_;
  std::deque<std::shared_ptr<Task>> tasks_;
  bool closed_ = false;
};

}  // namespace brothwick
