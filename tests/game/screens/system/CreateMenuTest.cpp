#include <gtest/gtest.h>

#include "game/screens/system/CreateMenu.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

class CreateMenuTest : public testing::Test, protected RunningLane {};

// In the book alone it would wait for guests for ever.
TEST_F(CreateMenuTest, ANewRamenLeadsToTheMenu) {
  const char* const kitchen = "until screen 3; frames 5; key SELECT; until screen 86; frames 10; ";
  form->Push(MakeCreateMenu());
  Play(kitchen + std::string("key BACK; frames 10; expect screen none"));
  form->Push(MakeCreateMenu());
  Play(kitchen + std::string("key SELECT; until screen 1; frames 5; key SELECT; play screen 33"));
}

}  // namespace
}  // namespace brothwick
