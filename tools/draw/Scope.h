#pragma once

#include <map>
#include <string>

#include "tools/draw/Palette.h"

namespace brothwick::draw {

// What a recipe has been told: which ramp a role such as "hair" takes, and which word stands for a
// {placeholder} in a name. Whatever the recipe draws is told the same, and what its step adds.
class Scope {
 public:
  explicit Scope(const Palette& palette) : palette_(&palette) {}

  // Takes "key=value". The value may itself be a role, moved along its ramp: hair=cloth-1.
  void Bind(const std::string& binding, const Line& line);
  void BindDefaults(const std::vector<std::string>& bindings, const Line& line);  // if not yet told

  Colour ColourOf(const std::string& name, const Line& line) const;   // "hair3", "ink"
  std::string Fill(const std::string& name, const Line& line) const;  // "head.{cut}" to "head.bob"
  bool Is(const std::string& key, std::string_view value) const;

 private:
  Tone Resolve(const Tone& tone) const;

  const Palette* palette_;
  std::map<std::string, std::string> values_;
};

}  // namespace brothwick::draw
