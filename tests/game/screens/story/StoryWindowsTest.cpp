/*
 * Opens the windows of the story and checks how many key presses it takes to read them, which keys
 * go on, and when one waits before it speaks. CountPresses plays a patient reader who leaves time
 * between his keys; other tests hold a key down or look at a window after a few frames. Windows
 * are followed by their result, which is -1 while they are open.
 */
#include "game/data/Customer.h"
#include "game/data/EvMessage.h"
#include "game/data/News.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/forms/MessageBox.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/FindNotice.h"
#include "game/screens/story/NewsHistory.h"
#include "game/screens/story/Newsletter.h"
#include "game/screens/story/Speaker.h"
#include "game/screens/story/TalkWindow.h"
#include "runtime/config/Config.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using data::Talk;

class StoryWindowsTest : public WindowTest {
 protected:
  // How often a player who takes his time has to go on.
  int CountPresses(const Ref<SubForm>& window, const std::string& key = "SELECT") {
    // The frames let a text finish before the key comes, so that a press turns the page. A window
    // still open after ten presses is given up and counts as 10.
    constexpr int kTime = 40, kMost = 10;
    application_.forms.Push(window);
    int presses = 0;
    for (; window->GetResult() == -1 && presses < kMost; presses++) {
      RunFrames(kTime);
      host_.GetScript().Add("key " + key);
      RunFrames(3);
    }
    return presses;
  }
};

TEST_F(StoryWindowsTest, AreReadPageByPage) {
  Talk talk;
  talk.txt_ = u"いらっしゃい\t寒いですね\tどうぞ";
  // Six lines fill a page exactly, so the seventh needs a second one. With the announcement that
  // makes two and three presses.
  data::News full, fuller;
  full.text_ = u"1<br>2<br>3<br>4<br>5<br>6";
  fuller.text_ = full.text_ + u"<br>7";
  const struct {
    const char* name;
    Ref<SubForm> window;
    int presses;
  } cases[] = {
      {"a talk of three pages", MakeTalkForm(talk), 3},
      {"news of a page, once announced", MakeNews(full), 2},
      {"news of a line more", MakeNews(fuller), 3},
      {"the same later, opened at once", MakeOldNews(fuller), 2},
      {"old news, when there are none", MakeNewsHistory(), 1},
      {"an event", MakeEvent(*game_.evMessageList_[0]), 1},
      {"a rally", CreateFindRally(*game_.rallyList_[0]), 1},
      {"a review", CreateFindReview(*game_.reviewList_[0]), 1},
      {"a region", CreateFindRegion(*game_.regionList_[0]), 1},
  };
  for (const auto& c : cases) EXPECT_EQ(CountPresses(c.window), c.presses) << c.name;
}

// No soft key leads back there.
TEST_F(StoryWindowsTest, EscapeReadsOn) {
  Talk talk;
  talk.txt_ = u"いらっしゃい\t寒いですね\tどうぞ";
  EXPECT_EQ(CountPresses(MakeTalkForm(talk), "BACK"), 3);
  EXPECT_EQ(CountPresses(MakeEvent(*game_.evMessageList_[0]), "BACK"), 1);
}

TEST_F(StoryWindowsTest, DevelopersHurryThroughThem) {
  Talk talk;
  talk.txt_ = u"いらっしゃい\t寒いですね";
  // The round without the command comes last, so the setting is off when the test ends.
  for (const bool isDeveloper : {true, false}) {
    Config::DEBUG_CMD = isDeveloper;
    const Ref<SubForm> windows[] = {MakeTalkForm(talk), MakeOldNews({}),
                                    MakeEvent(*game_.evMessageList_[0]), MakeDialog(u"?")};
    for (const Ref<SubForm>& window : windows) {
      application_.forms.Push(window);
      RunFrames(2);
      // Sent to the canvas itself, because the key has to stay down over several frames. Both
      // pages of the talk must pass within six.
      Canvas::GetInstance().KeyDown(KEY_6);
      RunFrames(6);
      EXPECT_EQ(window->GetResult() != -1, isDeveloper) << window->GetType();
      Canvas::GetInstance().KeyUp(KEY_6);
      // Without the command the window is still open and would lie beneath the next one.
      SubForm::RemoveAllSubForms();
      RunFrames(2);
    }
  }
}

TEST_F(StoryWindowsTest, PauseBetweenTwoSpeakers) {
  Talk talk;
  talk.txt_ = u"やあ";
  // The cases build on each other: each is compared with whoever spoke in the one before, so their
  // order matters.
  const struct {
    const char* name;
    Talk::Talker speaker;
    bool isPause;
  } cases[] = {
      {"nobody has spoken yet", Talk::TYPE_BUILDER, false},
      {"he goes on", Talk::TYPE_BUILDER, false},
      {"somebody else answers", Talk::TYPE_DOCTOR, true},
  };
  for (const auto& c : cases) {
    const Ref<SubForm> window = MakeTalkForm(talk, c.speaker);
    application_.forms.Push(window);
    RunFrames(2);
    EXPECT_EQ(window->wait_ > 0, c.isPause) << c.name;
  }
}

TEST_F(StoryWindowsTest, WhoDoesNotExistHasNoName) {
  EXPECT_EQ(Speaker::Find(Talk::TYPE_CUSTOMER, 0).name, game_.customerList_[0]->name_);
  // The first index behind the list, the nearest that has no customer.
  EXPECT_EQ(Speaker::Find(Talk::TYPE_CUSTOMER, game_.customerList_.Size()).name, u"");
  EXPECT_EQ(Speaker::Find(Talk::TYPE_CUSTOMER, -1).name, u"");
}

}  // namespace
}  // namespace brothwick
