#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class FormBase;

// The forms at the bottom of the stack, to which windows lead back. The shell has them.
Ref<FormBase> MakeBootForm();  // begins anew, as when the program starts
Ref<FormBase> MakeTitleForm();

}  // namespace brothwick
