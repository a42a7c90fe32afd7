#pragma once

#include "game/forms/SubForm.h"
#include "game/player/MonthClose.h"
#include "game/screens/company/SalesRow.h"

namespace brothwick {

// What all shops have earned and lost in the month that is over. Whoever has to leave does so when
// it closes.
Ref<SubForm> MakeMonthReport(const MonthClose::Report& report);

// The running month: every ramen, and every shop. The map shows it inside itself, and takes what is
// chosen there.
Ref<SubForm> MakeLogPage();
std::optional<SalesRow> TakeChosenSales(SubForm& page);

}  // namespace brothwick
