#include "game/rally/RivalBattle.h"

#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

constexpr int kGuests = 4;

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

int TakeAny(Vector<int>& guests) {
  const int place = Lib::Random(guests.Size());
  const int guest = guests[place];
  guests.RemoveElementAt(place);
  return guest;
}

Vector<int> ChooseGuests(int soup) {
  Vector<int> fans, others;
  for (const Ptr<data::Customer>& guest : GetJudges()) {
    (guest->IsLikeSoup(soup) ? fans : others).AddElement(guest->id_);
  }
  while (fans.Size() < kGuests && !others.IsEmpty()) fans.AddElement(TakeAny(others));
  while (fans.Size() > kGuests) TakeAny(fans);
  return fans;
}

}  // namespace

data::RallyData MakeRivalBattle(const data::EnemyStoreModel& rival) {
  data::RallyData battle;
  battle.isBattle_ = true;
  battle.name_ = Language::LT(u"<0>と対決!!", rival.name_);
  battle.cost_ = rival.GetBattleCost();
  battle.rivals_ = {rival.id_};
  battle.rivalsRank_ = {1};
  for (const int guest : ChooseGuests(rival.menu_[0].genre_)) {
    battle.guest_.AddElement({guest, data::RallyData::Guest::OTHER});
  }
  return battle;
}

}  // namespace brothwick
