#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/ramen/RamenEntry.h"

namespace brothwick {

namespace data {
class Bowl;
}

// Everything about a ramen, page by page through a list. Here it gets its name and its toppings.
// form.page_ tells which ramen was shown last.
enum class RamenUse {
  Look,
  Complete,  // it has just been made
  Choose     // the result is its place in the list then, or -1
};
Ref<SubForm> MakeRamenDetail(const Vector<RamenEntry>& ramen, int shown, const data::Bowl& bowl,
                             RamenUse use = RamenUse::Look);

}  // namespace brothwick
