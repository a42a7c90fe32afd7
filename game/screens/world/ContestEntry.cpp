/*
 * Leafs through the open contest levels and enters the company for the one that is confirmed. The
 * levels are fetched once, when the form is made, and page_ picks the current one for the keys and
 * the drawing alike. SELECT only pushes a question; ProEntry takes the answer in a later call, and
 * a yes leads to Enter, which closes the form.
 */
#include "game/screens/world/ContestEntry.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/player/Contesting.h"
#include "game/records/AppData.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using data::Contest;

struct EntryWork : ScreenWork {
  Vector<Ptr<Contest::Block>> levels;

  // Indexes without a check of its own: the list must not be empty, and page_ has to stay below
  // its size.
  const Contest::Block& GetLevel(const SubForm& form) const { return *levels[form.page_]; }
};

void Enter(SubForm& form, const Contest::Block& level) {
  AppData& game = AppData::GetInstance();
  // Old popups go first; the other way round, the new message would be removed with them.
  game.RemoveAllPopup();
  game.AddPopup(Language::LT(u"<0>に応募しました", level.GetContestName()));
  EventDriver::Tell([&] { Contesting::Enter(level); });
  form.Pop();
}

void ProEntry(SubForm& form) {
  const EntryWork& work = form.GetWork<EntryWork>();
  if (form.loopCounter_ == 1) EventDriver::ExeTutorial(data::EV_ENTER_CONTEST_1);
  // The answer comes before the keys. A yes returns at once, so page_ can't move in the same call,
  // and the level entered is the one that the question named.
  if (form.TakeAnswer() == kYes) return Enter(form, work.GetLevel(form));
  SubForm::MoveByKeys(form.page_, work.levels.Size(), KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    form.Push(Language::LT(u"<co=25,25,255><0></co>に<br>応募しますか",
                           work.GetLevel(form).GetContestName()),
              BUTTONSTR_HAI_IIE);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

constexpr int kMiddle = 116;  // of the window
constexpr Rect kBox{12, 38, 208, 148};

// What the company has reached, and what it takes.
void DrawResults(Graphics& g, const Contest::Block& level) {
  // A negative value stands for none and is passed on as an empty optional. Rows are 19 apart: row
  // 2 lies at 38 + 5 + 38 = 81.
  const auto draw = [&](StringView label, int row, int value, ContestBoxColor color,
                        ContestUnit unit) {
    DrawContestBox(g, label, kBox.X + 62, kBox.Y + 5 + 19 * row,
                   value < 0 ? std::nullopt : std::optional(value), color, unit);
  };
  draw(u"現在のスコア", 0, Contesting::GetScore(level), ContestBoxColor::Orange,
       ContestUnit::Points);
  draw(u"優勝ライン", 1, level.clearPoint_, ContestBoxColor::Orange, ContestUnit::Points);
  draw(u"前回のスコア", 2, level.oldPoint_, ContestBoxColor::Blue, ContestUnit::Points);
  draw(u"前回の順位", 3, level.oldRank_, ContestBoxColor::Blue, ContestUnit::Rank);
}

void DrawExplanation(Graphics& g, StringView text) {
  constexpr Rect kPlate{kBox.X + 7, kBox.Y + 84, 193, 36};
  DrawCornerBox(g, kPlate, RESWINDOW_SEB_BOX_CORNER, {0xE58A47, 0xFFD079, 0xFFF9CC});
  TextLayout::Draw(g, text, kPlate.X + 5, kPlate.Y + 3, kPlate.Width - 10, kPlate.Height - 6,
                   COLOR_FONT_BROWN, 4, Graphics::kCenter);
}

void DrawPrize(Graphics& g, const Contest::Block& level) {
  constexpr int kY = kBox.Y + 127, kX = kBox.X + 140;
  Lib::DrawFitting(g, u"優勝賞品", kBox.X + 14, kY, 80, Graphics::kTopLeft, COLOR_FONT_BLUE);
  // The prize isn't kept in the level but in the event that follows a victory. If there is no such
  // event, the heading stands alone.
  const Ptr<const data::FixEvent> victory = DataTables::GetInstance().GetEvent(level.clearEvent_);
  if (!victory) return;
  // Only one prize is shown: the first that is money, points or medals ends the method, and
  // rewards of other types before it are passed over.
  for (const Get& prize : victory->GetRewards()) {
    switch (prize.type) {
      case Get::TYPE_MONEY:
        return Lib::DrawCommaNum(g, prize.num, kX, kY + 2, Graphics::ANCHOR_CENTER, {.unit = true});
      case Get::TYPE_POINT: return Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, prize.num, kX, kY);
      case Get::TYPE_MEDAL: return Lib::DrawTokens(g, Lib::TOKEN_MEDAL, prize.num, kX, kY);
      default: break;
    }
  }
}

void DrawEntry(SubForm& form, Graphics& g) {
  const EntryWork& work = form.GetWork<EntryWork>();
  const Contest::Block& level = work.GetLevel(form);
  DrawTallWindow(form, g, u"コンテスト選択", {form.page_, work.levels.Size()});
  Lib::DrawFitting(g, level.GetTitle(), kMiddle, 23, kBox.Width, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  Lib::DrawBox(g, kBox);
  level.Draw(g, kBox.X + 5, kBox.Y + 7);
  DrawResults(g, level);
  // The explanation belongs to the type of contest, so levels with the same typeID_ share it.
  DrawExplanation(g, DataTables::GetInstance().contestList_[level.typeID_]->explain_);
  DrawPrize(g, level);
  DrawSelectBox(form, g, u"応募する", kMiddle, kBox.Bottom() + 5);
}

const ScreenOps kContestEntry{
    .type = TYPE_CONTEST_SELECT, .rightKey = SOFT_MODORU, .pro = ProEntry, .draw = DrawEntry};

}  // namespace

Ref<SubForm> MakeContestEntry() {
  Ref<SubForm> form = MakeRef<SubForm>(kContestEntry);
  form->GetWork<EntryWork>().levels = Contesting::GetOpenLevels();
  return form;
}

}  // namespace brothwick
