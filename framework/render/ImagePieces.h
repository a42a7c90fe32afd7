#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Image;
class InputStream;

// A pack may hold its pictures without what they repeat. Then an option file beside a picture says
// from which pieces of itself and of others it is put together.
class ImagePieces {
 public:
  // Throws an IOException when the file is damaged.
  explicit ImagePieces(const ByteArray& optionFile);

  // The whole picture. Later pieces cover earlier ones; what is not there leaves a gap.
  Ref<Image> PutTogether(const Image& stored, const Vector<Ref<Image>>& pack) const;

  Size GetSize() const { return size_; }

 private:
  struct Piece {
    int image;     // number in the pack; -1 is the stored picture itself
    Rect place;    // in the whole picture
    Point source;  // in that image
  };
  void ReadBlocks(InputStream& in, int width);
  void ReadFrames(InputStream& in);
  void ReadPieces(InputStream& in, int count, const Rect& area);

  Vector<Piece> pieces_;
  Size size_;
};

}  // namespace brothwick
