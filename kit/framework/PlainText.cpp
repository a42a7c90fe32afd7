#include "kit/framework/PlainText.h"

#include "framework/text/Markup.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

String RemoveTag(StringView text) {
  String plain = RemovePositionTag(StringUtil::Replace(text, u"<br>", u""));
  for (const Tag::Kind kind :
       {Tag::Color, Tag::Outline, Tag::Size, Tag::Style, Tag::Blink, Tag::Pictograph}) {
    plain = RemoveTags(plain, kind);
  }
  return plain;
}

String RemovePositionTag(StringView text) {
  return StringUtil::Replace(RemoveTags(text, Tag::Position), u"</po>", u"");  // ends nothing
}

}  // namespace brothwick
