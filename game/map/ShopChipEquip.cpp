/*
 * Runs the kitchen appliances: pots of soup, baskets of noodles and bowls on work tops. Init reads
 * the places of an appliance out of its picture sheet, AddNoodles puts a ticket into a free
 * basket, and Process counts the ticks until that ticket is marked as boiled. A ticket ties a
 * place to a guest and is dropped once the guest is gone. The claim on an appliance is kept as a
 * clerk's number and looked up afresh among the shop's staff, so a clerk who has left loses it at
 * the next look-up.
 */
#include "game/map/ShopChipEquip.h"

#include "framework/io/ResourceManager.h"
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/ShopChipStore.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

namespace brothwick {

using data::StoreEquip;

namespace {

enum PlaceSheet : int { SMALL_POT, MIDDLE_POT, LARGE_POT, BASKET, BOWL };
enum PotPlace : int { FOR_MIDDLE_POT = 51, FOR_LARGE_POT = 52 };  // as its picture

// On a stove the picture tells the size of the pot: 51 gives MIDDLE_POT, 52 LARGE_POT and any
// other SMALL_POT. Boilers and work tops have one kind of place, whatever the picture. The result
// becomes the seb_ from which the place is drawn.
PlaceSheet GetPlaceSheet(StoreEquip::Type type, int place) {
  if (type == StoreEquip::TYPE_BOIL) return BASKET;
  if (type == StoreEquip::TYPE_WORKTOP) return BOWL;
  switch (place) {
    case FOR_MIDDLE_POT: return MIDDLE_POT;
    case FOR_LARGE_POT: return LARGE_POT;
    default: return SMALL_POT;
  }
}

const ResourceManager& GetPack() { return *ResourcePacks::GetInstance().resStoreEquip_; }

}  // namespace

ShopChip::Equip::Equip(int modelID, int dir, ShopChip& parent)
    : parentChip_(&parent), modelID_(modelID), dir_(dir) {
  Init();
}

Vector<Ref<RamenTicket>> ShopChip::Equip::TakeOrders() {
  Vector<Ref<RamenTicket>> orders;
  // Tickets are moved out, so neither the clerk nor a place holds them afterwards. Taken before
  // Rebuild, they escape Dispose, which would send their guests home.
  if (const Ptr<HumanClerk> clerk = GetUseClerk()) orders = std::exchange(clerk->order_, {});
  for (Obj& place : objects_) {
    if (place.ticket_) orders.AddElement(std::exchange(place.ticket_, nullptr));
  }
  return orders;
}

void ShopChip::Equip::Rebuild(int modelID) {
  // Has to come before Init, which empties objects_ and would lose the tickets whose guests are to
  // be sent home.
  Dispose();
  modelID_ = modelID;
  Init();
}

void ShopChip::Equip::Init() {
  objects_.RemoveAllElements();
  seb_ = -1;
  frame_ = emptyBowl_ = 0;
  isSwitchedOn_ = false;
  const Ptr<const StoreEquip> model = GetModel();
  if (!model) return;
  seb_ = model->GetSeb(dir_);
  if (model->type_ == StoreEquip::TYPE_OTHER) return;
  const Seb& sheet = GetPack().GetSeb(seb_);
  // Layer 0 is never a place. Of the others, those that IsPlace accepts in frame 0 become one Obj
  // each, in the order of the layers.
  for (int layer = 1; layer < sheet.GetLayersNum(); layer++) {
    const auto place = sheet.GetSprite(0, layer);
    if (!place || !IsPlace(*place)) continue;
    Obj object(*this, GetPlaceSheet(model->type_, place->texId));
    // Only the capacity is set; count_ stays 0, so a new stove has no soup until SoupCharge.
    if (model->type_ == StoreEquip::TYPE_STOVE) object.countMax_ = model->stoveSoupStock_;
    objects_.AddElement(object);
  }
}

void ShopChip::Equip::Dispose() {
  if (const Ptr<HumanClerk> clerk = GetUseClerk()) clerk->Clear();
  for (Obj& place : objects_) {
    // The place is emptied before its guest is told to go, so nothing that ForceGoHome sets off
    // can find the ticket here.
    const Ref<RamenTicket> ticket = std::exchange(place.ticket_, nullptr);
    if (ticket && ticket->human_) ticket->human_->ForceGoHome();
  }
}

Ptr<const StoreEquip> ShopChip::Equip::GetModel() const {
  const auto& models = DataTables::GetInstance().storeEquipList_;
  // The -1 of an empty place is no index, so it ends up as null here and as type -1 in
  // GetModelType.
  return models.HasIndex(modelID_) ? models[modelID_].get() : nullptr;
}

int ShopChip::Equip::GetModelType() const {
  const Ptr<const StoreEquip> model = GetModel();
  return model ? model->type_ : -1;
}

void ShopChip::Equip::Process() {
  const Ptr<const StoreEquip> model = GetModel();
  if (!model) return;
  if (isSwitchedOn_ && model->exSwitch_ == Lib::YES) {
    frame_ = (frame_ + 1) % GetPack().GetSeb(seb_).GetMaxFrame();
  }
  for (Obj& place : objects_) place.Process();
}

void ShopChip::Equip::SoupCharge() {
  if (GetModelType() != StoreEquip::TYPE_STOVE) return;
  for (Obj& pot : objects_) pot.count_ = pot.countMax_;
}

Ptr<HumanClerk> ShopChip::Equip::GetUseClerk() {
  if (useClerk_ == -1) return nullptr;
  for (const Ptr<HumanClerk>& clerk : parentChip_->store_->info_->clerk_) {
    if (clerk->id_ == useClerk_) return clerk;
  }
  useClerk_ = -1;
  return nullptr;
}

void ShopChip::Equip::SetUseClerk(Ptr<HumanClerk> clerk) {
  // Null releases the claim, whoever holds it. If another clerk has it, the call changes nothing
  // and does not say so; only GetUseClerk tells who holds it.
  if (!clerk) {
    useClerk_ = -1;
  } else if (!GetUseClerk()) {
    useClerk_ = clerk->id_;
  }
}

bool ShopChip::Equip::HasSoup() const {
  return GetModelType() == StoreEquip::TYPE_STOVE &&
         std::ranges::any_of(objects_.Span(), [](const Obj& pot) { return pot.count_ > 0; });
}

int ShopChip::Equip::GetEmptyNoodlesNum() const {
  return static_cast<int>(std::ranges::count_if(objects_.Span(), &Obj::IsFree));
}

bool ShopChip::Equip::AddNoodlesCheck() const {
  return GetModelType() == StoreEquip::TYPE_BOIL && GetEmptyNoodlesNum() > 0;
}

void ShopChip::Equip::AddNoodles(const Ref<RamenTicket>& ticket, const HumanClerk& clerk) {
  if (!AddNoodlesCheck()) return;
  const auto basket = std::ranges::find_if(objects_, &Obj::IsFree);
  basket->ticket_ = ticket;
  basket->count_ = 0;
  // One tick is saved for every five points of cooking, then the skill takes its percentage off
  // what is left. A boil time of 100 with cooking at 50 and a skill value of 20 gives 90, then 72.
  int time = ticket->GetBoilTime(*GetModel()) - clerk.GetParam(PARAM_COOK) / 5;
  time -= time * clerk.GetSkillValue(data::ClerkSkill::TYPE_QUICK_BOIL) / 100;
  // A fever sets one tick outright. Otherwise the savings could reach zero or less, so the time is
  // held at 1 or above.
  basket->countMax_ = clerk.storeInfo_->IsFever() ? 1 : std::max(time, 1);
}

bool ShopChip::Equip::Obj::IsBoiled() const {
  return ticket_ && ticket_->state_ == RamenTicket::STATE_BOIL_END;
}

bool ShopChip::Equip::Obj::IsComplete() const {
  return ticket_ && ticket_->state_ == RamenTicket::STATE_COMPLETE;
}

// A guest who has gone leaves his order here; the noodles or the bowl are thrown away.
void ShopChip::Equip::Obj::Process() {
  // Done before the switch, so that a basket without a guest already counts as empty in this tick.
  // Resetting step_ makes DrawBowl go by the ticket again, and with none the bowl disappears.
  if (ticket_ && !ticket_->human_) {
    ticket_ = nullptr;
    step_ = BOWL_AS_ORDERED;
  }
  switch (parent_->GetModelType()) {
    case StoreEquip::TYPE_STOVE:
      frame_ = (frame_ + 1) % GetPack().GetSeb(seb_).GetMaxFrame();
      break;
    case StoreEquip::TYPE_BOIL:
      if (!ticket_) {
        frame_ = 0;
        break;
      }
      frame_++;
      count_++;
      // With countMax_ at 3 the third tick ends the boiling. The count then runs on from 0 for the
      // animation in DrawBasket, and IsBoiled keeps the end from being set twice.
      if (!IsBoiled() && count_ >= countMax_) {
        count_ = 0;
        ticket_->state_ = RamenTicket::STATE_BOIL_END;
      }
      break;
    default: break;
  }
}

void ShopChip::Equip::Obj::Draw(Graphics& g, int x, int y) {
  switch (parent_->GetModelType()) {
    case StoreEquip::TYPE_STOVE: return DrawPot(g, x, y);
    case StoreEquip::TYPE_BOIL: return DrawBasket(g, x, y);
    case StoreEquip::TYPE_WORKTOP: return DrawBowl(g, x, y);
    default: return;
  }
}

void ShopChip::Equip::Obj::DrawPot(Graphics& g, int x, int y) const {
  enum Layer { LAYER_SOUP = 1, LAYER_STEAM };
  constexpr int kLevels = 4;  // of the soup, below each other in its picture
  // A ratio of 80 or more gives level 0, 50 gives 2, and anything below 20 gives 4. Level 4 has no
  // picture of its own: soup and steam are left out, even if a little is left.
  const int level = std::max(0, kLevels - Lib::GetRatio(count_, countMax_) / 20);
  const Seb& sheet = GetPack().GetSeb(seb_);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    auto sprite = sheet.GetSprite(frame_, layer);
    if (!sprite || sprite->texId < 0) continue;
    if ((layer == LAYER_SOUP || layer == LAYER_STEAM) && level == kLevels) continue;
    if (layer == LAYER_SOUP) sprite->v += level * sprite->height;
    Seb::Draw(g, x, y, GetPack().img, *sprite);
  }
}

