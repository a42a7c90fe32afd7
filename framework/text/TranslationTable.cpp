/*
 * Translations are stored and looked up under a normalized form of their source text, so spellings
 * that differ only in colour notation, line breaks, look-alike characters or unclosed tags meet at
 * one key. Add and Find both build that key with Unify; a change to it therefore affects both
 * sides alike. Add also takes position tags off both texts, while Find expects a source without
 * one.
 */
#include "framework/text/TranslationTable.h"

#include <algorithm>
#include <optional>

#include "runtime/compat/Vector.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kColorTag = u"<co=";

bool IsHexColor(StringView value) {
  return value.size() == 6 && std::ranges::all_of(value, [](char16_t c) {
           return (c >= u'0' && c <= u'9') || (c >= u'a' && c <= u'f') || (c >= u'A' && c <= u'F');
         });
}

// "255, 136,0" as "ff8800"; none when it is anything but three bytes.
std::optional<String> ToHexColor(StringView value) {
  constexpr StringView kDigits = u"0123456789abcdef";
  const Vector<String> parts = StringUtil::Split(value, u",");
  if (parts.Size() != 3) return std::nullopt;
  String result;
  for (const String& part : parts) {
    int number = 0;
    for (const char16_t c : part) {
      // Testing number before each digit stops a long run of digits before it can overflow.
      if (c < u'0' || c > u'9' || number > 255) return std::nullopt;
      number = number * 10 + (c - u'0');
    }
    if (part.empty() || number > 255) return std::nullopt;
    // Two digits for each byte: 136 gives 8 and 8, and 0 still gives "00".
    result += {kDigits[number / 16], kDigits[number % 16]};
  }
  return result;
}

// Closes the colours, sizes and styles that the text leaves open.
String CloseTags(StringView text) {
  // Holds the closing tag for each tag still open. A closing tag in the text removes the latest of
  // its kind, so a text that opens co twice and closes it once gets one more at its end. Closing
  // tags without an opening one are ignored.
  Vector<String> open;
  for (size_t at = text.find(u'<'); at != StringView::npos; at = text.find(u'<', at + 1)) {
    const StringView tag = text.substr(at);
    for (const StringView name : {u"co", u"si", u"st"}) {
      const String close = u"</" + String(name) + u">";
      if (tag.starts_with(u"<" + String(name) + u"=")) {
        open.AddElement(close);
      } else if (tag.starts_with(close) && open.Contains(close)) {
        open.RemoveElementAt(open.LastIndexOf(close));
      }
    }
  }
  String result(text);
  for (const String& tag : open) result += tag;
  return result;
}

// How a source text is written in the table.
String Unify(StringView source) {
  String text = UnifyColors(source);
  std::ranges::replace(text, u'\\', u'¥');
  std::ranges::replace(text, u'〜', u'～');
  // The pair must go first; otherwise the carriage return would stay in front of the break and
  // give a different key.
  text = StringUtil::Replace(text, u"\r\n", u"<br>");
  text = StringUtil::Replace(text, u"\n", u"<br>");
  return CloseTags(text);
}

}  // namespace

void TranslationTable::Add(StringView source, StringView translation) {
  TakePositionTag(source);
  TakePositionTag(translation);
  String text = CloseTags(translation);
  std::ranges::replace(text, u'\\', u'¥');
  // emplace leaves an existing key alone, which is what makes the first translation count.
  translations_.emplace(Unify(source), std::move(text));
}

// The result points into the map, and later calls of Add do not move it. It is null for an unknown
// text.
Ptr<const String> TranslationTable::Find(StringView source) const {
  const auto found = translations_.find(Unify(source));
  return found == translations_.end() ? nullptr : &found->second;
}

StringView TakePositionTag(StringView& text) {
  // Without a closing bracket the text stays untouched and the result is empty.
  const size_t end = text.starts_with(u"<po=") ? text.find(u'>') : StringView::npos;
  if (end == StringView::npos) return {};
  const StringView tag = text.substr(0, end + 1);
  text.remove_prefix(end + 1);
  return tag;
}

String UnifyColors(StringView text) {
  String result;
  for (;;) {
    const size_t tag = text.find(kColorTag);
    const size_t end = tag == StringView::npos ? tag : text.find(u'>', tag);
    if (end == StringView::npos) return result.append(text);

    const size_t start = tag + kColorTag.size();
    const StringView value = text.substr(start, end - start);
    result.append(text.substr(0, start));
    if (IsHexColor(value)) {
      for (const char16_t c : value) result += c >= u'A' && c <= u'F' ? c + (u'a' - u'A') : c;
    } else {
      result += ToHexColor(value).value_or(String(value));
    }
    // Cuts up to the closing bracket but not past it, so the bracket is copied with the next
    // piece.
    text.remove_prefix(end);
  }
}

}  // namespace brothwick
