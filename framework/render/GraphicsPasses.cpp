/*
 * Translates the render mode into blend passes and works out the vertex colours for them.
 * GetPasses decides how often a figure is added and with which weights; GetShapeColor and
 * GetPictureColor then apply those weights and the light to a colour. Text takes a shorter way:
 * GetTextColor folds the mode into a single colour.
 */
#include <algorithm>
#include <cmath>

#include "framework/render/Graphics.h"

namespace brothwick {
namespace {

struct Tone {
  float red, green, blue, alpha;

  explicit Tone(int argb)
      : red(Channel(argb, 16)),
        green(Channel(argb, 8)),
        blue(Channel(argb, 0)),
        alpha(Channel(argb, 24)) {}

  // As the graphics card wants it.
  uint32_t Pack() const {
    const auto pack = [](float channel, int shift) {
      return static_cast<uint32_t>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)) << shift;
    };
    return pack(red, 0) | pack(green, 8) | pack(blue, 16) | pack(alpha, 24);
  }

 private:
  static float Channel(int argb, int shift) {
    // The mask also removes the sign bits that shifting a negative number brings in.
    return static_cast<float>(argb >> shift & 0xFF) / 255;
  }
};

// The light's alpha acts as its brightness and dims the colour channels only; the tone's alpha
// depends on the pass alone.
uint32_t Weigh(Tone tone, int color, int alpha, int light) {
  const Tone lamp(light);
  const float brightness = static_cast<float>(color) / 255 * lamp.alpha;
  tone.red *= brightness * lamp.red;
  tone.green *= brightness * lamp.green;
  tone.blue *= brightness * lamp.blue;
  tone.alpha *= static_cast<float>(alpha) / 255;
  return tone.Pack();
}

}  // namespace

Graphics::Passes Graphics::GetPasses() const {
  using host::Blend;
  // A material replaces the render mode altogether.
  if (material_) return {{{.blend = *material_}}, 1};
  const auto [op, src, dst] = renderMode_;
  const bool isAdding = op == OP_ADD;
  if (op == OP_REPL || (isAdding && src >= 255 && dst == 0)) return {{{.color = src}}, 1};
  // Weights that add up to 255 are ordinary blending and need one pass: 128 and 127 become alpha
  // 128.
  if (src + dst == 255) {
    return {{{.blend = isAdding ? Blend::Alpha : Blend::SubtractAlpha, .alpha = src}}, 1};
  }
  // What is there and what comes are weighed apart.
  Passes passes;
  // Darkening has to come first, or it would dim what the second pass brings. Adding with src 255
  // and dst 128 darkens by 127, then adds at 255.
  if (dst < 255) {
    passes.passes[passes.count++] = {.blend = Blend::Darken, .alpha = 255 - dst, .blends = false};
  }
  if (src > 0) {
    passes.passes[passes.count++] = {.blend = isAdding ? Blend::Add : Blend::Subtract,
                                     .alpha = src};
  }
  return passes;
}

uint32_t Graphics::GetShapeColor(const Pass& pass, int argb) const {
  Tone tone(argb);
  if (blend_.mode == BLEND_COLOR && pass.blends) {
    const Tone paint(blend_.argb);
    // Moves each channel towards the paint by the paint's alpha, before the light is applied; the
    // tone's own alpha is kept.
    tone.red += (paint.red - tone.red) * paint.alpha;
    tone.green += (paint.green - tone.green) * paint.alpha;
    tone.blue += (paint.blue - tone.blue) * paint.alpha;
  }
  return Weigh(tone, pass.color, pass.alpha, GetLight());
}

uint32_t Graphics::GetPictureColor(const Pass& pass, int argb) const {
  return Weigh(Tone(argb), pass.color, pass.alpha, GetLight());
}

int Graphics::GetTextColor() const {
  const auto [op, src, dst] = renderMode_;
  const int ratio = std::clamp(src, 0, 255);
  // Whole-number arithmetic that rounds down: a channel of 200 at 128 gives 100.
  const auto part = [&](int shift, int of) { return (color_ >> shift & 0xFF) * of / 255; };
  const int alpha = op == OP_ADD ? ratio : 255, color = op == OP_REPL ? ratio : 255;
  return GetColorOfRGB(part(16, color), part(8, color), part(0, color), part(24, alpha));
}

}  // namespace brothwick
