/*
 * Drives the list of inns and the visitor ranking with scripted keys, and compares what they draw
 * with stored pictures. The forms get their data through callbacks, so the tests supply made-up
 * inns without a server.
 */
#include "kit/online/MatchForm.h"
#include "runtime/util/Exception.h"
#include "tests/game/GamePicture.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

class MatchFormTest : public WindowTest {
 protected:
  void Play(const char* verbs, int frames) {
    // The keys are queued first and take effect while the frames run, so frames must cover the
    // pauses in the script.
    host_.GetScript().Add(verbs);
    RunFrames(frames);
  }
  static Vector<UserRecord> MakeInns(int count) {
    Vector<UserRecord> inns;
    for (int i = 0; i < count; i++) {
      // Two neighbours share a rank: the indexes 0 to 3 give 1, 1, 2, 2.
      inns.AddElement({.rank = 1 + i / 2,
                       .visitors = 900 - 100 * i,
                       .innName = u"湯けむり荘",
                       .owner = u"ミオ",
                       .country = u"JP",
                       .year = 2,
                       .money = 12345});
    }
    return inns;
  }
};

TEST_F(MatchFormTest, VisitsAnInnOfTheList) {
  String visited;
  const Ref<SubForm> form =
      MakeMatchForm({.match = [] { return MakeInns(2); },
                     .visit = [&](const UserRecord& inn) { visited = inn.innName; }});
  application_.forms.Push(form);
  Play("frames 5; key SELECT; frames 3; key UP; frames 2; key SELECT; frames 6", 20);
  // The picture has to be taken before the next keys, as the visit removes the form.
  EXPECT_TRUE(LooksAsBefore(host_.TakePicture(), "match"));
  EXPECT_EQ(visited, u"") << "the list was empty, and then it was fetched";
  Play("key DOWN; frames 2; key SELECT", 10);
  EXPECT_EQ(visited, u"湯けむり荘");
  // A visit takes the form off the top. The reference kept above makes the comparison possible.
  EXPECT_NE(application_.forms.GetTopForm(), form);
}

TEST_F(MatchFormTest, RanksThemByTheirVisitors) {
  application_.forms.Push(MakeMatchRanking({.rank = [] { return MakeInns(8); }}));
  RunFrames(10);
  EXPECT_TRUE(LooksAsBefore(host_.TakePicture(), "match_ranking"));
}

}  // namespace
}  // namespace brothwick
