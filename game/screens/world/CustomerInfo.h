#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class HumanCustomer;

namespace data {
class Customer;
}

// His presents: those that he has given, and those to come.
inline constexpr int kGiftStep = 16;
void DrawGifts(Graphics& g, const data::Customer& guest, int x, int y);

// On cream, where the small digits of the sheets are lost.
void DrawSmallNumber(Graphics& g, int number, int right, int y);

// The card of a guest: who he is, what he likes, and how well he and the company know each other.
Ref<SubForm> MakeCustomerInfo(const Ref<HumanCustomer>& guest);  // who is on the map
// Of a region, at least one. It begins with the chosen one, if he is among them.
Ref<SubForm> MakeCustomerInfo(const Vector<Ptr<data::Customer>>& guests,
                              Ptr<const data::Customer> chosen);

}  // namespace brothwick
