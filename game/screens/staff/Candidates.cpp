/*
 * Shows the people who can be hired for one shop, a page for each, and hires the one shown.
 * ProHire leads from the select key through Ask, which checks the money and puts the question, to
 * Hire, which runs on the next call that finds a yes. Hire then plays the greeting and opens the
 * choice of duty for the new worker. HireWork holds the list and the shop, and form.page_ is the
 * index that GetShown uses, so the list must not be empty. Whether the shop has room decides both
 * what is drawn and what the select key does.
 */
#include "game/screens/staff/Candidates.h"

#include <iterator>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Hiring.h"
#include "game/screens/company/Advice.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/staff/ClerkCard.h"
#include "game/screens/staff/DutyChoice.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

struct HireWork : ScreenWork {
  Vector<Ptr<Clerk>> candidates;
  Ptr<StoreInfo> shop;
};

Clerk& GetShown(SubForm& form) { return *form.GetWork<HireWork>().candidates[form.page_]; }

// He begins where somebody is missing and he is good at it, unless the player wants him elsewhere.
void Hire(SubForm& form, StoreInfo& shop) {
  Clerk& clerk = GetShown(form);
  // Worked out before Hiring::Hire, because afterwards he is himself in shop.clerk_. A missing
  // cook settles it whatever his skills; otherwise LacksCook must hold and cooking must beat
  // service, so 40 against 30 makes him a cook and 30 against 30 does not.
  const bool isCook =
      FindStaffLack(shop) == ShopLack::Cook ||
      (LacksCook(shop) && clerk.GetParam(PARAM_COOK) > clerk.GetParam(PARAM_SERVICE));
  // With any other result nothing changes here and the window stays open.
  if (Hiring::Hire(shop, clerk) != Hiring::Result::Done) return;
  // Relies on Hire putting the new worker at the end of the shop's list.
  HumanClerk& worker = *shop.clerk_.LastElement();
  // Otherwise he keeps the duty that he came with from Hire.
  if (isCook) worker.mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
  EventDriver::ExeOneOf(data::EMPLOYMENT_GREETINGS, {data::Talk::TYPE_CLERK, clerk.modelID_});
  EventDriver::ExeTutorial(data::EV_EMPLOYMENT, {.text = clerk.name_});
  form.Push(MakeDutyChoice(worker));
  form.Pop();
}

void Ask(SubForm& form) {
  const Clerk& clerk = GetShown(form);
  // Asked before the question, so that a yes is not offered for a fee the company cannot pay.
  if (!Hiring::CanPay(clerk)) return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  // Without a fee the question leaves the money out.
  form.Push(clerk.contractMoney_ > 0
                ? Language::LT(u"契約金 <co=30,30,255><0>G </co>で<br>雇用しますか?",
                               Lib::Comma(clerk.contractMoney_))
                : Language::LT(u"雇用しますか?"),
            BUTTONSTR_HAI_IIE);
}

