/*
 * Shows workers in a scrolling list and pops with the index of the chosen one. ListFinishClerks
 * gathers the candidates, and MakeFinishClerk puts them and the ramen into FinishWork, from which
 * input and drawing read. As the result is only an index, it means something only together with
 * the same list in the same order. The list must not be empty, because drawing and selection use
 * the entry at form.select_ without asking.
 */
#include "game/screens/staff/FinishClerk.h"

#include "framework/render/Graphics.h"
#include "game/data/ClerkModel.h"
#include "game/data/FinishSkill.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/screens/staff/ClerkCard.h"
#include "game/screens/staff/ClerkDetail.h"
#include "game/screens/staff/ClerkRow.h"

namespace brothwick {
namespace {

// The height of a row includes the gap of 2 that DrawClerk leaves below it.
constexpr int kRow = 36, kMostInView = 4;
constexpr Size kTouchBox{206, 32};  // says what the chosen one does

struct FinishWork : ScreenWork {
  Vector<Ptr<HumanClerk>> clerks;
  Ref<RamenRecipe> ramen;
  // Set from the moment the detail card is pushed until its result has been taken, otherwise null.
  Ref<SubForm> card;
};

void InitFinish(SubForm& form) {
  // Fewer clerks than kMostInView make the list shorter, and DrawFinish takes the height of the
  // window from this number.
  const int rows = std::min(form.GetWork<FinishWork>().clerks.Size(), kMostInView);
  form.list_.Reset({.visible = rows, .step = kRow});
}

void ProFinish(SubForm& form) {
  FinishWork& work = form.GetWork<FinishWork>();
  // After the card the selection moves to the clerk whom the card gives as its result. The
  // exchange empties the field in the same step, so later frames don't take the old result again
  // and undo the player's moves.
  if (const Ref<SubForm> card = std::exchange(work.card, nullptr)) form.select_ = card->GetResult();
  form.list_.MoveByKeys(form.select_, work.clerks.Size());
  if (IsPushKey(KEY_SELECT)) {
    form.Pop(form.select_);
  } else if (IsPushSoftLabel(SOFT_SYOUSAI)) {
    work.card = MakeClerkDetail(work.clerks, form.select_);
    form.Push(work.card);
  }
}

void DrawClerk(SubForm& form, Graphics& g, const Rect& cell, const Clerk& clerk, bool isChosen) {
  const data::FinishSkill& skill = clerk.GetModel().GetFinishSkill();
  const Rect row{cell.X, cell.Y, cell.Width, cell.Height - 2};
  DrawClerkRow(form, g, row, clerk, isChosen);
  Lib::DrawFitting(g, clerk.name_, row.X + 42, row.Y + 4, 92, Graphics::kTopLeft, COLOR_FONT_BLACK);
  Lib::DrawFitting(g, skill.name_, row.X + 42, row.Y + 19, 160, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  // What this clerk would add to this very ramen, so the number belongs to the pair and not to the
  // clerk alone.
  const int value = RamenAssembly::GetExpectedTouch(*form.GetWork<FinishWork>().ramen, clerk);
  // A skill that raises no single value of the ramen gets no icon, but its number is drawn all the
  // same.
  if (const auto param = skill.GetRamenParam()) {
    Lib::DrawSeb(g, row.X + 140, row.Y + 2, RESWINDOW_SEB_RA_MEN_STATE_ICON, *param);
  }
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, value, row.Right() - 6, row.Y + 5,
                    {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
}

// As high as there are clerks.
void DrawFinish(SubForm& form, Graphics& g) {
  const FinishWork& work = form.GetWork<FinishWork>();
  const int count = work.clerks.Size();
  const Rect list{10, 22, 204, kRow * form.list_.GetLayout().visible};
  // The box follows the list, and the window follows the box. Four rows end at 22 + 144 = 166, the
  // box reaches from 168 to 200 and the window is 206 high. With two rows it is 134.
  const Rect touch{9, list.Bottom() + 2, kTouchBox.Width, kTouchBox.Height};
  form.DrawWindow(g, {224, touch.Bottom() + 6}, {}, u"仕上げる店員選択");
  const auto chosen =
      form.DrawList(g, list, count, TouchCommand::Hint::Shown, [&](int entry, const Rect& cell) {
        DrawClerk(form, g, cell, *work.clerks[entry]->clerk_, entry == form.select_);
      });
  DrawFinger(form, g, chosen, 6);
  if (count > kMostInView) form.DrawListBar(g, list.Right() + 2, list.Y, list.Height, count);

  Lib::DrawBox(g, touch);
  DrawLastTouch(g, {touch.X + 4, touch.Y + 4, touch.Width - 8, touch.Height - 4},
                *work.clerks[form.select_]->clerk_);
}

// There is no key for going back, and ProFinish pops only with a selection, so the player can't
// leave without choosing.
const ScreenOps kFinishClerk{.type = TYPE_CLERK_DETAIL,
                             .leftKey = SOFT_SYOUSAI,
                             .init = InitFinish,
                             .pro = ProFinish,
                             .draw = DrawFinish};

}  // namespace

// Workers can be in several shops.
Vector<Ptr<HumanClerk>> ListFinishClerks() {
  Vector<Ptr<HumanClerk>> clerks;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ptr<HumanClerk>& worker : shop->clerk_) {
      // Two workers count as the same person when they share a Clerk, even if they are different
      // HumanClerk objects. The one from the first shop in the company's order stays in the list.
      const bool isListed = std::ranges::any_of(
          clerks, [&](const Ptr<HumanClerk>& other) { return other->clerk_ == worker->clerk_; });
      if (!worker->clerk_->IsFriendData() && !isListed) clerks.AddElement(worker);
    }
  }
  return clerks;
}

Ref<SubForm> MakeFinishClerk(const Vector<Ptr<HumanClerk>>& clerks, const Ref<RamenRecipe>& ramen) {
  Ref<SubForm> form = MakeRef<SubForm>(kFinishClerk);
  FinishWork& work = form->GetWork<FinishWork>();
  work.clerks = clerks;
  work.ramen = ramen;
  return form;
}

}  // namespace brothwick
