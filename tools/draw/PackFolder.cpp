/*
 * Draws a whole pack and writes its pictures, areas, sheets and lists. The looks decide what the
 * variants stand for: named looks each get a picture list of their own, while other packs vary by
 * language and have one list. The editions, the variants drawn from them and, with named looks,
 * the lists all run in the same order, so one index serves for them all. WritePicture adds to the
 * lists as it goes, which is why they are written late.
 */
#include "tools/draw/PackFolder.h"

#include <algorithm>

namespace brothwick::draw {
namespace {

// Name and picture list belong together by position, so a new look needs an entry in both, at the
// same place.
const std::vector<Looks> kLooks{
    {"season",
     "season",
     {"spring", "summer", "autumn", "winter"},
     {"img_0.inf", "img_1.inf", "img_2.inf", "img_3.inf"},
     {"seb.inf"}},
    {"event",
     "mood",
     {"happy", "sad", "laboratory", "help", "tasting", "cup", "grade", "rival", "memory"},
     {"img_00.inf", "img_01.inf", "img_02.inf", "img_03.inf", "img_04.inf", "img_05.inf",
      "img_06.inf", "img_07.inf", "img_08.inf"},
     {"seb_00.inf", "seb_01.inf", "seb_02.inf", "seb_03.inf", "seb_04.inf", "seb_05.inf",
      "seb_06.inf", "seb_07.inf", "seb_08.inf"}},
};
const Looks kOneLook{"", "", {}, {"img.inf"}, {"seb.inf"}};

Editions MakeEditions(const Sketchbook& book, const Looks& looks, const Line& line) {
  Editions editions;
  // The reference it returns points into the growing vector and holds until the next call.
  const auto add = [&](const std::string& language) -> Scope& {
    Scope& edition = editions.emplace_back(book.Colours());
    edition.Bind("season=spring", line);
    edition.Bind("language=" + language, line);
    return edition;
  };
  // The look is bound last, after the season that add sets for all.
  for (const std::string& name : looks.names) add("ja").Bind(looks.role + "=" + name, line);
  if (looks.names.empty()) {
    for (const std::string& language : book.GetLanguages()) add(language);
  }
  return editions;
}

// Width and height as 32 bits, then a byte for each pixel: 1 where something is drawn.
std::string AreaFile(const Picture& picture) {
  const Rect& bounds = picture.Bounds();
  std::string bytes;
  for (const int size : {bounds.Width, bounds.Height}) {
    // The highest byte comes first: a width of 60 is written as 0, 0, 0, 60.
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

const Looks& FindLooks(const std::string& pack) {
  const auto found = std::ranges::find(kLooks, pack, &Looks::pack);
  return found == kLooks.end() ? kOneLook : *found;
}

// An unknown name makes at() throw. The editions are built from looks_ and source_, so both must
// be declared before editions_ in the class.
PackFolder::PackFolder(const Sketchbook& book, const std::string& name,
                       const std::filesystem::path& folder)
    : book_(book),
      source_(book.Packs().at(name)),
      looks_(FindLooks(name)),
      editions_(MakeEditions(book, looks_, source_.head)),
      folder_(folder),
      pictureLists_(looks_.pictureLists.size()) {}

// Pictures and sheets come before the lists, because both add lines to them. RemoveOthers comes
// last, when all files of this run are known.
void PackFolder::Draw() {
  const Painter painter(book_);
  for (const PackSource::Entry& entry : source_.pictures) {
    Variants variants;
    for (const Scope& edition : editions_)
      variants.push_back(painter.Follow(entry.recipe, edition));
    WritePicture({entry.number, entry.name, Unify(std::move(variants))});
  }
  // Areas are drawn for the first edition alone.
  for (const PackSource::Entry& entry : source_.areas) {
    folder_.Write(entry.name + ".bin", AreaFile(painter.Follow(entry.recipe, editions_[0])));
  }
  DrawSheets();
  for (size_t i = 0; i < pictureLists_.size(); i++) {
    folder_.Write(looks_.pictureLists[i], pictureLists_[i]);
  }
  folder_.RemoveOthers();
}

void PackFolder::DrawSheets() {
  Atlas atlas;
  std::vector<std::pair<std::string, Film>> films;
  std::string list;
  for (const PackSource::Entry& sheet : source_.sheets) {
    // A copy, so that taking words from it leaves the recipe's first step whole for Read.
    Line first = sheet.recipe.steps.front();
    if (first.TakeIf("mirrored")) {  // the film of another sheet, turned over by the game
      list += ListLine(sheet.number, first.Take("the other sheet's name") + ".seb,u");
      continue;
    }
    films.emplace_back(sheet.name, Film(book_, atlas)).second.Read(sheet.recipe, editions_);
    list += ListLine(sheet.number, sheet.name + ".seb");
  }

  // Pages are numbered after the pack's own pictures: with firstPage 10 and pictures up to 14,
  // they begin at 15.
  int firstFree = source_.firstPage;
  for (const PackSource::Entry& picture : source_.pictures) {
    firstFree = std::max(firstFree, picture.number + 1);
  }
  // All films must have been read by now, as Arrange places what they added, and Frames looks the
  // places up.
  for (const PictureFile& page : atlas.Arrange(firstFree)) WritePicture(page);
  for (const auto& [name, film] : films) folder_.Write(name + ".sheet", SheetText(film.Frames()));
  for (const std::string& name : looks_.sheetLists) folder_.Write(name, list);
}

// Without named looks, the first variant goes into the folder itself, the second into
// English.lproj and later ones into a folder named after their language. With them, variants lie
// side by side: picture 7, "tree", gives "tree_winter.png" and the line for it in the winter list.
// If all look alike, there is one file, and each list names it.
void PackFolder::WritePicture(const PictureFile& picture) {
  const std::string name = picture.name + ".png";
  const bool varies = picture.variants.size() > 1, hasLooks = !looks_.names.empty();
  if (!hasLooks || !varies) folder_.WritePng(name, picture.variants[0]);
  if (!hasLooks && varies) folder_.WritePng("English.lproj/" + name, picture.variants[1]);
  for (size_t i = 2; !hasLooks && i < picture.variants.size(); i++) {
    // A language that looks just like the second variant gets no file of its own.
    const bool isEnglish = picture.variants[i] == picture.variants[1];
    if (!isEnglish) folder_.WritePng(book_.GetLanguages()[i] + "/" + name, picture.variants[i]);
  }
  for (size_t i = 0; i < pictureLists_.size(); i++) {
    std::string file = name;
    if (hasLooks && varies) {
      file = picture.name + "_" + looks_.names[i] + ".png";
      folder_.WritePng(file, picture.variants[i]);
    }
    pictureLists_[i] += ListLine(picture.number, file);
  }
}

}  // namespace brothwick::draw
