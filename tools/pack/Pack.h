#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/pack/Archive.h"

namespace brothwick::pack {

// One pack on its way from its sources into the game. A file of a kind that has a text form is
// turned into what the game reads, everything else goes in as it is.
class Pack {
 public:
  // Adds all files of a folder; those of its sub-folders keep the sub-folder in their name.
  void AddFolder(const std::filesystem::path& folder);

  // Reads everything the way the game will. Gives all that is wrong with the sources, each mistake
  // with its place.
  std::vector<std::string> Check() const;

  const Entries& GetEntries() const { return entries_; }
  std::string GetSource(const String& entry) const { return sources_.at(entry).string(); }
  ByteArray ToArchive() const { return MakeArchive(entries_); }

 private:
  void AddFile(const std::filesystem::path& file, const String& name);
  void AddEntry(const String& name, ByteArray data, const std::filesystem::path& source);

  Entries entries_;
  std::map<String, std::filesystem::path> sources_;  // of each entry
  std::vector<std::string> mistakes_;                // in texts that could not be turned
};

}  // namespace brothwick::pack
