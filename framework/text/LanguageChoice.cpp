/*
 * Offers the languages that the player can choose, picks one at the start and switches between
 * them. Init() comes first: it fills the list of choices from the archive, finds the one nearest
 * to the device, weighs it against the stored choice and hands the winner to SetLanguagePack().
 * That function loads the pack, sets the language, the tables and the font to match, and stores
 * the choice if asked. The list, its settings and the current file are plain globals without a
 * lock, so all of this belongs to one thread.
 */
#include <algorithm>
#include <map>

#include "framework/app/Dialog.h"
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/text/Font.h"
#include "framework/text/Language.h"
#include "framework/text/LanguageConfig.h"
#include "framework/text/LanguageFontScale.h"
#include "framework/text/LanguagePack.h"
#include "host/Host.h"
#include "host/NativePlugin.h"
#include "host/Settings.h"
#include "runtime/compat/JLocale.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kArchive = u"language.dat";
constexpr StringView kCustomFile = u"_custom_lang_pack.csv";

// Stored settings.
constexpr const char* kPack = "_language_pack";
constexpr const char* kMatch = "_language_pack_match";  // 1: chosen by the player or the device
constexpr const char* kLocale = "_language_pack_locale";
constexpr const char* kLocation = "_language_pack_location";

LanguageConfig config;
Vector<Language::Choice> choices;
String currentFile;

host::Settings& GetSettings() { return host::Host::Get().GetSettings(); }

String GetText(const char* key) { return FromUtf8(GetSettings().GetText(key).value_or("")); }

// An empty name means no choice, which leaves the language to Config or the device.
bool IsBuiltin(StringView file) { return file.empty() || file.starts_with(u'*'); }

// Packs of the player's own are known by the address that they came from.
bool IsCustom(StringView file) { return file.find(u'/') != StringView::npos; }

// A language's name for itself, if the game knows it.
std::optional<String> GetTitle(StringView code) {
  const String lower = StringUtil::ToLowerCase(code);
  if (lower.starts_with(u"ja")) return u"日本語";
  if (lower == u"en" || lower == u"en-us") return u"English";
  // The narrow case comes before the wide one: "zh-cn" must be tested before anything that starts
  // with "zh". Codes that match nothing here, "en-gb" among them, have no title.
  if (lower == u"zh-cn" || lower == u"zh-sg") return u"中文(简体)";
  if (lower.starts_with(u"zh")) return u"中文(繁體)";
  if (lower.starts_with(u"ko")) return u"한국어";
  return std::nullopt;
}

// The packs at the top of the archive. A pack may come in two files, the second one marked "(cpy)".
void AddPacks(const JarInflater& archive) {
  std::map<String, int> known;
  for (const String& name : archive.GetFiles()) {
    if (name.find(u'/') != String::npos || !name.ends_with(u".csv")) continue;
    const LanguagePackInfo info = Language::GetLanguagePackInfo(*archive.GetData(name));
    const String key = info.title + u'.' + info.code + u'.' + info.author;
    // Two files are one pack when title, code and author agree. The index noted is that of the
    // choice about to be added.
    const auto [found, isNew] = known.emplace(key, choices.Size());
    if (isNew) {
      choices.AddElement({info.title, name, info.code});
      continue;
    }
    String& files = choices[found->second].file;
    const bool isCopy = name.find(u"(cpy)") != String::npos;
    // The copy goes last whichever file comes first: "a.csv,a(cpy).csv". LoadPack() splits the
    // name at the comma and passes the files on in that order.
    files = isCopy ? files + u',' + name : name + u',' + files;
  }
}

// Those that may be chosen, the preferred ones first.
void FindChoices() {
  // These two are there even without an archive, and an error while reading it keeps what was
  // found so far.
  choices = {{u"日本語", String(Language::kJapanese), u"ja-JP"},
             {u"English", String(Language::kEnglish), u"en-US"}};
  try {
    if (const auto file = Storage::Read(MEDIA_RESOURCE, kArchive)) {
      const JarInflater archive(*file);
      config.SetEnabled(true);
      AddPacks(archive);
      if (const auto settings = archive.GetData(u"config.inf")) config.Load(*settings);
    }
  } catch (const std::exception& error) {
    Log::Error(kArchive, error);
  }

  Vector<Language::Choice> enabled;
  for (const Language::Choice& choice : choices) {
    if (!config.GetLanguageSettings(choice.code).Check(LanguageConfig::Disable)) {
      enabled.AddElement(choice);
    }
  }
  const auto priority = [](const Language::Choice& choice) {
    return config.GetLanguageSettings(choice.code).priority;
  };
  // The highest priority comes first; equal ones keep their order, with the built-in languages
  // before the packs.
  std::ranges::stable_sort(enabled.Span(), std::greater(), priority);
  choices = std::move(enabled);
}

