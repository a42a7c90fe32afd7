#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace brothwick::host {

using TextureId = uint32_t;  // 0 is none, and as a target the screen

enum class Filter : uint8_t { Point, Linear };
enum class Wrap : uint8_t { Clamp, Repeat };

// How a figure meets what is already there. The first three are all that ordinary screens use.
enum class Blend : uint8_t { Alpha, Add, Subtract, Lighten, Darken, SubtractAlpha };

// What a vertex takes its colour from, times its own colour.
enum class Fill : uint32_t { Plain, Image, Glyph, Grey };

struct Vertex {
  float x, y;
  float u, v;     // 0 to 1
  uint32_t rgba;  // red in the lowest byte
  Fill fill;
};

struct PixelRect {
  int x, y, width, height;  // origin top left
  friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

struct Figures {
  std::span<const Vertex> vertices;
  std::span<const uint32_t> indices;  // triangles
  TextureId image = 0;
  TextureId glyphs = 0;
  Blend blend = Blend::Alpha;
  PixelRect scissor;
  std::array<float, 16>
      transform;  // column-major, from units to pixels of the target, origin top left
};

// The graphics card, or a processor that stands in for it. Called on the main thread only.
class Device {
 public:
  virtual ~Device() = default;

  virtual TextureId CreateTexture(int width, int height, Filter filter, Wrap wrap) = 0;
  virtual void SetFilter(TextureId texture, Filter filter, Wrap wrap) = 0;
  // Pixels are RGBA, 4 bytes each, top row first.
  virtual void WriteTexture(TextureId texture, PixelRect area, std::span<const uint8_t> pixels) = 0;
  virtual std::vector<uint8_t> ReadTexture(TextureId texture,
                                           PixelRect area) = 0;  // 0 reads the screen
  virtual void DestroyTexture(TextureId texture) = 0;
  virtual int GetMaxTextureSize() = 0;

  virtual void SetTarget(TextureId texture) = 0;  // 0 is the screen
  virtual void Clear(uint32_t rgba) = 0;
  virtual void Draw(const Figures& figures) = 0;
  virtual int GetDrawCount() = 0;  // draws since the start
};

}  // namespace brothwick::host
