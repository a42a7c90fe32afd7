/*
 * Lets the player look through the open investment plans under three tabs and start one. The list
 * form keeps the plans of the open tab in its ListWork, and choosing one runs Investing::Check
 * before a question form is pushed on top. That form calls Investing::Begin, which has the final
 * say, and both report a refusal through Refuse. The drawing code of the two windows shares
 * DrawResult, FindHome and DrawCost. The functions at the end answer questions about the plans
 * without opening a form.
 */
#include "game/screens/world/Investments.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/BaseDataExt.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/player/Investing.h"
#include "game/player/MonthClose.h"
#include "game/player/Player.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/story/EventDriver.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Invest;

// The order is that of the captions in GetTabs, and form.tab_ holds these values; kTabs is their
// number.
enum Tab : int { kMaterials, kPeople, kBuildings, kTabs };

Tab GetTab(const Invest& plan) {
  switch (plan.type_) {
    case Invest::TYPE_CUSTOMER:
    case Invest::TYPE_CLERK: return kPeople;
    case Invest::TYPE_SHOP: return kBuildings;
    // A type without a tab of its own lands among the materials, so no plan can drop out of the
    // list.
    default: return kMaterials;
  }
}

// The player knows of them, and they haven't brought their result yet.
Vector<Ptr<Invest>> FindOpenPlans() {
  Vector<Ptr<Invest>> plans;
  // Goes through the whole table at each call and keeps nothing, so a caller sees the state of
  // this moment.
  for (const auto& plan : DataTables::GetInstance().investmentList_) {
    if (plan->IsFound() && plan->isGet_ != Lib::YES) plans.AddElement(plan);
  }
  return plans;
}

// Parts of both windows.

// Who comes, what can be built, or who will bring what.
void DrawResult(Graphics& g, const Invest& plan, const Rect& area, int frame) {
  // The point for a standing figure: halfway across and 8 above the lower edge. The question's
  // picture {11, 44, 58, 51} gives 40 and 87.
  const int x = area.X + area.Width / 2, y = area.Bottom() - 8;
  switch (plan.GetResult()) {
    case Invest::SCR_CUSTOMER: return Lib::DrawSeb(g, x, y, RESWINDOW_SEB_STRANGER, frame);
    case Invest::SCR_CLERK: return Lib::DrawSeb(g, x, y, RESGAME_SEB_CLERK_FOR_HIRE, frame);
    case Invest::SCR_MAIN_SHOP: return Lib::DrawCenterSeb(g, area, RESWINDOW_SEB_MAIN_SHOP, frame);
    default: break;
  }
  // The results without goods have returned above, so GetGoods has to hold something here.
  const Get goods = *Investing::GetGoods(plan);
  const data::BaseDataExt& model = *DataTables::GetInstance().GetGoods(goods.type, goods.index);
  if (goods.type == Get::TYPE_MAP_CHIP) {
    return model.DrawCenter(g, area.X, area.Y, area.Width, area.Height);
  }
  plan.DrawTalkMan(g, area.X, area.Y + 10, RESWINDOW_SEB_INVESTORS, frame);
  model.DrawShopIcon(g, area.X + 26, area.Y + 14);
}

// Where its guests will come, if it brings any.
std::optional<String> FindHome(const Invest& plan) {
  // There are three outcomes: nothing for a plan without a home, the region with a remark that
  // there is no shop when the player is elsewhere, and the region with the guest's budget when he
  // is there.
  const Ptr<const data::Region> home = Investing::GetHome(plan);
  if (!home) return {};
  const String name = Language::LT(home->name_);
  // Regions are compared by address, so GetHome and the player have to point to the same object
  // for a match.
  if (home.get() != &Player::GetInstance().GetRegion()) {
    return Language::LT(u"<0>（店はありません）", name);
  }
  // Counts on a plan with a home being one that brings a guest; otherwise script_[1] is no index
  // into this list.
  const data::Customer& guest = *DataTables::GetInstance().customerList_[plan.script_[1]];
  // The tab parts the two values: what stands before it fills <0>, what follows fills <1>.
  return Language::LT(u"<0>、予算<1>",
                      name + u'\t' + Lib::YEN(guest.GetShowParam(data::PARAM_BUDGET), u"G"));
}

String SayHours(int hours) { return Language::LT(u"<0>時間", hours); }

void DrawCost(Graphics& g, const Invest& plan, int right, int y) {
  // Whatever isn't paid in money is shown as soul points, so a third kind of cost would need a
  // branch here.
  const bool isMoney = plan.GetCostType() == Invest::COST_TYPE_MONEY;
  DrawPrice(g, isMoney ? Currency::Money : Currency::SoulPoints, plan.GetCost(), right, y);
}

