#include "game/shell/GameVerbs.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "game/screens/SubForm.h"
#include "game/shell/AppData.h"
#include "host/Script.h"

namespace brothwick {
namespace {

using host::Script;

// The number of the screen that lies over the map.
Script::Words NameTopScreen() {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  const auto* const screen = dynamic_cast<const SubForm*>(top.get());
  return {screen ? std::to_string(screen->GetType()) : "none"};
}

// Of the music, then of the effects.
Script::Words ListVolumes() {
  const Property& settings = AppData::GetInstance().sysSave_;
  return {std::to_string(settings.ints[SYSSAVEI_BGM_LEVEL]) + " " +
          std::to_string(settings.ints[SYSSAVEI_SE_LEVEL])};
}

// Goes on from window to window until the map has been in view for a moment.
Script::Step ReadOn() {
  return [frame = 0, calm = 0]() mutable {
    constexpr int kCalm = 3, kLimit = 6000;
    const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
    calm = top && top->GetId() == FORMID_GAME ? calm + 1 : 0;
    if (++frame > kLimit) throw host::ScriptError("the game does not stop talking");
    if (calm == 0 && frame % 2 == 0) Canvas::GetInstance().KeyClick(KEY_SELECT);
    return calm == kCalm;
  };
}

}  // namespace

void AddGameVerbs(Script& script) {
  script.AddFact("screen", NameTopScreen);
  script.AddFact("volumes", ListVolumes);
  script.AddVerb("read", "", [&script](const Script::Words&) { script.Then(ReadOn()); });
}

}  // namespace brothwick
