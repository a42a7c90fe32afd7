/*
 * Reads the .art files below a folder into one Sketchbook and then draws from it, either the packs
 * or a single step. ReadSources has to finish first, since drawings are looked up by name in the
 * complete book. Exceptions end in main, which prints them and returns 1; a wrong number of words
 * prints the help and returns 2.
 */
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <vector>

#include "tools/draw/PackFolder.h"

namespace {

using namespace brothwick::draw;

Sketchbook ReadSources(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.path().extension() == ".art") files.push_back(entry.path());
  }
  // What stands in the folder itself is general and comes before the special in its sub-folders.
  std::ranges::sort(files, {}, [](const std::filesystem::path& file) {
    // Counts the parts of the path first: art/z.art has two and comes before art/tree/a.art with
    // three. The path itself settles ties, so the order does not hang on how the directory is
    // listed.
    return std::pair(std::distance(file.begin(), file.end()), file);
  });
  Sketchbook book;
  for (const std::filesystem::path& file : files) {
    std::ifstream text(file);
    if (!text) throw SourceError(file.string() + ": cannot be read");
    book.Read(file.string(), text);
  }
  return book;
}

void DrawPacks(const Sketchbook& book, const std::filesystem::path& folder) {
  for (const auto& [name, pack] : book.Packs()) PackFolder(book, name, folder / name).Draw();
}

// One drawing by itself, so that whoever works on it can look at it.
void Show(const Sketchbook& book, const std::string& step, const std::filesystem::path& file) {
  constexpr int kScale = 3;
  const Line line("the drawing", 1, step);
  // The words become a recipe without defaults and with one step, which is drawn like any other.
  const Picture drawing = Painter(book).Follow({{}, {line}}, Scope(book.Colours()));
  OutputFolder(file.parent_path()).WritePng(file.filename().string(), drawing.Enlarged(kScale));
}

constexpr const char* kHelp = R"(Draws the pictures of the game.

  draw SOURCES FOLDER                 every pack into a folder of its own; the build does this
  draw SOURCES FILE.png "tree ..."    one drawing, enlarged, to look at it

The second takes what a step of a recipe may hold: "tree season=autumn". docs/art.md tells how the
sources are written. A mistake in one is reported with its file and line.
)";

}  // namespace

int main(int count, char** words) {
  // The program's own name counts as well, so 3 means two arguments.
  if (count < 3 || count > 4) {
    std::cout << kHelp;
    return 2;
  }
  try {
    const Sketchbook book = ReadSources(words[1]);
    if (count == 3) {
      DrawPacks(book, words[2]);
    } else {
      Show(book, words[3], words[2]);
    }
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
