#pragma once

#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class Image;

// What a sprite shows when it is no cut-out of a picture. Further negative numbers are marks: they
// show nothing and tell the game something about the sheet.
enum SpriteShape : int {
  TEXID_NONE = -1,
  TEXID_FRECT = -2,  // filled rectangle
  TEXID_RECT = -3,   // outline
  TEXID_LINE = -4,   // from the position to position plus size
};

enum class SpriteBlend : uint8_t { None, Alpha, Add, Subtract };

// One layer of a sheet as it stands in one frame.
struct Sprite {
  int texId = TEXID_NONE;  // number of the picture, or a SpriteShape or mark
  int u = 0, v = 0;        // place in the picture
  int width = 0, height = 0;
  int x = 0, y = 0;  // from the sheet's origin
  bool mirroredX = false, mirroredY = false;
  SpriteBlend blend = SpriteBlend::None;
  uint32_t color = 0xFFFFFFFF;  // ARGB

  friend bool operator==(const Sprite&, const Sprite&) = default;
};

// A sprite sheet: a little film of layers, each a row of keys between which positions glide. The
// pictures come from outside, by number. Copies share their keys but run on their own.
class Seb {
 public:
  Seb() = default;  // one frame that shows nothing
  explicit Seb(const ByteArray& file);

  int GetMaxFrame() const;  // how many there are, at least one
  int GetCurFrame() const { return currentFrame_; }
  void Frame();  // one frame on, round at the end

  int GetLayersNum() const;
  // None where the layer shows nothing in that frame.
  std::optional<Sprite> GetSprite(int frame, int layer) const;

  Rect GetBoundingRect(int frame) const;
  Rect GetBoundingRect() const;  // of all frames

  void Reverse(bool horizontally, bool vertically);
  bool IsFlipHorizontal() const { return flipX_; }

  static constexpr int kAllLayers = -1;
  void DrawFrame(Graphics& g, float x, float y, const Vector<Ref<Image>>& images, int frame,
                 int layer = kAllLayers) const;
  static void Draw(Graphics& g, float x, float y, const Vector<Ref<Image>>& images,
                   const Sprite& sprite);

  const String& GetName() const { return name_; }
  void SetName(StringView name) { name_ = name; }

  // For other editions: nothing in the program calls these.
  bool IsFlipVertical() const { return flipY_; }

 private:
  struct Film;
  Rect Flip(Rect rect) const;

  Ref<const Film> film_;  // what the file says
  int currentFrame_ = 0;
  bool flipX_ = false, flipY_ = false;
  String name_;
};

}  // namespace brothwick
