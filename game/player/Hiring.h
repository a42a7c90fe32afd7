#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Clerk;
class StoreInfo;

// Who comes to work for the company. A clerk works in one shop, a worker in as many as want him.
namespace Hiring {

Vector<Ptr<Clerk>> GetCandidates();  // whom the player knows and who is free, by rows of ClerkModel
bool HasRoom(const StoreInfo& shop);
bool CanPay(const Clerk& clerk);  // what he wants once; also in debt if that is nothing

// Pays him once and puts him behind the counter; from then on he gets his wages. Looks at purse and
// room as they are now: nothing has changed unless it is done.
enum class Result { Done, NoRoom, TooExpensive };
Result Hire(StoreInfo& shop, Clerk& clerk);

// Where a cook or a waiter is missing: the player can do something about it right now. He changes a
// duty, or hires one more whom he can pay.
bool CanFillGap(const StoreInfo& shop);

}  // namespace Hiring
}  // namespace brothwick
