/*
 * Shows one clerk at a time on a large card and lets the player turn to the others, strengthen him
 * with items and, in the view of one shop, change his duty or dismiss him. The makers fill
 * DetailWork with the clerks, and form.page_ picks the one shown. ProDetail sends the keys on to
 * other forms or to a question, whose yes leads to Dismiss. Close hands form.page_ back as the
 * result, which the list of the whole staff takes as its new selection.
 */
#include "game/screens/staff/ClerkDetail.h"

#include <iterator>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/staff/ClerkCard.h"
#include "game/screens/staff/ClerkList.h"
#include "game/screens/staff/DutyChoice.h"
#include "game/screens/staff/UseClerkItem.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

enum Button : int { kDuty, kItem, kButtons };

struct DetailWork : ScreenWork {
  Vector<Ptr<HumanClerk>> clerks;
  bool isOfOneShop = false;  // which the player has opened, and can change
  bool isOverMap = false;
};

HumanClerk& GetShown(SubForm& form) { return *form.GetWork<DetailWork>().clerks[form.page_]; }

// Over the map nothing else would tell that a cook or a waiter is missing now. The list does.
void Close(SubForm& form, StoreInfo& shop) {
  // The list is pushed before this card pops. FindStaffLack looks at the shop as it is now, so
  // after a dismissal the clerk must already be gone from it.
  if (form.GetWork<DetailWork>().isOverMap && FindStaffLack(shop)) form.Push(MakeClerkList(shop));
  form.Pop(form.page_);
}

void Dismiss(SubForm& form) {
  HumanClerk& worker = GetShown(form);
  // The shop and the model number are taken out first, because worker is not to be used once
  // RemoveClerk has run. That is why Close gets the shop as an argument instead of asking
  // GetShown.
  StoreInfo& shop = *worker.storeInfo_;
  const int row = worker.clerk_->modelID_;
  shop.RemoveClerk(worker);
  Close(form, shop);
  EventDriver::ExeOneOf(data::DISMISSAL_GREETINGS, {data::Talk::TYPE_CLERK, row});
}

void ProDetail(SubForm& form) {
  const DetailWork& work = form.GetWork<DetailWork>();
  // The dismissal is the only question that this form asks itself, so a yes can mean nothing else.
  if (form.TakeAnswer() == kYes) return Dismiss(form);
  SubForm::MoveByKeys(form.page_, work.clerks.Size(), KEY_LEFT, KEY_RIGHT);
  // In the view of all shops select_ stays at kItem, where its maker put it, and the select key
  // opens the items.
  if (work.isOfOneShop) SubForm::MoveByKeys(form.select_, kButtons, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    form.Push(form.select_ == kDuty ? MakeDutyChoice(GetShown(form))
                                    : MakeClerkItems(GetShown(form)));
  } else if (IsPushSoftLabel(SOFT_KAIKO)) {
    form.Push(Language::LT(u"<0>さんを<br>解雇します", GetShown(form).clerk_->name_),
              BUTTONSTR_HAI_IIE, kNo);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Close(form, *GetShown(form).storeInfo_);
  }
}

void DrawButton(SubForm& form, Graphics& g, Button button, StringView text, int x) {
  DrawSelectBox(form, g, text, {x, kClerkButtonY, 90, 20},
                button == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, button)));
}

void DrawDetail(SubForm& form, Graphics& g) {
  const DetailWork& work = form.GetWork<DetailWork>();
  const HumanClerk& worker = GetShown(form);
  DrawTallWindow(form, g, u"店員詳細", {form.page_, work.clerks.Size()});
  DrawClerkCard(form, g, ClerkCard(worker));
  DrawClerkFact(g, kClerkFact, u"担当", worker.GetCategoryStr());
  if (work.isOfOneShop) {
    DrawButton(form, g, kDuty, u"担当変更", 12);
    DrawButton(form, g, kItem, u"ｱｲﾃﾑで強化", 124);
  } else {
    // These clerks come from different shops, so the heading tells which one he works in.
    worker.storeInfo_->DrawStoreIcon(g, kClerkHeading.X, kClerkHeading.Y - 1);
    Lib::DrawName(g, worker.storeInfo_->GetName(), kClerkHeading.X + 22, kClerkHeading.Y + 2,
                  kClerkHeading.Width - 22);
    // The lone button is centred: 71 plus half of its 90 pixels gives 116.
    DrawButton(form, g, kItem, u"ｱｲﾃﾑで強化", 71);
  }
}

const ScreenOps kOfShop{.type = TYPE_CLERK_DETAIL,
                        .leftKey = SOFT_KAIKO,
                        .rightKey = SOFT_MODORU,
                        .pro = ProDetail,
                        .draw = DrawDetail};
const ScreenOps kOfAllShops{
    .type = TYPE_CLERK_DETAIL, .rightKey = SOFT_MODORU, .pro = ProDetail, .draw = DrawDetail};

}  // namespace

Ref<SubForm> MakeClerkDetail(const HumanClerk& clerk) {
  Ref<SubForm> form = MakeRef<SubForm>(kOfShop);
  DetailWork& work = form->GetWork<DetailWork>();
  work.isOfOneShop = true;
  // The clerk must be in the list of his own storeInfo_. The loop below compares addresses and
  // turns pages until it meets him, so the third clerk gives page_ 2.
  work.clerks = clerk.storeInfo_->clerk_;
  while (work.clerks[form->page_].get() != &clerk) form->page_++;
  return form;
}

Ref<SubForm> MakeClerkDetailOverMap(const HumanClerk& clerk) {
  Ref<SubForm> form = MakeClerkDetail(clerk);
  form->GetWork<DetailWork>().isOverMap = true;
  return form;
}

// Here shown is an index into clerks and has to be a valid one, since GetShown uses it unchecked.
Ref<SubForm> MakeClerkDetail(const Vector<Ptr<HumanClerk>>& clerks, int shown) {
  Ref<SubForm> form = MakeRef<SubForm>(kOfAllShops);
  form->GetWork<DetailWork>().clerks = clerks;
  form->page_ = shown;
  form->select_ = kItem;
  return form;
}

}  // namespace brothwick
