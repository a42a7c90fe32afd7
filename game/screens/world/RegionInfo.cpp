#include "game/screens/world/RegionInfo.h"

namespace brothwick {
namespace {

const ScreenOps kRegionInfo{.type = TYPE_REGION, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeRegionInfo(const data::Region&) { return MakeRef<SubForm>(kRegionInfo); }

}  // namespace brothwick
