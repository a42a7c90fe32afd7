#pragma once

#include "game/data/ItemData.h"
#include "tools/simulation/Choice.h"

namespace brothwick::simulation {

// What all simulated players do for their main shop beside cooking, as the windows let them. Each
// act does one thing at most, spends no more than it may, and is false when there was nothing to
// do.
namespace Business {

int64_t GetMonthlyCosts();  // wages, food and upkeep, as far as they are known this month

int64_t GetEnlargingPrice();                 // of the main shop; 0 while nobody offers it
bool Enlarge(int64_t budget);                // the main shop
bool Invest(int64_t budget, Choice choice);  // in any other plan
bool Hire(int64_t budget, Choice choice);    // and shares out the work anew
bool Furnish();  // with an appliance that lies in stock, or in an empty place
bool Upgrade(int64_t budget, Choice choice);
bool SpendRankPoints(Choice choice);
int64_t GetExamPrice();  // of the next grade; 0 while something else is missing
bool TakeExam(int64_t budget);
bool Train(int64_t budget);  // whoever learns most for it

// The dearest thing on offer: a plan, an examination, an upgrade.
int64_t GetDearestWish();

// A piece from the stock, or a new one from the item shop. None when there is too little money.
Ptr<data::ItemData> GetItem(data::ItemData::MainType kind, int effect, int64_t budget);

}  // namespace Business
}  // namespace brothwick::simulation
