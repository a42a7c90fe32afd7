#pragma once

#include <istream>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "tools/draw/Line.h"
#include "tools/draw/Palette.h"

namespace brothwick::draw {

// A picture drawn by hand: a character a pixel, a dot for nothing.
struct Map {
  Line head;
  std::map<char, std::string> letters;  // to colours such as "hair3"
  std::vector<std::string> rows;
};

// How a picture is put together, or a film: a step or a frame a line.
struct Recipe {
  std::vector<std::string> defaults;  // bindings for what nobody has said
  std::vector<Line> steps;
};

// A picture of equal cells. Several pictures may share a layout, as all heads do; the sheets then
// cut from picture "kind", and the game puts in that of whoever is meant. The cell "front" of the
// layout "head" shows the drawing "head.front".
struct Layout {
  struct Cell {
    std::string name;
    Point place;  // column and row
  };

  Line head;
  std::optional<int> kind;
  Size cellSize;
  Point origin;        // of the drawings, in their cells
  bool tight = false;  // sheets cut out only what is drawn, not the whole cell
  std::vector<Cell> cells;

  Rect Place(const Cell& cell) const {
    return {cell.place.X * cellSize.Width, cell.place.Y * cellSize.Height, cellSize.Width,
            cellSize.Height};
  }
};

// What a pack holds: numbered pictures and sheets, each with the recipe or film that makes it.
struct PackSource {
  struct Entry {
    Line head;
    int number;
    std::string name;
    Recipe recipe;
  };

  Line head;
  int firstPage = 0;  // the lowest number for pictures that nobody has numbered
  std::vector<Entry> pictures, sheets;
  std::vector<Entry> areas;  // tell the game where in a picture something may lie
};

// Everything that the sources under content/art/ say. Reading refuses what is wrong in itself, such
// as uneven rows; names and colours are looked up when something is drawn.
class Sketchbook {
 public:
  void Read(const std::string& file, std::istream& text);

  const Palette& Colours() const { return palette_; }
  const Map* FindMap(const std::string& name) const;
  const Recipe* FindRecipe(const std::string& name) const;
  const Recipe* FindFilm(const std::string& name) const;
  const Layout* FindLayout(const std::string& name) const;
  // The layout and the cell for which the drawing is made; null if for none.
  std::pair<std::string, const Layout::Cell*> FindCell(const std::string& drawing) const;
  const std::map<std::string, PackSource>& Packs() const { return packs_; }
  // In which words are drawn. Whoever draws word.rank.fr beside word.rank.en adds French.
  std::vector<std::string> GetLanguages() const;

 private:
  class Reader;

  Palette palette_;
  std::map<std::string, std::map<char, std::string>> legends_;
  std::map<std::string, Map> maps_;
  std::map<std::string, Recipe> recipes_, films_;
  std::map<std::string, Layout> layouts_;
  std::map<std::string, PackSource> packs_;
};

}  // namespace brothwick::draw
