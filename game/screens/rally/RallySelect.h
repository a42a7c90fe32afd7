#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class RallyData;
}

// The rallies that the company can enter: rivals, prize, panel and its taste. From here one is
// entered.
Ref<SubForm> MakeRallySelect();
Ref<SubForm> MakeRallySelect(const data::RallyData& shown);
bool HasNewRallies();
int CountRallies();

Vector<Ptr<data::RallyData>> GetOpenRallies();
Ref<SubForm> MakeRallyInfo(int shown);  // one of these, only to be looked at

}  // namespace brothwick
