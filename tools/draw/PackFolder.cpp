#include "tools/draw/PackFolder.h"

#include <algorithm>

namespace brothwick::draw {
namespace {

const std::vector<std::string> kSeasons{"spring", "summer", "autumn", "winter"};

Editions MakeEditions(const Palette& palette, bool seasons, const Line& line) {
  Editions editions;
  const auto add = [&](const std::string& season, const std::string& language) {
    Scope& edition = editions.emplace_back(palette);
    edition.Bind("season=" + season, line);
    edition.Bind("language=" + language, line);
  };
  if (seasons) {
    for (const std::string& season : kSeasons) add(season, "ja");
  } else {
    for (const std::string language : {"ja", "en"}) add(kSeasons[0], language);
  }
  return editions;
}

// Width and height as 32 bits, then a byte for each pixel: 1 where something is drawn.
std::string AreaFile(const Picture& picture) {
  const Rect& bounds = picture.Bounds();
  std::string bytes;
  for (const int size : {bounds.Width, bounds.Height}) {
    for (const int shift : {24, 16, 8, 0}) bytes += static_cast<char>(size >> shift);
  }
  const size_t pixels = bytes.size();
  bytes.resize(pixels + static_cast<size_t>(bounds.Width) * bounds.Height);
  picture.ForEach([&](Point p, Colour) {
    bytes[pixels + static_cast<size_t>(p.Y - bounds.Y) * bounds.Width + (p.X - bounds.X)] = 1;
  });
  return bytes;
}

std::string ListLine(int number, const std::string& file) {
  return std::to_string(number) + '\t' + file + '\n';
}

}  // namespace

PackFolder::PackFolder(const Sketchbook& book, const std::string& name,
                       const std::filesystem::path& folder)
    : book_(book),
      source_(book.Packs().at(name)),
      seasons_(name == "season"),
      editions_(MakeEditions(book.Colours(), seasons_, source_.head)),
      folder_(folder),
      pictureLists_(seasons_ ? kSeasons.size() : 1) {}

void PackFolder::Draw() {
  const Painter painter(book_);
  for (const PackSource::Entry& entry : source_.pictures) {
    Variants variants;
    for (const Scope& edition : editions_)
      variants.push_back(painter.Follow(entry.recipe, edition));
    WritePicture({entry.number, entry.name, Unify(std::move(variants))});
  }
  for (const PackSource::Entry& entry : source_.areas) {
    folder_.Write(entry.name + ".bin", AreaFile(painter.Follow(entry.recipe, editions_[0])));
  }
  DrawSheets();
  for (size_t i = 0; i < pictureLists_.size(); i++) {
    folder_.Write(seasons_ ? "img_" + std::to_string(i) + ".inf" : "img.inf", pictureLists_[i]);
  }
  folder_.RemoveOthers();
}

void PackFolder::DrawSheets() {
  Atlas atlas;
  std::vector<std::pair<std::string, Film>> films;
  std::string list;
  for (const PackSource::Entry& sheet : source_.sheets) {
    Line first = sheet.recipe.steps.front();
    if (first.TakeIf("mirrored")) {  // the film of another sheet, turned over by the game
      list += ListLine(sheet.number, first.Take("the other sheet's name") + ".seb,u");
      continue;
    }
    films.emplace_back(sheet.name, Film(book_, atlas)).second.Read(sheet.recipe, editions_);
    list += ListLine(sheet.number, sheet.name + ".seb");
  }

  int firstFree = source_.firstPage;
  for (const PackSource::Entry& picture : source_.pictures) {
    firstFree = std::max(firstFree, picture.number + 1);
  }
  for (const PictureFile& page : atlas.Arrange(firstFree)) WritePicture(page);
  for (const auto& [name, film] : films) folder_.Write(name + ".sheet", SheetText(film.Frames()));
  folder_.Write("seb.inf", list);
}

void PackFolder::WritePicture(const PictureFile& picture) {
  const std::string name = picture.name + ".png";
  const bool varies = picture.variants.size() > 1;
  if (!seasons_ || !varies) folder_.WritePng(name, picture.variants[0]);
  if (!seasons_ && varies) folder_.WritePng("English.lproj/" + name, picture.variants[1]);
  for (size_t i = 0; i < pictureLists_.size(); i++) {
    std::string file = name;
    if (seasons_ && varies) {
      file = picture.name + "_" + kSeasons[i] + ".png";
      folder_.WritePng(file, picture.variants[i]);
    }
    pictureLists_[i] += ListLine(picture.number, file);
  }
}

}  // namespace brothwick::draw
