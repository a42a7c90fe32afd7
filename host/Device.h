#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace brothwick::host {

using TextureId = uint32_t;  // 0 is none, and as a target the screen

enum class Filter : uint8_t { Point, Linear };
enum class Channels : uint8_t { Rgba, Rgb };  // without alpha, a texture reads as opaque

// How a figure meets what is already there. The first three are all that ordinary screens use.
enum class Blend : uint8_t { Alpha, Add, Subtract, Darken, SubtractAlpha };

// What a vertex takes its colour from, times its own colour.
enum class Fill : uint32_t {
  Plain,   // white
  Image,   // the run's image
  Glyph,   // the run's glyphs
  Grey,    // the image without its colours
  Tinted,  // the image, mixed with the run's tint
};

struct Vertex {
  float x, y;
  float u, v;     // 0 to 1, from the top left
  uint32_t rgba;  // red in the lowest byte
  Fill fill;
};

struct PixelRect {
  int x, y, width, height;  // origin top left

  bool IsWithin(int outerWidth, int outerHeight) const {
    return x >= 0 && y >= 0 && width >= 0 && height >= 0 && width <= outerWidth - x &&
           height <= outerHeight - y;
  }
  friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

// Neighbouring triangles that are drawn in one go.
struct Run {
  TextureId image = 0;
  TextureId glyphs = 0;
  Blend blend = Blend::Alpha;
  uint32_t tint = 0;  // like a vertex's colour; alpha is its share
  PixelRect scissor{};
  uint32_t firstIndex = 0;
  uint32_t indexCount = 0;
};

// Moves and scales figures on their way to the target's pixels.
struct Placement {
  float x = 0, y = 0;
  float scaleX = 1, scaleY = 1;
};

struct Figures {
  std::span<const Vertex> vertices;
  std::span<const uint32_t> indices;  // triangles
  std::span<const Run> runs;          // in drawing order
  Placement placement;
};

// The graphics card, or a processor that stands in for it. Called on the main thread only. It keeps
// the pixels that were written, so that reading them back is cheap and nothing is lost with the
// card's memory.
class Device {
 public:
  virtual ~Device() = default;

  // Starts out transparent black. 0 when the size is absurd.
  virtual TextureId CreateTexture(int width, int height, Channels channels, Filter filter) = 0;
  // Pixels are RGBA, 4 bytes each, top row first. An area beyond the texture throws.
  virtual void WriteTexture(TextureId texture, PixelRect area, std::span<const uint8_t> pixels) = 0;
  virtual std::vector<uint8_t> ReadTexture(TextureId texture,
                                           PixelRect area) = 0;  // 0 reads the screen
  virtual void DestroyTexture(TextureId texture) = 0;
  virtual int GetMaxTextureSize() = 0;
  virtual std::string GetCard() = 0;  // its maker, its name and its driver

  virtual void SetTarget(TextureId texture) = 0;  // 0 is the screen
  virtual void Clear(uint32_t rgba) = 0;
  virtual void Draw(const Figures& figures) = 0;
  virtual int GetDrawCount() = 0;  // runs drawn since the start
};

}  // namespace brothwick::host
