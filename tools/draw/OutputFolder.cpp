#include "tools/draw/OutputFolder.h"

#include <fstream>
#include <iterator>
#include <png.h>
#include <stdexcept>
#include <vector>

namespace brothwick::draw {
namespace {

std::string Read(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::string Png(const Picture& picture) {
  const Rect& bounds = picture.Bounds();
  std::vector<uint8_t> pixels(static_cast<size_t>(bounds.Width) * bounds.Height * 4);
  picture.ForEach([&](Point p, Colour colour) {
    const size_t index = static_cast<size_t>(p.Y - bounds.Y) * bounds.Width + (p.X - bounds.X);
    for (const int byte : {0, 1, 2, 3}) pixels[index * 4 + byte] = colour >> (24 - 8 * byte);
  });

  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = bounds.Width;
  image.height = bounds.Height;
  image.format = PNG_FORMAT_ARGB;
  png_alloc_size_t size = 0;
  std::string bytes;
  for (int pass = 0; pass < 2; pass++) {  // the first finds out the size
    bytes.resize(size);
    if (!png_image_write_to_memory(&image, pass == 0 ? nullptr : bytes.data(), &size, 0,
                                   pixels.data(), 0, nullptr)) {
      throw std::runtime_error(std::string("a picture cannot be encoded: ") + image.message);
    }
  }
  return bytes;
}

}  // namespace

void OutputFolder::Write(const std::string& name, const std::string& bytes) {
  const std::filesystem::path path = folder_ / name;
  written_.insert(path);
  if (std::filesystem::exists(path) && Read(path) == bytes) return;
  std::filesystem::create_directories(path.parent_path());
  std::ofstream file(path, std::ios::binary);
  file << bytes;
  if (!file.flush()) throw std::runtime_error(path.string() + " cannot be written");
}

void OutputFolder::WritePng(const std::string& name, const Picture& picture) {
  Write(name, Png(picture));
}

void OutputFolder::RemoveOthers() const {
  std::vector<std::filesystem::path> others;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder_)) {
    if (entry.is_regular_file() && !written_.contains(entry.path())) others.push_back(entry.path());
  }
  for (const std::filesystem::path& other : others) std::filesystem::remove(other);
}

}  // namespace brothwick::draw
