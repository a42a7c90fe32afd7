/*
 * Shows the player's book of ramen as a list and hands one of them to the Laboratory. kBook moves
 * through the list, and kCommands offers what can be done with the ramen at select_. A yield takes
 * more than one run: Execute only asks, and ProCommands calls Analyze once the answer is yes. Both
 * steps read the player's own list and not a copy, so after an analysis the selection and the step
 * go back to the start.
 */
#include "game/screens/ramen/RamenAnalysis.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/company/AddExp.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/ramen/AnalysisShow.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/story/EventDriver.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

enum Step : int { kBook, kCommands };
enum Page : int { kSold, kValues, kPages };
// The first three are cast to Laboratory::Yield in Analyze, so they have to keep its order. The
// rest, from kDetail on, yield nothing and get no hint. DrawCommands lists its choices in this
// order, too.
enum Command : int { kPoints, kExp, kFortune, kDetail, kTakeOff, kCommandEnd };

struct CommandWork : ScreenWork {
  int focus = kPoints;
};

constexpr int kRow = 22, kRowsInView = 5;

// This is the live list: an analysis changes it, so indexes and references into it must not be
// kept across one.
const Vector<Ref<RamenRecipe>>& GetBook() { return Player::GetInstance().ramenRecipe_; }

void GoToTop(SubForm& form) {
  form.select_ = 0;
  form.list_.Reset({.visible = kRowsInView, .step = kRow});
}

void InitAnalysis(SubForm& form) {
  GoToTop(form);
  Player::GetInstance().EventFlagOn(FLAG_FIND_ANALYSIS);
}

void Analyze(SubForm& form) {
  // The Ref is held here because the analysis takes the ramen out of the book, while the show
  // still needs it.
  const Ref<RamenRecipe> ramen = GetBook()[form.select_];
  const auto yield = static_cast<Laboratory::Yield>(form.GetWork<CommandWork>().focus);
  const Laboratory::Result result = Laboratory::Analyze(ramen, yield);
  form.Push(MakeAnalysisShow(ramen, result));
  // Only experience has a second form for its amount, and a failed analysis skips it.
  if (yield == Laboratory::EXPERIENCE && !result.HasFailed()) {
    form.Push(MakeAddExp(result.amount));
  }
  // The book gets shorter: with 3 ramen and select_ at 2, only places 0 and 1 remain. So the
  // selection goes to the top, and the step leaves kCommands, where drawing looks up the ramen at
  // select_. ProAnalysis sees to a book that is now empty.
  GoToTop(form);
  form.GoTo(kBook);
}

void Execute(SubForm& form, RamenRecipe& ramen) {
  // Details and taking off toppings are done at once. Each yield ends in a question instead, whose
  // answer ProCommands picks up later, and focus has to stay as it is until then.
  const int command = form.GetWork<CommandWork>().focus;
  if (command == kDetail) {
    const data::Bowl& bowl = Player::GetInstance().GetMainShopInfo().GetBowl();
    form.Push(MakeRamenDetail({{GetBook()[form.select_], nullptr}}, 0, bowl));
  } else if (command == kTakeOff) {
    Laboratory::TakeOffToppings(ramen);
    form.Push(Language::LT(u"<0>の<br>トッピングを全て外しました", ramen.GetName()));
    form.GoTo(kBook);
  } else if (Laboratory::HasRareTopping(ramen)) {
    // A ramen with a rare topping gets this question in place of the one below, not both in a row.
    form.Push(u"お店で<co=255,0,0>購入できないﾄｯﾋﾟﾝｸﾞ</co>が<br>含まれていますが<br>解析しますか",
              BUTTONSTR_HAI_IIE, kNo);
  } else {
    form.Push(Language::LT(u"<co=25,25,255><0></co>は<br>解析するとなくなります<br>解析しますか",
                           ramen.GetName()),
              BUTTONSTR_HAI_IIE, kNo);
  }
}

void ProList(SubForm& form) {
  form.SetSoftLabel(SOFT_KIRIKAE, SOFT_MODORU);
  form.list_.MoveByKeys(form.select_, GetBook().Size());
  if (IsPushKey(KEY_SELECT)) {
    // Each opening starts at the points, not at the command used last.
    form.GetWork<CommandWork>().focus = kPoints;
    form.GoTo(kCommands);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    form.page_ = (form.page_ + 1) % kPages;
  }
}

void ProCommands(SubForm& form) {
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  // The answer comes before the keys, as a key could move focus away from the yield that the
  // player has agreed to. Any other answer leaves the commands open.
  if (form.TakeAnswer() == kYes) return Analyze(form);
  SubForm::MoveByKeys(form.GetWork<CommandWork>().focus, kCommandEnd, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    Execute(form, *GetBook()[form.select_]);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kBook);
  }
}

void ProAnalysis(SubForm& form) {
  // Checked in each run, so it also catches the moment when the last ramen has been used up. The
  // steps below can rely on a book with something in it.
  if (GetBook().IsEmpty()) {
    EventDriver::ExeTutorial(data::EV_NO_USE_RAMEN);
    return form.Pop();
  }
  form.processStep_ == kBook ? ProList(form) : ProCommands(form);
}

