/*
 * Runs the window that gives medals for other games that the player has installed. One test
 * compares its looks in two languages with stored pictures; the others open it above a Desk and
 * count the medals that it brings or read the store pages that it asks for. ReadGames makes the
 * table from lines of text, and the clock is moved by hand to reach the next day. Claims outlast a
 * window, so the order of the visits matters.
 */
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "game/data/StringArrayStream.h"
#include "kit/game/InstallBonus.h"
#include "runtime/util/ClockTime.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

constexpr int64_t kDay = 86'400'000;

// Their columns: number, medals, picture, whether it costs money, names, and names in the store.
data::Table<data::Install> ReadGames(std::initializer_list<StringView> lines) {
  // The names begin with their count, then come Japanese and English: 2|a| has a Japanese name and
  // an empty English one.
  data::Table<data::Install> games;
  for (const StringView line : lines) {
    games.AddElement(std::make_unique<data::Install>());
    data::StringArrayStream columns(line);
    games.LastElement()->DataLoad(columns);
  }
  return games;
}

class InstallBonusPictureTest : public testing::TestWithParam<std::string> {};

// Two games, the medals for one, the wait for another day, and that day.
TEST_P(InstallBonusPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  scene.Photograph(5);
  const JarInflater icons(
      pack::MakeArchive({{u"gm7.png", *Storage::Read(MEDIA_RESOURCE, u"icon.png")}}));
  const auto games = ReadGames({u"0\t25\t7\t1\t2|湯けむり横丁|Bathhouse Alley\t2|bath|bath",
                                u"1\t10\t7\t0\t2|まくらの名店|The Pillow Shop\t2|pillow|pillow"});
  // Games count as installed in these tests unless they are marked like this.
  games[1]->isInstall_ = Lib::NO;
  scene.game.forms.Push(MakeInstallBonus(games, icons, u""));
  scene.Shoot(25);
  for (const int key : {KEY_RIGHT, KEY_UP}) scene.Press(key);
  scene.Shoot(40);
  for (const int key : {KEY_RIGHT, KEY_DOWN, KEY_SELECT}) scene.Press(key);
  scene.Shoot(20);
  scene.Press(KEY_SELECT);
  scene.Shoot(5);
  // The window is still open when the day changes, so this shows it going from waiting to a new
  // offer.
  ClockTime::SetTime(ClockTime::GetTime() + kDay);
  scene.Shoot(5);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "install_bonus_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, InstallBonusPictureTest, testing::Values("ja", "en"));

// Lies under the window and notes the pages that it opens.
struct Desk : MyFormBase {
  Desk() : MyFormBase(FORMID_GAME) {}
  bool ProcessEvent(const AppEvent& event) override {
    // A request for a page arrives as an event at the form below the window, so no real browser is
    // needed.
    if (event.Type == AppEventType::Browser) pages.push_back(ToUtf8(event.Args[0]));
    return true;
  }
  std::vector<std::string> pages;
};

class InstallBonusTest : public testing::Test {
 protected:
  InstallBonusTest() {
    scene_.NewGame(u"w");
    scene_.game.forms.ChangeCurrentForm(desk_);
    scene_.Run(3);
  }

  // Returns false if there was nothing to show. The frames afterwards let the window come up
  // before keys are pressed.
  bool Open(const data::Table<data::Install>& games, StringView storePage = u"") {
    const Ref<SubForm> window =
        MakeInstallBonus(games, JarInflater(pack::MakeArchive({})), storePage);
    if (!window) return false;
    scene_.game.forms.Push(window);
    scene_.Run(3);
    return true;
  }
  // The medals that it brings to press the select key until the window has closed, or so often.
  int TakeMedals() {
    const int before = Player::GetInstance().GetMedalNum();
    // Without medals to give, the window may stay open, so the tries are limited and the other key
    // closes it below. The result is a difference, as the player may hold medals from before.
    for (int i = 0; i < 4 && scene_.game.forms.GetTopForm() != desk_; i++) {
      scene_.Press(KEY_SELECT);
      scene_.Run(12);
    }
    if (scene_.game.forms.GetTopForm() != desk_) scene_.Press(KEY_SOFT2);
    EXPECT_EQ(scene_.game.forms.GetTopForm(), desk_);
    return Player::GetInstance().GetMedalNum() - before;
  }

  MapScene scene_{{480, 560}};
  const Ref<Desk> desk_ = MakeRef<Desk>();
};

TEST_F(InstallBonusTest, BringsMedalsForOneGameADay) {
  // The first name is the one in use here. Row 0 is marked as not installed and row 2 has no first
  // name, which leaves row 1 with 20 and row 3 with 80.
  const auto games = ReadGames({u"0\t10\t0\t0\t2|a|\t2|a|", u"1\t20\t0\t0\t2|b|b\t2|b|b",
                                u"2\t40\t0\t0\t2||c\t2||c", u"3\t80\t0\t0\t2|d|d\t2|d|d"});
  games[0]->isInstall_ = Lib::NO;
  constexpr struct {
    const char* name;
    int days, medals;
  } kVisits[] = {{"the first that he has", 0, 20},
                 {"once a day", 0, 0},
                 {"the next that speaks his language", 1, 80},
                 {"none is left that he has", 1, 0}};
  for (const auto& [name, days, medals] : kVisits) {
    // A visit with 0 days falls on the same day as the one before and must bring nothing.
    ClockTime::SetTime(ClockTime::GetTime() + days * kDay);
    ASSERT_TRUE(Open(games)) << name;
    EXPECT_EQ(TakeMedals(), medals) << name;
  }
  // With no game named in the player's language there is no window at all, unlike the case above
  // where all have been claimed.
  EXPECT_FALSE(Open(ReadGames({u"0\t10\t0\t0\t2||c\t2||c"})));
}

TEST_F(InstallBonusTest, LeadsToTheStore) {
  const std::string referrer =
      "referrer=utm_source%3Dappli%26utm_medium%3Dhouse_ad%26utm_content%3Dbrothwick_bonus"
      "%26utm_campaign%3Dbanner";
  // The & of the game's store name is escaped as %26 so that it can't end the value. The referrer
  // follows after & if the page already has a query, and after ? if not.
  const std::pair<StringView, std::string> kCases[] = {
      {u"https://store.example/?id=", "https://store.example/?id=a.b%26c&" + referrer},
      {u"https://store.example/", "https://store.example/a.b%26c?" + referrer}};
  const auto games = ReadGames({u"0\t10\t0\t0\t2|a|\t2|a.b&c|"});
  for (const auto& [storePage, page] : kCases) {
    Open(games, storePage);
    for (const int key : {KEY_UP, KEY_SELECT, KEY_SOFT2}) scene_.Press(key);
    EXPECT_EQ(desk_->pages.back(), page);
  }
}

}  // namespace
}  // namespace brothwick
