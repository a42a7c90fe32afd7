/*
 * Turns each question about friends into a request below "friend/" and reads the answer as a
 * Friend, a list of them, or not at all. All of them go through Ask, which blocks until Connect
 * returns, so callers keep them off the main thread.
 */
#include "online/friends/FriendRequests.h"

#include "framework/app/ServerClient.h"
#include "framework/io/Http.h"
#include "online/friends/FriendStore.h"

namespace brothwick {
namespace {

String Ask(StringView script, StringView query = u"") {
  const String request = u"friend/" + String(script) + u".php?" + String(query);
  return FromUtf8(ServerClient::GetInstance().Connect(request).Span());
}

String MakeId(StringView id) { return Http::MakeQuery(u"friendid", id); }
// Goes with applications and approvals, the two requests that can make a list of friends longer.
String MakeLimit() { return Http::MakeQuery(u"max", FriendStore::kMostFriends); }

}  // namespace

void FriendRequests::Regist(StringView name, std::optional<int> minutes) {
  // Without minutes the field "m" is missing altogether, while zero minutes are sent as a value.
  Ask(u"regist_friend",
      Http::MakeQuery(u"name", name) + (minutes ? Http::MakeQuery(u"m", *minutes) : u""));
}

Vector<Friend> FriendRequests::GetList() { return Friend::ReadAll(Ask(u"friend_get")); }
std::optional<Friend> FriendRequests::Search(StringView id) {
  return Friend::Read(Ask(u"friend_search", MakeId(id)));
}
std::optional<Friend> FriendRequests::GetRandom() { return Friend::Read(Ask(u"friend_random")); }

void FriendRequests::Apply(StringView id) { Ask(u"friend_apply", MakeId(id) + MakeLimit()); }
void FriendRequests::Approve(StringView id) { Ask(u"friend_approve", MakeId(id) + MakeLimit()); }
void FriendRequests::Refuse(StringView id) { Ask(u"friend_refuse", MakeId(id)); }

}  // namespace brothwick
