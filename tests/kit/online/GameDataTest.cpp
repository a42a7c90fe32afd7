/*
 * Checks the rows of game data that a client keeps on the server, and the moving of a save by a
 * code. Canned answers go into replies_, a call on the client consumes them, and TakeAsked then
 * tells which addresses were requested. The answers are built as bytes with the same stream
 * helpers that define the block format, so a change in that format has to be made in the expected
 * rows as well. Some tests work on a row alone and send nothing.
 */
#include "framework/io/StreamUtil.h"
#include "kit/online/GameData.h"
#include "kit/online/Migration.h"
#include "runtime/util/Exception.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

ByteArray Bytes(StringView text) { return ByteArray(AsBytes(ToUtf8(text))); }

// A list of rows as the server gives them: each a block.
std::string MakeReply(const std::vector<std::function<void(OutputStream&)>>& rows) {
  ByteArrayOutputStream reply;
  for (const auto& write : rows) {
    ByteArrayOutputStream row;
    write(row);
    // The row is written to a stream of its own first because a block is written from its complete
    // bytes.
    StreamUtil::WriteBlock(reply, row.ToByteArray().Span());
  }
  const ByteArray bytes = reply.ToByteArray();
  // The string is built from a range, not from a C string, since the bytes contain zeros that
  // would cut it short.
  return "OK\n" + std::string(bytes.begin(), bytes.end());
}

class GameDataTest : public ServerTest {
 protected:
  GameDataTest() {
    client_.ConnectLogin();
    // Drops the requests of the login, so that a test sees just its own.
    TakeAsked();
  }
  MivraBase client_ = MakeClient();
};

TEST_F(GameDataTest, ARowTellsWhatIsSetUntilTheServerHasSpoken) {
  GameDataRecord row(7, 0);
  // A bare name asks for a column, while name=value sets one. Blanks around the entries are
  // dropped, and the second a adds no second name.
  row.AddList(u"a, s1=x , a");
  row.Add(u"a", int64_t{1});
  row.Add(u"a", int64_t{2});
  EXPECT_THAT(row.GetNames(), ElementsAre(u"a", u"s1"));
  EXPECT_EQ(row.GetValue(u"a"), 2);
  // The server's 7 replaces the 2 set above because a was also asked for in the list. Column s1
  // was merely set, so its answer is ignored and x stays.
  row.Acquire(u"a", Bytes(u"7"));
  row.Acquire(u"s1", Bytes(u"nobody asked"));
  EXPECT_EQ(row.GetValue(u"a"), 7);
  EXPECT_EQ(row.GetString(u"s1"), u"x");
  EXPECT_EQ(row.GetValue(u"missing"), std::nullopt);

  ByteArrayOutputStream stored;
  row.Serialize(stored);
  ByteArrayInputStream stream(stored.ToByteArray());
  GameDataRecord again;
  // What was acquired must survive storing, so the new row says 7 and not the earlier 2.
  again.Deserialize(stream);
  EXPECT_EQ(again.GetFriendId(), 7);
  EXPECT_EQ(again.GetValue(u"a"), 7);
}

TEST_F(GameDataTest, ARowOfThePlayersOwnTellsWhatIsInIt) {
  // OfPlayer takes the friend id 2001 from the current client, so one has to be installed during
  // the call. It is taken away right after, as the rest works on the row alone.
  ServerClient::SetInstance(&client_);
  GameDataRecord row = GameDataRecord::OfPlayer(3);
  ServerClient::SetInstance(nullptr);
  row.AddList(u"is_alive,v0=5");
  EXPECT_EQ(row.ToString(), u"userId [-1] friendId [2001] number [3]\nget:is_alive:null\nset:v0:5");
  int32_t number = 0;
  // A value that was set can be read back before the server has answered.
  EXPECT_TRUE(row.TryGetInteger(u"v0", number, -1));
  EXPECT_EQ(number, 5);
  String text;
  // The column was asked for but has no answer yet: the result is false and the output gets the
  // fallback.
  EXPECT_FALSE(row.TryGetString(u"is_alive", text, u"nobody knows"));
  EXPECT_EQ(text, u"nobody knows");
}

TEST_F(GameDataTest, ColumnsTravelByTheirType) {
  // The type follows from the column's name. Text is trimmed and quoted with inner quotes doubled,
  // but CURRENT_TIMESTAMP() goes unquoted so that the database can evaluate it. The name str1 is
  // not taken for a text column like s1_title. Short binary data gets a zero byte in front, and
  // the length 4 is given because a literal starting with zero would otherwise count as empty.
  const struct {
    StringView column;
    GameColumn::Type type;
    StringView value, sent;
  } cases[] = {
      {u"v0", GameColumn::Number, u"5", u"5"},
      {u"s1_title", GameColumn::Text, u" it's ", u"'it''s'"},
      {u" country", GameColumn::Text, u" CURRENT_TIMESTAMP()", u" CURRENT_TIMESTAMP()"},
      {u"str1", GameColumn::Number, u"x", u"x"},
      {u"dat_img", GameColumn::Binary, u"abc", StringView(u"\0abc", 4)},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(GameColumn::GetType(u"t_gamedata", c.column), c.type) << ToUtf8(c.column);
    EXPECT_EQ(GameColumn::ToDBValue(c.column, Bytes(c.value)), Bytes(c.sent)) << ToUtf8(c.column);
  }
  // 500 equal bytes are long and regular enough to be packed, unlike the three above.
  const ByteArray photo(std::vector<uint8_t>(500, 1));
  const std::optional<ByteArray> packed = GameColumn::ToDBValue(u"d1", photo);
  EXPECT_LT(packed->Length(), 100);
  EXPECT_EQ(GameColumn::FromDBValue(u"d1", packed), photo);
}

