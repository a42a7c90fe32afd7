#include "tools/debug/DebugTools.h"

#include "framework/app/FormManagerBase.h"
#include "game/forms/Outside.h"
#include "tools/debug/DebugForm.h"
#include "tools/debug/PrintForm.h"
#include "tools/debug/TriedPacks.h"

namespace brothwick {

void AddDebugTools() {
  Outside::Get().makeDebugMenu = [] { return MakeRef<DebugForm>(); };
  AddTriedPacks();
  FormManagerBase::GetInstance()->SetPrintForm(MakeRef<PrintForm>());
}

}  // namespace brothwick
