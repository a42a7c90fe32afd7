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
    return index < parts.Size() ? JInteger::TryParseInt(parts[index]).value_or(0) & 255 : 0;
  };
  return Graphics::BLACK | part(0) << 16 | part(1) << 8 | part(2);
}

String RemoveColorTag(StringView text) {
  String result;
  while (!text.empty()) {
    StringView rest = text;
    const auto tag = TakeTag(rest);
    if (tag && tag->kind == Tag::Color) {
      text = rest;
    } else {
      result += text[0];
      text.remove_prefix(1);
    }
  }
  return result;
}

String RemoveTags(StringView text) {
  String plain(text);
  for (size_t at = 0; (at = plain.find(u'<', at)) != plain.npos;) {
    const size_t end = plain.find(u'>', at);
    plain.erase(at, end == plain.npos ? 1 : end + 1 - at);
  }
  std::erase_if(plain, [](char16_t character) { return character < u' ' || character == 0x7F; });
  return plain;
}

}  // namespace brothwick
