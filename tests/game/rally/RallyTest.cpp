/*
 * Plays rallies step by step and checks what comes of them: points, ranks, commands, lessons for
 * the player and how well the forecast does. The fixture holds a game with its tables and the
 * parts that a rally is built from: a row of the rally table, an entry with a bowl, and a layout
 * with chairs. A test changes these first, then builds the rally and steps it. Play sets the seed
 * before it builds one, so its result can be repeated.
 */
#include <gtest/gtest.h>
#include <set>

#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/ResourcePacks.h"
#include "game/rally/Rally.h"
#include "game/rally/RallyForecast.h"
#include "game/rally/RivalBattle.h"
#include "runtime/config/Config.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class RallyTest : public testing::Test {
 protected:
  // The steps that it takes, or -1 when it never ends.
  static int Finish(Rally& rally, std::optional<RallyCommand> command = {}) {
    // A rally that never gets to OVER would hang the test run; here it gives -1 instead. The phase
    // is looked at before each step, so 4999 steps is the highest answer.
    constexpr int kMost = 5000;
    for (int step = 0; step < kMost; step++) {
      if (rally.GetPhase() == Rally::OVER) return step;
      rally.Step();
      if (command) rally.Use(*command);
    }
    return -1;
  }

  // The seed is set before the constructor runs, so that whatever is drawn there can be repeated
  // too. The points come in the order of GetStands, and the first test takes the front one as the
  // player's.
  std::vector<int> Play(int seed, std::optional<RallyCommand> command) {
    Lib::SetSeed(seed);
    Rally rally(data_, entry_, layout_);
    EXPECT_NE(Finish(rally, command), -1);
    std::vector<int> points;
    for (const RallyStand& stand : rally.GetStands()) points.push_back(stand.points_);
    return points;
  }

  BusyGame game_;
  // A reference into the table of the game, so a test that changes it changes the table. It is
  // bound from game_, which has to stay declared above it.
  data::RallyData& data_ = *game_.game.rallyList_[1];  // two rivals
  RallyLayout layout_ = {.chairs = {{17, 6}, {43, 6}}};
  RallyEntry entry_ = {.bowl = RallyBowl(*BusyGame::MakeRamen(40))};
};

TEST_F(RallyTest, SameSeedSameResultUnlessThePlayerActs) {
  data_.Find();
  const std::vector<int> calm = Play(1, {});
  ASSERT_EQ(calm.size(), 3);
  EXPECT_EQ(Play(1, {}), calm);
  EXPECT_NE(Play(2, {}), calm);

  constexpr int kRallies = 20;
  // Both sides of the comparison play the same seeds 0 to 19, and summing them keeps one lucky
  // rally from deciding.
  const auto getSum = [this](std::optional<RallyCommand> command) {
    int sum = 0;
    for (int seed = 0; seed < kRallies; seed++) sum += Play(seed, command).front();
    return sum;
  };
  const int alone = getSum({});
  for (const auto command : {POPULAR_UP, CHARISMA_UP, SOUL_BOWL}) {
    EXPECT_GT(getSum(command), alone) << command;
  }
}

TEST_F(RallyTest, ReportAccountsForEveryPoint) {
  data_.Find();
  Rally rally(data_, entry_, layout_);
  Finish(rally, SOUL_BOWL);
  const Rally::Report& report = rally.GetReport();
  for (const RallyStand& stand : rally.GetStands()) {
    int sum = 0;
    for (const Rally::Report::Fan& fan : report.fans) sum += fan.stands[stand.place_].points;
    EXPECT_EQ(sum, stand.points_) << stand.place_;
  }
  // Finish has tried the bowl after every step, so the 2 counts uses that took effect, not calls.
  EXPECT_EQ(report.commands[SOUL_BOWL].count, 2);
  EXPECT_GT(report.commands[SOUL_BOWL].points, 0);
  EXPECT_EQ(report.commands[POPULAR_UP].count, 0);
}

// Even a single use shows, also before the crowd that a battle draws.
TEST_F(RallyTest, CommandsAreCreditedWithWhatTheyBring) {
  data_.Find();
  constexpr int kRallies = 10, kHalfTime = 600;
  const auto getPoints = [this](RallyCommand command) {
    // A float keeps the fraction in the mean: 52 points in 10 rallies are 5.2 and pass as more
    // than 5, which a whole 5 would not.
    float sum = 0;
    for (int seed = 0; seed < kRallies; seed++) {
      Lib::SetSeed(seed);
      Rally rally(data_, entry_, layout_);
      while (rally.GetTimeLeft() > kHalfTime) rally.Step();
      rally.Use(command);
      Finish(rally);
      sum += rally.GetReport().commands[command].points;
    }
    return sum / kRallies;
  };
  EXPECT_GT(getPoints(POPULAR_UP), 5);
  EXPECT_GT(getPoints(CHARISMA_UP), 15);
  data_.isBattle_ = true;
  EXPECT_GT(getPoints(POPULAR_UP), 3);
}

