#pragma once

namespace brothwick {

class StoreInfo;
struct RivalSite;

// Who comes to the lane and who leaves it, beside what the player builds there. What is said about
// it are events.
namespace LaneShops {

void OpenRival(const RivalSite& site);

// A rival says it while his shop still stands. Then it closes, or he leaves Spoils behind.
enum class Farewell { HasEnough, IsBroke, IsBeaten };
void SayFarewell(const StoreInfo& rival, Farewell farewell);

// A branch without money stays when the player pays for it; then its funds are full again. False
// when he can't: nothing has changed then.
bool CanKeep(const StoreInfo& branch);
bool Keep(StoreInfo& branch);

void Close(StoreInfo& shop);

}  // namespace LaneShops
}  // namespace brothwick
