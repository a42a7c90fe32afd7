#include "tools/debug/DebugTools.h"

#include "game/forms/Outside.h"
#include "tools/debug/DebugForm.h"

namespace brothwick {

void AddDebugTools() {
  Outside::Get().makeDebugMenu = [] { return MakeRef<DebugForm>(); };
}

}  // namespace brothwick
