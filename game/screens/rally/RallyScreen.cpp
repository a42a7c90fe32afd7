/*
 * Runs a rally or a battle as one form in four steps: contest, ranking, report and closing. Make
 * puts the Rally, its effects and the rating into the form's RallyWork, and MakeRally or
 * MakeBattle decides which of the two it is. While the contest lasts, ProContest steps the rally,
 * and the cues that come out go to Hear for their sound and to Show for their effect. Afterwards a
 * confirmation leads from step to step, until Close opens the story events and pops the form.
 */
#include "game/screens/rally/RallyScreen.h"

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/Region.h"
#include "game/drawing/LibFpsBoost.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/Rallying.h"
#include "game/player/Spoils.h"
#include "game/screens/company/AddExp.h"
#include "game/screens/rally/RallyEffects.h"
#include "game/screens/rally/RallyReport.h"
#include "game/screens/rally/RallyScreenDraw.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/system/Settings.h"
#include "game/screens/world/RivalDefeat.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

// The order matters: ProRally goes on by adding one to the step.
enum Step : int { kContest, kRanking, kReport, kClosing };

struct RallyWork : ScreenWork {
  // Emplaced by Make; the functions here dereference it without a check.
  std::optional<Rally> rally;
  RallyEffects effects;
  int rating = 0;
  Ptr<data::RallyData> data;  // none for a battle
  Ptr<StoreInfo> rival;       // only for a battle
  // Filled when the contest ends. In a battle it keeps its defaults, yet ProRally reads the
  // experience from it all the same.
  Rallying::Outcome outcome;  // also only for a rally
};

// Of all that stands earn, only the player's own is heard, and nothing disturbs the drums.
void Hear(const Rally& rally, const Rally::Cue& cue) {
  const bool isOurs = cue.stand == 0;
  switch (cue.kind) {
    case Rally::Cue::FIGHT_BEGINS: return PlayBgm(RESSND_BGM_BATTLE_A);
    case Rally::Cue::COMMAND_USED: return PlaySe(RESSND_SE_RAMEN);
    case Rally::Cue::POINTS: return;
    case Rally::Cue::BOWL_PAID:
      if (isOurs) PlaySe(RESSND_SE_MONEY_NYUUKIN);
      return;
    case Rally::Cue::VALUE_UP:
      // Phases are compared by their order, so this falls silent from FALLING on.
      if (isOurs && rally.GetPhase() < Rally::FALLING) PlaySe(RESSND_SE_PANEL_HIGH);
      return;
    case Rally::Cue::AURA_UP: return PlaySe(RESSND_SE_AURA_2);
    case Rally::Cue::TIME_IS_UP:
      PlaySe(RESSND_SE_PINGPONG);
      return SoundRequests::GetInstance().FadeBgm();
    case Rally::Cue::STAND_FALLS: return PlaySe(RESSND_SE_DESTRUCT);
    case Rally::Cue::DRUMS_ROLL: return PlaySe(RESSND_SE_DRUMROLL);
    case Rally::Cue::STAND_WINS:
      return PlayJingle(isOurs ? RESSND_SE_YOROKOBI : RESSND_SE_KANASHIMI);
  }
}

// What cue.value means depends on the kind: the command for COMMAND_USED, the amount for POINTS.
void Show(RallyWork& work, const Rally::Cue& cue) {
  // Looked up only for the cues that need a stand, as at() throws on an index out of range.
  const auto getStand = [&]() -> const RallyStand& {
    return work.rally->GetStands().at(cue.stand);
  };
  switch (cue.kind) {
    case Rally::Cue::COMMAND_USED:
      return work.effects.AddCommand(GetRallyButton(static_cast<RallyCommand>(cue.value)));
    case Rally::Cue::POINTS: return work.effects.AddPoints(cue.value, cue.place);
    case Rally::Cue::STAND_FALLS: return work.effects.BlowUp(getStand(), cue.value);
    case Rally::Cue::STAND_WINS: return work.effects.Crown(getStand());
    default: return;
  }
}

// The effects step first, so one that a cue adds here starts to age with the next step.
void StepRally(RallyWork& work) {
  work.effects.Step();
  // Asked in each step, not once per drawn frame, so the moment is not missed when several steps
  // run at once.
  if (IsRallyOpening(*work.rally)) PlaySe(RESSND_SE_PINGPONG);
  for (const Rally::Cue& cue : work.rally->Step()) {
    Hear(*work.rally, cue);
    Show(work, cue);
  }
}

// The first of these that has not been told yet.
void Tell(std::initializer_list<data::EventId> events) {
  for (const data::EventId event : events) {
    if (EventDriver::ExeTutorial(event)) return;
  }
}

// The special event has its turn at exactly 3 defeats; with 2 or 4 it is not in the list. Even
// then the event of the first defeat goes before it.
void TellDefeat() {
  constexpr int kComfort = 3;
  if (Player::GetInstance().rallyLoseCount_ != kComfort) {
    return Tell({data::EV_RALLY_FIRST_LOSE, data::EV_RALLY_LOSE});
  }
  Tell({data::EV_RALLY_FIRST_LOSE, data::EV_RALLY_LOSE_3, data::EV_RALLY_LOSE});
}

