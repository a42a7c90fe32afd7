/*
 * Keeps the language in force and finds the translation of a text. A request goes past the
 * remembered answers to Translate, which prepares the text and hands it to FindWithTags, and from
 * there to the tables: the game's own, then the pack's, then the built-in English. Tables, pack
 * and answers share one State under a single lock, while the language number and the generation
 * are atomics that can be read without it. Changes to the state pass through ChangeState, which
 * drops the answers and raises the generation.
 */
#include "framework/text/Language.h"

#include <algorithm>
#include <atomic>
#include <mutex>

#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/text/BuiltinTexts.h"
#include "framework/text/LanguagePack.h"
#include "framework/text/TranslationTable.h"
#include "runtime/compat/JLocale.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// The language that was chosen instead of the device's.
constexpr int kNoPriority = -1;
// Get() reads this without the lock, also from inside functions that hold it.
std::atomic<int> priority = kNoPriority;

std::atomic<int> generation = 0;

struct State {
  std::mutex lock;
  bool translateEnabled = true;
  Ref<const LanguagePack> pack;
  TranslationTable texts;
  TranslationTable softLabels;
  // What was asked before: screens ask for the same texts in every frame.
  TextMap<Ref<const String>> answers;
};

State& GetState() {
  static State state;
  return state;
}

// Changes the state under its lock, and drops everything that was made from the old one.
template <class Change>
void ChangeState(Change change) {
  State& state = GetState();
  {
    // The lock is not recursive, so a change must not call anything that takes it again, such as
    // GetLanguagePack().
    const std::lock_guard guard(state.lock);
    change(state);
    state.answers.clear();
  }
  // Raised after the change is in place: whoever sees the new number also gets the new texts.
  generation++;
}

bool IsOneOf(StringView code, std::initializer_list<StringView> languages) {
  // Only the first two letters count, so "zh-TW" matches "zh".
  return std::ranges::find(languages, code.substr(0, 2)) != languages.end();
}

TranslationTable MakeTable(std::span<const BuiltinText> texts) {
  TranslationTable table;
  for (const BuiltinText& text : texts) table.Add(text.source, text.english);
  return table;
}

// A text a line, with its translation after a tab. Line feeds are written as "\n".
TranslationTable LoadTable(const JarInflater& archive, StringView name) {
  TranslationTable table;
  for (String& line : archive.GetLines(name).value_or(Vector<String>())) {
    std::erase(line, u'\r');
    // Blanks around a column belong to the text, so they are kept. Rows without a tab are passed
    // over, and columns after the second are ignored.
    const Vector<String> columns =
        StringUtil::Split(StringUtil::Replace(line, u"\\n", u"\n"), u"\t", {.trim = false});
    if (columns.Size() >= 2) table.Add(columns[0], columns[1]);
  }
  return table;
}

Ptr<const String> FindSoftLabel(const State& state, StringView label) {
  static const TranslationTable builtin = MakeTable(GetBuiltinLabels());
  // The game's own table is asked first, and in Japanese too; the pack and the built-in English
  // count only when the language is not Japanese.
  if (const auto found = state.softLabels.Find(label)) return found;
  if (Language::Japanese()) return nullptr;
  const auto fromPack = state.pack ? state.pack->GetSoftLabels().Find(label) : nullptr;
  return fromPack ? fromPack : builtin.Find(label);
}

Ptr<const String> Find(const State& state, StringView text) {
  static const TranslationTable builtin = MakeTable(GetBuiltinTexts());
  if (const auto found = state.texts.Find(text)) return found;
  if (Language::Japanese()) return nullptr;
  const auto fromPack = state.pack ? state.pack->GetSystemTexts().Find(text) : nullptr;
  return fromPack ? fromPack : builtin.Find(text);
}

// Takes a closing tag like "</co>" off the end of the text. False when there is none.
bool TakeClosingTag(StringView& text) {
  const size_t start = text.ends_with(u'>') ? text.rfind(u"</") : StringView::npos;
  if (start == StringView::npos) return false;
  // For "Go</co>" the start is 2 and the size 7, which leaves 7 - 2 - 3 = 2 letters for the name.
  const StringView name = text.substr(start + 2, text.size() - start - 3);
  if (name.empty()) return false;
  if (!std::ranges::all_of(name, [](char16_t c) { return c >= u'a' && c <= u'z'; })) return false;
  text.remove_suffix(text.size() - start);
  return true;
}

