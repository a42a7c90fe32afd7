/*
 * Shows the staff of one shop, with a row for hiring at the end while there is room. ProList sends
 * a chosen clerk to his card and the hiring row to the candidates, and CloseList checks for
 * missing staff before it lets the player go. Rows are counted and read from the shop itself on
 * each call, so someone hired or dismissed in a window above shows up without a refresh. The form
 * keeps a pointer to the shop, which therefore has to outlive it. DrawList paints the head, the
 * visible rows and a foot with advice.
 */
#include "game/screens/staff/ClerkList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Hiring.h"
#include "game/screens/company/Advice.h"
#include "game/screens/staff/Candidates.h"
#include "game/screens/staff/ClerkDetail.h"
#include "game/screens/staff/ClerkRow.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

enum Page { kValues, kStrengthAndWages, kPages };

struct ListWork : ScreenWork {
  Ptr<StoreInfo> shop;

  // The hiring row comes after the clerks, so its index equals their number. Three clerks and a
  // free place make four rows, with index 3 for hiring; a full shop has just its clerks.
  int CountRows() const { return shop->clerk_.Size() + (Hiring::HasRoom(*shop) ? 1 : 0); }
};

// Three rows of 44 fill the 132 pixels of kRows in DrawList.
void InitList(SubForm& form) { form.list_.Reset({.visible = 3, .step = 44}); }

void OpenRow(SubForm& form, StoreInfo& shop) {
  // An index past the last clerk can only be the hiring row.
  if (shop.clerk_.HasIndex(form.select_)) {
    return form.Push(MakeClerkDetail(*shop.clerk_[form.select_]));
  }
  EventDriver::ExeTutorial(data::EV_LETS_EMPLOYMENT);
  form.Push(MakeCandidates(shop));
}

void CloseList(SubForm& form, const StoreInfo& shop) {
  const auto lack = FindStaffLack(shop);
  if (lack) form.Push(Explain(*lack));
  // The list stays open just when something is missing and the shop could fill the gap: the player
  // reads the message and is back here to act on it. If the gap cannot be filled he gets the
  // message but may leave, so he is not locked in.
  if (!lack || !Hiring::CanFillGap(shop)) form.Pop();
}

void ProList(SubForm& form) {
  const ListWork& work = form.GetWork<ListWork>();
  form.list_.MoveByKeys(form.select_, work.CountRows());
  if (IsPushKey(KEY_SELECT)) {
    OpenRow(form, *work.shop);
  } else if (IsPushKey(KEY_1)) {
    // Reached by the button in the foot as well. Unlike the hiring row this works in a full shop
    // too, where the candidates can only be looked at, and it skips the tutorial.
    form.Push(MakeCandidates(*work.shop));
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    form.page_ = (form.page_ + 1) % kPages;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    CloseList(form, *work.shop);
  }
}