void ProHire(SubForm& form) {
  const HireWork& work = form.GetWork<HireWork>();
  // Handled before the arrow keys can turn the page, so the yes applies to the candidate whom the
  // question was about.
  if (form.TakeAnswer() == kYes) return Hire(form, *work.shop);
  SubForm::MoveByKeys(form.page_, work.candidates.Size(), KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    // In a full shop the select key just closes the window.
    if (Hiring::HasRoom(*work.shop)) return Ask(form);
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// How many do what there, and what he would add to its charisma.
void DrawShop(Graphics& g, const StoreInfo& shop, const Clerk& clerk) {
  const auto count = [&](HumanClerk::Category duty) {
    const int staff = CountClerks(shop, duty);
    // A duty that nobody has shows a red 0. The colour tags travel inside the value, so for two
    // waiters and no cook the argument is "2", a tab and the tagged 0.
    return staff > 0 ? JString::ValueOf(staff) : u"<co=255,30,30>0</co>";
  };
  const String staff = Language::LT(
      u"<co=25,25,255>接客</co><0>人 <co=25,25,255>調理</co><1>人",
      count(HumanClerk::MAIN_CATEGORY_SERVICE) + u"\t" + count(HumanClerk::MAIN_CATEGORY_COOKING));
  g.DrawString2(staff, kClerkHeading.Right(), kClerkHeading.Y + 2, Graphics::ANCHOR_RIGHT,
                COLOR_FONT_BLACK);

  const Rect& fact = kClerkFact;
  Lib::DrawBox(g, fact);
  Lib::DrawSeb(g, fact.X + 5, fact.Y, RESWINDOW_SEB_RIVAL_INFO_SET, STORE_PARAM_CHARISMA);
  const int charisma = shop.GetStoreParam(STORE_PARAM_CHARISMA);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, charisma, fact.X + 50, fact.Y + 4,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  g.DrawString(u"→", fact.X + 64, fact.Y + 3, Graphics::kTopCenter, COLOR_FONT_BLACK);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, shop.GetStoreParam(STORE_PARAM_CHARISMA, &clerk),
                    fact.X + 78, fact.Y + 4);
}

String GetButton(const Clerk& clerk) {
  if (clerk.contractMoney_ == 0) return u"雇用する";
  // The opening colour tag is itself the argument for <0>, and the pattern closes it after G: blue
  // for a fee that can be paid, red for one that cannot.
  const String color = Hiring::CanPay(clerk) ? u"<co=30,30,255>" : u"<co=255,30,30>";
  return Language::LT(u"契約金 <0><1>G</co> で雇用する",
                      color + u"\t" + Lib::Comma(clerk.contractMoney_));
}

void DrawHire(SubForm& form, Graphics& g) {
  const HireWork& work = form.GetWork<HireWork>();
  const Clerk& clerk = GetShown(form);
  DrawTallWindow(form, g, u"店員詳細", {form.page_, work.candidates.Size()});
  DrawClerkCard(form, g, ClerkCard(clerk));
  form.DrawNew(g, clerk.GetModel().new_, 10, 41);
  constexpr int kMiddle = 116;
  // The same test as in ProHire, so the button looks active just when the select key leads to
  // hiring.
  if (Hiring::HasRoom(*work.shop)) {
    DrawShop(g, *work.shop, clerk);
    return DrawSelectBox(form, g, GetButton(clerk), kMiddle, kClerkButtonY);
  }
  // A full shop shows the fee in the place where DrawShop would put the charisma.
  DrawClerkFact(g, kClerkFact, u"契約金", Lib::YEN(clerk.contractMoney_));
  const int places = work.shop->GetBaseModelData().clerkNum_;
  DrawSelectBox(form, g, Language::LT(u"この店の店員は<0>人までです", places), kMiddle,
                kClerkButtonY, ButtonState::Off);
}

const ScreenOps kCandidates{
    .type = TYPE_CLERK_DETAIL, .rightKey = SOFT_MODORU, .pro = ProHire, .draw = DrawHire};

}  // namespace

Ref<SubForm> MakeCandidates(StoreInfo& shop) {
  const Vector<Ptr<Clerk>> candidates = Hiring::GetCandidates();
  // A dialog takes the window's place here, because GetShown needs at least one candidate.
  if (candidates.IsEmpty()) return MakeDialog(u"雇える人がいません");
  Ref<SubForm> form = MakeRef<SubForm>(kCandidates);
  HireWork& work = form->GetWork<HireWork>();
  work.candidates = candidates;
  work.shop = &shop;
  return form;
}

bool HasNewCandidates() {
  // Goes through the current candidates and stops at the first new one. The list of a shop's
  // clerks asks this whenever it draws its foot.
  return std::ranges::any_of(Hiring::GetCandidates(), [](Ptr<const Clerk> candidate) {
    return candidate->GetModel().IsNew();
  });
}

}  // namespace brothwick
