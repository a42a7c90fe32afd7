#pragma once

#include "framework/io/Errand.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// A file that changes, whatever the addresses of its versions are. The last one stays beside the
// saves and is there the next time.
struct KeptFile {
  String name;
  int version;
};

// One download.
class WwwLoader {
 public:
  explicit WwwLoader(String url, std::optional<KeptFile> kept = {})
      : url_(std::move(url)), kept_(std::move(kept)) {}

  void Start();  // once
  bool IsStarted() const { return errand_.has_value(); }
  bool IsDone() const { return errand_ && errand_->IsOver(); }
  bool HasFailed() const { return IsDone() && !GetContent(); }
  float GetProgress() const;  // from 0 to 1, and 0 again when it has failed

  const String& GetUrl() const { return url_; }
  // Once it is done: the file, or else what went wrong.
  const std::optional<ByteArray>& GetContent() const { return errand_->GetResult(); }
  const String& GetError() const { return errand_->GetError().text; }

 private:
  const String url_;
  const std::optional<KeptFile> kept_;
  const std::shared_ptr<std::atomic<float>> received_ = std::make_shared<std::atomic<float>>(0);
  std::optional<Errand<ByteArray>> errand_;
};

// Downloads in the order in which they were asked for, some at a time. Who asks for the same
// address gets the same one unless it has failed, and when nobody keeps it any more it ends.
class WwwLoaderManager {
 public:
  struct Limits {
    int running = 10;
    int startsInAFrame = running;
  };

  WwwLoaderManager() : WwwLoaderManager(Limits()) {}
  explicit WwwLoaderManager(Limits limits) : limits_(limits) {}

  Ref<WwwLoader> CreateLoader(const String& url, std::optional<KeptFile> kept = {});
  void Update();  // once a frame

  bool paused = false;  // then none begins

 private:
  const Limits limits_;
  std::vector<std::weak_ptr<WwwLoader>> loaders_;
};

}  // namespace brothwick
