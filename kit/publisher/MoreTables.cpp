/*
 * Loads small XML tables into memory and answers lookups in them. Load has to run before the
 * lookups and adds rows to what is there; the tables keyed by number let a later row replace an
 * earlier one, while a sound scene may appear only once. changegaoji swaps texts, and the others
 * give out copies, so callers don't depend on the table afterwards. In those others a missing row
 * gives an empty optional or list.
 */
#include "kit/publisher/MoreTables.h"

#include <algorithm>

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

void CheckTag(const XmlElement& root, std::string_view tag) {
  if (root.tag != tag) throw FormatException(u"This is another table");
}

template <class Key, class Value>
std::optional<Value> Find(const std::map<Key, Value>& rows, const Key& key) {
  const auto found = rows.find(key);
  if (found == rows.end()) return {};
  return found->second;
}

// Both ends of Chinese texts may have blanks of their own.
StringView TrimWide(StringView text) {
  // U+3000 is the blank as wide as a Chinese character; units up to the plain blank cover tabs and
  // line breaks too.
  const auto isBlank = [](char16_t unit) { return unit <= u' ' || unit == u'\u3000'; };
  while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
  while (!text.empty() && isBlank(text.back())) text.remove_suffix(1);
  return text;
}

}  // namespace

void changegaoji::Load(const XmlElement& root) {
  for (const XmlElement& row : root.children) {
    changegaojiObject& change = rows_.emplace_back();
    row.Read("from", change.from);
    row.Read("to", change.to);
  }
}

String changegaoji::GetChangeToStr(StringView from) const {
  // A text that matches a whole row is answered at once with to as written, blanks included.
  for (const auto& row : rows_) {
    if (TrimWide(row.from) == TrimWide(from)) return row.to;
  }
  String text(from);
  // Otherwise each row replaces its part in turn, and later rows see the result: with a to b and b
  // to c, "xa" ends as "xc", but "a" alone gives "b".
  for (const auto& row : rows_) {
    const StringView part = TrimWide(row.from);
    if (!part.empty()) text = StringUtil::Replace(text, part, TrimWide(row.to));
  }
  return text;
}

void SoundConfig::Load(const XmlElement& root) {
  CheckTag(root, "Sounds");
  for (const XmlElement& row : root.children) {
    if (row.tag != "LoadingMusic" && row.tag != "SceneMusic") continue;
    String name;
    row.Read("Name", name);
    const auto [scene, isNew] = scenes_.try_emplace(name);
    // Both tags share one set of names, so a LoadingMusic and a SceneMusic of the same name throw
    // too.
    if (name.empty() || !isNew) throw FormatException(u"A scene without a name of its own");
    for (const XmlElement& sound : row.children) {
      const auto read = [&](const char* attribute, float otherwise) {
        // An absent attribute counts as "0", and otherwise steps in only for text that is no
        // number. So without Volume the volume is 0, and with an unreadable one 100.
        return StrParser::ParseFloat(sound.Find(attribute).value_or("0"), otherwise);
      };
      MusicElement element{.startDelay = read("StartDelayTime", 0),
                           .delay = read("DelayTime", 0),
                           .volume = read("Volume", 100)};
      sound.Read("Name", element.name);
      if (sound.tag == "Music") scene->second.usableMusicList.push_back(element);
      if (sound.tag == "SoundEffect") scene->second.usableSoundEffectList.push_back(element);
    }
  }
}

std::optional<SoundConfig::SceneMusicElement> SoundConfig::GetSceneMusicElement(
    const String& name) const {
  return Find(scenes_, name);
}

void HelpConfig::Load(const XmlElement& root) {
  CheckTag(root, "Items");
  for (const XmlElement& row : root.children) {
    HelpObject& page = pages_.emplace_back();
    row.Read("ID_main", page.MainID);
    row.Read("ID_second", page.SecondID);
    row.Read("Main_Name", page.MainNameStr);
    row.Read("Second_Name", page.SecondNameStr);
    row.Read("Description", page.Description);
  }
}

std::vector<HelpConfig::HelpObject> HelpConfig::GetMainHelpObjList() const {
  std::vector<HelpObject> pages;
  std::ranges::copy_if(pages_, std::back_inserter(pages),
                       [](const HelpObject& page) { return page.MainID != -1; });
  return pages;
}

std::vector<HelpConfig::HelpObject> HelpConfig::GetSecondHelpObjList(int mainId) const {
  // Pages belong together by the first digit of their ids: 301 falls under main id 3. Main ids
  // therefore need different first digits.
  const auto getFirst = [](int id) { return std::to_string(id).front(); };
  std::vector<HelpObject> pages;
  std::ranges::copy_if(pages_, std::back_inserter(pages), [&](const HelpObject& page) {
    return getFirst(page.SecondID) == getFirst(mainId);
  });
  return pages;
}

std::optional<HelpConfig::HelpObject> HelpConfig::GetHelpObjByID(int id) const {
  const auto page = std::ranges::find(pages_, id, &HelpObject::SecondID);
  if (page == pages_.end()) return {};
  return *page;
}

void GameSettingConfig::Load(const XmlElement& root) {
  CheckTag(root, "Configs");
  for (const XmlElement& row : root.children) {
    int id = 0;
    row.Read("ID", id);
    // Starting from an empty setting keeps values of an earlier row with this id from showing
    // through.
    GameSettingData& setting = settings_[id] = {};
    for (size_t i = 0; i < setting.values.size(); ++i) {
      row.Read("Value" + std::to_string(i + 1), setting.values[i]);
    }
    row.Read("Desc", setting.desc);
  }
}

std::optional<GameSettingConfig::GameSettingData> GameSettingConfig::GetSettingConfig(
    int id) const {
  return Find(settings_, id);
}

std::vector<int> GameSettingConfig::GetNumbers(int id) const {
  std::vector<int> numbers;
  if (const auto setting = GetSettingConfig(id)) {
    // Just the first five values are parsed; an unknown id leaves the list empty.
    for (int i = 0; i < 5; ++i) numbers.push_back(JInteger::ParseInt(setting->values[i]));
  }
  return numbers;
}

void VIPDescriptionConfig::Load(const XmlElement& root) {
  CheckTag(root, "Items");
  for (const XmlElement& row : root.children) {
    int level = -1;
    row.Read("VIP_Level", level);
    VIPItem& item = levels_[level] = {};
    row.Read("VIP_Description", item.description);
    row.Read("VIP_Title", item.title);
  }
}

std::optional<VIPDescriptionConfig::VIPItem> VIPDescriptionConfig::GetVIPItemByVIPLevel(
    int level) const {
  return Find(levels_, level);
}

}  // namespace brothwick