// For developers who want to see what a command does: clock, stove and guests stand still.
TEST_F(RallyTest, WaitsForCommands) {
  data_.Find();
  for (const bool waits : {false, true}) {
    // Config outlives the test, so the switch is put back at the end; otherwise later tests would
    // run with waiting on.
    Config::COMMAND_WAIT = waits;
    Rally rally(data_, entry_, layout_);
    while (!rally.CanUse(SOUL_BOWL)) rally.Step();
    const auto look = [&rally] {
      std::vector<int> bowls;
      for (const RallyGuest& guest : rally.GetGuests()) bowls.push_back(guest.GetBowlLeft());
      return std::tuple(rally.GetTimeLeft(), rally.GetChargeRatio(), bowls);
    };
    const auto before = look();
    rally.Use(SOUL_BOWL);
    // One step short of kSparkFlight. Without waiting something must have changed by then, with
    // waiting nothing may; Finish afterwards shows that the standstill ends.
    for (int step = 0; step < Rally::kSparkFlight - 1; step++) rally.Step();
    EXPECT_EQ(look() == before, waits);
    EXPECT_NE(Finish(rally), -1);
  }
  Config::COMMAND_WAIT = false;
}

// Whoever is beaten falls, and the player learns from him: most as the winner.
TEST_F(RallyTest, EndsWithARanking) {
  // With two rivals at 100 each, the winner learns 2 * 100 = 200, the second 100 / 4 = 25 from the
  // one he beat, and the last nothing.
  constexpr int kLesson = 100, kLearned[] = {2 * kLesson, kLesson / 4, 0};  // by ranks
  data_.Find();
  for (const auto& rival : game_.game.enemyStoreList_) rival->getExp_ = {kLesson, kLesson};
  std::set<int> places;
  for (const int better : {0, 20, 30, 500}) {
    Rally rally(data_, {.bowl = RallyBowl(*BusyGame::MakeRamen(better))}, layout_);
    Finish(rally);
    std::vector<int> points(3);
    for (const RallyStand& stand : rally.GetStands()) {
      points.at(stand.rank_) = stand.points_;
      EXPECT_TRUE(stand.isRankShown_);
      EXPECT_EQ(stand.isGone_, stand.rank_ > 0);
    }
    EXPECT_TRUE(std::ranges::is_sorted(points, std::greater()));
    const int place = rally.GetPlayerStand().rank_;
    EXPECT_EQ(rally.IsWon(), place == 0);
    EXPECT_EQ(rally.GetExperience(), kLearned[place]) << place;
    places.insert(place);
  }
  EXPECT_EQ(places.size(), 3) << "the player has come in at each of them";
}

// More than any mood can add.
TEST_F(RallyTest, ASpecialGuestGivesMoreForTheSameBowl) {
  using Guest = data::RallyData::Guest;
  data_.Find();
  const auto getVerdicts = [this](Guest::Kind kind) {
    data_.guest_ = {{0, kind}};
    Rally rally(data_, entry_, layout_);
    std::vector<int> verdicts;
    while (rally.GetPhase() < Rally::FALLING) {
      rally.Step();
      for (const RallyGuest& guest : rally.GetGuests()) {
        const auto verdict = guest.GetVerdict();
        // GetStand is followed only for a guest with a verdict. The same verdict may go in again
        // at a later step, which changes neither the lowest nor the highest.
        if (verdict && guest.GetStand()->IsPlayer()) verdicts.push_back(*verdict);
      }
    }
    return std::ranges::minmax(verdicts);
  };
  EXPECT_GT(getVerdicts(Guest::SPECIAL).min, getVerdicts(Guest::OTHER).max);
}

TEST_F(RallyTest, BattleIsForThePlotAlone) {
  data_.Find();
  data_.rivals_ = {0};
  data_.isBattle_ = true;
  entry_ = {.bowl = RallyBowl(*BusyGame::MakeRamen(500))};
  Rally rally(data_, entry_, layout_);
  size_t most = 0;
  while (rally.GetPhase() < Rally::FALLING) {
    rally.Step();
    most = std::max(most, rally.GetGuests().size());
  }
  EXPECT_GT(most, 18) << "more than a rally for beginners draws";
  Finish(rally);
  EXPECT_TRUE(rally.IsWon());
  EXPECT_EQ(rally.GetExperience(), 0);
}

