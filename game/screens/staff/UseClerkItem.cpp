/*
 * Lets the player choose a number of pieces with a forecast beside it, then plays their use and
 * shows what came of it. Use changes the clerk at once, before the first frame of the effect, and
 * leaves the gain and the old values in ClerkItemWork. The drawing therefore holds the news back
 * by form.stepFrame_: gains and pay until the item has arrived at kFlight, new values until
 * GetEffectEnd(). PiecesWork carries the item, the pieces and the names of the steps, and
 * processStep_ decides whether the forecast or the gain is drawn.
 */
#include "game/screens/staff/UseClerkItem.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/ClerkModel.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/MapEffects.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ClerkItems.h"
#include "game/screens/market/ItemList.h"
#include "game/screens/market/UsePieces.h"
#include "game/screens/staff/ClerkCard.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

// If an effect had 30 frames, the item would fly in frames 0 to 39, the effect would end at 70 and
// the new values would stand still from 86 on.
constexpr int kFlight = 40, kSlide = 16;  // frames, the effect between them
constexpr Rect kPicture{7, 39, 88, 106}, kBox{7, 148, 217, 40};

struct ClerkItemWork : PiecesWork {
  Ptr<HumanClerk> clerk;
  // Copied by Use before the item works, as the clerk himself no longer has these values
  // afterwards.
  ClerkParams before{};
  ClerkItemGain gain;  // of the last use

  // Means something only after Use has set the gain. The sum is asked first, so a use that brings
  // nothing gets the smoke whatever isGreat says. DrawUse picks its word in the same order, and
  // the two have to agree.
  SebEffect GetEffect() const {
    if (gain.GetSum() == 0) return RESEFFECT_SEB_DOWN_SMOKE;
    return gain.isGreat ? RESEFFECT_SEB_GREAT_SUCCESS : RESEFFECT_SEB_SUCCESS;
  }
  int GetEffectEnd() const { return kFlight + Lib::GetSeb(GetEffect()).GetMaxFrame(); }
};

// Scrolls are dear: whoever has one wants to know whom it helps.
String Refuse(const data::ItemData& item) {
  // A pupil is somebody else whom the item would still help. Only without one does the player get
  // the plain refusal.
  const Ptr<const HumanClerk> pupil = FindPupil(item);
  if (!pupil) return Language::LT(u"この店員には<br>もう効きません");
  return Language::LT(u"この店員には効きません。<br><0>なら上達します",
                      Lib::GetShortName(pupil->clerk_->name_));
}

void Use(SubForm& form) {
  ClerkItemWork& work = form.GetWork<ClerkItemWork>();
  Clerk& clerk = *work.clerk->clerk_;
  // Refuses before anything is touched. The form stays at kChoose, so the player can still go
  // back.
  if (!CanLearn(*work.item, clerk)) return form.Push(Refuse(*work.item));
  for (int i = 0; i < CLERK_PARAM_END; i++) {
    work.before[i] = clerk.GetParam(static_cast<ClerkParam>(i));
  }
  // From here on GetParam and salary_ give the new values, so the copy above can't move below this
  // line.
  work.gain = UseClerkItem(*work.item, work.pieces, clerk);
  const bool hasEffect = work.gain.GetSum() > 0;
  // The time for the slide is added only when something has grown, because DrawValue slides
  // nothing in at kNoEffect.
  ShowEffect(form, hasEffect ? PiecesWork::kEffect : PiecesWork::kNoEffect,
             work.GetEffectEnd() + (hasEffect ? kSlide : 0));
}

void ProUseItem(SubForm& form) {
  if (form.processStep_ == PiecesWork::kChoose) {
    form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
    if (ChoosePieces(form)) Use(form);
    return;
  }
  // Compares for equality so that the sound comes once, in the frame in which DrawUse changes from
  // the flying item to the effect. The effect is drawn with Sound::Silent for this reason.
  if (form.processStep_ == PiecesWork::kEffect && form.stepFrame_ == kFlight) {
    const bool isGreat = form.GetWork<ClerkItemWork>().gain.isGreat;
    PlaySe(isGreat ? RESSND_SE_DENKYU : RESSND_SE_KIRAN);
  }
  WatchEffect(form);
}

void DrawHeading(Graphics& g, const ClerkItemWork& work) {
  work.clerk->clerk_->GetModel().DrawHead(g, 17, 35);
  Lib::DrawFitting(g, work.clerk->clerk_->name_, 30, 23, 110, Graphics::kTopLeft, COLOR_FONT_BLACK);
  Lib::DrawFitting(g, work.clerk->GetCategoryStr(), 222, 23, 78, Graphics::ANCHOR_RIGHT,
                   COLOR_FONT_BLUE);
}

