/*
 * Puts a clerk on the screen. RegistZSort enters him in the depth-sorted list, Draw paints aura,
 * figure and the ramen he handles, and DrawOpt and DrawSpeech paint what hangs over his head. Pose
 * and bowls aren't stored: each call works them out from his running job, his orders and the work
 * top he uses.
 */
#include "framework/io/ResourceManager.h"
#include "game/data/Balloon.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

namespace brothwick {
namespace {

constexpr int kHead = 28;  // from the feet to where balloons point

// Moves on by one every 4 ticks and starts over after 16: time 13 gives 3.
int Bob(int time) { return time / 4 % 4; }

data::ClerkModel::Look GetLook(const Clerk& clerk) {
  data::ClerkModel::Look look{clerk.imgHead_, clerk.imgBody_, clerk.imgArm_};
  // Friend data goes by its three images alone; type and rank stay as Look sets them up.
  if (clerk.IsFriendData()) return look;
  const data::ClerkModel& model = clerk.GetModel();
  look.workerType = model.workerType_;
  look.workerRank = model.workerRank_;
  return look;
}

}  // namespace

void HumanClerk::RegistZSort(ZSortList& list) {
  const Point place = GetDrawPos();
  list.InsertGameObject({map_->GetDepth(place), place.X, place.Y, Ptr<MapFigure>(this)});
}

int HumanClerk::GetWalkSeb() const {
  if (isCarrying_ && FindOrder(RamenTicket::STATE_COMPLETE)) return RESCLERK_SEB_CARRY_RAMEN + dir_;
  if (Does<OpenBowl>()) return RESCLERK_SEB_CARRY_EMPTIES + dir_;
  // Four directions for each drain way: way 1 with dir_ 2 is 6 past the first.
  if (Does<PutTheNoodles>()) return RESCLERK_SEB_CARRY_NOODLES + GetDrainWay() * 4 + dir_;
  return RESCLERK_SEB_WALK + dir_;
}

// At the work top, where he fills, finishes or takes it.
Ref<RamenTicket> HumanClerk::FindOrderInHands() {
  if (Does<PutTheNoodles>()) return FindOrder(RamenTicket::STATE_BOIL_END);
  const bool finishes = Does<RamenFinish>();
  const Ptr<Equip> worktop =
      finishes || Does<CarryRamen>() ? GetUseChip(StoreEquip::TYPE_WORKTOP) : nullptr;
  if (!worktop) return nullptr;
  for (const Equip::Obj& place : worktop->objects_) {
    // While he finishes, any occupied place counts, since tickets become complete only at the end
    // of that job.
    if (finishes ? !place.IsFree() : place.IsComplete()) return place.ticket_;
  }
  return nullptr;
}

void HumanClerk::Draw(Graphics& g, int x, int y) {
  if (auraLv_ > 0) {
    const int frame = Lib::GetSeb(RESGAME_SEB_AURA).GetCurFrame();
    Lib::DrawSeb(g, x, y, RESGAME_SEB_AURA, frame, auraLv_ - 1);
  }
  Vector<data::ClerkModel::Ramen> ramen;
  if (const auto ticket = FindOrderInHands()) ramen.AddElement({ticket->GetMeal(), false});
  for (const Ref<RamenTicket>& ticket : order_) {
    if (ticket->state_ < RamenTicket::STATE_IN_THE_SOUP) continue;
    // DoPassRamen sets isShown_ when he lifts the bowl, so it is off the tray before the ticket
    // leaves order_.
    const bool isOnTray = ticket->state_ == RamenTicket::STATE_COMPLETE && !ticket->isShown_;
    ramen.AddElement({ticket->GetMeal(), isOnTray});
  }
  const int seb = overwriteSeb_ != -1 ? overwriteSeb_ : GetWalkSeb();
  const data::ClerkModel::Look look = GetLook(*clerk_);
  // frame_ can run past the end of this animation, as Rest wraps it at the length of the snore.
  data::ClerkModel::Draw(g, x, y, seb, frame_ % GetFrames(seb), look,
                         {&storeInfo_->GetBowl(), ramen.Span(), GetCarryNum()});
  if (seb == RESCLERK_SEB_SLEEP) {
    data::ClerkModel::Draw(g, x, y, RESCLERK_SEB_SNORE, frame_, look, {});
  }
}

void HumanClerk::DrawOpt(Graphics& g) const {
  const Point head = GetDrawPos() - Point{0, kHead};
  if (Does<GetTicket>()) DrawOrder(g, head, GetFirstScript<GetTicket>());
  if (feelingIcon_ != -1) {
    Lib::DrawSeb(g, head.X, head.Y + Bob(feelingTime_), RESCOM_SEB_FEELING, feelingIcon_);
  }
}

void HumanClerk::DrawSpeech(Graphics& g) const {
  const Point head = GetDrawPos() - Point{0, kHead};
  data::Balloon::DrawFukidashi(g, fukidashiNo_, head.X, head.Y + Bob(fukidashiTime_));
}

// He repeats an order: the ramen, then what goes with it, each in a balloon that hops once.
void HumanClerk::DrawOrder(Graphics& g, Point head, const GetTicket& job) const {
  constexpr int kWidth = 12;
  const Ref<RamenTicket> ticket = FindOrder(RamenTicket::STATE_ORDER_WAIT);
  if (job.step != AtCounter::AFTERWARDS || !ticket) return;
  // Twelve frames make one hop, as 341 * 12 is 4092. Frame 6 is the top: 20 * 2046 * 2050 / 2^24,
  // cut down to 4 pixels. Frame 12 is back at 0.
  const int time = std::clamp(job.frame * 341, 0, 4096);
  const Point top = head - Point{0, 20 * time * (4096 - time) / (1 << 24)};
  data::Balloon::DrawFukidashi(g, -kWidth, top.X, top.Y);

  if (job.shown == 0) return ticket->Draw(g, top.X - 6, top.Y - 19);
  // shown is 0 for the ramen itself, so the toppings start at 1 and their index is one less.
  const int topping = ticket->addToppinng_[job.shown - 1];
  DataTables::GetInstance().toppingList_[topping]->DrawIcon(g, top.X - 11, top.Y - 26);
}

}  // namespace brothwick
