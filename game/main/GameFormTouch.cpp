#include "framework/app/Canvas.h"
#include "framework/app/IApplication.h"
#include "framework/app/touch/TouchEvent.h"
#include "game/forms/SubForm.h"
#include "game/main/GameForm.h"
#include "game/main/modes/MapSelectMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/world/RivalInfo.h"

namespace brothwick {

// Fingers on the map. Everything else that can be touched presses keys or sets values.
bool GameForm::OnTouchEvent(const TouchEvent& event) {
  if (const Ptr<FormBase> window = GetInner()) return window->OnTouchEvent(event);
  if (event.component->id != GameView::ID_CAMERA) return true;
  if (IsEcho(event)) return false;
  const Point place = camera_.ToMap({event.x, event.y});
  switch (event.type) {
    case TouchEvent::TYPE_DOWN:
      pointer_.TouchDown(event);
      pointer_.Grab(mode_->TouchDown(place));
      break;
    case TouchEvent::TYPE_GRID_DRAG: pointer_.TouchDrag(event); break;
    case TouchEvent::TYPE_CLICK:
      if (pointer_.IsTap() && mode_->Tap(place)) Canvas::GetInstance().KeyClick(KEY_SELECT);
      break;
    case TouchEvent::TYPE_UP:
    case TouchEvent::TYPE_CANCEL: pointer_.TouchUp(event); break;
    case TouchEvent::TYPE_PINCH: pointer_.Pinch(event.pinch); break;
    default: break;
  }
  return false;
}

// Whoever clicks through a talk would send the camera away with the last click. A new touch begins
// with "down", and without it nothing is held.
bool GameForm::IsEcho(const TouchEvent& event) const {
  const bool isTap = event.type == TouchEvent::TYPE_DOWN || event.type == TouchEvent::TYPE_CLICK;
  return isTap && IApplication::GetCurrentApp()->GetTotalFrames() - returnFrame_ < kEcho;
}

Ptr<FormBase> GameForm::GetInner() const { return mode_ ? mode_->GetWindow() : nullptr; }

bool GameForm::IsMapHeld() { return GameView::GetInstance().CheckFirstTouch(GameView::ID_CAMERA); }

int GameForm::GetTouchValue(int type, int index) {
  const Ptr<FormBase> window = GetInner();
  return window ? window->GetTouchValue(type, index) : MyFormBase::GetTouchValue(type, index);
}

void GameForm::SetTouchValue(int type, int value) {
  switch (type & ~0xFFFF) {
    case GameView::VALUE_MAP_CHANGE: return ChooseMap(value);
    case GameView::VALUE_STORE_SELECT: return OpenRival(value);
    default: return MyFormBase::SetTouchValue(type, value);
  }
}

// A first tap on a map shows it, the second one stays there.
void GameForm::ChooseMap(int map) {
  if (map == MapSelectMode::kNoMap) {
    Push(u"この町に店はありません。<br>引っ越すときは<br>メニューの「経営」へ");
  } else if (map == Player::GetInstance().mapFocus_) {
    LookRound();
  } else {
    ShowMap(map);
  }
}

// He may have left since his button was drawn.
void GameForm::OpenRival(int store) {
  const Vector<Ref<StoreInfo>>& stores = GetMap().stores_;
  if (stores.HasIndex(store) && stores[store]->IsEnemyStore()) Push(MakeRivalInfo(*stores[store]));
}

}  // namespace brothwick
