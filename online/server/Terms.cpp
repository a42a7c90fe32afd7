#include "online/server/Terms.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Outside.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

void OpenNotesPage(const String& portal) {
  const StringView folder = Language::Japanese() ? u"/android/policy/" : u"/android/policy/en/";
  const String page =
      portal + String(folder) + u"app_gm" + JInteger::ToString(Config::PID) + u"_kiyaku.html";
  if (!Canvas::OpenBrowser(page)) {
    FormManagerBase::GetInstance()->Push(MakeDialog(u"通信に失敗しました"));
  }
}

}  // namespace

void AddTerms() {
  const String portal = Http::FindServer("portal_server");
  if (!portal.empty()) Outside::Get().openTerms = [portal] { OpenNotesPage(portal); };
}

}  // namespace brothwick
