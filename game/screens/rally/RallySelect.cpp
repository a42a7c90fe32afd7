/*
 * Lets the player leaf through the rallies open to the company, one page for each, and sends him
 * with a ramen into the one he picks. Make puts the list into the window's RallyWork, and from
 * then on ProRallies and DrawRallies share page_, tab_ and select_ of the form. Entering is a
 * round trip: ChooseRamen pushes the list of ramen and keeps hold of it in the work, and a later
 * step of ProRallies finds it there, reads the choice and calls Enter. Grade and money are asked
 * about on both legs, because the rally can change in between.
 */
#include "game/screens/rally/RallySelect.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/data/RallyData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/player/Rallying.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/rally/RallyScreen.h"
#include "game/screens/ramen/RallyRamenList.h"
#include "game/screens/story/EventDriver.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;
using data::EnemyStoreModel;
using data::RallyData;

// With LookOnly the select key closes the window, and the line at its foot names the cost without
// being a button.
enum class Mode { LookOnly, Enter };
// kJudges has to stay the last: MoveFocus numbers the judges on from it, and DrawRallies draws
// them in its default case.
enum Tab : int { kOverview, kRivals, kJudges };  // the chosen judge is the window's select_

struct RallyWork : ScreenWork {
  Vector<Ptr<RallyData>> rallies;
  Mode mode = Mode::LookOnly;
  // Null while no choice of a ramen is under way, which is how TakeRamen tells that nothing has
  // come back.
  Ref<SubForm> ramen;  // from which one is chosen

  // Does not check page_, so an empty list must be turned away before this is called, as
  // ProRallies and DrawRallies do.
  RallyData& GetRally(const SubForm& form) const { return *rallies[form.page_]; }
};

// It is the middle of kBox as well: 9 + 214 / 2.
constexpr int kMiddle = 116;  // of the window
constexpr Rect kBox{9, 57, 214, 127};

// Looks at LowGrade alone, so a rally that is merely too expensive still counts as one with the
// grade.
bool HasGrade(const RallyData& rally) {
  return Rallying::Check(rally) != Rallying::Result::LowGrade;
}
String SayGrade(const RallyData& rally) {
  return Language::LT(u"<0>以上必要です", Player::GetGradeName(rally.gradeRank_));
}

// Says what is missing. False when it is nothing.
bool IsRefused(SubForm& form, const RallyData& rally, Rallying::Result result) {
  if (result == Rallying::Result::LowGrade) form.Push(SayGrade(rally));
  if (result == Rallying::Result::TooExpensive) form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  // Any result but Done refuses, even one for which no message is pushed above.
  return result != Rallying::Result::Done;
}

// Checks before the list opens, so that nobody picks a ramen for a rally that would turn him away.
void ChooseRamen(SubForm& form) {
  RallyWork& work = form.GetWork<RallyWork>();
  const RallyData& rally = work.GetRally(form);
  if (IsRefused(form, rally, Rallying::Check(rally))) return;
  EventDriver::ExeTutorial(data::EV_RALLY_ENTRY_SELECT_RAMEN);
  // All rallies go along and not just this one, for the player can leaf on in there. The index
  // that comes back counts in the same list.
  work.ramen = MakeRallyRamenList(work.rallies, form.page_);
  form.Push(work.ramen);
}

// Asks again instead of relying on ChooseRamen, whose check was for the page shown then. This may
// be another rally.
void Enter(SubForm& form, RallyData& rally, const RallyChoice& choice) {
  if (IsRefused(form, rally, Rallying::Enter(rally))) return;
  SubForm::RemoveAllMenuForms();
  form.Push(MakeRally(rally, *choice.ramen, choice.rating));
  form.Pop();
}

// Back from the ramen. The player may have leafed on to another rally there. False when he has
// chosen none.
bool TakeRamen(SubForm& form) {
  RallyWork& work = form.GetWork<RallyWork>();
  // Emptying the field makes the choice count once: the next step finds null and goes on to the
  // keys. The local reference keeps the list alive until its choice has been read.
  const Ref<SubForm> closed = std::exchange(work.ramen, nullptr);
  if (!closed) return false;
  const RallyChoice choice = GetRallyChoice(*closed);
  // Taken over before the test for a ramen, so the page follows the player's leafing even when he
  // comes back without one.
  form.page_ = choice.rally;
  if (!choice.ramen) return false;
  Enter(form, work.GetRally(form), choice);
  // Also true when Enter has refused, which ends the step in ProRallies before any key is read.
  return true;
}

