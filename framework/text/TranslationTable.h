#pragma once

#include <functional>
#include <unordered_map>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

struct TextHash {
  using is_transparent = void;
  size_t operator()(StringView text) const { return std::hash<StringView>()(text); }
};

// A map whose texts are found without a copy.
template <class T>
using TextMap = std::unordered_map<String, T, TextHash, std::equal_to<>>;

// Translations by their Japanese source text. Texts that only look different are the same here:
// colours may be written as <co=ff8800> or <co=255,136,0>, a line break as <br> or a line feed, and
// tags may stay open at the end.
class TranslationTable {
 public:
  // The first of several translations counts. A position tag in front belongs to whoever shows the
  // text, so it is dropped.
  void Add(StringView source, StringView translation);

  Ptr<const String> Find(StringView source) const;

 private:
  TextMap<String> translations_;
};

// Takes a position tag like "<po=c>" off the front of a text and returns it; empty without one.
StringView TakePositionTag(StringView& text);

// The text with colours written as six lower-case digits, wherever they are written otherwise.
String UnifyColors(StringView text);

}  // namespace brothwick