bool CanSwitch() {
  return std::ranges::any_of(choices, [](const Language::Choice& choice) {
    return config.GetLanguageSettings(choice.code).Check(LanguageConfig::Switch);
  });
}

// The choice nearest to the device's language; none when it speaks another one.
Ptr<const Language::Choice> FindNearest(const JLocale& locale) {
  const String language = StringUtil::ToLowerCase(locale.language);
  String country = StringUtil::ToLowerCase(locale.country);
  // Devices in Hong Kong and Macau are matched like those in Taiwan, so "zh-HK" looks for "zh-tw".
  if (language == u"zh" && (country == u"hk" || country == u"mo")) country = u"tw";
  Ptr<const Language::Choice> exact, near;
  for (const Language::Choice& choice : choices) {
    const String code = StringUtil::ToLowerCase(choice.code);
    // For a device in "fr-CA", a pack "fr-CA" is exact and "fr-FR" is near; a near one is used
    // only when no exact one is found.
    if (code == language + u'-' + country) exact = &choice;
    if (code.substr(0, code.find(u'-')) == language) near = &choice;
  }
  return exact ? exact : near;
}

// The player's choice counts for as long as it is offered and the device speaks the same language.
bool IsStoredChoiceValid(const JLocale& locale) {
  const String file = GetText(kPack);
  // A pack of the player's own is not in the list, so its address alone is enough here.
  const bool isOffered = IsCustom(file) || std::ranges::any_of(choices, [&](const auto& choice) {
                           return choice.file == file;
                         });
  // A built-in language that was only a fallback has kMatch 0 and is judged anew at the next
  // start; a pack counts either way.
  return CanSwitch() && isOffered && GetText(kLocale) == locale.ToString() &&
         (GetSettings().GetNumber(kMatch, 0) == 1 || !IsBuiltin(file));
}

Ref<const LanguagePack> LoadPack(StringView file, const ByteArray* data) {
  if (data) return LanguagePack::Load(*data);
  if (IsCustom(file)) {
    const auto custom = Storage::Read(MEDIA_DATAFOLDER, kCustomFile);
    if (!custom) throw IOException(u"The language pack is gone");
    return LanguagePack::Load(*custom);
  }
  const auto archive = Storage::Read(MEDIA_RESOURCE, kArchive);
  if (!archive) throw IOException(u"The archive of languages is gone");
  const JarInflater jar(*archive);
  Vector<ByteArray> files;
  for (const String& name : StringUtil::Split(file, u",")) {
    auto content = jar.GetData(name);
    if (!content) throw IOException(u"The language pack " + name + u" is gone");
    files.AddElement(std::move(*content));
  }
  return LanguagePack::Load(files[0], files.Size() > 1 ? &files[1] : nullptr);
}

// Where nothing can be stored, the choice counts for this run alone.
void TryStore(StringView file, const ByteArray* data) {
  // Errors end here, so that a failed write doesn't make SetLanguagePack() report failure after
  // the switch is done.
  try {
    if (IsCustom(file) && data) {
      Storage::Write(MEDIA_DATAFOLDER, kCustomFile, *data);
      GetSettings().SetText(kLocation, ToUtf8(file));
    }
    GetSettings().SetText(kPack, ToUtf8(file));
    GetSettings().SetNumber(kMatch, 1);
    GetSettings().Save();
  } catch (const std::exception& error) {
    Log::Error(u"The choice of the language was not stored", error);
  }
}

// Whoever has just chosen a pack. At the start the game goes on in a language of its own.
void TellWhy(const std::exception& error) {
  const auto* const known = dynamic_cast<const MivraException*>(&error);
  Dialog dialog(Dialog::DIALOG_INFO, u"ｴﾗｰ");
  dialog.SetPlainText(
      Language::TranslateText(known ? known->DisplayMessage() : u"エラーが発生しました。"));
  dialog.Show();
}

}  // namespace

