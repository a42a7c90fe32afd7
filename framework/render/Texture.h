#pragma once

#include "host/Device.h"

namespace brothwick {

// A texture of the graphics card and who owns it. Any thread may let go of one: it stays until the
// frame is painted, since figures on their way to the card may still need it.
class Texture {
 public:
  Texture(int width, int height, host::Filter filter);
  Texture(host::TextureId texture, int width, int height);  // takes it over
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  host::TextureId GetId() const { return id_; }
  int GetWidth() const { return width_; }
  int GetHeight() const { return height_; }

  static int64_t GetTotalArea();  // of all that are there, in pixels

  // Called after every painted frame.
  static void DestroyUnused();

 private:
  host::TextureId id_;
  int width_, height_;
};

}  // namespace brothwick