void ShopChip::Equip::Obj::DrawBasket(Graphics& g, int x, int y) const {
  if (!ticket_) return;
  // Both parts change every eight ticks. Boiling noodles show frames 0 and 1, boiled ones 1 to 3:
  // frame_ and count_ at 8 give 1 + 2 = 3.
  const int state = IsBoiled() ? count_ / 8 % 2 + 1 : 0;
  GetPack().DrawSeb(g, x, y, seb_, frame_ / 8 % 2 + state);
}

// An empty bowl may have soup already.
void ShopChip::Equip::Obj::DrawBowl(Graphics& g, int x, int y) const {
  // BOWL_IN_HAND fails both tests, so such a bowl is not drawn here even while the place has a
  // ticket.
  const bool isThere = step_ == BOWL_AS_ORDERED ? !!ticket_ : step_ == BOWL_SET_OUT;
  if (!isThere) return;
  const Sprite place = *GetPack().GetSeb(seb_).GetSprite(0, 0);
  const data::Bowl& bowl = parent_->parentChip_->store_->info_->GetBowl();
  bowl.DrawServed(
      g, x + place.x, y + place.y,
      ticket_ ? ticket_->GetMeal() : data::Bowl::Meal{data::Bowl::Meal::SOUP, soupColor_, {}});
}

}  // namespace brothwick
