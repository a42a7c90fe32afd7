#include "kit/framework/ImageTransform.h"

#include "runtime/math/Arithmetic.h"
#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

constexpr int kUnit = 4096;

int ToFixed(float value) { return Truncate(value * kUnit); }

}  // namespace

ImageTransform::Fixed ImageTransform::GetTransform() const {
  const float sin = FastMath::Sin(rotate), cos = FastMath::Cos(rotate);
  const auto wayX = static_cast<float>(imageX + localX) * scaleX;
  const auto wayY = static_cast<float>(imageY + localY) * scaleY;
  return {.a = ToFixed(cos * scaleX * imageScaleX),
          .b = ToFixed(-sin * scaleY * imageScaleY),
          .x = ToFixed(static_cast<float>(x) + cos * wayX - sin * wayY),
          .c = ToFixed(sin * scaleX * imageScaleX),
          .d = ToFixed(cos * scaleY * imageScaleY),
          .y = ToFixed(static_cast<float>(y) + sin * wayX + cos * wayY)};
}

Point ImageTransform::GetPoint() const {
  const Fixed fixed = GetTransform();
  return {fixed.x / kUnit, fixed.y / kUnit};
}

}  // namespace brothwick
