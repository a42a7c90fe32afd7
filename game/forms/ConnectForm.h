#pragma once

#include <functional>

#include "framework/io/Errand.h"
#include "game/forms/MyFormBase.h"

namespace brothwick {

// Lies over the game while something outside is awaited, and closes by itself. Nobody has to wait:
// the player may go back at any time.
class ConnectForm : public MyFormBase {
 public:
  // Asked once a frame, until it is over.
  explicit ConnectForm(std::function<bool()> isOver, FormId id = FORMID_CONNECT)
      : MyFormBase(id), isOver_(std::move(isOver)) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool CheckMainWindow() override { return false; }

 protected:
  virtual void OnOver() {}  // it has closed, and not because the player went back

 private:
  const std::function<bool()> isOver_;
};

// Asks a server meanwhile. Whoever opened it is given the answer; a failure the player reads
// instead, as `explain` puts it. If he goes back, the request ends and nothing follows.
template <class Result>
class HttpForm : public ConnectForm {
 public:
  using Explain = String (*)(const HttpError& error);

  HttpForm(
      std::function<Result()> ask, std::function<void(const Result&)> take,
      Explain explain = [](const HttpError& error) { return error.text; })
      : ConnectForm([this] { return errand_.IsOver(); }, FORMID_HTTP),
        errand_(std::move(ask)),
        take_(std::move(take)),
        explain_(explain) {}

 private:
  void OnOver() override {
    if (const std::optional<Result>& result = errand_.GetResult()) return take_(*result);
    Push(explain_(errand_.GetError()));
  }

  const Errand<Result> errand_;
  const std::function<void(const Result&)> take_;
  const Explain explain_;
};

}  // namespace brothwick
