/*
 * Keeps the address of the goods it is opened with until the next Step drops it.
 */
#include "game/screens/kitchen/QuickShop.h"

namespace brothwick {

void QuickShop::Open(data::BaseDataExt& goods, Keeper) { goods_ = &goods; }
void QuickShop::Step(SubForm&) { goods_ = nullptr; }
void QuickShop::Draw(SubForm&, Graphics&) {}
Ptr<int> QuickShop::GetField(GameView::Value) { return nullptr; }

}  // namespace brothwick
