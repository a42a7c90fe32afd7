#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// What the next grade asks for, and the application for it.
Ref<SubForm> MakeGradeExam();

}  // namespace brothwick