// What is opened first is met first.
void Close(SubForm& form) {
  const RallyWork& work = form.GetWork<RallyWork>();
  if (!work.rally->IsWon()) {
    work.rival ? Tell({data::EV_RALLY_LOSE}) : TellDefeat();
  } else if (work.rival) {
    form.Push(MakeRivalDefeat(*work.rival, WonBattle{work.rating}));
  } else {
    // One Tell tells at most one event, so the win and its effect need two calls, with the prize
    // between them.
    Tell({data::EV_RALLY_FIRST_WIN, data::EV_RALLY_WIN});
    if (work.outcome.prize) EventDriver::Show(*work.outcome.prize);
    Tell({data::EV_RALLY_WIN_EFFECT});
  }
  form.Pop();
}

// Uses at most one command per call. Of two keys pushed together the lower command wins, but one
// that can't be used doesn't block the next.
void UseCommands(Rally& rally) {
  for (int i = 0; i < COMMAND_END; i++) {
    const auto command = static_cast<RallyCommand>(i);
    const bool isPushed = IsPushKey(1 << GetRallyKey(command));
    if (isPushed && rally.CanUse(command)) return rally.Use(command);
  }
}

void ProContest(SubForm& form) {
  RallyWork& work = form.GetWork<RallyWork>();
  // The first loop of a rally goes to the story event alone, and the contest doesn't step. A
  // battle has no such event and starts at once.
  if (form.loopCounter_ == 1 && !work.rival) {
    return Tell({data::EV_FIRST_RALLY_START, data::EV_SECOND_RALLY_START, data::EV_RALLY_START});
  }
  if (IsPushSoftLabel(SOFT_SETTEI)) return form.Push(MakeSettings());
  // Keys are read once per frame and before the steps, so one push is not used again when several
  // steps follow.
  UseCommands(*work.rally);
  Lib::CheckFpsBoost();
  for (int steps = Lib::GetFpsSkipNum(); steps > 0; steps--) StepRally(work);
  // Settings would hold up the winner, but not the drums.
  if (work.rally->GetPhase() >= Rally::DRUMROLL) form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  if (work.rally->GetPhase() != Rally::OVER) return;
  // Reached once, since GoTo below leaves the contest in the same call. A battle has no data; what
  // it brings is settled in Close.
  if (work.data) work.outcome = Rallying::Finish(*work.data, *work.rally, work.rating);
  PlayBgm(Player::GetInstance().GetRegion().music_);  // after the jingle
  form.GoTo(kRanking);
}

// It stays without music until the cue FIGHT_BEGINS. The boost is set up here, before ProContest
// first checks it.
void InitRally(SubForm&) {
  SoundRequests::GetInstance().StopBgm();
  Lib::InitFpsBoost();
}

// Who still taps in the heat of the fight doesn't miss how it ends.
void ProRally(SubForm& form) {
  RallyWork& work = form.GetWork<RallyWork>();
  if (form.processStep_ == kContest) return ProContest(form);
  // Effects that the contest has started still run on behind the ranking and the report.
  work.effects.Step();
  if (form.processStep_ == kClosing) return Close(form);
  if (!SubForm::CanBeRead(form.stepFrame_) || !SubForm::IsConfirmed()) return;
  form.GoTo(form.processStep_ + 1);
  const int experience = work.outcome.experience;
  // Close comes with the next call, so the experience is opened before the events of the closing.
  if (form.processStep_ == kClosing && experience > 0) form.Push(MakeAddExp(experience));
}

void Draw(SubForm& form, Graphics& g) {
  const RallyWork& work = form.GetWork<RallyWork>();
  DrawStage(g);
  DrawRally(form, g, *work.rally, work.effects);
  if (form.processStep_ == kContest) return;
  // Now a tap anywhere may confirm; during the contest taps belong to the command buttons.
  GameView::AddTouch(GameView::ID_KEYCLICK);
  const bool isReport = form.processStep_ == kReport;
  const Point arrow = isReport ? DrawRallyReport(form, g, *work.rally) : Point{227, 107};
  // The same test as in ProRally, so the arrow shows up when a confirmation begins to count.
  if (!SubForm::CanBeRead(form.stepFrame_)) return;
  Lib::DrawSeb(g, arrow.X, arrow.Y, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
}

const ScreenOps kRally{.type = TYPE_RALLY,
                       .leftKey = SOFT_SETTEI,
                       .isStage = true,
                       .init = InitRally,
                       .pro = ProRally,
                       .draw = Draw};

Ref<SubForm> Make(const data::RallyData& rally, const RamenRecipe& ramen, int rating,
                  Ptr<StoreInfo> rival) {
  ResourcePacks& packs = ResourcePacks::GetInstance();
  // Must come first, for the layout below is read from these packs.
  packs.LoadRally();
  Ref<SubForm> form = MakeRef<SubForm>(kRally);
  RallyWork& work = form->GetWork<RallyWork>();
  work.rally.emplace(rally, Rallying::MakeEntry(ramen),
                     RallyLayout::Load(*packs.resRally_, *packs.resBody_));
  work.rating = rating;
  work.rival = rival;
  return form;
}

}  // namespace

// The form keeps a pointer to the rally data, which must live until the contest is over. That
// pointer is also what makes ProContest call Rallying::Finish.
Ref<SubForm> MakeRally(data::RallyData& rally, const RamenRecipe& ramen, int rating) {
  Ref<SubForm> form = Make(rally, ramen, rating, nullptr);
  form->GetWork<RallyWork>().data = &rally;
  return form;
}

// The rival must live until Close, which hands him on if he is beaten.
Ref<SubForm> MakeBattle(StoreInfo& rival, const data::RallyData& battle, const RamenRecipe& ramen,
                        int rating) {
  return Make(battle, ramen, rating, &rival);
}

}  // namespace brothwick
