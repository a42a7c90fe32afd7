#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <regex>

#include "tests/TestFolder.h"

namespace brothwick {
namespace {

const std::filesystem::path kProject = std::filesystem::path(kTestFolder).parent_path();

std::string Read(const std::filesystem::path& file) {
  std::ifstream in(file);
  return {std::istreambuf_iterator<char>(in), {}};
}

// All that the pattern's group matches.
std::vector<std::string> Find(const std::string& text, const char* pattern) {
  const std::regex expression(pattern);
  std::vector<std::string> found;
  for (std::sregex_iterator match(text.begin(), text.end(), expression), end; match != end;
       ++match) {
    found.push_back(match->str(1));
  }
  return found;
}

// The map lists the rooms of the game from the ground up. One that uses a room above it makes a
// loop, in which none can be understood or changed without all the others.
TEST(RoomsTest, NoneLooksUp) {
  const std::vector<std::string> rooms =
      Find(Read(kProject / "docs/map.md"), R"(\| `game/([a-z]+)/`)");
  const auto getFloor = [&](const std::string& room) {
    const auto place = std::ranges::find(rooms, room);
    EXPECT_NE(place, rooms.end()) << "docs/map.md lacks game/" << room << "/";
    return place - rooms.begin();
  };
  for (const auto& file : std::filesystem::recursive_directory_iterator(kProject / "game")) {
    if (!file.is_regular_file()) continue;
    const std::string path = file.path().lexically_relative(kProject / "game").string();
    const std::string room = path.substr(0, path.find('/'));
    for (const std::string& used : Find(Read(file.path()), R"(#include "game/([a-z]+)/)")) {
      EXPECT_LE(getFloor(used), getFloor(room)) << "game/" << path << " looks up to " << used;
    }
  }
}

}  // namespace
}  // namespace brothwick
