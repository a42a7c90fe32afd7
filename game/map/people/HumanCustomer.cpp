/*
 * Runs a guest's tick and keeps his ties to the shop or building he visits. Update counts down his
 * delays, notices when his shop or building has gone, and leaves the script to the base class,
 * which hands commands back through Execute. His values are worked out afresh by GetParam from his
 * model, the economy, items in use and his own state. Ties to a line are changed only through the
 * setters for shop, building and place, so that both sides agree. Save writes these ties as
 * indices and cells, and Load finds them again once the guest's own fields have passed their
 * check.
 */
#include "game/map/people/HumanCustomer.h"

#include "framework/io/SaveArchive.h"
#include "game/data/BalloonIds.h"
#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Economy.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/People.h"

namespace brothwick {

using data::ChipModel;
using data::ItemData;

namespace {

constexpr int kMostAura = 3;

// What a saved guest names by its place: his map, a shop there or the last cell of a building, and
// where he stands before it.
struct Links {
  int map = -1, store = -1;
  Point building = {-1, -1};
  int place = -1;

  template <class Archive>
  void Fields(Archive& ar) {
    // Saving and loading share this list, so a change in its order changes the format of the save.
    ar(map, store, building, place);
  }
};

}  // namespace

HumanCustomer::HumanCustomer() = default;

HumanCustomer::HumanCustomer(const data::Customer& model)
    : modelIndex_(model.id_), interestCount_(model.GetInterestLv() + 1) {
  // Done in the body because GetParam reads modelIndex_, ticket_ and visitStore_, which must be
  // initialised by then.
  haveMoney_ = haveMoneyMax_ = GetParam(data::PARAM_BUDGET);
}

HumanCustomer::~HumanCustomer() { EndVisit(); }

data::Customer& HumanCustomer::GetModel() const {
  return *DataTables::GetInstance().customerList_[modelIndex_];
}

// Integer steps in a fixed order: the economy changes the model's value first, then items add
// their share, and a fever in the shop he visits doubles the result.
int HumanCustomer::GetParam(data::CustomerParam type) const {
  const Company& company = Company::GetInstance();
  int value = GetModel().GetShowParam(type);
  if (const Ptr<const data::Economy> economy = company.GetEconomy()) {
    value = economy->GetCustomerParam(type, value);
  }
  const auto getGain = [&](ItemData::CustomerType item) {
    return value * company.GetUseCustomerEffect(item) / 100;
  };
  if (type == data::PARAM_BUDGET) {
    value += getGain(ItemData::CUSTOMER_TYPE_MONEY_UP);
  } else if (type == data::PARAM_LINE_LIMIT) {
    value += getGain(ItemData::CUSTOMER_TYPE_LINE_WAIT_UP);
  } else if (ticket_) {
    // Both gains are taken from the value before the addition. With 200, an item effect of 10 and
    // an exercise effect of 20 he gets 200 + 20 + 40 = 260.
    value += getGain(ItemData::CUSTOMER_TYPE_EAT_SPEED_UP) + value * exerciseEffect_ / 100;
    // A reviewer gets a flat 200 more and ignores the appetite of his region. For others, 260 at a
    // ratio of 80 becomes 208, and it never falls below 5.
    value = isReviewer_ ? value + 200
                        : std::max(value * GetModel().GetRegion().GetAppetiteRatio() / 100, 5);
  }
  return visitStore_ && visitStore_->IsFever() ? value * 2 : value;
}

int HumanCustomer::GetSatietyLevelMax() const {
  const data::Region& region = GetModel().GetRegion();
  // For level 3 and region id 1 this is 3 * 2 + 35 + 35 = 76. An appetite ratio of 80 adds 15,
  // making 91, and an item effect of 10 brings it down to 9100 / 110 = 82.
  int most = GetModel().GetLv() * (region.id_ + 1) + 35 * region.id_ + 35;
  most += most * (100 - region.GetAppetiteRatio()) / 100;
  const int sooner =
      Company::GetInstance().GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_SATIETY_UP);
  return most * 100 / (100 + sooner);
}

int HumanCustomer::GetSatietyRatio() const {
  return Lib::GetRatio(satietyLevel_, GetSatietyLevelMax());
}

int HumanCustomer::GetInterestOneRatio() const {
  return interestCount_ > 2 ? 100 : Lib::GetRatio(interestValue_, 100);
}

