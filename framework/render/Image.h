#pragma once

#include <cstdint>
#include <vector>

#include "host/Device.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

struct RenderTasks;

// A picture. Its pixels stay in memory, so any thread may make and change one; they travel to the
// graphics card when it is drawn, and leave it again when it is not drawn for a while. A picture
// may instead stand for a surface that the card draws into.
class Image {
 public:
  enum class Format { ARGB32, RGB24 };
  using Filter = host::Filter;

  // Empty and black, to be drawn into or filled.
  static Ref<Image> CreateImage(int width, int height, Format format = Format::RGB24,
                                Filter filter = Filter::Point);
  // A PNG or JPEG file. Throws an IllegalFileException when it is neither or is damaged.
  static Ref<Image> Load(const ByteArray& file, Filter filter = Filter::Point);
  // From the packaged resources.
  static Ref<Image> Load(StringView path, Filter filter = Filter::Point);

  // Takes over a texture that is drawn into, and what its surface could not hold.
  Image(host::TextureId surface, int width, int height, Ref<RenderTasks> renderTasks);
  ~Image();
  Image(const Image&) = delete;
  Image& operator=(const Image&) = delete;

  int GetWidth() const { return width_; }
  int GetHeight() const { return height_; }

  // Where the picture lies on the graphics card: perhaps among others in one large texture.
  struct Placement {
    host::TextureId texture = 0;
    int x = 0, y = 0;
    int textureWidth = 0, textureHeight = 0;
  };
  // Called before each drawing, on the main thread: brings the pixels to the card.
  const Placement& CheckUse();

  // What is drawn over the picture of a surface; none for other pictures.
  const Ref<RenderTasks>& GetRenderTasks() const { return renderTasks_; }

  // Pixels are ARGB, rows from the top. Outside the picture they read as 0 and are not written.
  uint32_t GetARGBPixel(int x, int y) const;
  void SetARGBPixel(int x, int y, uint32_t argb);
  Array<uint32_t> GetARGBPixels(int x, int y, int width, int height) const;
  void SetARGBPixels(int x, int y, int width, int height, const Array<uint32_t>& pixels);
  void Clear(uint32_t argb);
  void Clear(int x, int y, int width, int height, uint32_t argb);

  void SetFilterMode(Filter filter);
  void SetWrapMode(host::Wrap wrap);

  // The resolution that the picture was made for; 0 when it is drawn pixel by pixel.
  void SetStandardResolution(int width, int height);
  int GetStandardWidth() const { return standardWidth_; }
  int GetStandardHeight() const { return standardHeight_; }

  // Frees the pixels at once, whoever still holds the picture.
  void Dispose();
  bool IsDisposed() const { return isDisposed_; }

  const String& GetName() const { return name_; }
  void SetName(StringView name) { name_ = name; }

 private:
  int width_ = 0, height_ = 0;
  int standardWidth_ = 0, standardHeight_ = 0;
  bool isDisposed_ = false;
  String name_;
  Ref<RenderTasks> renderTasks_;
};

}  // namespace brothwick
