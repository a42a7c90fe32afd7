/*
 * Keeps reminders waiting on this desktop and sends messages to friends through the game's server.
 * The local ones are threads in waiting_, which DoCancel interrupts and forgets; DoNotify does
 * that first, so that reminders of an earlier absence don't add up with new ones.
 */
#include "online/server/NotifyManager.h"

#include "framework/io/Http.h"
#include "online/server/MivraBase.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void NotifyManager::DoNotify() {
  DoCancel();
  OnNotify();
}

void NotifyManager::DoCancel() {
  for (JThread& notice : waiting_) notice.Interrupt();
  waiting_.RemoveAllElements();
}

void NotifyManager::SendString(int64_t delay, StringView text, FilterLevel level) {
  SendText(delay, StringUtil::Replace(text, u"\n", u" "), level);
}

void NotifyManager::SendText(int64_t delay, StringView text, FilterLevel level) {
  // The order of FilterLevel counts: with the filter at Important, a text of level Middle is
  // dropped and one of level Important waits.
  if (level <= filterLevel_) waiting_.AddElement(MivraPlugin::SendNotification(delay, text));
}

void NotifyManager::SendPushString(int id, StringView friendId, StringView text, StringView tags) {
  if (!pushEnable_) return;
  const StringView level = tags.find(u"@level ") == StringView::npos ? u"@level 1 " : u"";
  const String message = u"@id " + JInteger::ToString(id) + u"@text " + String(text) + u" " +
                         String(level) + String(tags);
  client_.Connect(u"notification.php?" + Http::MakeQuery(u"friendid", client_.GetFriendId()) +
                      Http::MakeQuery(u"mode", u"send") +
                      Http::MakeQuery(u"to_friendid", friendId) +
                      Http::MakeQuery(u"key", id == -1 ? String() : JInteger::ToString(id)),
                  ByteArray(AsBytes(ToUtf8(message))));
}

void NotifyManager::SendPushText(int id, StringView friendId, StringView text, StringView tags) {
  constexpr int kTexts = 100;  // their own number stands among the tags
  // These texts share the key 100. For id 7 the tags begin with "@id 7 @multiline on "; unless the
  // caller's tags name a level, SendPushString puts level 1 before them.
  SendPushString(kTexts, friendId, text,
                 u"@id " + JInteger::ToString(id) + u" @multiline on " + String(tags));
}

}  // namespace brothwick
