#include "framework/app/touch/TouchComponent.h"

namespace brothwick {

int TouchComponent::GetPriority() const {
  if (Check(TouchOption::FLAG_TOP_PRIORITY)) return 3;
  if (Check(TouchOption::FLAG_MAX_PRIORITY)) return 2;
  if (Check(TouchOption::FLAG_MIN_PRIORITY)) return 0;
  return 1;
}

}  // namespace brothwick
