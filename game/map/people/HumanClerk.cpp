/*
 * Keeps up a clerk's state from tick to tick, saves and loads it, and works out what he can do at
 * the moment. Aura and boosts meet in GetParam, through which speed, tray size and the limit of
 * his strength are read. AddExp is where work comes in: it fills the aura, spends strength and
 * teaches him. Loading takes two calls: Load finds shop and clerk by their places in the lists,
 * and LoadFinal picks up his orders from the guests.
 */
#include "game/map/people/HumanClerk.h"

#include "framework/io/SaveArchive.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

namespace brothwick {

using data::ClerkSkill;

HumanClerk::HumanClerk(StoreInfo& store, Clerk& clerk) : clerk_(&clerk), storeInfo_(&store) {
  map_ = store.map_;
  Recover();
}

template <class Archive>
void HumanClerk::Fields(Archive& ar) {
  BaseFields(ar);
  ar(links_, mainCategory_, cookCategory_, physical_, auraValue_, auraTime_, auraLv_, boostTime_,
     finishBoostCount_, isCarrying_, emptyBowlCount_, carrySoup_, way_, targets_);
}

void HumanClerk::Save(SaveArchive& archive) {
  links_ = {.clerk = Company::GetInstance().clerkManager_.IndexOf(clerk_),
            .map = map_->mode_,
            .store = map_->stores_.IndexOf(storeInfo_)};
  for (const Ref<RamenTicket>& ticket : order_) {
    if (ticket->human_) {
      links_.orders.AddElement(People::GetInstance().IndexOf(*ticket->human_));
    }
  }
  Fields(archive);
  links_ = {};
}

bool HumanClerk::Load(LoadArchive& archive) {
  Fields(archive);
  const ShopChain& company = ShopChain::GetInstance();
  map_ = company.GetMap(links_.map);
  if (!map_ || !map_->stores_.HasIndex(links_.store)) return false;
  if (!company.clerkManager_.HasIndex(links_.clerk)) return false;
  // Unknown commands cost him only his queue. He joins the shop last, so one who is refused never
  // stands in its list.
  if (!KnowsAllCommands(SCR_FREE_SLEEP)) ClearScript();
  clerk_ = company.clerkManager_[links_.clerk];
  storeInfo_ = map_->stores_[links_.store];
  if (!IsSound()) throw FormatException(u"A saved clerk is damaged");
  storeInfo_->clerk_.AddElement(this);
  return true;
}

// He has a duty, and stands somewhere on the map.
bool HumanClerk::IsSound() const {
  constexpr int kSides = 8;  // of counters
  const auto isOne = [](int value, int first, int last) { return value >= first && value <= last; };
  const auto isKnownSide = [&](const Command& command) {
    const bool isAtCounter =
        command.Is<GetTicket>() || command.Is<PassRamen>() || command.Is<GetEmptyBowl>();
    // The three jobs all begin with the ints of AtCounter, so side can be read without knowing
    // which one it is.
    return !isAtCounter || isOne(command.Get<AtCounter>().side, 0, kSides - 1);
  };
  return IsDir(dir_) && GetUnderChip() && std::ranges::all_of(GetCommands(), isKnownSide) &&
         isOne(mainCategory_, MAIN_CATEGORY_SERVICE, MAIN_CATEGORY_COOKING) &&
         isOne(cookCategory_, COOK_CATEGORY_BOIL, COOK_CATEGORY_SETOUT);
}

void HumanClerk::LoadFinal() {
  const auto& guests = People::GetInstance().GetCustomers();
  for (const int guest : links_.orders) {
    if (guests.HasIndex(guest) && guests[guest]->ticket_) {
      order_.AddElement(guests[guest]->ticket_);
    }
  }
  links_ = {};
}

void HumanClerk::Clear() {
  ClearScript();
  way_.RemoveAllElements();
  carrySoup_.RemoveAllElements();
  isCarrying_ = false;
  ClearTargetChip();
  while (!order_.IsEmpty()) {
    // Taken off the list before the guest is sent home, and the list is asked anew each time, so
    // the loop holds even if that call changes it.
    const Ref<RamenTicket> ticket = order_.LastElement();
    order_.RemoveElementAt(order_.Size() - 1);
    if (ticket->human_) ticket->human_->ForceGoHome();
  }
  if (const Ptr<StoreInfo::Chair> chair = FindEmptyBowl(id_)) chair->emptyBowl_->lock = -1;
}

bool HumanClerk::Update() {
  for (int& time : boostTime_) time = std::max(time - 1, 0);
  if (auraTime_ > 0) {
    auraTime_--;
  } else {
    auraLv_ = 0;
  }
  if (!UpdateStart()) Clear();  // a damaged save may send him away, but his shop counts on him
  // Only the walking sheet is advanced here. Whether he stands has to be asked before UpdateEnd,
  // which takes the velocity back to zero.
  if (overwriteSeb_ == -1) {
    const Seb& sheet = ResourcePacks::GetInstance().resClerk_->GetSeb(GetWalkSeb());
    frame_ = IsStanding() ? 0 : (frame_ + 1) % sheet.GetMaxFrame();
  }
  UpdateEnd();
  return true;
}

int HumanClerk::GetParam(ClerkParam type) const {
  int value = clerk_->GetParam(type);
  // Speed is left out, as GetMoveSpeed applies its boost itself. A trained 200 becomes 240 with a
  // boost, and 360 with an aura of level 1 on top.
  const bool isBoosted = type < PARAM_SPEED && boostTime_.at(type) > 0;
  if (isBoosted) value = value * kBoosted / 100;
  value += value * auraLv_ * 50 / 100;
  return std::clamp(value, 0, data::ClerkModel::PARAM_MAX);
}

// In pixels a tick. A boost makes him walk faster than he could ever learn.
float HumanClerk::GetMoveSpeed() const {
  constexpr float kSlow = BASE_SPEED, kBrisk = 3.345f, kFast = 4.46f, kFastest = 8.92f;
  const int skill = GetParam(PARAM_SPEED);
  float speed = 0;
  // The three slopes meet at 200 and 400, so learning never makes his speed jump: a skill of 300
  // gives 3.345 + 1.115 / 2, about 3.9.
  if (skill <= 200) {
    speed = kSlow + (kBrisk - kSlow) * skill / 200;
  } else if (skill <= 400) {
    speed = kBrisk + (kFast - kBrisk) * (skill - 200) / 200;
  } else {
    speed = kFast + (kFastest - kFast) * (skill - 400) / 599;
  }
  if (boostTime_[PARAM_SPEED] > 0) speed *= kBoosted / 100.0f;
  return storeInfo_->IsFever() ? std::max(speed, kFast) : speed;
}

int HumanClerk::GetCarryNum() const {
  constexpr std::array kBounds = {51, 121, 241, 361, 481};
  const int service = GetParam(PARAM_SERVICE);
  // One bowl, and one more for each bound reached: a service of 130 has passed 51 and 121, and
  // makes 3.
  return 1 + static_cast<int>(
                 std::ranges::count_if(kBounds, [service](int bound) { return service >= bound; }));
}

int HumanClerk::GetPhysicalRatio() const { return Lib::GetRatio(physical_, GetPhysicalMax()); }

int CountClerks(const StoreInfo& shop, HumanClerk::Category duty) {
  return static_cast<int>(std::ranges::count_if(
      shop.clerk_, [&](const Ptr<HumanClerk>& clerk) { return clerk->mainCategory_ == duty; }));
}

String HumanClerk::GetCategoryStr() const {
  constexpr std::array<StringView, 2> MAIN_CATEGORY_STR = {u"接客", u"調理"};
  constexpr std::array<StringView, 2> COOK_CATEGORY_STR = {u"麺・ｽｰﾌﾟ", u"盛り付け"};
  const String main = Language::LT(MAIN_CATEGORY_STR.at(mainCategory_));
  return IsDutySplit() ? main + u"/" + Language::LT(COOK_CATEGORY_STR.at(cookCategory_)) : main;
}

String HumanClerk::GetCategoryShortStr() const {
  constexpr std::array<StringView, 2> kShares = {u"調/麺", u"調/盛"};
  return IsDutySplit() ? Language::LT(kShares.at(cookCategory_)) : GetCategoryStr();
}

bool HumanClerk::IsDutySplit() const {
  return mainCategory_ == MAIN_CATEGORY_COOKING && storeInfo_->IsSubCategoryEnable();
}

void HumanClerk::AddExp(ClerkWork work, int count) {
  constexpr int kEffort = 50;
  const int exp = Clerk::GetWorkExp(work, count);
  // If this starts the aura, the work that did it costs no strength any more. The bonus of the
  // skill is added later, and tires nobody.
  AddAuraValue();
  UsePhysical(exp * kEffort);
  clerk_->AddBaseExp(exp + GetSkillValue(ClerkSkill::TYPE_EXP_UP));
}

void HumanClerk::AddAuraValue() {
  constexpr int AURA_MAX = 100;
  if (auraTime_ > 0) return;
  auraValue_ += 1 + 2 * storeInfo_->GetEquipOtherChip(StoreEquip::O_TYPE_AURA).Size();
  // With two such pieces in the shop a job adds 5: twenty make 100, which isn't enough, and the
  // next one starts it.
  if (auraValue_ > AURA_MAX) StartAura();
}

void HumanClerk::StartAura() {
  constexpr int AURA_TIME = 1200, kHighest = 4;
  auraValue_ = 0;
  auraTime_ = AURA_TIME;
  // Update drops the level once the time is up, so only a start before that climbs above 1.
  auraLv_ = std::min(auraLv_ + 1, kHighest);
}

void HumanClerk::Recover(int percent) {
  const int full = GetPhysicalMax();
  // Also lowers him when the limit has sunk below his strength, as it can at the end of an aura.
  physical_ = std::min(physical_ + full * percent / 100, full);
}

void HumanClerk::UsePhysical(int use) {
  constexpr int kLeast = 5;
  if (storeInfo_->IsEnemyStore() || auraLv_ > 0) return;
  if (Company::GetInstance().GetUseClerkItem(data::ItemData::CLERK_TYPE_HP_HEAL)) return;
  const int saved = storeInfo_->GetEquipOtherEffect(StoreEquip::O_TYPE_WEAKNESS_DOWN) +
                    GetSkillValue(ClerkSkill::TYPE_HP_MAINTENANCE);
  // With 30 per cent saved, a use of 200 becomes 140. Savings of 100 or more still leave the least
  // use.
  use -= use * saved / 100;
  physical_ = std::clamp(physical_ - std::max(use, kLeast), 0, GetPhysicalMax());
}

bool HumanClerk::IsNight() const { return People::GetInstance().GetMoment().isNight; }

}  // namespace brothwick
