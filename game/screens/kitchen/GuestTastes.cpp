#include "game/screens/kitchen/GuestTastes.h"

#include "framework/render/Graphics.h"
#include "game/data/Region.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

using data::Customer;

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

void DrawStranger(Graphics& g, Point foot) {
  g.PushClipRect(foot.X - 8, foot.Y - 15, 16, 15);
  Lib::GetWindowPack().DrawSeb(g, foot.X, foot.Y + 12, RESWINDOW_SEB_STRANGER);
  g.PopClip();
}

}  // namespace

void DrawGuestTastes(Graphics& g, Point middle, const data::Region& region, const Judge& judge) {
  constexpr int kStep = 20;
  const ResourceManager& pack = Lib::GetWindowPack();
  const int width = kStep * region.GetCustomerLength(), left = middle.X - width / 2;
  Lib::DrawWide(g, pack, RESWINDOW_SEB_TITLE_STRIP, left - 4, middle.Y - 11, width + 8);
  for (int i = 0; i < region.GetCustomerLength(); i++) {
    const Point foot{left + 10 + kStep * i, middle.Y + 8};
    const Ptr<const Customer> guest = region.GetCustomer(i);
    if (!guest) {
      DrawStranger(g, foot);
      continue;
    }
    const auto [head, mark] = GetFace(judge(*guest));
    guest->DrawHead(g, foot.X, foot.Y, head);
    if (guest->IsRegular()) {
      pack.DrawSeb(g, foot.X - 11, foot.Y - 18, RESWINDOW_SEB_REGULAR_STAR);
    }
    if (mark) Lib::GetCommonPack().DrawSeb(g, foot.X + 7, foot.Y - 8, RESCOM_SEB_FEELING, *mark);
  }
}

}  // namespace brothwick
