#pragma once

#include "game/map/people/Moment.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Clerk;
class Graphics;
class HumanBase;
class HumanClerk;
class HumanCustomer;
class LoadArchive;
class SaveArchive;
class ShopMap;
class StoreInfo;
class ZSortList;

namespace data {
class Customer;
}

// Everybody on both maps. New ones join at the end, each with a number of his own. In a tick clerks
// come before guests, and the last before the first: that decides who gets the only free seat.
class People {
 public:
  static People& GetInstance();  // of the game in play

  People();
  ~People();
  People(People&&) noexcept;
  People& operator=(People&&) noexcept;

  HumanClerk& AddClerk(StoreInfo& store, Clerk& clerk);
  void RemoveClerk(const HumanClerk& clerk);
  HumanCustomer& AddCustomer(const data::Customer& model, ShopMap& map, Point place);
  void RemoveCustomers(const ShopMap& map);  // at once, as if they had never come
  void MakeRoom(const ShopMap& map);         // which has changed: see HumanCustomer

  void Tick();
  void BeginTick() { moment_ = Moment::Get(); }  // also for somebody who goes ahead of the others
  const Moment& GetMoment() const { return moment_; }  // of this tick

  const Vector<Ref<HumanClerk>>& GetClerks() const { return clerks_; }
  const Vector<Ref<HumanCustomer>>& GetCustomers() const { return customers_; }
  int IndexOf(const HumanClerk& clerk) const;
  int IndexOf(const HumanCustomer& guest) const;
  bool IsAtWork(const Clerk& clerk) const;  // in one of the shops

  // At night all guests have to go home. Those who have paid may eat, and judges stay.
  bool IsHumanCustomerHomeState() const;  // everybody is on his way, or must not be waited for
  void ForceReturnCustomer();

  // Whoever is meant by a place: the one who is seen there, or stands close by. None when nobody
  // does.
  enum class Reach { Cursor, Finger };
  Ref<HumanBase> FindAt(const ShopMap& map, Point place, Reach reach) const;

  // Those on a map, as far as they are in view.
  void RegistZSort(ZSortList& list, const ShopMap& map, const Rect& view) const;
  void DrawOpt(Graphics& g, const ShopMap& map, const Rect& view) const;  // what they say

  void Save(SaveArchive& archive);
  void Load(LoadArchive& archive);  // after the company, whose maps, shops and staff they look for

 private:
  Vector<Ref<HumanClerk>> clerks_;
  Vector<Ref<HumanCustomer>> customers_;
  int nextID_ = 0;
  Moment moment_;
};

}  // namespace brothwick
