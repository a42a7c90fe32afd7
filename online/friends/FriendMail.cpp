#include "online/friends/FriendMail.h"

#include "framework/app/ServerClient.h"
#include "framework/text/Language.h"
#include "game/forms/SubForm.h"
#include "host/Host.h"
#include "host/NativePlugin.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Letters know no "+" for a space.
String Encode(StringView text) {
  return StringUtil::Replace(URLEncoder::Encode(text), u"+", u"%20");
}

void Write(SubForm& form, const String& text) {
  try {
    host::Host::Get().GetPlugin().OpenUrl(ToUtf8(
        u"mailto:?subject=" + Encode(Language::LT(u"フレンド申請")) + u"&body=" + Encode(text)));
  } catch (const std::exception& error) {
    Log::Info(u"No letter can be written", error);
    form.Push(u"メールを開けません");
  }
}

}  // namespace

void TellId(SubForm& form) {
  Write(form, Language::LT(u"Brothwickで\nフレンドになろう!\nID：「<0>」\nを探してね。",
                           ServerClient::GetInstance().GetFriendId()));
}

void TellRequest(SubForm& form) {
  Write(form, Language::LT(u"Brothwickで\nフレンド申請したよ!\n承認してね。"));
}

}  // namespace brothwick
