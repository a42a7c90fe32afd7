#pragma once

#include "game/data/StoreParts.h"
#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// Of each StorePatternPart.
inline constexpr std::array<StringView, data::ID_ALL> kInteriorNames = {u"壁", u"床", u"入口",
                                                                        u"テーブル", u"椅子"};

// New walls, floors, doors, counters or chairs for a whole shop, with what they cost and do.
Ref<SubForm> MakeInteriorChange(StoreInfo& shop, data::StorePatternPart part);
bool HasNewInterior(data::StorePatternPart part);  // that the player hasn't seen yet
bool HasNewInterior();                             // of any kind

}  // namespace brothwick
