/*
 * Draws a customer and the signs around him. RegistZSort enters him, and at times his meal ticket,
 * into the list sorted by depth; Draw and DrawOrderTicket paint these two, while DrawOpt adds
 * prices, ratings and gains above his head. Nothing here moves his affairs forward: steps, frames
 * and pictures are set by the code of his behaviour and only read here. The helpers get the
 * position of his feet as head and subtract the height themselves.
 */
#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"

namespace brothwick {
namespace {

constexpr int kHead = 28;    // from the feet to where balloons point
constexpr int kSpeech = 18;  // the height of what somebody says

// Gives 0 to 3, each held for four ticks, so a sign sways in a cycle of 16 ticks. Tick 9 gives 2.
int Bob(int time) { return time / 4 % 4; }

// How far something has jumped up, or risen, at a point of its way: 0 to 4096.
int Hop(int t) { return Graph::Bezier({}, {0, 10}, {}, std::clamp(t, 0, 4096)).Y; }
// The middle point lies beyond the end, so the curve overshoots and settles back to 20. The clamp
// holds it there when a tick runs past the end.
int Rise(int t) { return Graph::Bezier({}, {0, 40}, {0, 20}, std::clamp(t, 0, 4096)).Y; }

void DrawResearchIcon(Graphics& g, int x, int y) {
  Lib::DrawSeb(g, x, y, RESCOM_SEB_RESEARCH_POINT_ICON, 0);
}

// A balloon with a price, and room for a picture before it, whose left edge it gives.
int DrawPrice(Graphics& g, Point head, int price) {
  // If GetNumWidth gives 3, the digits take 24 pixels and the left edge lies 28 before the head.
  // The number starts 22 after that edge, which leaves the room for the picture.
  const int digits = 8 * Lib::GetNumWidth(price);
  data::Balloon::DrawFukidashi(g, -(digits + 28), head.X, head.Y - kHead);
  const int left = head.X - (digits + 32) / 2;
  Lib::DrawCommaNum(g, price, left + 22, head.Y - 45, Graphics::ANCHOR_LEFT, {.unit = true});
  return left;
}

void DrawStoreCount(Graphics& g, Point head, int stores) {
  const bool isJapanese = Language::IsJapaneseStyleCalendar();
  Lib::DrawSeb(g, head.X + (isJapanese ? 6 : 0), head.Y + 2, RESGAME_SEB_NEXT_STORE);
  // In the Japanese style the number is anchored on its right and grows to the left; otherwise it
  // grows to the right.
  const Point place = head + (isJapanese ? Point{6, -10} : Point{9, -11});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, stores, place.X, place.Y,
                    {.anchor = isJapanese ? Graphics::ANCHOR_RIGHT : Graphics::ANCHOR_LEFT});
}

void DrawRating(Graphics& g, Point head, int rating) {
  const int digits = Lib::GetNumWidth(rating);
  data::Balloon::DrawFukidashi(g, -(8 * digits + 10), head.X, head.Y - kHead);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, rating, head.X - 5, head.Y - 45,
                    {.anchor = Graphics::ANCHOR_CENTER});
  const int right = head.X + digits / 2 + 4;
  Lib::DrawSeb(g, right, head.Y - 45, RESCOM_SEB_TEN, 0);
}

void DrawGain(Graphics& g, Point head, int gain) {
  constexpr int kPlus = 10;
  // Five pixels for each unit of width and six for the plus sign, centred: a width of 2 makes 16
  // pixels, which start 8 left of the head.
  const int left = head.X - (5 * Lib::GetNumWidth(gain) + 6) / 2;
  Lib::DrawSeb(g, left, head.Y - 36, RESCOM_SEB_NUM_EXP, kPlus);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_EXP, gain, left + 6, head.Y - 36);
}

void DrawLevelUp(Graphics& g, Point head, int frame) {
  Lib::DrawSeb(g, head.X, head.Y - 25, RESGAME_SEB_LVUP, frame);
  // The way is divided by the length of the sign's animation, so both end together. With 32 frames
  // a step is 128, and frame 16 is halfway.
  const int step = 4096 / Lib::GetSeb(RESGAME_SEB_LVUP).GetMaxFrame();
  const int y = head.Y - 45 - Rise(step * frame);
  DrawResearchIcon(g, head.X - 16, y);
  Lib::DrawSeb(g, head.X - 1, y + 4, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, HumanCustomer::LV_UP_GET_POINT, head.X + 8, y + 3);
}

