#pragma once

#include <map>

#include "runtime/compat/Text.h"

namespace brothwick {

// Translates texts that come out of saves, for an edition that takes over saves in another
// language. The table is the file "translate_table.txt": a line for each text, with a tab before
// its translation, and "\n" and "\t" in the place of line feeds and tabs. Numbers, addresses,
// orders and long texts are left alone.
class SavedTexts {
 public:
  // Reads the table that developers collect, or else the one that ships. Without one, every text
  // stays as it is.
  SavedTexts();

  String ReadTranslate(StringView text) const;  // the translation, or the text itself

  // For developers, of each text that is saved: adds what is new to the table, among the player's
  // files. It stands there as its own translation until a translator changes that.
  void WriteTranslate(StringView text);

  bool TranslateEnable = true;  // both do nothing without it

 private:
  String lines_;
  std::map<String, String> translations_;
};

}  // namespace brothwick
