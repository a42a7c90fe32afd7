/*
 * Draws a centred strip with a row of guests' heads, whose faces and marks follow from the judge's
 * answer. Both public functions count their places first, let DrawStrip lay the strip and name the
 * first foot, then move that foot one step to the right per place. A region's empty places become
 * strangers, while a rally gives a special guest a second place for his label.
 */
#include "game/screens/kitchen/GuestTastes.h"

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

using data::Customer;

// The values serve as frames of RESCOM_SEB_FEELING, so their order has to stay that of the sheet.
enum Mark { LET_DOWN, DELIGHTED, CURIOUS };
struct Face {
  Customer::Head head;
  std::optional<Mark> mark;
};

Face GetFace(std::optional<Feeling> feeling) {
  if (!feeling) return {Customer::HEAD_NORMAL, CURIOUS};
  switch (*feeling) {
    case Feeling::SO_SO: return {Customer::HEAD_NORMAL, {}};
    case Feeling::UNHAPPY: return {Customer::HEAD_SLEEP, LET_DOWN};
    case Feeling::DELIGHTED: return {Customer::HEAD_SMILE, DELIGHTED};
    case Feeling::HAPPY: return {Customer::HEAD_SMILE, {}};
  }
  return {};
}

// The picture is set 12 below the foot and the clip ends at the foot, so its lower part is cut
// off.
void DrawStranger(Graphics& g, Point foot) {
  g.PushClipRect(foot.X - 8, foot.Y - 15, 16, 15);
  Lib::DrawSeb(g, foot.X, foot.Y + 12, RESWINDOW_SEB_STRANGER);
  g.PopClip();
}

// A child's head hangs lower in its picture, as on his shoulders.
int GetDrop(const Customer& guest) {
  constexpr int kMiddle = 7, kBelowChin = 15;
  const Image& picture = *ResourcePacks::GetInstance().resHead_->img[guest.look_.head];
  // Counts the filled pixels of column 7 from row 15 down: filled at 15 and 16, clear at 17 gives
  // 2. The loop needs a clear pixel there to stop at.
  int drop = 0;
  while (picture.GetARGBPixel(kMiddle, kBelowChin + drop) != 0) drop++;
  return drop;
}

void DrawGuest(Graphics& g, Point foot, const Customer& guest, const Judge& judge) {
  const auto [head, mark] = GetFace(judge(guest));
  guest.DrawHead(g, foot.X, foot.Y - GetDrop(guest), head);
  if (guest.IsRegular()) {
    Lib::DrawSeb(g, foot.X - 11, foot.Y - 18, RESWINDOW_SEB_REGULAR_STAR);
  }
  if (mark) Lib::DrawSeb(g, foot.X + 7, foot.Y - 8, RESCOM_SEB_FEELING, *mark);
}

// Gives the place of the first head on it.
Point DrawStrip(Graphics& g, Point middle, int step, int count) {
  // Five places of 20 make a width of 100: the strip starts 54 left of the middle, and the first
  // head stands 40 left of it.
  const int width = step * count, left = middle.X - width / 2;
  Lib::DrawWide(g, left - 4, middle.Y - 11, RESWINDOW_SEB_TITLE_STRIP, width + 8);
  return {left + step / 2, middle.Y + 8};
}

}  // namespace

void DrawGuestTastes(Graphics& g, Point middle, const data::Region& region, const Judge& judge) {
  constexpr int kStep = 20;
  Point foot = DrawStrip(g, middle, kStep, region.GetCustomerLength());
  for (int i = 0; i < region.GetCustomerLength(); i++, foot.X += kStep) {
    if (const Ptr<const Customer> guest = region.GetCustomer(i)) {
      DrawGuest(g, foot, *guest, judge);
    } else {
      DrawStranger(g, foot);
    }
  }
}

void DrawGuestTastes(Graphics& g, Point middle, const data::RallyData& rally, const Judge& judge) {
  constexpr int kStep = 30;
  const auto isSpecial = [](const auto& guest) { return guest.kind == guest.SPECIAL; };
  // A special guest counts twice, so one among three gives four places and the row stays centred.
  const auto labels = static_cast<int>(std::ranges::count_if(rally.guest_, isSpecial));
  Point foot = DrawStrip(g, middle, kStep, rally.guest_.Size() + labels);
  for (const data::RallyData::Guest& guest : rally.guest_) {
    if (isSpecial(guest)) {
      Lib::DrawSeb(g, foot.X - 13, foot.Y - 12, RESWINDOW_SEB_SPECIAL_GUEST);
      foot.X += kStep;
    }
    DrawGuest(g, foot, guest.GetModel(), judge);
    foot.X += kStep;
  }
}

}  // namespace brothwick