void Language::Init() {
  if (choices.IsEmpty()) FindChoices();
  const JLocale& locale = JLocale::GetDefault();
  const auto nearest = FindNearest(locale);
  const String preferred = choices.IsEmpty() ? String() : choices[0].file;
  const String file = nearest ? nearest->file : preferred;

  // Whoever starts the game in a language of this run alone keeps the stored choice.
  if (const auto& wanted = host::Host::Get().GetOptions().language) {
    if (!nearest) throw IOException(u"There is no language pack for " + FromUtf8(*wanted));
    SetLanguagePack(file, Save::No);
    return;
  }
  if (!IsStoredChoiceValid(locale)) {
    GetSettings().SetText(kPack, ToUtf8(file));
    // 0 marks a fallback, so that IsStoredChoiceValid() doesn't take a built-in language for the
    // player's choice.
    GetSettings().SetNumber(kMatch, nearest ? 1 : 0);
  }
  // Stored after the check above, which compares the locale of the last start with this one.
  GetSettings().SetText(kLocale, ToUtf8(locale.ToString()));
  if (SetLanguagePack(GetText(kPack), Save::No)) return;
  // A pack that can't be used is forgotten, and the empty name runs the game without one. The next
  // start then chooses afresh.
  GetSettings().Delete(kPack);
  SetLanguagePack({}, Save::No);
}

bool Language::SetLanguagePack(StringView file, Save save, const ByteArray* data) {
  try {
    // What may fail comes first.
    const auto pack = IsBuiltin(file) ? nullptr : LoadPack(file, data);
    if (file.empty()) {
      SetPriority(std::nullopt);
    } else {
      // With a pack the code runs in English and the pack's texts come before the built-in ones,
      // so anything but kJapanese sets ENGLISH.
      SetPriority(file == kJapanese ? JAPANESE : ENGLISH);
    }
    SetPack(pack);
    LoadTranslateTable();
    host::Host::Get().GetPlugin().SetLanguage(Japanese() ? "ja" : "en");
    // Back to normal first, or a language without a pack would keep the scale of the pack before
    // it.
    Font::SetScale(100);
    Font::SetOffset(0);
    if (pack) Font::SetScale(GetFontScale(*pack));
    currentFile = file;
    if (save == Save::Yes) TryStore(file, data);
    return true;
  } catch (const std::exception& error) {
    Log::Error(u"The language " + String(file) + u" can't be used", error);
    if (IsCustom(file) && save == Save::Yes) TellWhy(error);
    return false;
  }
}

const Vector<Language::Choice>& Language::GetSystemLanguagePackFiles() { return choices; }
const String& Language::GetLanguagePackFile() { return currentFile; }
String Language::GetCustomLanguagePackLocation() { return GetText(kLocation); }

// The one that was fetched last, with whoever has made it.
std::optional<Language::Choice> Language::GetCustomLanguagePack() {
  try {
    const String location = GetCustomLanguagePackLocation();
    const auto file = Storage::Read(MEDIA_DATAFOLDER, kCustomFile);
    if (location.empty() || !file) return {};
    const LanguagePackInfo info = GetLanguagePackInfo(*file);
    const String author = info.author.empty() ? String() : u"@" + info.author;
    // A title "Français" by "Team" reads "Français@Team"; the end of the author is lost first when
    // 20 characters are not enough.
    return Choice{(info.title + author).substr(0, info.kLongestName), location, info.code};
  } catch (const std::exception& error) {
    Log::Info(u"A language pack can't be offered", error);
    return {};
  }
}

bool Language::IsLanguageSwitch() {
  // This asks about the language in force, while CanSwitch() asks about all that are offered.
  return config.GetLanguageSettings(GetLanguageCode()).Check(LanguageConfig::Switch);
}

bool Language::IsLanguageCreate() {
  return config.GetLanguageSettings(GetLanguageCode()).Check(LanguageConfig::Create);
}

LanguagePackInfo Language::GetLanguagePackInfo(const ByteArray& file) {
  LanguagePackInfo info = ReadLanguagePackInfo(ReadLangPackRows(file));
  // A known code overrides the title in the pack, so the code has to be read first.
  info.title = GetTitle(info.code).value_or(info.title);
  return info;
}

}  // namespace brothwick
