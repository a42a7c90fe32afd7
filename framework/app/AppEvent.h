#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum class AppEventType { Hidden, Sleep, Browser, Exit, Resume };

// Something that happened to the whole application. Every living form is told, top first, until one
// has handled it.
struct AppEvent {
  AppEventType Type;
  Vector<String> Args;
};

}  // namespace brothwick
