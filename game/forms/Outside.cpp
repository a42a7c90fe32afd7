/*
 * Hands out the single set of hooks, made at the first call, and pushes support or a failure
 * message above the open forms.
 */
#include "game/forms/Outside.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "game/forms/MessageBox.h"

namespace brothwick {

Outside& Outside::Get() {
  static Outside outside;
  return outside;
}

void Outside::OpenSupport(StringView failure) {
  const auto& makeSupport = Get().makeSupport;
  // An empty hook or a key that is up opens nothing.
  if (!makeSupport || !Canvas::IsKeyDown(KEY_POUND)) return;
  FormManagerBase::GetInstance()->Push(makeSupport(failure));
}

void Outside::OpenPage(StringView page) {
  if (Canvas::OpenBrowser(page)) return;
  FormManagerBase::GetInstance()->Push(MakeDialog(u"通信に失敗しました"));
}

}  // namespace brothwick
