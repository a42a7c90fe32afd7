#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/sound/SoundIds.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

class Customer;

// Somebody who has decided to go out.
struct ComingGuest {
  int minutes = 0;           // until he is there
  bool isPassingBy = false;  // most likely

  friend bool operator==(const ComingGuest&, const ComingGuest&) = default;
  template <class Archive>
  void Fields(Archive& ar) {
    ar(minutes, isPassingBy);
  }
};

// A part of the town with its own guests. They use up its vibrancy and appetite, and items bring
// both back. Rivals come to regions whose regulars are worth it.
class Region : public SavedData<Region>, public Findable {
 public:
  // Somebody who lives here, and whether the player knows them from the start.
  struct Resident {
    Lib::Flag start;
    int customer;
  };
  // Who may open a shop nearby, and when the player is interesting enough for that.
  struct Rival {
    int managementRank, regulars;
    int model;
  };
  static constexpr int WARNING_RATIO = 50;  // per cent

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  void AddVibrancy(int value);
  void AddAppetite(int value);
  // Of a shop that stays, a little every hour. Some people always come by, and a few of them are
  // hungry: when even those were missing they slowly come back.
  void GrowTired();
  int GetVibrancyRatio() const;  // per cent of the full value, as the next one
  int GetAppetiteRatio() const;
  bool IsWarning() const;  // one of them is low

  int GetRegularCountMax() const { return regularCountMax_ * 10; }

  // The residents that the player knows.
  Ptr<Customer> GetCustomer(int index) const;  // none if that one is still a stranger
  int GetCustomerLength() const { return customer_.Size(); }
  Vector<Ptr<Customer>> GetEnableCustomer() const;
  int GetEnableCustomerCount() const { return GetEnableCustomer().Size(); }
  int GetTotalLv() const;
  Vector<Ptr<Customer>> GetRegularCustomer() const;
  int GetRegularCount() const;

  enum class Back { None, Filled };
  void Draw(Graphics& g, int x, int y, Back back) const;
  void DrawIconMini(Graphics& g, int x, int y) const;

  String name_;
  int mapID_ = 0;  // of the main shop there
  int iconU_ = 0, iconV_ = 0;
  Lib::Flag firstFind_ = Lib::NO;
  int cost_ = 0;  // of moving there
  int vibrancyDef_ = 0;
  int appetiteDef_ = 0;
  Vector<Resident> customer_;
  int regularCountMax_ = 0;
  int passPoint_ = 0;          // with which a bowl pleases people here
  int likeFoundValueMax_ = 0;  // service that it takes to find out what somebody likes
  Vector<Rival> enemyStore_;
  SoundId music_{};

  Vector<Lib::Flag> customerFind_;  // of each resident
  int vibrancy_ = 0;
  int appetite_ = 0;
  Vector<int> enemyStoreApperCount_;   // of each rival, on its way here
  Vector<ComingGuest> customerStack_;  // to the lane
  bool wasHome_ = false;               // the main shop has moved away from here

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, new_, customerFind_, vibrancy_, appetite_, enemyStoreApperCount_);
    ar.List(customerStack_);
    ar.Since(102, wasHome_);
  }
};

Vector<Ptr<Region>> GetOpenRegions(const Vector<std::unique_ptr<Region>>& regions);  // at least one

// Over all regions that are open.
int CountRegulars(const Vector<std::unique_ptr<Region>>& regions);
int SumCustomerLevels(const Vector<std::unique_ptr<Region>>& regions);

}  // namespace brothwick::data
