/*
 * Runs a text entry through the platform's panel until the text passes or the player goes back.
 * The constructor prepares the panel, either form of Show opens it, and Accept cleans the text and
 * has FindFault judge it. A refusal shows a warning and opens the panel again with what was typed.
 * The form with a callback blanks the soft labels of the form beneath, and OnClosed puts them back
 * before reporting.
 */
#include "framework/app/MainPanel.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/app/Dialog.h"
#include "framework/text/Font.h"
#include "framework/text/Language.h"
#include "platform/MivraPlugin.h"

namespace brothwick {
namespace {

constexpr char16_t kEndMark = Language::kAsWritten;  // names are not translated
constexpr StringView kSpaces = u" \t\n\v\f\r\u0085\u00A0\u3000";

StringView Trim(StringView text, StringView characters) {
  const size_t first = text.find_first_not_of(characters);
  if (first == StringView::npos) return {};
  return text.substr(first, text.find_last_not_of(characters) - first + 1);
}

String PutSpacesBetween(StringView characters) {
  String text;
  for (const char16_t character : characters) text += {character, u' '};
  return text.substr(0, text.size() - 1);
}

// Outside Japanese a text may be as wide as so many letters "w".
bool FitsWidth(StringView text, int letters) {
  Font font;
  // A negative count would turn into a huge string size, hence the floor of 0.
  return font.StringWidth(text) <= font.StringWidth(String(std::max(letters, 0), u'w'));
}

String CutToWidth(StringView text, int letters) {
  size_t length = 0;
  while (length < text.size() && FitsWidth(text.substr(0, length + 1), letters)) ++length;
  return String(text.substr(0, length));
}

}  // namespace

MainPanel::MainPanel(StringView label, StringView defaultText, int maxLength, InputMode inputMode,
                     StringView itemName)
    : originalText_(defaultText),
      defaultText_(Language::Japanese() ? originalText_ : CutToWidth(defaultText, maxLength)),
      maxLength_(maxLength),
      isName_(inputMode == InputMode::Kana),
      itemName_(itemName) {
  // The panel shows the text without the mark; originalText_ keeps it for an unchanged answer.
  std::erase(defaultText_, kEndMark);
  panel_ = {.label = ToUtf8(Language::TranslateText(label)),
            .text = ToUtf8(defaultText_),
            .inputMode = static_cast<int>(inputMode),
            .maxLength = maxLength,
            .confirm = ToUtf8(Language::TranslateSoftLabel(Language::TranslateText(u"決定"))),
            .back = ToUtf8(Language::TranslateSoftLabel(Language::TranslateText(u"戻る")))};
}

std::optional<String> MainPanel::Show() {
  while (std::optional<String> text = MivraPlugin::ShowFepPanel(panel_)) {
    if (std::optional<String> accepted = Accept(*text)) return accepted;
  }
  return std::nullopt;
}

void MainPanel::Show(OnFinishMethod onFinish) {
  onFinish_ = std::move(onFinish);
  Canvas& canvas = Canvas::GetInstance();
  softLabels_ = canvas.GetSoftLabels();
  canvas.SetSoftLabel(kNoSoftLabels);
  canvas.UpdateSoftLabel();
  Start();
}

void MainPanel::OnClosed(std::optional<String> text) {
  if (text) {
    text = Accept(*text);
    // Refused: the labels stay blank and the callback waits, since the panel opens again.
    if (!text) return Start();
  }
  Canvas& canvas = Canvas::GetInstance();
  canvas.SetSoftLabel(softLabels_);
  canvas.UpdateSoftLabel();  // now: the callback may open another panel, which borrows them again
  onFinish_(text);
}

std::optional<String> MainPanel::Accept(String text) {
  // Kept before any cleaning, so that a refused entry reappears as it was typed.
  panel_.text = ToUtf8(text);
  // Line breaks become spaces first, or the next step would drop them and join two words.
  std::replace(text.begin(), text.end(), u'\n', u' ');
  std::erase_if(text, [](char16_t character) { return character < u' ' || character == 0x7F; });
  if (!isName_) text = Trim(text, kSpaces);

  const String fault = FindFault(text);
  if (!fault.empty()) {
    Dialog dialog(Dialog::DIALOG_WARNING, u"ﾒｯｾｰｼﾞ");
    dialog.SetText(fault);
    dialog.Show();
    return std::nullopt;
  }
  // Unchanged means that the caller gets its own text back, with any mark and with whatever
  // CutToWidth took off for display.
  if (text == defaultText_) {
    text = originalText_;
  } else {
    text += kEndMark;
  }
  // A code loses the mark just added, or one that came with the original; if nothing but marks is
  // left, npos + 1 is 0 and the text becomes empty.
  if (!isName_) text.erase(text.find_last_not_of(kEndMark) + 1);
  return text;
}

String MainPanel::FindFault(StringView text) const {
  constexpr StringView kRefused = u"システムの都合上 <0> は使えません";
  constexpr StringView kQuote = u"';";
  if (text.find(kQuote) != StringView::npos) return Language::LT(kRefused, kQuote);
  if (Trim(Trim(text, StringView(&kEndMark, 1)), kSpaces).empty()) {
    return Language::LT(u"<0>を入力して下さい", itemName_);
  }
  if (text.find_first_of(prohibition_) != StringView::npos) {
    return Language::LT(kRefused, PutSpacesBetween(prohibition_));
  }
  if (!IsTooLong(text)) return check_ ? check_(text) : String();
  if (!Language::Japanese()) return Language::LT(u"内容を短くして下さい");
  // A full-width character counts as two, so a limit of 14 is announced as 7.
  return isName_ ? Language::LT(u"全角<0>文字以内にして下さい", maxLength_ / 2)
                 : Language::LT(u"<0>文字以内にして下さい", maxLength_);
}

bool MainPanel::IsTooLong(StringView text) const {
  return Language::Japanese() ? GetStringLength(text) > maxLength_ : !FitsWidth(text, maxLength_);
}

}  // namespace brothwick
