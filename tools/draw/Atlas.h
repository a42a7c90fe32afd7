#pragma once

#include <string>
#include <vector>

#include "tools/draw/Picture.h"

namespace brothwick::draw {

// A drawing in each variant of its pack, that is in every language or season. Where all look alike,
// there is only one.
using Variants = std::vector<Picture>;

struct PictureFile {
  int number;
  std::string name;
  Variants variants;
};

// Puts the cut-outs of a pack's sheets together on few pictures, so that the game can draw many of
// them in one go. Sheets keep a cut-out's place in a single byte as long as no page is larger than
// 256.
class Atlas {
 public:
  struct CutOut {
    int picture = 0;
    Rect source;
    Point offset;  // of the top left corner from the origin of the drawing
  };
  using Ticket = size_t;

  // Equal drawings share a place. One with a name gets a picture of its own.
  Ticket Add(Variants drawing, const std::string& name = "");

  std::vector<PictureFile> Arrange(int firstNumber);
  const CutOut& Find(Ticket ticket) const { return places_[ticket]; }  // once arranged

  // Whether a picture of that name is a page of ours.
  static bool IsPage(const std::string& name) { return name.starts_with(kPageName); }

 private:
  static constexpr const char* kPageName = "page";
  struct Page;

  std::vector<Variants> drawings_;
  std::vector<std::string> names_;  // of those with a picture of their own
  std::vector<CutOut> places_;
};

// Brings all variants to the same bounds, and keeps only one if all are equal.
Variants Unify(Variants drawing);

}  // namespace brothwick::draw
