#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// Fits one translated text into a place made for Japanese: another font size, position or anchor.
// Whoever draws or measures a text takes one, and heeds it in every language but Japanese.
class TextFormat {
 public:
  TextFormat() = default;  // changes nothing

  // "size,x,y,anchor", each of them optional. A position is absolute, or relative with a sign of
  // arithmetic in front: "10,,+1" is size 10, a unit lower.
  static TextFormat Create(StringView format);

  std::optional<int> GetFont() const { return font_; }
  float GetX(float x) const { return x_.Apply(x); }
  float GetY(float y) const { return y_.Apply(y); }
  int GetAnchor(int anchor) const;

  friend bool operator==(const TextFormat&, const TextFormat&) = default;

 private:
  struct Adjustment {
    char16_t operation = u'+';  // '=' replaces
    float amount = 0;

    float Apply(float position) const;
    friend bool operator==(const Adjustment&, const Adjustment&) = default;
  };
  static Adjustment ParseAdjustment(StringView field);

  std::optional<int> font_;
  Adjustment x_, y_;
  std::optional<int> anchor_;
};

}  // namespace brothwick
