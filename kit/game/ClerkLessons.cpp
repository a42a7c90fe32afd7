/*
 * Takes pieces from an item and applies them to a clerk one by one, adding up the levels that each
 * reports.
 */
#include "kit/game/ClerkLessons.h"

#include <algorithm>

#include "game/data/Clerk.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibMath.h"
#include "kit/game/MoreData.h"

namespace brothwick {
namespace {

using data::ItemData;

int UsePiece(const ItemData& item, Clerk& clerk) {
  switch (item.subType_) {
    case ItemData::CLERK_TYPE_EXP:
      return clerk.AddBaseExp(Lib::GetRatioValue(item.effectValue_, 80, 120) + 100);
    case ItemData::CLERK_TYPE_LV_UP: {
      // Asked anew for each piece, because the one before may have raised the level.
      const int64_t need = Clerk::GetLvExp(clerk.GetLv() + 1, data::GetMasterNum(clerk));
      return clerk.AddBaseExp(static_cast<int>(need));
    }
    case ItemData::CLERK_TYPE_SKILL_UP: clerk.AddSkill(clerk.peculiarSkill_); return 0;
    default: return 0;
  }
}

}  // namespace

int UseLessons(ItemData& item, int pieces, Clerk& clerk) {
  // The range test relies on the three lesson types having neighbouring numbers.
  const bool isLesson = item.mainType_ == ItemData::MAIN_TYPE_CLERK &&
                        item.subType_ >= ItemData::CLERK_TYPE_EXP &&
                        item.subType_ <= ItemData::CLERK_TYPE_SKILL_UP;
  if (!isLesson) return 0;
  // With 3 in stock, asking for 5 uses 3.
  pieces = std::min(pieces, item.GetNum());
  item.Add(-pieces);
  int levels = 0;
  for (int i = 0; i < pieces; i++) levels += UsePiece(item, clerk);
  return levels;
}

}  // namespace brothwick
