#include "kit/publisher/WwwLoaderMgr.h"

namespace brothwick {

void WwwLoaderMgr::Download(const String& url, std::optional<KeptFile> kept,
                            WwwLoaderDelegate complete) {
  DownloadTask& task = tasks_[url];
  if (!task.www) task.www = queue_.CreateLoader(url, std::move(kept));
  if (task.www->IsDone() && task.callbacks.empty()) return complete(*task.www);
  task.callbacks.push_back(std::move(complete));
}

void WwwLoaderMgr::Update() {
  queue_.Update();
  std::vector<DownloadTask> finished;
  for (auto& [url, task] : tasks_) {
    if (!task.www->IsDone() || task.callbacks.empty()) continue;
    finished.push_back({task.www, std::exchange(task.callbacks, {})});
  }
  for (const auto& [www, callbacks] : finished) {
    if (www->HasFailed()) tasks_.erase(www->GetUrl());
  }
  for (const auto& [www, callbacks] : finished) {
    complete.Notify(www->GetUrl(), www->GetError());
    for (const WwwLoaderDelegate& callback : callbacks) callback(*www);
  }
}

}  // namespace brothwick
