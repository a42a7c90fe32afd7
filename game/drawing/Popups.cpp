/*
 * Runs the notices and the explaining line, one step per call. Each notice carries a phase and a
 * step; the Pro and Updata methods advance only the front of a queue and drop it after its last
 * phase, while drawing reads the same two counters to place it. The explaining line has no queue:
 * SetExplainText gives it a text, ProExplainText opens it and moves the text, and DrawExplainText
 * turns these numbers into a clipped strip.
 */
#include "game/drawing/Popups.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kSlide = 12;      // steps in which a bar rises or sinks
constexpr int kOpenFrames = 5;  // of the running line

// Counts a step of a popup's phase, and begins the next phase after so many.
template <class Popup>
void Count(Popup& popup, int steps) {
  // With 21 steps the phase lasts 21 calls, and the next one starts again from step 0.
  if (++popup.step < steps) return;
  popup.phase++;
  popup.step = 0;
}

template <class Popup>
void Appear(Popup& popup, int steps) {
  // Step 0 is seen only by the first call of the phase, so the sound plays once.
  if (popup.step == 0) PlaySe(RESSND_SE_01);
  Count(popup, steps);
}

template <class Popup>
void Tell(Popup& popup, TextLayout& text, int rest) {
  text.Frame();
  // The step stays at 0 while the text is still running, so the rest is counted from its end.
  if (text.IsEnd()) Count(popup, rest);
}

// Grandfathers and grandmothers have their title already, which ends like all of them.
StringView SayFoundOut(StringView name) {
  return name.ends_with(u'ん') ? u"<po=c><co=25,25,255><0></co>の<br>聞き取りが完了しました!!"
                               : u"<po=c><co=25,25,255><0></co>さんの<br>聞き取りが完了しました!!";
}

}  // namespace

bool Popups::ProLvupPopup() {
  if (lvupPopup_.empty()) return false;
  LvupPopup& popup = lvupPopup_.front();
  switch (popup.phase) {
    case 0: Appear(popup, 21); break;
    case 1: Count(popup, 41); break;
    case 2: Count(popup, 61); break;
  }
  // The call that removes a notice still returns true, so a waiting LikePopup moves on at the next
  // call at the earliest. One notice takes 21 + 41 + 61 = 123 calls.
  if (popup.phase > 2) lvupPopup_.pop_front();
  return true;
}

void Popups::AddPopupCustomerLikeFound(int clerkModel, int customer, StringView customerName) {
  LikePopup& popup = likePopup_.emplace_back(LikePopup{clerkModel, customer});
  popup.report.SetLineSpace(4);
  popup.report.SetColor(COLOR_FONT_BLACK);
  popup.report.SetText(Language::LT(SayFoundOut(customerName), customerName));
  popup.like.SetColor(COLOR_FONT_BLACK);
  popup.like.SetText(u"私の<co=255,0,0>好み</co>はこれです!!");
}

void Popups::ProlikePopup() {
  // This also advances the queue of LvupPopup, so calling ProLvupPopup besides it in the same
  // frame would count twice.
  if (ProLvupPopup() || likePopup_.empty()) return;
  LikePopup& popup = likePopup_.front();
  switch (popup.phase) {
    case -1: Appear(popup, 21); break;
    case 0: Tell(popup, popup.report, 31); break;
    case 1: Tell(popup, popup.like, 11); break;
    case 2: Count(popup, 101); break;
  }
  if (popup.phase > 2) likePopup_.pop_front();
}

void Popups::AddPopup(StringView text, Subject subject) {
  const auto saysTheSame = [&](const Popup& popup) { return popup.text.GetText() == text; };
  // Only the text is compared, with the notice on show as well as those waiting. Once it has left
  // the queue, the same text can be added again.
  if (std::ranges::any_of(popupBuff_, saysTheSame)) return;
  Popup& popup = popupBuff_.emplace_back();
  popup.subject = std::move(subject);
  popup.text.SetColor(COLOR_FONT_BLACK);
  popup.text.SetText(text);
}

bool Popups::IsPopupShown(Place place) const {
  const bool waits = place == Place::Map && !(lvupPopup_.empty() && likePopup_.empty());
  return !waits && !popupBuff_.empty();
}

