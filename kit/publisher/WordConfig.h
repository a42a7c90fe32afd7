#pragma once

#include <array>

#include "publisher/config/DataTableManager.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum class GameLanguage { LANGUAGE_CN, LANGUAGE_EN, LANGUAGE_JP, LANGUAGE_OTHER };

// Texts of the publisher's, each with a number and in four languages.
class WordTable : public ConfigBase {
 public:
  // Empty without such a text.
  String GetWordByID(int wordID, GameLanguage language = GameLanguage::LANGUAGE_CN) const;

 protected:
  using Texts = std::array<String, 4>;
  static Texts ReadTexts(const XmlElement& row);

  std::map<int, Texts> texts_;
};

class WordConfig : public WordTable {
 public:
  void Load(const XmlElement& root) override;  // of two rows with the same number the first counts
  bool HasThisWord(StringView word) const;     // in the first language
};

class ErrorCodeConfig : public WordTable {
 public:
  void Load(const XmlElement& root) override;  // here the last counts
};

// What nobody may write: the packaged file "Config/fobiddenWords", a word a line.
class ForbiddenWords {
 public:
  ForbiddenWords();

  std::optional<String> HasForbiddenWords(StringView words) const;  // the first of the list
  String ProcessForbiddenWords(StringView words) const;             // with asterisks instead

 private:
  Vector<String> list_;
};

}  // namespace brothwick