// Up and down lead through the tabs, and on the last one from judge to judge.
void MoveFocus(SubForm& form) {
  const RallyWork& work = form.GetWork<RallyWork>();
  SubForm::MoveByKeys(form.page_, work.rallies.Size(), KEY_LEFT, KEY_RIGHT);
  const int judges = work.GetRally(form).guest_.Size();
  // The page just opened may have fewer judges: with select_ at 3 and two judges here, it becomes
  // 1.
  form.select_ = std::min(form.select_, judges - 1);
  // Tabs and judges form one row of places: 0 and 1 are the first two tabs, and from 2 on each
  // place is a judge. With three judges the places run from 0 to 4.
  int place = form.tab_ == kJudges ? kJudges + form.select_ : form.tab_;
  if (!SubForm::MoveByKeys(place, kJudges + judges, KEY_UP, KEY_DOWN)) return;
  // Splits the place again: 3 is tab 2 with judge 1, while 1 is tab 1 with judge 0. Leaving the
  // judges upwards thus resets the choice to the first one.
  form.tab_ = std::min<int>(place, kJudges);
  form.select_ = std::max(place - kJudges, 0);
}

void ProRallies(SubForm& form) {
  const RallyWork& work = form.GetWork<RallyWork>();
  if (work.rallies.IsEmpty()) {
    form.Push(u"参加できる大会がありません");
    return form.Pop();
  }
  // Comes before the keys, so a ramen just chosen is dealt with before anything can move the page.
  if (TakeRamen(form)) return;
  MoveFocus(form);
  if (IsPushSoftLabel(SOFT_MODORU)) return form.Pop();
  if (!IsPushKey(KEY_SELECT)) return;
  work.mode == Mode::Enter ? ChooseRamen(form) : form.Pop();
}

// rivals_ holds indexes into the table of stores. The place is the one in the line-up, by which
// rivalsRank_ is read too, and has to be below the length of rivals_.
const EnemyStoreModel& GetRival(const RallyData& rally, int place) {
  return *DataTables::GetInstance().enemyStoreList_[rally.rivals_[place]];
}

void DrawRank(Graphics& g, Point corner, int rank) {
  const Rect plate{corner.X, corner.Y, 47, 13};
  Lib::DrawBox(g, plate, std::array{0xFFCC00, 0xFF8000});
  Lib::DrawSeb(g, plate.X + 2, plate.Y + 2, RESGAME_SEB_RANK);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE_2, rank, plate.X + 34, plate.Y + 2,
                    {.anchor = Graphics::ANCHOR_CENTER});
}

// ---- The overview: who competes, for what, and what it is about

// A text, for in small windows the strokes of a picture of it would run together.
void DrawRivalMark(Graphics& g, Point corner) {
  constexpr StringView kMark = u"宿敵";
  // The plate is measured from the text, with 3 to spare on either side, so it fits whatever width
  // the font gives.
  const Rect plate{corner.X, corner.Y, g.StringWidth(kMark) + 6, 16};
  Lib::DrawBox(g, plate, std::array{0x2A1A2E, 0x47306B});
  g.DrawString(kMark, plate.X + 3, plate.Y + 2, Graphics::kTopLeft, Graphics::WHITE);
}

void DrawLineUp(Graphics& g, const SubForm& form, const RallyData& rally) {
  constexpr int kStep = 53;
  constexpr Rect kStage{13, 61, 206, 44};
  const int count = rally.rivals_.Length();
  constexpr Rect kHall = Lib::Inset(kStage, 1);
  Lib::Outline(g, 0x59C2FC, kStage);
  // The picture of the hall starts left of the stage and above it. The clip cuts it to the inside
  // of the outline and is lifted before the owners are drawn, so that they may stick out.
  g.PushClipRect(kHall.X, kHall.Y, kHall.Width, kHall.Height);
  Lib::DrawSeb(g, kMiddle - 120, kHall.Y - 14, RESRALLY_BACK);
  g.PopClip();
  for (int i = 0; i < count; i++) {
    // Centres the row for any number of rivals: two stand at 90 and 143, three at 63, 116 and 169.
    const Point foot{kMiddle + kStep * i - kStep * (count - 1) / 2, kStage.Bottom() - 11};
    const EnemyStoreModel& rival = GetRival(rally, i);
    // The glow goes first, so that the owner stands in front of it.
    if (rival.IsSuper()) {
      Lib::DrawSeb(g, foot.X, foot.Y, RESWINDOW_SEB_STRONG_GLOW, form.loopCounter_);
    }
    rival.DrawOwner(g, foot.X, foot.Y, form.loopCounter_, EnemyStoreModel::Side::Left);
    DrawRank(g, {foot.X - 23, foot.Y - 3}, rally.rivalsRank_[i]);
  }
  DrawRivalMark(g, {kStage.X + 2, kStage.Y + 2});
}