// Closing tags at the end may belong to a tag in front of the text, so it is looked for with and
// without them.
String FindWithTags(const State& state, StringView text) {
  StringView rest = text;
  const StringView position = TakePositionTag(rest);
  const StringView whole = rest;
  // "Go</co></b>" is looked up as it is, then as "Go</co>", then as "Go". The longest match wins,
  // and the tags taken off go back behind the translation.
  do {
    auto found = Find(state, rest);
    if (!found) found = FindSoftLabel(state, rest);
    if (found) return String(position) + *found + String(whole.substr(rest.size()));
  } while (TakeClosingTag(rest));
  return String(text);
}

String TranslateColumns(const State& state, StringView text) {
  String result;
  for (const String& column : StringUtil::Split(text, u"\t")) {
    result += FindWithTags(state, column) + u'\t';
  }
  result.pop_back();
  return result;
}

String Translate(const State& state, StringView source, Language::Columns columns) {
  String text(source);
  std::ranges::replace(text, u'\\', u'¥');
  // Yen signs are put in even where the text is not translated: the mark, the empty text and the
  // switch are checked afterwards.
  if (std::erase(text, Language::kAsWritten) > 0 || text.empty() || !state.translateEnabled)
    return text;
  if (text.find(u'\t') == String::npos) return FindWithTags(state, text);

  // Tables write a tab as "\t", and a backslash stands for a yen sign.
  const String whole = StringUtil::Replace(text, u"\t", u"¥t");
  const String found = FindWithTags(state, whole);
  if (found != whole) return StringUtil::Replace(found, u"¥t", u"\t");
  return columns == Language::Columns::Translate ? TranslateColumns(state, text) : text;
}

// Where nothing stands between two blanks, one is enough, and none at an end.
void CloseGap(String& before, StringView& after) {
  // "the <0> sword" with an empty value becomes "the sword", and "<0> sword" becomes "sword".
  if (before.ends_with(u' ')) {
    before.pop_back();
  } else if (before.empty() && after.starts_with(u' ')) {
    after.remove_prefix(1);
  }
}

}  // namespace

Language::Number Language::Get() {
  // The choice comes before the setting in Config, and that before the device's language.
  if (priority != kNoPriority) return static_cast<Number>(priority.load());
  if (Config::LANGUAGE >= 0) return static_cast<Number>(Config::LANGUAGE);
  return JLocale::GetDefault().language == u"ja" ? JAPANESE : ENGLISH;
}

void Language::SetPriority(std::optional<Number> language) {
  // The answers depend on the language number, so this goes through ChangeState although no field
  // of State changes.
  ChangeState([&](State&) { priority = language ? *language : kNoPriority; });
}

Ref<const LanguagePack> Language::GetLanguagePack() {
  const std::lock_guard guard(GetState().lock);
  // The caller gets a reference of its own, so a pack that is replaced meanwhile lives on until
  // the caller is done with it.
  return GetState().pack;
}

void Language::SetPack(Ref<const LanguagePack> pack) {
  ChangeState([&](State& state) { state.pack = std::move(pack); });
}

String Language::GetLanguageCode() {
  if (const auto pack = GetLanguagePack()) return pack->GetCode();
  return Japanese() ? u"ja-JP" : u"en-US";
}

StringView Language::GetFolder(Number language) {
  return language == JAPANESE ? u"Japanese.lproj" : u"English.lproj";
}

Vector<String> Language::GetLanguagePackFolders() {
  const auto pack = GetLanguagePack();
  return pack ? pack->GetFolders() : Vector<String>();
}

int Language::GetGeneration() { return generation; }

bool Language::IsJapaneseStyleTextLayout() {
  return IsOneOf(GetLanguageCode(), {u"ja", u"zh", u"th", u"ar"});
}

