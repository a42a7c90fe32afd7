#pragma once

#include <exception>
#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class LanguagePack;
struct LanguagePackInfo;
class TranslationTable;

// The language in force, and the way from a text as code and data write it, in Japanese, to what
// the player reads. English is built in; further languages come as packs, which also rewrite the
// data files as they are read. Any thread may translate; everything that changes the language
// belongs to the main thread.
class Language {
 public:
  enum Number : int { JAPANESE, ENGLISH };

  // The language that the code runs in. A pack of any other language counts as English.
  static Number Get();
  static bool Japanese() { return Get() == JAPANESE; }
  static bool English() { return Get() == ENGLISH; }

  // "ja-JP", "en-US" or the code of the loaded pack.
  static String GetLanguageCode();
  // Folder of the language's own resources: "Japanese.lproj" or "English.lproj".
  static StringView GetFolder(Number language);
  static StringView GetFolder() { return GetFolder(Get()); }
  // Folders of the loaded pack's language, the nearest first; none without a pack.
  static Vector<String> GetLanguagePackFolders();

  static bool IsJapaneseStyleTextLayout();  // lines break anywhere, not at spaces
  static bool IsJapaneseStyleCalendar();

  static bool IsTranslateEnabled();
  static void SetTranslateEnabled(bool enabled);

  // Whether the columns of a text without a translation of its own are translated one by one.
  enum class Columns { Translate, Keep };

  // Grows whenever texts may read differently from before.
  static int GetGeneration();

  // A text without a translation comes back as it is, and so does one that holds kAsWritten.
  static constexpr char16_t kAsWritten = u'\b';
  static String TranslateText(StringView text, Columns columns = Columns::Translate);
  // The same without a copy, for those who ask in every frame.
  static Ref<const String> FindTranslation(StringView text);
  static String TranslateSoftLabel(StringView label);

  // Translates the text and puts the tab-separated arguments, themselves translated, in place of
  // <0>, <1> and so on. An empty one leaves no gap.
  static String LT(StringView text, StringView arguments = u"");
  static String LT(StringView text, long long argument);
  // The second half of it, for a text that is translated already.
  static String FillPlaceholders(StringView text, StringView arguments);

  // (Re)loads the game's own texts and soft key labels from "xls.dat".
  static void LoadTranslateTable();
  static void SetTranslateTable(TranslationTable texts, TranslationTable softLabels);

  // At the start: finds the packs that ship with the game, and takes the language that the player
  // chose last or else the one nearest to the device's.
  static void Init();

  // What the player can choose. The file is one of the two built-in names, members of the archive
  // of languages, or the address that a pack of the player's own came from.
  static constexpr StringView kJapanese = u"*Japanese";
  static constexpr StringView kEnglish = u"*English";
  struct Choice {
    String title;
    String file;
    String code;

    friend bool operator==(const Choice& choice, StringView file) { return choice.file == file; }
  };
  static const Vector<Choice>& GetSystemLanguagePackFiles();
  static String GetCustomLanguagePackLocation();  // empty without one
  static std::optional<Choice> GetCustomLanguagePack();
  static const String& GetLanguagePackFile();  // the one in force

  // Changes the language; false leaves the old one. A pack that was just fetched comes as data.
  enum class Save { No, Yes };
  static bool SetLanguagePack(StringView file, Save save, const ByteArray* data = nullptr);

  static bool IsLanguageSwitch();  // the player may choose another language
  static bool IsLanguageCreate();  // or make a pack
  static LanguagePackInfo GetLanguagePackInfo(const ByteArray& file);

  static Ref<const LanguagePack> GetLanguagePack();  // none in Japanese and English
  // A file of the archive, rewritten with the texts of the loaded pack.
  static ByteArray ConvertLanguagePack(StringView file, ByteArray data);

  // For other editions: nothing in the program calls these.
  static String LT(StringView text, const std::exception& error);
  static bool IsUSA();

 private:
  static void SetPriority(std::optional<Number> language);
  static void SetPack(Ref<const LanguagePack> pack);
};

}  // namespace brothwick
