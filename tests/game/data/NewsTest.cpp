/*
 * Checks how an article gets its date and how a talk finds its talker and its words. An article
 * has neither date nor weight until SaveLog gives it one.
 */
#include <gtest/gtest.h>

#include "game/data/News.h"
#include "game/data/Talk.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(NewsTest, AnArticleIsDatedWhenItIsShown) {
  TestHost host;
  News december = MakeRow<News>(u"0 開店 湯気");
  EXPECT_EQ(december.GetDate(), u"");
  EXPECT_EQ(december.DateWeight(), 0);
  december.SaveLog(u"ねぎ", {2, 12, 23});
  EXPECT_TRUE(december.IsFound());
  // A copy, so that each article keeps a date of its own.
  News january = december;
  january.SaveLog(u"", {3, 1, 0});
  // The weight counts months across the year's end; the 23 seconds play no part.
  EXPECT_EQ(december.DateWeight() + 1, january.DateWeight());
  EXPECT_EQ(january.GetDate(), u"3年 1月 0時");
}

TEST(TalkTest, NamesItsTalkerOrLeavesThatToTheEvent) {
  const Talk professor = MakeRow<Talk>(u"0 2 9 3 3|麺|は|よい");
  EXPECT_EQ(professor.GetTalkType(), Talk::TYPE_DOCTOR);
  EXPECT_EQ(professor.GetTalkIndex(), 3);
  EXPECT_EQ(professor.txt_, u"麺\tは\tよい");
  EXPECT_EQ(MakeRow<Talk>(u"0 2 -1 5 1|麺").GetTalkType(), Talk::TALK_DEFAULT);
  EXPECT_EQ(MakeRow<Talk>(u"0 0 1|麺").GetTalkType(), Talk::TALK_DEFAULT);
}

// The first meeting gives its lines together, joined by tabs, and later ones a line each. After 1
// + 2 texts it starts again, so 3 gives what 0 gave.
TEST(TalkTest, SaysSomethingNewToWhoeverComesAgain) {
  const Talk rival = MakeRow<Talk>(u"0 0 2|竜崎だ|覚えとけ 2|また来たぜ|まだいるぜ");
  for (const int start : {0, 3}) {
    EXPECT_EQ(rival.GetText(start), u"竜崎だ\t覚えとけ");
    EXPECT_EQ(rival.GetText(start + 1), u"また来たぜ");
    EXPECT_EQ(rival.GetText(start + 2), u"まだいるぜ");
  }
}

}  // namespace
}  // namespace brothwick::data
