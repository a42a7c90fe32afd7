/*
 * Shows one advert in a window, from which the player goes on to its page or back. MakeLineupForm
 * puts the advert and its picture into the window's work, from which input and painting both read.
 * The two also share the frame counter: until the text is uncovered, keys do nothing and no touch
 * areas are laid out.
 */
#include "online/adverts/LineupForm.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/Outside.h"

namespace brothwick {
namespace {

// The values of select_, which the touch commands below carry too.
constexpr int kAdvert = 0, kBack = 1, kRows = 2;

struct LineupWork : ScreenWork {
  LineupData advert;
  Ref<Image> banner;
};

// A line after the other, so that nobody leaves before he has seen it.
constexpr int kLines = 3, kFramesPerLine = 10;
bool IsWritten(const SubForm& form) { return form.loopCounter_ >= kLines * kFramesPerLine; }

void ProLineup(SubForm& form) {
  if (!IsWritten(form)) return;
  // A frame that moves the choice ends here, so it can't also press the row it has just reached.
  if (SubForm::MoveByKeys(form.select_, kRows, KEY_UP, KEY_DOWN)) return;
  const bool isChosen = IsPushKey(KEY_SELECT);
  if (isChosen && form.select_ == kAdvert) {
    // The window isn't popped here, so it is still there after the page was opened.
    Outside::OpenPage(form.GetWork<LineupWork>().advert.url);
  } else if (isChosen || IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// There is something to fetch.
void DrawDownloadMark(Graphics& g, int x, int y) {
  constexpr int kDown = 3;
  Lib::Fill(g, 0x3A2A20, {x - 7, y - 7, 14, 17});
  Lib::DrawSeb(g, x, y, RESCOM_SEB_SCROLL_ARROW, kDown);
  Lib::Fill(g, 0xFFEE3A, {x - 5, y + 6, 10, 2});
}

void DrawLineup(SubForm& form, Graphics& g) {
  constexpr Size kWindow{226, 148};
  constexpr Rect kAdvertArea{9, 30, 208, 80}, kButton{53, 117, 120, 21};
  const LineupWork& work = form.GetWork<LineupWork>();
  form.DrawWindow(g, kWindow, {}, u"オススメアプリ情報");
  Lib::DrawBox(g, kAdvertArea);
  if (form.select_ == kAdvert) FillChosenRow(g, Lib::Inset(kAdvertArea, 4));
  DrawBanner(g, work.banner, {16, 37, 66, 66});
  // Ten frames on, ten frames off.
  if (form.loopCounter_ / 10 % 2 == 0) DrawDownloadMark(g, 78, 97);
  constexpr Rect kText{88, 36, 122, 68};
  // Uncovers 68 / 3 = 22 pixels for every ten frames: 22 at first, 44 from frame 10, 66 from frame
  // 20. At frame 30 it would be 88, which is capped at the full 68.
  const int written = kText.Height / kLines * (1 + form.loopCounter_ / kFramesPerLine);
  g.PushClipRect(kText.X, kText.Y, kText.Width, std::min(written, kText.Height));
  TextLayout::Draw(g, work.advert.explain, kText.X, kText.Y, kText.Width, kText.Height,
                   COLOR_FONT_BLACK, 3, Graphics::kCenter);
  g.PopClip();
  if (!IsWritten(form)) return;
  form.AddTouch(g, kAdvertArea, TouchCommand::Drug(GameView::VALUE_SELECT | kAdvert));
  DrawSelectBox(form, g, u"タイトル画面へ", kButton,
                form.select_ == kBack ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Drug(GameView::VALUE_SELECT | kBack));
}

const ScreenOps kLineup{
    .type = TYPE_LINEUP, .rightKey = SOFT_MODORU, .pro = ProLineup, .draw = DrawLineup};

}  // namespace

// The smaller of the two ratios makes the whole picture fit without distortion, and the space left
// over is halved to centre it. In a frame of 66 by 66, a picture of 132 by 66 is scaled by 0.5 to
// 66 by 33 and starts 16.5 pixels down. The picture must exist and have a size above 0.
void DrawBanner(Graphics& g, const Ref<Image>& banner, const Rect& frame) {
  const int width = banner->GetWidth(), height = banner->GetHeight();
  const float scale =
      std::min(static_cast<float>(frame.Width) / width, static_cast<float>(frame.Height) / height);
  const float drawnWidth = width * scale, drawnHeight = height * scale;
  g.DrawScaledImage(banner, frame.X + (frame.Width - drawnWidth) / 2,
                    frame.Y + (frame.Height - drawnHeight) / 2, drawnWidth, drawnHeight, 0, 0,
                    width, height);
}

Ref<SubForm> MakeLineupForm(const LineupData& advert, const Ref<Image>& banner) {
  const Ref<SubForm> form = MakeRef<SubForm>(kLineup);
  form->GetWork<LineupWork>().advert = advert;
  form->GetWork<LineupWork>().banner = banner;
  // Whoever presses SELECT without moving goes back, and doesn't leave for the page.
  form->select_ = kBack;
  return form;
}

}  // namespace brothwick