void HumanCustomer::AddInterest(int add) {
  constexpr int kLevel = 100, kLast = 3;
  const Company& company = Company::GetInstance();
  if (add > 0) add += add * company.GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_INTEREST_UP) / 100;
  if (add < 0) {
    // A loss is divided rather than reduced by a percentage, so no effect, however large, can turn
    // it into a gain. A loss of 30 at an effect of 50 becomes 20.
    add = add * 100 / (100 + company.GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_INTEREST_DOWN));
  }
  // Level and value are joined into one number, so that a change can cross levels either way.
  // Level 1 with 80 plus 50 gives 230, which is level 2 with 30. The sum stops at 0.
  const int total = std::max(interestCount_ * kLevel + interestValue_ + add, 0);
  interestCount_ = std::min(total / kLevel, kLast);
  // At level 3 the value may fill up to 100 and stays there: 350 gives 50, while 420 gives 100.
  interestValue_ = total < (kLast + 1) * kLevel ? total % kLevel : kLevel;
}

// Whoever feels great also spends more.
void HumanCustomer::SetAura(int lv) {
  // A level above the top is ignored, not capped. The same level is ignored too, or he would be
  // given the money again.
  if (lv > kMostAura || lv == aura_) return;
  aura_ = lv;
  // Level 0 brings one budget and level 3 brings four, each on top of what he still has. Level -1
  // brings nothing.
  haveMoney_ += GetParam(data::PARAM_BUDGET) * (lv + 1);
  haveMoneyMax_ = std::max(haveMoneyMax_, haveMoney_);
}

// The charge lies in the model, not in the guest, so guests of the same model fill it together. It
// has to exceed the maximum, and what is left over is dropped.
void HumanCustomer::AddAuraChageValue(int value) {
  data::Customer& model = GetModel();
  model.auraValue_ += value;
  if (model.auraValue_ <= model.GetAuraMax()) return;
  model.auraValue_ = 0;
  SetAura(aura_ + 1);
}

void HumanCustomer::DropTicket() {
  // The ticket's link back to him is cut while he still holds the ticket, since afterwards there
  // is no way to reach it from here.
  if (ticket_) ticket_->human_ = nullptr;
  ticket_ = nullptr;
  showTicket_ = false;
}

void HumanCustomer::SetVisitStore(Ptr<StoreInfo> store) {
  if (visitStore_) {
    // The place is given back before he leaves, while visitStore_ still names the shop whose line
    // holds it. He enters the new line without a place, even if it is the same shop.
    SetStoreQueueIndex(-1);
    visitStore_->line_.Leave(*this);
  }
  visitStore_ = store;
  if (visitStore_) visitStore_->line_.Enter(*this);
}

// Needs a shop in visitStore_. The line is told both the old and the new place, so
// storeQueueIndex_ may change only after that call.
void HumanCustomer::SetStoreQueueIndex(int place) {
  visitStore_->line_.Move(storeQueueIndex_, place);
  storeQueueIndex_ = place;
}

void HumanCustomer::SetVisitBuild(Ptr<ShopBuild> building) {
  if (visitBuild_) {
    // Same order as for a shop: first the place, then the line, then the new building.
    SetBuildQueueIndex(-1);
    visitBuild_->line_.Leave(*this);
  }
  visitBuild_ = building;
  if (visitBuild_) visitBuild_->line_.Enter(*this);
}

void HumanCustomer::SetBuildQueueIndex(int place) {
  visitBuild_->line_.Move(buildQueueIndex_, place);
  buildQueueIndex_ = place;
}

void HumanCustomer::ForgetStore() { SetVisitStore(nullptr); }
void HumanCustomer::ForgetBuild() { SetVisitBuild(nullptr); }

// Whoever was in a rival's shop that has closed is on a plot over which nobody walks.
void HumanCustomer::MakeRoom() {
  const Ptr<const ShopChip> chip = GetUnderChip();
  // Only a cell that has become blocked counts. One that was blocked before does not push him
  // away.
  const bool isInTheWay = chip && chip->IsBlocked() && !chip->wasBlocked_;
  const bool isStranded =
      chip && !chip->IsBlocked() && chip->GetModel().type_ == ChipModel::TYPE_SHOP_OUT_OBJ;
  const bool isMoved = isInTheWay || isStranded;
  if (isMoved) SetPosition(map_->GetFreePlace(GetPosition()), dir_);
  FindWayAnew();
  if (isMoved) SkipDetour();
  // The goal stays, but the way to it is sought again from where he stands now, so this has to
  // follow SetPosition.
  if (!way_.IsEmpty()) way_ = FindWay(way_.LastElement());
}