void DrawRow(SubForm& form, Graphics& g, const RamenRecipe& ramen, const Rect& row, bool isChosen) {
  constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};
  const int y = row.Y + 5;
  if (isChosen) FillChosenRow(g, row);
  DrawRecipeIcon(g, row.X + 3, row.Y + 3, RecipeKind::Ramen);
  // The values need two columns, ending at 152 and 190, so the name gets 92 pixels there and not
  // the 130 it has beside the sales.
  DrawRamenName(form, g, ramen.GetName(), {row.X + 22, y}, form.page_ == kValues ? 92 : 130,
                isChosen);
  if (form.page_ == kValues) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.GetTaste(Rivals::Ignored), row.X + 152,
                      y + 2, kRight);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.GetCharm(Rivals::Ignored), row.X + 190,
                      y + 2, kRight);
  } else {
    const String sold = Language::LT(u"<0>回", JString::ValueOf(ramen.buyCount_));
    Lib::DrawFitting(g, sold, row.X + 190, y, 64, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  }
}

void DrawBook(SubForm& form, Graphics& g) {
  constexpr Size kWindow{222, 183};
  constexpr Rect kBox{9, 38, 204, 121}, kList{13, 44, 196, kRowsInView * kRow};
  constexpr int kHeaderY = 24;
  const auto& book = GetBook();
  form.DrawWindow(g, kWindow, {}, u"所持ラーメン一覧");
  const auto head = [&](StringView text, int x, int width) {
    Lib::DrawFitting(g, Language::LT(text), x, kHeaderY, width, Graphics::ANCHOR_CENTER,
                     COLOR_FONT_BLACK);
  };
  head(u"名前", 84, 90);
  if (form.page_ == kValues) {
    head(u"味", 156, 36);
    head(u"魅力", 194, 36);
  } else {
    head(u"売れた回数", 174, 76);
  }
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(
      g, kList, book.Size(), TouchCommand::Hint::Shown,
      [&](int i, const Rect& row) { DrawRow(form, g, *book[i], row, i == form.select_); });
  if (form.processStep_ == kBook) DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, book.Size());
  g.DrawString(Language::LT(u"タッチで選択"), kWindow.Width / 2, 163, Graphics::ANCHOR_CENTER,
               COLOR_FONT_BLACK);
}

// What the professor expects of it.
String GetHint(const RamenRecipe& ramen, int command) {
  // This one is the same for each ramen, while the hints below go by its evaluation for experience
  // or for points.
  if (command == kFortune) return Language::LT(u"なんのｱｲﾃﾑになるかお楽しみじゃ");
  const bool isExp = command == kExp;
  const String what = isExp ? Language::LT(u"経験値") : Player::GetPointName();
  switch (ramen.GetAnalysPointEvaluation(isExp ? RamenRecipe::ANALYSIS_EXP
                                               : RamenRecipe::ANALYSIS_POINT)) {
    case 0: return Language::LT(u"失敗しそうじゃ…");
    case 1: return Language::LT(u"<0>がわずかにとれそうじゃ", what);
    case 2: return Language::LT(u"<0>がたくさんとれそうじゃ！", what);
    // Stands for each evaluation beyond 2.
    default: return Language::LT(u"これはすごいことになりそうじゃ!!");
  }
}

void DrawCommands(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  const int focus = form.GetWork<CommandWork>().focus;
  const Choice choices[] = {{Language::LT(u"<0>ｹﾞｯﾄ", Player::GetPointName())},
                            {Language::LT(u"経験値ｹﾞｯﾄ")},
                            {Language::LT(u"おみくじ解析")},
                            {Language::LT(u"このﾗｰﾒﾝの詳細")},
                            {Language::LT(u"ﾄｯﾋﾟﾝｸﾞをはずす")}};
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  constexpr int kWidth = 204;  // of the hint below them
  const Rect box =
      DrawSubCommandBox(form, g, Language::LT(u"解析選択"), choices, focus, GameView::VALUE_2,
                        TouchCommand::Hint::Hidden, GameView::GetInstance().GetLift(kWidth) / 2);
  Lib::DrawSeb(g, box.X + 3, box.Y + 35, RESCOM_SEB_RESEARCH_POINT_ICON, Lib::TOKEN_SOUL_POINT);
  Lib::DrawSeb(g, box.X + 11, box.Y + 81, RESGAME_SEB_EXP_STARS, 2);
  if (focus >= kDetail) return;
  const int middle = box.X + box.Width / 2, left = middle - kWidth / 2, y = box.Bottom() + 3;
  Lib::DrawSeb(g, left + 18, y, RESWINDOW_SEB_DOCTOR, form.loopCounter_);
  DrawMiniBox(g, left, y, kWidth);
  Lib::DrawFitting(g, GetHint(ramen, focus), middle, y + 3, kWidth - 8, Graphics::ANCHOR_CENTER,
                   COLOR_FONT_BLACK);
}

void DrawAnalysis(SubForm& form, Graphics& g) {
  DrawBook(form, g);
  if (form.processStep_ == kCommands) DrawCommands(form, g, *GetBook()[form.select_]);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  // The command box is drawn with VALUE_2, so a touch in it moves the same focus as the keys.
  return value == GameView::VALUE_2 ? &form.GetWork<CommandWork>().focus : nullptr;
}

const ScreenOps kRamenAnalysis{.type = TYPE_RAMEN_ANALYSIS,
                               .leftKey = SOFT_KIRIKAE,
                               .rightKey = SOFT_MODORU,
                               .init = InitAnalysis,
                               .pro = ProAnalysis,
                               .draw = DrawAnalysis,
                               .getField = GetField};

}  // namespace

Ref<SubForm> MakeRamenAnalysis() { return MakeRef<SubForm>(kRamenAnalysis); }

bool IsLaboratoryNew() {
  const Player& player = Player::GetInstance();
  // The first flag says that it is open; InitAnalysis sets the second one, so a single visit ends
  // this.
  return player.CheckEventFlag(FLAG_OPEN_ANALYSIS) && !player.CheckEventFlag(FLAG_FIND_ANALYSIS);
}

}  // namespace brothwick
