#include "online/friends/FriendMail.h"

#include "framework/app/ServerClient.h"
#include "framework/text/Language.h"
#include "game/forms/SubForm.h"
#include "online/friends/FriendBoxes.h"
#include "platform/MivraPlugin.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

// A desktop doesn't say whether it has a program for mail. So he can always tell them himself.
void Write(SubForm& form, const String& text) {
  MivraPlugin::LaunchMailer(Language::LT(u"フレンド申請"), text);
  form.Push(Language::LT(u"あなたのIDは<br><0>です。<br>友達に教えてね", GetOwnId()));
}

}  // namespace

void TellId(SubForm& form) {
  String text = Language::LT(u"Brothwickで\nフレンドになろう!\nID：「<0>」\nを探してね。",
                             ServerClient::GetInstance().GetFriendId());
  if (!Config::URL_FRIEND.empty()) {
    text += u"\n\n" + Language::LT(u"DLはこっちだよ") + u"\n" + Config::URL_FRIEND;
  }
  Write(form, text);
}

void TellRequest(SubForm& form) {
  Write(form, Language::LT(u"Brothwickで\nフレンド申請したよ!\n承認してね。"));
}

}  // namespace brothwick
