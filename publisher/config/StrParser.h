#pragma once

#include <optional>
#include <string_view>

// Values out of texts, in the forms that runtime/compat/Numbers.h knows. What is absent or makes no
// sense gives the default.
namespace brothwick::StrParser {

using Text = std::optional<std::string_view>;

int ParseDecInt(Text text, int defVal);
float ParseFloat(Text text, float defVal);
double ParseDouble(Text text, double defVal);

}  // namespace brothwick::StrParser
