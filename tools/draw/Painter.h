#pragma once

#include <string>

#include "tools/draw/Picture.h"
#include "tools/draw/Scope.h"
#include "tools/draw/Sketchbook.h"

namespace brothwick::draw {

// Draws maps, recipes and layouts by name. Each step of a recipe lays another drawing on the canvas
// or is one of the shapes that the tool knows by itself (see Shapes.h).
class Painter {
 public:
  explicit Painter(const Sketchbook& book) : book_(book) {}

  Picture Draw(const std::string& name, const Scope& scope, const Line& user) const;
  Picture Follow(const Recipe& recipe, Scope scope) const;

 private:
  Picture Paint(const Map& map, const Scope& scope) const;
  Picture Fill(const std::string& name, const Layout& layout, const Scope& scope) const;
  Picture Write(const std::string& font, const std::string& text, const Scope& scope,
                const Line& user) const;
  Picture Shaded(const Picture& drawing) const;
  void Do(Line step, const Scope& scope, Picture& canvas) const;

  const Sketchbook& book_;
};

}  // namespace brothwick::draw
