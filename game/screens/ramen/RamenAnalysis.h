#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The laboratory: it takes a ramen out of the company's book and makes soul points, experience or
// items of it.
Ref<SubForm> MakeRamenAnalysis();
bool IsLaboratoryNew();  // it has opened, and the player hasn't been there yet

}  // namespace brothwick
