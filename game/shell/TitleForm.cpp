/*
 * Runs the title in two states, the menu and the saved games, once its picture has come together.
 * Update moves the picture on, then obeys the answer to a question, and lets the current state
 * read the keys only when there was none. Ask leaves callbacks behind, which ObeyAnswer runs in a
 * later frame. Keys and touches change the same fields, from which Draw marks the choice.
 */
#include "game/shell/TitleForm.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"
#include "game/screens/system/HighScore.h"
#include "game/screens/system/LanguageForm.h"
#include "game/screens/system/Settings.h"
#include "game/shell/FormManager.h"
#include "game/sound/SoundRequests.h"
#include "game/surface/GamePad.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// The two buttons of the menu, side by side.
constexpr Size kFrame{107, 31};
constexpr int kStep = 115;
constexpr int kMenuWidth = kStep + kFrame.Width;

}  // namespace

Ref<FormBase> MakeTitleForm() { return MakeRef<TitleForm>(); }

bool TitleForm::Init() {
  AppData& game = AppData::GetInstance();
  game.CloseGame();
  picture_.Load();
  slot_ = game.GetLatestSlot();
  SoundRequests::GetInstance().SetVolumes(game.GetVolumes());
  PlayBgm(RESSND_BGM_TITLE_INTRO);
  ChangeState(STATE_MENU);
  return MyFormBase::Init();
}

// The player has seen which version he has.
bool TitleForm::Finish() {
  GamePad::GetInstance().HideVersion();
  return true;
}

// The soft labels change together with the state, as UpdateMenu and UpdateSlots each wait for
// their own.
void TitleForm::ChangeState(State state) {
  state_ = state;
  state == STATE_MENU ? SetSoftLabel(SOFT_SETTEI, SOFT_SYURYOU)
                      : SetSoftLabel(SOFT_NONE, SOFT_MODORU);
}

bool TitleForm::Update() {
  picture_.Frame();
  if (Canvas::GetInstance().CheckKeyRepeat(KEY_SOFT1 | KEY_SOFT2)) {
    picture_.Finish();  // and obey at once
  }
  if (!picture_.IsFinished()) {
    // This press only ends the picture. The menu is not read in the same frame, so it cannot also
    // start a game.
    if (IsPushKey(KEY_SELECT)) picture_.Finish();
  } else if (!ObeyAnswer()) {
    state_ == STATE_MENU ? UpdateMenu() : UpdateSlots();
  }
  return true;
}

void TitleForm::Ask(StringView question, std::function<void()> onYes, std::function<void()> onNo) {
  Push(question, BUTTONSTR_HAI_IIE, onNo ? kYes : kNo);
  onYes_ = std::move(onYes);
  onNo_ = std::move(onNo);
}

// Takes both callbacks out before running either, because one may ask the next question and store
// new ones, as AskForTakeData does. Returns true for any answer, which keeps Update from reading
// the keys in that frame.
bool TitleForm::ObeyAnswer() {
  const std::optional<int> answer = TakeAnswer();
  const std::function<void()> onYes = std::exchange(onYes_, {}), onNo = std::exchange(onNo_, {});
  if (answer == kYes) onYes();
  if (answer == kNo && onNo) onNo();
  return answer.has_value();
}

// Its window opens for those whom support has told how: they hold a key for five seconds.
void TitleForm::WaitForSupport() {
  const bool isHeld = Canvas::GetInstance().CheckKeyState(KEY_POUND);
  supportFrames_ = isHeld ? supportFrames_ + 1 : 0;
  const auto& makeSupport = Outside::Get().makeSupport;
  // Tests for equality, so that one long hold opens the window once. Letting go sets the count
  // back to 0.
  if (makeSupport && supportFrames_ == 5 * FormManager::kFramesPerSecond) Push(makeSupport({}));
}

void TitleForm::UpdateMenu() {
  WaitForSupport();
  if (Canvas::GetInstance().CheckKeyRepeat(KEY_LEFT | KEY_RIGHT)) {
    // With two entries, left and right come to the same: 0 becomes 1, and 1 becomes 0.
    selMenu_ = (selMenu_ + 1) % MENU_END;
  } else if (IsPushSoftLabel(SOFT_SYURYOU)) {
    if (Outside::AskToQuit()) return;
    Ask(u"ゲームを終了します", [this] { GetFormManager()->RemoveAllForms(); });
  } else if (IsPushSoftLabel(SOFT_SETTEI)) {
    Push(MakeSettings());
  } else if (IsPushKey(KEY_1)) {
    Push(MakeRef<LanguageForm>());
  } else if (IsPushKey(KEY_SELECT)) {
    selMenu_ == MENU_START ? ChangeState(STATE_SAVESLOT) : Push(MakeHighScore());
  }
}

void TitleForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  picture_.Draw(g, GameView::GetInstance().GetLift(kMenuWidth));
  if (!Active()) return;  // a window in front of another one would be a muddle
  if (!picture_.IsFinished()) {
    GameView::AddTouch(GameView::ID_KEYCLICK);
  } else if (state_ == STATE_MENU) {
    DrawMenu(g);
  } else {
    DrawSlots(g);
  }
}

void TitleForm::DrawMenu(Graphics& g) {
  constexpr StringView kTexts[MENU_END] = {u"ゲーム開始", u"ハイスコア"};
  const GameView& view = GameView::GetInstance();
  const int y = view.GetGameHeight() - 42 - view.GetLift(kMenuWidth);
  for (int i = 0; i < MENU_END; i++) {
    // The factors -1 and 1 put the frames half a step left and right of the centre: a width of 240
    // gives 120 - 57 - 53 = 10 and 120 + 57 - 53 = 124.
    const int x = view.GetGameWidth() / 2 + (2 * i - 1) * kStep / 2 - kFrame.Width / 2;
    picture_.DrawMenuFrame(g, x, y, i == selMenu_);
    g.PushFont(g.GetFont().Bold());
    Lib::DrawFitting(g, Language::LT(kTexts[i]), x + kFrame.Width / 2, y + 9, kFrame.Width - 16,
                     Graphics::kTopCenter, COLOR_FONT_BLACK);
    g.PopFont();
    GameView::AddTouch(g, GameView::ID_DLGSEL, Rect{x, y, kFrame.Width, kFrame.Height},
                       GameView::VALUE_SELMENU | i);
  }
  LanguageForm::DrawButton(g);
}

// Manual counts as 1 and Auto as 0, the same numbers that DrawSlot puts into its touch areas.
int TitleForm::GetTouchValue(int type, int /*index*/) {
  switch (type) {
    case GameView::VALUE_SELECT: return slot_.kind == SaveKind::Manual;
    case GameView::VALUE_SELMENU: return selMenu_;
    case GameView::VALUE_PAGE: return page_;
    default: return 0;
  }
}

// Choosing a saved game takes the focus from the buttons. Choosing a button leaves the saved game
// as it is, because the button acts on it.
void TitleForm::SetTouchValue(int type, int value) {
  switch (type) {
    case GameView::VALUE_SELECT:
      slot_.kind = value == 0 ? SaveKind::Auto : SaveKind::Manual;
      page_ = kNoButton;
      break;
    case GameView::VALUE_SELMENU: selMenu_ = value; break;
    case GameView::VALUE_PAGE: page_ = value; break;
  }
}

}  // namespace brothwick
