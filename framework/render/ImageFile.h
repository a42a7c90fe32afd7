#pragma once

#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// How much of a picture can be seen through.
enum AlphaType : int {
  ALPHATYPE_UNKNOWN = -1,
  ALPHATYPE_OPAQUE = 0,
  ALPHATYPE_ALPHATEST = 1,    // each pixel wholly or not at all
  ALPHATYPE_TRANSPARENT = 2,  // some pixels in part, and none is opaque
  ALPHATYPE_OPATRANS = 3,     // some pixels in part, and others are opaque
};

// What the first bytes of a GIF, PNG or JPEG file say of the picture, without decoding it. Of
// another file, or a damaged one, nothing is known.
namespace ImageFile {

StringView GetFileFormat(std::span<const uint8_t> file);  // "gif", "png", "jpg" or nothing
Size GetAreaSize(std::span<const uint8_t> file);          // 0 x 0: not known
AlphaType GetAlphaType(std::span<const uint8_t> file);

// The file beside a picture that says how it is put together: "a.opt" for "a.png,bin".
String GetOptionFile(StringView file);

}  // namespace ImageFile
}  // namespace brothwick
