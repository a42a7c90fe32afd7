#pragma once

#include <string>
#include <vector>

#include "tools/draw/Lettering.h"
#include "tools/gallery/DrawnPack.h"

namespace brothwick::gallery {

// A page with all sheets of a pack, enlarged: their numbers, the frames that differ, and the marks
// that tell the game something. Pictures that tables name stand below them.
class ContactSheet {
 public:
  void Add(const DrawnPack::Sheet& sheet, const DrawnPack::Pictures& pictures);
  void Add(const DrawnPack::NamedPicture& picture, const DrawnPack::Pictures& pictures);

  const draw::Picture& Page() const { return page_; }

 private:
  struct Mark {
    Point place;
    int number;
  };
  struct Frame {
    std::string title;
    draw::Picture drawing;
    std::vector<Mark> marks;
  };

  static Frame Draw(const DrawnPack::Sheet& sheet, int frame, const DrawnPack::Pictures& pictures);
  void Show(const std::string& title, const std::vector<Frame>& frames);
  void Show(const Frame& frame, Point corner, const Rect& room);
  void MakeRoom(int width, int height);

  const draw::Lettering letters_;
  draw::Picture page_;
  Point pen_;
  int rowHeight_ = 0;
};

}  // namespace brothwick::gallery