bool Language::IsJapaneseStyleCalendar() {
  return IsOneOf(GetLanguageCode(), {u"ja", u"zh", u"ko"});
}

bool Language::IsUSA() {
  return !Japanese() && GetLanguageCode() == u"en-US" && IsTranslateEnabled();
}

bool Language::IsTranslateEnabled() {
  const std::lock_guard guard(GetState().lock);
  return GetState().translateEnabled;
}

void Language::SetTranslateEnabled(bool enabled) {
  ChangeState([&](State& state) { state.translateEnabled = enabled; });
}

String Language::TranslateText(StringView text, Columns columns) {
  // The answers are kept by text alone, so requests with Keep go past them; otherwise the two ways
  // could get each other's result.
  if (columns == Columns::Translate) return *FindTranslation(text);
  const std::lock_guard guard(GetState().lock);
  return Translate(GetState(), text, columns);
}

Ref<const String> Language::FindTranslation(StringView text) {
  constexpr size_t kMaxAnswers = 10'000;  // for texts that never stop changing, like clocks
  State& state = GetState();
  const std::lock_guard guard(state.lock);
  const auto known = state.answers.find(text);
  if (known != state.answers.end()) return known->second;
  // At the limit all answers go at once; those already handed out stay alive through their Ref.
  if (state.answers.size() >= kMaxAnswers) state.answers.clear();
  const auto answer = MakeRef<const String>(Translate(state, text, Columns::Translate));
  state.answers.emplace(text, answer);
  return answer;
}

String Language::TranslateSoftLabel(StringView label) {
  const std::lock_guard guard(GetState().lock);
  const auto found = GetState().translateEnabled ? FindSoftLabel(GetState(), label) : nullptr;
  return found ? *found : String(label);
}

String Language::LT(StringView text, StringView arguments) {
  return FillPlaceholders(*FindTranslation(text), arguments);
}

String Language::LT(StringView text, long long argument) {
  return LT(text, JLong::ToString(argument));
}

String Language::LT(StringView text, const std::exception& error) {
  return LT(text, Describe(error));
}

String Language::FillPlaceholders(StringView text, StringView arguments) {
  const Vector<String> values = StringUtil::Split(arguments, u"\t", {.trim = false});
  String result;
  while (!text.empty()) {
    const size_t start = std::min(text.find(u'<'), text.size());
    result += text.substr(0, start);
    text.remove_prefix(start);
    int index = 0;
    // With two values, "<2>" and other tags match no index, and their "<" is written as it stands.
    while (index < values.Size() && !text.starts_with(u"<" + JInteger::ToString(index) + u">")) {
      index++;
    }
    if (index < values.Size()) {
      // No tab is left in a value after the split, so Keep only means that it stays out of the
      // remembered answers, which running numbers would fill.
      const String value = TranslateText(values[index], Columns::Keep);
      // Written to the result and not to the text, so a "<1>" inside a value isn't filled in turn.
      result += value;
      text.remove_prefix(text.find(u'>') + 1);
      if (value.empty()) CloseGap(result, text);
    } else if (!text.empty()) {
      result += u'<';
      text.remove_prefix(1);
    }
  }
  return result;
}

void Language::LoadTranslateTable() {
  constexpr StringView kArchive = u"xls.dat";
  try {
    const auto file = Storage::Read(MEDIA_RESOURCE, kArchive);
    if (!file) return;
    const JarInflater archive(*file);
    // Both tables are read before either is put in place, so an error leaves the old pair in
    // force.
    SetTranslateTable(LoadTable(archive, u"text.txt"), LoadTable(archive, u"softkey.txt"));
  } catch (const std::exception& error) {
    Log::Error(kArchive, error);
  }
}

void Language::SetTranslateTable(TranslationTable texts, TranslationTable softLabels) {
  ChangeState([&](State& state) {
    state.texts = std::move(texts);
    state.softLabels = std::move(softLabels);
  });
}

ByteArray Language::ConvertLanguagePack(StringView file, ByteArray data) {
  const auto pack = GetLanguagePack();
  return pack ? pack->Convert(file, std::move(data)) : std::move(data);
}

}  // namespace brothwick
