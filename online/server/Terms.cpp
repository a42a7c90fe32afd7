#include "online/server/Terms.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Outside.h"
#include "host/Host.h"
#include "host/Settings.h"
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
  const auto setting = host::Host::Get().GetSettings().GetText("portal_server");
  const String portal = Http::MakeAddress(FromUtf8(setting.value_or("")));
  if (!portal.empty()) Outside::Get().openTerms = [portal] { OpenNotesPage(portal); };
}

}  // namespace brothwick
