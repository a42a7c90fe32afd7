#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

// A language and, perhaps, a country: "ja" and "JP".
struct JLocale {
  String language;
  String country;

  // The player's own. A developer may overrule it with the stored setting "LANGUAGE_EMULATION".
  // It stays the same until the program ends.
  static const JLocale& GetDefault();

  String ToString() const;  // "ja-JP", or "ja" without a country

  friend bool operator==(const JLocale&, const JLocale&) = default;
};

}  // namespace brothwick
