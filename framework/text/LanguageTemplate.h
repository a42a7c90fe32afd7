#pragma once

#include "framework/text/Language.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// The start of a new language pack: all texts of the game, for a translator to write over. Texts
// that differ from an earlier one only in a number refer to it, and what a pack of the device's
// language already says is taken over.
struct LanguageTemplate {
  enum class TakenOver { Together, Apart };

  // The texts come in Japanese or English; the version is in hundredths. May ask the server for
  // translations of the framework's texts, so this belongs on a thread that can wait.
  static LanguageTemplate Make(Language::Number language, int version, TakenOver takenOver);

  String fileName;
  String text;
  String copy;  // the texts that were taken over, if they were wanted apart and there are any
};

}  // namespace brothwick
