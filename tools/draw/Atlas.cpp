/*
 * Lays drawings out on pages of up to 256 pixels each way and gives larger ones a page to
 * themselves. Add hands back a ticket, the index that drawings_, names_ and places_ share. Arrange
 * takes the tickets by height, puts each drawing on a page and fills places_, so Find has an
 * answer from then on. All of it leans on Unify: variants with equal bounds can lie at the same
 * corner of their pages.
 */
#include "tools/draw/Atlas.h"

#include <algorithm>
#include <numeric>

namespace brothwick::draw {
namespace {

constexpr int kPageSize = 256;
constexpr int kGap = 1;  // so that no neighbour shows when the game scales

// Shifts by the corner of the drawing's bounds, which may lie below zero: bounds that start at
// (-5,-20) and go to corner (33,0) move by (38,20).
void Copy(const Picture& drawing, Point corner, Picture& page) {
  page.KeepFree({0, 0, corner.X + drawing.Bounds().Width, corner.Y + drawing.Bounds().Height});
  const Point offset = corner - Point{drawing.Bounds().X, drawing.Bounds().Y};
  drawing.ForEach([&](Point p, Colour colour) { page.Set(offset + p, colour); });
}

}  // namespace

// Shelves one below the other, each as high as the first drawing on it.
struct Atlas::Page {
  Page(PictureFile empty, bool shared) : file(std::move(empty)), isShared(shared) {}

  // Changes the page as well as asking: if the row is full, it opens a new shelf. At x 200 a width
  // of 60 would end at 260, so x goes back to 0 below. Put relies on this and must follow for the
  // same drawing.
  bool Fits(const Rect& size) {
    if (x_ + size.Width > kPageSize) {
      y_ += shelf_ + kGap;
      x_ = shelf_ = 0;
    }
    return y_ + size.Height <= kPageSize;
  }

  Point Put(const Variants& drawing) {
    const Point corner{x_, y_};
    for (size_t i = 0; i < file.variants.size(); i++) Copy(drawing[i], corner, file.variants[i]);
    x_ += drawing[0].Bounds().Width + kGap;
    shelf_ = std::max(shelf_, drawing[0].Bounds().Height);
    return corner;
  }

  PictureFile file;
  bool isShared;

 private:
  int x_ = 0, y_ = 0, shelf_ = 0;
};

Variants Unify(Variants drawing) {
  Rect room;
  for (const Picture& variant : drawing) room = Union(room, variant.Bounds());
  for (Picture& variant : drawing) variant.KeepFree(room);
  const bool alike = std::all_of(drawing.begin(), drawing.end(),
                                 [&](const Picture& variant) { return variant == drawing[0]; });
  if (alike) drawing.resize(1);
  return drawing;
}

Atlas::Ticket Atlas::Add(Variants drawing, const std::string& name) {
  // Unified before the search, because the stored drawings are too; otherwise an equal one could
  // be missed.
  drawing = Unify(std::move(drawing));
  for (Ticket ticket = 0; ticket < drawings_.size(); ticket++) {
    if (names_[ticket] == name && drawings_[ticket] == drawing) return ticket;
  }
  drawings_.push_back(std::move(drawing));
  names_.push_back(name);
  return drawings_.size() - 1;
}

std::vector<PictureFile> Atlas::Arrange(int firstNumber) {
  // The highest first, which wastes least; equal ones stay in the order of the sheets.
  std::vector<Ticket> order(drawings_.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(), [&](Ticket a, Ticket b) {
    return drawings_[a][0].Bounds().Height > drawings_[b][0].Bounds().Height;
  });

  std::vector<Page> pages;
  places_.resize(drawings_.size());
  for (const Ticket ticket : order) {
    const Variants& drawing = drawings_[ticket];
    const Rect& bounds = drawing[0].Bounds();
    const bool large = bounds.Width >= kPageSize || bounds.Height >= kPageSize;
    const bool shares = !large && names_[ticket].empty();
    const std::string name = names_[ticket].empty() ? kPageName : names_[ticket];
    // The number of variants must agree, since Put copies variant by variant. A drawing that looks
    // alike in all of them thus shares a page with others of that kind.
    auto page = std::find_if(pages.begin(), pages.end(), [&](Page& candidate) {
      return shares && candidate.isShared && candidate.file.variants.size() == drawing.size() &&
             candidate.Fits(bounds);
    });
    if (page == pages.end()) {
      const int number = firstNumber + static_cast<int>(pages.size());
      pages.emplace_back(
          PictureFile{number, name + std::to_string(number), Variants(drawing.size())}, shares);
      // Adding may move the pages in memory, so the iterator is fetched anew. A fresh page needs
      // no Fits, as its first drawing goes to 0,0.
      page = pages.end() - 1;
    }
    const Point corner = page->Put(drawing);
    places_[ticket] = {
        page->file.number, {corner.X, corner.Y, bounds.Width, bounds.Height}, {bounds.X, bounds.Y}};
  }

  std::vector<PictureFile> files;
  for (Page& page : pages) files.push_back(std::move(page.file));
  return files;
}

}  // namespace brothwick::draw
