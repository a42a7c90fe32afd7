/*
 * Moves a map on by one frame: buildings under construction grow, doors swing and stores work.
 * Finished buildings lead to a fresh UpdateBuildParam, whose changes go to ShopChain to be shown.
 */
#include "framework/io/ResourceManager.h"
#include "game/data/ChipModel.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

namespace brothwick {

void ShopMap::Frame() {
  time_++;
  noRoadTime_++;
  bool isFinished = false;
  for (const Ptr<ShopBuild>& building : buildPos_) {
    building->build_ = ++building->buildTime_ >= building->GetModel().buildTime_;
    isFinished |= building->build_;
  }
  // Called once after the loop, not within it, because the update empties and refills buildPos_,
  // over which the loop runs.
  if (isFinished) ShopChain::GetInstance().shows_.AddEffectChipParamUp(*this, UpdateBuildParam());
  MoveDoors();
  for (const Ref<StoreInfo>& store : stores_) store->Process();
}

// A door opens for everybody in its cells and in the row and column before them, even for somebody
// who is there on the other map.
void ShopMap::MoveDoors() {
  for (const Ptr<ShopBuild>& entrance : entrance_) {
    const Rect& area = entrance->area_;
    // Reaches one cell further up and left only; the right and lower borders stay those of the
    // door.
    const Rect reach{area.X - 1, area.Y - 1, area.Width + 1, area.Height + 1};
    const bool isOpening = std::ranges::any_of(
        People::GetInstance().GetCustomers(),
        [&](const Ref<HumanCustomer>& guest) { return reach.Contains(guest->GetCell()); });
    ShopChip& chip = *entrance->parentChip_;
    const data::ChipModel& model = entrance->GetModel();
    const int last = model.GetResource().GetSeb(model.GetSebID(chip.angle_)).GetMaxFrame() - 1;
    // One picture per frame either way, so a door whose guest turns back closes from where it
    // stands.
    chip.frame_ = std::clamp(chip.frame_ + (isOpening ? 1 : -1), 0, last);
  }
}

void ShopMap::MapOneHourProcess() {
  for (const Ref<StoreInfo>& store : stores_) store->OneHourProcess();
}

}  // namespace brothwick
