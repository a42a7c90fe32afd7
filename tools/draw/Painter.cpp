/*
 * Turns a name into a picture by recursion: Draw finds the map, recipe or layout of that name, and
 * recipes and layouts call Draw again for their parts. The Scope is handed down, and new bindings
 * go into copies of it, so what one part is told reaches neither its siblings nor its caller. A
 * recipe's steps share one canvas and run in order, each working on what the earlier ones left.
 */
#include "tools/draw/Painter.h"

#include "tools/draw/Placement.h"
#include "tools/draw/Shapes.h"

namespace brothwick::draw {

Picture Painter::Draw(const std::string& name, const Scope& scope, const Line& user) const {
  const std::string full = scope.Fill(name, user);
  if (const Map* map = book_.FindMap(full)) return Paint(*map, scope);
  if (const Recipe* recipe = book_.FindRecipe(full)) return Follow(*recipe, scope);
  if (const Layout* layout = book_.FindLayout(full)) return Fill(full, *layout, scope);
  // A word that nobody has drawn in a further language stays English.
  const std::string english = full.substr(0, full.rfind('.') + 1) + "en";
  // With the language bound to de, sign.de is drawn as sign.en. The second call can't come back
  // here, since its name already ends in en.
  if (scope.Is("language", full.substr(english.size() - 2)) && english != full) {
    return Draw(english, scope, user);
  }
  user.Fail("there is no drawing '" + full + "'");
}

// The scope is a copy, so the defaults hold for this recipe and what it draws, not for the caller.
// A recipe needs at least one step, as front() has no meaning on an empty list.
Picture Painter::Follow(const Recipe& recipe, Scope scope) const {
  scope.BindDefaults(recipe.defaults, recipe.steps.front());
  Picture canvas;
  for (const Line& step : recipe.steps) Do(step, scope, canvas);
  return canvas;
}

Picture Painter::Paint(const Map& map, const Scope& scope) const {
  Picture picture;
  const int height = static_cast<int>(map.rows.size());
  // The first row gives the width for all of them, so no row may be shorter.
  const int width = map.rows.empty() ? 0 : static_cast<int>(map.rows[0].size());
  picture.KeepFree({0, 0, width, height});
  std::map<char, Colour> colours;  // of the letters met so far
  for (int y = 0; y < height; y++) {
    for (int x = 0; x < width; x++) {
      const char letter = map.rows[y][x];
      if (letter == '.') continue;
      auto colour = colours.find(letter);
      if (colour == colours.end()) {
        colour = colours.emplace(letter, scope.ColourOf(map.letters.at(letter), map.head)).first;
      }
      picture.Set({x, y}, colour->second);
    }
  }
  return picture;
}

Picture Painter::Fill(const std::string& name, const Layout& layout, const Scope& scope) const {
  Picture picture;
  for (const Layout::Cell& cell : layout.cells) {
    const Rect place = layout.Place(cell);
    // The drawing's own origin lands at layout.origin inside the cell: with an origin of 8,16 and
    // a cell at 32,0, its pixel 0,0 goes to 40,16.
    const Point origin = layout.origin + Point{place.X, place.Y};
    picture.KeepFree(place);
    Draw(name + "." + cell.name, scope, layout.head).ForEach([&](Point p, Colour colour) {
      if (!place.Contains(origin + p)) {
        layout.head.Fail("'" + cell.name + "' is larger than its cell: it has a pixel at " +
                         std::to_string(p.X) + "," + std::to_string(p.Y));
      }
      picture.Set(origin + p, colour);
    });
  }
  return picture;
}

void Painter::Do(Line step, const Scope& scope, Picture& canvas) const {
  // Placeholders are filled before any word is read, so the name, the text and the bindings may
  // all come from one.
  step.ChangeWords([&](const std::string& word) { return scope.Fill(word, step); });
  const std::string name = step.Take("a name");
  if (const Shape shape = FindShape(name)) {
    shape(step, scope, canvas);
    return step.ExpectEnd();
  }
  const bool writes = name == "write";
  const std::string font = writes ? step.Take("the font") : "";
  const std::string text = writes ? step.Take("the text") : "";
  Placement placement;
  Scope told = scope;
  // Placing words and bindings may be mixed. Bindings work from left to right, so a later one can
  // build on an earlier one of the same step.
  while (!step.AtEnd()) {
    if (!placement.Take(step)) told.Bind(step.Take("a binding"), step);
  }
  const Picture drawing = writes ? Write(font, text, told, step) : Draw(name, told, step);
  placement.Lay(placement.IsShaded() ? Shaded(drawing) : drawing, canvas);
}

// A letter is a drawing called after it: tiny.M, kanji.年. An underscore is a blank.
Picture Painter::Write(const std::string& font, const std::string& text, const Scope& scope,
                       const Line& user) const {
  constexpr int kBlank = 3;
  Picture line;
  int pen = 0;
  for (size_t i = 0, end = 0; i < text.size(); i = end) {
    end = i + 1;
    while (end < text.size() && (text[end] & 0xC0) == 0x80) end++;  // the rest of a character
    const std::string letter = text.substr(i, end - i);
    if (letter == "_") {
      pen += kBlank;
      continue;
    }
    const Picture glyph = Draw(font + "." + letter, scope, user);
    glyph.ForEach([&](Point p, Colour colour) { line.Set(p + Point{pen, 0}, colour); });
    // The width of the bounds counts, clear columns included, and one column stays free: after a
    // glyph 5 wide and an underscore, the next starts at 5 + 1 + 3 = 9.
    pen += glyph.Bounds().Width + 1;
  }
  return line;
}

Picture Painter::Shaded(const Picture& drawing) const {
  Picture shaded = drawing;
  drawing.ForEach([&](Point p, Colour colour) { shaded.Set(p, book_.Colours().Darker(colour)); });
  return shaded;
}

}  // namespace brothwick::draw