TEST_F(GameDataTest, WritesAndReadsInOneRequest) {
  GameDataRecord seven(7, 0), three(3, 0, GameDataRecord::Write::Update);
  seven.Add(u"is_alive");
  three.Add(u"v0", int64_t{5});
  // The answer to the write comes first and is empty, then the row that was read. This is the
  // order of mode=upd,get and not that of the records passed in.
  replies_["gamedata.php"] = MakeReply({[](OutputStream&) {},
                                        [](OutputStream& row) {
                                          // User -1, friend 7 and number 0 identify the row, and
                                          // one name with its value follows.
                                          for (const int number : {-1, 7, 0, 1})
                                            StreamUtil::WriteInt(row, number);
                                          StreamUtil::WriteString(row, u"is_alive");
                                          StreamUtil::WriteBlock(row, AsBytes("1"));
                                        }});
  const Vector<GameDataRecord> answers = GameData::Connect(client_, {seven, three});
  EXPECT_THAT(TakeAsked(), ElementsAre("gamedata.php?mode=upd,get"));
  // The answers are in the order of the records again: the read one first, although its block came
  // second.
  ASSERT_EQ(answers.Size(), 2);
  EXPECT_EQ(answers[0].GetValue(u"is_alive"), 1);
  EXPECT_TRUE(answers[0].Exist());
  EXPECT_FALSE(answers[1].Exist());

  // The row names no column, so it comes back without a request.
  EXPECT_EQ(GameData::Connect(client_, {GameDataRecord(7, 0)}).Size(), 1);
  EXPECT_THAT(TakeAsked(), ElementsAre()) << "nothing to write, nothing to read";
  // The reply still holds the row of friend 7, while this call is about friend 3.
  EXPECT_THROW(GameData::Connect(client_, {three}), IOException) << "somebody else's row";
}

TEST_F(GameDataTest, FindsRowsByConditions) {
  // A found row carries friend, number and then the bare value. The column's name is not sent, so
  // it has to come from the get that was asked for.
  const auto write = [](OutputStream& row) {
    for (const int number : {7, 2}) StreamUtil::WriteInt(row, number);
    StreamUtil::WriteBlock(row, AsBytes("12"));
  };
  replies_["gamedata.php"] = MakeReply({write});
  // Each condition is quoted by its column's type: s1 and s2 get quotes, v0 does not. The 15 sent
  // behind the column equals (10 + 21) / 2 cut to a whole number.
  const Vector<GameDataRecord> rows = GameData::Find(client_, {.get = u"v0",
                                                               .where = u"s1=abc, v0=5 ,s2 <> it's",
                                                               .column = u"v0",
                                                               .low = 10,
                                                               .high = 21,
                                                               .logic = 1});
  EXPECT_THAT(TakeAsked(), ElementsAre("gamedata.php?mode=search&get=v0&where=s1='abc',v0=5,s2 "
                                       "<>'it''s'&value=v0,15&low=10&high=21&logic=1"));
  ASSERT_EQ(rows.Size(), 1);
  EXPECT_EQ(rows[0].GetNumber(), 2);
  EXPECT_EQ(rows[0].GetValue(u"v0"), 12);

  // Here one block holds a whole list. The last number before the value, 3, comes back as the
  // column _rank.
  replies_["gamedata.php"] = MakeReply({[](OutputStream& list) {
    for (const int number : {1, 7, 0, 3}) StreamUtil::WriteInt(list, number);
    StreamUtil::WriteBlock(list, AsBytes("12"));
  }});
  const auto lists = GameData::Rank(client_, {.get = u"v0", .column = u"v0"});
  ASSERT_EQ(lists.Size(), 1);
  EXPECT_EQ(lists[0][0].GetValue(u"_rank"), 3);
}

TEST_F(GameDataTest, MovesASaveByACode) {
  // One reply serves two calls: Start reads it as the code, Read as the bytes of the save.
  replies_["migration.php"] = "OK\nab c";
  EXPECT_EQ(Migration::Start(client_, {1, 2}), u"ab c");
  // The body is that of Start, which uploads the save.
  EXPECT_EQ(body_, "\1\2");
  EXPECT_EQ(Migration::Read(client_, u"ab c"), Bytes(u"ab c"));
  replies_["migration.php"] = "OK\n1";
  EXPECT_EQ(Migration::Complete(client_, u"x"), Migration::MIGRATION_COMPLETE);
  EXPECT_THAT(TakeAsked(),
              ElementsAre("migration.php?mode=start", "migration.php?mode=read&pw=ab c",
                          "migration.php?mode=complete&pw=x"));
}

}  // namespace
}  // namespace brothwick
