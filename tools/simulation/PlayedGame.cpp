/*
 * Plays one game with a simulated player and writes its Diary. Each tick moves the world on; the
 * scenes that come of it are noted, answered on the player's behalf where they ask for something,
 * and counted. The player himself acts when the hour changes while the shop is open. Figures
 * gather in month_ until the scene of the month's end closes it and begins the next. The game
 * lives in singletons such as AppData and Player, so two games cannot run side by side in one
 * process.
 */
#include "tools/simulation/PlayedGame.h"

#include <algorithm>
#include <set>

#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/data/Contest.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EvMessage.h"
#include "game/data/Invest.h"
#include "game/data/News.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibTexts.h"
#include "game/main/Steward.h"
#include "game/map/StoreInfo.h"
#include "game/player/ClearPoints.h"
#include "game/player/Player.h"
#include "game/player/cooking/Lesson.h"
#include "runtime/util/Either.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"
#include "tools/simulation/Town.h"

namespace brothwick::simulation {
namespace {

namespace fs = std::filesystem;

// Line breaks become spaces because a diary is passed on with one value a line, and a piece of
// news must stay one value.
std::string Say(StringView text) {
  String plain = Lib::GetEraseTagStr(Language::LT(text));
  std::ranges::replace(plain, u'\n', u' ');
  return ToUtf8(plain);
}

// What a scene brings, in a few words; nothing where it is only talk.
std::string Describe(const data::StoryScene& story) {
  // The first lambda takes whatever has no lambda of its own, as an exact match that is no
  // template wins. A new kind of scene therefore compiles without a change here and gives no news.
  const DataTables& tables = DataTables::GetInstance();
  return std::visit(
      Either{[](const auto&) { return std::string(); },
             [](const data::NewsScene& news) { return Say(news.article->headLine_); },
             [&](const data::ArrivalScene& arrival) {
               std::string names;
               // Goods that arrive together make a single piece of news, joined like "A + B".
               for (const int row : arrival.rows) {
                 names += (names.empty() ? "" : " + ") +
                          Say(tables.GetGoods(arrival.kind, row)->GetName());
               }
               return names;
             },
             [](data::LaneScene) { return std::string("THE LANE"); },
             [](data::LessonScene lesson) {
               return std::string(
                   lesson == data::LessonScene::FromPackets ? "A RAMEN" : "OWN NOODLES AND SOUP");
             },
             [](Ptr<const data::RallyData> rally) { return "rally " + Say(rally->name_); },
             [](Ptr<const data::Review> review) { return "review " + Say(review->name_); },
             [](Ptr<const data::Region> region) { return "region " + Say(region->name_); }},
      story);
}

std::string Describe(const WorldScene& scene) {
  return std::visit(
      Either{[](const auto&) { return std::string(); },
             [](const data::StoryScene& story) { return Describe(story); },
             [](const InvestEndScene& end) { return "done: " + Say(end.plan->name_); },
             [](const RivalScene& rival) { return "RIVAL " + Say(rival.site.rival->name_); },
             [](ContestScene contest) {
               return std::string(contest == ContestScene::Entry ? "contest" : "contest result");
             }},
      scene);
}

class PlayedGame {
 public:
  // The order counts: the host runs before anything is loaded, and the data are there before the
  // new game begins.
  PlayedGame(SimulatedPlayer& player, GameMode mode, int64_t seed, const fs::path& saves)
      : player_(player), saves_(saves) {
    host_.Start(application_);
    // The news are made of translated texts, so the language is fixed before the table is loaded.
    Language::SetLanguagePack(Language::kEnglish, Language::Save::No);
    Language::LoadTranslateTable();
    LoadGameData();
    game_.LoadSystem();
    // The seed is set before NewGame, so that whatever is drawn at the start depends on it, too.
    Lib::SetSeed(seed);
    game_.NewGame({.mode = mode});
    // This comes last, as it reads the money that the new game gives.
    month_ = BeginMonth();
  }

  Diary Play(int years) {
    // The months that are closed count, not ticks: two years end with the 24th. The diary is moved
    // out at the end, so Play is good for one call.
    while (static_cast<int>(diary_.months.size()) < 12 * years) {
      const size_t months = diary_.months.size();
      Tick();
      if (diary_.months.size() > months && !saves_.empty()) Keep();
    }
    return std::move(diary_);
  }

 private:
  static Player& GetCompany() { return Player::GetInstance(); }

