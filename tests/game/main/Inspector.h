/*
 * Examines the world after a tick and names the first thing that cannot be right. FindFault
 * compares what it sees with what it kept from the call before: how long each guest has done the
 * same, how long the clock has stood, and which buildings guests have been to. So one Inspector
 * belongs to one game and has to be called once a tick, or its counts mean nothing. After the
 * clock and the guests' patience it goes through the places of all people and then through the
 * books of each shop.
 */
#pragma once

#include <array>
#include <map>
#include <set>
#include <sstream>

#include "game/main/World.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"

namespace brothwick {

// The patience of the checks below, counted in calls of FindFault: the seconds of a TIME_WEEK
// divided by those of a tick.
constexpr int kDay = TIME_WEEK / World::kTickSeconds;  // ticks

// Who it is, where, and what he does: the code of his command, see HumanClerk and HumanCustomer.
inline std::string Describe(const char* who, const HumanBase& human, Ptr<const StoreInfo> shop) {
  std::ostringstream text;
  text << who << ' ' << human.id_ << " at " << human.GetCell().X << "," << human.GetCell().Y
       << " of map " << human.map_->mode_ << ", shop " << (shop ? shop->id_ : -1) << ", task "
       << human.GetTask();
  return text.str();
}
// FindFault also compares this text from tick to tick to see whether a guest gets on. Step and
// place are in it so that moving up in a line or going on with a meal counts as progress.
inline std::string Describe(const HumanCustomer& guest) {
  using EatOrder = HumanCustomer::EatOrder;
  // The script may be asked for only while he is eating; otherwise -1 stands in the text.
  const int step = guest.Does<EatOrder>() ? guest.GetFirstScript<EatOrder>().step : -1;
  return Describe("Guest", guest, guest.GetVisitStore()) + ", step " + std::to_string(step) +
         ", place " + std::to_string(guest.storeQueueIndex_);
}
inline std::string Describe(const HumanClerk& clerk) {
  return Describe("Clerk", clerk, clerk.storeInfo_);
}

// Looks round after every tick. Whoever holds something has to be there.
class Inspector {
 public:
  std::string FindFault() {  // the first one; empty when all is well
    fault_.clear();
    CheckClock();
    // Built anew each time, so guests who have gone drop out of the record.
    std::map<int, Stay> stays;
    for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
      Stay& stay = stays[guest->id_] = {Describe(*guest), 0};
      const auto before = stays_.find(guest->id_);
      if (before != stays_.end() && before->second.what == stay.what) {
        stay.ticks = before->second.ticks + 1;
      }
      if (stay.ticks > kDay) Complain(stay.what + " has done that for a day");
    }
    // Only now, since the loop above still looks up the previous tick in stays_.
    stays_ = std::move(stays);
    CheckPlaces();
    for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
      for (const Ref<StoreInfo>& shop : map->stores_) CheckShop(*shop);
    }
    return fault_;
  }

 private:
  struct Stay {
    std::string what;
    int ticks;
  };

  // Keeps the first complaint. The checks go on after it all the same, so what they remember for
  // the next tick stays complete.
  void Complain(const std::string& what) {
    if (fault_.empty()) fault_ = what;
  }

  void CheckClock() {
    // Two ticks before three at night, when every clerk must be done and every line empty.
    constexpr int kBeforeThree = 3 * TIME_HOUR - 2 * World::kTickSeconds;
    const GameDate& now = GameDate::GetNow();
    // Counts calls with an unchanged date and starts again at 0 as soon as the clock moves.
    standing_ = now == date_ ? standing_ + 1 : 0;
    date_ = now;
    for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
      const bool isLate = standing_ > kDay && guest->state_ != HumanCustomer::STATE_GO_HOME;
      if (isLate) Complain("The night does not end. " + Describe(*guest));
    }
    // Compares numbers of ticks, not seconds, so the moment is hit wherever in the tick the clock
    // stands. With ticks of 10 seconds, 1070 to 1079 would all be tick 107.
    if (now.second / World::kTickSeconds != kBeforeThree / World::kTickSeconds) return;
    for (const Ref<HumanClerk>& clerk : People::GetInstance().GetClerks()) {
      if (!clerk->order_.IsEmpty()) Complain(Describe(*clerk) + " has orders at night");
      if (clerk->storeInfo_->line_.IsVisited()) Complain(Describe(*clerk) + " has guests at night");
    }
  }

  // Nobody is in a wall, or where he has no business.
  void CheckPlaces() {
    for (const Ref<HumanClerk>& clerk : People::GetInstance().GetClerks()) {
      const Ptr<const ShopChip> chip = clerk->GetUnderChip();
      // The kitchen must be that of his own shop. A clerk beside the map or on a cell without a
      // shop fails as well.
      const bool isInKitchen = chip && chip->store_ && chip->store_->info_ == clerk->storeInfo_ &&
                               chip->store_->floorType_ == data::StoreParts::TYPE_KITCHEN_FLOOR;
      if (!isInKitchen) Complain(Describe(*clerk) + " has left the kitchen");
    }
    for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
      const char* const place = guest->Visible() ? FindWrongPlace(*guest) : nullptr;
      if (place) Complain(Describe(*guest) + " is " + place);
      if (HasLeftSeat(*guest)) Complain(Describe(*guest) + " is not on his seat");
    }
  }

  // Returns the end of a sentence for Complain, or null when the guest may be where he is.
  const char* FindWrongPlace(const HumanCustomer& guest) {
    const Ptr<const ShopChip> chip = guest.GetUnderChip();
    if (!chip) return nullptr;  // long lines begin beside the map
    if (chip->IsWall()) return "in a wall";
    // True the first time this guest is noted for this building. The parent's cell stands for the
    // whole building, so its other cells do not count as new.
    const auto visit = [&](const ShopBuild& building) {
      const Point cell = building.parentChip_->cell_;
      return visited_.insert({guest.id_, cell.X, cell.Y}).second;
    };
    // Noted while he is on his way, so that he may still stand in it after the visit is over and
    // GetVisitBuild is null.
    if (guest.GetVisitBuild()) visit(*guest.GetVisitBuild());
    // The order matters: visit comes last because it also makes a note, and only a building that
    // blocks the way should get one. A guest is therefore new in a building just once.
    const bool isNew = chip->building_ && chip->IsBlocked() && visit(*chip->building_);
    const bool isInKitchen =
        chip->store_ && chip->store_->floorType_ == data::StoreParts::TYPE_KITCHEN_FLOOR;
    if (!isNew && !isInKitchen) return nullptr;
    // Who is shut in climbs over whatever is in the way, as who was going to a building before it
    // stood there.
    if (guest.GetVisitBuild() || !IsWhole(*guest.map_)) return nullptr;
    return isNew ? "in a building" : "in a kitchen";
  }

  static bool HasLeftSeat(const HumanCustomer& guest) {
    using EatOrder = HumanCustomer::EatOrder;
    if (!guest.Does<EatOrder>() || !guest.GetVisitStore()) return false;
    const Ptr<const StoreInfo::Chair> chair = guest.GetVisitStore()->GetMyChair(guest.id_);
    // Who eats must have a chair in his name.
    if (!chair) return true;
    const Point off = chair->place_ - guest.GetPosition();
    // The squared distance: one pixel off both ways gives 1 + 1 = 2 and passes, two pixels off one
    // way give 4 and do not.
    return off.Dot(off) > 2;  // he stops within a pixel
  }

  // There is a way between any two free cells. The player may have built before the end of a queue:
  // then there is none to it but over the building.
  static bool IsWhole(const ShopMap& map) {
    // Free cells that have not been reached yet. The search starts from the first, so the map
    // needs at least one.
    std::set<std::pair<int, int>> left;
    for (int y = 0; y < map.GetSize().Height; y++) {
      for (int x = 0; x < map.GetSize().Width; x++) {
        if (!map.GetMapChip({x, y})->IsBlocked()) left.insert({x, y});
      }
    }
    std::vector<std::pair<int, int>> reached = {*left.begin()};
    left.erase(left.begin());
    while (!reached.empty()) {
      const auto [x, y] = reached.back();
      reached.pop_back();
      for (int dir = 0; dir < 4; dir++) {
        const Point next = Point{x, y} + MapGeometry::DIRECT1[dir];
        // A rail may belong to either of the two cells. Going right, it is the right side of this
        // cell or the left side of the next that can close the way.
        if (HasRail(map, {x, y}, dir) || HasRail(map, next, MapGeometry::GetOpposite(dir)))
          continue;
        // Erasing tests and marks in one go. Cells that are blocked, outside the map or already
        // reached are not in the set, so each free cell is followed up once.
        if (left.erase({next.X, next.Y}) > 0) reached.push_back({next.X, next.Y});
      }
    }
    return left.empty();
  }

  static bool HasRail(const ShopMap& map, Point cell, int dir) {
    const Ptr<const ShopChip> chip = map.GetMapChip(cell);
    return chip && chip->waitFloor_ && chip->waitFloor_->IsClosed(dir);
  }

  void CheckShop(const StoreInfo& shop) {
    const std::string where =
        " in shop " + std::to_string(shop.id_) + " of map " + std::to_string(shop.map_->mode_);
    // -1 stands for nobody. It is in both sets from the start, so that a free appliance or an
    // empty chair passes the same test as one in use.
    std::set<int> clerks = {-1}, guests = {-1}, seated;
    std::set<const RamenTicket*> tickets;
    // Looks into guests, which therefore has to be filled from the line before the first ticket is
    // checked.
    const auto checkTicket = [&](const Ref<RamenTicket>& ticket) {
      if (!ticket || !ticket->human_) return;
      if (!guests.contains(ticket->human_->id_)) Complain("An order has no guest" + where);
      // The link must hold in both directions: the ticket names the guest, and he still holds this
      // very ticket.
      if (ticket->human_->ticket_ != ticket) Complain("A guest has ordered anew" + where);
      // The set is shared by the shop's orders, the clerks' and the appliances', so a ticket may
      // lie in one of these places only.
      if (!tickets.insert(ticket.get()).second) Complain("An order is done twice" + where);
    };
    int last = -1;  // place of the line
    for (const Ptr<HumanCustomer>& guest : shop.line_.GetGuests()) {
      guests.insert(guest->id_);
      last = std::max(last, guest->storeQueueIndex_);
    }
    // An empty line gives -1 on both sides.
    if (shop.line_.GetLast() != last) Complain("A ghost stands in line" + where);
    for (const Ref<RamenTicket>& ticket : shop.order_) checkTicket(ticket);
    for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
      clerks.insert(clerk->id_);
      for (const Ref<RamenTicket>& ticket : clerk->order_) checkTicket(ticket);
    }
    for (const Ptr<ShopChip>& chip : shop.equipChips_) {
      const StoreInfo::Equip& equip = *chip->store_->equip_;
      if (!clerks.contains(equip.useClerk_)) Complain("A ghost uses an appliance" + where);
      for (const StoreInfo::Equip::Obj& place : equip.objects_) {
        checkTicket(place.ticket_);
        // Work has been begun on the place, yet there is neither a clerk at it nor an order on it,
        // so nobody would ever clear it.
        const bool isBlocked = equip.GetModelType() == data::StoreEquip::TYPE_WORKTOP &&
                               place.step_ != 0 && equip.useClerk_ == -1 && !place.ticket_;
        if (isBlocked) Complain("A ghost keeps a place on a work top" + where);
      }
    }
    for (const Ptr<StoreInfo::Chair>& chair : shop.GetChair()) {
      if (!guests.contains(chair->humanID_)) Complain("A ghost keeps a seat" + where);
      // Empty chairs are left out, since they would all share the same number and look like one
      // guest on many seats.
      if (!chair->IsEmpty() && !seated.insert(chair->humanID_).second) {
        Complain("Guest " + std::to_string(chair->humanID_) + " keeps two seats" + where);
      }
      const auto& bowl = chair->emptyBowl_;
      if (bowl && !clerks.contains(bowl->lock)) Complain("A ghost fetches a bowl" + where);
    }
  }

  std::map<int, Stay> stays_;
  std::set<std::array<int, 3>> visited_;  // guests, and the cells of buildings they went to
  GameDate date_;
  int standing_ = 0;  // ticks in which the clock has not moved
  std::string fault_;
};

}  // namespace brothwick
