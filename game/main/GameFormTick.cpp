#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "game/drawing/LibFpsBoost.h"
#include "game/main/GameForm.h"
#include "game/main/WorldScreens.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/system/SaveGame.h"
#include "game/sound/SoundRequests.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {

// How many ticks a frame runs: more when the player wants it, and at night, when there is little to
// see.
int GameForm::GetTickCount() const {
  const AppData& game = AppData::GetInstance();
  Lib::CheckFpsBoost();
  int ticks = Lib::GetFpsSkipNum();
  if (mode_->IsTimeFast()) ticks += (game.settings_.speed == 1) + game.player_->IsHighSpeedMode();
  if (game.date_.IsNightTime()) ticks += game.people_.IsHumanCustomerHomeState() ? 8 : 4;
  return ticks;
}

// Ends when a window opens.
void GameForm::RunTicks() {
  const Ref<FormBase> self = FormManagerBase::GetInstance()->GetTopForm();
  const int ticks = GetTickCount();
  for (int tick = 0; tick < ticks; tick++) {
    Show(World::Tick(tick));
    if (FormManagerBase::GetInstance()->GetTopForm() != self) return;
  }
}

void GameForm::Show(const World::Happened& happened) {
  AppData& game = AppData::GetInstance();
  if (happened.seasonBegins) game.LoadSeason(game.date_.GetSeason());
  if (happened.nightBegins) PlayJingle(RESSND_SE_NIGHT);
  if (happened.dayBegins) PlayJingle(RESSND_SE_MORNING);
  bool isSaveDue = false;  // a month, or the years that count, are over
  for (const WorldScene& scene : happened.scenes) {
    Push(MakeWorldScreen(scene));
    isSaveDue |= std::holds_alternative<MonthEndScene>(scene) ||
                 std::holds_alternative<ClearPointScene>(scene);
  }
  // Below all of these windows, and whatever opens out of them: it comes last.
  if (isSaveDue) Push(MakeAutoSave());
}

// Not before the map has come out of the dark, nor while the story goes on.
bool GameForm::IsAtRest() const {
  const int frame = IApplication::GetCurrentApp()->GetTotalFrames();
  return mode_ && mode_->IsTimeRunning() && frame - restFrame_ <= 1 && wasQuiet_;
}

// A window may have chosen the next mode, and that has begun already.
void GameForm::Remember() const {
  const auto& mode = nextMode_ ? nextMode_ : mode_;
  if (mode && !mode->IsHalfDone()) AppData::GetInstance().Remember();
}

// So that the player who is thrown out of a window goes on from here. It takes some milliseconds,
// and so is done when he has come back from one, and every hour.
void GameForm::RememberRest() {
  const int frame = IApplication::GetCurrentApp()->GetTotalFrames();
  const int hour = AppData::GetInstance().date_.GetHour();
  const int last = std::exchange(restFrame_, frame);
  const bool wasAway = frame - last > 1;
  if (wasAway && last >= 0) returnFrame_ = frame;
  if (std::exchange(restHour_, hour) != hour || wasAway) Remember();
}

// Bought speed lasts for seconds of the player's own time.
void GameForm::PassSecond() {
  constexpr int kSecond = 1000;
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  if (now - secondStart_ <= kSecond) return;
  secondStart_ = now;
  if (mode_->IsTimeFast()) AppData::GetInstance().player_->PassHighSpeedSecond();
}

}  // namespace brothwick
