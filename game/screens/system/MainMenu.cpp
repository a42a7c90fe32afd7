/*
 * Runs a row of five buttons and the window of the chosen one, which is held in form.inner_ as a
 * form within this form. Keys and touches change MenuWork::focus; ProMenu then sees that it
 * differs from MenuWork::shown and has ShowWindow replace the window. A window that is itself a
 * menu is run in place, while another stays a preview until a key or a tap makes OpenWindow hand
 * it over and close the menu. A tap on a locked button goes through MenuWork::padlock to
 * ExplainPadlock instead.
 */
#include "game/screens/system/MainMenu.h"

#include "framework/app/touch/TouchEvent.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/player/Player.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/system/CreateMenu.h"
#include "game/screens/system/MainSubMenu.h"
#include "game/screens/system/Padlock.h"
#include "game/screens/system/SaveGame.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// From the left; also their pictures.
enum Button : int { kBuild, kCreate, kManage, kItems, kSystem, kButtons };
// Buttons 2, 3 and 4 become the sub menus 0, 1 and 2. kBuild and kCreate would give negative
// values, so callers have to sort them out first.
SubMenu GetSubMenu(int button) { return static_cast<SubMenu>(button - kManage); }

constexpr int kStep = 48, kHeight = 40, kLift = 6;  // of the buttons

constexpr int kNone = -1;

struct MenuWork : ScreenWork {
  // The button that is wanted. It differs from shown just until ProMenu has swapped the window.
  int focus = kManage;
  int shown = kManage;    // the button whose window is open
  int frame = 0;          // since it has opened
  int way = 1;            // from which side it came
  int rise = 0;           // frames since the menu has opened
  bool isTapped = false;  // the window, where it has to be opened for that
  int padlock = kNone;    // the locked button that was tapped
};

// Before that it is locked.
std::optional<EventFlag> GetFlag(int button) {
  // A button without a flag is never locked, which holds for the three on the right.
  switch (button) {
    case kBuild: return FLAG_MAP_CHANGE;
    case kCreate: return FLAG_OPEN_CREATE;
    default: return {};
  }
}

bool IsOpen(int button) {
  const auto flag = GetFlag(button);
  return !flag || Player::GetInstance().CheckEventFlag(*flag);
}

// For the last three buttons this asks the overload for SubMenu, whose rows check their own locks;
// the first two have to be checked here.
bool IsNew(int button) {
  switch (button) {
    case kBuild: return IsOpen(button) && HasNewBuildings();
    case kCreate: return IsOpen(button) && HasNewToCook();
    default: return IsNew(GetSubMenu(button));
  }
}

// Where soft keys lie over the game and leave too little room, the buttons stand on them.
int GetBottom() {
  const GameView& view = GameView::GetInstance();
  return view.GetGameHeight() - view.GetLift(kButtons * kStep);
}
// What is left for a window between the status bar and the buttons, with kLift more for the chosen
// button, which stands higher.
int GetRoom() { return GetBottom() - kHeight - kLift - StatusBar::kHeight; }

Ref<SubForm> MakeWindow(int button) {
  switch (button) {
    case kBuild: return MakeBuildMenu();
    case kCreate: return MakeCreateMenu();
    default: return MakeSubMenu(GetSubMenu(button), GetRoom());
  }
}

void ShowWindow(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  // Has to be worked out before shown is overwritten: going from button 3 to 1 gives -1, and the
  // new window slides in from the left.
  work.way = work.focus < work.shown ? -1 : 1;
  work.shown = work.focus;
  work.frame = 0;
  work.isTapped = false;
  if (form.inner_) form.inner_->Finish();
  form.inner_ = MakeWindow(work.focus);
  form.inner_->Enter(form);
}

// Opens where there is something to do: before the first rank there is little to manage.
void InitMenu(SubForm& form) {
  // kSystem is the last resort because it has no flag and so is open from the start.
  form.GetWork<MenuWork>().focus = Player::GetInstance().CheckEventFlag(FLAG_RANK_BONUS) ? kManage
                                   : IsOpen(kCreate)                                     ? kCreate
                                                                                         : kSystem;
  ShowWindow(form);
}

void MoveFocus(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  // The create window may use left and right for itself first; the focus moves only when it has no
  // use for them.
  if (work.shown == kCreate && MoveAcross(*form.inner_)) return;
  // Goes on past locked buttons with the same key press: with kCreate locked and kBuild open,
  // right leads from 0 over 1 to 2.
  do {
    if (!SubForm::MoveByKeys(work.focus, kButtons, KEY_LEFT, KEY_RIGHT)) return;
  } while (!IsOpen(work.focus));
}

// One that is no menu itself needs all keys: it takes the place of this one.
void OpenWindow(SubForm& form) {
  // The exchange takes the window out of this form before it is pushed, so that it has one place
  // only. Afterwards form.inner_ is null, and the rest of the frame must not use it.
  form.Push(std::exchange(form.inner_, nullptr));
  form.Pop();
}

