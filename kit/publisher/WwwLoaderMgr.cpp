/*
 * Keeps one loader for each address and tells listeners how it fares. Download joins a task or
 * makes one, and Update, once a frame, moves the queue on, reports progress and then hands
 * finished files to the waiting callbacks.
 */
#include "kit/publisher/WwwLoaderMgr.h"

namespace brothwick {

void WwwLoaderMgr::Download(const String& url, std::optional<KeptFile> kept,
                            WwwLoaderDelegate complete) {
  DownloadTask& task = tasks_[url];
  if (!task.www) task.www = queue_.CreateLoader(url, std::move(kept));
  // While earlier callers still wait for a finished file, a new one queues behind them and hears
  // of it in Update.
  if (task.www->IsDone() && task.callbacks.empty()) return complete(*task.www);
  task.callbacks.push_back(std::move(complete));
}

// Whoever listens may ask for more.
void WwwLoaderMgr::TellOfProgress() {
  // Gathered first, because a listener that calls Download changes the map.
  std::vector<Ref<WwwLoader>> begun, running;
  for (auto& [url, task] : tasks_) {
    if (!task.www->IsStarted()) continue;
    if (!std::exchange(task.hasBegun, true)) begun.push_back(task.www);
    if (!task.www->IsDone()) running.push_back(task.www);
  }
  for (const auto& www : begun) name.Notify(www->GetUrl());
  for (const auto& www : running) progress.Notify(www->GetUrl(), www->GetProgress());
}

void WwwLoaderMgr::Update() {
  queue_.Update();
  TellOfProgress();
  std::vector<DownloadTask> finished;
  for (auto& [url, task] : tasks_) {
    if (!task.www->IsDone() || task.callbacks.empty()) continue;
    finished.push_back({task.www, std::exchange(task.callbacks, {})});
  }
  for (const DownloadTask& task : finished) {
    // Failed tasks go before any callback runs, so one that asks again gets a new loader; the list
    // above still holds the old one.
    if (task.www->HasFailed()) tasks_.erase(task.www->GetUrl());
  }
  for (const DownloadTask& task : finished) {
    complete.Notify(task.www->GetUrl(), task.www->GetError());
    for (const WwwLoaderDelegate& callback : task.callbacks) callback(*task.www);
  }
}

}  // namespace brothwick
