/*
 * Lays out titled groups of enlarged frames on a page that grows downwards. Both forms of Add end
 * in Show, which measures the group, lets MakeRoom find a place for it and then draws at the pen.
 * MakeRoom must come before any drawing, as it may move the pen and paints the paper. The page,
 * the pen and the height of the current row carry over from one group to the next.
 */
#include "tools/gallery/ContactSheet.h"

#include <algorithm>

namespace brothwick::gallery {
namespace {

constexpr int kScale = 3, kGap = 8, kLine = 14, kWidth = 1560;
constexpr int kLetterWidth = 7;
constexpr draw::Colour kPaper = 0xFFC9D2BE, kText = 0xFF2B1A2B, kMark = 0xFFE0109A;

std::string Title(int number, const std::string& name) {
  return std::to_string(number) + " " + name;
}

}  // namespace

void ContactSheet::Add(const DrawnPack::Sheet& sheet, const DrawnPack::Pictures& pictures) {
  std::vector<Frame> frames;
  for (int i = 0; i < sheet.film.GetMaxFrame(); i++) {
    Frame frame = Draw(sheet, i, pictures);
    const auto looksLikeIt = [&](const Frame& seen) { return seen.drawing == frame.drawing; };
    // Frames that look alike appear once, under the number of the first. Their marks are not
    // compared.
    if (std::ranges::none_of(frames, looksLikeIt)) frames.push_back(std::move(frame));
  }
  Show(Title(sheet.number, sheet.name), frames);
}

void ContactSheet::Add(const DrawnPack::NamedPicture& picture,
                       const DrawnPack::Pictures& pictures) {
  Show(Title(picture.number, picture.name), {{"", pictures.at(picture.number), {}}});
}

ContactSheet::Frame ContactSheet::Draw(const DrawnPack::Sheet& sheet, int frame,
                                       const DrawnPack::Pictures& pictures) {
  Frame result{std::to_string(frame), DrawFrame(sheet.film, frame, pictures), {}};
  for (int layer = 0; layer < sheet.film.GetLayersNum(); layer++) {
    const auto sprite = sheet.film.GetSprite(frame, layer);
    // Ids from TEXID_LINE on are no marks and are left out here.
    if (!sprite || sprite->texId >= TEXID_LINE) continue;
    result.marks.push_back({{sprite->x, sprite->y}, sprite->texId});
  }
  return result;
}

// The title, and below it the frames side by side, in as many lines as they take.
void ContactSheet::Show(const std::string& title, const std::vector<Frame>& frames) {
  Rect room;
  // All frames share one room, so the origin lies at the same spot in each and they can be
  // compared.
  for (const Frame& frame : frames) room = draw::Union(room, frame.drawing.Bounds());
  // A room 20 wide takes max(60, 28) + 8 = 68, so (1560 - 8) / 68 = 22 frames fit in a line, and
  // 30 frames need (30 + 21) / 22 = 2 lines. The four letters leave space for the frame's number
  // above a narrow drawing.
  const int width = std::max(room.Width * kScale, 4 * kLetterWidth) + kGap;
  const int height = room.Height * kScale + kLine + kGap;
  const int count = static_cast<int>(frames.size());
  const int perLine = std::clamp((kWidth - kGap) / width, 1, count);
  const int lines = (count + perLine - 1) / perLine;
  // A long title widens the group, so that the next one does not begin on top of it.
  const int total = std::max<int>(perLine * width, title.size() * kLetterWidth) + kGap;

  MakeRoom(total, kLine + lines * height);
  letters_.Write(page_, pen_, title, kText);
  for (int i = 0; i < count; i++) {
    Show(frames[i], pen_ + Point{i % perLine * width, kLine + i / perLine * height}, room);
  }
  pen_.X += total;
}

void ContactSheet::Show(const Frame& frame, Point corner, const Rect& room) {
  letters_.Write(page_, corner, frame.title, kText);
  const Point scale{kScale, kScale};
  // Where the drawing's own 0,0 falls. Taking off the room's corner puts its upper left just below
  // the title: with a room from X -10 and a corner at 8 the origin is at 38, and pixel -10 lands
  // at 38 - 30 = 8.
  const Point origin = corner + Point{0, kLine} - Point{room.X, room.Y} * scale;
  frame.drawing.Enlarged(kScale).ForEach(
      [&](Point p, draw::Colour colour) { page_.Mix(origin + p, colour); });
  // Marks come after the drawing so that it does not cover them.
  for (const Mark& mark : frame.marks) {
    const Point place = origin + mark.place * scale;
    for (int i = -4; i <= 4; i++) {
      page_.Set(place + Point{i, 0}, kMark);
      page_.Set(place + Point{0, i}, kMark);
    }
    letters_.Write(page_, place + Point{3, 0}, std::to_string(mark.number), kMark);
  }
}

// Moves the pen to the next row where the rest of this one is too narrow.
void ContactSheet::MakeRoom(int width, int height) {
  // An X of 0 means that nothing has been placed yet; later the pen stands at kGap or beyond.
  if (pen_.X == 0 || pen_.X + width > kWidth) {
    pen_ = {kGap, page_.Bounds().Bottom()};
    rowHeight_ = 0;
  }
  if (height <= rowHeight_) return;
  // Adds just the missing strip: a row 100 high that needs 130 gets 30 more. This works because
  // the current row is the lowest on the page.
  const Rect added{0, page_.Bounds().Bottom(), kWidth, height - rowHeight_};
  page_.KeepFree(added);
  for (int i = 0; i < added.Width * added.Height; i++) {
    page_.Set({i % added.Width, added.Y + i / added.Width}, kPaper);
  }
  rowHeight_ = height;
}

}  // namespace brothwick::gallery
