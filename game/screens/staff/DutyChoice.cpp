/*
 * Lets the player pick what a clerk does from boxes that stand side by side. The choices are
 * entries of a constant table, which GetDuties picks by the clerk's shop, and form.select_ is an
 * index into that table. Input and drawing ask GetDuties for it again, so they have to go by the
 * same clerk. DutyWork holds him, and MakeDutyChoice must set him before InitDuty runs. Until the
 * select key is pushed, the clerk himself stays unchanged and the drawing only works out what the
 * choice would lead to.
 */
#include "game/screens/staff/DutyChoice.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/staff/ClerkCard.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

struct Duty {
  HumanClerk::Category category;
  HumanClerk::CookCategory cooking;
  ClerkParam value;  // that it takes, and gives it its name
  int film;          // that shows it
  // When it is empty, the field cooking has no meaning: GetPresent doesn't compare it and ProDuty
  // doesn't write it.
  StringView share;  // of the cooking
  StringView help;
};
constexpr auto kServe = HumanClerk::MAIN_CATEGORY_SERVICE,
               kCook = HumanClerk::MAIN_CATEGORY_COOKING;
constexpr auto kBoil = HumanClerk::COOK_CATEGORY_BOIL, kSetOut = HumanClerk::COOK_CATEGORY_SETOUT;
constexpr int kFront = 1;  // of the four sides from which films show somebody
constexpr Duty kWhole[] = {
    {kServe, kBoil, PARAM_SERVICE, RESCLERK_SEB_WAIT_AT_TABLE, u"",
     u"食券を集め、ラーメンを運びます"},
    {kCook, kBoil, PARAM_COOK, kFront + RESCLERK_SEB_PUT_NOODLES, u"", u"ラーメンの調理を任せます"},
};
// Serving comes first here as in kWhole, but as a copy with its own address, which matters where
// duties are compared by address.
constexpr Duty kSplit[] = {
    kWhole[0],
    {kCook, kBoil, PARAM_COOK, kFront + RESCLERK_SEB_CARRY_NOODLES, u"麺・ｽｰﾌﾟ",
     u"麺をゆで、スープを入れます"},
    {kCook, kSetOut, PARAM_COOK, kFront + RESCLERK_SEB_FINISH, u"盛り付け",
     u"最後の仕上げをします"},
};

struct DutyWork : ScreenWork {
  Ptr<HumanClerk> clerk;
};

// The tables live as long as the program, so pointers to their entries stay valid after the span
// is gone.
std::span<const Duty> GetDuties(const HumanClerk& clerk) {
  if (clerk.storeInfo_->IsSubCategoryEnable()) return kSplit;
  return kWhole;
}

// Gives the index of what the clerk does now. In a shop that splits the cooking, one with kCook
// and kSetOut fails at entry 0 for his category and at entry 1 for his share, which gives 2. An
// entry has to match, because the search otherwise ends at duties.size(), which is no index.
int GetPresent(const HumanClerk& clerk) {
  const auto duties = GetDuties(clerk);
  const auto present = std::ranges::find_if(duties, [&](const Duty& duty) {
    if (clerk.mainCategory_ != duty.category) return false;
    return duty.share.empty() || clerk.cookCategory_ == duty.cooking;
  });
  return static_cast<int>(present - duties.begin());
}

void InitDuty(SubForm& form) { form.select_ = GetPresent(*form.GetWork<DutyWork>().clerk); }

