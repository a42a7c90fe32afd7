#pragma once

#include <cstdint>
#include <vector>

#include "framework/render/Texture.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

struct RenderTasks;
enum AlphaType : int;

// A picture. Its pixels are kept in memory, so any thread may make one and change it; they travel
// to the graphics card when it is drawn. A picture may instead stand for a surface that the card
// draws into.
class Image {
 public:
  enum class Format { ARGB32, RGB24 };  // RGB24 is opaque, whatever is written
  using Filter = host::Filter;

  // Empty: transparent, or black when it is opaque.
  static Ref<Image> CreateImage(int width, int height, Format format = Format::RGB24,
                                Filter filter = Filter::Point);
  // A PNG or JPEG file. Throws an IllegalFileException when it is neither or is damaged.
  static Ref<Image> Load(const ByteArray& file, Filter filter = Filter::Point);

  // Takes over a texture that is drawn into, and what its surface could not hold.
  Image(host::TextureId surface, int width, int height, Ref<RenderTasks> renderTasks);
  ~Image();
  Image(const Image&) = delete;
  Image& operator=(const Image&) = delete;

  int GetWidth() const { return width_; }
  int GetHeight() const { return height_; }
  Filter GetFilter() const { return filter_; }

  // Where the picture lies on the graphics card: perhaps among others in one large texture.
  struct Region {
    host::TextureId texture = 0;
    int x = 0, y = 0;
    int textureWidth = 0, textureHeight = 0;
  };
  // Called before each drawing, on the main thread: brings the pixels to the card.
  const Region& CheckUse();
  // Whoever shows the picture beyond this frame keeps its texture.
  const Ref<Texture>& GetTexture() const { return texture_; }

  // What is drawn over the picture of a surface; none for other pictures.
  const Ref<RenderTasks>& GetRenderTasks() const { return renderTasks_; }

  // Pixels are ARGB, rows from the top. Outside the picture they read as 0 and are not written. A
  // surface has none: it is only drawn into.
  uint32_t GetARGBPixel(int x, int y) const;
  void SetARGBPixel(int x, int y, uint32_t argb);
  void SetARGBPixels(int x, int y, int width, int height, const Array<uint32_t>& pixels);
  void Clear(uint32_t argb) { Clear(0, 0, width_, height_, argb); }
  void Clear(int x, int y, int width, int height, uint32_t argb);

  // The resolution that the picture was made for; 0 when it is drawn pixel by pixel.
  void SetStandardResolution(int width, int height);
  Size GetDrawnSize() const {  // in the units of the game
    return {standardWidth_ > 0 ? standardWidth_ : width_,
            standardHeight_ > 0 ? standardHeight_ : height_};
  }
  int GetStandardWidth() const { return standardWidth_; }
  int GetStandardHeight() const { return standardHeight_; }

  // Frees the pixels at once, whoever still holds the picture.
  void Dispose();
  bool IsDisposed() const { return isDisposed_; }

  const String& GetName() const { return name_; }
  void SetName(StringView name) { name_ = name; }

  // For other editions: nothing in the program calls these.
  static Ref<Image> Load(StringView path, Filter filter = Filter::Point);  // from the resources
  AlphaType GetAlphaType() const;                                          // as its pixels are now
  Array<uint32_t> GetARGBPixels(int x, int y, int width, int height) const;
  Format GetFormat() const { return format_; }
  void CopyPixels(const Image& other);  // and their size and format; unless this one is disposed

 private:
  Image(int width, int height, Format format, Filter filter);
  bool IsInside(int x, int y) const;
  void Write(int x, int y, uint32_t argb);
  void Changed();

  int width_, height_;
  Format format_ = Format::ARGB32;
  Filter filter_ = Filter::Point;
  std::vector<uint32_t> pixels_;  // as the graphics card wants them; none for a surface
  Ref<Texture> texture_;
  Region region_;
  Ref<RenderTasks> renderTasks_;
  int standardWidth_ = 0, standardHeight_ = 0;
  bool isDisposed_ = false;
  String name_;
};

}  // namespace brothwick
