/*
 * Follows the game's states, the login steps taken inside them, and the routing of packets to
 * modules. Listeners append to one string, so their order can be checked along with their number.
 * SetGameState may leave a change waiting, and DoGameStateChange then carries it out.
 */
#include <gmock/gmock.h>

#include "kit/publisher/GameStatus.h"

namespace brothwick {
namespace {

using enum GameStatusManager::GameState;
using Login = GameStatusManager::ELoginState;

TEST(GameStatusTest, TellsOfEachStatusAndWaitsBetweenThem) {
  GameStatusManager status;
  std::string told;
  const auto state = status.stateEntered.Subscribe(
      [&](GameStatusManager::GameState entered) { told += std::to_string(int(entered)); });
  const auto enter = status.enterMainView.Subscribe([&] { told += "+"; });
  const auto leave = status.leaveMainView.Subscribe([&] { told += "-"; });
  status.Initialize();
  status.SetGameState(LOGIN);
  EXPECT_EQ(told, "01");
  status.isSDKSetAdressOK = status.hasPlayedMoving = true;
  status.Update();
  status.SetGameState(MAIN);
  status.Update();
  EXPECT_EQ(status.GetLoginState(), Login::GET_SERVERLIST) << "no step while a change waits";
  EXPECT_EQ(told, "01");
  status.DoGameStateChange();
  EXPECT_EQ(told, "012+");
  status.SetGameState(LOGIN);
  for (int i = 0; i < 3; ++i) status.Update();
  EXPECT_EQ(status.GetLoginState(), Login::SERVER_LIST);
  // A digit is the number of the state entered. The plus follows 2 and the minus precedes the next
  // 1, so the main view opens after its state is announced and closes before the next one is.
  EXPECT_EQ(told, "012+-1");
}

TEST(PacketProcessorTest, EachModuleHasOne) {
  PacketProcessorMgr processors;
  int count = 0;
  processors.AddPacketProcessor(0x60, [&](const Packet&) { ++count; });
  // The refused processor is empty, and the count below shows that the first still serves the
  // module.
  EXPECT_THROW(processors.AddPacketProcessor(0x60, {}), InvalidOperationException);
  processors.ProcessPacket({PacketOpcode::LOGIN_PROOF_REQ, ""});
  EXPECT_EQ(count, 1);
  EXPECT_THROW(processors.ProcessPacket({PacketOpcode::C2GS_HEARTBEAT_REQ, ""}),
               InvalidOperationException);
}

}  // namespace
}  // namespace brothwick
