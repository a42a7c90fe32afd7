#pragma once

#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {

// A new game, whose map is empty, for windows that open over it.
class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    host_.Start(application_);
    LoadGameData();
    game_.LoadSystem();
    game_.NewGame({});
  }

  void RunFrames(int count) {
    for (int i = 0; i < count; i++) host_.RunFrame();
  }

  TestHost host_;
  TestGame application_{MakeRef<MyFormBase>(FORMID_GAME)};
  AppData& game_ = AppData::GetInstance();
};

}  // namespace brothwick
