/*
 * Draws the game's banner after stretches of slept time and reads its number back from the touch
 * component it registers. The fixture packs a few tiny pictures as banner.dat and is itself an
 * Advertiser, so a test can watch adverts being started and stopped and decide when one counts as
 * loaded. That side takes part only in tests that call SetInstance(this).
 */
#include <gtest/gtest.h>
#include <set>

#include "framework/render/Graphics.h"
#include "game/main/GameBanner.h"
#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "game/records/AppData.h"
#include "host/Picture.h"
#include "platform/services/Advertiser.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/player/goods/TestShop.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

class GameBannerTest : public testing::Test, protected Advertiser {
 protected:
  GameBannerTest() {
    // Two pixels by one, at four bytes each, make the 8 bytes.
    const ByteArray picture(host::EncodePng({2, 1, std::vector<uint8_t>(8)}));
    const ByteArray pack = pack::MakeArchive({{u"friend_banner.txt", ByteArray(AsBytes("Play!"))},
                                              {u"friend_banner_00.png", picture},
                                              {u"ad_off_banner_00.png", picture},
                                              {u"park_banner_00.png", picture},
                                              {u"park_banner_04.png", picture}});
    host_.assets.files["banner.dat"].assign(pack.begin(), pack.end());
    banner_.SetSize(200, 50);
  }
  // The fixture may be the registered advertiser, and that pointer must not outlive it.
  ~GameBannerTest() override { SetInstance(nullptr); }

  // The number of the banner that is on show after so long, or -1.
  int Draw(int64_t milliseconds) {
    JThread::Sleep(milliseconds);
    Graphics& g = Canvas::GetInstance().BeginPaint();
    // Components of the last draw have to go first, or number 0 would still be the old banner.
    banner_.ClearTouchComponent();
    banner_.BeginTouchRegist();
    banner_.Draw(g);
    banner_.EndTouchRegist(g);
    Canvas::GetInstance().EndPaint();
    return banner_.GetComponentLength() == 0 ? -1 : banner_.GetComponent(0)->value;
  }

  void StartBanner() override { isStarted_ = true; }
  void StopBanner() override { isStarted_ = false; }
  bool IsBannerStarted() override { return isStarted_; }
  bool IsBannerLoaded() override { return isLoaded_; }

  // The initialiser also resets the global height, which a purchase takes to 0. As the first
  // member it does so before the game and the banner are built.
  const int height_ = Config::BANNER_HEIGHT = 50;
  AssetHost host_;
  TestGame application_;
  GameBanner banner_;
  bool isStarted_ = false, isLoaded_ = false;
};

TEST_F(GameBannerTest, TheyTakeTurns) {
  EXPECT_EQ(Draw(0), 0);
  EXPECT_EQ(Draw(19'000), 0);
  std::set<int> seen;
  for (int before = 0, i = 0; i < 30; i++) {
    // 19 seconds were too short for a change; 21 are enough for one each time.
    const int next = Draw(21'000);
    EXPECT_NE(next, before);
    seen.insert(before = next);
  }
  EXPECT_EQ(seen, (std::set<int>{0, 2, 6})) << "adverts are only to be removed from a game in play";
}

TEST_F(GameBannerTest, WhatNobodySellsHasNone) {
  enum { kAdvertRemoval = 1 };
  AppData::GetInstance().player_ = std::make_unique<Player>();  // a game is in play
  for (const bool hasStore : {false, true}) {
    // Exists for the second pass only, so the same banner is tried without a store and then with
    // one.
    std::optional<TestStore> store;
    if (hasStore) store.emplace();
    std::set<int> seen;
    for (int i = 0; i < 30; i++) seen.insert(Draw(21'000));
    EXPECT_EQ(seen.contains(kAdvertRemoval), hasStore);
  }
}

TEST_F(GameBannerTest, TheyMakeRoomForAnAdvertiser) {
  SetInstance(this);
  EXPECT_EQ(Draw(0), 0);
  EXPECT_FALSE(isStarted_);
  Draw(10'000);
  EXPECT_TRUE(isStarted_);
  // 30 seconds would otherwise have brought another banner.
  EXPECT_EQ(Draw(30'000), 0) << "it stays until there is an advert";
  isLoaded_ = true;
  EXPECT_EQ(Draw(0), -1);
}

TEST_F(GameBannerTest, WhoHasPaidGetsTheRoomBack) {
  SetInstance(this);
  Draw(10'000);
  EXPECT_EQ(Config::BANNER_HEIGHT, height_);
  BillingManager::GetInstance().Purchase({.productId = u"ad_off_case0"});
  EXPECT_EQ(Draw(0), -1);
  EXPECT_EQ(Config::BANNER_HEIGHT, 0);
  EXPECT_FALSE(isStarted_);
}

}  // namespace
}  // namespace brothwick
