#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class Clerk;
class HumanClerk;

// A clerk as large as a window shows him: his portrait, beside it what he is good at, below them
// his pay and the last touch that he gives to a new ramen. Windows of that size are drawn by
// DrawTallWindow.
struct ClerkCard {
  explicit ClerkCard(const Clerk& clerk) : clerk(clerk) {}
  explicit ClerkCard(const HumanClerk& worker);  // as he is at this moment

  const Clerk& clerk;
  Ptr<const HumanClerk> worker;
};
void DrawClerkCard(const SubForm& form, Graphics& g, const ClerkCard& card);

// The parts of it that windows fill in themselves: right of the name, and beside the pay.
inline constexpr Rect kClerkHeading{122, 20, 103, 14}, kClerkFact{118, 118, 107, 17};
inline constexpr int kClerkButtonY = 187;

// Parts of it that others use, too.
void DrawEnlarged(Graphics& g, Point feet, int scale, const Clerk& clerk, int seb, int frame);
void DrawClerkFact(Graphics& g, const Rect& box, StringView label, StringView value);
void DrawLastTouch(Graphics& g, const Rect& box, const Clerk& clerk);  // what it does, and why

}  // namespace brothwick
