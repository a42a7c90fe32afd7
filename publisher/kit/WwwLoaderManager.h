#pragma once

#include "framework/io/Errand.h"
#include "runtime/compat/Ref.h"

// Of the kit: nothing in the game calls it.
namespace brothwick {

// One download. With a version, its file stays beside the saves and is there the next time.
class WwwLoader {
 public:
  explicit WwwLoader(String url, std::optional<int> version = {})
      : url_(std::move(url)), version_(version) {}

  void Start();  // once
  bool IsStarted() const { return errand_.has_value(); }
  bool IsDone() const { return errand_ && errand_->IsOver(); }

  const String& GetUrl() const { return url_; }
  // Once it is done: the file, or else what went wrong.
  const std::optional<ByteArray>& GetContent() const { return errand_->GetResult(); }
  const String& GetError() const { return errand_->GetError().text; }

 private:
  const String url_;
  const std::optional<int> version_;
  std::optional<Errand<ByteArray>> errand_;
};

// Downloads in the order in which they were asked for, some at a time. Who asks for the same
// address gets the same one, and when nobody keeps it any more it ends.
class WwwLoaderManager {
 public:
  struct Limits {
    int running = 10;
    int startsInAFrame = running;
  };

  WwwLoaderManager() : WwwLoaderManager(Limits()) {}
  explicit WwwLoaderManager(Limits limits) : limits_(limits) {}

  Ref<WwwLoader> CreateLoader(const String& url, std::optional<int> version = {});
  void Update();  // once a frame

  bool paused = false;  // then none begins

 private:
  const Limits limits_;
  std::vector<std::weak_ptr<WwwLoader>> loaders_;
};

}  // namespace brothwick
