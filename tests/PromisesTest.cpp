#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <map>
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

// All files and folders of the project, each with a slash before its name: "/docs/map.md",
// "/docs/".
std::vector<std::string> ListProject() {
  std::vector<std::string> paths;
  for (std::filesystem::recursive_directory_iterator entry(kProject), end; entry != end; ++entry) {
    const std::string path = "/" + entry->path().lexically_relative(kProject).string();
    const bool isOurs = path != "/build" && path != "/.git";
    if (entry->is_directory() && !isOurs) entry.disable_recursion_pending();
    if (isOurs) paths.push_back(entry->is_directory() ? path + "/" : path);
  }
  return paths;
}

// The page draws the layers, the highest first. The linker sees calls to those above, but no use of
// what stands in their headers.
TEST(PromisesTest, LayersUseThoseBelow) {
  const std::string page = Read(kProject / "CONTRIBUTING.md");
  std::map<std::string, int> floors;
  int floor = 0;
  for (const std::string& line :
       Find(page.substr(0, page.find("\nkit/")), R"(\n((?:[a-z/]+/ +)+))")) {
    floor--;
    for (const std::string& layer : Find(line, "([a-z/]+)")) floors[layer] = floor;
  }
  ASSERT_TRUE(floors.contains("host/"));
  const auto getFloor = [&](const std::string& path) {
    const auto layer = std::find_if(floors.rbegin(), floors.rend(), [&](const auto& entry) {
      return path.starts_with(entry.first);  // the longest name first
    });
    return layer == floors.rend() ? 0 : layer->second;
  };
  for (const std::string& path : ListProject()) {
    const std::string name = path.substr(1);
    if (name.ends_with('/') || getFloor(name) == 0) continue;
    for (const std::string& used : Find(Read(kProject / name), "#include \"([a-z]+/[^\"]+)")) {
      EXPECT_LE(getFloor(used), getFloor(name)) << name << " looks up to " << used;
    }
  }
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

// What links and code in the documents name is there, often without the folders above. A word in
// capitals stands for any name.
TEST(PromisesTest, DocumentsNameWhatExists) {
  const std::vector<std::string> paths = ListProject();
  const auto exists = [&](const std::string& name) {
    return std::ranges::any_of(paths, [&](const std::string& path) {
      return path.ends_with("/" + name) || path.ends_with("/" + name + "/");
    });
  };
  int count = 0;
  for (const std::string& path : paths) {
    if (!path.ends_with(".md")) continue;
    const std::filesystem::path file = kProject / path.substr(1);
    const std::string text = Read(file);
    for (const std::string& link : Find(text, R"(\]\(([^):#]+)[)#])")) {
      EXPECT_TRUE(std::filesystem::exists(file.parent_path() / link)) << path << ": " << link;
    }
    for (const std::string& name : Find(text, R"(`(\w[\w.-]*(?:/[\w.-]*)*)`)")) {
      const bool isSource = name.ends_with(".h") || name.ends_with(".cpp") || name.ends_with(".md");
      const size_t slash = name.find('/');
      const bool isPath =
          slash != name.npos && std::ranges::count(paths, "/" + name.substr(0, slash + 1));
      if (!(isSource || isPath) || !Find(name, "(?:^|/)([A-Z]{3,})(?:/|$)").empty()) continue;
      EXPECT_TRUE(exists(name)) << path << " names " << name;
      count++;
    }
  }
  EXPECT_GT(count, 100);
}

}  // namespace
}  // namespace brothwick
