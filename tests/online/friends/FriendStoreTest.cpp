/*
 * Exercises what the game knows of other players, from the text a server sends to the record that
 * is kept. Friend and RankingPage turn text into entries and clean the names in them; FriendStore
 * takes whole lists through Refresh, sorts them by state and remembers which rewards were taken.
 * Write and Load carry that memory from one store to the next, as between two starts.
 */
#include <gtest/gtest.h>

#include "online/friends/FriendStore.h"
#include "online/friends/Ranking.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class FriendTest : public testing::Test {
  const TestHost host_;
};
using FriendStoreTest = FriendTest;
using RankingTest = FriendTest;

TEST_F(FriendTest, KeepsWhatMakesSense) {
  // Records are split at commas and fields at bars: id, name, state, minutes, time of update. A
  // record that can't be read is left out without costing its neighbours, and -5 minutes count as
  // 0.
  const Vector<Friend> players = Friend::ReadAll(
      u"7|%E3%81%82|3|300|1700000000, 8 ,,x|a|3|1|1,9|a|three|1|1,10|a%|3|1|1,11|b|1|-5|0,");
  ASSERT_EQ(players.Size(), 3);
  EXPECT_EQ(players[0].id, u"7");
  EXPECT_EQ(players[0].name, u"あ\b");
  EXPECT_EQ(players[0].state, Friend::STATE_FRIEND);
  EXPECT_EQ(players[0].minutes, 300);
  EXPECT_EQ(players[0].updated, 1'700'000'000);
  EXPECT_EQ(players[1].state, Friend::STATE_APPLY);
  EXPECT_EQ(players[2].minutes, 0);
}

TEST_F(FriendTest, NamesOfOthersDoNoHarm) {
  // A name is cut to 24 UTF-16 units before \b is added. The face takes two units, so after 23
  // letters only half of it would fit, and it is dropped whole.
  const struct {
    const char* name;
    String text, clean;
  } cases[] = {
      {"tags", u"<si=99>Big<br>Bowl", u"BigBowl\b"},
      {"tabs and line feeds", u"a\tb\nc\b", u"abc\b"},
      {"half a tag", u"a<co=", u"aco=\b"},
      {"100,000 letters", String(100'000, u'w'), String(24, u'w') + u"\b"},
      {"an insult", u"Slut Soup", u"**** Soup\b"},
      {"a face cut amid", String(23, u'w') + u"😀", String(23, u'w') + u"\b"},
  };
  for (const auto& [name, text, clean] : cases) {
    const auto player = Friend::Read(u"7|" + URLEncoder::Encode(text));
    ASSERT_TRUE(player) << name;
    EXPECT_EQ(player->name, clean) << name;
  }
}

Vector<Friend> Make(std::initializer_list<std::pair<StringView, int>> players) {
  Vector<Friend> list;
  for (const auto& [id, state] : players) list.AddElement({.id = String(id), .state = state});
  return list;
}

TEST_F(FriendStoreTest, RewardsEachFriendOnceAndTenInAll) {
  FriendStore store;
  store.SetName(u"横丁\b");
  store.Refresh(Make({{u"1", Friend::STATE_FRIEND},
                      {u"2", Friend::STATE_APPLY},
                      {u"3", Friend::STATE_APPLY_WAIT}}));
  EXPECT_EQ(store.GetFriends().Size(), 1);
  EXPECT_EQ(store.GetApplicants().Size(), 1);
  EXPECT_EQ(store.GetNewFriends().Size(), 1);
  store.TakeReward();

  // Stands for the next start. Who was rewarded has to survive the record, or leaving and coming
  // back would pay again.
  FriendStore next;
  next.Load(store.Write());
  EXPECT_EQ(next.GetName(), u"横丁\b");
  next.Refresh({});  // he has left
  next.Refresh(Make({{u"1", Friend::STATE_FRIEND}}));
  EXPECT_FALSE(next.FindReward()) << "he has only come back";
  // Friend 1 has used one of ten rewards, so players 100 to 108 take the other nine and the last
  // three find none.
  for (int i = 0; i < 12; i++) {
    next.Refresh(Make({{JInteger::ToString(100 + i), Friend::STATE_FRIEND}}));
    if (next.FindReward()) next.TakeReward();
  }
  EXPECT_EQ(next.CountRewardsLeft(), 0);
  EXPECT_FALSE(next.FindReward());
}

TEST_F(FriendStoreTest, RewardsWhatFriendsPlayIfTheBuildWantsTo) {
  FriendStore store;
  store.Refresh({{.id = u"1", .state = Friend::STATE_FRIEND, .minutes = 85}});
  store.TakeReward();
  EXPECT_FALSE(store.FindReward());
  Config::FRIEND_BONUS_MINUTES = 40;
  EXPECT_EQ(store.FindReward(), FriendStore::ForPlaying);
  // 85 minutes at 40 to a medal make 2, with 5 left over.
  EXPECT_EQ(store.CountPlayMedals(), 2);
  store.TakePlayMedals();
  FriendStore next;
  next.Load(store.Write());
  EXPECT_FALSE(next.FindReward());
  next.Refresh({{.id = u"1", .state = Friend::STATE_FRIEND, .minutes = 5085}});
  // 5085 - 85 = 5000. At 40 to a medal that would be 125, so the 20 below is a limit.
  EXPECT_EQ(next.GetFriendMinutes(), 5000);
  EXPECT_EQ(next.CountPlayMedals(), 20);
}

TEST_F(FriendStoreTest, AnAnswerOutlivesOlderLists) {
  enum { kApplies = Friend::STATE_APPLY, kIsFriend = Friend::STATE_FRIEND };
  const struct {
    const char* name;
    int before, next;
    Vector<int> applicants, friends;  // with each list that still has him as before, and the next
  } cases[] = {
      {"refused", kApplies, 0, {0, 0}, {0, 0}},
      {"accepted", kApplies, kIsFriend, {0, 0}, {0, 1}},
      {"parted from", kIsFriend, 0, {0, 0}, {0, 0}},
      {"parted from, and asks again", kIsFriend, kApplies, {0, 1}, {0, 0}},
  };
  for (const auto& [name, before, next, applicants, friends] : cases) {
    FriendStore store;
    store.Refresh(Make({{u"1", before}}));
    // Lists made before the server heard the answer may still arrive, so the state he had is
    // ignored until a list shows another one or leaves him out.
    store.Forget(u"1");
    for (int i = 0; i < 2; i++) {
      for (int time = 0; time < 2; time++) store.Refresh(Make({{u"1", i == 0 ? before : next}}));
      EXPECT_EQ(store.GetApplicants().Size(), applicants[i]) << name;
      EXPECT_EQ(store.GetFriends().Size(), friends[i]) << name;
    }
    // A list without him ends the waiting, so a request counts again even if that was the ignored
    // state.
    store.Refresh({});
    store.Refresh(Make({{u"1", kApplies}}));
    EXPECT_EQ(store.GetApplicants().Size(), 1) << name << ", and has come back";
  }
}

TEST_F(FriendStoreTest, DamagedRecordsChangeNothing) {
  FriendStore store;
  store.SetName(u"横丁");
  store.Refresh(Make({{u"1", Friend::STATE_FRIEND}}));
  ByteArray record = store.Write();
  // Reading half a record fails partway through, and by then Load must not have touched the store.
  const ByteArray half(record.Span().first(record.Length() / 2));
  EXPECT_ANY_THROW(store.Load(half));
  EXPECT_EQ(store.Write(), record);
}

TEST_F(RankingTest, ReadsAPageOrSaysThatItCant) {
  const RankingPage page = RankingPage::Read(u"0,1\n1|1234567|44GC,2|5|PGJyPmI=");
  // The second number of the first line; the names in the rows are base64.
  EXPECT_EQ(page.next, 1);
  ASSERT_EQ(page.rows.Size(), 2);
  EXPECT_EQ(page.rows[0].score, 1'234'567);
  EXPECT_EQ(page.rows[0].name, u"あ\b");
  EXPECT_EQ(page.rows[1].name, u"b\b") << "without its tag";
  EXPECT_TRUE(RankingPage::Read(u"0,-1").rows.IsEmpty());
  for (const StringView reply :
       {u"", u"0", u"<html>", u"0,1\n1|2", u"0,1\nx|2|44GC", u"NG\n-1\n"}) {
    EXPECT_THROW(RankingPage::Read(reply), IOException) << ToUtf8(reply);
  }
}

}  // namespace
}  // namespace brothwick
