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

}  // namespace

// Draws every pack: draw SOURCES FOLDER. A mistake in a source is reported with its file and line.
int main(int count, char** words) {
  if (count != 3) {
    std::cerr << "usage: draw SOURCES FOLDER\n";
    return 2;
  }
  try {
    const Sketchbook book = ReadSources(words[1]);
    for (const auto& [name, pack] : book.Packs()) {
      PackFolder(book, name, std::filesystem::path(words[2]) / name).Draw();
    }
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