void DrawPrize(Graphics& g, const RallyData& rally) {
  constexpr Rect kPrize{101, 107, 118, 30};
  Lib::DrawSeb(g, 16, kPrize.Y + 7, RESWINDOW_SEB_PRIZE_CUP);
  // The caption may take 62 from 36 on and so ends at 98, just short of the prize's box at 101.
  Lib::DrawFitting(g, u"優勝賞品", 36, kPrize.Y + 9, 62, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawBox(g, kPrize, std::array{0xFDBF7D, 0xFFFFFF});
  rally.DrawPrize(g, kPrize.X + kPrize.Width / 2, kPrize.Y + 3);
}

void DrawExplanation(Graphics& g, const RallyData& rally) {
  constexpr Rect kText{13, 139, 206, 42};
  constexpr int kColor = 0xFF771907;
  DrawCornerBox(g, kText, RESWINDOW_SEB_BOX_CORNER, {0xFDBF7D, 0xFDEBC8, 0xFEFDE1});
  Lib::DrawFitting(g, rally.explain_, kMiddle, kText.Y + 6, kText.Width - 12, Graphics::kTopCenter,
                   kColor);
  // The line parts the explanation from the sponsor, who is set against the right edge below it.
  Lib::Fill(g, 0xFDBF7D, {kText.X + 6, kText.Y + 23, kText.Width - 12, 1});
  Lib::DrawFitting(g, u"～" + Language::LT(rally.sponsor_) + u"～", kText.Right() - 6, kText.Y + 26,
                   kText.Width - 12, Graphics::ANCHOR_RIGHT, kColor);
}

void DrawOverview(Graphics& g, const SubForm& form, const RallyData& rally) {
  DrawLineUp(g, form, rally);
  DrawPrize(g, rally);
  DrawExplanation(g, rally);
}

// ---- How strong the rivals are

void DrawStrength(Graphics& g, int x, int y, EnemyStoreModel::Param param, int value) {
  const String label = Language::LT(param == EnemyStoreModel::PARAM_FLAVOR ? u"人気" : u"ｶﾘｽﾏ");
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_RIVAL_PLATE, param);
  // The label gets what the digits leave: when GetNumWidth says 3, that is 53 - 24 = 29.
  const int room = 53 - 8 * Lib::GetNumWidth(value);
  Lib::DrawFitting(g, label, x + 19, y + 1, room, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, x + 75, y + 4,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawRivals(Graphics& g, const SubForm& form, const RallyData& rally) {
  constexpr int kStep = 41, kX = 13, kCard = 53;
  for (int i = 0; i < rally.rivals_.Length(); i++) {
    const EnemyStoreModel& rival = GetRival(rally, i);
    // The cards start at 60, 101 and 142, and the third ends at 181, still inside the box, which
    // ends at 184.
    const int y = kBox.Y + 3 + kStep * i;
    DrawBlueBox(g, {kX, y, 37, 39});
    rival.DrawOwner(g, kX + 18, y + 37, form.loopCounter_, EnemyStoreModel::Side::Left);
    Lib::DrawBox(g, {kCard, y, 166, 39}, std::array{0xFDBF7D, 0xFFFFFF});
    Lib::DrawFitting(g, rival.name_, kCard + 4, y + 4, 108, Graphics::kTopLeft, COLOR_FONT_BLACK);
    DrawRank(g, {kCard + 115, y + 3}, rally.rivalsRank_[i]);
    for (const auto param : {EnemyStoreModel::PARAM_FLAVOR, EnemyStoreModel::PARAM_CHARM}) {
      // The parameter's number doubles as the column: 0 would start at 56 and 1 at 138. A
      // parameter with a higher number would land beside the card.
      DrawStrength(g, kCard + 3 + 82 * param, y + 20, param, rival.GetRallyParam(param));
    }
  }
}

// ---- Who judges, and what counts for them

void DrawPanel(SubForm& form, Graphics& g, const RallyData& rally) {
  constexpr int kStep = 31, kStands = 20;
  for (int i = 0; i < rally.guest_.Size(); i++) {
    const RallyData::Guest& guest = rally.guest_[i];
    // Four cells reach from 59 to 183 and so fill the height of the box.
    const Rect cell{kBox.X + 2, kBox.Y + 2 + kStep * i, 32, kStep};
    // Filled before the figure is drawn, or it would cover the guest.
    if (i == form.select_) Lib::Fill(g, kChosenBack, cell);
    const Point foot{cell.X + cell.Width / 2, cell.Bottom() - 2};
    guest.GetModel().Draw(g, foot.X, foot.Y, {.seb = kStands});
    if (guest.kind == RallyData::Guest::SPECIAL) {
      Lib::DrawSeb(g, foot.X - 15, foot.Y - 7, RESWINDOW_SEB_SPECIAL_GUEST);
    }
    // The touch carries the judge's index, counted as select_ counts, so that fingers and keys
    // choose in the same way.
    form.AddTouch(g, cell, TouchCommand::Enter(GameView::Join(GameView::VALUE_SELECT, i)));
  }
}

void DrawWishes(Graphics& g, const RallyData& rally, const Customer& judge) {
  constexpr int kX = 47, kHeading = 93, kFirst = 106, kRow = 19;
  // kHis and kAll are the right edges of their columns, since the numbers are set flush right. The
  // headings are centred 13 to the left of them.
  constexpr int kHis = kX + 88, kAll = kX + 126, kWeight = kX + 132;
  g.PushFont(g.GetFont().Resize(10));
  Lib::DrawFitting(g, u"この人", kHis - 13, kHeading, 38, Graphics::kTopCenter, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, u"全員", kAll - 13, kHeading, 38, Graphics::kTopCenter, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, u"点数倍率", kWeight + 19, kHeading, 42, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  g.PopFont();
  for (int i = 0; i < PARAM_END; i++) {
    const int y = kFirst + kRow * i;
    // Average and weight belong to the rally as a whole and stay the same whichever judge is
    // chosen. Just the first column changes with him.
    const auto [average, weight] = rally.GetCustomerTaste(static_cast<RamenParam>(i));
    const auto drawWish = [&](int wish, int right) {
      // A wish of zero or less leaves its place empty instead of showing a 0.
      if (wish <= 0) return;
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, wish, right, y + 4,
                        {.anchor = Graphics::ANCHOR_RIGHT});
    };
    // The parameter's number also picks the frame of its icon and of its name, so both sheets have
    // to keep the order of RamenParam.
    Lib::DrawSeb(g, kX, y, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
    Lib::DrawSeb(g, kX + 37, y + 3, RESWINDOW_SEB_RA_MEN_STATE_FONT, i);
    drawWish(judge.GetShowRamenParam(i), kHis);
    drawWish(average, kAll);
    // Weight 1 is frame 0 of the sheet, and a parameter without weight gets no picture.
    if (weight > 0) Lib::DrawSeb(g, kWeight, y + 3, RESWINDOW_SEB_TASTE_WEIGHT, weight - 1);
  }
}

void DrawJudges(SubForm& form, Graphics& g, const RallyData& rally) {
  constexpr int kX = 46;
  const Customer& judge = rally.guest_[form.select_].GetModel();
  DrawPanel(form, g, rally);
  Lib::DrawFitting(g, judge.name_, 133, kBox.Y + 3, 170, Graphics::kTopCenter, COLOR_FONT_BLACK);
  Customer::DrawSoupBox(g, kX, kBox.Y + 17, judge.likeSoup_);
  Customer::DrawNoodlesBox(g, kX + 91, kBox.Y + 17, judge.GetLikeNoodlesStr());
  Lib::DrawSeb(g, kX + 82, kBox.Y + 20, RESWINDOW_SEB_FEATURE_PLUS);
  DrawWishes(g, rally, judge);
}

// Counts all that the company has entered.
void DrawHeading(SubForm& form, Graphics& g, RallyData& rally) {
  // The one to come is counted in: after four entries the heading says the fifth. As the entries
  // of all rallies are added up, the number is the same on every page.
  const int number = data::CountRallyEntries(DataTables::GetInstance().rallyList_) + 1;
  const String name =
      Language::LT(u"第<0>回 <1>", JString::ValueOf(number) + u"\t" + Language::LT(rally.name_));
  Lib::DrawFitting(g, name, kMiddle, 21, 160, Graphics::kTopCenter, COLOR_FONT_BROWN);
  form.DrawNew(g, rally.new_, 9, 21);
}

// The grade comes first, so its lack is told in either mode. A lack of money does not take the
// button away: pressing it then brings the message from IsRefused.
void DrawEntry(SubForm& form, Graphics& g, const RallyData& rally) {
  constexpr int kY = 189, kTextY = kY + 4;
  if (!HasGrade(rally)) {
    return Lib::DrawFitting(g, SayGrade(rally), kMiddle, kTextY, 200, Graphics::kTopCenter,
                            COLOR_FONT_RED);
  }
  if (form.GetWork<RallyWork>().mode == Mode::LookOnly) {
    return g.DrawString(Language::LT(u"挑戦費用 <0>Ｇ", Lib::Comma(rally.cost_)), kMiddle, kTextY,
                        Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  DrawSelectBox(form, g, Language::LT(u"<0>Ｇで挑戦する", SayPrice(rally.cost_, u"")), kMiddle, kY);
}

void DrawRallies(SubForm& form, Graphics& g) {
  // The captions stand in the order of Tab, for tab_ picks the one to highlight.
  constexpr TabCaption kTabs[] = {{u"大会"}, {u"ライバル"}, {u"お客の好み"}};
  const RallyWork& work = form.GetWork<RallyWork>();
  // Nothing is drawn without a rally, as there is no page to read. ProRallies then says so and
  // closes the window.
  if (work.rallies.IsEmpty()) return;
  RallyData& rally = work.GetRally(form);
  DrawTallWindow(form, g, work.mode == Mode::Enter ? u"出場闘技場選択" : u"大会情報",
                 {form.page_, work.rallies.Size()});
  DrawHeading(form, g, rally);
  Lib::DrawBox(g, kBox);
  DrawTabs(form, g, {kBox.X - 1, kBox.Y - 19}, kTabs, form.tab_);
  switch (form.tab_) {
    case kOverview: DrawOverview(g, form, rally); break;
    case kRivals: DrawRivals(g, form, rally); break;
    default: DrawJudges(form, g, rally);
  }
  DrawEntry(form, g, rally);
}

const ScreenOps kRallySelect{
    .type = TYPE_RALLY_SELECT, .rightKey = SOFT_MODORU, .pro = ProRallies, .draw = DrawRallies};

Ref<SubForm> Make(Mode mode, int shown) {
  ResourcePacks::GetInstance().LoadRally();
  Ref<SubForm> form = MakeRef<SubForm>(kRallySelect);
  RallyWork& work = form->GetWork<RallyWork>();
  // Gathered anew, although the callers have already searched a list of their own to find the
  // page. The index fits because GetOpenRallies keeps the order of the table.
  work.rallies = GetOpenRallies();
  work.mode = mode;
  form->page_ = shown;
  return form;
}

}  // namespace

// First the dearest of those that are gone once they are won.
Ref<SubForm> MakeRallySelect() {
  const Vector<Ptr<RallyData>> rallies = GetOpenRallies();
  // The pair is compared from the left, so a rally that can be won once beats any other, whatever
  // the prices: one for 500 comes before a repeatable one for 9000. Among equals the first wins.
  // In an empty list the result is its beginning, which gives page 0.
  const auto first = std::ranges::max_element(rallies, {}, [](const Ptr<RallyData>& rally) {
    return std::pair(rally->oneLimit_ == Lib::YES, rally->cost_);
  });
  return Make(Mode::Enter, static_cast<int>(first - rallies.begin()));
}
Ref<SubForm> MakeRallySelect(const RallyData& shown) {
  const Vector<Ptr<RallyData>> open = GetOpenRallies();
  const auto found = std::ranges::find(open, shown.id_, &RallyData::id_);
  // A rally that is not open falls back to the first page.
  return Make(Mode::Enter, found == open.end() ? 0 : static_cast<int>(found - open.begin()));
}
Ref<SubForm> MakeRallyInfo(int shown) { return Make(Mode::LookOnly, shown); }

// Builds a new list on each call, in the order of the table. The entries are shared with the table
// and not copied, so what happens to a rally here is seen there.
Vector<Ptr<RallyData>> GetOpenRallies() {
  Vector<Ptr<RallyData>> rallies;
  // Until the flag is set there are none, whatever the table says. CountRallies then gives 0 and
  // HasNewRallies false.
  if (!Player::GetInstance().CheckEventFlag(FLAG_RALLY_OPEN)) return rallies;
  for (const auto& rally : DataTables::GetInstance().rallyList_) {
    if (rally->IsListUp()) rallies.AddElement(rally);
  }
  return rallies;
}

int CountRallies() { return GetOpenRallies().Size(); }
// The temporary list lives until any_of is done, and IsNew is called through each pointer in it.
bool HasNewRallies() { return std::ranges::any_of(GetOpenRallies(), &RallyData::IsNew); }

}  // namespace brothwick
