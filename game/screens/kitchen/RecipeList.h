#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The noodles and soups in the company's book, each of which can be looked at and thrown away, and
// the best that it has ever made.
Ref<SubForm> MakeNoodlesList();
Ref<SubForm> MakeNoodlesLog();
Ref<SubForm> MakeSoupList();
Ref<SubForm> MakeSoupLog();

}  // namespace brothwick
