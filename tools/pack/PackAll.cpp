/*
 * Builds the packs from their sources and writes those without mistakes into the output folder.
 * The packs are set up by name first, then filled from the content folders, the folder of packs
 * and the drawn files, in this order. The texts in "xls" give the records against which the
 * language files are checked. Each pack then goes through Check, ToArchive and, but for the plain
 * one, the Encrypter. Mistakes are gathered over all packs, while a folder with an unknown pack
 * name throws and ends the run at once.
 */
#include "tools/pack/PackAll.h"

#include <fstream>
#include <map>
#include <utility>

#include "framework/io/Encrypter.h"
#include "game/drawing/ResourcePacks.h"
#include "game/records/RecordKey.h"
#include "tools/draw/OutputFolder.h"
#include "tools/pack/LanguageFile.h"
#include "tools/pack/Pack.h"
#include "tools/pack/TextList.h"

namespace brothwick::pack {
namespace {

namespace fs = std::filesystem;

// The packs that have no number.
constexpr StringView kOtherPacks[] = {u"load",    u"system", u"mivralib", u"billing",
                                      u"connect", u"friend", u"language", u"lineup_layout"};

// Read before the game has set its key, so it stays plain.
constexpr StringView kPlainPack = u"mivralib";

// Sources lie in folders with names for people.
constexpr std::pair<const char*, StringView> kContentFolders[] = {
    {"tables", u"xls"},    {"texts", u"xls"},    {"layouts", u"store_layout"},
    {"maps", u"shop_map"}, {"sounds", u"sound"}, {"languages", u"language"},
};

using Packs = std::map<String, Pack, std::less<>>;

// A folder of pack folders.
void AddPacks(const fs::path& folder, Packs& packs) {
  if (!fs::exists(folder)) return;
  for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
    if (!entry.is_directory()) continue;
    // Looks up without adding, so the names must be in the map before AddPacks is called. Files
    // that lie loose beside the pack folders are passed over above.
    const auto pack = packs.find(FromUtf8(entry.path().filename().string()));
    if (pack == packs.end()) {
      throw std::runtime_error(entry.path().string() + ": the game has no pack of this name");
    }
    pack->second.AddFolder(entry.path());
  }
}

void CheckLanguages(const Pack& pack, const LangPackRecords& texts,
                    std::vector<std::string>& mistakes) {
  for (const auto& [name, data] : pack.GetEntries()) {
    if (!name.ends_with(u".csv")) continue;
    const std::vector<std::string> found = CheckLanguage(pack.GetSource(name), data, texts);
    mistakes.insert(mistakes.end(), found.begin(), found.end());
  }
}

// A word a line is easier to keep than the form that the game reads.
std::string JoinBannedWords(const fs::path& list) {
  std::string joined;
  std::ifstream lines(list);
  // The sign follows each word, the last one as well: the lines "a" and "b" give "a、b、".
  for (std::string word; std::getline(lines, word);) joined += word + "、";
  return joined;
}

}  // namespace

std::vector<std::string> PackAll(const fs::path& content, const fs::path& drawn,
                                 const fs::path& output) {
  Packs packs;  // those without sources are packed, too: the game asks for all of them
  for (const StringView name : kResourcePacks) packs[String(name)];
  for (const StringView name : kOtherPacks) packs[String(name)];
  for (const auto& [folder, pack] : kContentFolders) {
    // Tables and texts both go into "xls", where a later file of the same name replaces the
    // earlier one.
    if (fs::exists(content / folder)) packs[String(pack)].AddFolder(content / folder);
  }
  AddPacks(content / "packs", packs);
  // Comes last, so a drawn file takes the place of an entry with the same name.
  AddPacks(drawn, packs);

  // Needs the complete "xls" pack, and so has to follow the last AddPacks.
  const TextLists texts = ListTexts(packs[u"xls"].GetEntries());
  const LangPackRecords records = ReadTemplate(ByteArray(AsBytes(texts.english)));

  // The key has to be set before the first Encode below.
  Encrypter::SetEncryptionKey(kRecordKey);
  draw::OutputFolder folder(output);
  std::vector<std::string> mistakes;
  for (const auto& [name, pack] : packs) {
    std::vector<std::string> found = pack.Check();
    // The mistakes join the pack's own in found, so one wrong language file keeps the whole pack
    // from being written.
    if (name == u"language") CheckLanguages(pack, records, found);
    mistakes.insert(mistakes.end(), found.begin(), found.end());
    if (!found.empty()) continue;
    ByteArray archive = pack.ToArchive();
    // Encode changes the bytes in place; archive is a fresh array, so the entries of the pack stay
    // as they are.
    if (name != kPlainPack) Encrypter::Encode(archive.Span());
    folder.Write(ToUtf8(name) + ".dat", std::string(archive.begin(), archive.end()));
  }
  folder.Write("banwords.txt", JoinBannedWords(content / "banwords.txt"));
  folder.Write("language_pack_template_ja.txt", texts.japanese);
  folder.Write("language_pack_template_en.txt", texts.english);
  folder.Write("new_language.csv", MakeNewLanguage(records));
  // After a mistake some packs have not been written in this run and would count among the others,
  // so nothing is removed then.
  if (mistakes.empty()) folder.RemoveOthers();
  return mistakes;
}

}  // namespace brothwick::pack