// What stands against a plan.
void Refuse(SubForm& form, const Invest& plan, Investing::Result why) {
  using enum Investing::Result;
  switch (why) {
    case Done: return;
    case RunsAlready: return form.Push(Language::LT(u"<0>は<br>実行中です", plan.name_));
    case TooMany:
      // When the tutorial has something to tell about this limit, it takes the place of the plain
      // message.
      if (EventDriver::ExeTutorial(data::EV_FIRST_INVEST_OVER)) return;
      return form.Push(u"投資の最大実行数を<br>超えてしまいます");
    case NoMoney: return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
    case NoPoints: return form.Push(CreateLowCostDialog(LOW_COST_RESOURCES));
  }
}

// The last question.

// Broken behind the last particle, or a long line would be torn within a word.
String BreakLine(Graphics& g, const String& text, int width) {
  if (g.StringWidth(text) <= width) return text;
  const auto isParticle = [](char16_t letter) { return letter == u'を' || letter == u'が'; };
  // Searches from the end; base() then points just behind the particle it found, so the particle
  // closes the first line: ABCがDE becomes ABCが and DE. Without a particle it is the beginning of
  // the text, and the text stays whole.
  const auto end = std::find_if(text.rbegin(), text.rend(), isParticle).base();
  if (end == text.begin()) return text;
  return String(text.begin(), end) + u"<br>" + String(end, text.end());
}

enum Button : int { kRun, kBack, kButtons };

// MakeQuestion fills in the plan; the step and the drawing rely on it.
struct QuestionWork : ScreenWork {
  Ptr<Invest> plan;
};

void Begin(SubForm& form, Invest& plan) {
  const Investing::Result result = Investing::Begin(plan);
  // The list has checked the plan already, but only the result of Begin counts. The tutorial and
  // the popup come after this line, so they never speak of a plan that hasn't started.
  if (result != Investing::Result::Done) return Refuse(form, plan, result);
  EventDriver::ExeTutorial(data::EV_INVEST_START, {.text = plan.name_});
  Popups::GetInstance().AddPopup(Language::LT(u"<co=25,25,255><0></co>に投資を開始", plan.name_));
}

