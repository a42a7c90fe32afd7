#include "game/screens/ramen/RamenAnalysis.h"

namespace brothwick {
namespace {

const ScreenOps kRamenAnalysis{.type = TYPE_RAMEN_ANALYSIS,
                               .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeRamenAnalysis() { return MakeRef<SubForm>(kRamenAnalysis); }

}  // namespace brothwick
