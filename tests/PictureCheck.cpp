/*
 * Compares a drawn picture with a kept PNG and leaves evidence when they differ. LooksAsBefore
 * loads the kept one, returns at once if the two are equal, and otherwise saves the new picture,
 * adds a marked copy if the sizes match, and puts the copy command for accepting it into the
 * failure. Arrange joins several pictures into one page, so that a single comparison covers them.
 */
#include "tests/PictureCheck.h"

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "tests/TestFolder.h"

namespace brothwick {
namespace {

namespace fs = std::filesystem;

host::Picture Load(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  const std::vector<uint8_t> bytes(std::istreambuf_iterator<char>(file), {});
  // What can't be decoded becomes an empty picture, which then counts as one of another size.
  return host::DecodePicture(bytes).value_or(host::Picture());
}

void Save(const host::Picture& picture, const fs::path& path) {
  const std::vector<uint8_t> bytes = host::EncodePng(picture);
  std::ofstream(path, std::ios::binary)
      .write(reinterpret_cast<const char*>(bytes.data()),
             static_cast<std::streamsize>(bytes.size()));
}

// The picture, faint, with the changed pixels in red. Returns how many these are.
int MarkChanges(host::Picture& picture, const host::Picture& kept) {
  int changed = 0;
  for (size_t i = 0; i < picture.rgba.size(); i += 4) {
    uint8_t* const pixel = &picture.rgba[i];
    const bool isSame = std::memcmp(pixel, &kept.rgba[i], 4) == 0;
    // Maps 0 to 192 and 255 to 255, so red stands out. The comparison has to come before this, as
    // the pixel is overwritten.
    for (int channel = 0; channel < 3; channel++) pixel[channel] = 192 + pixel[channel] / 4;
    if (isSame) continue;
    changed++;
    pixel[0] = 255, pixel[1] = pixel[2] = 0;
  }
  return changed;
}

}  // namespace

testing::AssertionResult LooksAsBefore(const host::Picture& picture, const std::string& name) {
  const fs::path keptPath = fs::path(kTestFolder) / "pictures" / (name + ".png");
  const host::Picture kept = Load(keptPath);
  // Equal widths and equal bytes imply equal heights.
  if (kept.width == picture.width && kept.rgba == picture.rgba) return testing::AssertionSuccess();

  const fs::path folder = fs::current_path() / "pictures";
  fs::create_directories(folder);
  Save(picture, folder / (name + ".png"));
  auto failure = testing::AssertionFailure();
  if (kept.width == picture.width && kept.height == picture.height) {
    host::Picture difference = picture;
    failure << MarkChanges(difference, kept) << " pixels have changed: see "
            << folder / (name + "-difference.png") << ". ";
    Save(difference, folder / (name + "-difference.png"));
  } else {
    failure << "There is no such picture of that size yet. ";
  }
  return failure << "If that is how it should look:\n  cp " << folder / (name + ".png") << " "
                 << keptPath;
}

host::Picture Arrange(const std::vector<host::Picture>& pictures, int columns) {
  // The first picture sets the cell size, so the list must not be empty.
  const auto [width, height] = std::pair(pictures[0].width, pictures[0].height);
  // Rounds up: 7 pictures in 3 columns take (7 + 2) / 3 = 3 rows. Cells left over stay
  // transparent.
  const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
  host::Picture page{columns * width, rows * height, {}};
  page.rgba.resize(4 * page.width * page.height);
  for (int i = 0; i < static_cast<int>(pictures.size()); i++) {
    for (int y = 0; y < height; y++) {
      const int place = (i / columns * height + y) * page.width + i % columns * width;
      std::copy_n(&pictures[i].rgba[4 * y * width], 4 * width, &page.rgba[4 * place]);
    }
  }
  return page;
}

}  // namespace brothwick
