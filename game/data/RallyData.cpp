/*
 * Keeps the state of a cooking rally: its guests, the ranks of its rivals, the current prize and
 * the player's results. Find opens a rally and calls Shuffle, which draws prize and ranks and then
 * has SelectGuests fill guest_. The taste and liking queries read that list, and CreatePrize turns
 * the chosen prize into a scene. Load repairs saved state that no longer fits the tables.
 */
#include "game/data/RallyData.h"

#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/Region.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {
namespace {

Vector<int> ToVector(std::span<const int> numbers) {
  Vector<int> list;
  for (const int number : numbers) list.AddElement(number);
  return list;
}

Vector<int> GetResidents(const Region& region) {
  Vector<int> residents;
  for (const Ptr<Customer>& customer : region.GetEnableCustomer()) {
    residents.AddElement(customer->id_);
  }
  return residents;
}

}  // namespace

void RallyData::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  sponsor_ = columns.GetString();
  firstOpen_ = columns.GetFlag();
  oneLimit_ = columns.GetFlag();
  rank_ = columns.GetInt();
  gradeRank_ = columns.GetInt();
  difficult_ = columns.GetInt();
  cost_ = columns.GetInt();
  rivals_ = columns.GetIntArray();
  guestRegion_ = columns.GetInt();
  guestFree_ = columns.GetIntArray();
  guestSpecial_ = columns.GetInt();
  prize_ = columns.GetDoubleArray();
  explain_ = columns.GetString();
}

void RallyData::NewGame() {
  find_ = Lib::NO;
  new_ = Lib::YES;
  winNum_ = prizeIndex_ = challengeNum_ = 0;
  guest_ = {Guest{}};
  rivalsRank_.RemoveAllElements();
  // Shuffle writes to rivalsRank_ by index, so the list needs an entry for each rival before Find
  // is called.
  for (int i = 0; i < rivals_.Length(); i++) rivalsRank_.AddElement(1);
  if (firstOpen_ == Lib::YES) Find();
}

void RallyData::Load(LoadArchive& archive) {
  SavedData::Load(archive);
  while (rivalsRank_.Size() < rivals_.Length()) rivalsRank_.AddElement(1);
  // The table may hold fewer prizes than when the game was saved.
  if (!prize_.HasIndex(prizeIndex_)) prizeIndex_ = 0;
  // Going backwards keeps the indices still to be visited valid after a removal.
  for (int i = guest_.Size() - 1; i >= 0; i--) {  // a save may name anybody
    if (!DataTables::GetInstance().customerList_.HasIndex(guest_[i].customer)) {
      guest_.RemoveElementAt(i);
    }
  }
  // The special guest steps in, so the list isn't left empty.
  if (guest_.IsEmpty()) guest_ = {Guest{guestSpecial_, Guest::SPECIAL}};
}

void RallyData::Find() {
  find_ = Lib::YES;
  Shuffle();
}

// Draws everything anew, so an earlier prize, ranks and guests are lost.
void RallyData::Shuffle() {
  prizeIndex_ = Lib::Random(prize_.Length());
  for (int i = 0; i < rivals_.Length(); i++) {
    const int rank = Lib::GetRatioValue(rank_, 90, 110);
    const bool isSuper = DataTables::GetInstance().enemyStoreList_[rivals_[i]]->IsSuper();
    // A super rival is half as strong again: a rank of 95 becomes 142.
    rivalsRank_[i] = isSuper ? rank * 150 / 100 : rank;
  }
  SelectGuests();
}

// The special guest always comes first and doesn't count towards SELECT_GUEST_MAX. The others live
// in guestRegion_ or, if that names no region, come from guestFree_; surplus ones are dropped at
// random.
void RallyData::SelectGuests() {
  const auto& regions = DataTables::GetInstance().regionList_;
  guest_ = {Guest{guestSpecial_, Guest::SPECIAL}};
  Vector<int> others;
  if (regions.HasIndex(guestRegion_)) {
    others = GetResidents(*regions[guestRegion_]);
  } else {
    for (const int place : Lib::GetRandTable(guestFree_.Length())) {
      others.AddElement(guestFree_[place]);
    }
  }
  while (others.Size() > SELECT_GUEST_MAX) others.RemoveElementAt(Lib::Random(others.Size()));
  for (const int customer : others) guest_.AddElement({customer, Guest::OTHER});
}

