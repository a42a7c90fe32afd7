#include "framework/text/LanguageTemplate.h"

#include <algorithm>
#include <cctype>
#include <set>
#include <utility>

#include "framework/app/ServerClient.h"
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/text/LangPackRecord.h"
#include "framework/text/LanguagePack.h"
#include "framework/text/TranslationTable.h"
#include "runtime/compat/JLocale.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Of a pack in the archive: the texts that it was made from.
constexpr StringView kJapaneseTemplate = u"language_pack_template_ja.txt";

// Position tags are put back when a pack is loaded.
String RemovePosition(StringView text) {
  constexpr StringView kEnd = u"</po>";
  while (!TakePositionTag(text).empty()) continue;
  while (text.ends_with(kEnd)) text.remove_suffix(kEnd.size());
  return String(text);
}

// The server's translations of the framework's texts: a file of sources and one of translations,
// whose lines begin with the same numbers.
TextMap<String> LoadLibrary() {
  std::map<String, String> sources;
  TextMap<String> library;
  const Vector<ByteArray> files = ServerClient::GetInstance().ConnectLangPackLib();
  if (files.Size() < 2) return library;
  for (const auto& [number, text] : ReadLangPackRows(files[0])) sources[number] = text;
  for (const auto& [number, text] : ReadLangPackRows(files[1])) {
    const auto source = sources.find(number);
    if (source != sources.end()) library.emplace(source->second, text);
  }
  return library;
}

// What a text is without the number at its end: "Level " of "Level 2".
StringView GetStem(StringView text) {
  const size_t last = text.find_last_not_of(u"+-0123456789ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩ");
  return text.substr(0, last + 1);
}

class Maker {
 public:
  explicit Maker(Language::Number language)
      : records_(LoadTemplate(language)),
        info_{.title = language == Language::JAPANESE ? u"日本語" : u"English",
              .author = u"Your Name",
              .code = language == Language::JAPANESE ? u"ja-JP" : u"en-US"},
        suffix_(language == Language::JAPANESE ? u"_ja" : u"") {
    for (auto& [number, record] : records_) {
      for (const String& line : record.from) record.to.AddElement(RemovePosition(line));
    }
  }

  // Goes on with the pack in force, so that its translator need not start again.
  void UsePack(const LanguagePack& pack) {
    info_ = pack.GetInfo();
    suffix_ = u"_" + StringUtil::Replace(info_.code, u"-", u"_");
    for (const auto& [number, translated] : pack.GetRecords()) {
      const auto record = records_.find(number);
      if (record != records_.end() && !translated.to.IsEmpty()) record->second.to = translated.to;
    }
  }

  void UseLibrary(const TextMap<String>& library) {
    for (auto& [number, record] : records_) {
      const auto found =
          record.file == u"lib.language" ? library.find(record.to[0]) : library.end();
      if (found != library.end()) record.to[0] = found->second;
    }
  }

  // A text that repeats an earlier one but for the number at its end becomes a formula.
  void ReferToEarlierTexts() {
    TextMap<int> known;
    for (auto& [number, record] : records_) {
      if (record.from.Size() != 1) continue;
      const StringView text = record.from[0];
      const StringView stem = GetStem(text);
      if (stem.empty()) continue;
      const auto [earlier, isNew] = known.emplace(stem, number);
      if (isNew) continue;
      const size_t cut = records_[earlier->second].from[0].size() - stem.size();
      references_[number] = earlier->second;
      record.to = {MakeFormula(earlier->second, cut, text.substr(stem.size()))};
    }
  }

  // The packs of the device's language, each with the texts that it was made from in its folder.
  void UseInstalledPacks(const JarInflater& archive) {
    std::map<String, Vector<String>> folders;
    for (const String& name : archive.GetFiles()) {
      const size_t end = name.rfind(u'/');
      if (end != String::npos) folders[name.substr(0, end + 1)].AddElement(name);
    }
    for (const auto& [folder, names] : folders) {
      const String name = FindNearest(archive, names);
      const auto source = archive.GetData(folder + String(kJapaneseTemplate));
      if (!name.empty() && source) UseInstalledPack(name, *archive.GetData(name), *source);
    }
  }

  // The records that were taken over, or the others, or all of them.
  String Write(std::optional<bool> takenOver = {}) const {
    String text = WriteHead();
    bool isEmpty = true;
    for (const int number : ListInOrder(records_)) {
      if (takenOver && *takenOver != IsTakenOver(number)) continue;
      String key = FormatRecordNumber(number);
      for (const String& line : records_.at(number).to) {
        text += u'\n' + WriteLangPackRow(std::exchange(key, {}), line);
        isEmpty = false;
      }
    }
    return isEmpty ? String() : text;
  }

