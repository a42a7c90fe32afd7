#include "tools/debug/DebugTools.h"

#include "framework/app/FormManagerBase.h"
#include "game/forms/Outside.h"
#include "tools/debug/DebugForm.h"
#include "tools/debug/PrintForm.h"

namespace brothwick {

void AddDebugTools() {
  Outside::Get().makeDebugMenu = [] { return MakeRef<DebugForm>(); };
  FormManagerBase::GetInstance()->SetPrintForm(MakeRef<PrintForm>());
}

}  // namespace brothwick
