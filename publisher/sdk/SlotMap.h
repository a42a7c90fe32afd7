#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "runtime/compat/Ref.h"

namespace brothwick {

// Values with a name each, in the order that the publisher's stored lists have: a new one takes the
// place that was freed last, and stands behind all others as long as none is free.
template <class Value, std::string Value::*kName>
class SlotMap {
 public:
  std::map<size_t, Value>& GetAll() { return places_; }
  bool IsEmpty() const { return places_.empty(); }

  Ptr<Value> Find(const std::string& name) {
    for (auto& [place, value] : places_) {
      if (value.*kName == name) return &value;
    }
    return {};
  }

  bool Add(Value value) {  // false when there is one of that name
    if (Find(value.*kName)) return false;
    size_t place = places_.size();
    if (!freed_.empty()) {
      place = freed_.back();
      freed_.pop_back();
    }
    places_.emplace(place, std::move(value));
    return true;
  }

  void Remove(const std::string& name) {
    const auto found = std::ranges::find_if(
        places_, [&](const auto& entry) { return entry.second.*kName == name; });
    if (found == places_.end()) return;
    freed_.push_back(found->first);
    places_.erase(found);
  }

  void Clear() {
    places_.clear();
    freed_.clear();
  }

 private:
  std::map<size_t, Value> places_;
  std::vector<size_t> freed_;
};

}  // namespace brothwick
