/*
 * Gives nine articles dates, then photographs two lists of news and the page that the last row of
 * each opens. Both lists are read on one scene, one after the other.
 */
#include "game/data/News.h"
#include "game/screens/story/NewsHistory.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class NewsHistoryTest : public testing::TestWithParam<std::string> {
 protected:
  NewsHistoryTest() {
    scene_.NewGame(u"w");
    for (int id = 3; id < 12; id++) {  // not in their order
      // Doubling the id modulo 9 gives each month from 1 to 9 once: id 3 gets 7, id 4 gets 9, id 5
      // gets 2.
      scene_.data.newsList_[id]->SaveLog(u"", {.year = 1, .month = 2 * id % 9 + 1, .hour = 7});
    }
    scene_.Photograph(10);
  }

  // The list, and what its last row opens.
  void Read(const Ref<SubForm>& list) {
    scene_.game.forms.Push(list);
    scene_.Run(3);
    // From the first row, up goes round to the last.
    scene_.Press(KEY_UP);
    pictures_.push_back(scene_.host.TakePicture());
    scene_.Press(KEY_SELECT);
    scene_.Run(3);
    pictures_.push_back(scene_.host.TakePicture());
    // Closes the page and the list, so the next list opens over the map again.
    SubForm::RemoveAllSubForms();
    scene_.Run(1);
  }

  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

TEST_P(NewsHistoryTest, LooksAsBefore) {
  Read(MakeNewsHistory());
  Read(MakeTips(data::Topics::TYPE_SOUP));
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 4), "news_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, NewsHistoryTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