void RunWindow(SubForm& form) {
  // Left and right are missing here because they choose between the buttons.
  constexpr int kKeys = KEY_SELECT | KEY_UP | KEY_DOWN;
  SubForm& window = *form.inner_;
  if (window.IsMenu()) {
    window.Update();
    if (window.GetProcessMode() == FormBase::MODE_FINISH) form.Pop();
  } else if (form.GetWork<MenuWork>().isTapped || IsPushKey(kKeys)) {
    OpenWindow(form);
  } else {
    // A preview is not updated; just its list goes on moving, so that it can be pulled by a
    // finger.
    window.list_.Frame();
  }
}

void ProMenu(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  work.frame++;
  work.rise++;
  // Cleared while it is read, so that one tap explains the lock once. The rest of the frame is
  // skipped then.
  if (const int button = std::exchange(work.padlock, kNone); button != kNone) {
    return ExplainPadlock(GetFlag(button));
  }
  MoveFocus(form);
  // Catches a focus moved by keys as well as one that a touch has written through GetField. It
  // comes before RunWindow, so that a key never reaches the window of the button just left.
  if (work.focus != work.shown) ShowWindow(form);
  if (IsPushSoftLabel(SOFT_SAVE)) {
    form.Push(MakeSaveGame());
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else {
    RunWindow(form);
  }
}

void DrawButton(SubForm& form, Graphics& g, int button, Point foot) {
  const MenuWork& work = form.GetWork<MenuWork>();
  enum Face { kLocked, kNormal, kChosen };
  Face face = kLocked;
  if (IsOpen(button)) {
    // DrawMenu puts the foot kLift below the bottom line in the end. A locked button stays there,
    // an open one stands on the line, and the chosen one rises 6 above it within two frames.
    foot.Y -= kLift;
    face = kNormal;
    if (button == work.focus) {
      foot.Y -= Graph::Easing(0, kLift, 2, std::min(work.frame, 2), 100);
      face = kChosen;
    }
  }
  const Sprite sprite = Lib::GetSprite(RESWINDOW_SEB_MAIN_MENU, face);
  const Rect area{foot.X + sprite.x, foot.Y + sprite.y, sprite.width, sprite.height};
  // The pictures of the buttons lie side by side in the order of Button, while the face has
  // already picked the sprite.
  g.DrawImage(Lib::GetImage(RESWINDOW_SEB_MAIN_MENU, sprite), area.X, area.Y,
              sprite.u + button * sprite.width, sprite.v, sprite.width, sprite.height);
  if (face == kLocked) {
    return form.AddTouch(
        g, area,
        TouchCommand::Click(GameView::VALUE_MODE | button, TouchCommand::Reach::Exact,
                            TouchCommand::Hint::Hidden));
  }
  if (IsNew(button)) Lib::DrawSeb(g, foot.X - 14, foot.Y - 41, RESWINDOW_SEB_MENU_NEW);
  // A finger that pulls a list along may come here.
  if (form.inner_->list_.IsHeld()) return;
  form.AddTouch(g, area, TouchCommand::Enter(GameView::VALUE_FOCUS | button));
}

void DrawMenu(SubForm& form, Graphics& g) {
  constexpr int kFrames = 3, kSunk = 27;  // at first
  const MenuWork& work = form.GetWork<MenuWork>();
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), bottom = GetBottom();
  const int covered = view.GetGameHeight() - bottom + kHeight + kLift;
  const int slide = Graph::Easing(width, 0, kFrames, std::min(work.frame, kFrames), 100);
  // Half the difference between what is covered above and below moves a window from the middle of
  // the screen to the middle of the free room.
  form.inner_->DrawInside(g, {work.way * slide, (StatusBar::kHeight - covered) / 2});
  const int sunk = Graph::Easing(kSunk, kLift, kFrames, std::min(work.rise, kFrames), 100);
  for (int button = 0; button < kButtons; button++) {
    // Puts the middle button at the centre: the offsets are -96, -48, 0, 48 and 96.
    const int x = width / 2 + (2 * button - kButtons + 1) * kStep / 2;
    DrawButton(form, g, button, {x, bottom + sunk});
  }
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  MenuWork& work = form.GetWork<MenuWork>();
  return value == GameView::VALUE_FOCUS  ? &work.focus
         : value == GameView::VALUE_MODE ? &work.padlock
                                         : nullptr;
}

// The window answers. Whoever taps one of its entries or tabs wants to go inside.
bool Touch(SubForm& form, const TouchEvent& event) {
  // Drops the low 16 bits, which hold the entry, and leaves the kind of touch to compare.
  const int value = event.component->value & ~0xFFFF;
  if (event.type == TouchEvent::TYPE_CLICK &&
      (value == GameView::VALUE_SELECT || value == GameView::VALUE_TAB)) {
    form.GetWork<MenuWork>().isTapped = true;
  }
  return !form.inner_->OnTouchEvent(event);
}

const ScreenOps kMainMenu{.type = TYPE_MAIN_MENU,
                          .leftKey = SOFT_SAVE,
                          .rightKey = SOFT_MODORU,
                          .isMenu = true,
                          .init = InitMenu,
                          .pro = ProMenu,
                          .draw = DrawMenu,
                          .getField = GetField,
                          .touch = Touch};

}  // namespace

Ref<SubForm> MakeMainMenu() { return MakeRef<SubForm>(kMainMenu); }

}  // namespace brothwick
