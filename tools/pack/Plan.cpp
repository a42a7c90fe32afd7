/*
 * Reads plans drawn with signs and writes them as lines of numbers with tabs between them. Plan
 * does what both kinds share: it splits the text into statements, meanings of signs and rows of
 * cells, and builds the text of the cells while it reads. Map and Layout supply the words for a
 * cell and the statements, and each has a Write that puts its parts in its own order. Make runs
 * Read to the end before Write, which only joins what has been gathered. TakeRow holds a row
 * number against the rules of its table.
 */
#include "tools/pack/Plan.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <vector>

#include "runtime/compat/Text.h"
#include "tools/draw/Line.h"
#include "tools/pack/TableRules.h"

namespace brothwick::pack {
namespace {

using draw::Line;

// The numbers 2 and 1 give "2", a tab, "1" and a line break; an empty list gives just the break.
std::string Join(const std::vector<int>& numbers) {
  std::string line;
  for (const int number : numbers) line += (line.empty() ? "" : "\t") + std::to_string(number);
  return line + '\n';
}

// A plan: first its statements and what each sign stands for, then, below the word "cells", the
// signs themselves. The tables whose rows it names lie in the folder next door.
class Plan {
 public:
  // For "content/maps/a.map" the rules come from "content/maps/../tables".
  explicit Plan(const std::string& file)
      : file_(file), rules_(std::filesystem::path(file).parent_path() / "../tables") {}
  virtual ~Plan() = default;

  // Kept out of the constructor, because ReadCell and ReadStatement are still pure virtual there.
  void Read(std::istream& text) {
    ReadLines(file_, text);
    if (height_ == 0) throw draw::SourceError(file_ + ":1: the cells are missing");
  }

 protected:
  // Layout calls this again for another file in the middle of its own. The line number and inCells
  // belong to one call, so the outer file goes on among its statements, while signs, cells and
  // size are shared by both.
  void ReadLines(const std::string& file, std::istream& text) {
    int number = 0;
    bool inCells = false;
    for (std::string words; std::getline(text, words);) {
      Line line(file, ++number, words);
      if (line.AtEnd()) continue;
      if (inCells) {
        ReadCells(line);
      } else if (line.TakeIf("cells")) {
        inCells = true;
      } else if (line.Peek().size() == 1) {
        // A word of one byte is a sign. Giving the sign again replaces its meaning, but not in
        // cells that were read before, as these hold copies of the text.
        const char sign = line.Take("a sign")[0];
        signs_[sign] = ReadCell(line);
      } else {
        ReadStatement(line);
      }
      // Words left over behind a complete statement, sign or row are a mistake.
      line.ExpectEnd();
    }
  }

  virtual std::string ReadCell(Line& line) = 0;  // what the game reads for one
  virtual void ReadStatement(Line& line) = 0;

  // Gives the number only when the rules of the table accept it. It is checked at 64 bits, before
  // the cast narrows it.
  int TakeRow(Line& line, std::string_view what, const std::string& table) const {
    const int64_t row = line.TakeNumber(what);
    if (const auto mistake = rules_.Check({table}, {&row, 1})) line.Fail(mistake->text);
    return static_cast<int>(row);
  }

  const std::string file_;
  int width_ = 0, height_ = 0;
  std::string cells_;

 private:
  void ReadCells(Line& line) {
    int width = 0;
    while (!line.AtEnd()) {
      // Blanks between groups of signs do not count: "## .." is four cells wide, just like "##..".
      for (const char sign : line.Take("a row of signs")) {
        const auto cell = signs_.find(sign);
        if (cell == signs_.end()) line.Fail(std::string("nothing says what '") + sign + "' is");
        cells_ += cell->second;
        width++;
      }
    }
    // The first row sets the width for those that follow: after a row of 5 cells, one of 4 fails.
    // A side of 128 cells still passes, 129 do not.
    if (height_++ == 0) width_ = width;
    if (std::max(width_, height_) > kMostCells) line.Fail("the plan is too large");
    if (width != width_) {
      line.Fail("this row has " + std::to_string(width) + " cells, the first " +
                std::to_string(width_));
    }
  }

  static constexpr int kMostCells = 128;  // a side

  const TableRules rules_;
  std::map<char, std::string> signs_;
};

class Map : public Plan {
 public:
  using Plan::Plan;

  // The cells stand before the stores here, a line for each cell, row by row from the top.
  std::string Write() const {
    return Join({0}) + Join({width_, height_}) + cells_ + Join({storeCount_}) + stores_;
  }

 private:
  std::string ReadCell(Line& line) override {
    // "ground 3 cover 7 shop" becomes 3, 7, -1, 1, 1. The words may come in any order, and what is
    // not named keeps its value from this line.
    int ground = 0, cover = -1, area = -1, use = 0, facing = 1;
    while (!line.AtEnd()) {
      if (line.TakeIf("ground")) {
        ground = TakeRow(line, "the ground", "chip_model");
      } else if (line.TakeIf("cover")) {
        cover = TakeRow(line, "the cover", "chip_model");
      } else if (line.TakeIf("area")) {
        area = TakeRow(line, "the hidden area", "hide_area");
      } else if (line.TakeIf("facing")) {
        facing = line.TakeNumber("the direction");
      } else {
        use = ReadUse(line);
      }
    }
    return Join({ground, cover, area, use, facing});
  }

