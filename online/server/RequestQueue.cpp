/*
 * Limits how often a waiting report is tried, and counts the attempts.
 */
#include "online/server/RequestQueue.h"

namespace brothwick {

bool ConnectTask::MayTryAgain(int64_t now) const {
  constexpr int64_t kDay = 24 * 60 * 60 * 1000;
  // Whole days count: with dayMax 2, a task may go after 47 hours, but not after 48.
  return (dayMax == -1 || (now - time) / kDay < dayMax) && (countMax == -1 || count < countMax);
}

std::optional<ConnectTask> RequestQueue::TryFirst() {
  if (tasks_.IsEmpty()) return {};
  tasks_[0].count++;
  // The caller gets a copy; the task itself waits on until RemoveFirst.
  return tasks_[0];
}

}  // namespace brothwick