// It rises for 20 ticks.
void DrawPointRise(Graphics& g, Point head, int tick) {
  // 204 is 4096 / 20 rounded down, so tick 20 gives 4080, almost the end of the way.
  DrawResearchIcon(g, head.X - 7, head.Y - 45 - Rise(tick * 204));
}

}  // namespace

void HumanCustomer::RegistZSort(ZSortList& list) {
  if (!Visible()) return;
  const Point place = GetDrawPos();
  const int depth = map_->GetDepth(place);
  list.InsertGameObject({depth, place.X, place.Y, Ptr<MapFigure>(this)});

  // Does comes before GetFirstScript here and in the methods below, so a script is fetched only
  // while he is busy with it.
  if (!Does<EatOrder>() || !ticket_) return;
  const auto meal = GetFirstScript<EatOrder>();
  const bool isInFront = meal.dir == 1 || meal.dir == 2;
  // Order sets showTicket_ only when its motion is over. In directions 1 and 2 the ticket already
  // appears from frame 5 on, while his hand puts it down.
  const bool isPuttingDown = meal.step == EatOrder::ORDER && isInFront && meal.frame > 4;
  if (!showTicket_ && !isPuttingDown) return;
  constexpr std::array<Point, 4> kTicketPlaces = {{{8, -20}, {12, -6}, {-16, -6}, {-12, -20}}};
  const Point ticket = place + kTicketPlaces.at(meal.dir);
  // The extra 20 sorts the ticket in front of him in directions 1 and 2. In the other two it
  // shares his depth.
  list.InsertGameObject(
      {depth + (isInFront ? 20 : 0), ticket.X, ticket.Y, GameObject::OrderTicket{this}});
}

// It reads ticket_ without a check, because RegistZSort enters a ticket only if he has one.
void HumanCustomer::DrawOrderTicket(Graphics& g, int x, int y) {
  data::Customer::DrawMealTicket(g, x, y, ticket_->color_, dir_);
}

void HumanCustomer::Draw(Graphics& g, int x, int y) {
  // GoThroughMotion enters him as visitor_ when the building itself shows him. His own body would
  // then appear twice, but his balloon is still drawn.
  const bool isInside = Does<VisitBuild>() && visitBuild_ && visitBuild_->visitor_.customer != -1;
  if (!isInside) DrawBody(g, x, y);
  if (IsTalking()) {
    data::Balloon::DrawFukidashi(g, fukidashiNo_, x, y + Bob(fukidashiTime_) - kHead);
  }
}

void HumanCustomer::DrawBody(Graphics& g, int x, int y) const {
  if (aura_ != -1) {
    const int frame = Lib::GetSeb(RESGAME_SEB_AURA).GetCurFrame();
    Lib::DrawSeb(g, x, y, RESGAME_SEB_AURA, frame, aura_);
  }
  if (Does<QueueWait>()) {
    const auto wait = GetFirstScript<QueueWait>();
    if (wait.step == QueueWait::WAIT && wait.effect > 0) {
      MapEffects::DrawEffect(g, x, y, RESEFFECT_SEB_SPEED_UP, wait.effect);
    }
  }
  // overwriteSeb_ is a finished picture number, to which Show has already added the direction.
  // Only the walking picture still needs dir_.
  const int seb = overwriteSeb_ != -1 ? overwriteSeb_ : GetModel().GetWalkSebHead() + dir_;
  data::Customer::Pose pose{.seb = seb, .frame = frame_};
  if (ticket_) {
    pose.ticketColor = ticket_->color_;
    pose.meal = ticket_->GetMeal();
  }
  if (visitStore_) pose.bowl = &visitStore_->GetBowl();
  GetModel().Draw(g, x, y, pose);

  // The four directions of this pose follow each other, so the range catches it whichever way he
  // sits.
  if (seb >= RESBODY_SEB_SIT_UMASUGI_UP && seb < RESBODY_SEB_SIT_UMASUGI_UP + 4) {
    Lib::DrawSeb(g, x, y - kHead, RESCOM_SEB_RAPTURE);
  }
  if (feelingIcon_ != -1) {
    Lib::DrawSeb(g, x, y + Bob(feelingTime_) - kHead, RESCOM_SEB_FEELING, feelingIcon_);
  }
}