void Popups::UpdataPopup(Place place) {
  // DrawPopup asks the same question, so a bar that is held back does not use up its time unseen.
  if (!IsPopupShown(place)) return;
  Popup& popup = popupBuff_.front();
  switch (popup.phase) {
    // One more than kSlide, so that the step can reach 12, the end of the slide, before the phase
    // changes.
    case 0: Appear(popup, kSlide + 1); break;
    case 1: Tell(popup, popup.text, 31); break;
    case 2: Count(popup, kSlide + 1); break;
  }
  if (popup.phase > 2) popupBuff_.pop_front();
}

void Popups::DrawPopup(Graphics& g, int x, int y, int width, Place place) {
  if (!IsPopupShown(place)) return;
  Popup& popup = popupBuff_.front();
  const bool hasHead = popup.subject.kind != Subject::Nobody;
  const AnySeb plate = !hasHead ? AnySeb(RESWINDOW_SEB_POPUP)
                       : popup.subject.kind == Subject::Customer
                           ? AnySeb(RESGAME_SEB_CUSTOMER_POPUP)
                           : AnySeb(RESGAME_SEB_CLERK_POPUP);
  const int height = Lib::GetSprite(plate, 0).height;
  const int top = popup.phase == 0   ? Graph::Easing(height, 0, kSlide, popup.step, 100)
                  : popup.phase == 2 ? Graph::Easing(0, height, kSlide, popup.step, 100)
                                     : 0;

  const Graphics::SavedState state(g);
  g.PushOrigin(x, y);
  Lib::DrawWide(g, 0, top, plate, width);
  const int textX = hasHead ? 36 : 9;
  // Tell advances the layout in either case, so the bar stays as long as the layout takes, even
  // where its raw text is drawn here into a box instead.
  if (Language::Japanese()) {
    popup.text.Draw(g, textX, top + 9);
  } else {
    TextLayout::Draw(g, popup.text.GetText(), textX, top + 7, width - 40, 14, popup.text.GetColor(),
                     0, Graphics::ANCHOR_LEFT | Graphics::ANCHOR_MIDDLE);
  }
  if (popup.subject.drawHead) popup.subject.drawHead(g, 16, top + 22);
}

// The text goes back to its start in either case; Continue only spares the strip from opening
// anew.
void Popups::SetExplainText(StringView text, Scroll opening) {
  explainPopupText_ = text;
  explainPopupWidth_ = Font().StringWidth(text);
  explainPopupTextX_ = 0;
  if (opening == Scroll::Restart) explainOpenFrame_ = 0;
}

bool Popups::ProExplainText() {
  constexpr int kWindow = 2060, kSpeed = 25;  // tenths of a unit
  explainOpenFrame_ = std::clamp(explainOpenFrame_ + (isExplainOpen_ ? 1 : -1), 0, kOpenFrames);
  // The text moves only while the strip is fully open; an empty text never reports a run.
  if (explainPopupWidth_ < 1 || explainOpenFrame_ < kOpenFrames) return false;
  explainPopupTextX_ += kSpeed;
  // The text has to cross its own width and the window of 206. At a width of 100 the limit is 3060
  // tenths, which the 123rd step of 25 passes.
  if (explainPopupTextX_ <= explainPopupWidth_ * 10 + kWindow) return false;
  explainPopupTextX_ = 0;
  return true;
}

void Popups::DrawExplainText(Graphics& g, int x, int y) const {
  constexpr int kHeight = 28;
  const int open = Graph::Easing(0, kHeight, kOpenFrames, explainOpenFrame_, 100);
  if (open == 0) return;
  const Graphics::SavedState state(g);
  // The strip slides down from behind its upper edge: with 10 of 28 rows open it is drawn 18
  // higher, and the clip shows its lowest 10.
  const int top = y + open - kHeight;
  g.PushClipRect(x, y, 240, open);
  Lib::DrawSeb(g, x, top, RESWINDOW_SEB_TICKER);
  g.PushClipRect(x + 4, top + 4, 206, 20);
  // Starts one unit inside the right end of the inner clip, which lies at x + 210, and moves left.
  g.DrawString(explainPopupText_, x + 209 - explainPopupTextX_ / 10, top + 8, Graphics::kTopLeft,
               COLOR_FONT_BLACK);
}

}  // namespace brothwick
