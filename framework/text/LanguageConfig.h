#pragma once

#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// How the game treats each language: which one it prefers, and what the player may do about it. The
// file "config.inf" says so, and where it is silent, defaults do.
class LanguageConfig {
 public:
  enum Flag : int {
    Switch = 1,   // the player may choose other languages while this one is on
    Create = 2,   // and may make a pack of his own
    Disable = 4,  // the language can't be chosen
  };

  struct Settings {
    int priority = 0;  // larger is preferred
    int flags = 0;

    bool Check(Flag flag) const { return flags & flag; }
  };

  // Throws at a line that is wrong; what stands before it holds.
  void Load(const ByteArray& file);

  // Whether the game came with an archive of languages. Without one there is nothing to choose.
  void SetEnabled(bool enabled) { enabled_ = enabled; }

  Settings GetLanguageSettings(StringView code) const;

 private:
  struct Entry {
    String code;  // in lower case: "fr-ca", or "fr" for all of French
    std::optional<int> priority;
    std::optional<int> flags;
  };
  enum class Section { None, Config, Global, Language };

  void Set(Section section, StringView line);
  Ptr<const Entry> Find(StringView code) const;
  Settings GetDefault(StringView language) const;

  std::optional<int> flags_;  // of languages that have none of their own
  Vector<Entry> entries_;
  bool enabled_ = false;
};

}  // namespace brothwick
