/*
 * Builds a question window and turns keys into its result. MakeDialog splits the button texts into
 * the form's MessageWork, ProDialog moves select_ and closes the form with it or with -1, and
 * DrawDialog paints both from the same work. DrawDialog needs only a MessageWork, so other windows
 * can borrow it.
 */
#include "game/forms/MessageBox.h"

#include <algorithm>

#include "framework/app/Keys.h"
#include "framework/render/Graphics.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

void ProDialog(SubForm& form) {
  const int count = form.GetWork<MessageWork>().buttons.Size();
  // A frame in which the choice moves confirms nothing, so a button is not chosen in the moment it
  // is reached.
  if (SubForm::MoveByKeys(form.select_, count, KEY_LEFT, KEY_RIGHT)) return;
  if (SubForm::IsConfirmed()) {
    form.Pop(form.select_);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop(-1);
  }
}

const ScreenOps kMessageBox{
    .type = TYPE_DIALOG, .rightKey = SOFT_MODORU, .pro = ProDialog, .draw = DrawDialog};

// From the middle of one button to that of the next.
int GetButtonStep(int count, int textWidth) {
  // Each button is 22 wider than the widest text, so 24 leaves a gap of 2. Two buttons stand at
  // least 84 apart, and further once the text is wider than 54.
  if (count > 2) return textWidth + 24;
  return std::max(84, textWidth * 3 / 2 + 3);
}

}  // namespace

Ref<SubForm> MakeDialog(StringView text, StringView buttons, int defaultSelect) {
  Ref<SubForm> form = MakeRef<SubForm>(kMessageBox);
  MessageWork& message = form->GetWork<MessageWork>();
  message.text = text;
  message.buttons = StringUtil::Split(buttons.empty() ? u"了解" : buttons, u"\t");
  form->select_ = defaultSelect;
  return form;
}

void DrawDialog(SubForm& form, Graphics& g) {
  constexpr Size kWindow{210, 122};
  constexpr Rect kBox{13, 28, 184, 70};
  constexpr int kButtonY = 100, kButtonHeight = 19;
  const MessageWork& message = form.GetWork<MessageWork>();
  form.DrawWindow(g, kWindow, {}, u"メッセージ");
  Lib::DrawBox(g, kBox);
  const int lineSpace = StringUtil::Split(message.text, u"<br>").Size() < 4 ? 6 : 3;
  TextLayout::Draw(g, message.text, kBox.X + 4, kBox.Y, kBox.Width - 8, kBox.Height, 0xFF060606,
                   lineSpace, Graphics::kCenter);

  int width = 0;
  for (const String& button : message.buttons) width = std::max(width, g.StringWidth(button));
  const int count = message.buttons.Size(), step = GetButtonStep(count, width);
  for (int i = 0; i < count; i++) {
    // Centres the row: two buttons with a step of 84 get their middles at 105 - 42 = 63 and 105 +
    // 42 = 147.
    const int middle = kWindow.Width / 2 + (2 * i - count + 1) * step / 2;
    const Rect area{middle - width / 2 - 11, kButtonY, width + 22, kButtonHeight};
    DrawSelectBox(form, g, message.buttons[i], area,
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  {GameView::ID_DLGCMD, GameView::VALUE_SELECT | i, {}});
  }
}

}  // namespace brothwick
