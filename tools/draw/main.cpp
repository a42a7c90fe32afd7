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
  std::sort(files.begin(), files.end());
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
