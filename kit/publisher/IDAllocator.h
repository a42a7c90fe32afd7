#pragma once

#include <limits>
#include <set>

namespace brothwick {

// Numbers from 1 on, each in use but once. The first is 2; past the largest it begins anew.
class IDAllocator {
 public:
  int NewID() {
    do {
      currentID_ = currentID_ + 1 < kEnd ? currentID_ + 1 : 1;
    } while (!usedIDs_.insert(currentID_).second);
    return currentID_;
  }
  void ReleaseID(int id) { usedIDs_.erase(id); }

 private:
  static constexpr int kEnd = std::numeric_limits<int>::max();

  int currentID_ = 1;
  std::set<int> usedIDs_;
};

}  // namespace brothwick
