#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class NoodlesRecipe;
class SoupRecipe;

// Why something is cooked, and what has been made for it before.
struct CookingTask {
  enum Reason {
    Free,
    Lesson,  // begins with a talk, and has no way back
    Course   // noodles, a soup and a ramen, one after another
  };
  Reason reason = Free;
  Ref<NoodlesRecipe> noodles;
  Ref<SoupRecipe> soup;
};

}  // namespace brothwick
