#pragma once

#include "framework/text/LangPackRecord.h"
#include "framework/text/TranslationTable.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A language that a translator has given to the game: the texts of all data files and of the
// framework, the code of the language, and how much smaller its letters are drawn. Language holds
// the one in force.
class LanguagePack {
 public:
  // Texts of the partial pack, if there is one, stand back behind those of the file. Throws
  // what the player can read when it is none, or for another game.
  static Ref<const LanguagePack> Load(const ByteArray& file, const ByteArray* partial = nullptr);

  const LanguagePackInfo& GetInfo() const { return info_; }
  const String& GetCode() const { return info_.code; }  // like "fr-CA"
  Vector<String> GetFolders() const;  // where the language's pictures lie, the nearest first

  const TranslationTable& GetSystemTexts() const { return systemTexts_; }
  const TranslationTable& GetSoftLabels() const { return softLabels_; }

  // A data file with the pack's texts in place of its own.
  ByteArray Convert(StringView file, ByteArray data) const;

  const LangPackRecords& GetRecords() const { return records_; }

  // The characters that end a data file's lines, and the columns of a line.
  struct Format {
    char16_t line = u'\n';
    char16_t segment = u'\t';
  };

 private:
  // Some columns of a line in a data file, and the texts that take their place.
  struct Replacement {
    int line, segment;
    int count;
    const Vector<String>* texts;
  };

  void ReadRows(const Vector<LangPackRow>& rows);
  void MakeReplacements();
  void MakeBuiltinTexts();
  static Vector<String> Replace(const Vector<String>& columns, const Replacement& by);

  LanguagePackInfo info_;
  LangPackRecords records_;
  TextMap<Vector<Replacement>> replacements_;  // by file, from the last to the first
  TextMap<Format> formats_;
  TranslationTable systemTexts_;
  TranslationTable softLabels_;
};

}  // namespace brothwick