// The signs share the space above his head, so a feeling hides those of the meal until it is gone.
void HumanCustomer::DrawOpt(Graphics& g) const {
  if (!Visible()) return;
  const Point head = GetDrawPos();
  if (Does<BuyTicket>()) {
    DrawPurchase(g, head, GetFirstScript<BuyTicket>());
  } else if (Does<EatOrder>() && feelingIcon_ == -1) {
    DrawMeal(g, head, GetFirstScript<EatOrder>());
  }
  // Only the first point in stock is drawn. Its value is the tick of its rise, which TakeEffect
  // starts at 0.
  if (!pointGetStock_.IsEmpty()) DrawPointRise(g, head, pointGetStock_[0]);
}

void HumanCustomer::DrawPurchase(Graphics& g, Point head, const BuyTicket& purchase) const {
  if (purchase.subStep == BuyTicket::BUY && purchase.frame > 0 && ticket_) {
    // The division comes first and rounds down: a pace of 20 gives 204 per frame. The pace must
    // not be 0.
    const Point top = head - Point{0, Hop(4096 / purchase.pace * purchase.frame)};
    // DrawPrice runs before the call that needs its result, so the balloon lies beneath the
    // ticket. The topping below relies on the same order.
    ticket_->Draw(g, DrawPrice(g, top, ticket_->salePrice_), top.Y - 47);
  }
  if (purchase.subStep == BuyTicket::SIDE_ORDER && purchase.frame > 20) {
    const Point top = head - Point{0, Hop((purchase.frame - 20) * 204)};
    const auto& topping = *DataTables::GetInstance().toppingList_[purchase.topping];
    topping.DrawIcon(g, DrawPrice(g, top, topping.GetSalePrice()), top.Y - 54);
  }
  // A first store is not worth a sign. The comparison relies on the order of the sub-steps, so a
  // new one must be put on the right side of BUY.
  const int stores = visitStoreHistoty_.Size();
  if (stores > 1 && purchase.subStep >= BuyTicket::BUY) DrawStoreCount(g, head, stores);
}

void HumanCustomer::DrawMeal(Graphics& g, Point head, const EatOrder& meal) const {
  const auto drawGauge = [&](int percent) {
    Lib::DrawMater(g, head.X - 10, head.Y - 41, RESGAME_SEB_EAT_END_GAUGE, percent);
  };
  switch (meal.step) {
    case EatOrder::RATE:  // whoever leaves something says so meanwhile
      return DrawRating(g, head - Point{0, IsTalking() ? kSpeech : 0}, meal.rating);
    case EatOrder::EXPERIENCE:
      drawGauge(GetModel().GetNextExpRatio());
      // given is the sum so far, so the number counts up while GainExperience hands out its
      // shares.
      return DrawGain(g, head, meal.given);
    case EatOrder::LEVEL_UP: drawGauge(100); return DrawLevelUp(g, head, meal.effect);
    // BeFull counts the frame up to 20 before it moves on, which is just the length of the rise.
    case EatOrder::FULL: return DrawPointRise(g, head, meal.frame);
    default: return;
  }
}

void HumanCustomer::DrawInterestGauge(Graphics& g, int x, int y) const {
  // The count itself is included: 2 draws marks 0, 1 and 2, and 0 still draws one.
  for (int mark = 0; mark <= interestCount_; mark++) {
    Lib::DrawSeb(g, x, y, RESGAME_SEB_INTEREST, 0, mark);
  }
}

void HumanCustomer::DrawSatiety(Graphics& g, Point icon, Point gauge) const {
  enum Icon { HUNGRY, HALF_FULL, FULL };
  const int percent = GetSatietyRatio();
  // Below 50 percent he is hungry, from 50 to 99 half full, and from 100 on full. The plus signs
  // turn the enumerators into int, since clamp needs three arguments of one type.
  Lib::DrawSeb(g, icon.X, icon.Y, RESGAME_SEB_SATIETY_ICON,
               std::clamp(percent / 50, +HUNGRY, +FULL));
  if (percent < 100) {
    Lib::DrawMater(g, gauge.X, gauge.Y, RESGAME_SEB_SATIETY_GAUGE, percent);
  } else {
    Lib::DrawSeb(g, gauge.X, icon.Y, RESGAME_SEB_SATIETY_INTEREST_FONT);
  }
}

}  // namespace brothwick
