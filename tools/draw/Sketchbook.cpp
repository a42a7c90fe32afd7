/*
 * Parses the drawing sources into maps of named things and looks these up again. Read makes a
 * Reader for one file; ReadAll takes the head of a block, and ReadBlock hands it to the method for
 * its kind, which takes the lines below from the same Source. The Reader writes straight into the
 * book, so a file sees the legends and names of the files read before it, and the order of the
 * calls to Read matters. The steps after a Fail count on it not returning.
 */
#include "tools/draw/Sketchbook.h"

#include <algorithm>

#include "tools/draw/Source.h"

namespace brothwick::draw {
namespace {

template <class T>
const T* Find(const std::map<std::string, T>& things, const std::string& name) {
  // The pointer leads into the map itself. A std::map does not move its entries, so it stays valid
  // while more are added.
  const auto found = things.find(name);
  return found == things.end() ? nullptr : &found->second;
}

}  // namespace

const Map* Sketchbook::FindMap(const std::string& name) const { return Find(maps_, name); }
const Recipe* Sketchbook::FindRecipe(const std::string& name) const { return Find(recipes_, name); }
std::vector<std::string> Sketchbook::GetLanguages() const {
  std::vector<std::string> languages{"ja", "en"};
  const auto look = [&](const auto& drawings) {
    for (const auto& [name, drawing] : drawings) {
      // For "word.rank.fr" the language is "fr" and the twin "word.rank.en". In a name without a
      // dot npos + 1 wraps to 0, so the whole name counts as the language and the twin is "en".
      const size_t end = name.rfind('.') + 1;
      const std::string language = name.substr(end), english = name.substr(0, end) + "en";
      // Two letters at the end are not enough, since a part of a drawing may have so short a name
      // too; an English twin must exist.
      const bool isWord = language.size() == 2 && (FindRecipe(english) || FindMap(english));
      const bool isKnown = std::ranges::find(languages, language) != languages.end();
      if (isWord && !isKnown) languages.push_back(language);
    }
  };
  look(recipes_);
  look(maps_);
  return languages;
}

const Recipe* Sketchbook::FindFilm(const std::string& name) const { return Find(films_, name); }
const Layout* Sketchbook::FindLayout(const std::string& name) const { return Find(layouts_, name); }

std::pair<std::string, const Layout::Cell*> Sketchbook::FindCell(const std::string& drawing) const {
  // Tries each dot in turn as the border between layout and cell, the shortest layout name first,
  // so both names may hold dots themselves. Where a layout exists but lacks the cell, the search
  // goes on at the next dot.
  for (size_t dot = drawing.find('.'); dot != std::string::npos; dot = drawing.find('.', dot + 1)) {
    const std::string name = drawing.substr(0, dot);
    const Layout* layout = FindLayout(name);
    if (layout == nullptr) continue;
    for (const Layout::Cell& cell : layout->cells) {
      if (cell.name == drawing.substr(dot + 1)) return {name, &cell};
    }
  }
  return {"", nullptr};
}

// Reads one file. The rows of a map are not indented and end at an empty line.
class Sketchbook::Reader {
 public:
  Reader(Sketchbook& book, const std::string& file, std::istream& text)
      : book_(book), source_(file, text) {}

  void ReadAll() {
    while (!source_.AtEnd()) {
      Line head = source_.TakeLine();
      // Passes over the empty lines between blocks, among them the one at which ReadMap stops
      // without taking it.
      if (!head.AtEnd()) ReadBlock(head);
    }
  }

 private:
  void ReadBlock(Line& head) {
    // The readers of blocks take the indented lines that are theirs, so one that turns up here has
    // no head above it.
    if (head.Indented()) head.Fail("this line belongs to nothing");
    if (head.Peek()[0] == '@') return ReadMap(head);
    if (head.TakeIf("ramp")) return book_.palette_.AddRamp(head);
    // A legend that is named again is extended, since [] finds the one already there.
    if (head.TakeIf("legend")) return ReadLetters(head, book_.legends_[head.Take("a name")]);
    if (head.TakeIf("layout")) return ReadLayout(head);
    if (head.TakeIf("film")) return AddFilm(head);
    if (head.TakeIf("pack")) return OpenPack(head);
    if (head.TakeIf("picture")) return ReadEntry(head, &PackSource::pictures);
    if (head.TakeIf("sheet")) return ReadEntry(head, &PackSource::sheets);
    if (head.TakeIf("area")) return ReadEntry(head, &PackSource::areas);
    // Whatever begins with none of the words above is the name of a recipe, so a recipe cannot
    // bear one of them as its name.
    AddRecipe(head);
  }

  // Letters with their colours, and names of legends that are taken over.
  void ReadLetters(Line& line, std::map<char, std::string>& letters) {
    while (!line.AtEnd()) {
      const std::string word = line.Take("a letter");
      // The length of the word decides: one character is a letter and a colour follows, anything
      // longer must be a legend read before.
      if (word.size() == 1) {
        letters[word[0]] = line.Take("the letter's colour");
      } else if (const auto* legend = Find(book_.legends_, word)) {
        // insert keeps the letters that are there, while the line above overwrites. So a letter
        // given in the line itself wins over the legend's, whether it stands before or after it,
        // and of two legends the first wins.
        letters.insert(legend->begin(), legend->end());
      } else {
        line.Fail("there is no legend '" + word + "'");
      }
    }
  }

