/*
 * Checks how countdowns run down against the host's clock and how incoming packets are stored by
 * opcode. The fixture stands in for the server and the player: Wait moves the clock, and its two
 * events carry packets and changes of focus. Update drives the countdowns, which report through
 * told_ and ended_.
 */
#include <gmock/gmock.h>

#include "kit/publisher/GameDataManager.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

class GameDataManagerTest : public testing::Test {
 protected:
  Ref<CDTiming> Begin(StringView name, int64_t time) {
    auto timing = MakeRef<CDTiming>(name, focused_);
    timing->BeginCDTiming(
        time, [this](int64_t left) { told_.push_back(left); }, [this](int64_t) { ++ended_; });
    data_.AddCDTiming(timing);
    return timing;
  }
  void Wait(int64_t milliseconds) { host_.GetThreads().Sleep(milliseconds); }

  TestHost host_;
  Event<Packet> received_;
  Event<bool, int64_t> focused_;
  // Built from received_, so it must stay declared below that event.
  GameDataManager data_{received_};
  std::vector<int64_t> told_;
  int ended_ = 0;
};

TEST_F(GameDataManagerTest, CountsWholeSecondsAndKeepsTheRest) {
  Begin(u"Soup", 2500);
  Wait(3500);
  // The 3.5 seconds waited are paid out one second per Update, 2500 to 1500 to 500, and the last
  // step stops at 0. The fourth Update reports nothing, and the end is told once.
  data_.Update();
  EXPECT_THAT(told_, ElementsAre(1500)) << "one second a frame";
  data_.Update();
  data_.Update();
  data_.Update();
  EXPECT_THAT(told_, ElementsAre(1500, 500, 0));
  EXPECT_EQ(ended_, 1);
}

TEST_F(GameDataManagerTest, CatchesUpWhenThePlayerIsBack) {
  Begin(u"Soup", 4000);
  focused_.Notify(false, 0);
  Wait(10000);
  focused_.Notify(true, 10000);
  // Ten seconds away outlast the four that were left, so a single Update goes straight to 0.
  data_.Update();
  EXPECT_THAT(told_, ElementsAre(0));
  EXPECT_EQ(ended_, 1);
}

TEST_F(GameDataManagerTest, OneCountdownANameWhateverItsCase) {
  Begin(u"Soup", 1000);
  // The second countdown takes the place of the first instead of joining it.
  const Ref<CDTiming> second = Begin(u"SOUP", 1000);
  EXPECT_THAT(data_.GetCDTimings(), ElementsAre(second));
  data_.RemoveCDTiming(second);
  EXPECT_TRUE(data_.GetCDTimings().empty());
}

TEST_F(GameDataManagerTest, KeepsTheLastWordButNoKeys) {
  for (const int code : {1, 2}) {
    received_.Notify({PacketOpcode::GS2C_RECHARGE_ADD_RES, sg::Send_Player_Role{code, {}}});
  }
  const auto role = data_.GetServerData<sg::Send_Player_Role>(PacketOpcode::GS2C_RECHARGE_ADD_RES);
  EXPECT_EQ(role->reasonCode, 2);
  constexpr auto kKey = PacketOpcode::C2GS_OSS_GET_BUCKET_KEY_REQ;
  received_.Notify({kKey, sg::GS2C_OSS_Get_Bucket_Key_Res()});
  EXPECT_FALSE(data_.GetServerData<sg::GS2C_OSS_Get_Bucket_Key_Res>(kKey));
}

}  // namespace
}  // namespace brothwick
