#include "game/rally/RivalBattle.h"

#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/GameDate.h"
#include "game/data/Region.h"
#include "runtime/compat/JRandom.h"

namespace brothwick {
namespace {

constexpr int kGuests = 4;

// The same for a month, so that nobody can ask again until his friends are the judges.
int DrawLot(const data::EnemyStoreModel& rival, const data::Customer& guest) {
  const GameDate& now = GameDate::GetNow();
  const int month = 12 * now.year + now.month;
  return JRandom((month * 100 + rival.id_) * 100 + guest.id_).NextInt();
}

// The company's regulars. One without any is judged by the people whom it knows.
Vector<Ptr<data::Customer>> GetJudges() {
  Vector<Ptr<data::Customer>> regulars, known;
  for (const Ptr<data::Region>& region :
       data::GetOpenRegions(DataTables::GetInstance().regionList_)) {
    for (const Ptr<data::Customer>& guest : region->GetEnableCustomer()) {
      known.AddElement(guest);
      if (guest->IsRegular()) regulars.AddElement(guest);
    }
  }
  return regulars.IsEmpty() ? known : regulars;
}

// Those who like his soup come first.
Vector<Ptr<data::Customer>> ChooseGuests(const data::EnemyStoreModel& rival) {
  Vector<Ptr<data::Customer>> guests = GetJudges();
  std::ranges::sort(guests, {}, [&](const Ptr<data::Customer>& guest) {
    return std::pair(!guest->IsLikeSoup(rival.menu_[0].genre_), DrawLot(rival, *guest));
  });
  while (guests.Size() > kGuests) guests.RemoveElementAt(kGuests);
  return guests;
}

}  // namespace

data::RallyData MakeRivalBattle(const data::EnemyStoreModel& rival) {
  data::RallyData battle;
  battle.isBattle_ = true;
  battle.name_ = Language::LT(u"<0>と対決!!", rival.name_);
  battle.cost_ = rival.GetBattleCost();
  battle.rivals_ = {rival.id_};
  battle.rivalsRank_ = {1};
  for (const Ptr<data::Customer>& guest : ChooseGuests(rival)) {
    battle.guest_.AddElement({guest->id_, data::RallyData::Guest::OTHER});
  }
  return battle;
}

}  // namespace brothwick