template <class Archive>
void HumanCustomer::Fields(Archive& ar) {
  BaseFields(ar);
  // Written ahead of the ticket, so that loading knows whether one follows. When loading, the
  // value read replaces the one set here.
  bool hasTicket = !!ticket_;
  ar(hasTicket);
  if (hasTicket) ar(ticket_);
  ar(modelIndex_, state_, isReviewer_, showTicket_, haveMoney_, haveMoneyMax_, aura_, satietyLevel_,
     interestCount_, interestValue_, evaluationRatio_, appearWait_, isGreeted_, exerciseEffect_,
     dashTime_, dashRatio_, atmChage_, pointGetStock_, way_, visitStoreHistoty_,
     visitBuildHistory_);
}

void HumanCustomer::Save(SaveArchive& archive) {
  Links links{.map = map_->mode_,
              .store = map_->stores_.IndexOf(visitStore_),
              .place = std::max(storeQueueIndex_, buildQueueIndex_)};
  if (visitBuild_) links.building = visitBuild_->parentChip_->cell_;
  archive(links);
  Fields(archive);
}

bool HumanCustomer::IsSound() const {
  // A ticket of his own side needs both noodles and soup. A rival's ticket may lack them.
  if (ticket_ && !ticket_->IsEnemyTicket() && (!ticket_->noodles_ || !ticket_->soup_)) return false;
  return map_ && KnowsAllCommands(SCR_VISIT_BUILD_QUEUE) &&
         DataTables::GetInstance().customerList_.HasIndex(modelIndex_) && IsDir(dir_) &&
         aura_ >= -1 && aura_ <= kMostAura;
}

// Without his shop or building he goes home.
void HumanCustomer::Load(LoadArchive& archive) {
  constexpr int kLongestLine = 10'000;
  Links links;
  archive(links);
  Fields(archive);
  // The ticket has to point at this object, and DropTicket below relies on that link too.
  if (ticket_) ticket_->human_ = this;
  const ShopChain& company = ShopChain::GetInstance();
  map_ = company.GetMap(links.map);
  if (!IsSound()) {
    map_ = company.mainShopMap_;
    DropTicket();
    ClearScript();
    // His old script is cleared first, so that removing him is the only command left.
    AddCommand(Remove{});
    state_ = STATE_GO_HOME;
    // Visible needs a value below 1, so he stays unseen, while Update lets a value of 1 act in the
    // very next tick.
    appearWait_ = 1;
    return;
  }
  // A place out of range makes all the links doubtful, so shop and building are dropped as well.
  // His map has already been looked up and stays.
  if (links.place < -1 || links.place >= kLongestLine) links = {};
  const Ptr<ShopChip> chip = map_->GetMapChip(links.building);
  if (map_->stores_.HasIndex(links.store)) {
    state_ = STATE_STORE;
    SetVisitStore(map_->stores_[links.store]);
    // The place can be taken only after SetVisitStore, which enters the line and sets visitStore_.
    SetStoreQueueIndex(links.place);
  } else if (chip && chip->building_) {
    state_ = STATE_VISIT;
    SetVisitBuild(chip->building_);
    SetBuildQueueIndex(links.place);
  }
}

bool HumanCustomer::Update() {
  // Runs on even while he has not appeared yet. The reset keeps the counter from sinking below
  // zero tick after tick.
  if (dashTime_-- < 1) dashTime_ = dashRatio_ = 0;
  // With a wait of 3 two ticks pass and he acts in the third. Both 0 and 1 let him act at once.
  if (appearWait_-- > 1) return true;
  appearWait_ = 0;
  // Only the first entry grows older here, so the points are credited one after another. An entry
  // that starts at 0 is credited on its 21st tick.
  if (!pointGetStock_.IsEmpty() && ++pointGetStock_[0] > 20) {
    pointGetStock_.RemoveElementAt(0);
    Company::GetInstance().AddResearchPoint(1);
  }
  // ForgetStore takes the shop away but leaves state_ as it is. That mismatch is how he learns
  // that it has closed, also after loading without his shop.
  if (state_ == STATE_STORE && !visitStore_) GiveUp(GaveUp::ShopClosed);
  if (state_ == STATE_VISIT && !visitBuild_) GoHomeCustomer(GO_HOME_STATE_VISIT_ERR);
  if (!UpdateStart()) return false;
  if (ticket_ && !isGreeted_) EnterShop();
  // Walking frames advance only while no other sheet is set. Standing still shows frame 0.
  if (overwriteSeb_ == -1) frame_ = IsStanding() ? 0 : (frame_ + 1) % GetWalkFrames();
  UpdateEnd();
  return true;
}

int HumanCustomer::GetWalkFrames() const {
  // The sheets for the four directions follow one another, so the direction is added to the first.
  const int seb = GetModel().GetWalkSebHead() + dir_;
  return ResourcePacks::GetInstance().resBody_->GetSeb(seb).GetMaxFrame();
}

