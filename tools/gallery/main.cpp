#include <iostream>

#include "framework/io/Encrypter.h"
#include "game/records/RecordKey.h"
#include "host/silent/SilentHost.h"
#include "tools/draw/PackFolder.h"
#include "tools/gallery/ContactSheet.h"

namespace {

using namespace brothwick;
using namespace brothwick::gallery;

// The sheets of people and shops are cut from whatever picture the game puts in; here one stands in
// for each kind.
struct StandIn {
  // The pack whose sheets need the picture.
  const char* user;
  int sheet;  // or any
  // The id by which the layers of those sheets ask for it.
  int kind;
  // The pack that lends the picture, and below it the number the picture has there.
  const char* pack;
  int picture;
};
constexpr int kAny = -1;
// The order matters: PicturesFor goes from top to bottom and a later line replaces an earlier one
// of the same kind. Sheet 0 of "clerk" first gets head 30 for kind 1 and then head 40, while its
// other sheets keep head 30. So a line for one sheet belongs below the one for any.
constexpr StandIn kStandIns[] = {
    {"body", kAny, 0, "body", 0},
    {"body", kAny, 1, "head", 0},
    {"body", kAny, 2, "arm", 0},
    {"body", kAny, 3, "game", 17},
    {"body", kAny, 4, "bowl", 10},
    {"body", kAny, 5, "body", 200},
    {"body", kAny, 6, "body", 201},
    {"head", kAny, 1, "head", 0},
    {"clerk", kAny, 0, "clerk", 30},
    {"clerk", kAny, 1, "head", 30},
    {"clerk", kAny, 2, "clerk_arm", 30},
    {"clerk", kAny, 3, "clerk", 200},
    {"clerk", kAny, 4, "clerk", 201},
    {"clerk", kAny, 5, "clerk", 202},
    {"clerk", kAny, 6, "clerk", 203},
    {"clerk", kAny, 7, "clerk", 204},
    {"clerk", kAny, 8, "clerk", 205},
    {"clerk", kAny, 9, "clerk", 206},
    {"clerk", kAny, 10, "clerk", 207},
    {"clerk", kAny, 11, "clerk", 208},
    {"clerk", kAny, 12, "clerk", 209},
    {"clerk", kAny, 13, "clerk", 210},
    {"clerk", kAny, 14, "clerk", 211},
    {"clerk", 0, 1, "head", 40},
    {"bowl", 0, 2, "bowl", 104},
    {"soup_material", kAny, 0, "soup_material", 0},
    {"store_parts", 0, 0, "store_parts", 30},
    {"store_parts", 1, 0, "store_parts", 10},
    {"store_parts", 2, 0, "store_parts", 3},
    {"store_parts", 4, 0, "store_parts", 20},
    {"store_parts", 5, 1, "store_parts", 40},
    {"store_parts", 6, 0, "store_parts", 50},
    {"store_parts", 6, 1, "store_parts", 40},
    {"store_parts", 7, 0, "store_parts", 50},
};

// All packs of a folder, each read once.
class PackShelf {
 public:
  explicit PackShelf(std::filesystem::path folder) : folder_(std::move(folder)) {}

  // The reference stays valid when more packs are read, since a std::map does not move its
  // entries. Show counts on this: it holds one pack while PicturesFor loads others.
  const DrawnPack& Get(const std::string& name) {
    const auto found = packs_.find(name);
    return found != packs_.end() ? found->second
                                 : packs_.emplace(name, DrawnPack(folder_, name)).first->second;
  }

  DrawnPack::Pictures PicturesFor(const std::string& name, int sheet) {
    DrawnPack::Pictures pictures = Get(name).AllPictures();
    for (const StandIn& standIn : kStandIns) {
      if (standIn.user != name || (standIn.sheet != kAny && standIn.sheet != sheet)) continue;
      // May read a further pack, even one that was not asked for: the sheets of "body" also need
      // head, arm, game and bowl in the folder, and ReadPack throws if one is not there.
      const DrawnPack::Pictures& others = Get(standIn.pack).AllPictures();
      const auto found = others.find(standIn.picture);
      if (found != others.end()) pictures[standIn.kind] = found->second;
    }
    return pictures;
  }

 private:
  const std::filesystem::path folder_;
  std::map<std::string, DrawnPack> packs_;
};

void Show(PackShelf& shelf, const std::string& name, draw::OutputFolder& output) {
  const DrawnPack& pack = shelf.Get(name);
  // A pack with nothing to show gets no file.
  if (pack.Sheets().empty() && pack.NamedPictures().empty()) return;
  ContactSheet page;
  for (const DrawnPack::Sheet& sheet : pack.Sheets()) {
    page.Add(sheet, shelf.PicturesFor(name, sheet.number));
  }
  for (const DrawnPack::NamedPicture& picture : pack.NamedPictures()) {
    page.Add(picture, pack.AllPictures());
  }
  output.WritePng(name + ".png", page.Page());
}

void ShowLooks(const std::filesystem::path& folder, const std::string& name,
               draw::OutputFolder& output) {
  const std::vector<std::string>& looks = draw::FindLooks(name).names;
  for (size_t look = 0; look < looks.size(); look++) {
    // Read past the shelf, which knows packs by name alone and holds them in their first look.
    const DrawnPack pack(folder, name, look);
    ContactSheet page;
    for (const DrawnPack::Sheet& sheet : pack.Sheets()) page.Add(sheet, pack.AllPictures());
    output.WritePng(name + "_" + looks[look] + ".png", page.Page());
  }
}

}  // namespace

// Writes a picture of all sheets of each pack: gallery DATA OUTPUT [PACK…].
int main(int count, char** words) {
  if (count < 3) {
    std::cerr << "usage: gallery DATA OUTPUT [PACK…]\n";
    return 2;
  }
  try {
    // Packs ask it for the player's language.
    const host::SilentHost host({.dataFolder = words[2], .silent = true});
    const std::filesystem::path folder = words[1];
    // Empty if no pack is named, and then the .dat files of the folder are taken instead.
    std::vector<std::string> names(words + 3, words + count);
    if (names.empty()) {
      for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".dat") names.push_back(entry.path().stem());
      }
    }
    // Must come before the first pack is read, because ReadPack deciphers with this key.
    Encrypter::SetEncryptionKey(kRecordKey);
    draw::OutputFolder output(words[2]);
    PackShelf shelf(folder);
    for (const std::string& name : names) {
      // A pack for which FindLooks gives no names has one appearance and goes the plain way.
      if (draw::FindLooks(name).names.empty()) {
        Show(shelf, name, output);
      } else {
        ShowLooks(folder, name, output);
      }
    }
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
