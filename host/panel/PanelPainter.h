#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "host/Device.h"
#include "host/Picture.h"
#include "host/Typeface.h"

namespace brothwick::host {

// Paints the host's own panels into a picture without any help from the graphics card, in the look
// of the game: everything but the letters is made of large pixels, and all measures count these.
class PanelPainter {
 public:
  // Colours as in the game's palette: 0xRRGGBB.
  static constexpr uint32_t kInk = 0x2b1a2b, kPaper = 0xfff6dd, kWhite = 0xffffff;

  PanelPainter(Typeface& typeface, int width, int height, int scale);

  void Fill(PixelRect area, uint32_t colour);
  // Rings of one pixel from the outside in, with the corners cut off.
  void Frame(PixelRect area, const std::vector<uint32_t>& rings);
  // The em box of the letters is `size` high; x and y are its top left. Gives the end of the text.
  float Write(float x, float y, std::u32string_view text, int size, uint32_t colour);
  float Measure(std::u32string_view text, int size) const { return Measure(typeface_, text, size); }

  const Picture& GetPicture() const { return picture_; }

  static float Measure(const Typeface& typeface, std::u32string_view text, int size);
  // Lines that fit the width. Latin words stay whole where they can.
  static std::vector<std::u32string> Wrap(const Typeface& typeface, std::u32string_view text,
                                          int size, int width);

 private:
  // These count the picture's own pixels.
  uint8_t* At(int x, int y);
  void Blend(int x, int y, uint32_t colour, int coverage);

  Typeface& typeface_;
  Picture picture_;
  int scale_;
};

}  // namespace brothwick::host
