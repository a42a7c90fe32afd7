#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/draw/Atlas.h"
#include "tools/draw/Film.h"
#include "tools/draw/OutputFolder.h"
#include "tools/draw/Sketchbook.h"

namespace brothwick::draw {

// A pack that shows the same things in several looks, such as the seasons. Each look has a list of
// pictures, and the game loads one of them.
struct Looks {
  std::string pack;
  std::string role;  // by which drawings ask for the look: {season}
  std::vector<std::string> names;
  std::vector<std::string> pictureLists, sheetLists;  // sheets may share a list
};
const Looks& FindLooks(const std::string& pack);

// Draws one pack into a folder: its numbered pictures, its sheets and the lists that name them. A
// pack without looks has an English variant of every picture that holds words, and one for each
// further language in which somebody has drawn some.
class PackFolder {
 public:
  PackFolder(const Sketchbook& book, const std::string& name, const std::filesystem::path& folder);

  void Draw();

 private:
  void DrawSheets();
  void WritePicture(const PictureFile& picture);

  const Sketchbook& book_;
  const PackSource& source_;
  const Looks& looks_;
  const Editions editions_;
  OutputFolder folder_;
  std::vector<std::string> pictureLists_;  // one for each look
};

}  // namespace brothwick::draw
