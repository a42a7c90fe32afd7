/*
 * Feeds hand-written game lists and advert lists through their loaders and looks at what is left
 * for one player. A game list tells which games there are and for which languages; an advert list
 * is compressed text with one game to a line, and LoadLineupList needs both. Lines that merely
 * don't suit the player are dropped in silence, while a malformed one makes the whole load fail.
 * The fixture sets the number of the running game, on which the choice depends.
 */
#include <gmock/gmock.h>

#include "framework/io/Compressor.h"
#include "framework/io/StreamUtil.h"
#include "online/adverts/AppList.h"
#include "online/adverts/LineupData.h"
#include "runtime/config/Config.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

ByteArray Pack(StringView list) { return Compressor::Compress(AsBytes(ToUtf8(list))); }

ByteArray WriteGames(StringView lines) {
  ByteArrayOutputStream file;
  StreamUtil::WriteInt(file, 5);
  StreamUtil::WriteString(file, lines);
  return file.ToByteArray();
}
AppList MakeGames(StringView lines) { return AppList(WriteGames(lines)); }

using AppListTest = ServerTest;

TEST_F(AppListTest, ServesUntilABetterOneComes) {
  MivraBase client = MakeClient();
  const ByteArray games = WriteGames(u"0,1,12\n7,ja,3");
  // Built from iterators because the packed bytes hold zeros, at which a C string would end.
  replies_["appli.php"] = "OK\n" + std::string(games.begin(), games.end());
  EXPECT_TRUE(AppList::Fetch(client).IsForPlayer(7));
  for (const char* reply : {"OK\n", "NG\n", "OK\nnonsense"}) {
    replies_["appli.php"] = reply;
    EXPECT_TRUE(AppList::Fetch(client).IsForPlayer(7)) << reply;
  }
}

class LineupDataTest : public testing::Test {
 protected:
  LineupDataTest() { Config::PID = 115; }

  std::vector<std::string> GetPages(StringView list, StringView storePage = u"https://s/?") {
    std::vector<std::string> pages;
    for (const LineupData& advert : LoadLineupList(Pack(list), games_, storePage)) {
      pages.push_back(ToUtf8(advert.url));
    }
    return pages;
  }

  // Declared before games_, so the host is already there while that list is built.
  TestHost host_;
  // Game 9 speaks English alone, and game 10 isn't out yet.
  const AppList games_ = MakeGames(u"0,1,12\n7,JA ,3\n8,,-5\n9,en,1\n10,ja,-1\n115,ja,1");
};

TEST_F(LineupDataTest, ShowsWhatIsMeantForThisPlayer) {
  const struct {
    const char* name;
    StringView list;
    std::vector<std::string> pages;
  } kCases[] = {
      {"nothing", u"", {}},
      {"a page, a game in the store",
       u"7\tA@https://a/@@0@0,1\n8\tB@b.c@@0@0,1",
       {"https://a/", "https://s/?b.c"}},
      {"this game, others' players, games to come",
       u"115\tA@a@@0@0,1\n9\tA@a@@0@0,1\n10\tA@a@@0@0,1",
       {}},
      {"without words, link or ratio",
       u"7\t@a@@0@0,1\n7\tA@@@0@0,1\n7\tA@a@@0@0,0\n7\tA@a@@0@0,-9",
       {}},
      {"hidden in this game alone", u"7\tA@a@@0@0,5&115,0\n8\tA@b@@0@0,0&115,5", {"https://s/?b"}},
      {"a link that is none", u"7\tA@javascript:x@@0@0,1\n7\tA@file:///etc@@0@0,1", {}},
      {"a banner that climbs", u"7\tA@a@/../x@0@0,1", {}}};
  for (const auto& [name, list, pages] : kCases) EXPECT_EQ(GetPages(list), pages) << name;
  EXPECT_THAT(GetPages(u"7\tA@a@@0@0,1", u""), testing::IsEmpty()) << "there is no store";
}

TEST_F(LineupDataTest, RefusesAListThatMakesNoSense) {
  // One bad line is enough, even the empty one after a final line feed. An advert list with
  // nothing in it is accepted, unlike an empty game list below.
  for (const StringView list :
       {u"7\tA@a@@0@0,1\n", u"x\tA@a@@0@0,1", u"-1\tA@a@@0@0,1", u"99999\tA@a@@0@0,1", u"7\tA@a",
        u"7\tA@a@@x@0,1", u"7\tA@a@@0@", u"7\tA@a@@0@1", u"7\tA@a@@0@0,99999999999"}) {
    EXPECT_ANY_THROW(GetPages(list)) << ToUtf8(list);
  }
  for (const StringView games : {u"", u"x\n1", u"0,50\n1,1", u"0,1\n1", u"0\nx", u"0\n7\n"}) {
    EXPECT_ANY_THROW(MakeGames(games)) << ToUtf8(games);
  }
}

TEST_F(LineupDataTest, TextsHoldNothingButLetters) {
  const LineupData advert =
      LoadLineupList(Pack(u"7\t<co=1>Soup</co>@a@_en@3@0,4"), games_, u"s")[0];
  EXPECT_EQ(advert.explain, u"Soup");
  // Made of the game's number and the third field: gm, 7, _en and .png.
  EXPECT_EQ(advert.banner, u"gm7_en.png");
  EXPECT_EQ(advert.priority, 3);
  EXPECT_EQ(advert.ratio, 4);
}

}  // namespace
}  // namespace brothwick