  String GetFileName() const {
    String name = String(Config::OUTPUT_CSV_NAME) + suffix_;
    std::erase_if(name, [](char16_t c) { return c > 0x7F || !(std::isalnum(c) || c == u'_'); });
    return name + u".csv";
  }

  void SetVersion(int version) {
    version_ = JInteger::ToString(version / 100) + u'.' +
               StringUtil::FormatString(JInteger::ToString(version % 100), 2, u'0');
  }

 private:
  static String MakeFormula(int number, size_t cut, StringView end) {
    const String earlier = FormatRecordNumber(number);
    const String count = JInteger::ToString(static_cast<int>(cut));
    const String begin = cut > 0 ? u"=MID(" + earlier + u",1,-" + count + u")" : u"=" + earlier;
    return end.empty() && cut == 0 ? begin : begin + u"&'" + String(end) + u"'";
  }

  // A pack for the device's very country, or else one for its language everywhere.
  static String FindNearest(const JarInflater& archive, const Vector<String>& names) {
    const JLocale& locale = JLocale::GetDefault();
    const String exact = StringUtil::ToLowerCase(locale.ToString());
    String nearest;
    for (const String& name : names) {
      if (!name.ends_with(u".csv")) continue;
      const String code = StringUtil::ToLowerCase(
          ReadLanguagePackInfo(ReadLangPackRows(*archive.GetData(name))).code);
      if (code == exact) return name;
      if (nearest.empty() && code == StringUtil::ToLowerCase(locale.language)) nearest = name;
    }
    return nearest;
  }

  void UseInstalledPack(StringView name, const ByteArray& pack, const ByteArray& source) {
    const Vector<LangPackRow> rows = ReadLangPackRows(pack);
    info_ = ReadLanguagePackInfo(rows);
    const size_t suffix = name.rfind(u'_');
    if (suffix != StringView::npos) suffix_ = name.substr(suffix, name.size() - suffix - 4);

    LangPackRecords installed = ReadTemplate(source);
    FillTranslations(rows, installed);
    std::map<std::pair<String, String>, const LangPackRecord*> known;  // by file and text
    for (const auto& [number, record] : installed) {
      if (!record.to.IsEmpty()) known.emplace(std::pair(record.file, record.from[0]), &record);
    }
    for (auto& [number, record] : records_) {
      const auto found = known.find({record.file, record.from[0]});
      if (references_.contains(number) || found == known.end()) continue;
      if (found->second->from != record.from) continue;
      record.to = found->second->to;
      takenOver_.insert(number);
    }
  }

  bool IsTakenOver(int number) const {
    const auto reference = references_.find(number);
    return takenOver_.contains(reference == references_.end() ? number : reference->second);
  }

  String WriteHead() const {
    constexpr StringView kKeep = u" - Do not change";
    return WriteLangPackRow(u"@title", info_.title) + u'\n' +
           WriteLangPackRow(u"@language", info_.code) + u'\n' +
           WriteLangPackRow(u"@scale", u"auto") + u'\n' +
           WriteLangPackRow(u"@appli", JInteger::ToString(Config::PID) + String(kKeep)) + u'\n' +
           WriteLangPackRow(u"@version", version_ + String(kKeep)) + u'\n' +
           WriteLangPackRow(u"@author", info_.author);
  }

  LangPackRecords records_;
  LanguagePackInfo info_;
  String suffix_;  // of the file's name
  String version_;
  std::map<int, int> references_;  // from texts to the earlier ones that they are made from
  std::set<int> takenOver_;
};

}  // namespace

LanguageTemplate LanguageTemplate::Make(Language::Number language, int version,
                                        TakenOver takenOver) {
  Maker maker(language);
  maker.SetVersion(version);
  const auto pack = Language::GetLanguagePack();
  if (pack && Config::DEBUG) {
    maker.UsePack(*pack);
  } else if (language == Language::ENGLISH) {
    maker.UseLibrary(LoadLibrary());
  }
  // The plain list, for a translator who prefers it.
  Storage::Write(MEDIA_DATAFOLDER, u"text.txt", ByteArray(AsBytes(ToUtf8(maker.Write()))));

  maker.ReferToEarlierTexts();
  if (const auto archive = Storage::Read(MEDIA_RESOURCE, u"language.dat")) {
    maker.UseInstalledPacks(JarInflater(*archive));
  }
  const bool isApart = takenOver == TakenOver::Apart && language == Language::JAPANESE && !pack;
  return {.fileName = maker.GetFileName(),
          .text = isApart ? maker.Write(false) : maker.Write(),
          .copy = isApart ? maker.Write(true) : String()};
}

}  // namespace brothwick