void DrawValues(Graphics& g, int x, int y, const HumanClerk& clerk) {
  for (const ClerkParam param : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED}) {
    // The parameter sets the column, so the three must be 0 to 2. Boxes start at 0, 56 and 112
    // from x, and with a width of 54 they leave gaps of two pixels.
    const Rect box{x + 56 * param, y, 54, 17};
    Lib::Fill(g, 0x35D098, box);
    // The pale field for the number leaves 20 pixels for the icon and a border of one pixel on the
    // other sides.
    Lib::Fill(g, 0xFFFCF3, {box.X + 20, box.Y + 1, 33, 15});
    Lib::DrawSeb(g, box.X + 1, box.Y + 1, RESWINDOW_SEB_CLERK_STATUS_ICON, param);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, clerk.GetParam(param), box.Right() - 4, box.Y + 4,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

void DrawStrengthAndWages(Graphics& g, int x, int y, const HumanClerk& clerk) {
  constexpr int kPoint = 1000;
  Lib::DrawFitting(g, u"体力", x, y, 36, Graphics::kTopLeft, COLOR_FONT_BLUE);
  // physical_ counts thousandths of a point, while the maximum is in whole points. The division
  // rounds down, so 45999 with a maximum of 60 reads 45/60.
  const String strength = JString::ValueOf(clerk.physical_ / kPoint) + u"/" +
                          JString::ValueOf(clerk.GetParam(PARAM_PHYSICAL));
  g.DrawString(strength, x + 82, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  Lib::DrawMater(g, x, y + 13, RESWINDOW_SEB_EXP_GAUGE, clerk.GetPhysicalRatio());
  Lib::DrawFitting(g, u"給料", x + 92, y, 30, Graphics::kTopLeft, COLOR_FONT_BLUE);
  g.DrawString(Lib::YEN(clerk.clerk_->salary_), x + 166, y, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLACK);
}

void DrawClerk(const SubForm& form, Graphics& g, const Rect& row, const HumanClerk& clerk,
               bool isChosen) {
  constexpr int kNameWidth = 90, kIcon = 20;
  DrawClerkRow(form, g, row, *clerk.clerk_, isChosen);
  const int x = row.X + kClerkPictureEnd, y = row.Y + 5;
  Lib::DrawFitting(g, clerk.clerk_->name_, x, y, kNameWidth, Graphics::kTopLeft, COLOR_FONT_BLACK);
  const int duty = x + kNameWidth + 6;
  // The icon knows two cases: whoever does not mainly cook gets the one for service. The text
  // beside it comes from the clerk's own category.
  const bool isCook = clerk.mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING;
  Lib::DrawSeb(g, duty, y - 2, RESWINDOW_SEB_CLERK_STATUS_ICON,
               isCook ? PARAM_COOK : PARAM_SERVICE);
  // The duty gets what is left of the row after the icon, less a margin of two pixels.
  Lib::DrawFitting(g, clerk.GetCategoryShortStr(), duty + kIcon, y, row.Right() - duty - kIcon - 2,
                   Graphics::kTopLeft, COLOR_FONT_BLUE);
  if (form.page_ == kValues) {
    DrawValues(g, x, row.Y + 22, clerk);
  } else {
    DrawStrengthAndWages(g, x, row.Y + 21, clerk);
  }
}

void DrawVacancy(Graphics& g, const Rect& row, bool isChosen) {
  // Being chosen changes just the first of the three colours.
  Lib::DrawBox(g, row, std::array{isChosen ? 0xFFA201 : 0x9A805F, 0xA0EB79, 0xD8FFBE});
  g.DrawString(u"募集する", row.X + row.Width / 2, row.Y + row.Height / 2, Graphics::kCenter,
               COLOR_FONT_BLACK);
}

void DrawHead(Graphics& g, const StoreInfo& shop) {
  const data::StoreData& kind = shop.GetBaseModelData();
  shop.DrawStoreIcon(g, 6, 20);
  Lib::DrawFitting(g, kind.name_, 30, 24, 107, Graphics::kTopLeft, COLOR_FONT_BLACK);
  const String places =
      Language::LT(u"店員 <0>/<1>人",
                   JString::ValueOf(shop.clerk_.Size()) + u"\t" + JString::ValueOf(kind.clerkNum_));
  g.DrawString(places, 222, 24, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

// Beside the way to the candidates stands what the shop lacks.
void DrawFoot(SubForm& form, Graphics& g, const StoreInfo& shop) {
  constexpr Rect kButton{144, 177, 78, 19};
  constexpr int kX = 10, kY = 180;
  if (const auto lack = FindStaffLack(shop)) {
    Lib::DrawSeb(g, kX, kY - 2, RESWINDOW_SEB_CAUTION);
    Lib::DrawFitting(g, Explain(*lack), kX + 19, kY, 110, Graphics::kTopLeft, COLOR_FONT_DARK_RED);
  } else {
    // With nobody missing, advice about staff takes this place if there is some, and otherwise a
    // hint on how to use the list.
    Lib::DrawFitting(g, AskForStaff(shop).value_or(Language::LT(u"タッチで詳細")), kX, kY, 128,
                     Graphics::kTopLeft, COLOR_FONT_BLACK);
  }
  // A touch is passed on as a click of key 1, so ProList handles both in one branch.
  DrawSelectBox(form, g, u"雇用候補", kButton, ButtonState::Ready, TouchCommand::Click(KEYID_1));
  if (HasNewCandidates()) {
    // Drawn after the button, so that it lies over its upper left corner.
    Lib::DrawSeb(g, kButton.X - 4, kButton.Y - 4, RESCOM_SEB_NEW);
  }
}

void DrawList(SubForm& form, Graphics& g) {
  constexpr Rect kBox{6, 38, 216, 136}, kRows{kBox.X + 2, kBox.Y + 2, kBox.Width - 4, 132};
  const ListWork& work = form.GetWork<ListWork>();
  const StoreInfo& shop = *work.shop;
  const int rows = work.CountRows();
  form.DrawWindow(g, {230, 199}, {}, u"店員一覧");
  DrawHead(g, shop);
  Lib::DrawBox(g, kBox);
  const auto drawRow = [&](int entry, const Rect& cell) {
    // Each cell is 44 high and the row in it 42, which leaves a gap of two pixels to the next.
    const Rect row{cell.X, cell.Y, cell.Width, cell.Height - 2};
    const bool isChosen = entry == form.select_;
    // Must come before the clerk is looked up, because this index lies one past the end of clerk_.
    if (entry == shop.clerk_.Size()) return DrawVacancy(g, row, isChosen);
    DrawClerk(form, g, row, *shop.clerk_[entry], isChosen);
  };
  DrawFinger(form, g, form.DrawList(g, kRows, rows, TouchCommand::Hint::Hidden, drawRow), 6);
  // The hiring row counts as well, so three clerks and a free place already need the bar.
  if (rows > form.list_.GetLayout().visible) {
    form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, rows);
  }
  DrawFoot(form, g, shop);
}

const ScreenOps kClerkList{.type = TYPE_CLERK_LIST,
                           .leftKey = SOFT_KIRIKAE,
                           .rightKey = SOFT_MODORU,
                           .isHarmless = true,
                           .init = InitList,
                           .pro = ProList,
                           .draw = DrawList};

}  // namespace

Ref<SubForm> MakeClerkList(StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kClerkList);
  // Has to be set before the form first runs, because CountRows and the drawing use the pointer
  // without a check.
  form->GetWork<ListWork>().shop = &shop;
  return form;
}

}  // namespace brothwick
