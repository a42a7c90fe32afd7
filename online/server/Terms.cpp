/*
 * Fills the game's hooks for pages outside of it, as far as settings name them. The settings are
 * read when AddTerms runs, not when the player opens a page.
 */
#include "online/server/Terms.h"

#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "game/forms/Outside.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

void OpenNotesPage(const String& portal) {
  const StringView folder = Language::Japanese() ? u"/android/policy/" : u"/android/policy/en/";
  Outside::OpenPage(portal + String(folder) + u"app_gm" + JInteger::ToString(Config::PID) +
                    u"_kiyaku.html");
}

}  // namespace

void AddTerms() {
  const String portal = Http::FindServer("portal_server");
  // The hook keeps its own copy of the address, since it is called after this function has ended.
  if (!portal.empty()) Outside::Get().openTerms = [portal] { OpenNotesPage(portal); };
  Outside::Get().openPaymentHelp = FindPage("payment_help");
}

std::function<void()> FindPage(const char* setting) {
  const auto page = host::Host::Get().GetSettings().GetText(setting);
  // The empty function tells the caller that there is no page; calling it would throw.
  if (!page) return {};
  return [page = FromUtf8(*page)] { Outside::OpenPage(page); };
}

}  // namespace brothwick