  void Tick() {
    const Vector<WorldScene> scenes = Steward::Tick();
    // A month may close in here. What follows in this tick, the stops and the least money, then
    // belongs to the new month.
    for (const WorldScene& scene : scenes) See(scene);
    CountStops(!scenes.IsEmpty());
    month_.figures[Diary::LEAST_MONEY] =
        std::min<double>(month_.figures[Diary::LEAST_MONEY], GetCompany().GetMoney());
    const int hour = game_.date_.GetHour();
    // Until the first bowl is on the menu the player does not look round, nor does he at night.
    const bool isOpen =
        !GetCompany().GetMainShopInfo().menu_.IsEmpty() && !game_.date_.IsNightTime();
    // Several ticks may fall into one hour, and only the first of them goes on. As hour_ begins at
    // -1, the very first tick does so, too.
    if (std::exchange(hour_, hour) == hour) return;
    LookAtRivals();
    if (isOpen) player_.LookRound();
  }

  void CountStops(bool isStopped) {
    // Ticks with scenes that follow each other directly are one stop: scene, scene, none, scene
    // makes two.
    if (!std::exchange(isStopped_, isStopped) && isStopped) month_.figures[Diary::STOPS]++;
    double& most = month_.figures[Diary::STOPS_IN_A_ROW];
    most = std::max<double>(most, GetCompany().pace_.GetStopsInARow());
  }

  void LookAtRivals() {
    // The strongest pull on a value of the ramen or on a soup base counts. Over the month the
    // figure can only rise, so IS_WORTHLESS stays set once 100 per cent was reached.
    int pull = GetMost([this](RamenParam param) { return GetCompany().GetRivalImpact(param); });
    for (int base = 0; base <= PARAM_SALT; base++) {
      pull = std::max(pull, GetCompany().GetRivalImpact(static_cast<SoupParam>(base)));
    }
    double& worst = month_.figures[Diary::RIVAL_PULL];
    worst = std::max<double>(worst, pull);
    month_.figures[Diary::IS_WORTHLESS] = worst >= 100;
  }

