/*
 * Writes results into a folder and remembers each path in written_, by which RemoveOthers tells
 * what to keep. It therefore has to come after the last Write, and the folder should hold nothing
 * made by others.
 */
#include "tools/draw/OutputFolder.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <png.h>
#include <stdexcept>
#include <vector>

#include "host/Picture.h"

namespace brothwick::draw {
namespace {

std::string Read(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::string Png(const Picture& picture) {
  const Rect& bounds = picture.Bounds();
  host::Picture image{bounds.Width, bounds.Height, {}};
  image.rgba.resize(static_cast<size_t>(bounds.Width) * bounds.Height * 4);
  picture.ForEach([&](Point p, Colour colour) {
    // Counted from the corner of the bounds, which may lie below zero. The colour's top byte, its
    // alpha, moves to the end: 0x80FF2010 becomes FF 20 10 80.
    const size_t index = static_cast<size_t>(p.Y - bounds.Y) * bounds.Width + (p.X - bounds.X);
    const uint8_t bytes[] = {static_cast<uint8_t>(colour >> 16), static_cast<uint8_t>(colour >> 8),
                             static_cast<uint8_t>(colour), static_cast<uint8_t>(colour >> 24)};
    std::ranges::copy(bytes, image.rgba.begin() + index * 4);
  });
  const std::vector<uint8_t> file = host::EncodePng(image);
  return {file.begin(), file.end()};
}

}  // namespace

void OutputFolder::Write(const std::string& name, const std::string& bytes) {
  const std::filesystem::path path = folder_ / name;
  // Noted even if the file turns out unchanged, or RemoveOthers would delete it.
  written_.insert(path);
  if (std::filesystem::exists(path) && Read(path) == bytes) return;
  if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
  std::ofstream file(path, std::ios::binary);
  file << bytes;
  // Flushed here because an error may show up only when the buffer is written; a file that
  // couldn't be opened fails here as well.
  if (!file.flush()) throw std::runtime_error(path.string() + " cannot be written");
}

void OutputFolder::WritePng(const std::string& name, const Picture& picture) {
  Write(name, Png(picture));
}

void OutputFolder::RemoveOthers() const {
  // Collected first, so that nothing is removed while the iterator still walks the folder. Folders
  // left empty stay.
  std::vector<std::filesystem::path> others;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder_)) {
    if (entry.is_regular_file() && !written_.contains(entry.path())) others.push_back(entry.path());
  }
  for (const std::filesystem::path& other : others) std::filesystem::remove(other);
}

}  // namespace brothwick::draw
