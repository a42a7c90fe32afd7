/*
 * Collects the files of a pack as named entries, turns text forms into what the game reads and
 * checks the lists among them. AddFolder walks the sources, AddFile picks the form by the ending
 * of the name, and AddEntry stores the bytes with the path they came from. Mistakes of this stage
 * wait in the pack until Check puts them before its own. Check belongs after the last AddFolder,
 * since a list may name files that came from another folder.
 */
#include "tools/pack/Pack.h"

#include <fstream>
#include <iterator>

#include "runtime/util/StringUtil.h"
#include "tools/draw/Line.h"
#include "tools/pack/ListCheck.h"
#include "tools/pack/Plan.h"
#include "tools/pack/Sheet.h"
#include "tools/pack/Table.h"
#include "tools/pack/Translations.h"

namespace brothwick::pack {
namespace {

namespace fs = std::filesystem;

// Files that people write as text and the game reads in another form.
struct TextForm {
  StringView source, result;  // the ends of their names
  ByteArray (*make)(const std::string& file, std::istream& text);
};

constexpr TextForm kTextForms[] = {
    {u".sheet", u".seb", MakeSheet},     {u".table", u".txt", MakeTable},
    {u".po", u".txt", MakeTranslations}, {u".map", u".txt", MakeMap},
    {u".layout", u".txt", MakeLayout},
};

ByteArray ReadFile(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
  return ByteArray(std::span(bytes));
}

}  // namespace

void Pack::AddFolder(const fs::path& folder) {
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    try {
      // The name is the path below the folder, with "/" on every platform, as in "sub/a.png".
      AddFile(entry.path(), FromUtf8(fs::relative(entry.path(), folder).generic_string()));
    } catch (const draw::SourceError& mistake) {
      // Only this file is left out; the walk goes on, and Check gives the mistake later.
      mistakes_.push_back(mistake.what());
    }
  }
}

void Pack::AddFile(const fs::path& file, const String& name) {
  if (name.ends_with(u".score")) return;  // its sounds are played by tools/compose
  for (const TextForm& form : kTextForms) {
    if (!name.ends_with(form.source)) continue;
    std::ifstream text(file);
    // With the ending cut off, "town.map" leaves the stem "town" and becomes the entry "town.txt".
    const StringView stem = StringView(name).substr(0, name.size() - form.source.size());
    AddEntry(String(stem) + String(form.result), form.make(file.string(), text), file);
    return;
  }
  AddEntry(name, ReadFile(file), file);
}

void Pack::AddEntry(const String& name, ByteArray data, const fs::path& source) {
  // Both maps are set together, since Check and GetSource look up the source by the entry's name.
  // A name that is added again replaces both.
  entries_[name] = std::move(data);
  sources_[name] = source;
}

std::vector<std::string> Pack::Check() const {
  std::vector<std::string> mistakes = mistakes_;
  for (const auto& [name, data] : entries_) {
    // Made anew for each entry, because a check may remember the numbers it has met.
    const ListCheck check = FindListCheck(name, entries_);
    if (!check) continue;
    const std::string source = sources_.at(name).string();
    int number = 0;
    for (const String& line : StringUtil::LoadStringArray(data)) {
      number++;
      // Blank lines are passed over but counted, so the numbers stay those of the source.
      if (StringUtil::Trim(line).empty()) continue;
      const auto report = [&](size_t column, const std::exception& mistake) {
        mistakes.push_back(source + ":" + std::to_string(number) + ":" + std::to_string(column) +
                           ": " + ToUtf8(MessageOf(mistake)));
      };
      try {
        check(line);
      } catch (const ListMistake& mistake) {
        // A part that begins at index 4 gives column 5. This handler must stand first, as the next
        // one would take a ListMistake, too.
        report(line.find(mistake.part) + 1, mistake);
      } catch (const std::exception& mistake) {
        report(1, mistake);
      }
    }
  }
  return mistakes;
}

}  // namespace brothwick::pack