  void ReadMap(Line& head) {
    // Cuts off the '@' that marks a map; it is looked up without it.
    const std::string name = head.Take("a name").substr(1);
    Map map{head, {}, {}};
    ReadLetters(head, map.letters);
    // Rows are taken as raw text rather than as words, so a blank at the end of one counts towards
    // its width.
    for (; !source_.AtEnd() && !source_.Peek().empty(); source_.TakeLine()) {
      const std::string& row = source_.Peek();
      if (!map.rows.empty() && row.size() != map.rows[0].size()) {
        // PeekLine, not head, so that the message names the row at fault.
        source_.PeekLine().Fail("this row has " + std::to_string(row.size()) +
                                " pixels, the first " + std::to_string(map.rows[0].size()));
      }
      for (const char letter : row) {
        if (letter != '.' && !map.letters.contains(letter)) {
          source_.PeekLine().Fail(std::string("the letter '") + letter + "' has no colour");
        }
      }
      map.rows.push_back(row);
    }
    RefuseTwin(name, head);
    book_.maps_.emplace(name, std::move(map));
  }

  void ReadLayout(Line& head) {
    const std::string name = head.Take("a name");
    Layout layout{.head = head};
    // The order of the words in the head is fixed: kind, cell, origin, tight. All but the cell may
    // be left out.
    if (head.TakeIf("kind")) layout.kind = head.TakeNumber("the kind");
    if (!head.TakeIf("cell")) head.Fail("the size of a cell is missing");
    layout.cellSize = head.TakeSize("the cell");
    if (head.TakeIf("origin")) layout.origin = head.TakePoint("the origin");
    layout.tight = head.TakeIf("tight");
    head.ExpectEnd();
    int row = 0;
    // A line is a row and a word in it a column. The second word of the third line gets the place
    // {1, 2}; with cells of 16 by 20 it lies at 32 - 16 = 16 across and 40 down. Empty lines are
    // dropped by TakeIndented and count as no row.
    for (Line& line : source_.TakeIndented()) {
      for (int column = 0; !line.AtEnd(); column++) {
        layout.cells.push_back({line.Take("a name"), {column, row}});
      }
      row++;
    }
    RefuseTwin(name, head);
    book_.layouts_.emplace(name, std::move(layout));
  }

  void AddFilm(Line& head) {
    const auto [name, film] = ReadRecipe(head);
    // Films are compared with films alone, so one may share its name with a drawing.
    if (!book_.films_.try_emplace(name, film).second) head.Fail("this film exists already");
  }

  void AddRecipe(Line& head) {
    const auto [name, recipe] = ReadRecipe(head);
    RefuseTwin(name, head);
    book_.recipes_.emplace(name, recipe);
  }

  // Maps, recipes and layouts are all drawn by their names alone.
  void RefuseTwin(const std::string& name, const Line& head) const {
    if (book_.FindMap(name) || book_.FindRecipe(name) || book_.FindLayout(name)) {
      head.Fail("'" + name + "' exists already");
    }
  }

  void OpenPack(Line& head) {
    const std::string name = head.Take("a name");
    // A pack may be opened again, in another file too: its entries are then added to those it has,
    // and it keeps its first head. The pointer stays valid, as the map does not move its packs.
    pack_ = &book_.packs_.try_emplace(name, PackSource{head, 0, {}, {}, {}}).first->second;
    if (head.TakeIf("pages")) pack_->firstPage = head.TakeNumber("the first page");
    head.ExpectEnd();
  }

  // The pointer to a member picks the list. Numbers must differ within one list, but a picture 3
  // and a sheet 3 can stand in the same pack.
  void ReadEntry(Line& head, std::vector<PackSource::Entry> PackSource::*entries) {
    if (pack_ == nullptr) head.Fail("say first to which pack this belongs");
    const int number = head.TakeNumber("the number");
    auto [name, recipe] = ReadRecipe(head);
    for (const PackSource::Entry& entry : pack_->*entries) {
      if (entry.number == number) head.Fail("the number is taken by '" + entry.name + "'");
    }
    (pack_->*entries).push_back({head, number, name, std::move(recipe)});
  }

  // "name key=value…" with steps below, or with a colon and one step in the same line.
  std::pair<std::string, Recipe> ReadRecipe(Line& head) {
    std::string name = head.Take("a name");
    Recipe recipe;
    // Follows the word taken last, for that is where the colon may hang. It is set anew after each
    // emplace_back, which may move the strings.
    std::string* last = &name;
    while (!head.AtEnd() && last->back() != ':') {
      last = &recipe.defaults.emplace_back(head.Take("a binding"));
    }
    if (last->back() == ':') {
      last->pop_back();
      // The copy of the head has its first words taken already, so what is left in it is the step:
      // "tree season=autumn: crown" gives the name "tree", the default "season=autumn" and the
      // step "crown". Indented lines below it are not taken here, and ReadBlock refuses them.
      recipe.steps = {head};
    } else {
      recipe.steps = source_.TakeIndented();
    }
    if (recipe.steps.empty()) head.Fail("'" + name + "' has no steps");
    return {name, std::move(recipe)};
  }

  Sketchbook& book_;
  Source source_;
  // The pack that takes the next entries. It starts as null in each file, so a file must open a
  // pack before it lists entries.
  PackSource* pack_ = nullptr;
};

void Sketchbook::Read(const std::string& file, std::istream& text) {
  Reader(*this, file, text).ReadAll();
}

}  // namespace brothwick::draw
