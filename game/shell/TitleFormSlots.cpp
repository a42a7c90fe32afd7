/*
 * Lets the player pick a saved game, load or delete it, or begin a new one in its slot. The chosen
 * game and the focused button last from frame to frame: MoveInSlots changes them, ChooseInSlots
 * acts on them. A new game passes through questions and a form of its own, whose result
 * UpdateSlots picks up afterwards. Loading and starting meet in Play, which replaces the title
 * with the game.
 */
#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/main/GameForm.h"
#include "game/records/AppData.h"
#include "game/screens/system/SaveGame.h"
#include "game/screens/system/StartGame.h"
#include "game/shell/TitleForm.h"
#include "game/surface/GameView.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

// The saved games on the title.

namespace brothwick {
namespace {

constexpr Size kWindow{198, 151};
constexpr Size kButton{81, 28};
constexpr int kButtonStep = 116;

}  // namespace

bool TitleForm::IsSaved(const SaveSlot& slot) const {
  return AppData::GetInstance().FindGame(slot).has_value();
}

bool TitleForm::IsInUse(int slot) const {
  return IsSaved({slot, SaveKind::Manual}) || IsSaved({slot, SaveKind::Auto});
}

void TitleForm::UpdateSlots() {
  // Taken out at the first call after OpenStartGame, so the result is looked at once. This counts
  // on the title not being updated while the pushed form is open.
  if (const Ref<SubForm> prepared = std::exchange(startGame_, nullptr)) StartGame(*prepared);
  MoveInSlots();
  if (IsPushKey(KEY_SELECT)) {
    ChooseInSlots();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    ChangeState(STATE_MENU);
  }
}

void TitleForm::MoveInSlots() {
  // From below: the buttons, what the player has saved, and what was interrupted, if anything was.
  enum Row { kButtons, kManual, kAuto };
  const int rows = IsSaved({slot_.number, SaveKind::Auto}) ? 3 : 2;
  // Rows count upwards, so the interrupted game is row 2, which exists only when there are three.
  int row = page_ != kNoButton ? kButtons : slot_.kind == SaveKind::Manual ? kManual : kAuto;
  if (MoveByKeys(row, rows, KEY_DOWN, KEY_UP)) {
    page_ = row == kButtons ? kFromStart : kNoButton;
    if (row != kButtons) slot_.kind = row == kManual ? SaveKind::Manual : SaveKind::Auto;
  }
  if (page_ == kNoButton) {
    if (MoveByKeys(slot_.number, SaveSlot::kCount, KEY_LEFT, KEY_RIGHT)) {
      slot_ = AppData::GetInstance().GetLatestSlot(slot_.number);
    }
  } else if (Canvas::GetInstance().CheckKeyRepeat(KEY_LEFT | KEY_RIGHT)) {
    page_ = page_ == kFromStart ? kDelete : kFromStart;
  }
  if (!IsSaved({slot_.number, SaveKind::Auto})) slot_.kind = SaveKind::Manual;
}

void TitleForm::ChooseInSlots() {
  constexpr StringView kWarning = u"今のセーブデータは<br>消えてしまいます";
  // The focus leaves the buttons before anything happens, so it is back on the saved games after a
  // question.
  const int button = std::exchange(page_, kNoButton);
  if (button == kDelete) {
    if (IsSaved(slot_)) Ask(kWarning, [this] { Delete(); });
  } else if (button != kFromStart && IsSaved(slot_)) {
    Play([this] { AppData::GetInstance().LoadGame(slot_); }, u"ロードに失敗しました");
  } else if (IsInUse(slot_.number)) {
    // Also reached from an empty manual place below an interrupted game: there is nothing to load,
    // but the slot is in use, so the player is warned.
    Ask(kWarning, [this] { AskForTakeData(); });
  } else {
    AskForTakeData();
  }
}

// Who has finished a game may go on with what it has left. What that costs him he hears while he
// can still go back.
void TitleForm::AskForTakeData() {
  if (!AppData::GetInstance().IsTakeData()) return OpenStartGame();
  const auto warn = [this] {
    constexpr StringView kOk = u"";
    Push(u"古顔は、お給料も一人前。<br>育てた具は、お値段も。<br>最初は、具なしが吉です", kOk,
         kYes);
    // Stored directly, since this window is no yes-or-no question. ObeyAnswer has already moved
    // the old callbacks out, so this one survives the call and does not replace the function that
    // is running.
    onYes_ = [this] { OpenStartGame(Legacy::Taken); };
  };
  Ask(u"引継データを使用しますか", warn, [this] { OpenStartGame(); });
}

void TitleForm::OpenStartGame(Legacy legacy) {
  startGame_ = MakeStartGame(slot_.number, legacy == Legacy::Taken);
  Push(startGame_);
}

void TitleForm::StartGame(SubForm& prepared) {
  if (prepared.GetResult() < 1) return;
  // A reference is enough: UpdateSlots holds the form until this returns, and Play calls its
  // function at once.
  const GameStart& start = prepared.GetWork<StartGameWork>().start;
  Play([&] { AppData::GetInstance().NewGame(start); }, u"ゲーム開始に失敗しました");
}

void TitleForm::Delete() {
  try {
    AppData::GetInstance().DeleteGame(slot_);
  } catch (const std::exception& error) {
    Log::Error(u"The game is still there", error);
    Push(ExplainLostSave(error));
  }
}

// The game is loaded or made first: if that throws, the form is not changed and the title stays,
// with the reason in a window. A MivraException brings its own text, any other failure shows the
// one passed in.
void TitleForm::Play(const std::function<void()>& start, StringView failure) {
  try {
    start();
    GetFormManager()->ChangeCurrentForm(MakeRef<GameForm>());
  } catch (const std::exception& error) {
    Log::Error(u"The title goes on", error);
    const auto* reason = dynamic_cast<const MivraException*>(&error);
    Push(reason ? reason->DisplayMessage() : failure);
  }
}

void TitleForm::DrawSlots(Graphics& g) {
  const GameView& view = GameView::GetInstance();
  const int lift = view.GetLift(kButtonStep + kButton.Width);
  DrawWindow(g, kWindow, {0, -lift}, u"セーブスロット", {slot_.number, SaveSlot::kCount});
  const int middle = kWindow.Width / 2;
  const StringView what = !IsSaved(slot_)                  ? u"はじめから"
                          : slot_.kind == SaveKind::Manual ? u"セーブデータを読込"
                                                           : u"中断データから再開";
  g.DrawString(what, middle, 24, Graphics::ANCHOR_CENTER, 0xFF3C64C8);
  DrawSlot(g, SaveKind::Auto);
  DrawSlot(g, SaveKind::Manual);
  g.DrawString(u"データを選択してください", middle, 132, Graphics::ANCHOR_CENTER, 0xFF3F6B36);
  // The buttons stand outside the window and count from the origin again. At a width of 240 their
  // centres lie at 120 - 58 = 62 and 120 + 58 = 178.
  g.SetOrigin(0, 0);
  const Point row{view.GetGameWidth() / 2, view.GetGameHeight() - 32 - lift};
  DrawSlotButton(g, u"はじめから", {row.X - kButtonStep / 2, row.Y}, kFromStart);
  DrawSlotButton(g, u"削除する", {row.X + kButtonStep / 2, row.Y}, kDelete);
}

void TitleForm::DrawSlot(Graphics& g, SaveKind kind) {
  const bool isManual = kind == SaveKind::Manual, isChosen = kind == slot_.kind;
  const Rect box{8, isManual ? 86 : 40, 181, 41};
  Lib::DrawBox(g, box);
  const auto game = AppData::GetInstance().FindGame({slot_.number, kind});
  if (isChosen) {
    const Rect mark{box.X + 50, box.Y + (game ? 5 : 13), 94, 14};
    Lib::Fill(g, 0xC8C8FF, mark);
    // The mark stays while a button has the focus, to show which game it concerns. Only the finger
    // goes.
    if (page_ == kNoButton) {
      Lib::DrawSeb(g, mark.Right() + 8, mark.Y + 7, RESCOM_SEB_FINGER_L, draw_);
    }
  }
  Lib::DrawSeb(g, box.X + 10, box.Y + (game ? 6 : 15), RESCOM_SEB_SAVELOAD, isManual ? 0 : 1);
  const int middle = box.X + 97, y = box.Y + 14;
  if (game) {
    DrawSavedGame(g, *game, box.Y);
  } else if (isManual) {
    g.DrawString(u"空きスロット", middle, y, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  } else {
    Lib::FillAlpha(g, 0x000000, box);
    g.DrawString(u"中断データなし", middle, y, Graphics::ANCHOR_CENTER, Graphics::WHITE);
    // Leaves before the touch area is added, so an absent interrupted game cannot be touched. An
    // empty manual place can, to begin a game there.
    return;
  }
  GameView::AddTouch(g, GameView::ID_DLGSEL, box, GameView::Join(GameView::VALUE_SELECT, isManual));
}

void TitleForm::DrawSavedGame(Graphics& g, const SaveSummary& game, int y) const {
  const auto pad = [](int number, char16_t padding) {
    return StringUtil::FormatString(JString::ValueOf(number), 2, padding);
  };
  // Tabs separate the values for <0> to <3>. Each is padded to two places: month 3 gets a space,
  // minute 5 a zero.
  const String date = pad(game.year, u' ') + u"\t" + pad(game.month, u' ') + u"\t" +
                      pad(game.hour, u'0') + u"\t" + pad(game.minute, u'0');
  Lib::DrawFitting(g, game.name, 105, y + 6, 94, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  g.DrawString(TextFormat::Create(u"10,,+2"), Language::LT(u"<0>年<1>月 <2>:<3>", date), 13, y + 23,
               Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.DrawString(Lib::YEN(game.money), 180, y + 23, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

void TitleForm::DrawSlotButton(Graphics& g, StringView text, Point top, Page page) {
  const Rect area{top.X - kButton.Width / 2, top.Y, kButton.Width, kButton.Height};
  std::array box{0x333434, 0xC4ECFF, 0x2296CD};
  int outline = 0x1F6180;
  if (page == page_) {
    box = {0x333434, 0xFFE9A8, 0xF0862A};
    outline = 0x9A4A10;
  }
  // Comes after the focus colours and overrides two of them, so a delete button with nothing to
  // delete looks different even when focused.
  if (page == kDelete && !IsSaved(slot_)) {
    box.back() = 0xA39E95;
    outline = 0x76716A;
  }
  Lib::DrawBox(g, area, box);
  Lib::SetGraphicsColor(g, Graphics::WHITE);
  g.DrawStringBold(text, top.X, area.Y + area.Height / 2, outline | Graphics::BLACK,
                   Graphics::kCenter);
  GameView::AddTouch(g, GameView::ID_DLGSEL, area, GameView::Join(GameView::VALUE_PAGE, page));
}

}  // namespace brothwick
