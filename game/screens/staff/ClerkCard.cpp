/*
 * Draws the large card of a clerk, for someone at work as well as for a candidate. DrawClerkCard
 * lays out name, portrait, values, pay and finishing skill around the fixed boxes, and leaves
 * kClerkHeading and kClerkFact for the calling window to fill. ClerkCard::worker decides between
 * the two cases: when it is set, the values come from the worker and a strength gauge appears,
 * otherwise they come from the plain Clerk.
 */
#include "game/screens/staff/ClerkCard.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/FinishSkill.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/people/HumanClerk.h"

namespace brothwick {
namespace {

// The pay box takes its row from kClerkFact, so the two stand side by side: it ends at 114 and the
// other begins at 118.
constexpr Rect kPortrait{7, 38, 107, 77}, kPay{7, kClerkFact.Y, 107, kClerkFact.Height},
    kTouch{7, 138, 218, 46};

void DrawPortrait(const SubForm& form, Graphics& g, const ClerkCard& card) {
  Lib::Outline(g, 0x7D3F29, kPortrait);
  const Rect inside = Lib::Inset(kPortrait, 1);
  // The figure is larger than the frame. Its feet are set 12 pixels below the lower edge, at 127
  // instead of 115, and the clip cuts off what hangs over.
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  Lib::DrawStretchedSeb(g, 0, kPortrait.Y, RESWINDOW_SEB_TABLE_TOP, 0, {}, kPortrait.Height);
  DrawEnlarged(g, {kPortrait.X + kPortrait.Width / 2, kPortrait.Bottom() + 12}, 3, card.clerk,
               RESCLERK_SEB_PROUD, form.loopCounter_);
  // Has to come before the early return below, or the clip would stay on for the rest of the card.
  g.PopClip();
  // A candidate has no current strength to show.
  if (!card.worker) return;
  constexpr int kStrength = 82;
  // Centred by its assumed width: (107 - 82) / 2 gives 12, so it starts at x 19.
  Lib::DrawMater(g, kPortrait.X + (kPortrait.Width - kStrength) / 2, kPortrait.Bottom() - 9,
                 RESWINDOW_SEB_EXP_GAUGE, card.worker->GetPhysicalRatio());
}

void DrawValue(Graphics& g, const ClerkCard& card, ClerkParam type, const Rect& row) {
  constexpr int kName = 52;
  Lib::Outline(g, 0x229451, row);
  Lib::Fill(g, 0xFFFFFF, Lib::Inset(row, 1));
  Lib::Fill(g, 0x53DD73, {row.X + 1, row.Y + 1, kName, row.Height - 2});
  Lib::DrawFitting(g, CLERK_PARAM_NAMES.at(type), row.X + 1 + kName / 2, row.Y + 3, kName - 2,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
  const int value = card.worker ? card.worker->GetParam(type) : card.clerk.GetParam(type);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, row.Right() - 4, row.Y + 4,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawValues(Graphics& g, const ClerkCard& card) {
  constexpr int kStep = 20;
  const int x = kPortrait.Right() + 4;
  for (const ClerkParam type : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED, PARAM_PHYSICAL}) {
    // The enum value sets the row, so the four parameters must be 0 to 3. The rows start at 38,
    // 58, 78 and 98, and the last ends at 115, level with the portrait.
    const Rect row{x + 19, kPortrait.Y + kStep * type, 88, 17};
    // Strength has no icon here, but its box keeps the same indent so that the column stays
    // straight.
    if (type != PARAM_PHYSICAL) {
      Lib::DrawSeb(g, x, row.Y + 1, RESWINDOW_SEB_CLERK_STATUS_ICON, type);
    }
    DrawValue(g, card, type, row);
  }
}

}  // namespace

// Both members refer to objects owned elsewhere, so a card must not outlive the worker. The
// windows make one just for the call that draws it.
ClerkCard::ClerkCard(const HumanClerk& worker) : clerk(*worker.clerk_), worker(&worker) {}

void DrawEnlarged(Graphics& g, Point feet, int scale, const Clerk& clerk, int seb, int frame) {
  // The model is drawn through a callback, at the point that Lib hands in.
  Lib::DrawEnlarged(g, feet, scale,
                    [&](Point at) { clerk.GetModel().Draw(g, at.X, at.Y, seb, frame); });
}

void DrawClerkFact(Graphics& g, const Rect& box, StringView label, StringView value) {
  Lib::DrawBox(g, box);
  Lib::DrawFitting(g, label, box.X + 5, box.Y + 3, 42, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, value, box.Right() - 5, box.Y + 3, box.Width - 40, Graphics::ANCHOR_RIGHT,
                   COLOR_FONT_BLACK);
}

void DrawLastTouch(Graphics& g, const Rect& box, const Clerk& clerk) {
  const data::FinishSkill& skill = clerk.GetModel().GetFinishSkill();
  const int middle = box.X + box.Width / 2;
  Lib::DrawFitting(g, skill.explain_, middle, box.Y, box.Width, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  g.DrawString2(skill.GetEffectParamStr(), middle, box.Y + 13, Graphics::kTopCenter,
                COLOR_FONT_BLACK);
}

void DrawClerkCard(const SubForm& form, Graphics& g, const ClerkCard& card) {
  const data::ClerkModel& model = card.clerk.GetModel();
  model.DrawHead(g, 15, 35);
  // The name may reach from 26 to 120, two pixels short of the heading at 122.
  Lib::DrawName(g, card.clerk.name_, 26, 22, kClerkHeading.X - 28);
  DrawPortrait(form, g, card);
  DrawValues(g, card);
  DrawClerkFact(g, kPay, u"月給", Lib::YEN(card.clerk.salary_));

  Lib::DrawBox(g, kTouch);
  const String touch = u"<co=25,25,255>" + Language::LT(u"仕上げｽｷﾙ") + u"</co> " +
                       Language::LT(model.GetFinishSkill().name_);
  g.DrawString2(touch, kTouch.X + kTouch.Width / 2, kTouch.Y + 4, Graphics::kTopCenter,
                COLOR_FONT_BLACK);
  // Starts below the skill's title, and its 28 pixels of height end one pixel above the lower edge
  // of kTouch.
  DrawLastTouch(g, {kTouch.X + 4, kTouch.Y + 17, kTouch.Width - 8, 28}, card.clerk);
}

}  // namespace brothwick
