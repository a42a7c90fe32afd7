#include <csignal>
#include <gtest/gtest.h>

#include "host/desktop/DesktopHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// Who closes the terminal has not been asked, so the session is over and the game is kept.
TEST(DesktopHostTest, AClosedTerminalEndsTheSession) {
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  const struct {
    const char* start;
    sighandler_t action;
    bool isOver;
  } cases[] = {{"from a terminal", SIG_DFL, true}, {"by nohup", SIG_IGN, false}};
  for (const auto& test : cases) {
    std::signal(SIGHUP, test.action);
    host::DesktopHost host({.dataFolder = testing::TempDir() + "brothwick-terminal"});
    TestGame game;
    host.Start(game);
    std::raise(SIGHUP);
    host.RunFrame();
    EXPECT_EQ(host.IsSessionOver(), test.isOver) << test.start;
  }
}

}  // namespace
}  // namespace brothwick
