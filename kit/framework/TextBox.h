#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;
class TextFormat;

// Lays a text with mark-up out in a box of that width and a line's height, in the current font and
// colour. The text is given in Japanese and translated here.
void DrawText(Graphics& g, const TextFormat& format, StringView text, float x, float y, float width,
              int anchor, std::optional<int> outline = {});

}  // namespace brothwick
