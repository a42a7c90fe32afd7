#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class HumanCustomer;

namespace data {
class Customer;
}

// The card of a guest: who he is, what he likes, and how well he and the company know each other.
Ref<SubForm> MakeCustomerInfo(const Ref<HumanCustomer>& guest);     // who is on the map
Ref<SubForm> MakeCustomerInfo(Vector<Ptr<data::Customer>> guests);  // of a region; at least one

}  // namespace brothwick
