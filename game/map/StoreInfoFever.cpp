/*
 * Takes a shop from gauge to announcement to fever and back, and draws each step above the ticket
 * machine. AddPopular fills the gauge, PopularProcess moves the step on, and OneHourProcess uses
 * up the fever while it sends in guests. popularValue_ holds points in the gauge but hours in the
 * fever, so it has to be read together with popularStep_.
 */
#include "framework/render/Graph.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/GameDate.h"
#include "game/data/Region.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

// How a shop becomes the talk of the town. Its gauge fills, the fever is announced, and for some
// hours it brings more guests and makes everybody work faster.

namespace brothwick {
namespace {

constexpr int STORE_POPULAR_FEVER_TIME = 6;  // hours
constexpr int kSparkTime = 20;               // ticks that a gain is shown
constexpr int kAnnouncementTime = 40;

}  // namespace

// Points that come during an announcement or a fever are lost, and so is what goes over the
// maximum: 795 + 10 gives 800 in one of the company's shops.
void StoreInfo::AddPopular(int point) {
  if (popularStep_ != GAUGE || popularValue_ >= GetStorePopularMax()) return;
  popularScr_.AddElement(0);
  popularValue_ = std::min(popularValue_ + point, GetStorePopularMax());
}

void StoreInfo::PopularProcess() {
  if (popularStep_ == GAUGE) {
    // Runs backwards because a removal moves the later entries down, and those have had their
    // turn.
    for (int i = popularScr_.Size() - 1; i >= 0; i--) {
      if (++popularScr_[i] > kSparkTime) popularScr_.RemoveElementAt(i);
    }
    // A full gauge waits until its last spark is gone. AddPopular adds none to a full one, so new
    // gains cannot put off the announcement.
    if (popularValue_ < GetStorePopularMax() || !popularScr_.IsEmpty()) return;
    popularStep_ = ANNOUNCEMENT;
    popularFrame_ = 0;
  } else if (popularStep_ == ANNOUNCEMENT && ++popularFrame_ > kAnnouncementTime) {
    ExeFever();
  }
}

// Does not ask for a full gauge, so it starts a fever from any step. The fame won is 10 and a
// tenth of the staff's skill, rounded down: a skill of 25 gives 12.
void StoreInfo::ExeFever() {
  AddStoreParam(STORE_PARAM_POPULAR,
                GetClerkSkillValue(data::ClerkSkill::TYPE_LINE_POPULAR) / 10 + 10);
  popularValue_ = STORE_POPULAR_FEVER_TIME;
  popularStep_ = FEVER;
  popularFrame_ = 0;
  for (const Ptr<HumanClerk>& clerk : clerk_) clerk->StartAura();
}

// A fever rests at night, and while a review is on.
void StoreInfo::OneHourProcess() {
  if (GameDate::GetNow().IsNightTime()) return;
  const bool isFull = GetEmptyChair().IsEmpty();
  if (isFull) monthly_.fullHours++;
  if (isFull || line_.GetLast() > 0) monthly_.crowdedHours++;
  if (!IsFever()) return;
  ShopChain& company = ShopChain::GetInstance();
  // Branches pause for a review, while the main shop and rivals go on. A paused hour is neither
  // counted nor taken from the fever.
  if (!IsMainShop() && !IsEnemyStore() && company.review_.GetEntryReview()) return;

  company.Teach(data::EV_FIRST_FEVER);
  monthly_.feverHours++;
  popularValue_--;
  const Vector<Ptr<data::Customer>> fans = GetFans();
  for (int left = fans.IsEmpty() ? 0 : Lib::GetRand(1, 2); left > 0; left--) {
    const data::Customer& fan = *fans[Lib::Random(fans.Size())];
    People::GetInstance().AddCustomer(fan, *map_, map_->GetAppearPos()).GoStore(*this);
  }
  // Comes after the guests are sent, so the last hour still brings some. The 0 that is left is
  // where the gauge starts again.
  if (popularValue_ == 0) popularStep_ = GAUGE;
}

Vector<Ptr<data::Customer>> StoreInfo::GetFans() const {
  if (IsMainShop()) return Company::GetInstance().GetRegion().GetEnableCustomer();
  Vector<Ptr<data::Customer>> fans;
  for (const auto& region : DataTables::GetInstance().regionList_) {
    if (!region->IsFound()) continue;
    for (const Ptr<data::Customer>& regular : region->GetRegularCustomer()) {
      fans.AddElement(regular);
    }
  }
  return fans;
}

// Sparks run along the gauge to its end. It looks full long before it is.
void StoreInfo::DrawPopularGauge(Graphics& g, Point offset) const {
  const Ptr<const ShopChip> machine = GetTicketChip();
  if (!machine) return;
  const Point place = offset + MapBase::GetCellPos(machine->cell_) + Point{MapBase::STEP_X, 0};
  const int x = place.X, y = place.Y - 33;

  if (popularStep_ == GAUGE) {
    if (popularScr_.IsEmpty()) return;
    const int percent = Lib::GetRatio(popularValue_, 100);
    Lib::DrawMater(g, x, y, RESGAME_SEB_FEVER_GAUGE, percent);
    const Seb& sheet = Lib::GetSeb(RESGAME_SEB_FEVER_GAUGE);
    const Sprite fill = *sheet.GetSprite(0, 1), spark = *sheet.GetSprite(0, 2);
    const int way = std::max(fill.width * percent / 100 - spark.width, 0);
    for (const int age : popularScr_) {
      Lib::DrawSprite(g, x + Graph::Easing(0, way, 10, age, 0), y, RESGAME_SEB_FEVER_GAUGE, spark);
    }
  } else if (popularStep_ == ANNOUNCEMENT) {
    // The curve stops at 4096. 204 * 20 is 4080, so the icon stands still from tick 21 on, just
    // when the effect begins with its frame 1.
    const int rise = Graph::Bezier({}, {0, -40}, {0, -20}, std::min(204 * popularFrame_, 4096)).Y;
    if (popularFrame_ > 20) {
      MapEffects::DrawEffect(g, x, place.Y + rise - 44, RESEFFECT_SEB_GET_EFFECT,
                             popularFrame_ - 20);
    }
    Lib::DrawSeb(g, x - 8, place.Y + rise - 52, RESWINDOW_SEB_RIVAL_INFO_SET, 0);
    Lib::DrawSeb(g, x, y, RESGAME_SEB_FEVER_GAUGE, 1);
  } else {
    Lib::DrawMater(g, x, y, RESGAME_SEB_FEVER_TIME,
                   Lib::GetRatio(popularValue_, STORE_POPULAR_FEVER_TIME));
    Lib::DrawSeb(g, x, place.Y - 51, RESGAME_SEB_FEVER);
  }
}

}  // namespace brothwick
