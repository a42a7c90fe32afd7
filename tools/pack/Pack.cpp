#include "tools/pack/Pack.h"

#include <fstream>
#include <iterator>
#include <set>

#include "framework/io/ResourceLine.h"
#include "framework/io/Seb.h"
#include "host/Mixer.h"
#include "host/Picture.h"
#include "runtime/util/StringUtil.h"
#include "tools/draw/Line.h"
#include "tools/pack/Sheet.h"

namespace brothwick::pack {

namespace fs = std::filesystem;

// What a list may hold, known by the beginning of its name.
struct Pack::ListKind {
  StringView name;
  std::vector<StringView> options;
  void (*read)(const ByteArray& file);  // throws when the game could not use the file
  bool isComplete;                      // every file must be there
};

namespace {

void ReadPicture(const ByteArray& file) {
  if (!host::DecodePicture(file.Span())) throw FormatException(u"a PNG or JPEG file is expected");
}

void ReadSound(const ByteArray& file) {
  if (!host::Mixer().Load(file.Span())) {
    throw FormatException(u"an Ogg Vorbis file of 44100 samples a second is expected");
  }
}

const Pack::ListKind kListKinds[] = {
    {u"img", {u"pt", u"bi"}, ReadPicture, true},
    {u"seb", {u"u", u"v"}, [](const ByteArray& file) { Seb sheet(file); }, true},
    {u"snd", {}, ReadSound, false},  // a sound that is still to be made is silence
};

ByteArray ReadFile(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
  return ByteArray(std::span(bytes));
}

void CheckLine(const ResourceLine& line, const Pack::ListKind& kind, const Entries& entries) {
  for (const String& option : line.options) {
    if (std::ranges::find(kind.options, option) == kind.options.end()) {
      throw FormatException(u"there is no option '" + option + u"' here");
    }
  }
  const auto file = entries.find(line.file);
  if (file == entries.end()) {
    if (kind.isComplete) throw IOException(line.file + u" is not in the pack");
    return;
  }
  try {
    kind.read(file->second);
  } catch (const std::exception& error) {
    throw FormatException(line.file + u": " + MessageOf(error));
  }
}

}  // namespace

void Pack::AddFolder(const fs::path& folder) {
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    try {
      AddFile(entry.path(), FromUtf8(fs::relative(entry.path(), folder).generic_string()));
    } catch (const draw::SourceError& mistake) {
      mistakes_.push_back(mistake.what());
    }
  }
}

void Pack::AddFile(const fs::path& file, const String& name) {
  String entry = name;
  if (file.extension() == ".sheet") {
    std::ifstream text(file);
    entry.replace(entry.rfind(u'.'), String::npos, u".seb");
    entries_[entry] = MakeSheet(file.string(), text);
  } else {
    entries_[entry] = ReadFile(file);
  }
  sources_[entry] = file;
}

std::vector<std::string> Pack::Check() const {
  std::vector<std::string> mistakes = mistakes_;
  for (const auto& [name, data] : entries_) {
    if (!name.ends_with(u".inf")) continue;
    for (const ListKind& kind : kListKinds) {
      if (name.starts_with(kind.name)) CheckList(name, kind, mistakes);
    }
  }
  return mistakes;
}

void Pack::CheckList(const String& list, const ListKind& kind,
                     std::vector<std::string>& mistakes) const {
  ByteArrayInputStream in(entries_.at(list).Span());
  std::set<int> numbers;
  int lineNumber = 0;
  for (const String& text : StringUtil::LoadStringArray(in)) {
    lineNumber++;
    if (StringUtil::Trim(text).empty()) continue;
    try {
      const ResourceLine line(text);
      CheckLine(line, kind, entries_);
      if (!numbers.insert(line.number).second) {
        throw FormatException(u"this number has a file already");
      }
    } catch (const std::exception& error) {
      mistakes.push_back(sources_.at(list).string() + ":" + std::to_string(lineNumber) + ": " +
                         ToUtf8(MessageOf(error)));
    }
  }
}

}  // namespace brothwick::pack
