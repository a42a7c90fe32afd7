/*
 * Shows the card of a guest on two pages, his profile and his taste. It serves two cases with one
 * form: a single guest who is on the map, whose values are read live from him, and a list of
 * guests to leaf through, whose values come from their data. Left and right change the guest, up
 * and down the page; the drawing reads both choices anew each time. The gift row and the small
 * number are drawn by functions that other screens can call as well.
 */
#include "game/screens/world/CustomerInfo.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/people/HumanCustomer.h"
#include "game/records/AppData.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;

struct CardWork : ScreenWork {
  // At least one, since GetGuest reads the entry at shown without checking.
  Vector<Ptr<Customer>> guests;
  Ref<HumanCustomer> present;  // on the map, or none
  int shown = 0;

  const Customer& GetGuest() const { return *guests[shown]; }
};

enum Page : int { kProfile, kTaste, kPages };
constexpr Size kWindow{222, 199};
constexpr Rect kBox{9, 58, 200, 133};

void ProCard(SubForm& form) {
  CardWork& work = form.GetWork<CardWork>();
  SubForm::MoveByKeys(work.shown, work.guests.Size(), KEY_LEFT, KEY_RIGHT);
  // select_ holds the page of the card here, not a row in a list.
  SubForm::MoveByKeys(form.select_, kPages, KEY_UP, KEY_DOWN);
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

void DrawHeading(Graphics& g, const Customer& guest) {
  guest.DrawHead(g, 22, 50);
  if (guest.IsRegular()) Lib::DrawSeb(g, 8, 26, RESWINDOW_SEB_REGULAR_STAR);
  Lib::DrawFitting(g, guest.name_, 38, 24, 166, Graphics::kTopLeft, COLOR_FONT_BLACK);
  Lib::DrawSeb(g, 38, 43, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, guest.GetLv(), 71, 43,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  // At the highest level there is no next one, so gauge and remaining points are left out.
  if (guest.IsLvMax()) return;
  Lib::DrawMater(g, 120, 46, RESWINDOW_SEB_NEXT_LEVEL, guest.GetNextExpRatio());
  DrawSmallNumber(g, guest.GetNextExp(), 212, 44);
}

// His presents, the way to the next one, and himself.
void DrawFriendship(SubForm& form, Graphics& g, const Customer& guest) {
  DrawGifts(g, guest, 16, 64);
  // One gauge for two goals: for a newcomer the way to becoming a regular, for a regular the way
  // to his next gift. A regular whose gift index is negative gets no gauge.
  if (!guest.IsRegular() || guest.GetGiftIndex() >= 0) {
    Lib::DrawMater(g, 15, 82, RESGAME_SEB_C_REGULAR_GAUGE,
                   guest.IsRegular() ? guest.GetGiftRatio() : guest.GetRegularRatio());
  }
  constexpr int kWalk = 2;
  constexpr Rect kPortrait{15, 92, 50, 40};
  DrawBlueBox(g, kPortrait);
  const Rect inside = Lib::Inset(kPortrait, 2);
  // The length of the walk is taken from the shared body sheet, so that the remainder below
  // repeats it: with 8 frames, a loopCounter_ of 19 shows frame 3.
  const int frames = AppData::GetInstance().resBody_->GetSeb(kWalk).GetMaxFrame();
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  // He is drawn at double size with his feet at (40, 148), 16 below the portrait's lower edge at
  // 132. The clip cuts off the legs and leaves the upper part of him inside the frame.
  Lib::DrawEnlarged(
      g, {kPortrait.X + kPortrait.Width / 2, kPortrait.Bottom() + 16}, 2, [&](Point feet) {
        guest.Draw(g, feet.X, feet.Y, {.seb = kWalk, .frame = form.loopCounter_ % frames});
      });
  g.PopClip();
}

String GetValue(const CardWork& work, int type) {
  const Customer& guest = work.GetGuest();
  // For a guest on the map this is the money he has on him now, not his budget. DrawParams changes
  // the label under the same condition, so the two have to be kept in step.
  if (type == data::PARAM_BUDGET) {
    return Lib::YEN(work.present ? work.present->haveMoney_ : guest.GetShowParam(type), u"G");
  }
  const int value = work.present ? work.present->GetParam(static_cast<data::CustomerParam>(type))
                                 : guest.GetShowParam(type);
  return type == data::PARAM_LINE_LIMIT ? Language::LT(u"<0>人まで", value)
                                        : JString::ValueOf(value);
}

void DrawParams(Graphics& g, const CardWork& work) {
  constexpr int kFirst = 64, kRow = 18, kLabel = 74, kValue = 145;
  constexpr CornerBoxColors kColors{0x008659, 0x86FFC6, 0x31F998};
  // type is the row, the frame of the icon and the index of the label at once, so all three have
  // to follow the order of the parameters. Rows are 18 apart: type 2 lies at 64 + 36 = 100.
  for (int type = 0; type < data::CUSTOMER_PARAM_END; type++) {
    const int y = kFirst + kRow * type;
    DrawCornerBox(g, {kLabel, y, 70, 16}, RESWINDOW_SEB_BOX_CORNER, kColors);
    Lib::DrawSeb(g, kLabel + 2, y, RESWINDOW_SEB_CUSTOMER_ICON, type);
    const bool isPurse = type == data::PARAM_BUDGET && work.present;
    const String label = Language::LT(isPurse ? u"所持金" : Customer::PARAM_LIST[type]);
    g.DrawString(Lib::LF(g, label, 48, u"10,,+1"), label, kLabel + 20, y + 3, Graphics::kTopLeft,
                 0xFF07489E);
    Lib::DrawBox(g, {kValue, y, 60, 16});
    g.DrawString(GetValue(work, type), kValue + 57, y + 3, Graphics::ANCHOR_RIGHT,
                 COLOR_FONT_BLACK);
  }
}

void DrawLikes(Graphics& g, const Customer& guest) {
  constexpr int kY = 140;
  // Until his liking has been found, the search for it takes the place of the soup and noodles.
  if (!guest.IsLikeFound()) return guest.DrawLikeSearch(g, 40, kY);
  Customer::DrawSoupBox(g, 16, kY, guest.likeSoup_);
  Lib::DrawSeb(g, 99, kY + 3, RESWINDOW_SEB_FEATURE_PLUS);
  Customer::DrawNoodlesBox(g, 114, kY, guest.GetLikeNoodlesStr());
}

void DrawProfile(SubForm& form, Graphics& g) {
  const CardWork& work = form.GetWork<CardWork>();
  const Customer& guest = work.GetGuest();
  DrawFriendship(form, g, guest);
  DrawParams(g, work);
  // Only a guest on the map has a satiety to show.
  if (work.present) work.present->DrawSatiety(g, {78, 119}, {96, 123});
  DrawLikes(g, guest);
  guest.DrawHead(g, 24, 186);
  constexpr int kSpeech = 160;
  DrawSpeech(g, 43, 168, kSpeech);
  // Centred in the bubble at 43 + 80 = 123, with 5 to spare on either side.
  Lib::DrawFitting(g, guest.comment_, 43 + kSpeech / 2, 170, kSpeech - 10, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

void DrawTaste(Graphics& g, const Customer& guest) {
  guest.DrawRamenParamGraph(g, 11, 60);
  guest.DrawRamenParamBox(g, 129, 60, 78);
  g.DrawString(u"合計獲得点数", 16, 177, Graphics::kTopLeft, 0xFF0127B4);
  g.DrawString(Language::LT(u"<0>点", Lib::Comma(guest.exp_)), 204, 177, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLACK);
}

void DrawCard(SubForm& form, Graphics& g) {
  const CardWork& work = form.GetWork<CardWork>();
  form.DrawWindow(g, kWindow, {}, u"お客情報", {work.shown, work.guests.Size()});
  DrawHeading(g, work.GetGuest());
  Lib::DrawBox(g, kBox);
  if (form.select_ == kProfile) {
    DrawProfile(form, g);
  } else {
    DrawTaste(g, work.GetGuest());
  }
  form.DrawUDArrow(g, 213, 70, 106);
}

const ScreenOps kCustomerInfo{
    .type = TYPE_CUSTOMER_INFO, .rightKey = SOFT_MODORU, .pro = ProCard, .draw = DrawCard};

Ref<SubForm> Make(Vector<Ptr<Customer>> guests, const Ref<HumanCustomer>& present) {
  Ref<SubForm> form = MakeRef<SubForm>(kCustomerInfo);
  CardWork& work = form->GetWork<CardWork>();
  work.guests = std::move(guests);
  work.present = present;
  return form;
}

}  // namespace

void DrawGifts(Graphics& g, const Customer& guest, int x, int y) {
  // The values are frames of the gift box sheets, 0 for one to come and 1 for one given.
  enum Gift { DUE, GIVEN };
  // gift_ and giftGet_ are read with the same index, so giftGet_ needs an entry for each gift.
  for (int i = 0; i < guest.gift_.Size(); i++) {
    Lib::DrawSeb(g, x + kGiftStep * i, y,
                 guest.gift_[i].isRare ? RESGAME_SEB_GIFT_RARE_BOX : RESGAME_SEB_GIFT_BOX,
                 guest.giftGet_[i] == Lib::YES ? GIVEN : DUE);
  }
}

void DrawSmallNumber(Graphics& g, int number, int right, int y) {
  // The font has to be popped again, or later texts would be small as well.
  g.PushFont(g.GetFont().Resize(8));
  g.DrawString(JString::ValueOf(number), right, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  g.PopFont();
}

Ref<SubForm> MakeCustomerInfo(const Ref<HumanCustomer>& guest) {
  // A list of one: left and right have nobody else to go to.
  return Make({&guest->GetModel()}, guest);
}

Ref<SubForm> MakeCustomerInfo(const Vector<Ptr<Customer>>& guests, Ptr<const Customer> chosen) {
  Ref<SubForm> form = Make(guests, nullptr);
  // A guest who isn't in the list gives a negative index, which is raised to 0, so the card opens
  // with the first.
  form->GetWork<CardWork>().shown = std::max(guests.IndexOf(chosen), 0);
  return form;
}

}  // namespace brothwick
