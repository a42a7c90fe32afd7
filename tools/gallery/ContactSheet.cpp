#include "tools/gallery/ContactSheet.h"

#include <algorithm>
#include <optional>

namespace brothwick::gallery {
namespace {

constexpr int kScale = 3, kGap = 8, kLabel = 14, kWidth = 1560;
constexpr draw::Colour kPaper = 0xFFC9D2BE, kText = 0xFF2B1A2B, kMark = 0xFFE0109A;

}  // namespace

ContactSheet::ContactSheet() { StartRow(0); }

void ContactSheet::StartRow(int height) {
  const Rect row{0, page_.Bounds().Bottom(), kWidth, height + kGap};
  page_.KeepFree(row);
  for (int y = row.Top(); y < row.Bottom(); y++) {
    for (int x = 0; x < kWidth; x++) page_.Set({x, y}, kPaper);
  }
}

void ContactSheet::Write(Point pen, const std::string& text, draw::Colour colour) {
  float x = pen.X;
  for (const char letter : text) {
    const host::Glyph glyph = font_->Draw(letter, {.pixels = 12});
    for (int i = 0; i < glyph.width * glyph.height; i++) {
      const Point p{static_cast<int>(x) + glyph.left + i % glyph.width,
                    pen.Y + glyph.top + i / glyph.width};
      if (glyph.coverage[i] != 0 && page_.Bounds().Contains(p)) {
        page_.Mix(p, (colour & 0xFFFFFF) | static_cast<draw::Colour>(glyph.coverage[i]) << 24);
      }
    }
    x += font_->GetAdvance(letter) * 12;
  }
}

void ContactSheet::Enlarge(const draw::Picture& drawing, Point corner) {
  drawing.Enlarged(kScale).ForEach(
      [&](Point p, draw::Colour colour) { page_.Mix(corner + p, colour); });
}

void ContactSheet::DrawMarks(const Seb& film, int frame, Point origin) {
  for (int layer = 0; layer < film.GetLayersNum(); layer++) {
    const auto sprite = film.GetSprite(frame, layer);
    if (!sprite || sprite->texId >= TEXID_LINE) continue;
    const Point place = origin + Point{sprite->x, sprite->y} * Point{kScale, kScale};
    for (int i = -4; i <= 4; i++) {
      page_.Set(place + Point{i, 0}, kMark);
      page_.Set(place + Point{0, i}, kMark);
    }
    Write(place + Point{3, 0}, std::to_string(sprite->texId), kMark);
  }
}

void ContactSheet::Add(const DrawnPack::Sheet& sheet, const DrawnPack::Pictures& pictures) {
  std::vector<std::pair<int, draw::Picture>> frames;
  for (int frame = 0; frame < sheet.film.GetMaxFrame(); frame++) {
    draw::Picture drawing = DrawFrame(sheet.film, frame, pictures);
    const auto same = [&](const auto& seen) { return seen.second == drawing; };
    if (std::ranges::none_of(frames, same)) frames.emplace_back(frame, std::move(drawing));
  }
  Rect room;
  for (const auto& [frame, drawing] : frames) room = draw::Union(room, drawing.Bounds());

  const Point cell{std::max(room.Width * kScale, 30) + kGap, room.Height * kScale + 2 * kLabel};
  const std::string title = std::to_string(sheet.number) + " " + sheet.name;
  const int width = std::max<int>(cell.X * frames.size(), title.size() * 7) + kGap;
  if (pen_.X > 0 && pen_.X + std::min(width, kWidth) > kWidth) {
    pen_ = {0, page_.Bounds().Bottom()};
    rowHeight_ = 0;
  }
  int height = cell.Y;
  for (int x = pen_.X, i = 0; i < static_cast<int>(frames.size()); i++, x += cell.X) {
    if (x + cell.X > kWidth) {
      x = pen_.X;
      height += cell.Y - kLabel;
    }
  }
  if (height > rowHeight_) {
    StartRow(height - rowHeight_);
    rowHeight_ = height;
  }

  Write(pen_ + Point{4, 2}, title, kText);
  Point corner = pen_ + Point{4, kLabel};
  for (const auto& [frame, drawing] : frames) {
    if (corner.X + cell.X > kWidth) corner = {pen_.X + 4, corner.Y + cell.Y - kLabel};
    const Point origin = corner - Point{room.X, room.Y} * Point{kScale, kScale} + Point{0, kLabel};
    Write(corner, std::to_string(frame), kText);
    Enlarge(drawing, origin);
    DrawMarks(sheet.film, frame, origin);
    corner.X += cell.X;
  }
  pen_.X += width;
}

}  // namespace brothwick::gallery
