/*
 * Turns map and layout plans, written as text with signs for cells, into the tab-separated numbers
 * of the game, and checks the messages for wrong plans. The fixture creates small tables next to a
 * maps folder, because numbers in a plan are looked up there. Make passes a source to MakeMap or
 * MakeLayout under a path in maps; that file itself is never created, but other layouts are found
 * beside it.
 */
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

#include "tests/TestHost.h"
#include "tools/draw/Line.h"
#include "tools/pack/Plan.h"

namespace brothwick::pack {
namespace {

using MakePlan = ByteArray (*)(const std::string&, std::istream&);

// Beside a folder of tables with nine rows each.
class PlanTest : public testing::Test {
 protected:
  PlanTest() {
    std::filesystem::create_directories(folder_ / "tables");
    std::filesystem::create_directories(folder_ / "maps");
    for (const char* table : {"chip_model", "hide_area", "store_data", "store_parts"}) {
      std::ofstream file(folder_ / "tables" / (std::string(table) + ".table"));
      file << "column id_ position\ncolumn name_ text\n";
      // Rows are numbered by position from 0 to 8, so 9 is the smallest number that a plan may not
      // use.
      for (int i = 0; i < 9; i++) file << "\nrow\n";
    }
  }

  std::string Make(MakePlan make, const std::string& source) const {
    std::istringstream text(source);
    const ByteArray plan = make(folder_ / "maps" / "plan", text);
    return {plan.begin(), plan.end()};
  }

  // Members are initialised in the order of declaration, and folder_ takes its path from host_, so
  // host_ has to come first.
  TestHost host_;
  const std::filesystem::path folder_ = host_.GetOptions().dataFolder;
};

TEST_F(PlanTest, WritesAMapACellALine) {
  // Each cell becomes a line, row by row. H gives 3 4 5 for ground, cover and area; the other sign
  // sets only its ground, and the two missing numbers become -1. What follows the semicolon is
  // ignored.
  EXPECT_EQ(Make(MakeMap,
                 "H ground 3 cover 4 area 5 shop facing 0 ; the hall\n"
                 "- ground 1 roadside\n"
                 "store 4 at 1,0 queue 2,5 2,6\n"
                 "cells\n"
                 "H-\n"
                 "-H\n"),
            "0\n2\t2\n"
            "3\t4\t5\t1\t0\n1\t-1\t-1\t2\t1\n1\t-1\t-1\t2\t1\n3\t4\t5\t1\t0\n"
            "1\n4\t1\t0\t1\t2\t2\t2\t5\t2\t2\t6\n");
}

TEST_F(PlanTest, WritesTheInsideOfAShop) {
  // Blanks between the signs do not count, so the cells form one row of three. Each is written as
  // floor, object and frame: k sets only the floor, T only the other two, and the bare sign
  // nothing.
  EXPECT_EQ(Make(MakeLayout,
                 "style 5 4 6 8 7\nchairs 4\nrival\nappliance 0,1 facing 2\n"
                 "k floor 1\nT object 3 frame 6\n-\ncells\nk T -\n"),
            "5\t5\t4\t6\t8\t7\n4\n3\t1\n1\n1\n3\t0\t1\t2\n"
            "1\t-1\t0\n-1\t3\t6\n-1\t-1\t0\n");
}

TEST_F(PlanTest, TakesOverAnotherShopAndItsMistakes) {
  std::ofstream(folder_ / "maps/shop.layout") << "style 5 4 6 8 7\nchairs 4\n-\ncells\n-\n";
  std::ofstream(folder_ / "maps/wrong.layout") << "chairs 4\nchairs few\n";
  // The plan gives only a style, which replaces the one taken over; chairs and cells come from
  // shop.layout.
  EXPECT_EQ(Make(MakeLayout, "like shop.layout\nstyle 1 2 3 4 5\n"),
            "5\t1\t2\t3\t4\t5\n4\n1\t1\n0\n0\n-1\t-1\t0\n");
  try {
    Make(MakeLayout, "like wrong.layout\n");
    ADD_FAILURE() << "accepted a wrong one";
  } catch (const draw::SourceError& error) {
    EXPECT_NE(std::string_view(error.what()).find("wrong.layout:2:8:"), std::string::npos)
        << error.what();
  }
}

TEST_F(PlanTest, SaysWhereAPlanIsWrong) {
  const struct {
    MakePlan make;
    const char* source;
    const char* message;
  } cases[] = {
      {MakeMap, "- ground 1\n", "plan:1: the cells are missing"},
      {MakeMap, "- ground 1\ncells\n--\n-\n", "plan:4:1: this row has 1 cells, the first 2"},
      {MakeMap, "cells\nX\n", "plan:2:1: nothing says what 'X' is"},
      {MakeMap, "- grond 1\n",
       "plan:1:3: ground, cover, area, facing, shop, roadside, road or rivals is expected"},
      {MakeMap, "- ground 9\n", "plan:1:10: 9 is not in chip_model"},
      {MakeMap, "store 9 at 1,1 queue 2,2\n", "plan:1:7: 9 is not in store_data"},
      {MakeLayout, "- floor 1 window\n", "plan:1:11: 'window' means nothing here"},
      {MakeLayout, "like none.layout\n", "plan:1:6: there is no such layout"},
      {MakeLayout, "tables 4\n",
       "plan:1:1: a sign, like, style, chairs, rival, appliance or cells is expected"},
  };
  for (const auto& c : cases) {
    try {
      Make(c.make, c.source);
      ADD_FAILURE() << "accepted: " << c.source;
    } catch (const draw::SourceError& error) {
      // Messages begin with the full path of the temporary folder, so only their end is compared.
      EXPECT_TRUE(std::string_view(error.what()).ends_with(c.message)) << error.what();
    }
  }
}

}  // namespace
}  // namespace brothwick::pack
