/*
 * Keeps the clerks and guests of all maps in two lists and updates, finds, draws, saves and loads
 * them. A person's map_ tells where he is, so work on a single map goes through the lists and
 * picks out its people. Tick removes whoever's Update returns false. Chairs refer to guests by id,
 * which is why the id counter is saved along with the people and why seats are checked once
 * loading is done.
 */
#include "game/map/people/People.h"

#include <optional>

#include "game/data/GameDate.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

namespace brothwick {
namespace {

template <class Who>
void UpdateAll(Vector<Ref<Who>>& people) {
  // Going backwards, a removal shifts only those already updated, so nobody is skipped. Anyone
  // added at the end meanwhile waits for the next tick.
  for (int i = people.Size() - 1; i >= 0; i--) {
    if (people[i]->Update()) {
      people[i]->RecordPosition();
    } else {
      people.RemoveElementAt(i);
    }
  }
}

bool IsInView(const HumanBase& who, const Rect& view) {
  constexpr int kSide = 10, kHeight = 30;
  // The position is at the feet and the body reaches 30 above it. With the view's bottom at 200,
  // feet at 225 are still drawn and feet at 235 are not.
  const Point feet = who.GetDrawPos();
  return feet.X - kSide <= view.Right() && feet.X + kSide >= view.Left() &&
         feet.Y - kHeight <= view.Bottom() && feet.Y >= view.Top();
}

template <class Who, class Act>
void ForAllInView(const ShopMap& map, const Rect& view, const Vector<Ref<Who>>& people, Act act) {
  for (const Ref<Who>& who : people) {
    if (who->map_.get() == &map && IsInView(*who, view)) act(*who);
  }
}

// How much somebody is meant by a place on the map; nothing when it is out of reach. Whoever is
// seen there comes before whoever stands beside it, and among those the one in front.
std::optional<std::pair<bool, int>> GetClaim(const HumanBase& who, Point place, int side) {
  constexpr int kHeight = 31, kShadow = 1, kBodySide = 7, kBodyHeight = 28;
  // Measured from the feet, so a negative Y lies above them, on the body.
  const Point way = place - who.GetDrawPos();
  if (!who.Visible() || std::abs(way.X) >= side) return {};
  if (way.Y > kShadow || way.Y <= -kHeight) return {};
  const bool isSeen = std::abs(way.X) <= kBodySide && way.Y >= -kBodyHeight;
  // Pairs compare the flag first, so {true, 5} beats {false, -2}. Beside the body the distance is
  // negated to let the nearer one win: -2 beats -8.
  return std::pair{isSeen, isSeen ? who.map_->GetDepth(who.GetDrawPos()) : -std::abs(way.X)};
}

// Nobody keeps a seat for somebody who doesn't come.
void FreeSeats(StoreInfo& store) {
  for (const Ptr<StoreInfo::Chair>& chair : store.GetChair()) {
    const auto isHis = [&](const Ptr<HumanCustomer>& guest) {
      return guest->id_ == chair->humanID_;
    };
    if (std::ranges::none_of(store.line_.GetGuests(), isHis)) chair->humanID_ = -1;
  }
}

}  // namespace

People::People() = default;
People::~People() = default;
People::People(People&&) noexcept = default;
People& People::operator=(People&&) noexcept = default;

HumanClerk& People::AddClerk(StoreInfo& store, Clerk& clerk) {
  const Ref<HumanClerk> worker = MakeRef<HumanClerk>(store, clerk);
  // Clerks and guests draw from the same counter, so a clerk and a guest never share an id.
  worker->id_ = nextID_++;
  clerks_.AddElement(worker);
  return *worker;
}

void People::RemoveClerk(const HumanClerk& clerk) { clerks_.RemoveElementAt(IndexOf(clerk)); }

HumanCustomer& People::AddCustomer(const data::Customer& model, ShopMap& map, Point place) {
  const Ref<HumanCustomer> guest = MakeRef<HumanCustomer>(model);
  guest->id_ = nextID_++;
  guest->map_ = &map;
  guest->SetPosition(place, 2);
  customers_.AddElement(guest);
  return *guest;
}

void People::RemoveCustomers(const ShopMap& map) {
  // Backwards, so that a removal doesn't make the loop skip the next guest.
  for (int i = customers_.Size() - 1; i >= 0; i--) {
    if (customers_[i]->map_.get() == &map) customers_.RemoveElementAt(i);
  }
}

void People::MakeRoom(const ShopMap& map) {
  for (const Ref<HumanCustomer>& guest : customers_) {
    if (guest->map_.get() == &map) guest->MakeRoom();
  }
}

int People::IndexOf(const HumanClerk& clerk) const { return clerks_.IndexOf(Ptr(&clerk)); }
int People::IndexOf(const HumanCustomer& guest) const { return customers_.IndexOf(Ptr(&guest)); }

bool People::IsAtWork(const Clerk& clerk) const {
  return std::ranges::any_of(
      clerks_, [&](const Ref<HumanClerk>& worker) { return worker->clerk_.get() == &clerk; });
}

// All clerks have their Control before the first of them is updated, and the guests come last, so
// they meet what the clerks have done in the same tick.
void People::Tick() {
  BeginTick();
  for (int i = clerks_.Size() - 1; i >= 0; i--) clerks_[i]->Control();
  UpdateAll(clerks_);
  UpdateAll(customers_);
}

bool People::IsHumanCustomerHomeState() const {
  const auto isGoing = [](const Ref<HumanCustomer>& guest) {
    return guest->state_ == HumanCustomer::STATE_GO_HOME;
  };
  // With no guests at all, all_of is true as well, so an empty list counts as everybody going
  // home.
  return GameDate::GetNow().IsNightEndNear() || std::ranges::all_of(customers_, isGoing);
}

void People::ForceReturnCustomer() {
  for (const Ref<HumanCustomer>& guest : customers_) {
    const bool isGoing = guest->state_ == HumanCustomer::STATE_GO_HOME;
    // Reviewers may finish, and so may whoever already holds a ticket.
    if (isGoing || guest->isReviewer_ || guest->ticket_) continue;
    guest->ForceGoHome();
  }
}

// Among equals the last is drawn in front.
Ref<HumanBase> People::FindAt(const ShopMap& map, Point place, Reach reach) const {
  const int side = reach == Reach::Finger ? 14 : 10;
  std::optional<std::pair<bool, int>> most;
  Ref<HumanBase> found;
  const auto ask = [&](const auto& who) {
    if (who->map_.get() != &map) return;
    const auto claim = GetClaim(*who, place, side);
    // An empty most is less than any claim, so the first claim is taken. An equal one replaces it,
    // and since clerks are asked first, a guest wins a tie against a clerk.
    if (!claim || claim < most) return;
    most = claim;
    found = who;
  };
  std::ranges::for_each(clerks_, ask);
  std::ranges::for_each(customers_, ask);
  return found;
}

void People::RegistZSort(ZSortList& list, const ShopMap& map, const Rect& view) const {
  const auto regist = [&](auto& who) { who.RegistZSort(list); };
  ForAllInView(map, view, clerks_, regist);
  ForAllInView(map, view, customers_, regist);
}

// All clerks greet at once. Of balloons that would cover each other, only the first is seen.
void People::DrawOpt(Graphics& g, const ShopMap& map, const Rect& view) const {
  constexpr int kWidth = 70, kHeight = 20;
  // Holds the places of balloons already drawn. With clerks side by side at X 100, 160 and 175,
  // the second is covered and isn't noted, so the third, 75 away from the first, still speaks.
  std::vector<Point> speakers;
  const auto isCovered = [&](Point place) {
    return std::ranges::any_of(speakers, [&](Point other) {
      return std::abs(place.X - other.X) <= kWidth && std::abs(place.Y - other.Y) <= kHeight;
    });
  };
  ForAllInView(map, view, clerks_, [&](const HumanClerk& clerk) {
    clerk.DrawOpt(g);
    if (!clerk.IsTalking() || isCovered(clerk.GetDrawPos())) return;
    clerk.DrawSpeech(g);
    speakers.push_back(clerk.GetDrawPos());
  });
  // Guests come after all the clerks, so what they draw lies on top.
  ForAllInView(map, view, customers_, [&](const HumanCustomer& guest) { guest.DrawOpt(g); });
}

// Load reads in this same order: the counter, the clerks, the guests. A change here needs the same
// change there.
void People::Save(SaveArchive& archive) {
  archive(nextID_);
  archive.List(clerks_);
  archive.List(customers_);
}

void People::Load(LoadArchive& archive) {
  archive(nextID_);
  for (int left = archive.Read<int>(); left > 0; left--) {
    const Ref<HumanClerk> clerk = MakeRef<HumanClerk>();
    // A clerk whose Load returns false is left out of the list.
    if (clerk->Load(archive)) clerks_.AddElement(clerk);
  }
  for (int left = archive.Read<int>(); left > 0; left--) {
    customers_.AddElement(MakeRef<HumanCustomer>());
    customers_.LastElement()->Load(archive);
  }
  // This waits until all clerks and guests are in their lists. Seats come after that, because
  // FreeSeats would empty the chair of a guest not yet loaded.
  for (const Ref<HumanClerk>& clerk : clerks_) clerk->LoadFinal();
  const ShopChain& company = ShopChain::GetInstance();
  for (const Ref<ShopMap>& map : {company.mainShopMap_, company.museumShopMap_}) {
    for (const Ref<StoreInfo>& store : map->stores_) FreeSeats(*store);
  }
}

}  // namespace brothwick
