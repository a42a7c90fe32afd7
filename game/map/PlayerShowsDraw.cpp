/*
 * Draws the shows from their frame counters and changes nothing in them, so drawing can be
 * repeated or left out without affecting rewards. The two panels share one sliding movement and
 * find the places for their contents through marker sprites in their own sheets. The trophy panel
 * is hidden while presents are queued, matching the pause in ProTrophy. Balloons are drawn on the
 * map they were made for, in phases set by the constants of ParamUp.
 */
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/map/PlayerShows.h"

namespace brothwick {
namespace {

// How far a panel lies from its place beside the screen.
int GetSlide(const Seb& panel, int frame, int leave) {
  constexpr int kFrames = 20;
  const int width = panel.GetBoundingRect().Width;
  // The panel moves left by its own width to come in and back again to leave. The second slide
  // counts from the leave frame: a trophy at frame 70 is 7 frames into it.
  return frame < leave ? Graph::Easing(0, -width, kFrames, frame, 100)
                       : Graph::Easing(-width, 0, kFrames, frame - leave, 100);
}

// Where something belongs that its sheet cannot know.
enum Mark : int { MARK_CAPTION = -98, MARK_TROPHY = -99, MARK_GUEST = -100 };
Point GetPlace(const Seb& panel, int frame, Mark mark) {
  // A marker is a sprite whose negative texId equals the mark. Its position is relative to the
  // panel, and the first layer that has it wins; without one the result is the panel's origin.
  for (int layer = 0; layer < panel.GetLayersNum(); layer++) {
    const auto sprite = panel.GetSprite(frame, layer);
    if (sprite && sprite->texId == mark) return {sprite->x, sprite->y};
  }
  return {};
}

void DrawValue(Graphics& g, int value, Point place) {
  Lib::DrawNumImage(g, value < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_YELLOW_2, value, place.X,
                    place.Y, {.isSigned = true});
}

// How many buildings nearby go well with this one.
void DrawCombos(Graphics& g, int combos, Point middle) {
  // The row is centred as a whole: 34 pixels for the picture and the times sign, then 8 for each
  // unit of number width. With a number width of 1 that is 42, so it starts 21 pixels left of the
  // middle.
  const int x = middle.X - (8 * Lib::GetNumWidth(combos) + 34) / 2;
  Lib::DrawSeb(g, x, middle.Y, RESCOM_SEB_COMBINATION);
  Lib::DrawSeb(g, x + 23, middle.Y + 2, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, combos, x + 34, middle.Y);
}

}  // namespace

void PlayerShows::DrawTrophy(Graphics& g, int x, int y, int loopCounter) const {
  if (!trophyEffect_ || !guestGift_.empty()) return;
  const data::Trophy& trophy = *DataTables::GetInstance().trophyList_[trophyEffect_->id];
  const Seb& panel = Lib::GetSeb(RESGAME_SEB_TROPHY_PANEL);
  const int frame = loopCounter % panel.GetMaxFrame();
  const Graphics::SavedState state(g);
  // Everything below is placed relative to the sliding panel, so its contents move along with it.
  g.PushOriginBy(x + GetSlide(panel, trophyEffect_->frame, Trophy::kLeave), y);
  Lib::DrawSeb(g, 0, 0, RESGAME_SEB_TROPHY_PANEL, frame);
  // Read from the same picture as the one just drawn, so that the icon follows the panel's
  // animation.
  const Point icon = GetPlace(panel, frame, MARK_TROPHY);
  trophy.DrawIcon(g, icon.X, icon.Y);
  for (int star = 0; star < trophy.difficult_; star++) {
    Lib::DrawSeb(g, icon.X + 30 + 6 * star, icon.Y + 6, RESWINDOW_SEB_SMALL_STAR);
  }
  // From frame 42 on, the caption and the text below it switch from the trophy to its prize, which
  // is paid out only when the show ends.
  const bool isPrize = trophyEffect_->frame >= Trophy::kPrize;
  const Point caption = GetPlace(panel, frame, MARK_CAPTION);
  g.DrawString(TextFormat::Create(u"10,,+1"), isPrize ? u"賞品GET!!" : u"ﾄﾛﾌｨｰGET!!", caption.X,
               caption.Y, Graphics::kTopCenter, Graphics::WHITE);
  const int width = panel.GetBoundingRect().Width;
  Lib::DrawFitting(g, isPrize ? trophy.GetPrizeName() : trophy.GetName(), width / 2, 48, width - 6,
                   Graphics::kTopCenter, Graphics::WHITE);
}

void PlayerShows::DrawGuestGift(Graphics& g, int x, int y) const {
  if (guestGift_.empty()) return;
  constexpr int kStanding = 20;
  const GuestGift& gift = guestGift_.front();
  const data::Customer& guest = *DataTables::GetInstance().customerList_[gift.customer];
  const Seb& panel = Lib::GetSeb(RESGAME_SEB_GIFT_PANEL);
  const int frame = guest.gift_[gift.gift].isRare ? 1 : 0;
  const Graphics::SavedState state(g);
  g.PushOriginBy(x + GetSlide(panel, gift.frame, GuestGift::kLeave), y);
  Lib::DrawSeb(g, 0, 0, RESGAME_SEB_GIFT_PANEL, frame);
  const Point feet = GetPlace(panel, frame, MARK_GUEST);
  guest.Draw(g, feet.X, feet.Y, {.seb = kStanding});
  const int width = panel.GetBoundingRect().Width, room = width - 5;
  // The full name is measured first, and the short one is used only when the full one is wider
  // than the room.
  const bool isLong = g.StringWidth(guest.name_) > room;
  const StringView name = isLong ? Lib::GetShortName(guest.name_) : StringView(guest.name_);
  Lib::DrawFitting(g, name, width / 2, 48, room, Graphics::kTopCenter, Graphics::WHITE);
}

void PlayerShows::DrawParamUpEffect(Graphics& g, const ShopMap& map, Point offset) const {
  // Backwards, so that where balloons overlap the earlier entry is drawn on top.
  for (int i = paramUpEffect_.Size() - 1; i >= 0; i--) {
    const ParamUp& up = paramUpEffect_[i];
    if (up.map.get() == &map) DrawParamUp(g, up, up.place + offset);
  }
}

void PlayerShows::DrawParamUp(Graphics& g, const ParamUp& up, Point cell) {
  if (up.frame < Lib::GetSeb(RESGAME_SEB_RISING_SPARKLE).GetMaxFrame()) {
    Lib::DrawSeb(g, cell.X, cell.Y, RESGAME_SEB_RISING_SPARKLE, up.frame);
  }
  if (up.frame <= ParamUp::kRise) return;
  const int middle = cell.X + MapBase::STEP_X;
  if (up.frame < ParamUp::kOpen) {
    // Ten frames of rising, 21 to 30, in steps of 409; the last gives 4090, just under the cap.
    // The curve ends at -30, the height at which the open banner then stands.
    const int way = std::min((up.frame - ParamUp::kRise) * 409, 4096);
    const int height = Graph::Bezier({}, {0, -40}, {0, -30}, way).Y;
    return Lib::DrawWide(g, middle, cell.Y + height, RESGAME_SEB_VALUE_BANNER, 0);
  }

  constexpr int kIcon = 6, kNumber = 14;  // the frames when they appear
  const int frame = up.frame - ParamUp::kOpen;
  // Tests popularity first, as UpdateParamUpEffect does when it clears a value, so each round
  // shows the value that is cleared at its end.
  const bool isPopular = up.popular != 0;
  const int value = isPopular ? up.popular : up.charisma;
  // The banner is 65 wide for the icon and the arrow, then fits the number that replaces the
  // arrow. With a number width of 3 it becomes 79.
  const int full = frame < kNumber ? 65 : 10 * Lib::GetNumWidth(value) + 49;
  const int width = Graph::Easing(0, full, 5, frame, 100);
  const int top = cell.Y - 30;
  Lib::DrawWide(g, middle - width / 2, top, RESGAME_SEB_VALUE_BANNER, width);
  if (frame >= kIcon) {
    // Uses the full width rather than the current one, so the icon's place does not depend on how
    // far the banner has opened.
    const int left = middle - full / 2;
    Lib::DrawSeb(g, left + 9, isPopular ? top : top - 2, RESWINDOW_SEB_RIVAL_INFO_SET,
                 isPopular ? 0 : 1);
    if (frame < kNumber) {
      Lib::DrawSeb(g, left + 40, top + 4, RESCOM_SEB_CHANGE, value < 0 ? 1 : 0);
    } else {
      DrawValue(g, value, {left + 28, top + 4});
    }
  }
  if (up.combos > 0) DrawCombos(g, up.combos, {middle, cell.Y - 42});
  // The effect's own count reaches 0 when the five frames of opening are over.
  MapEffects::DrawEffect(g, cell.X + 38, cell.Y - 22, RESEFFECT_SEB_GET_EFFECT, frame - 5);
}

}  // namespace brothwick
