/*
 * Parses a settings text into language entries and one set of general flags, and answers from them
 * how a given language is to be treated. Load walks the lines, tracks the section it is in and
 * hands the lines inside a section to Set, which fills entries_ and flags_. GetLanguageSettings
 * then looks a code up with Find and fills the gaps from flags_ and from GetDefault, which depends
 * on the build and on enabled_. Before a Load, the defaults alone answer.
 */
#include "framework/text/LanguageConfig.h"

#include <algorithm>
#include <set>

#include "framework/text/Language.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Sections may be meant for one build of the game only.
StringView GetBuild() {
  if (Config::LANGUAGE == Language::JAPANESE) return u"ja";
  return Config::LANGUAGE == Language::ENGLISH ? u"en" : u"mu";
}

// "[Global Settings: mu]" as "globalsettingsmu"; none when the line is no header.
std::optional<String> ReadHeader(StringView line) {
  if (!line.starts_with(u'[')) return std::nullopt;
  String name = StringUtil::ToLowerCase(line.substr(0, line.find(u']')));
  // Just the letters stay, so spaces and punctuation make no difference. "[]" gives an empty name,
  // which still counts as a header.
  std::erase_if(name, [](char16_t c) { return c < u'a' || c > u'z'; });
  return name;
}

// Joins the words bit by bit: "Switch|Create" gives 1 | 2 = 3. Case doesn't matter, and an unknown
// word throws, which Load reports together with the line.
int ReadFlags(StringView value) {
  int flags = 0;
  for (const String& word : StringUtil::Split(value, u"|", {.skipEmpty = true})) {
    const String flag = StringUtil::ToLowerCase(word);
    if (flag == u"switch") {
      flags |= LanguageConfig::Switch;
    } else if (flag == u"create") {
      flags |= LanguageConfig::Create;
    } else if (flag == u"disable") {
      flags |= LanguageConfig::Disable;
    } else {
      throw FormatException(u"\"" + word + u"\" is no flag of a language");
    }
  }
  return flags;
}

}  // namespace

void LanguageConfig::Load(const ByteArray& file) {
  flags_.reset();
  entries_.RemoveAllElements();

  Section section = Section::None;
  std::set<Section> read;
  int number = 0;
  const auto begin = [&](Section kind, StringView build) {
    // A section that names no build counts only if none of its kind was taken before it. One that
    // names this build counts wherever it stands, on top of what was taken earlier.
    const bool isOurs = build.empty() ? !read.contains(kind) : build == GetBuild();
    section = isOurs ? kind : Section::None;
    if (isOurs) read.insert(kind);
  };
  for (const String& line : StringUtil::Split(StringUtil::GetString(file.Span()), u"\n")) {
    // Counted before anything is skipped, so that the number in an error takes in comment lines
    // too.
    number++;
    if (line.empty() || line.starts_with(u';')) continue;
    if (const auto header = ReadHeader(line)) {
      constexpr StringView kGlobal = u"globalsettings", kLanguage = u"languagesettings";
      if (*header == u"config") section = Section::Config;
      if (header->starts_with(kGlobal)) begin(Section::Global, header->substr(kGlobal.size()));
      if (header->starts_with(kLanguage))
        begin(Section::Language, header->substr(kLanguage.size()));
    } else if (section != Section::None) {
      try {
        Set(section, line);
      } catch (const std::exception& error) {
        throw FormatException(
            u"Failed to load language setting.\r\n" + JInteger::ToString(number) + u":" + line,
            std::current_exception());
      }
    }
  }

  // Among languages that are preferred alike, the earlier one counts.
  for (int i = 0; i < entries_.Size(); i++) {
    // Three entries without a priority get 2, 1 and 0, while a priority of 2 on the first, held as
    // 200, becomes 203. The hundreds decide as long as there are fewer than a hundred entries.
    entries_[i].priority = entries_[i].priority.value_or(-1) + entries_.Size() - i;
  }
}

void LanguageConfig::Set(Section section, StringView line) {
  const size_t equals = line.find(u'=');
  if (equals == StringView::npos) throw FormatException(u"A \"=\" is missing");
  const String key = StringUtil::ToLowerCase(StringUtil::Trim(line.substr(0, equals)));
  const String value = StringUtil::Trim(line.substr(equals + 1));
  if (section == Section::Global && key == u"flag" && !value.empty()) flags_ = ReadFlags(value);
  if (section != Section::Language) return;

  if (key == u"code") {
    Entry entry{.code = StringUtil::ToLowerCase(value), .priority = {}, .flags = {}};
    if (std::erase(entry.code, u'!') > 0) entry.flags = Disable;
    entries_.AddElement(std::move(entry));
  } else if (key == u"priority" && !value.empty()) {
    entries_.LastElement().priority = JInteger::ParseInt(value) * 100;
  } else if (key == u"flag" && !value.empty()) {
    Entry& entry = entries_.LastElement();
    // An entry's flags add up, whereas a later global line replaces flags_. "!fr" sets Disable,
    // and "switch" after it makes 4 | 1 = 5.
    entry.flags = entry.flags.value_or(0) | ReadFlags(value);
  }
}

// The last of several entries counts.
Ptr<const LanguageConfig::Entry> LanguageConfig::Find(StringView code) const {
  for (int i = entries_.Size() - 1; i >= 0; i--) {
    if (entries_[i].code == code) return &entries_[i];
  }
  return nullptr;
}

LanguageConfig::Settings LanguageConfig::GetLanguageSettings(StringView code) const {
  const String key = StringUtil::ToLowerCase(StringUtil::Trim(code));
  const String language = key.substr(0, key.find(u'-'));
  // "fr-ca" is sought as it stands and then as "fr".
  auto entry = Find(key);
  if (!entry) entry = Find(language);
  const Settings otherwise = GetDefault(language);
  if (!entry) return {otherwise.priority, flags_.value_or(otherwise.flags)};
  // Priority and flags fall back separately. An entry lacks a priority only when Load threw before
  // it ranked them.
  return {entry->priority.value_or(otherwise.priority),
          entry->flags ? *entry->flags : flags_.value_or(otherwise.flags)};
}

// A fallback only: an entry's flags or flags_ replace even a Disable from here.
LanguageConfig::Settings LanguageConfig::GetDefault(StringView language) const {
  constexpr int kFree = Switch | Create;
  const bool isCurrent = language == (Language::Japanese() ? u"ja" : u"en");
  switch (Config::LANGUAGE) {
    case Language::JAPANESE:
      if (language != u"ja") return {0, Disable};
      return {enabled_ ? 200 : 0, 0};
    case Language::ENGLISH:
      if (!enabled_) return {0, language == u"en" ? 0 : Disable};
      if (language == u"ja") return {100, Disable};
      return {language == u"en" ? 200 : 0, kFree};
    default:
      if (!enabled_) return isCurrent ? Settings{200, 0} : Settings{0, Disable};
      if (language == u"ja" || language == u"en") return {isCurrent ? 200 : 100, kFree};
      return {0, kFree};
  }
}

}  // namespace brothwick