// A rally with oneLimit_ set leaves the list once it is won.
bool RallyData::IsListUp() const { return IsFound() && (oneLimit_ != Lib::YES || !IsWin()); }

const Customer& RallyData::Guest::GetModel() const {
  return *DataTables::GetInstance().customerList_[customer];
}

// Averages the wishes above 0; guests without one count neither in the average nor in the weight.
// The special guest adds 2 to the weight but counts once in the average: wishes of 60 from them
// and 30 from another give 45 with weight 3, which is also the limit. If nobody has a wish, both
// are 0.
RallyData::Taste RallyData::GetCustomerTaste(RamenParam type) const {
  int sum = 0, weight = 0, count = 0;
  for (const Guest& guest : guest_) {
    const int wish = guest.GetModel().GetShowRamenParam(type);
    if (wish <= 0) continue;
    sum += wish;
    weight += guest.kind == Guest::SPECIAL ? 2 : 1;
    count++;
  }
  return {count == 0 ? 0 : sum / count, std::min(weight, 3)};
}

int RallyData::GetLikeNoodlesNum(int thick, int shape) const {
  return static_cast<int>(std::ranges::count_if(guest_.Span(), [&](const Guest& guest) {
    return guest.GetModel().IsLikeNoodles(thick, shape);
  }));
}

int RallyData::GetLikeSoupNum(int type) const {
  return static_cast<int>(std::ranges::count_if(
      guest_.Span(), [&](const Guest& guest) { return guest.GetModel().IsLikeSoup(type); }));
}

std::optional<StoryScene> RallyData::CreatePrize() const {
  const Array<int>& prize = GetPrize();
  // This is read before the kind is known, so each prize needs at least two numbers.
  const int value = prize[1];
  const int count = GetPrizeCount();
  // For soups, noodles and toppings, everything after the kind is a row to hand out: a kind
  // followed by 4 and 7 brings rows 4 and 7.
  const Vector<int> rows = ToVector(prize.Span(1, prize.Length() - 1));
  switch (prize[0]) {
    case PRIZE_MONEY: return Get{Get::TYPE_MONEY, -1, value};
    case PRIZE_POINT: return Get{Get::TYPE_POINT, -1, value};
    case PRIZE_MEDAL: return Get{Get::TYPE_MEDAL, -1, value};
    case PRIZE_ITEM: return Get{Get::TYPE_ITEM, value, count};
    case PRIZE_STORE_EQUIP: return Get{Get::TYPE_STORE_EQUIP, value, count};
    case PRIZE_STORE_PATTERN: return Get{Get::TYPE_PATTERN, value};
    case PRIZE_STORE_DATA: return Get{Get::TYPE_STORE, value};
    case PRIZE_GET_SOUP: return ArrivalScene{Get::TYPE_SOUP, rows};
    case PRIZE_GET_NOODLES: return ArrivalScene{Get::TYPE_NOODLES, rows};
    case PRIZE_GET_TOPPING: return ArrivalScene{Get::TYPE_TOPPING, rows};
    // An unknown kind gives no scene, so the caller has to check for an empty result.
    default: return {};
  }
}

int CountRallyWins(const Vector<std::unique_ptr<RallyData>>& rallies) {
  return static_cast<int>(std::ranges::count_if(
      rallies, [](const auto& rally) { return rally->IsFound() && rally->IsWin(); }));
}

// Adds up every attempt, so one rally entered three times counts as three, whereas CountRallyWins
// counts a rally once.
int CountRallyEntries(const Vector<std::unique_ptr<RallyData>>& rallies) {
  int count = 0;
  for (const auto& rally : rallies) {
    if (rally->IsFound()) count += rally->challengeNum_;
  }
  return count;
}

}  // namespace brothwick::data