// The item flies to him, turning. What it does there is heard and seen, and he says so.
void DrawUse(const SubForm& form, Graphics& g, const ClerkItemWork& work) {
  // With the present picture this is x = 7 + 44 = 51 and y = 39 + 70 = 109.
  constexpr Point kChest{kPicture.X + kPicture.Width / 2, kPicture.Y + 70};
  const int frame = form.stepFrame_;
  if (frame < kFlight) {
    // Height and angle run over the same frames, and the angle ends at 0, so the item is upright
    // when it reaches him.
    return work.item->DrawRotateIcon(g, kChest.X,
                                     Graph::Easing(kPicture.Y, kChest.Y, kFlight, frame, 100),
                                     Graph::Easing(-720, 0, kFlight, frame, 100));
  }
  // The effect counts from its own frame 0, which is kFlight on the form's clock.
  MapEffects::DrawEffect(g, kChest.X, kChest.Y, work.GetEffect(), frame - kFlight,
                         MapEffects::Sound::Silent);
  const data::BalloonId word = work.gain.GetSum() == 0 ? data::ID_KOUKA_NASI
                               : work.gain.isGreat     ? data::ID_DAI_SEIKOU
                                                       : data::ID_SEIKOU;
  data::Balloon::DrawFukidashi(g, word, kChest.X, kPicture.Y + 26);
}

void DrawPicture(const SubForm& form, Graphics& g, const ClerkItemWork& work) {
  Lib::Outline(g, 0x7D3F29, kPicture);
  const Rect inside = Lib::Inset(kPicture, 1);
  Lib::FillGradationRectV(g, inside, 0xCEF4FF, 0xE8FFFF, 2);
  // Cuts off the enlarged figure at the edge of the picture, and DrawUse too, which is called
  // before the clip is popped.
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  DrawEnlarged(g, {kPicture.X + kPicture.Width / 2, kPicture.Bottom() - 6}, 3, *work.clerk->clerk_,
               RESCLERK_SEB_TALK, form.loopCounter_);
  if (form.processStep_ != PiecesWork::kChoose) DrawUse(form, g, work);
  g.PopClip();
}

// One number when there is nothing between the two: 4 and 4 give 4, while 3 and 5 give 3～5. The
// tab separates the two arguments of the text.
String GetRange(int least, int most) {
  if (least >= most) return Lib::Comma(least);
  return Language::LT(u"<0>～<1>", Lib::Comma(least) + u"\t" + Lib::Comma(most));
}

// What the pieces would add, and later what they have added.
void DrawChange(const SubForm& form, Graphics& g, const ClerkItemWork& work,
                const ClerkItemForecast& forecast, int param, Point middle) {
  // Values that the item doesn't raise get no number at all, so a shown 0 means that it could have
  // helped here.
  if (!work.item->CheckClerkParamUp(param)) return;
  if (form.processStep_ == PiecesWork::kChoose) {
    // The colour goes by the best case: it is red only when even that would add nothing.
    const int most = forecast.most.params[param];
    return Lib::DrawFitting(g, u"+" + GetRange(forecast.least.params[param], most), middle.X,
                            middle.Y - 2, 40, Graphics::kTopCenter,
                            most > 0 ? 0xFF228B22 : COLOR_FONT_RED);
  }
  // The outcome is known already, but the item is still on its way.
  if (form.stepFrame_ < kFlight) return;
  const int gain = work.gain.params[param];
  Lib::DrawNumImage(g, gain > 0 ? RESCOM_SEB_NUM_GREEN : RESCOM_SEB_NUM_RED, gain, middle.X,
                    middle.Y, {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
}

// The old value stands there until the new one slides in.
void DrawValue(const SubForm& form, Graphics& g, const ClerkItemWork& work, ClerkParam param,
               const Rect& cell) {
  constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};
  const Point middle{cell.X + cell.Width / 2, cell.Y + 5};
  // Negative until the effect is over, then the frame of the slide.
  const int late = form.stepFrame_ - work.GetEffectEnd();
  const int value = work.clerk->clerk_->GetParam(param);
  // Without a gain the old and the new value are the same, so there is nothing to hold back or
  // slide in.
  if (form.processStep_ != PiecesWork::kEffect || work.gain.params[param] == 0) {
    return Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, middle.X, middle.Y, kCentered);
  }
  if (late < 0) {
    return Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, work.before[param], middle.X, middle.Y,
                             kCentered);
  }
  // The new number starts 20 below its place, which is 25 below the top of a cell 19 high. The
  // clip hides it there and lets it rise into view. After kSlide frames the minimum keeps it in
  // place.
  g.PushClipRect(cell.X, cell.Y, cell.Width, cell.Height);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, value, middle.X,
                    middle.Y + Graph::Easing(20, 0, kSlide, std::min(late, kSlide), 100),
                    kCentered);
  g.PopClip();
}

