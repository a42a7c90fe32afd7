/*
 * Reads the tags in game texts and filters texts by them. TakeTag either moves the caller's view
 * past a known tag or leaves the view as it was, so a caller can loop and treat a failed take as a
 * plain character; RemoveTags works that way. ReplaceCaptions and CleanText look for brackets
 * themselves, because the caption mark is not in the table and CleanText drops unknown tags too.
 */
#include "framework/text/Markup.h"

#include "framework/render/Graphics.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/Vector.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

struct TagName {
  StringView name;
  Tag::Kind kind;
  // False for po and pic, so "/po" in brackets stays text. MarkupLayout::Apply relies on this: it
  // reads the value of both kinds without checking for one.
  bool canClose;
};
constexpr TagName kTagNames[] = {
    {u"co", Tag::Color, true},        {u"si", Tag::Size, true},    {u"st", Tag::Style, true},
    {u"bl", Tag::Blink, true},        {u"bo", Tag::Outline, true}, {u"po", Tag::Position, false},
    {u"pic", Tag::Pictograph, false},
};

std::optional<Tag> ParseTag(StringView tag) {
  for (const auto& [name, kind, canClose] : kTagNames) {
    if (canClose && tag.starts_with(u'/') && tag.substr(1) == name) return Tag{kind, {}};
    if (tag.starts_with(name) && tag.substr(name.size()).starts_with(u'=')) {
      return Tag{kind, String(tag.substr(name.size() + 1))};
    }
  }
  return std::nullopt;
}

}  // namespace

std::optional<Tag> TakeTag(StringView& text) {
  const size_t end = text.starts_with(u'<') ? text.find(u'>') : StringView::npos;
  if (end == StringView::npos) return std::nullopt;
  auto tag = ParseTag(text.substr(1, end - 1));
  if (tag) text.remove_prefix(end + 1);
  return tag;
}

int ParseColor(StringView value) {
  if (value.find(u',') == StringView::npos) {
    return Graphics::BLACK | JInteger::TryParseInt(value, 16).value_or(0);
  }
  const Vector<String> parts = StringUtil::Split(value, u",");
  const auto part = [&parts](int index) {
    // Parts that are absent or unreadable count as 0, and the others keep their low eight bits:
    // "255,136,0" gives 0xFF8800, and 256 becomes 0.
    return index < parts.Size() ? JInteger::TryParseInt(parts[index]).value_or(0) & 255 : 0;
  };
  return Graphics::BLACK | part(0) << 16 | part(1) << 8 | part(2);
}

String RemoveTags(StringView text, Tag::Kind kind) {
  String result;
  while (!text.empty()) {
    StringView rest = text;
    const auto tag = TakeTag(rest);
    if (tag && tag->kind == kind) {
      text = rest;
    } else {
      result += text[0];
      text.remove_prefix(1);
    }
  }
  return result;
}

String ReplaceCaptions(StringView text, const std::function<String(StringView caption)>& say) {
  constexpr StringView kMark = u"<caption=";
  String result;
  while (true) {
    // Without a mark, start is npos and this second search fails too, so one check ends the loop
    // for both a missing mark and an unclosed one.
    const size_t start = text.find(kMark), end = text.find(u'>', start);
    if (end == StringView::npos) break;
    const size_t caption = start + kMark.size();
    result += text.substr(0, start);
    result += say(text.substr(caption, end - caption));
    text.remove_prefix(end + 1);
  }
  return result += text;
}

String CleanText(StringView text, size_t longest) {
  String clean;
  // Found once, this tells whether a "<" still has a ">" after it, without searching to the end
  // for each one. "a<b>c" becomes "ac"; in "a<b" just the bracket goes.
  const size_t lastEnd = text.rfind(u'>');
  for (size_t at = 0; at < text.size() && clean.size() < longest; at++) {
    const char16_t letter = text[at];
    if (letter == u'<') {
      if (lastEnd != text.npos && at < lastEnd) at = text.find(u'>', at);
    } else if (letter >= u' ' && letter != 0x7F) {
      clean += letter;
    }
  }
  // The limit may fall between the halves of a surrogate pair; a first half left alone is no
  // character.
  const bool isCutAmid = !clean.empty() && (clean.back() & 0xFC00) == 0xD800;
  if (isCutAmid) clean.pop_back();
  return clean;
}

}  // namespace brothwick
