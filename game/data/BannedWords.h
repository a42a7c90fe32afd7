#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// The words that no name may hold, whatever their case and width, in hiragana or katakana. "_"
// stands for the end of a word, which is also where another script begins: "_slut_" is refused in
// "Slut Soup" and "slutスープ", but not in "Slutsk". The game's own list is content/banwords.txt.
class BannedWords {
 public:
  explicit BannedWords(StringView list);  // a "、" behind each

  bool IsIn(StringView name) const;
  String Mask(StringView name) const;  // with "*" for each letter of such a word

  static const BannedWords& GetOwn();  // the game's list
  // What to tell the player about the name that he has typed; empty when all is well.
  static String FindFault(StringView name);

 private:
  Vector<String> words_;  // as names are spelled to be compared
};

}  // namespace brothwick
