#include <gtest/gtest.h>

#include "game/drawing/ResourcePacks.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// A game of many years sees them hundreds of times, and each copy would take new room in the atlas.
TEST(ResourcePacksTest, PicturesThatComeAgainAreTheSame) {
  TestHost host;
  LoadGameData();
  ResourcePacks& packs = ResourcePacks::GetInstance();
  const Ref<ResourceManager> spring = packs.resSeason_, happy = packs.LoadEvent(0);
  packs.LoadSeason(SEASON_SUMMER);
  EXPECT_NE(packs.resSeason_, spring);
  packs.LoadSeason(SEASON_SPRING);
  EXPECT_EQ(packs.resSeason_, spring);
  EXPECT_NE(packs.LoadEvent(1), happy);
  EXPECT_EQ(packs.LoadEvent(0), happy);
}

}  // namespace
}  // namespace brothwick
