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
std::vector<std::string> Find(const std::string& text, const std::string& pattern) {
  const std::regex expression(pattern);
  std::vector<std::string> found;
  for (std::sregex_iterator match(text.begin(), text.end(), expression), end; match != end;
       ++match) {
    found.push_back(match->str(1));
  }
  return found;
}

// The map lists the rooms of a layer from the ground up. One that uses a room above it makes a
// loop, in which none can be understood or changed without all the others.
class RoomsTest : public testing::TestWithParam<std::string> {};

TEST_P(RoomsTest, NoneLooksUp) {
  const std::string& layer = GetParam();
  const std::string room = layer + "/([a-z]+)/";
  const std::vector<std::string> rooms = Find(Read(kProject / "docs/map.md"), "\\| `" + room + "`");
  const auto getFloor = [&](const std::string& name) {
    const auto place = std::ranges::find(rooms, name);
    EXPECT_NE(place, rooms.end()) << "docs/map.md lacks " << layer << "/" << name << "/";
    return place - rooms.begin();
  };
  for (const auto& file : std::filesystem::recursive_directory_iterator(kProject / layer)) {
    if (!file.is_regular_file()) continue;
    const std::string path = file.path().lexically_relative(kProject / layer).string();
    for (const std::string& used : Find(Read(file.path()), "#include \"" + room)) {
      EXPECT_LE(getFloor(used), getFloor(path.substr(0, path.find('/'))))
          << layer << "/" << path << " looks up to " << used;
    }
  }
}

INSTANTIATE_TEST_SUITE_P(Layers, RoomsTest, testing::Values("game", "online"),
                         [](const auto& test) { return test.param; });

}  // namespace
}  // namespace brothwick
