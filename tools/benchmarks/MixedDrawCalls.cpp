/*
 * Counts the draw calls and allocations of one frame that keeps switching between two pictures,
 * rectangles and texts. Both figures come from the same frame, which is drawn once and remembered,
 * so further rounds repeat them.
 */
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "tools/benchmarks/Allocations.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/DrawingHost.h"

namespace brothwick {
namespace {

struct Costs {
  int draws, allocations;
};

// A frame in which pictures, rectangles and texts alternate.
Costs DrawMixedFrame() {
  DrawingHost host;
  host::ScreenDevice& device = host.GetDevice();
  device.SetScreen(device.CreateTexture(720, 840, host::Channels::Rgb, host::Filter::Linear));
  const Ref<Image> images[] = {Image::CreateImage(16, 16), Image::CreateImage(24, 24)};
  Graphics g;
  const auto draw = [&] {
    device.SetTarget(0);
    device.Clear(0);
    g.BeginPaint();
    g.Scale(300);
    // 1000 pictures, 1000 rectangles and 100 texts on a grid of 40 columns; the last, 999, lies at
    // 234, 264.
    for (int i = 0; i < 1000; i++) {
      const auto x = static_cast<float>(i % 40 * 6), y = static_cast<float>(i / 40 * 11);
      g.DrawImage(images[i % 2], x, y);
      g.SetColor(i * 100, 255 - i, 128);
      g.FillRect(x, y, 4, 4);
      if (i % 10 == 0) g.DrawString(u"いらっしゃいませ", x, y);
    }
    g.EndPaint();
  };
  // Three frames go first, so that what is made once and then kept doesn't count.
  for (int i = 0; i < 3; i++) draw();
  // Both counters only ever rise, so the frame's share is the difference.
  const Costs before{device.GetDrawCount(), GetAllocations()};
  draw();
  return {device.GetDrawCount() - before.draws, GetAllocations() - before.allocations};
}

const Costs& GetCosts() {
  static const Costs costs = DrawMixedFrame();
  return costs;
}

const Benchmark kMixedFrame(Benchmark::Unit::Pieces,
                            {{"mixed_draw_calls", [] { return Seconds(GetCosts().draws); }},
                             {"mixed_allocations",
                              [] { return Seconds(GetCosts().allocations); }}});

}  // namespace
}  // namespace brothwick
