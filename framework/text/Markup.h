#pragma once

#include <functional>
#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// Texts carry tags:
//
//   <co=ff8800>…</co>  colour, also <co=255,136,0>         <bo=000000>…</bo>  outline
//   <si=10>…</si>      size                                <st=1>…</st>       bold, or 2: italic
//   <bl=10>…</bl>      blinks every 10 frames              <br>               new line
//   <po=c>             at the start: l, c, r and t, m, b   <pic=key>          a pictograph
//
// Anything else in angle brackets is text.
struct Tag {
  enum Kind { Color, Outline, Size, Style, Blink, Position, Pictograph };
  Kind kind;
  std::optional<String> value;  // none ends what the last one began
};

// Takes a tag off the front of the text. None when there is no tag.
std::optional<Tag> TakeTag(StringView& text);

int ParseColor(StringView value);  // opaque

String RemoveTags(StringView text, Tag::Kind kind);

// Lessons name a button by its caption in the code, <caption=開始>, and so call it what it says in
// every language: `say` gives the words for the place of each mark.
String ReplaceCaptions(StringView text, const std::function<String(StringView caption)>& say);

// A text from outside the program, as it can be shown: with at most so many letters, and without
// control characters or anything in angle brackets. Nothing else looks at the whole text: it may be
// of any length.
String CleanText(StringView text, size_t longest);

}  // namespace brothwick
