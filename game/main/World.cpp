#include "game/main/World.h"

#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/GameProgress.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/Popups.h"
#include "game/map/people/Arrivals.h"
#include "game/player/Contesting.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// What the company's state has to teach waits for its turn, like the story itself.
void StartLesson(Player& player) {
  constexpr int kManyPoints = 80;  // per cent
  if (!player.pace_.IsTurnOf(TalkPace::STORY) || !player.delayEventStock_.empty()) return;
  if (player.GetResearchPointRatio() >= kManyPoints &&
      player.StartEvent(data::EV_RESEARCH_POINT_80)) {
    return;
  }
  if (Player::CheckDownEnableRegion() && player.GetRegion().IsWarning()) {
    player.StartEvent(data::EV_FIRST_REGION_DOWN);
  }
}

// A rival whom the story sends comes at once, too, for no saved game remembers him.
Vector<WorldScene> TellStory(Player& player, const data::GameProgress& progress) {
  StartLesson(player);
  const std::optional<data::StoryScene> scene = player.ExeEvent(progress);
  Vector<WorldScene> scenes;
  if (const auto site = player.AddSentRival()) scenes.AddElement(RivalScene{*site});
  if (scene) scenes.AddElement(*scene);
  return scenes;
}

Ptr<data::Invest> FindFinishedPlan() {
  for (const auto& plan : DataTables::GetInstance().investmentList_) {
    if (plan->IsFound() && plan->IsExe() && plan->IsComplete()) return plan;
  }
  return nullptr;
}

// Whatever it brings ends the tick: the player has to see it before anything else happens. The
// story can wait for a promotion: much of it comes with the new rank.
Vector<WorldScene> TellNews(Player& player, const data::GameProgress& progress) {
  if (player.pace_.IsTurnOf(TalkPace::SUCCESS)) {
    if (player.managementRankUpNum_ > 0) return {RankUpScene{}};
    if (const Ptr<data::Invest> plan = FindFinishedPlan()) return {InvestEndScene{plan}};
  }
  return TellStory(player, progress);
}

// People grow tired of a shop that stays where it is, while other regions recover, the first ones
// faster.
void DriftRegions(Player& player) {
  if (!Player::CheckDownEnableRegion()) return;
  const auto& regions = DataTables::GetInstance().regionList_;
  data::Region& home = player.GetRegion();
  home.GrowTired();
  for (int i = 0; i < regions.Size(); i++) {
    data::Region& region = *regions[i];
    if (&region == &home || !region.IsFound()) continue;
    const int recovery = std::max(15 * (regions.Size() - i) / 10, 1);
    region.AddAppetite(recovery);
    region.AddVibrancy(recovery);
  }
}

// A tired street names its cure until the player has used it.
void NameCure(const data::Region& home) {
  if (!Player::CheckDownEnableRegion() || !home.IsWarning()) return;
  const bool isQuiet = home.GetVibrancyRatio() <= data::Region::WARNING_RATIO;
  const bool isFull = home.GetAppetiteRatio() <= data::Region::WARNING_RATIO;
  Popups::GetInstance().AddPopup(isQuiet && isFull ? u"町がお疲れです。引っ越すか、ベルを！"
                                 : isQuiet ? u"活気がたりません。メガホンを！"
                                           : u"食欲がたりません。腹ぺこベルを！");
}

// Twice a year contests can be entered, and a month later their results are read out. The first
// year leaves out the earlier ones.
enum class ContestMonth { Entry, Result };
bool IsIn(const GameDate& date, ContestMonth month) {
  const int later = month == ContestMonth::Entry ? 0 : 1;
  return date.month == 11 + later || (date.month == 5 + later && date.year > 1);
}

// The one that the company comes closest to winning, and what it still lacks.
bool NameContest(const GameDate& date) {
  const Ptr<const data::Contest::Block> level = Contesting::FindNearestLevel();
  if (!level || !IsIn(date, ContestMonth::Entry)) return false;
  const int missing = level->clearPoint_ - Contesting::GetScore(*level);
  Popups::GetInstance().AddPopup(
      missing > 0 ? Language::LT(u"<0>、あと<1>点で優勝",
                                 level->GetContestName() + u'\t' + Lib::Comma(missing))
                  : Language::LT(u"<0>、今日なら優勝です！", level->GetContestName()));
  return true;
}

