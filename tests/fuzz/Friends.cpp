/*
 * Feeds outside bytes to the friend store, the friend list and the ranking page. One Read serves
 * all three, choosing by the bytes themselves, so the examples cover a written record, a plain
 * list and a text with a line feed.
 */
#include "online/friends/FriendStore.h"
#include "online/friends/Ranking.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// What the servers tell of other players, and what is kept of it.
class FriendsReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    FriendStore store;
    store.SetName(u"横丁");
    store.Refresh(Friend::ReadAll(u"7|%E3%81%82|3|300|1700000000"));
    return {store.Write(), ByteArray(AsBytes("7|%E3%81%82|3|300|1700000000,8||1")),
            ByteArray(AsBytes("0,1\n1|1234567|44GC"))};
  }
  void Read(const ByteArray& bytes) override {
    // Only a zero byte marks a record. The character 0 is 0x30, so the example that starts with it
    // is read as text, and so are empty bytes.
    const bool isRecord = bytes.Length() > 0 && bytes[0] == 0;
    if (isRecord) return FriendStore().Load(bytes);
    const String text = FromUtf8(bytes.Span());
    FriendStore().Refresh(Friend::ReadAll(text));
    if (text.find(u'\n') != String::npos) RankingPage::Read(text);
  }

  TestHost host_;
};

const Registered<FriendsReader> kRegistered("Friends");

}  // namespace
}  // namespace brothwick
