/*
 * Joins the debug tools to the game: one call to AddDebugTools registers a script verb, the maker
 * of the menu form, the source of fetched packs and the form with the counters. The verb works on
 * the form on top, which must be a DebugForm.
 */
#include "tools/debug/DebugTools.h"

#include "framework/app/FormManagerBase.h"
#include "game/forms/Outside.h"
#include "host/Host.h"
#include "host/Script.h"
#include "tools/debug/DebugForm.h"
#include "tools/debug/PrintForm.h"
#include "tools/debug/TriedPacks.h"

namespace brothwick {
namespace {

void SelectRow(const std::string& label) {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  auto* const form = dynamic_cast<DebugForm*>(top.get());
  if (!form || !form->Select(FromUtf8(label))) {
    throw host::ScriptError("the developers' menu has no row " + label + " here");
  }
}

}  // namespace

void AddDebugTools() {
  host::Script& script = host::Host::Get().GetScript();
  script.AddVerb("row", "TEXT", [&script](const host::Script::Words& words) {
    // The label is copied, so the later callback doesn't depend on words.
    script.ThenFrame([label = words[0]] { SelectRow(label); });
  });
  Outside::Get().makeDebugMenu = [] { return MakeRef<DebugForm>(); };
  AddTriedPacks();
  FormManagerBase::GetInstance()->SetPrintForm(MakeRef<PrintForm>());
}

}  // namespace brothwick