void DrawParams(const SubForm& form, Graphics& g, const ClerkItemWork& work,
                const ClerkItemForecast& forecast) {
  // Rows are 25 high with a gap of 2. Four of them would take 4 * 27 - 2 = 106, as much as the
  // picture beside them.
  constexpr int kX = 98, kStep = 27;
  for (int i = 0; i < CLERK_PARAM_END; i++) {
    const Rect row{kX, kPicture.Y + kStep * i, 126, 25}, plate{kX + 1, row.Y + 1, 50, 23};
    Lib::Fill(g, 0x229451, row);
    Lib::Fill(g, 0x53DD73, plate);
    Lib::Fill(g, 0xFFFFFF, {plate.Right() + 1, row.Y + 1, row.Width - plate.Width - 3, 23});
    Lib::DrawFitting(g, CLERK_PARAM_NAMES[i], plate.X + plate.Width / 2, row.Y + 7, plate.Width - 2,
                     Graphics::kTopCenter, COLOR_FONT_BLACK);
    DrawValue(form, g, work, static_cast<ClerkParam>(i), {plate.Right() + 2, row.Y + 3, 32, 19});
    DrawChange(form, g, work, forecast, i, {row.Right() - 22, row.Y + 8});
  }
}

// The better he is, the more he costs.
void DrawPay(const SubForm& form, Graphics& g, const ClerkItemWork& work,
             const ClerkItemForecast& forecast) {
  Lib::DrawBox(g, kBox);
  constexpr int kMiddle = kBox.X + kBox.Width / 2, kWidth = kBox.Width - 10;
  Lib::DrawFitting(g, work.item->explain_, kMiddle, kBox.Y + 6, kWidth, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  const bool isOver = form.processStep_ != PiecesWork::kChoose;
  // After the use salary_ contains the raise already, so it is taken off again to show the old
  // pay. With 1050 now and a raise of 50 the text goes from 1000 to 1050, as it did in the
  // forecast.
  const int salary = work.clerk->clerk_->salary_ - (isOver ? work.gain.GetRaise() : 0);
  // After the use both ends are the actual gain, which makes GetRange give a single number.
  const ClerkItemGain& least = isOver ? work.gain : forecast.least;
  const ClerkItemGain& most = isOver ? work.gain : forecast.most;
  if (most.GetSum() == 0 || (isOver && form.stepFrame_ < kFlight)) return;
  const String pay =
      Lib::Comma(salary) + u'\t' + GetRange(salary + least.GetRaise(), salary + most.GetRaise());
  Lib::DrawFitting(g, Language::LT(u"月給が<0>G → <1>Gにアップ", pay), kMiddle, kBox.Y + 22, kWidth,
                   Graphics::kTopCenter, COLOR_FONT_DARK_RED);
}

void DrawUseItem(SubForm& form, Graphics& g) {
  const ClerkItemWork& work = form.GetWork<ClerkItemWork>();
  // Worked out anew for each drawing, so it follows the number of pieces. After the use it would
  // start from the improved clerk, which is why the effect is drawn from work.gain.
  const ClerkItemForecast forecast = ForeseeClerkItem(*work.item, work.pieces, *work.clerk->clerk_);
  DrawTallWindow(form, g, u"アイテム使用");
  DrawHeading(g, work);
  DrawPicture(form, g, work);
  DrawParams(form, g, work, forecast);
  DrawPay(form, g, work, forecast);
  DrawPieces(form, g);
}

const ScreenOps kUseClerkItem{.type = TYPE_USE_ITEM_CLERK_EVENT,
                              .rightKey = SOFT_MODORU,
                              .pro = ProUseItem,
                              .draw = DrawUseItem};

}  // namespace

Ref<SubForm> MakeUseClerkItem(HumanClerk& clerk, data::ItemData& item) {
  Ref<SubForm> form = MakeRef<SubForm>(kUseClerkItem);
  ClerkItemWork& work = form->GetWork<ClerkItemWork>();
  work.clerk = &clerk;
  work.item = &item;
  return form;
}

Ref<SubForm> MakeClerkItems(HumanClerk& clerk) {
  // The list's callback keeps a reference to the clerk, so he must outlive the list.
  return MakeItemList(&data::ItemData::IsClerkParamUp,
                      [&clerk](data::ItemData& item) { return MakeUseClerkItem(clerk, item); });
}

}  // namespace brothwick
