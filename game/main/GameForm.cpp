/*
 * Runs the game's map frame by frame and decides whether time passes, keys are read or a window
 * opens. The present mode answers most of these questions; SetMode only lays the next one in
 * nextMode_, and ChangeMode installs it when the old one is no longer running. Update fades in
 * first, then settles what windows have left behind, lets time pass, and gives the mode its keys
 * last. Camera, pointer and picture all follow the player's mapFocus_.
 */
#include "game/main/GameForm.h"

#include "framework/app/Canvas.h"
#include "framework/app/touch/TouchEvent.h"
#include "game/data/ChipModel.h"
#include "game/data/Region.h"
#include "game/drawing/LibFpsBoost.h"
#include "game/main/modes/BranchMode.h"
#include "game/main/modes/BuildingMode.h"
#include "game/main/modes/FloorMode.h"
#include "game/main/modes/MainMode.h"
#include "game/main/modes/MapSelectMode.h"
#include "game/main/modes/MovingMode.h"
#include "game/main/modes/QueueMode.h"
#include "game/main/modes/RemovalMode.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "game/records/AppData.h"
#include "game/screens/story/LoginBonus.h"
#include "game/screens/system/MainMenu.h"
#include "game/screens/system/SaveGame.h"
#include "game/sound/SoundRequests.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {

GameForm::GameForm() : MyFormBase(FORMID_GAME) {}
GameForm::~GameForm() = default;

// LookRound only proposes a mode, so ChangeMode must install it before the picture is created,
// which at once asks the mode whether it builds.
bool GameForm::Init() {
  AppData& game = AppData::GetInstance();
  game.LoadSeason(game.date_.GetSeason());
  // Counted from zero, the first frame could already cost a second of bought speed in PassSecond.
  secondStart_ = host::Host::Get().GetClock().Elapsed();
  LookRound();
  ChangeMode();
  ShowMap(game.player_->mapFocus_);
  picture_.Create([this] { AimCamera(); }, [this] { return !IsCovered(); });
  return MyFormBase::Init();
}

bool GameForm::Finish() {
  picture_.Dispose();
  return true;
}

bool GameForm::Update() {
  AppData& game = AppData::GetInstance();
  PlayBgm(game.player_->GetRegion().music_);  // a window has its own
  // Six calls end here, five with true and the sixth with false; neither time nor keys count until
  // then.
  if (fadeFrame_ < kFadeFrames) return ++fadeFrame_ < kFadeFrames;
  isLed_ = false;
  // The counter rises in each frame that gets here, but the bonus is asked for only in the first.
  if (loopCounter_++ == 0 && Welcome()) return true;
  if (nextMode_) ChangeMode();                                // a window has chosen it
  if (pointer_.IsHeld() && !IsMapHeld()) pointer_.Release();  // or has taken the finger
  if (IsPushSoftLabel(SOFT_MENU)) {
    Remember();
    Push(MakeMainMenu());
    return true;
  }
  if (IsPushSoftLabel(SOFT_SAVE)) {
    Push(MakeSaveGame());
    return true;
  }
  if (IsPushSoftLabel(SOFT_MAP)) SetMode<MapSelectMode>();
  moonFrame_ = std::clamp(moonFrame_ + (game.date_.IsNightTime() ? 1 : -1), 0, kMoonFrames);
  if (mode_->IsMapInView()) game.UpdataPopup(GetPopupPlace());
  RememberRest();
  if (mode_->IsTimeRunning()) {
    mapNameFrame_ = std::min(mapNameFrame_ + 1, kMapNameFrames);
    PassSecond();
    // Asked before the ticks and again after them, so that IsAtRest needs a yes from both.
    wasQuiet_ = World::IsStoryTold();
    RunTicks();
    wasQuiet_ &= World::IsStoryTold();
  } else {
    World::MoveEffects();
  }
  // A tick may have opened a window. Then the mode gets no keys, and a mode chosen meanwhile waits
  // for a later call.
  if (!Active()) return true;
  mode_->Key();
  if (!Active()) Remember();  // the player has opened a window
  ChangeMode();
  return true;
}

