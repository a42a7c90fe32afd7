/*
 * Holds numbered texts in four languages and a list of forbidden words. The two tables share
 * lookup and row reading but differ in which of two equal numbers counts. Loading adds to what is
 * there without clearing it, so the same rule holds between two loads.
 */
#include "kit/publisher/WordConfig.h"

#include <algorithm>

#include "host/Files.h"
#include "host/Host.h"
#include "kit/runtime/MoreTexts.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

void CheckTag(const XmlElement& root) {
  if (root.tag != "Items") throw FormatException(u"This is no table of texts");
}

}  // namespace

String WordTable::GetWordByID(int wordID, GameLanguage language) const {
  const auto found = texts_.find(wordID);
  if (found == texts_.end()) return {};
  // The enum's value is the index, so its order must match that in ReadTexts. A value outside the
  // four throws.
  return found->second.at(static_cast<size_t>(language));
}

WordTable::Texts WordTable::ReadTexts(const XmlElement& row) {
  Texts texts;
  row.Read("CN", texts[0]);
  row.Read("EN", texts[1]);
  row.Read("JP", texts[2]);
  row.Read("Other", texts[3]);
  return texts;
}

void WordConfig::Load(const XmlElement& root) {
  CheckTag(root);
  for (const XmlElement& row : root.children) {
    int id = 0;
    row.Read("ID", id);
    // An existing entry is left alone by try_emplace, and the false it reports leads to the error
    // in the log.
    if (!texts_.try_emplace(id, ReadTexts(row)).second) {
      Log::Error(u"Two words have the number " + JInteger::ToString(id));
    }
  }
}

bool WordConfig::HasThisWord(StringView word) const {
  return std::ranges::any_of(texts_, [&](const auto& row) { return row.second[0] == word; });
}

void ErrorCodeConfig::Load(const XmlElement& root) {
  CheckTag(root);
  for (const XmlElement& row : root.children) {
    if (row.tag != "Item") continue;
    // A row without an ID gets number 0, and one with an unreadable ID gets -1.
    const int id = StrParser::ParseDecInt(row.Find("ID").value_or("0"), -1);
    texts_[id] = ReadTexts(row);
  }
}

ForbiddenWords::ForbiddenWords() {
  const auto list = host::Host::Get().GetFiles().ReadAsset("Config/fobiddenWords");
  // Empty lines must go, since an empty word is found in every text. Without the file the list
  // stays empty and nothing is forbidden.
  if (list) list_ = StringUtil::LoadStringArray(*list, StringUtil::EmptyLines::Skip);
}

std::optional<String> ForbiddenWords::HasForbiddenWords(StringView words) const {
  // The order of the list decides, not that of the text: with "b" before "a" in the list, "a b"
  // gives "b".
  for (const String& word : list_) {
    if (words.find(word) != words.npos) return word;
  }
  return {};
}

String ForbiddenWords::ProcessForbiddenWords(StringView words) const {
  return StringUtil::Mask(String(words), list_);
}

}  // namespace brothwick
