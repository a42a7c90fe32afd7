/*
 * Shows what the next grade asks for and brings, and lets the player apply for it. MakeGradeExam
 * measures once what the company has reached; the rows of terms and the colour of the button are
 * drawn from those numbers. Apply doesn't use them but asks the player itself, then puts the price
 * to him, and only his consent leads to the new grade and closes the form.
 */
#include "game/screens/world/GradeExam.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/GradeReview.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/screens/company/CompanyInfo.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using data::GradeReview;

constexpr StringView kTitle = u"段位審査";

// What the company has reached doesn't change while the window is open.
struct ExamWork : ScreenWork {
  // Indexed by GradeReview::Term, the same number that stands first in each term of a grade.
  std::array<int, GradeReview::TERM_END> reached{};

  bool IsReady(const GradeReview& grade) const {
    // A term is a pair: which count, and how much of it is needed. With {2, 50}, a reached[2] of
    // 50 is enough and 49 isn't. A grade without terms counts as ready.
    return std::ranges::all_of(
        grade.term_, [&](const Array<int>& term) { return reached.at(term[0]) >= term[1]; });
  }
};

void Apply(SubForm& form, const GradeReview& grade) {
  Player& player = Player::GetInstance();
  // Money is looked at before the terms, so who lacks both hears of the money first. Each refusal
  // returns before the question about paying.
  if (player.GetMoney() < grade.cost_) return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  if (!player.IsCharengeGradeRank()) return form.Push(u"条件を満たしていません");
  const Price price{.money = grade.cost_};
  form.AskToPay(SubForm::SayQuestion(kTitle, price), price, [&] {
    EventDriver::Tell([&] { player.PassGradeExam(); });
    form.Pop();
  });
}

void ProExam(SubForm& form) {
  if (IsPushKey(KEY_SELECT)) {
    // Can rely on a next grade: MakeGradeExam makes no form without one, and passing the exam
    // closes it.
    Apply(form, *Player::GetInstance().GetCharengeGradeRank());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_INFO)) {
    form.Push(MakeCompanyInfo());
  }
}

constexpr int kMiddle = 116;  // of the window
constexpr Rect kBox{17, 40, 198, 146};

void DrawTerm(Graphics& g, const Array<int>& term, int reached, int y) {
  constexpr int kRight = kBox.Right() - 43;
  // Its Y is no place in the window but an offset from the row's y, added when the box is drawn.
  constexpr Rect kCheck{kBox.Right() - 31, -4, 19, 19};
  // Has to agree with IsReady, where reaching the exact number is enough too; otherwise every row
  // could be ticked beside a grey button.
  const bool isMet = reached >= term[1];
  const GradeReview::TermText& counted = GradeReview::TERM_LIST[term[0]];
  // Number and unit are joined by a tab and fill <0> and <1>, so one helper serves both the
  // reached and the needed amount.
  const auto count = [&](StringView text, int value) {
    return Language::LT(text, Lib::Comma(value) + u'\t' + Language::LT(counted.unit));
  };
  Lib::DrawFitting(g, counted.name, kBox.X + 12, y - 5, 140, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, count(u"いま<0><1>", reached), kBox.X + 12, y + 8, 70, Graphics::kTopLeft,
                   isMet ? 0xFF2F8A2F : 0xFFC8342C);
  Lib::DrawFitting(g, count(u"<0><1>以上", term[1]), kRight, y + 8, 70, Graphics::ANCHOR_RIGHT,
                   COLOR_FONT_BLACK);
  Lib::DrawBox(g, {kCheck.X, y + kCheck.Y, kCheck.Width, kCheck.Height},
               std::array{0x878B91, 0xFFFFFF});
  Lib::DrawSeb(g, kCheck.X + 3, y - 1, RESWINDOW_SEB_GRADE_TERM, isMet ? 0 : 1);
}

void DrawPrize(Graphics& g, const Get& prize, int x, int y) {
  if (prize.type == Get::TYPE_POINT) {
    return Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, prize.num, x, y);
  }
  if (prize.type == Get::TYPE_MEDAL) {
    return Lib::DrawTokens(g, Lib::TOKEN_MEDAL, prize.num, x, y);
  }
  // Other prizes are shown by the icon of the goods with their number. If no goods belong to type
  // and index, the place stays empty.
  if (const auto goods = DataTables::GetInstance().GetGoods(prize.type, prize.index)) {
    goods->DrawIcon(g, x - 25, y - 4);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, prize.num, x + 5, y + 6);
  }
}

