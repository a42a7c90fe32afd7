/*
 * Turns the lines of a recipe into the frames of a sheet, in two stages with the atlas between
 * them. Read draws what the items show and keeps a ticket, a cut-out or both for each; after the
 * atlas is arranged, Frames has Finish turn these into picture numbers, sources and places. Marks,
 * places and empty items carry neither and pass through unchanged.
 */
#include "tools/draw/Film.h"

#include "tools/draw/Ground.h"

namespace brothwick::draw {
namespace {

// Finish knows a layer that is turned over by this text.
constexpr char kMirror[] = "mirror sideways";

SheetLayer ReadMark(Line& line) {
  SheetLayer mark;
  mark.what = "mark " + std::to_string(line.TakeNumber("the mark"));
  if (line.TakeIf("at")) mark.at = line.TakePoint("the place");
  if (line.TakeIf("from")) mark.source.X = line.TakeNumber("what the mark says");
  return mark;
}

// A layer that the game itself fills; the number tells it with what.
SheetLayer ReadPlace(Line& line) {
  // The words are optional, but their order is fixed: one out of turn stays untaken, and ReadFrame
  // then refuses the line.
  SheetLayer place;
  place.what = "picture " + std::to_string(line.TakeNumber("the place's number"));
  if (line.TakeIf("at")) place.at = line.TakePoint("the place");
  if (line.TakeIf("from")) {
    const Point corner = line.TakePoint("the corner in the picture");
    place.source.X = corner.X;
    place.source.Y = corner.Y;
  }
  if (line.TakeIf("size")) {
    const Size size = line.TakeSize("the size");
    place.source.Width = size.Width;
    place.source.Height = size.Height;
  }
  if (line.TakeIf("upside-down")) place.mirror = "mirror down";
  return place;
}

}  // namespace

Variants DrawAll(const Painter& painter, const std::string& name, const Editions& editions,
                 const Line& user) {
  Variants variants;
  for (const Scope& edition : editions) variants.push_back(painter.Draw(name, edition, user));
  return variants;
}

// The defaults are bound in this call's own copy of the editions, so a film read from within
// another leaves its caller's bindings alone. The recipe needs at least one step.
void Film::Read(const Recipe& recipe, Editions editions) {
  for (Scope& edition : editions) edition.BindDefaults(recipe.defaults, recipe.steps.front());
  for (const Line& frame : recipe.steps) ReadFrame(frame, editions);
}

// Works on a copy of the line, so that the recipe keeps its words and can be read again with other
// bindings.
void Film::ReadFrame(Line line, const Editions& editions) {
  // Places may hang on what the film was told; what differs between editions each fills in itself.
  line.ChangeWords([&](const std::string& word) {
    const std::string filled = editions[0].Fill(word, line);
    return editions.back().Fill(word, line) == filled ? filled : word;
  });
  // A film named here adds its frames in place of this line. Whatever follows the name is taken as
  // a binding, so the line has no length of its own.
  if (const Recipe* film = book_.FindFilm(line.Peek())) {
    line.Take("the film");
    Editions told = editions;
    while (!line.AtEnd()) {
      const std::string binding = line.Take("a binding");
      for (Scope& edition : told) edition.Bind(binding, line);
    }
    return Read(*film, std::move(told));
  }
  Frame frame;
  do frame.items.push_back(ReadItem(line, editions));
  while (line.TakeIf("+"));
  if (line.TakeIf("for")) frame.ticks = line.TakeNumber("the frame's length");
  line.ExpectEnd();
  frames_.push_back(std::move(frame));
}

// The editions come by value: what is bound for one item doesn't reach the next one after a "+".
Film::Item Film::ReadItem(Line& line, Editions editions) {
  if (line.TakeIf("none")) return {};
  if (line.TakeIf("mark")) return {ReadMark(line), {}, {}};
  if (line.TakeIf("place")) return {ReadPlace(line), {}, {}};

  const std::string name = line.Take("a drawing");
  SheetLayer layer;
  while (!line.AtEnd() && line.Peek() != "+" && line.Peek() != "for") {
    if (line.TakeIf("at")) {
      layer.at = line.TakePoint("the place");
    } else if (line.TakeIf("on")) {
      layer.at = OnScreen(line.TakePoint("the place on the ground"));
    } else if (line.TakeIf("mirrored")) {
      layer.mirror = kMirror;
    } else {
      const std::string binding = line.Take("a binding");
      for (Scope& edition : editions) edition.Bind(binding, line);
    }
  }
  // Draws after the loop, once the bindings are complete. Draw returns an empty layer, so the one
  // read above is put in afterwards.
  Item item = Draw(name, editions, line);
  item.layer = layer;
  return item;
}

// What belongs to a layout is cut from its picture, anything else goes to the atlas.
Film::Item Film::Draw(const std::string& name, const Editions& editions, const Line& line) {
  const std::string full = editions[0].Fill(name, line);
  const auto [layoutName, cell] = book_.FindCell(full);
  // The name goes on unfilled, as each edition may fill it differently.
  if (cell == nullptr) return {{}, {}, atlas_.Add(DrawAll(painter_, name, editions, line))};

  const Layout& layout = *book_.FindLayout(layoutName);
  Atlas::CutOut cutOut{layout.kind.value_or(0), layout.Place(*cell), -layout.origin};
  // Narrows the cell to what is painted in the first edition. With the origin at (10,20), a cell
  // at (40,0) and paint from (-4,-15), 8 x 15 in size, the source becomes (46,5) with that size
  // and the offset (-4,-15).
  if (layout.tight) {
    const Rect drawn = painter_.Draw(full, editions[0], line).Trimmed().Bounds();
    const Point corner{drawn.X, drawn.Y};
    const Point inCell = corner + layout.origin;
    cutOut.source = {cutOut.source.X + inCell.X, cutOut.source.Y + inCell.Y, drawn.Width,
                     drawn.Height};
    cutOut.offset = corner;
  }
  // With a kind, the picture's number is known already. Without one, the whole layout goes to the
  // atlas under its name; the item then has the ticket for the number and the cut-out for the
  // part.
  if (layout.kind) return {{}, cutOut, {}};
  return {{}, cutOut, atlas_.Add(DrawAll(painter_, layoutName, editions, line), layoutName)};
}

std::vector<SheetFrame> Film::Frames() const {
  std::vector<SheetFrame> frames;
  for (const Frame& frame : frames_) {
    SheetFrame& finished = frames.emplace_back();
    finished.ticks = frame.ticks;
    for (const Item& item : frame.items) finished.layers.push_back(Finish(item));
  }
  return frames;
}

SheetLayer Film::Finish(const Item& item) const {
  if (!item.cutOut && !item.ticket) return item.layer;
  Atlas::CutOut cutOut = item.ticket ? atlas_.Find(*item.ticket) : *item.cutOut;
  // A named drawing lies at 0,0 on its own page, so the source within the layout holds there too.
  if (item.cutOut) {
    cutOut.source = item.cutOut->source;
    cutOut.offset = item.cutOut->offset;
  }
  SheetLayer layer = item.layer;
  layer.what = "picture " + std::to_string(cutOut.picture);
  layer.source = cutOut.source;
  // Mirrors about the origin's own column, so that pixel x goes to -x: an offset of -4 with width
  // 10 covers -4 to 5 and becomes -5, covering -5 to 4.
  if (layer.mirror == kMirror) cutOut.offset.X = 1 - cutOut.offset.X - cutOut.source.Width;
  layer.at = layer.at + cutOut.offset;
  return layer;
}

}  // namespace brothwick::draw
