/*
 * Builds a sheet from text and asks, layer by layer, whether it is ground and at which line it is
 * sorted. A mark in the next layer changes the answer for the picture before it.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "game/drawing/MapLayers.h"
#include "tools/pack/Sheet.h"

namespace brothwick {
namespace {

TEST(MapLayersTest, PartsTheGroundFromWhatStandsOnIt) {
  std::istringstream text(
      "frames 1\n"
      "layer\n0 picture 0 at 0,0 size 60x29\n"
      "layer\n0 picture 0 at 0,-20 size 60x40\n"
      "layer\n0 picture 0 at 0,-5 size 30x20\n"
      "layer\n0 mark -99\n"
      "layer\n0 picture 0 at 4,-30 size 9x40\n"
      "layer\n0 mark -100 at 0,28\n");
  const Seb sheet(pack::MakeSheet("test.sheet", text));
  struct {
    const char* name;
    bool isFlat;
    // Without a mark the lower edge counts: the wall gives -20 + 40 = 20. The lamp would end at
    // 10, but its mark says 28.
    std::optional<int> line;
  } layers[] = {{"a cell of ground", true, {}},    {"a wall", false, 20},
                {"marked as ground", true, {}},    {"the mark", false, {}},
                {"a lamp with a line", false, 28}, {"the line", false, {}}};
  for (int i = 0; i < sheet.GetLayersNum(); i++) {
    EXPECT_EQ(MapLayers::IsFlat(sheet, 0, i), layers[i].isFlat) << layers[i].name;
    EXPECT_EQ(MapLayers::GetSortLine(sheet, 0, i), layers[i].line) << layers[i].name;
  }
}

}  // namespace
}  // namespace brothwick