// Who comes back on another day gets a few medals. They are saved together with the day, so no game
// has them twice.
bool GameForm::Welcome() {
  AppData& game = AppData::GetInstance();
  constexpr int kPassMedals = 20;
  int medals = game.player_->TakeLoginBonus(game.settings_.forgivenDays);
  if (medals == 0) return false;
  // The window is told the sum: 25 for a bonus of 5.
  if (BillingManager::GetInstance().HasGoods(ITEM_SUBSCRIPTION)) {
    game.player_->AddMedal(MEDAL_ADD_BOOT, kPassMedals);
    medals += kPassMedals;
  }
  Push(MakeLoginBonus(medals));
  return true;
}

ShopMap& GameForm::GetMap() {
  const Player& player = Player::GetInstance();
  return *player.GetMap(player.mapFocus_);
}

// The street's camera rests on the main shop, that of the lane may go round.
void GameForm::AimCamera() {
  constexpr int kFar = 60;
  const GameView& view = GameView::GetInstance();
  const Size window{view.GetGameWidth(), view.GetGameHeight() - MapCamera::VIEW_Y};
  const ShopMap& map = GetMap();
  if (map.IsMainShop()) {
    const bool hasButtons = Player::GetInstance().CheckEventFlag(FLAG_OPEN_CREATE);
    camera_.SetScene({.map = map.GetMainShopView(window),
                      .window = window,
                      .covered = hasButtons ? StoreShortcut::kWidth : 0});
  } else {
    // A window that leads the camera may show the whole lane, until the next full Update clears
    // the flag.
    const auto extent = isLed_ ? ShopMap::Extent::WholeMap : ShopMap::Extent::OpenArea;
    camera_.SetScene({map.GetLaneView(extent), window, kFar});
  }
}

// The focus comes first, because AimCamera and GetMap read it. The pointer works on the map's own
// cursor, so each map keeps its place.
void GameForm::ShowMap(int map) {
  Player::GetInstance().mapFocus_ = map;
  AimCamera();
  pointer_.SetMap(GetMap().cursor_);
}

// Without the flag, a place beyond the open part of the lane would be pulled back to its edge.
void GameForm::LookAt(Point place, int scale) {
  isLed_ = true;
  AimCamera();
  camera_.SetScale(scale);
  pointer_.SetCursor(place);
}

// Setting the counter to zero brings in the map's name, which ShowMap alone doesn't do.
void GameForm::ShowOtherMap() {
  const bool isStreet = Player::GetInstance().mapFocus_ == ShopMap::MODE_MAIN;
  ShowMap(isStreet ? ShopMap::MODE_MUSEUM : ShopMap::MODE_MAIN);
  mapNameFrame_ = 0;
}

// A mode may end itself, so the next one waits until it has returned.
void GameForm::ChangeMode() {
  if (nextMode_) {
    Lib::InitFpsBoost();  // in some of them time stands still, which isn't slow
    // This destroys the old mode, so the picture must have the new one before it draws again.
    mode_ = std::move(nextMode_);
    pointer_.SetAiming(mode_->IsBuildState());
    picture_.SetMode(mode_);
  }
  const MapMode::SoftKeys keys = mode_->GetSoftKeys();
  SetSoftLabel(keys.left, keys.right);
}

void GameForm::LookRound() { SetMode<MainMode>(); }

void GameForm::BuildMode(data::ChipModel& model) {
  if (model.IsFloor()) {
    SetMode<FloorMode>(model);
  } else {
    SetMode<BuildingMode>(model);
  }
}
void GameForm::StoreBuildMode(data::StoreData& kind) { SetMode<BranchMode>(kind); }
void GameForm::DestructMode() { SetMode<RemovalMode>(); }
void GameForm::ReplaceMode() { SetMode<MovingMode>(); }
void GameForm::AddWaitFloorMode(StoreInfo& branch) {
  SetMode<QueueMode>(branch, QueueMode::Branch::Old);
}

}  // namespace brothwick
