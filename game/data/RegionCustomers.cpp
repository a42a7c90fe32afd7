/*
 * Works out which residents of a region the player knows and which of them are regulars, and adds
 * the figures up over the open regions. GetCustomer is the gate: the lists, levels and counts of a
 * region all go through it, so a stranger never enters them. Nothing is cached, so a change in
 * customerFind_ shows at the next call.
 */
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"

namespace brothwick::data {

Ptr<Customer> Region::GetCustomer(int index) const {
  // The index is checked against customerFind_, which runs parallel to customer_, so a resident
  // without a flag counts as a stranger.
  if (!customerFind_.HasIndex(index) || customerFind_[index] != Lib::YES) return {};
  return DataTables::GetInstance().customerList_[customer_[index].customer];
}

Vector<Ptr<Customer>> Region::GetEnableCustomer() const {
  Vector<Ptr<Customer>> known;
  for (int i = 0; i < customer_.Size(); i++) {
    if (const Ptr<Customer> customer = GetCustomer(i)) known.AddElement(customer);
  }
  return known;
}

int Region::GetTotalLv() const {
  int sum = 0;
  for (const Ptr<Customer>& customer : GetEnableCustomer()) sum += customer->GetLv();
  return sum;
}

Vector<Ptr<Customer>> Region::GetRegularCustomer() const {
  Vector<Ptr<Customer>> regulars;
  for (const Ptr<Customer>& customer : GetEnableCustomer()) {
    if (customer->IsRegular()) regulars.AddElement(customer);
  }
  return regulars;
}

// Asked in every tick.
int Region::GetRegularCount() const {
  // Counts in place; GetRegularCustomer would build two vectors for the same number.
  int count = 0;
  for (int i = 0; i < customer_.Size(); i++) {
    const Ptr<Customer> customer = GetCustomer(i);
    if (customer && customer->IsRegular()) count++;
  }
  return count;
}

Vector<Ptr<Region>> GetOpenRegions(const Vector<std::unique_ptr<Region>>& regions) {
  Vector<Ptr<Region>> open;
  for (const auto& region : regions) {
    // Region 0 is taken even when it has not been found, which keeps the result from being empty
    // as long as the table holds that region.
    if (region->id_ == 0 || region->IsFound()) open.AddElement(region.get());
  }
  return open;
}

int CountRegulars(const Vector<std::unique_ptr<Region>>& regions) {
  int count = 0;
  for (const auto& region : regions) count += region->IsFound() ? region->GetRegularCount() : 0;
  return count;
}

int SumCustomerLevels(const Vector<std::unique_ptr<Region>>& regions) {
  int sum = 0;
  for (const auto& region : regions) sum += region->IsFound() ? region->GetTotalLv() : 0;
  return sum;
}

}  // namespace brothwick::data
