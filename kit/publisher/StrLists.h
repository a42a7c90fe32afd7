#pragma once

#include <span>
#include <string>
#include <vector>

#include "kit/runtime/Vector3D.h"
#include "publisher/config/StrParser.h"
#include "runtime/math/Rect.h"

namespace brothwick {

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  friend bool operator==(const Color&, const Color&) = default;
};

// More values out of texts. The pieces of a list stand between commas; an absent text is an empty
// list, and a piece that makes no sense becomes the default.
namespace StrParser {

std::string ParseStr(Text text, std::string_view defValue);  // "#lt#" becomes "<", and so on
int ParseHexInt(Text text, int defVal);
bool ParseBool(Text text, bool defVal);  // "true" or "false" in any case

std::vector<int> ParseDecIntList(Text text, int defVal);
std::vector<int> ParseHexIntList(Text text, int defVal);
std::vector<float> ParseFloatList(Text text, float defVal);

// Names by their places in a list, and back.
using Names = std::span<const std::string_view>;
int ParseEnum(Text text, int defVal, Names enumVals);
std::vector<int> ParseEnumList(Text text, int defVal, Names enumVals);
std::string ParseEnumStr(int val, Names enumVals);  // empty without such a name
std::string ParseEnumFullStr(int val, Names enumVals, const std::string& enumName);  // "Kind.B"

// With too few numbers: white that nobody sees, or zeros. What is no number throws.
Color ParseColor(Text text);  // "255,128,0,255"
RectF ParseRect(Text text);
PointF ParseVec2(Text text);
Vector3D ParseVec3(Text text);

}  // namespace StrParser
}  // namespace brothwick