// What the grade brings, side by side.
void DrawPrizes(Graphics& g, const GradeReview& grade) {
  constexpr Rect kPlate{kBox.X + 6, kBox.Bottom() - 33, kBox.Width - 12, 30};
  const Ptr<const data::FixEvent> event = DataTables::GetInstance().GetEvent(grade.endEvent_);
  if (!event) return;
  const Vector<Get> prizes = event->GetRewards();
  Lib::DrawBox(g, kPlate);
  for (int i = 0; i < prizes.Size(); i++) {
    // Each prize gets the middle of an equal share of the plate. With two prizes on a plate at 23
    // that is 186 wide, they stand at 23 + 186 / 4 = 69 and 23 + 558 / 4 = 162. Without prizes the
    // loop never runs, so nothing is divided by zero.
    const int middle = kPlate.X + kPlate.Width * (2 * i + 1) / (2 * prizes.Size());
    DrawPrize(g, prizes[i], middle, kPlate.Y + 5);
  }
}

// With its price on it.
void DrawButton(SubForm& form, Graphics& g, const GradeReview& grade, bool isReady) {
  constexpr int kY = kBox.Bottom() + 4;
  DrawSelectBox(form, g, Language::LT(u"<0>で昇段申請する", SayPrice(grade.cost_)), kMiddle, kY,
                isReady ? ButtonState::Chosen : ButtonState::Off);
  // A grey one can be touched as well: it says why it is grey.
  if (isReady) return;
  form.AddTouch(g, {kBox.X, kY, kBox.Width, 19},
                TouchCommand::Click(0, TouchCommand::Reach::Wide, TouchCommand::Hint::Hidden));
}

void DrawExam(SubForm& form, Graphics& g) {
  constexpr int kHeading = 25, kStep = 26;
  const ExamWork& work = form.GetWork<ExamWork>();
  const Player& player = Player::GetInstance();
  const Ptr<const GradeReview> grade = player.GetCharengeGradeRank();
  if (!grade) return;  // the last one has just been reached
  DrawTallWindow(form, g, kTitle);
  Lib::DrawName(g, player.saveName_, kBox.X + 14, kHeading, 110);
  Lib::DrawFitting(g, grade->name_, kBox.Right() - 12, kHeading, 70, Graphics::ANCHOR_RIGHT,
                   COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  Lib::DrawSeb(g, kMiddle - 55, 66, RESWINDOW_SEB_GRADE_ORNAMENT);
  Lib::DrawFitting(g, u"昇段条件", kMiddle, 49, 60, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  // Rows start at 75, 101 and 127. A fourth would begin at 153, where the plate of prizes has its
  // upper edge, so more terms need another layout.
  int y = 75;
  for (const Array<int>& term : grade->term_) {
    DrawTerm(g, term, work.reached.at(term[0]), y);
    y += kStep;
  }
  DrawPrizes(g, *grade);
  // Decides only how the button looks and whether the extra touch area is added; whether the exam
  // may be taken is settled in Apply.
  DrawButton(form, g, *grade, work.IsReady(*grade));
}

const ScreenOps kGradeExam{.type = TYPE_GRADE_REVIEW,
                           .leftKey = SOFT_INFO,
                           .rightKey = SOFT_MODORU,
                           .pro = ProExam,
                           .draw = DrawExam};

}  // namespace

Ref<SubForm> MakeGradeExam() {
  const Player& player = Player::GetInstance();
  // With no grade left, a plain message takes the place of the form, so the caller gets something
  // to show in either case.
  if (!player.GetCharengeGradeRank()) return MakeDialog(u"これ以上昇段できません");
  Ref<SubForm> form = MakeRef<SubForm>(kGradeExam);
  ExamWork& work = form->GetWork<ExamWork>();
  const data::GameProgress progress = player.GetProgress();
  for (int term = 0; term < GradeReview::TERM_END; term++) {
    // Each count is filled from the same progress, so the rows fit together and needn't be worked
    // out again for each drawing.
    work.reached[term] = GradeReview::GetReached(static_cast<GradeReview::Term>(term), progress);
  }
  return form;
}

}  // namespace brothwick
