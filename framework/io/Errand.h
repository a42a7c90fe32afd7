#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <optional>

#include "framework/io/Http.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {

// What a window asks a server, on a thread of its own, so that the window lives on and can close at
// any time: that ends the request. The thread gets copies of all it needs, and nothing of the game.
template <class Result>
class Errand {
 public:
  explicit Errand(std::function<Result()> ask)
      : thread_([ask = std::move(ask), answer = answer_] { Run(ask, *answer); }) {
    thread_.Start();
  }
  ~Errand() { thread_.Interrupt(); }
  Errand(const Errand&) = delete;
  Errand& operator=(const Errand&) = delete;

  bool IsOver() const { return answer_->isOver; }
  // Once it is over: what came of it, or else why not.
  const std::optional<Result>& GetResult() const { return answer_->result; }
  const HttpError& GetError() const { return answer_->error; }

 private:
  // Shared, for the window may be gone before the thread has noticed.
  struct Answer {
    std::optional<Result> result;
    HttpError error;
    std::atomic<bool> isOver = false;  // set last
  };

  static void Run(const std::function<Result()>& ask, Answer& answer) {
    try {
      answer.result = ask();
    } catch (const std::exception& error) {
      answer.error = Http::PopError();
      if (answer.error.code == 0) {  // an answer came, and made no sense
        Log::Info(u"Nothing came of a request", error);
        answer.error = {HttpError::kNoAnswer, u"通信に失敗しました"};
      }
    }
    answer.isOver = true;
  }

  const std::shared_ptr<Answer> answer_ = std::make_shared<Answer>();
  JThread thread_;
};

}  // namespace brothwick
