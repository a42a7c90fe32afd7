#include "game/screens/ramen/RamenDetail.h"

namespace brothwick {
namespace {

const ScreenOps kRamenDetail{.type = TYPE_RA_MEN_DETAIL_2,
                             .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeRamenDetail(const Vector<RamenEntry>&, int, const data::Bowl&, RamenUse) {
  return MakeRef<SubForm>(kRamenDetail);
}

}  // namespace brothwick
