#pragma once

#include <string>

#include "host/Typeface.h"
#include "tools/draw/Picture.h"
#include "tools/gallery/DrawnPack.h"

namespace brothwick::gallery {

// A page with all sheets of a pack, enlarged: their numbers, the frames that differ, and the marks
// that tell the game something.
class ContactSheet {
 public:
  ContactSheet();

  void Add(const DrawnPack::Sheet& sheet, const DrawnPack::Pictures& pictures);
  const draw::Picture& Page() const { return page_; }

 private:
  void Write(Point pen, const std::string& text, draw::Colour colour);
  void Enlarge(const draw::Picture& drawing, Point corner);
  void DrawMarks(const Seb& film, int frame, Point origin);
  void StartRow(int height);

  std::unique_ptr<host::TypefaceLibrary> typefaces_ = host::OpenSystemTypefaces();
  std::shared_ptr<host::Typeface> font_ = typefaces_->Load("default");
  draw::Picture page_;
  Point pen_;
  int rowHeight_ = 0;
};

}  // namespace brothwick::gallery
