#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <mutex>

namespace brothwick {

// Calls from any thread that wait for their turn on the main one, in order of arrival.
class MethodQueue {
 public:
  void Add(std::function<void()> method);
  // Returns when the method has run. An interruption waits until then.
  void AddAndWait(std::function<void()> method);

  // Runs everything in the queue, also what is added meanwhile. What a method throws is logged.
  void Execute();

  // Fails what is left and all that comes later: nobody will execute the queue again.
  void Close();

 private:
  struct Task;

  std::shared_ptr<Task> Append(std::function<void()> method);
  std::shared_ptr<Task> TakeFirst();

  std::mutex mutex_;
  std::deque<std::shared_ptr<Task>> tasks_;
  bool closed_ = false;
};

}  // namespace brothwick