  void Keep() {
    // Both saves have to be written before the folder is copied, or the copy would hold an older
    // state. It is named by the date at this moment, like "1-5", and one from an earlier run is
    // overwritten.
    game_.SaveSystem();
    game_.SaveGame();
    const std::string month =
        std::to_string(game_.date_.year) + '-' + std::to_string(game_.date_.month);
    fs::create_directories(saves_ / month);
    fs::copy(host_.GetOptions().dataFolder, saves_ / month,
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
  }

  void See(const WorldScene& scene) {
    if (const std::string news = Describe(scene); !news.empty()) Note(news);
    // Scenes are seen in their order, so news ahead of the month's end go into the old month and
    // later ones into the new.
    if (const auto* const end = std::get_if<MonthEndScene>(&scene)) CloseMonth(end->report.month);
    if (const auto* const contest = std::get_if<ContestScene>(&scene);
        contest && *contest == ContestScene::Entry) {
      player_.EnterContest();
    }
    const auto* const story = std::get_if<data::StoryScene>(&scene);
    if (const auto* const talk = story ? std::get_if<data::TalkScene>(story) : nullptr) {
      // Talks are not told as news, but a talk that was not known yet keeps the month from being
      // empty.
      known_.insert("talk " + std::to_string(talk->talk->id_));
    }
    if (const auto* const rally =
            story ? std::get_if<Ptr<const data::RallyData>>(story) : nullptr) {
      // The rally is only remembered here. Its odds are tried when the month closes.
      rally_ = *rally;
    }
    if (const auto* const lesson = story ? std::get_if<data::LessonScene>(story) : nullptr) {
      Learn(*lesson);
    }
  }

  void Note(const std::string& news) {
    month_.news.push_back(news);
    // News that come again are listed again, but the set holds them once, so they do not count as
    // new.
    known_.insert(news);
  }

  void Learn(data::LessonScene lesson) {
    const bool isFromPackets = lesson == data::LessonScene::FromPackets;
    // The bowl can be null when the player had too little money to cook.
    FinishLesson(lesson, isFromPackets ? player_.CookFromPackets() : player_.CookHomeMade());
  }

  void CloseMonth(int month) {
    // The plans come before the count of what is known below, so a new one makes the month count
    // as not empty. Clearing the mark keeps it from being noted again next month.
    for (const auto& plan : game_.investmentList_) {
      if (plan->IsNew()) Note("plan " + Say(plan->name_));
      plan->new_ = Lib::NO;
    }
    month_.month = month;
    month_.figures[Diary::MONEY] = static_cast<double>(GetCompany().GetMoney());
    month_.figures[Diary::RANK] = GetCompany().managementRank_;
    for (const Ref<StoreInfo>& shop : GetCompany().GetShops()) {
      // Months count from 1 and the books from 0.
      const StoreInfo::Books& books = shop->oldMonthly_.at(month - 1);
      month_.figures[Diary::GUESTS] += books.guestNum;
      month_.figures[Diary::TAKINGS] += static_cast<double>(books.income);
    }
    month_.figures[Diary::WORTH] = Kitchen::GetWorth(GetCompany().GetMainShopInfo().menu_);
    month_.figures[Diary::REGULARS] = data::CountRegulars(game_.regionList_);
    month_.figures[Diary::SHOPS] = GetCompany().GetShops().Size();
    month_.figures[Diary::GRADE] = GetCompany().GetGrade();
    month_.figures[Diary::TROPHIES] = static_cast<double>(
        std::ranges::count_if(game_.trophyList_, [](const auto& row) { return row->IsClear(); }));
    month_.figures[Diary::TOLD] =
        static_cast<double>(std::ranges::count_if(game_.eventList_, [](const auto& event) {
          // Events without a script for their condition do not begin by themselves and are left
          // out.
          return event->termScript_.Length() > 0 && event->CheckEvent();
        }));
    NoteSuccess();
    const int64_t wish = std::max(Business::GetDearestWish(), Town::GetNextPlacePrice());
    month_.figures[Diary::WISH] = static_cast<double>(wish);
    // Money that just equals the price is enough.
    month_.figures[Diary::IS_SHORT] = wish > GetCompany().GetMoney();
    // The set never shrinks, so an equal size means that nothing new came: 40 before and 40 now is
    // an empty month, 41 is not.
    const size_t known = std::exchange(knownBefore_, known_.size());
    month_.figures[Diary::IS_EMPTY] = known == known_.size();
    // The exchange forgets the rally, so it counts in one month only. In a month without one the
    // three figures stay 0.
    if (const Ptr<const data::RallyData> rally = std::exchange(rally_, nullptr)) {
      const Town::Odds odds = Town::Try(*rally);
      month_.figures[Diary::CUPS] = 1;
      month_.figures[Diary::CUP_ODDS] = odds.withCommands;
      month_.figures[Diary::CUP_BY_ITSELF] = odds.without;
    }
    // The new month begins with the money as it is now, at the close of the old one.
    diary_.months.push_back(std::exchange(month_, BeginMonth()));
  }

  void NoteSuccess() {
    const auto points = static_cast<double>(ClearPoints::Of(GetCompany()).GetTotal());
    month_.figures[Diary::POINTS] = points;
    if (diary_.months.size() >= 12) {
      // The present month is not in the diary yet, so twelve back from the end is the same month
      // of last year: the 13th is compared with the 1st.
      month_.figures[Diary::HAS_LOST] = points < (diary_.months.end() - 12)->figures[Diary::POINTS];
    }
    month_.figures[Diary::IS_MASTER] = GetCompany().GetGrade() == game_.gradeReviewList_.Size();
    const auto isWon = [](const auto& level) { return level.IsClear(); };
    // Champion until a contest with a level that is not won proves otherwise.
    month_.figures[Diary::IS_CHAMPION] = 1;
    for (const auto& contest : game_.contestList_) {
      const auto won = std::ranges::count_if(contest->block_, isWon);
      month_.figures[Diary::LEVELS] += static_cast<double>(won);
      if (won < contest->block_.Size()) month_.figures[Diary::IS_CHAMPION] = 0;
    }
  }

  static Diary::Month BeginMonth() {
    Diary::Month month;
    // The least money starts from the present sum. From 0 it could show nothing but debts.
    month.figures[Diary::LEAST_MONEY] = static_cast<double>(GetCompany().GetMoney());
    return month;
  }

  // Members are built in this order, so the host and the application exist before AppData is first
  // asked for, and they outlast the members below.
  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  SimulatedPlayer& player_;
  const fs::path saves_;
  int hour_ = -1;
  bool isStopped_ = false;
  Ptr<const data::RallyData> rally_;  // that this month has brought
  std::set<std::string> known_;       // all news and talks that he has seen
  // The size of known_ when the last month closed.
  size_t knownBefore_ = 0;
  Diary diary_;
  Diary::Month month_;
};

}  // namespace

Diary PlayGame(SimulatedPlayer& player, GameMode mode, int years, int64_t seed,
               const std::filesystem::path& saves) {
  // The game is a temporary: it ends with this statement, after the diary has been moved out of
  // it. An empty path for saves keeps no copies.
  return PlayedGame(player, mode, seed, saves).Play(years);
}

}  // namespace brothwick::simulation
