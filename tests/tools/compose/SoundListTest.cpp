#include <fstream>
#include <gtest/gtest.h>

#include "tests/TestFolder.h"

namespace brothwick {
namespace {

// The game may ask for any of these numbers, and stops at one that the list leaves out.
TEST(SoundList, HasAllPlaces) {
  constexpr int kPlaces = 56;
  std::ifstream list(std::string(kTestFolder) + "/../content/sounds/snd.inf");
  int place = 0;
  std::string file;
  for (int number; list >> number >> file; place++) EXPECT_EQ(number, place);
  EXPECT_EQ(place, kPlaces);
}

}  // namespace
}  // namespace brothwick
