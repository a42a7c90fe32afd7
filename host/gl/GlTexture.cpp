/*
 * Keeps an image in an OpenGL texture and mirrors it in main memory until it is first drawn into.
 * The framebuffer name doubles as the state: while it is zero, Read serves the mirror, and once
 * BindFramebuffer has made one, Read asks the card and Write stops mirroring. Restore rebuilds the
 * texture in a new context from whatever mirror is left. The size, channels and filter stay as
 * constructed, so Make can run again at any time.
 */
#include "host/gl/GlTexture.h"

#include <algorithm>
#include <array>
#include <epoxy/gl.h>
#include <stdexcept>

namespace brothwick::host {
namespace {

void MakeOpaque(std::vector<uint8_t>& pixels) {
  for (size_t alpha = 3; alpha < pixels.size(); alpha += 4) pixels[alpha] = 0xFF;
}

}  // namespace

GlTexture::GlTexture(int width, int height, Channels channels, Filter filter)
    : width_(width), height_(height), channels_(channels), filter_(filter) {
  Make();
}

GlTexture::~GlTexture() {
  // OpenGL ignores the name 0 here, so a texture that was never drawn into needs no test.
  glDeleteFramebuffers(1, &framebuffer_);
  glDeleteTextures(1, &name_);
}

void GlTexture::Restore() {
  // The old names died with their context, so they are dropped and not deleted. Zero also makes
  // Read below take the kept copy. A texture that was drawn into has no copy and comes back blank.
  framebuffer_ = 0;
  Make();
  if (pixels_) Write({0, 0, width_, height_}, Read({0, 0, width_, height_}));
}

void GlTexture::Make() {
  glGenTextures(1, &name_);
  // The calls below, and the upload in Blank, act on whatever is bound to the active unit, so this
  // must come first.
  Bind(0);
  // Mesa draws without a graphics card far faster where blue comes first in memory.
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width_, height_, 0, GL_BGRA, GL_UNSIGNED_BYTE, nullptr);
  const GLint filter = filter_ == Filter::Linear ? GL_LINEAR : GL_NEAREST;
  // The default for shrinking reads mipmaps, and with level 0 alone the texture would count as
  // incomplete.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  Blank();
}

void GlTexture::Blank() {
  // Storage made from a null pointer has undefined contents. Without alpha a texture starts as
  // opaque black, otherwise as transparent black.
  const std::array<uint8_t, 4> blank{0, 0, 0, static_cast<uint8_t>(HasAlpha() ? 0 : 0xFF)};
  if (epoxy_has_gl_extension("GL_ARB_clear_texture")) {
    glClearTexImage(name_, 0, GL_RGBA, GL_UNSIGNED_BYTE, blank.data());
    return;
  }
  std::vector<uint8_t> pixels(static_cast<size_t>(width_) * height_ * 4);
  if (!HasAlpha()) MakeOpaque(pixels);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE,
                  pixels.data());
}

void GlTexture::Check(PixelRect area) const {
  if (!area.IsWithin(width_, height_)) {
    throw std::out_of_range("Pixels outside a texture were asked for");
  }
}

void GlTexture::Write(PixelRect area, std::span<const uint8_t> pixels) {
  Check(area);
  const size_t rowLength = static_cast<size_t>(area.width) * 4;
  // An area of 2 by 3 needs 24 bytes. Fewer throw before OpenGL is called, and any beyond that are
  // ignored.
  std::vector<uint8_t> written(rowLength * area.height);
  if (pixels.size() < written.size()) {
    throw std::invalid_argument("A texture was given fewer pixels than the area holds");
  }
  std::copy_n(pixels.begin(), written.size(), written.begin());
  if (!HasAlpha()) MakeOpaque(written);

  Bind(0);
  glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, GL_RGBA,
                  GL_UNSIGNED_BYTE, written.data());
  if (framebuffer_) return;
  if (!pixels_) {
    // Zeroed memory from calloc usually takes up real pages only when they are touched, so parts
    // that are never written stay cheap. It must be freed with std::free, as the pointer's deleter
    // does.
    pixels_.reset(static_cast<uint8_t*>(std::calloc(static_cast<size_t>(width_) * height_, 4)));
    if (!pixels_) throw std::bad_alloc();
  }
  for (int row = 0; row < area.height; ++row) {
    std::copy_n(written.begin() + row * rowLength, rowLength, At(area.x, area.y + row));
  }
}

std::vector<uint8_t> GlTexture::Read(PixelRect area) {
  Check(area);
  const size_t rowLength = static_cast<size_t>(area.width) * 4;
  std::vector<uint8_t> pixels(rowLength * area.height);
  if (framebuffer_) {
    BindFramebuffer();
    glReadPixels(area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
  }
  // Without a copy nothing was ever written, so the zeros stay, which matches what Blank put on
  // the card.
  for (int row = 0; pixels_ && row < area.height; ++row) {
    std::copy_n(At(area.x, area.y + row), rowLength, pixels.begin() + row * rowLength);
  }
  if (!HasAlpha()) MakeOpaque(pixels);  // where nothing was written
  return pixels;
}

void GlTexture::Bind(int unit) const {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, name_);
}

void GlTexture::BindFramebuffer() {
  if (framebuffer_) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    return;
  }
  glGenFramebuffers(1, &framebuffer_);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, name_, 0);
  // From here on drawing changes the texture without passing through Write, so the copy would go
  // stale.
  pixels_.reset();
}

}  // namespace brothwick::host