HumanBase::Verdict HumanCustomer::Execute(Command& command) {
  switch (command.GetCode()) {
    case SCR_STORE_VISIT_QUEUE_WAIT: return Run(*this, &HumanCustomer::DoQueueWait, command);
    case SCR_GO_HOME_CUSTOMER: return Run(*this, &HumanCustomer::DoGoHome, command);
    case SCR_EAT_ORDER: return Run(*this, &HumanCustomer::DoEatOrder, command);
    case SCR_BUY_TICKET: return Run(*this, &HumanCustomer::DoBuyTicket, command);
    case SCR_VISIT_BUILD: return Run(*this, &HumanCustomer::DoVisitBuild, command);
    case SCR_VISIT_BUILD_QUEUE: return Run(*this, &HumanCustomer::DoVisitBuildQueue, command);
    default: return ExecuteBase(command);
  }
}

void HumanCustomer::EnterShop() {
  const Ptr<ShopChip> chip = GetUnderChip();
  // These returns leave isGreeted_ false, so Update tries again in the next tick until he stands
  // on the floor of his own shop.
  if (!visitStore_ || !chip || !chip->store_) return;
  if (chip->store_->info_ != visitStore_ || !chip->store_->HasFloor()) return;
  // Set before anybody is found to serve him, so the greeting comes once even if no clerk is free.
  isGreeted_ = true;
  Vector<Ptr<HumanClerk>> free;
  for (const Ptr<HumanClerk>& clerk : visitStore_->clerk_) {
    // Gathered before the check below, which only decides who calls out a greeting.
    if (clerk->IsFreeForService()) free.AddElement(clerk);
    if (clerk->IsSleeping() || clerk->IsTalking()) continue;
    clerk->SetFukidashi({data::ID_IRASSYAI, data::ID_IRASSYAI_MASE, data::ID_SYASSE}, 10);
  }
  const Ptr<StoreInfo::Chair> chair = visitStore_->GetMyChair(id_);
  if (chair && !free.IsEmpty()) {
    free[Lib::Random(free.Size())]->TakeOrder(ticket_, *chair->parentChip_);
  }
}

// Single precision, in this order: where he is after some ticks depends on the last digit.
float HumanCustomer::GetMoveSpeed() const {
  constexpr float kCrawl = BASE_SPEED / 10, kFever = BASE_SPEED * 2;
  const Moment& now = People::GetInstance().GetMoment();
  float speed = now.guestSpeed;
  if (exerciseEffect_ > 0) speed += exerciseEffect_ * BASE_SPEED / 100;
  // The dashes build on one another. A speed of 10 with an item of 20 becomes 12, and a ratio of 5
  // tenths then makes it 18.
  speed += speed * now.dashItem / 100;
  if (dashTime_ > 0) speed += speed * dashRatio_ / 10;
  if (const Ptr<const ShopChip> chip = GetUnderChip()) {
    // Returned at once, so neither a good floor nor a fever speeds him up here.
    if (chip->building_ && IsInHisWay(*chip->building_)) return kCrawl;
    if (now.roadLevel > 0 && !chip->store_ && !chip->waitFloor_ &&
        chip->GetModel().type_ == ChipModel::TYPE_SHOP_OUT_FLOOR) {
      speed += 0.5f * now.roadLevel;
    }
    const auto& floors = DataTables::GetInstance().chipModelList_;
    if (floors.HasIndex(chip->floorIndex_)) {
      speed += floors[chip->floorIndex_]->floorEffect_ * BASE_SPEED / 100;
    }
  }
  // A fever sets a lower limit and adds nothing, so a guest who is already faster keeps his speed.
  return visitStore_ && visitStore_->IsFever() ? std::max(speed, kFever) : speed;
}

// Somebody has built where he walks.
bool HumanCustomer::IsInHisWay(const ShopBuild& building) const {
  if (!Does<MoveTo>() || building.GetModel().type_ != ChipModel::TYPE_BUILD) return false;
  const MoveTo move = GetFirstScript<MoveTo>();
  const Point goal = MapBase::GetCellLocation({move.x, move.y}), cell = building.parentChip_->cell_;
  const bool isVisiting = visitBuild_ && visitBuild_->parentChip_->cell_ == goal;
  // The building he walks to does not slow him, nor does one he has been to before.
  return cell != goal && !isVisiting && !visitBuildHistory_.Contains(cell);
}

Route::Type HumanCustomer::ConvMoveType() const {
  // Only in the line of a shop other than the main one does he find his way by the waiting floor.
  const bool isInLine = Does<QueueWait>() && visitStore_ && !visitStore_->IsMainShop();
  return isInLine ? Route::C3TYPE_WAIT_FLOOR : Route::C3TYPE_DEFAULT;
}

}  // namespace brothwick
