#pragma once

#include <cstdint>

namespace brothwick {

namespace data {
class BaseDataExt;
}

// What the player buys in shops: pieces of something, for money or, where that is its price, for
// soul points. The shops take them back, and always pay in money.
namespace Purchase {

int64_t GetPurse(const data::BaseDataExt& goods);  // all that he could spend on it
int64_t GetPrice(const data::BaseDataExt& goods, int pieces);
int GetMost(const data::BaseDataExt& goods);  // that he can pay for and has room for

// Looks at the price, the purse and the room as they are now. Nothing has changed unless it is
// done.
enum class Result { Done, NoRoom, TooExpensive };
Result Buy(data::BaseDataExt& goods, int pieces);

int64_t GetGain(const data::BaseDataExt& goods, int pieces);
void Sell(data::BaseDataExt& goods, int pieces);  // as many as there are

}  // namespace Purchase
}  // namespace brothwick