  static int ReadUse(Line& line) {
    static const std::map<std::string, int> kUses = {
        {"shop", 1}, {"roadside", 2}, {"road", 3}, {"rivals", 4}};
    const auto use = kUses.find(line.Take("what the cell is for"));
    if (use == kUses.end()) {
      line.Fail("ground, cover, area, facing, shop, roadside, road or rivals is expected");
    }
    return use->second;
  }

  // store 4 at 1,1 queue 2,5 2,6
  void ReadStatement(Line& line) override {
    if (!line.TakeIf("store")) {
      line.Take("a statement");
      line.Fail("a sign, a store or the cells are expected");
    }
    const int kind = TakeRow(line, "the kind of store", "store_data");
    if (!line.TakeIf("at")) line.Fail("at and a place are expected");
    const Point at = line.TakePoint("the place");
    if (!line.TakeIf("queue")) line.Fail("queue and its places are expected");
    // The example above ends as 4, 1, 1, 1, 2, 2, 2, 5, 2, 2, 6. The fifth number counts the
    // places, and each place adds a 2 and its two coordinates. An empty queue is allowed and
    // leaves the count at 0.
    std::vector<int> store = {kind, at.X, at.Y, 1, 0};
    for (; !line.AtEnd(); store[4]++) {
      const Point place = line.TakePoint("a place");
      store.insert(store.end(), {2, place.X, place.Y});
    }
    stores_ += Join(store);
    storeCount_++;
  }

  std::string stores_;
  int storeCount_ = 0;
};

class Layout : public Plan {
 public:
  using Plan::Plan;

  // Unlike in a map, the cells come last, behind the appliances and their number.
  std::string Write() const {
    return style_ + Join({chairs_}) + Join({width_, height_}) + Join({isRival_}) +
           Join({applianceCount_}) + appliances_ + cells_;
  }

 private:
  std::string ReadCell(Line& line) override {
    int floor = -1, object = -1, frame = 0;
    while (!line.AtEnd()) {
      if (line.TakeIf("floor")) {
        floor = line.TakeNumber("the floor");
      } else if (line.TakeIf("object")) {
        object = line.TakeNumber("the object");
      } else if (line.TakeIf("frame")) {
        frame = line.TakeNumber("the frame");
      } else {
        // Words are left at this point, so ExpectEnd must throw; if it returned, the loop would
        // never end.
        line.ExpectEnd();
      }
    }
    return Join({floor, object, frame});
  }

  void ReadStatement(Line& line) override {
    if (line.TakeIf("like")) {
      // The name is given with its ending and looked up beside the plan itself. The whole of the
      // other file is read in at this place, its cells included. Further down, a style, a number
      // of chairs or a sign replaces what it gave, while appliances and rows of cells are added to
      // it.
      const auto other = std::filesystem::path(file_).replace_filename(line.Take("a layout"));
      std::ifstream text(other);
      if (!text) line.Fail("there is no such layout");
      ReadLines(other.string(), text);
    } else if (line.TakeIf("style")) {
      const int wall = TakeRow(line, "the wall", "store_parts");
      const int floor = TakeRow(line, "the floor", "store_parts");
      const int entrance = TakeRow(line, "the entrance", "store_parts");
      const int counter = TakeRow(line, "the counter", "store_parts");
      style_ = Join({5, wall, floor, entrance, counter, TakeRow(line, "the chair", "store_parts")});
    } else if (line.TakeIf("chairs")) {
      chairs_ = line.TakeNumber("the number of chairs");
    } else if (line.TakeIf("rival")) {
      isRival_ = 1;
    } else if (line.TakeIf("appliance")) {
      const Point at = line.TakePoint("the place");
      if (!line.TakeIf("facing")) line.Fail("facing and a direction are expected");
      appliances_ += Join({3, at.X, at.Y, line.TakeNumber("the direction")});
      applianceCount_++;
    } else {
      line.Take("a statement");
      line.Fail("a sign, like, style, chairs, rival, appliance or cells is expected");
    }
  }

  // Stands when there is no style statement, so the first line of the result is not missing.
  std::string style_ = Join({5, 0, 0, 0, 0, 0});
  int chairs_ = 0;
  int isRival_ = 0;
  std::string appliances_;
  int applianceCount_ = 0;
};

// Write belongs to Map and Layout and not to Plan, so the exact type must be known here.
template <class Kind>
ByteArray Make(const std::string& file, std::istream& text) {
  Kind plan(file);
  plan.Read(text);
  return ByteArray(AsBytes(plan.Write()));
}

}  // namespace

ByteArray MakeMap(const std::string& file, std::istream& text) { return Make<Map>(file, text); }

ByteArray MakeLayout(const std::string& file, std::istream& text) {
  return Make<Layout>(file, text);
}

}  // namespace brothwick::pack