void ProQuestion(SubForm& form) {
  SubForm::MoveByKeys(form.select_, kButtons, KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    if (form.select_ == kRun) Begin(form, *form.GetWork<QuestionWork>().plan);
    // Closes the question whether the plan has started, was refused or was turned down with the
    // second button.
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// Sales until midnight may still pay for the month, so a warning is all there is.
bool LeavesEnough(const Invest& plan) {
  // Plans paid in points leave the money alone and always pass. With 1000 in hand and a charge of
  // 500, a cost of 500 passes, as exactly the charge may remain, while 600 leaves 400 and doesn't.
  return plan.GetCostType() != Invest::COST_TYPE_MONEY ||
         Player::GetInstance().GetMoney() - plan.GetCost() >= MonthClose::GetCharge();
}

void DrawLastWord(Graphics& g, const Invest& plan, int x, int y) {
  constexpr int kRoom = 204;
  if (LeavesEnough(plan))
    return g.DrawString(u"実行しますか", x, y, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // The warning takes the place of the plain question and still ends in it. It is longer, and the
  // charge has no fixed length, so it is fitted to the room.
  Lib::DrawFitting(
      g, Language::LT(u"今夜<0>Gいります。実行しますか", Lib::Comma(MonthClose::GetCharge())), x, y,
      kRoom, Graphics::kTopCenter, COLOR_FONT_RED);
}

constexpr Rect kPromise{9, 42, 212, 55};  // what the plan brings

void DrawPromise(Graphics& g, const Invest& plan, int frame) {
  constexpr Rect kPicture{11, 44, 58, 51};
  // What is left beside the picture: 221 - 69 - 6 = 146.
  constexpr int kTextWidth = kPromise.Right() - kPicture.Right() - 6;
  Lib::DrawBox(g, kPromise);
  DrawResult(g, plan, kPicture, frame);
  // Broken before the home is added, so that only the explanation is measured; the home gets a
  // line of its own anyway.
  String text = BreakLine(g, Language::LT(plan.explain_), kTextWidth);
  if (const auto home = FindHome(plan)) text += u"<br><co=107,39,31>" + *home + u"</co>";
  TextLayout::Draw(g, text, kPicture.Right() + 2, kPromise.Y + 2, kTextWidth, 50, COLOR_FONT_BLACK,
                   4, Graphics::kCenter);
}

// What it gives to a ramen, and what it costs once the first pieces are gone.
void DrawIngredient(Graphics& g, const Get& goods, int x, int y) {
  const data::BaseDataExt& model = *DataTables::GetInstance().GetGoods(goods.type, goods.index);
  DrawGoodsBox(g, {kPromise.X, kPromise.Y}, model);
  const int price = model.GetShopBuyPrice();
  const String each =
      model.IsShopPriceTypeMedal() ? Language::LT(u"魂ﾎﾟｲﾝﾄ<0>", price) : Lib::YEN(price, u"G");
  // Three values joined by tabs fill the three places: the name, the number of pieces that come
  // with the plan, and the price of one more.
  Lib::DrawFitting(
      g,
      Language::LT(u"<0><1>個つき、あとは1個<2>", Language::LT(model.GetName()) + u'\t' +
                                                      JString::ValueOf(goods.num) + u'\t' + each),
      x, y, kPromise.Width, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawQuestion(SubForm& form, Graphics& g) {
  constexpr int kWidth = 230, kMiddle = kWidth / 2, kLine = 16;
  const Invest& plan = *form.GetWork<QuestionWork>().plan;
  const auto goods = Investing::GetGoods(plan);
  const bool isIngredient = goods && goods->type != Get::TYPE_MAP_CHIP;
  // An ingredient needs one more line under its box: y is 97 + 4 = 101 without it and 117 with it.
  // The window's height and everything further down hang on y, so they move along.
  const int y = kPromise.Bottom() + 4 + (isIngredient ? kLine : 0);
  form.DrawWindow(g, {kWidth, y + 59}, {}, u"確認");
  Lib::DrawFitting(g, plan.name_, kMiddle, 25, 200, Graphics::kTopCenter, COLOR_FONT_BLUE);
  if (isIngredient) {
    DrawIngredient(g, *goods, kMiddle, y - kLine);
  } else {
    DrawPromise(g, plan, form.loopCounter_);
  }
  g.DrawString(u"費用", 14, y, Graphics::kTopLeft, COLOR_FONT_DARK_RED);
  DrawCost(g, plan, 120, y + 2);
  g.DrawString(u"期間", 132, y, Graphics::kTopLeft, COLOR_FONT_BLUE);
  g.DrawString(SayHours(plan.exeTimeMax_), 218, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  DrawLastWord(g, plan, kMiddle, y + 18);
  constexpr StringView kCaptions[] = {u"実行する", u"もどる"};
  for (int i = 0; i < kButtons; i++) {
    // Buttons of 80 at 29 and 121 leave 12 between them and 29 on either side of the 230 wide
    // window. A touch sends the button's number, which has the same meaning as select_.
    DrawSelectBox(form, g, kCaptions[i], {29 + 92 * i, y + 34, 80, 19},
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, i)));
  }
}

const ScreenOps kQuestion{
    .type = TYPE_INVESTMENT, .rightKey = SOFT_MODORU, .pro = ProQuestion, .draw = DrawQuestion};

Ref<SubForm> MakeQuestion(Invest& plan) {
  Ref<SubForm> form = MakeRef<SubForm>(kQuestion);
  form->GetWork<QuestionWork>().plan = &plan;
  // When tonight's charge would no longer be covered, the cursor starts on the way back, so that a
  // quick press doesn't spend the money.
  if (!LeavesEnough(plan)) form->select_ = kBack;
  return form;
}

// The list.

constexpr int kRow = 22, kRowsInView = 4;

// The list is kept between frames, and select_ is an index into it. listedTab says for which tab
// it was made; -1 is no tab, so the first ListPlans always fills it.
struct ListWork : ScreenWork {
  Vector<Ptr<Invest>> plans;  // of the open tab
  int listedTab = -1;
};

void ListPlans(SubForm& form) {
  auto& [plans, listedTab] = form.GetWork<ListWork>();
  // Notes the open tab and compares the one before in a single step. While the tab stays the same
  // nothing is rebuilt, and the cursor and the scrolling survive.
  if (std::exchange(listedTab, form.tab_) == form.tab_) return;
  plans = {};
  for (const Ptr<Invest>& plan : FindOpenPlans()) {
    if (GetTab(*plan) == form.tab_) plans.AddElement(plan);
  }
  // Both belong to the old tab's list and could point beyond the end of a shorter one.
  form.select_ = 0;
  form.list_.Reset({.visible = kRowsInView, .step = kRow});
}

// Begins with something new, or at least something that isn't running yet: best with a larger shop.
void OpenList(SubForm& form) {
  const Vector<Ptr<Invest>> plans = FindOpenPlans();
  // The tuples are compared from the left, and true is larger than false: a new plan wins over an
  // old one whatever the rest says. Among equals the first in the table is taken.
  const auto plan = std::ranges::max_element(plans, {}, [](const auto& plan) {
    return std::tuple(plan->IsNew(), !plan->IsExe(), plan->GetResult() == Invest::SCR_MAIN_SHOP);
  });
  if (plan != plans.end()) form.tab_ = GetTab(**plan);
  // Needs tab_ from the line above, and sets select_ back to 0, so the chosen plan can be selected
  // only afterwards. It runs without any plans too, so that the empty tab counts as listed.
  ListPlans(form);
  if (plan == plans.end()) return;
  const Vector<Ptr<Invest>>& listed = form.GetWork<ListWork>().plans;
  // Always found, since ListPlans has sorted the same plans with the same GetTab.
  form.select_ = listed.IndexOf(*plan);
  form.list_.Follow(form.select_, listed.Size());
}

void ProList(SubForm& form) {
  SubForm::MoveByKeys(form.tab_, kTabs, KEY_LEFT, KEY_RIGHT);
  // Has to follow the change of tab at once; otherwise the cursor below would move through the
  // plans of the tab just left.
  ListPlans(form);
  const Vector<Ptr<Invest>>& plans = form.GetWork<ListWork>().plans;
  form.list_.MoveByKeys(form.select_, plans.Size());
  // An empty tab has no entry at select_, so the key does nothing there.
  if (plans.HasIndex(form.select_) && IsPushKey(KEY_SELECT)) {
    Invest& plan = *plans[form.select_];
    const Investing::Result result = Investing::Check(plan);
    // Refused before the question is asked, so the player isn't made to confirm a plan that can't
    // start.
    if (result != Investing::Result::Done) return Refuse(form, plan, result);
    form.Push(MakeQuestion(plan));
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

std::array<TabCaption, kTabs> GetTabs() {
  std::array<TabCaption, kTabs> tabs = {{{u"材料"}, {u"人事"}, {u"施設"}}};
  // Looks at the plans of every tab, not just the open one; a single new plan is enough to mark
  // its tab.
  for (const Ptr<Invest>& plan : FindOpenPlans()) tabs[GetTab(*plan)].hasNew |= plan->IsNew();
  return tabs;
}

constexpr int kBadge = 15;  // hangs out of the list on the left

// What its cost leaves of the row.
int GetNameWidth(const Invest& plan) {
  constexpr int kRoom = 168, kLongest = 108;
  // A cost in points isn't measured: its name gets the full 108. In money, a number 50 wide would
  // leave 118 and is cut to 108, while one 80 wide leaves 88.
  if (plan.GetCostType() != Invest::COST_TYPE_MONEY) return kLongest;
  return std::min(kRoom - Lib::GetCommaNumWidth(plan.GetCost(), {.unit = true}), kLongest);
}

// The largest letters in which all names fit.
Font GetNameFont(const Graphics& g, const Vector<Ptr<Invest>>& plans) {
  Font font = g.GetFont();
  for (const Ptr<Invest>& plan : plans) {
    // Each name is measured in the font that the names before it have left, and the result is
    // carried on to the next.
    font = Lib::GetFittingFont(font, font.StringWidth(plan->name_), GetNameWidth(*plan));
  }
  return font;
}

// The row reaches 15 further left than the list for the badge; the icon, the name and the coloured
// back start behind that.
void DrawPlan(SubForm& form, Graphics& g, Invest& plan, const Rect& row, bool isChosen) {
  const int x = row.X + kBadge, right = row.Right() - 12, y = row.Y + 6;
  if (isChosen) Lib::Fill(g, kChosenBack, {x, row.Y + 1, row.Width - kBadge, kRow - 2});
  // The type serves as the frame of the icon sprite, so the two have to stay in the same order.
  Lib::DrawSeb(g, x + 3, row.Y + 3, RESWINDOW_SEB_INVESTMENT_ICON, plan.type_);
  // Worked out from all plans of the tab, not from this one, so that every row has letters of the
  // same size.
  g.PushFont(GetNameFont(g, form.GetWork<ListWork>().plans));
  Lib::DrawFitting(g, plan.name_, x + 23, y - 1, GetNameWidth(plan), Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  g.PopFont();
  form.DrawNew(g, plan.new_, row.X, y);
  // A running plan is paid for, so its row shows the progress in the place of the cost.
  if (!plan.IsExe()) return DrawCost(g, plan, right, y);
  Lib::DrawFitting(g, u"実行中", right - 30, y - 4, 60, Graphics::kTopCenter, COLOR_FONT_BLUE);
  Lib::DrawMater(g, right - 60, row.Bottom() - 7, RESWINDOW_SEB_NEXT_LEVEL, plan.GetExeRatio());
}

// What the chosen plan brings, and when.
void DrawExplanation(SubForm& form, Graphics& g, const Invest& plan) {
  constexpr Rect kBox{10, 158, 212, 51}, kPicture{12, 159, 58, 48};
  constexpr int kMiddle = (kPicture.Right() + kBox.Right()) / 2;
  constexpr int kRoom = kBox.Right() - kPicture.Right() - 8;
  Lib::DrawBox(g, kBox);
  DrawResult(g, plan, kPicture, form.loopCounter_);
  const auto home = FindHome(plan);
  // With a home there are three lines, 15 apart, at 162, 177 and 192. Without one there are two,
  // 17 apart, at 169 and 186, so the text stays in the middle of the box.
  const int step = home ? 15 : 17;
  int y = kBox.Y + (home ? 4 : 11);
  Lib::DrawFitting(g, plan.explain_, kMiddle, y, kRoom, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (home) {
    Lib::DrawFitting(g, *home, kMiddle, y += step, kRoom, Graphics::kTopCenter, COLOR_FONT_BROWN);
  }
  // A running plan shows what is left: 12 hours in all and 5 gone give 7.
  const String hours = plan.IsExe() ? Language::LT(u"あと<0>時間", plan.exeTimeMax_ - plan.exeTime_)
                                    : SayHours(plan.exeTimeMax_);
  // The text is drawn 6 right of the middle and thus starts at left + 6; the clock at left - 8
  // stands 14 before it, however long the text is.
  const int left = kMiddle - g.StringWidth(hours) / 2;
  y += step;
  Lib::DrawSeb(g, left - 8, y + 1, RESWINDOW_SEB_SMALL_CLOCK);
  g.DrawString(hours, kMiddle + 6, y, Graphics::kTopCenter, COLOR_FONT_BLUE);
}

void DrawPlans(SubForm& form, Graphics& g) {
  // The rows start at 13 - 15 = -2 to make room for the badge, and are 15 wider, so their right
  // edge stays at 219.
  constexpr Rect kBox{10, 57, 212, 97}, kRows{13 - kBadge, 61, 206 + kBadge, kRow * kRowsInView};
  const Vector<Ptr<Invest>>& plans = form.GetWork<ListWork>().plans;
  DrawTallWindow(form, g, u"投資一覧");
  Lib::DrawFitting(g, u"どの投資を実行しますか", 10, 22, 140, Graphics::kTopLeft, COLOR_FONT_BLUE);
  const String running = JString::ValueOf(Investing::CountRunning()) + u"\t" +
                         JString::ValueOf(Player::GetInstance().state_[STATE_INVEST_NUM]);
  g.DrawString(Language::LT(u"実行 <0>/<1>", running), 222, 22, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  DrawTabs(form, g, {8, 38}, GetTabs(), form.tab_);
  // Must return before the end of this function, which takes plans[form.select_] without asking.
  if (plans.IsEmpty()) {
    return g.DrawString(u"投資はありません", 116, 99, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  const auto chosen = form.DrawList(g, kRows, plans.Size(), TouchCommand::Hint::Shown,
                                    [&](int entry, const Rect& row) {
                                      DrawPlan(form, g, *plans[entry], row, entry == form.select_);
                                    });
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, plans.Size());
  DrawFinger(form, g, chosen, 4);
  DrawExplanation(form, g, *plans[form.select_]);
}

const ScreenOps kInvestments{.type = TYPE_INVESTMENT,
                             .rightKey = SOFT_MODORU,
                             .init = OpenList,
                             .pro = ProList,
                             .draw = DrawPlans};

}  // namespace

Ref<SubForm> MakeInvestments() { return MakeRef<SubForm>(kInvestments); }

bool HasInvestments() {
  // Counts plans that have brought their result too, unlike the functions below: once one was
  // found, this stays true as long as IsFound does.
  return std::ranges::any_of(DataTables::GetInstance().investmentList_, &Invest::IsFound);
}

bool HasNewInvestments() { return std::ranges::any_of(FindOpenPlans(), &Invest::IsNew); }

int CountInvestments() {
  // Running plans are still open but can't be chosen again, so they are left out.
  return static_cast<int>(
      std::ranges::count_if(FindOpenPlans(), [](const auto& plan) { return !plan->IsExe(); }));
}

bool HasInvestmentsForPoints() {
  return std::ranges::any_of(FindOpenPlans(), [](const auto& plan) {
    return !plan->IsExe() && plan->GetCostType() == Invest::COST_TYPE_POINT;
  });
}

}  // namespace brothwick
