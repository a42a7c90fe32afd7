/*
 * Gives tests a surface whose pixels can be read back after drawing. Paint clears target 0 and
 * runs the caller's drawing between BeginPaint and EndPaint; GetPixel and Read then fetch the
 * result from the same device, so they show the latest painting.
 */
#pragma once

#include <functional>
#include <map>
#include <string>

#include "framework/render/Color.h"
#include "framework/render/Graphics.h"
#include "tests/TestHost.h"

namespace brothwick {

// A screen of a few pixels, which tests draw on and then read like a text: a letter for each pixel,
// a line for each row.
class SmallScreen {
 public:
  SmallScreen(int width, int height) : width_(width), height_(height) {
    host_.GetScreen().SetResolution(width, height);
    host::ScreenDevice& device = host_.GetDevice();
    device.SetScreen(device.CreateTexture(width, height, host::Channels::Rgb, host::Filter::Point));
  }

  void Paint(const std::function<void(Graphics&)>& draw) {
    host_.GetDevice().SetTarget(0);
    // Nothing of an earlier painting may be left in what is read next.
    host_.GetDevice().Clear(SwapRedAndBlue(Graphics::BLACK));
    g_.BeginPaint();
    draw(g_);
    g_.EndPaint();
  }

  int GetPixel(int x, int y) {
    const auto rgba = host_.GetDevice().ReadTexture(0, {x, y, 1, 1});
    return Graphics::GetColorOfRGB(rgba[0], rgba[1], rgba[2]);
  }

  std::string Read() {
    static const std::map<int, char> letters{{Graphics::BLACK, '.'}, {Graphics::WHITE, 'W'},
                                             {Graphics::RED, 'R'},   {Graphics::LIME, 'G'},
                                             {Graphics::BLUE, 'B'},  {Graphics::YELLOW, 'Y'}};
    const auto rgba = host_.GetDevice().ReadTexture(0, {0, 0, width_, height_});
    std::string text;
    // A pixel takes four bytes, of which the fourth is not looked at. A colour outside the map
    // becomes '?'.
    for (size_t i = 0; i < rgba.size(); i += 4) {
      const auto letter = letters.find(Graphics::GetColorOfRGB(rgba[i], rgba[i + 1], rgba[i + 2]));
      text += letter == letters.end() ? '?' : letter->second;
      // With a width of 3, pixel 5 gives 5 % 3 + 1 = 3 and ends its row. The last row ends with a
      // line feed too.
      if (i / 4 % width_ + 1 == static_cast<size_t>(width_)) text += '\n';
    }
    return text;
  }

  TestHost& GetHost() { return host_; }

 private:
  TestHost host_;
  int width_, height_;
  Graphics g_;
};

}  // namespace brothwick
