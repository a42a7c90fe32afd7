#pragma once

#include <span>
#include <vector>

#include "game/surface/TouchEffectManager.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class Image;
class JarInflater;

// The pictures of a surface's buttons, and the pieces that they are cut into.
class SurfacePictures {
 public:
  struct File {
    StringView name;
    int width;  // that the pieces are measured for; the picture itself may be finer
  };
  struct Piece {
    int file;
    int x, y;  // from the point where it is drawn
    Rect source;
  };

  // Pieces are drawn at `scale` times the size that they are measured with.
  SurfacePictures(std::span<const File> files, std::span<const Piece> pieces, float scale);

  void Load(const JarInflater& archive);  // what is missing there is not drawn

  RectF GetRect(int piece) const;  // from the point where it is drawn
  void Draw(Graphics& g, float x, float y, int piece) const;
  void DrawScaled(Graphics& g, float x, float y, float width, float height, int piece) const;
  TouchEffect MakeEffect(Ptr<SurfaceBase> surface, float x, float y, int piece) const;

 private:
  Rect FindSource(int piece) const;

  const std::span<const File> files_;
  const std::span<const Piece> pieces_;
  const float scale_;
  std::vector<Ref<Image>> images_;
};

}  // namespace brothwick
