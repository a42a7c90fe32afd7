#pragma once

#include <cstdlib>
#include <memory>

#include "host/Device.h"

namespace brothwick::host {

// A texture of OpenGL. Keeps a copy of its pixels until it is drawn into, and can make itself again
// from that in a new context. Row 0 is the top one, in what is drawn as in what is written.
class GlTexture {
 public:
  GlTexture(int width, int height, Channels channels, Filter filter);
  ~GlTexture();
  GlTexture(const GlTexture&) = delete;
  GlTexture& operator=(const GlTexture&) = delete;

  void Restore();  // the old context is gone

  void Write(PixelRect area, std::span<const uint8_t> pixels);
  std::vector<uint8_t> Read(PixelRect area);

  void Bind(int unit) const;
  void BindFramebuffer();

  int GetWidth() const { return width_; }
  int GetHeight() const { return height_; }
  bool HasAlpha() const { return channels_ == Channels::Rgba; }

 private:
  void Make();
  void Blank();
  void Check(PixelRect area) const;
  uint8_t* At(int x, int y) { return &pixels_.get()[(static_cast<size_t>(y) * width_ + x) * 4]; }

  int width_, height_;
  Channels channels_;
  Filter filter_;
  // None before the first writing and once it is drawn into. Most of a large texture is never
  // written, and costs no memory this way.
  std::unique_ptr<uint8_t, void (*)(void*)> pixels_{nullptr, std::free};
  uint32_t name_ = 0;
  uint32_t framebuffer_ = 0;
};

}  // namespace brothwick::host