// One line each morning: what matters most that day.
void NameWorry(const Player& player, const GameDate& date) {
  if (player.GetMoney() < 0) {
    return Popups::GetInstance().AddPopup(u"借金です！今日は売って、買わない日");
  }
  if (!NameContest(date)) NameCure(player.GetRegion());
}

std::optional<ContestScene> TakeDueContest(Player& player, const GameDate& date) {
  constexpr int kHour = 15;
  auto& [isEntryDue, isResultDue] = player.yearEventFlag_;
  if (date.month == 1 || date.month == 7) isEntryDue = isResultDue = true;
  if (date.GetHour() != kHour) return {};
  const bool isEntryNow = IsIn(date, ContestMonth::Entry) && std::exchange(isEntryDue, false);
  if (isEntryNow && !Contesting::GetOpenLevels().IsEmpty()) return ContestScene::Entry;
  const bool isEntered = player.contestEntryIndex_ != -1;
  if (IsIn(date, ContestMonth::Result) && std::exchange(isResultDue, false) && isEntered)
    return ContestScene::Result;
  return {};
}

}  // namespace

void World::MoveEffects() {
  AppData& game = AppData::GetInstance();
  game.UpdataEffect();
  game.player_->shows_.UpdateParamUpEffect();
  game.player_->review_.AgeMarks();
}

bool World::IsStoryTold() { return Player::GetInstance().delayEventStock_.empty(); }

World::Happened World::Tick(int tickOfFrame) {
  AppData& game = AppData::GetInstance();
  Player& player = *game.player_;
  MoveEffects();
  if (tickOfFrame < 2) {
    player.economy_.ProEconomy(game.date_);
    game.ProlikePopup();
  }

  const data::GameProgress progress = player.GetProgress();
  Happened happened;
  happened.scenes = TellNews(player, progress);
  if (happened.scenes.IsEmpty()) {
    if (tickOfFrame == 0) {
      player.shows_.ProTrophy(progress);
      player.shows_.ProGuestGift();
    }
    player.MapFrame();
    game.people_.Tick();
    ProgressTime(happened);
  }
  player.pace_.PassTick(!happened.scenes.IsEmpty());
  return happened;
}

void World::ProgressTime(Happened& happened) {
  AppData& game = AppData::GetInstance();
  Player& player = *game.player_;
  GameDate& date = game.date_;
  if (date.IsDeepNight()) {
    game.people_.ForceReturnCustomer();
    if (!game.people_.IsHumanCustomerHomeState()) return;  // the clock waits for them
  }
  const int month = date.month;
  const GameDate::Begun begun = date.Pass(kTickSeconds);
  if (!date.IsNightTime()) player.PassUseItemTime(kTickSeconds);
  happened.seasonBegins = begun.season;
  const auto show = [&](const WorldScene& scene) { happened.scenes.AddElement(scene); };

  Arrivals::Process(begun);
  if (const auto prize = player.review_.ProReview()) show(data::StoryScene(*prize));
  if (begun.hour) BeginHour(happened);
  if (const auto contest = TakeDueContest(player, date)) show(*contest);
  if (begun.month) show(MonthEndScene{MonthClose::Close(month)});
  // The morning's rival comes first: the last word is the chairman's.
  if (date.year > GameDate::kLastYear && date.month == 4 && date.GetHour() >= 7 &&
      !player.CheckEventFlag(FLAG_ENDING)) {
    show(ClearPointScene{});
  }
}

void World::BeginHour(Happened& happened) {
  AppData& game = AppData::GetInstance();
  Player& player = *game.player_;
  DriftRegions(player);
  player.MapOneHourProcess();
  for (const auto& plan : game.investmentList_) {
    if (plan->IsFound()) plan->Exe();
  }
  happened.nightBegins = game.date_.IsNightTimeStart();
  happened.dayBegins = game.date_.IsNightEndTime();
  if (!happened.dayBegins) return;
  NameWorry(player, game.date_);
  if (const auto site = player.AddRivalStore()) happened.scenes.AddElement(RivalScene{*site});
}

}  // namespace brothwick
