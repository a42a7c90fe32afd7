/*
 * Finds, by the name of an entry, the check for the lines of a list. For plain lists the check
 * looks up the whole line in the pack; for numbered ones it parses the line, tests its options and
 * lets the reader of that kind try the file it names. Mistakes come out as exceptions, and a
 * ListMistake also carries the part of the line that is wrong. A check refers to the pack it was
 * made with, so the pack must outlive it.
 */
#include "tools/pack/ListCheck.h"

#include <algorithm>
#include <set>
#include <vector>

#include "framework/io/ResourceLine.h"
#include "framework/io/Seb.h"
#include "host/Mixer.h"
#include "host/Picture.h"

namespace brothwick::pack {
namespace {

// A list of numbered files, known by the beginning of its name.
struct ListKind {
  StringView name;
  std::vector<StringView> options;
  void (*read)(const ByteArray& file);  // throws when the game could not use the file
};

void ReadPicture(const ByteArray& file) {
  if (!host::DecodePicture(file.Span())) throw FormatException(u"a PNG or JPEG file is expected");
}

// Building the Seb is the test; the object itself is not needed.
void ReadSheet(const ByteArray& file) { const Seb sheet(file); }

void ReadSound(const ByteArray& file) {
  if (!host::Mixer().Load(file.Span())) {
    throw FormatException(u"an Ogg Vorbis file of 44100 samples a second is expected");
  }
}

const ListKind kListKinds[] = {
    {u"img", {u"pt", u"bi"}, ReadPicture},
    {u"seb", {u"u", u"v"}, ReadSheet},
    {u"snd", {}, ReadSound},
};

void CheckResource(const ResourceLine& line, const ListKind& kind, const Entries& pack) {
  for (const String& option : line.options) {
    if (std::ranges::find(kind.options, option) == kind.options.end()) {
      throw ListMistake(option, u"there is no option '" + option + u"' here");
    }
  }
  const auto file = pack.find(line.file);
  if (file == pack.end()) throw ListMistake(line.file, line.file + u" is not in the pack");
  try {
    // What the reader throws becomes a ListMistake, so that the mistake points at the file's name
    // in the line.
    kind.read(file->second);
  } catch (const std::exception& error) {
    throw ListMistake(line.file, line.file + u": " + MessageOf(error));
  }
}

}  // namespace

ListCheck FindListCheck(const String& name, const Entries& pack) {
  if (name == u"scr.inf" || name == u"list.inf") {  // tables, maps or layouts, a name a line
    return [&pack](const String& line) {
      if (!pack.contains(line)) throw ListMistake(line, line + u" is not in the pack");
    };
  }
  for (const ListKind& kind : kListKinds) {
    if (!name.starts_with(kind.name) || !name.ends_with(u".inf")) continue;
    // The set of numbers lives in the check and grows with its lines, so each list needs a check
    // of its own.
    return [&pack, &kind, numbers = std::set<int>()](const String& text) mutable {
      const ResourceLine line(text);
      CheckResource(line, kind, pack);
      // Reached only when the file could be read, so a line with a mistake there does not claim
      // its number.
      if (!numbers.insert(line.number).second) {
        throw ListMistake(text, u"this number has a file already");
      }
    };
  }
  return nullptr;
}

}  // namespace brothwick::pack