// Bowls of all kinds fight in rallies and battles, good ones and such as are only famous.
TEST_F(RallyTest, TheForecastComesTrue) {
  constexpr int kFights = 3;
  constexpr std::pair<int, int> kWins[] = {{0, 5}, {5, 50}, {50, 95}, {95, 100}};  // per cent
  ResourcePacks& packs = ResourcePacks::GetInstance();
  packs.LoadRally();
  const RallyLayout layout = RallyLayout::Load(*packs.resRally_, *packs.resBody_);
  std::vector<data::RallyData> rallies;
  for (const auto& rival : game_.game.enemyStoreList_) rallies.push_back(MakeRivalBattle(*rival));
  for (const int row : {0, 1, 2}) {
    game_.game.rallyList_[row]->Find();
    rallies.push_back(*game_.game.rallyList_[row]);
  }
  std::array<int, 4> fights{}, wins{};
  for (const data::RallyData& rally : rallies) {
    // Five strengths times fifteen tastes: bowl 37 gets 50 * (37 % 5) = 100 for MakeRamen and 30 *
    // (37 / 5) = 210 as its taste.
    for (int bowl = 0; bowl < 75; bowl++) {
      const Ref<RamenRecipe> ramen = BusyGame::MakeRamen(50 * (bowl % 5));
      ramen->itemParam_[ITEM_PARAM_TASTE] = 30 * (bowl / 5);
      const int rating = ForeseeRally(*ramen, rally).rating;
      for (int fight = 0; fight < kFights; fight++) {
        Rally run(rally, {.bowl = RallyBowl(*ramen)}, layout);
        Finish(run);
        fights.at(rating)++;
        wins.at(rating) += run.IsWon();
      }
    }
  }
  for (int rating = 0; rating < 4; rating++) {
    // An assertion, because the next line divides by this number. The division rounds down: 59
    // wins in 1000 fights count as 5 per cent and still pass for rating 0.
    ASSERT_GT(fights.at(rating), 0) << rating;
    const int percent = 100 * wins.at(rating) / fights.at(rating);
    EXPECT_GE(percent, kWins[rating].first) << rating << " in " << fights.at(rating);
    EXPECT_LE(percent, kWins[rating].second) << rating << " in " << fights.at(rating);
  }
}

TEST_F(RallyTest, CommandsNeedFlamesAndTheSoulBowlGuests) {
  data_.Find();
  Rally rally(data_, entry_, layout_);
  while (rally.GetFlames() == 0) {
    EXPECT_FALSE(rally.CanUse(POPULAR_UP));
    rally.Step();
  }
  rally.Use(CHARISMA_UP);
  EXPECT_EQ(rally.GetFlames(), 1);
  rally.Use(POPULAR_UP);
  EXPECT_EQ(rally.GetFlames(), 0);
  // What a command adds wears off.
  const RallyStand& stand = rally.GetPlayerStand();
  // What the commands alone add. It need not rise at once, so the loop below waits for it before
  // the 700 steps are counted.
  const auto getGain = [&] {
    return stand.GetPopular() - stand.GetPopular(RallyStand::Commands::Ignored);
  };
  while (getGain() == 0) rally.Step();
  for (int step = 0; step < 700; step++) rally.Step();
  EXPECT_EQ(getGain(), 0);

  data_.guest_ = {};
  Rally lonely(data_, entry_, layout_);
  while (lonely.GetFlames() < Rally::kMaxFlames) lonely.Step();
  // The flames are at their highest here, so it is the missing guests that forbid the bowl; the
  // other command is allowed with the same flames.
  EXPECT_FALSE(lonely.CanUse(SOUL_BOWL));
  EXPECT_TRUE(lonely.CanUse(CHARISMA_UP));
  while (lonely.GetTimeLeft() > 0) lonely.Step();
  EXPECT_FALSE(lonely.CanUse(CHARISMA_UP)) << "time is up";
}

// With equal points the player wins.
TEST_F(RallyTest, EndsWhateverIsMissing) {
  data_.Find();
  const data::RallyData whole = data_;
  enum Lack { RIVALS, GUESTS, CHAIRS, TASTE };
  for (const Lack lack : {RIVALS, GUESTS, CHAIRS, TASTE}) {
    // This writes the whole row back into the table, so that each round lacks one thing only. The
    // rivals' param_ and the player's popular_ are not put back, which is why TASTE has to be the
    // last.
    data_ = whole;
    if (lack == RIVALS) data_.rivals_ = {};
    if (lack == GUESTS) data_.guest_ = {};
    RallyLayout layout = layout_;
    if (lack == CHAIRS) layout.chairs.clear();
    for (const auto& rival : game_.game.enemyStoreList_) {
      if (lack == TASTE) rival->param_ = {};
    }
    if (lack == TASTE) entry_.bowl.popular_ = 0;
    Rally rally(data_, entry_, layout);
    EXPECT_NE(Finish(rally), -1) << lack;
    EXPECT_TRUE(rally.IsWon() || lack == TASTE) << lack;
  }
}

}  // namespace
}  // namespace brothwick
