#include "host/silent/TurnThreads.h"

#include <algorithm>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace brothwick::host {
namespace {

// Handed from thread to thread: only its owner runs.
class Turn {
 public:
  void Give() {
    const std::lock_guard lock(mutex_);
    given_ = true;
    change_.notify_one();
  }
  void Await() {
    std::unique_lock lock(mutex_);
    change_.wait(lock, [this] { return given_; });
    given_ = false;
  }

 private:
  std::mutex mutex_;
  std::condition_variable change_;
  bool given_ = false;
};

}  // namespace

class TurnThread;

// Who waits for which moment, and the clock.
class Timetable {
 public:
  std::atomic<int64_t> now = 0;

  void Add(std::shared_ptr<TurnThread> thread, int64_t due);
  void Hasten(TurnThread& thread);
  // Takes whoever is due first off the table and moves the clock to that moment.
  std::shared_ptr<TurnThread> TakeNext();

 private:
  // Only the thread whose turn it is touches the table, so it needs no lock.
  std::vector<std::shared_ptr<TurnThread>> waiting_;  // in the order they came
};

namespace {

thread_local std::shared_ptr<TurnThread> current;

}  // namespace

class TurnThread : public Thread, public std::enable_shared_from_this<TurnThread> {
 public:
  TurnThread(std::shared_ptr<Timetable> timetable, std::function<void()> body)
      : timetable_(std::move(timetable)), body_(std::move(body)) {}

  void Start() override {
    std::thread([self = shared_from_this()] {
      self->turn_.Await();
      current = self;
      std::exchange(self->body_, nullptr)();
      self->timetable_->TakeNext()->turn_.Give();
    }).detach();
    timetable_->Add(shared_from_this(), timetable_->now);
  }

  void Interrupt() override {
    interrupted_ = true;
    timetable_->Hasten(*this);
  }

  // Gives up the turn until the moment has come and the test, if there is one, holds.
  void Wait(int64_t due, const std::function<bool()>* test) {
    test_ = test;
    if (interrupted_) due = timetable_->now;
    timetable_->Add(shared_from_this(), due);
    const std::shared_ptr<TurnThread> next = timetable_->TakeNext();
    if (next.get() != this) {
      next->turn_.Give();
      turn_.Await();
    }
    if (std::exchange(interrupted_, false)) throw Interrupted();
  }

  bool IsReady() const { return !test_ || interrupted_ || (*test_)(); }

  int64_t due = 0;

 private:
  std::shared_ptr<Timetable> timetable_;
  std::function<void()> body_;
  Turn turn_;
  const std::function<bool()>* test_ = nullptr;
  bool interrupted_ = false;
};

void Timetable::Add(std::shared_ptr<TurnThread> thread, int64_t due) {
  thread->due = due;
  waiting_.push_back(std::move(thread));
}

void Timetable::Hasten(TurnThread& thread) { thread.due = std::min(thread.due, now.load()); }

std::shared_ptr<TurnThread> Timetable::TakeNext() {
  while (true) {
    const auto first =
        std::min_element(waiting_.begin(), waiting_.end(),
                         [](const auto& a, const auto& b) { return a->due < b->due; });
    std::shared_ptr<TurnThread> thread = std::move(*first);
    waiting_.erase(first);
    now = std::max(now.load(), thread->due);
    if (thread->IsReady()) return thread;
    Add(std::move(thread), now + 1);
  }
}

TurnThreads::TurnThreads() : timetable_(std::make_shared<Timetable>()) {
  current = std::make_shared<TurnThread>(timetable_, nullptr);
}

TurnThreads::~TurnThreads() { current = nullptr; }

int64_t TurnThreads::Elapsed() { return timetable_->now; }

std::shared_ptr<Thread> TurnThreads::Make(std::function<void()> body) {
  return std::make_shared<TurnThread>(timetable_, std::move(body));
}

std::shared_ptr<Thread> TurnThreads::Current() { return current; }

void TurnThreads::Sleep(int64_t milliseconds) {
  // Even a thread that only yields lets time pass, or others would never be due.
  current->Wait(timetable_->now + std::max<int64_t>(milliseconds, 1), nullptr);
}

void TurnThreads::WaitUntil(const std::function<bool()>& test) {
  if (!test()) current->Wait(timetable_->now + 1, &test);
}

}  // namespace brothwick::host
