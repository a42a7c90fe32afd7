#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/draw/Atlas.h"
#include "tools/draw/Film.h"
#include "tools/draw/OutputFolder.h"
#include "tools/draw/Sketchbook.h"

namespace brothwick::draw {

// Draws one pack into a folder: its numbered pictures, its sheets and the lists that name them. The
// season pack has its pictures for all four seasons, with a list for each; the others have an
// English variant of every picture that holds words.
class PackFolder {
 public:
  PackFolder(const Sketchbook& book, const std::string& name, const std::filesystem::path& folder);

  void Draw();

 private:
  void DrawSheets();
  void WritePicture(const PictureFile& picture);

  const Sketchbook& book_;
  const PackSource& source_;
  const bool seasons_;
  const Editions editions_;
  OutputFolder folder_;
  std::vector<std::string> pictureLists_;  // one for each season, or one
};

}  // namespace brothwick::draw
