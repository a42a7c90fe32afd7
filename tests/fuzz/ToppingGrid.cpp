/*
 * Builds a grid from whatever bytes come and looks for the nearest place from the origin, from a
 * point with a negative coordinate and from the grid's middle, asking IsAllowed just about places
 * that were found.
 */
#include "game/player/cooking/ToppingGrid.h"

#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class ToppingGridReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {ByteArray{0, 0, 0, 3, 0, 0, 0, 2, 0, 1, 0, 1, 1, 1}};
  }
  void Read(const ByteArray& bytes) override {
    const ToppingGrid grid(bytes);
    for (const Point place : {Point{0, 0}, Point{-9, 200}, grid.GetMiddle()}) {
      if (const auto nearest = grid.FindNearest(place)) grid.IsAllowed(*nearest);
    }
  }
};

const Registered<ToppingGridReader> kRegistered("ToppingGrid");

}  // namespace
}  // namespace brothwick
