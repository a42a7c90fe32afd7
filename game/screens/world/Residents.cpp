/*
 * Lays out and paints the residents of a region in a row. GetResidentCell gives the place for an
 * index, and DrawResident paints into that cell, with a stranger's picture where the region gives
 * no customer.
 */
#include "game/screens/world/Residents.h"

#include <algorithm>

#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/screens/world/CustomerInfo.h"

namespace brothwick {
namespace {

// Below him, with the way to the next one.
void DrawLevel(Graphics& g, const data::Customer& guest, const Rect& cell) {
  constexpr int kWay = 10;
  const Rect bar{cell.X + 1, cell.Bottom() - 6, kWay + 2, 3};
  DrawSmallNumber(g, guest.GetLv(), cell.Right() - 3, cell.Bottom() - 9);
  if (guest.IsLvMax()) return;
  Lib::Fill(g, 0x000000, bar);
  // A ratio of 55 fills 5 of the 10 pixels; the black around them stays as a frame.
  Lib::Fill(g, 0x2FD62F, {bar.X + 1, bar.Y + 1, guest.GetNextExpRatio() * kWay / 100, 1});
}

}  // namespace

Rect GetResidentCell(const data::Region& region, int index, const Rect& strip) {
  constexpr int kWidest = 26;
  const int count = region.GetCustomerLength();
  // max keeps a region without residents from dividing by zero. In a strip 214 wide, 3 residents
  // get 26 each and start 68 from its left; 10 get 21 each and start 2 from it.
  const int width = std::min(kWidest, strip.Width / std::max(count, 1));
  const int left = strip.X + (strip.Width - width * count) / 2;
  return {left + width * index, strip.Y, width, kResidentHeight};
}

void DrawResident(Graphics& g, const data::Region& region, int index, const Rect& cell) {
  const Point foot{cell.X + cell.Width / 2, cell.Y + 28};
  const Ptr<const data::Customer> guest = region.GetCustomer(index);
  if (!guest) return Lib::DrawSeb(g, foot.X, foot.Y, RESWINDOW_SEB_STRANGER);
  guest->Draw(g, foot.X, foot.Y, {.seb = 2});
  if (guest->IsRegular()) Lib::DrawSeb(g, cell.X, cell.Y + 16, RESWINDOW_SEB_REGULAR_STAR);
  DrawLevel(g, *guest, cell);
}

}  // namespace brothwick
