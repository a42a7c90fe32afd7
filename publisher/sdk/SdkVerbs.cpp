#include "publisher/sdk/SdkVerbs.h"

#include <algorithm>

#include "host/Host.h"
#include "host/Settings.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

std::unique_ptr<SdkVerbs> SdkVerbs::Open() {
  const bool isScript = host::Host::Get().GetSettings().GetText("sdk") == "script";
  return std::unique_ptr<SdkVerbs>(isScript ? new SdkVerbs : nullptr);
}

// A quoted text can't hold quotes, so "'" stands for them; "\t" and "\n" are what they look like.
SdkVerbs::SdkVerbs() {
  host::Script& script = host::Host::Get().GetScript();
  script.AddVerb("sdk", "MESSAGE TEXT", [this, &script](const host::Script::Words& words) {
    std::string text = ToUtf8(StringUtil::Escape(FromUtf8(words[1])));
    std::ranges::replace(text, '\'', '"');
    script.ThenFrame([this, message = Message{words[0], text}] { messages_.push_back(message); });
  });
  script.AddFact("sdk", [this] { return calls_; });
}

void SdkVerbs::Call(std::string_view method, const std::vector<std::string>& values) {
  calls_.emplace_back(method);
  for (const std::string& value : values) calls_.back() += " " + value;
}

}  // namespace brothwick
