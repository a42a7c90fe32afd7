/*
 * Ranks touch areas by their option flags and sorts them in place by that rank.
 */
#include "framework/app/touch/TouchComponent.h"

#include <algorithm>

namespace brothwick {

// If several flags are set, the first one tested wins; an area without options gets 1.
int TouchComponent::GetPriority() const {
  if (Check(TouchOption::FLAG_TOP_PRIORITY)) return 3;
  if (Check(TouchOption::FLAG_MAX_PRIORITY)) return 2;
  if (Check(TouchOption::FLAG_MIN_PRIORITY)) return 0;
  return 1;
}

void SortByPriority(std::span<Ref<TouchComponent>> components) {
  const auto priority = [](const Ref<TouchComponent>& component) {
    return component->GetPriority();
  };
  for (auto next = components.begin(); next != components.end(); ++next) {
    // The part before next is already sorted. Inserting behind its equals keeps their order.
    const auto place =
        std::ranges::upper_bound(components.begin(), next, priority(*next), {}, priority);
    std::rotate(place, next, next + 1);
  }
}

}  // namespace brothwick
