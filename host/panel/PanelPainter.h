#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "host/Device.h"
#include "host/Picture.h"
#include "host/Typeface.h"

namespace brothwick::host {

// Paints the host's own panels into a picture without any help from the graphics card, in the look
// of the game's windows. All measures are units of the game; edges fall on whole pixels, so that
// they stay sharp at any scale.
class PanelPainter {
 public:
  // Colours as in the game's palette: 0xRRGGBB.
  static constexpr uint32_t kInk = 0x2b1a2b, kPaper = 0xfff6dd, kWhite = 0xffffff;

  struct Box {
    uint32_t outline, light, dark, fill;  // light edges are at the top and on the left
  };

  PanelPainter(Typeface& typeface, int width, int height, float scale);

  void Fill(PixelRect area, uint32_t colour);
  void Draw(PixelRect area, const Box& box);
  // The em box of the letters is `size` high; x and y are its top left. Gives the end of the text.
  float Write(float x, float y, std::u32string_view text, int size, uint32_t colour);
  void WriteCentred(int middle, int y, std::u32string_view text, int size, uint32_t colour);
  float Measure(std::u32string_view text, int size) const { return Measure(typeface_, text, size); }

  const Picture& GetPicture() const { return picture_; }

  static float Measure(const Typeface& typeface, std::u32string_view text, int size);
  // Lines that fit the width. Latin words stay whole where they can, and no line begins with a full
  // stop.
  static std::vector<std::u32string> Wrap(const Typeface& typeface, std::u32string_view text,
                                          int size, int width);

 private:
  // These count the picture's own pixels.
  int ToPixels(float units) const;
  void Blend(int x, int y, uint32_t colour, int coverage);

  Typeface& typeface_;
  Picture picture_;
  float scale_;
};

}  // namespace brothwick::host