void ProDuty(SubForm& form) {
  HumanClerk& clerk = *form.GetWork<DutyWork>().clerk;
  const auto duties = GetDuties(clerk);
  SubForm::MoveByKeys(form.select_, static_cast<int>(duties.size()), KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    const Duty& duty = duties[form.select_];
    clerk.mainCategory_ = duty.category;
    // A duty without a share leaves the clerk's old share of the cooking as it was.
    if (!duty.share.empty()) clerk.cookCategory_ = duty.cooking;
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// What everybody in the shop would do, if he did what the player has chosen.
Vector<Ptr<const Duty>> GetStaff(SubForm& form) {
  const Ptr<const HumanClerk> chosen = form.GetWork<DutyWork>().clerk;
  Vector<Ptr<const Duty>> staff;
  for (const Ptr<HumanClerk>& clerk : chosen->storeInfo_->clerk_) {
    // Only the chosen clerk is counted by the selection, the others by their present work. The
    // entries are pointers into the table, so that DrawDuty can count them by address. That needs
    // all the clerks of a shop to get the same table.
    staff.AddElement(&GetDuties(*clerk)[clerk == chosen ? form.select_ : GetPresent(*clerk)]);
  }
  return staff;
}

void DrawDuty(SubForm& form, Graphics& g, const Duty& duty, const Rect& box) {
  const HumanClerk& clerk = *form.GetWork<DutyWork>().clerk;
  const int middle = box.X + box.Width / 2;
  const auto draw = [&](StringView text, int y, int color) {
    Lib::DrawFitting(g, text, middle, box.Y + y, box.Width - 8, Graphics::kTopCenter, color);
  };
  draw(CLERK_PARAM_NAMES.at(duty.value), 5, COLOR_FONT_BLACK);
  if (!duty.share.empty()) draw(duty.share, 18, COLOR_FONT_BLUE);
  // Compares addresses, so the duty passed in must come from the table itself and not be a copy.
  const bool isChosen = &duty == &GetDuties(clerk)[form.select_];
  const Rect inside = Lib::Inset(box, 3);
  // Keeps the enlarged figure within the frame of its box. The clip has to be popped before the
  // number of people and the value are drawn, as the value lies below the box.
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  DrawEnlarged(g, {middle - 10, box.Bottom() - 20}, 2, *clerk.clerk_, duty.film,
               isChosen ? form.loopCounter_ : 0);
  g.PopClip();

  const Vector<Ptr<const Duty>> staff = GetStaff(form);
  // Goes by category, not by entry. If somebody boils noodles and nobody does the finishing, the
  // finishing shows 0 people but not in red, since the shop still has a cook.
  const bool isMissing = std::ranges::none_of(
      staff, [&](const Ptr<const Duty>& other) { return other->category == duty.category; });
  draw(Language::LT(u"<0>人", JString::ValueOf(std::ranges::count(staff, &duty))), box.Height - 15,
       isMissing ? 0xFFFF1E1E : COLOR_FONT_BLACK);

  // Hangs below the box: with a box from 22 to 128 it reaches from 131 to 148 and stays clear of
  // the help text at 154.
  const Rect value{box.X + 4, box.Bottom() + 3, box.Width - 8, 17};
  Lib::Fill(g, 0xFFFFFF, value);
  Lib::DrawSeb(g, value.X + 2, value.Y + 1, RESWINDOW_SEB_CLERK_STATUS_ICON, duty.value);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, clerk.GetParam(duty.value), value.Right() - 4,
                    value.Y + 4, {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawDuties(SubForm& form, Graphics& g) {
  constexpr Size kWindow{232, 174};
  constexpr int kGap = 16, kY = 22, kHeight = 106;
  const auto duties = GetDuties(*form.GetWork<DutyWork>().clerk);
  // Three boxes take 3 * 62 + 2 * 16 = 218 of the window's 232 and start at x = 7. Two take 2 * 84
  // + 16 = 184 and start at 24.
  const int count = static_cast<int>(duties.size()), width = count > 2 ? 62 : 84;
  form.DrawWindow(g, kWindow, {}, u"どの役割にしますか？");
  int x = (kWindow.Width - count * width - (count - 1) * kGap) / 2;
  for (int i = 0; i < count; i++, x += width + kGap) {
    const Rect box{x, kY, width, kHeight};
    DrawSelectBox(form, g, u"", box, i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  TouchCommand::Drug_sel(GameView::Join(GameView::VALUE_SELECT, i),
                                         TouchCommand::Hint::Shown, TouchCommand::Hint::Shown));
    DrawDuty(form, g, duties[i], box);
  }
  Lib::DrawFitting(g, duties[form.select_].help, kWindow.Width / 2, 154, kWindow.Width - 16,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
}

const ScreenOps kDutyChoice{.type = TYPE_CLERK_DETAIL,
                            .rightKey = SOFT_MODORU,
                            .init = InitDuty,
                            .pro = ProDuty,
                            .draw = DrawDuties};

}  // namespace

// The form keeps a pointer to the clerk and writes to it later, so he has to outlive the form.
Ref<SubForm> MakeDutyChoice(HumanClerk& clerk) {
  Ref<SubForm> form = MakeRef<SubForm>(kDutyChoice);
  form->GetWork<DutyWork>().clerk = &clerk;
  return form;
}

}  // namespace brothwick
