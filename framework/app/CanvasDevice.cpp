/*
 * Vibrates the device and opens web pages: the forms hear of a page first, then the frame is noted
 * and the host gets the address with the language added.
 */
#include <atomic>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/text/Language.h"
#include "host/NativePlugin.h"
#include "platform/MivraPlugin.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

std::atomic<int> lastOpenBrowserFrame = -1;

// Web pages are told the player's language, in front of the fragment.
String AddLanguage(String url) {
  // With the code ja, page?x=1#top becomes page?x=1&_lh=ja#top, and a plain page becomes
  // page?_lh=ja.
  const StringView separator = url.find(u'?') == String::npos ? u"?" : u"&";
  // Without a fragment rfind gives npos, the largest value, so the text goes to the end.
  const size_t end = std::min(url.rfind(u'#'), url.size());
  return url.insert(end, String(separator) + u"_lh=" + Language::GetLanguageCode());
}

}  // namespace

// The pattern starts with a pause, here 0, so the vibration begins at once.
void Canvas::Vibrator(int64_t milliseconds) { Vibrator(std::array<int64_t, 2>{0, milliseconds}); }

void Canvas::Vibrator(std::span<const int64_t> pattern) { MivraPlugin::Vibrator(pattern); }

bool Canvas::OpenBrowser(StringView url) {
  const Ptr<IApplication> app = IApplication::GetCurrentApp();
  try {
    app->RunOnUiThread([&] {
      FormManagerBase::ProcessEvent(AppEventType::Browser, {String(url)});
      lastOpenBrowserFrame = app->GetTotalFrames();
      host::Host::Get().GetPlugin().OpenUrl(ToUtf8(AddLanguage(String(url))));
    });
    return true;
  } catch (const std::exception& error) {
    Log::Error(u"ブラウザの起動に失敗しました。" + String(url), error);
    return false;
  }
}

int Canvas::GetLastOpenBrowserFrame() { return lastOpenBrowserFrame; }

}  // namespace brothwick
