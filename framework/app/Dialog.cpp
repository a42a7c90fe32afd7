/*
 * Shows a message box of the system with a translated title and, when the player agrees, opens the
 * link that came with the text.
 */
#include "framework/app/Dialog.h"

#include "framework/app/Canvas.h"
#include "framework/text/Language.h"
#include "platform/MivraPlugin.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

Dialog::Dialog(Type type, StringView title) : type_(type), title_(Language::TranslateText(title)) {}

void Dialog::SetText(StringView text) {
  const Vector<String> pieces = StringUtil::Split(text, u"\t", {.trim = false});
  const String message = pieces.IsEmpty() ? String() : Language::TranslateText(pieces[0]);
  text_ = StringUtil::Replace(message, u"<br>", u"\n");
  // Text, tab, address gives a message with a link; a third piece is ignored, and without a tab an
  // earlier link is dropped.
  url_ = pieces.Size() > 1 ? std::optional(pieces[1]) : std::nullopt;
}

void Dialog::SetPlainText(StringView text) {
  constexpr size_t kLongest = 1000;
  text_ = StringUtil::Replace(text.substr(0, kLongest), u"\t", u" ");
  url_.reset();
}

Dialog::Button Dialog::Show() {
  // The number is passed on as it is, so Type has to match host::DialogKind.
  const auto kind = static_cast<host::DialogKind>(type_);
  const auto answer = static_cast<Button>(MivraPlugin::ShowDialog(kind, title_, text_));
  if (url_ && (answer == BUTTON_OK || answer == BUTTON_YES)) Canvas::OpenBrowser(*url_);
  return answer;
}

}  // namespace brothwick
