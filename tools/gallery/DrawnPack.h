#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "framework/io/Seb.h"
#include "tools/draw/Picture.h"

namespace brothwick::gallery {

// A finished pack, read the way the game reads it, but drawn without a graphics card.
class DrawnPack {
 public:
  struct Sheet {
    int number;
    std::string name;
    Seb film;
  };
  struct NamedPicture {
    int number;
    std::string name;
  };
  using Pictures = std::map<int, draw::Picture>;

  // Of a pack with several looks, such as the seasons, only one is read.
  DrawnPack(const std::filesystem::path& folder, const std::string& name, size_t look = 0);

  const std::vector<Sheet>& Sheets() const { return sheets_; }
  const Pictures& AllPictures() const { return pictures_; }
  // Those that tables name, as opposed to pages full of cut-outs.
  const std::vector<NamedPicture>& NamedPictures() const { return named_; }

 private:
  std::vector<Sheet> sheets_;
  Pictures pictures_;
  std::vector<NamedPicture> named_;
};

// What a frame shows, around the sheet's origin.
draw::Picture DrawFrame(const Seb& film, int frame, const DrawnPack::Pictures& pictures);

}  // namespace brothwick::gallery
