/*
 * Turns frames with their layers into lines of keys. SheetText first measures how many layers and
 * ticks there are. Then TimeLine spreads a layer over the ticks, and WriteKey prints those ticks
 * at which something begins, ends or jumps.
 */
#include "tools/draw/SheetText.h"

#include <algorithm>
#include <sstream>

namespace brothwick::draw {
namespace {

std::string Pair(int a, char between, int b) {
  return std::to_string(a) + between + std::to_string(b);
}

void WriteKey(int tick, const SheetLayer& layer, std::ostream& out) {
  out << tick << ' ' << layer.what << " at " << Pair(layer.at.X, ',', layer.at.Y) << " from "
      << Pair(layer.source.X, ',', layer.source.Y) << " size "
      << Pair(layer.source.Width, 'x', layer.source.Height);
  if (!layer.mirror.empty()) out << ' ' << layer.mirror;
  out << '\n';
}

// One state for each tick.
std::vector<SheetLayer> TimeLine(const std::vector<SheetFrame>& frames, size_t layer) {
  std::vector<SheetLayer> ticks;
  for (const SheetFrame& frame : frames) {
    // A frame with fewer layers fills in "mark -1", so the time line of each layer is as long as
    // the sum of the ticks and can be indexed by tick.
    ticks.insert(ticks.end(), frame.ticks,
                 layer < frame.layers.size() ? frame.layers[layer] : SheetLayer());
  }
  return ticks;
}

}  // namespace

std::string SheetText(const std::vector<SheetFrame>& frames) {
  size_t layers = 0;
  int ticks = 0;
  bool marksCut = false;
  for (const SheetFrame& frame : frames) {
    layers = std::max(layers, frame.layers.size());
    ticks += frame.ticks;
    for (const SheetLayer& layer : frame.layers) {
      marksCut |= layer.what.starts_with("mark") && layer.source.X != 0;
    }
  }

  std::ostringstream out;
  if (marksCut) out << "version 0\n";  // the newer form drops where a mark is cut from
  out << "frames " << ticks << '\n';
  for (size_t layer = 0; layer < layers; layer++) {
    out << "layer\n";
    const std::vector<SheetLayer> line = TimeLine(frames, layer);
    for (int tick = 0; tick < ticks; tick++) {
      const bool last = tick == ticks - 1;
      // The game glides between keys, so a layer that jumps needs one just before as well.
      const bool jumps = !last && line[tick].at != line[tick + 1].at;
      // With a layer at A for ticks 0 to 2 and at B for 3 and 4, keys are written at 0, 2, 3 and
      // 4: the start, the last tick before the jump, the change and the end.
      if (tick == 0 || last || jumps || line[tick] != line[tick - 1])
        WriteKey(tick, line[tick], out);
    }
  }
  return out.str();
}

}  // namespace brothwick::draw
