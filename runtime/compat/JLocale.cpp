/*
 * Settles once which language and country the program uses, from the stored setting or else from
 * the plugin, and hands the same pair to whoever asks.
 */
#include "runtime/compat/JLocale.h"

#include "host/Host.h"
#include "host/NativePlugin.h"
#include "host/Settings.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

JLocale ReadDefault() {
  host::Host& host = host::Host::Get();
  const std::string emulated = host.GetSettings().GetText("LANGUAGE_EMULATION").value_or("");
  if (emulated.empty()) {
    return {FromUtf8(host.GetPlugin().GetLanguage()), FromUtf8(host.GetPlugin().GetCountry())};
  }
  // Anything after a second hyphen is ignored, and "en" alone leaves the country empty.
  const Vector<String> parts = StringUtil::Split(FromUtf8(emulated), u"-");
  return {parts[0], parts.Size() > 1 ? parts[1] : String()};
}

}  // namespace

const JLocale& JLocale::GetDefault() {
  static const JLocale locale = ReadDefault();
  return locale;
}

String JLocale::ToString() const { return country.empty() ? language : language + u"-" + country; }

}  // namespace brothwick
