/*
 * Shows the help one page at a time, with form.select_ as the page. ProManual turns the pages and
 * handles the soft keys, and DrawManual draws either a help text with its picture or, on the last
 * page, the lines about the game. That page needs the event which the init function sets.
 */
#include "game/screens/system/Manual.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// The last entry just makes room for the page about the game: it is counted, but its text is never
// drawn.
int CountPages() { return AppData::GetInstance().helpText_.Size(); }

void ProManual(SubForm& form) {
  const auto& openTerms = Outside::Get().openTerms;
  // The key for the terms is offered only where openTerms is set, because the branch below calls
  // it without another check.
  form.SetSoftLabel(openTerms ? SOFT_KIYAKU : SOFT_NONE, SOFT_MODORU);
  const int pages = CountPages();
  // Leaves when a page was turned, so that one frame can't turn two.
  if (SubForm::MoveByKeys(form.select_, pages, KEY_LEFT, KEY_RIGHT)) return;
  if (IsPushKey(KEY_SELECT)) {
    // After the last page comes the first again: of 8 pages, 7 leads to 0.
    form.select_ = (form.select_ + 1) % pages;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_KIYAKU)) {
    openTerms();
  }
}

constexpr Rect kBox{9, 22, 214, 186};
constexpr int kMiddle = kBox.X + kBox.Width / 2;

void DrawAboutGame(SubForm& form, Graphics& g) {
  const auto draw = [&](StringView text, int y) {
    g.DrawString(text, kMiddle, y, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  };
  draw(u"このゲームについて", 49);
  // The loop counter lets the picture move on with the frames.
  form.GetEvent().DrawSeb(g, kMiddle - 77, 70, RESEVENT_SEB_BACK, form.loopCounter_);
  draw(u"Brothwick", 142);
  draw(u"召し上がれ！", 158);
}

// A picture of what the page talks about, and its text.
void DrawPage(Graphics& g, int page) {
  // The text is centred as a block around 116, so it starts at 44 in Japanese and at 18 otherwise.
  // Both stay inside the box.
  const int width = Language::Japanese() ? 144 : 196;
  Lib::DrawSeb(g, kMiddle - 90, kBox.Y + 5, RESWINDOW_SEB_MANUAL, page);
  TextLayout::Draw(g, AppData::GetInstance().helpText_[page], kMiddle - width / 2, kBox.Y + 91,
                   width, 92, COLOR_FONT_BLACK, 3, Graphics::kTopLeft);
}

void DrawManual(SubForm& form, Graphics& g) {
  const int page = form.select_, pages = CountPages();
  DrawTallWindow(form, g, u"遊び方", {page, pages});
  Lib::DrawBox(g, kBox);
  if (page == pages - 1) {
    DrawAboutGame(form, g);
  } else {
    DrawPage(g, page);
  }
}

const ScreenOps kManual{.type = TYPE_MANUAL,
                        .init = [](SubForm& form) { form.SetEvent(EVENT_MANUAL); },
                        .pro = ProManual,
                        .draw = DrawManual};

}  // namespace

Ref<SubForm> MakeManual() { return MakeRef<SubForm>(kManual); }

}  // namespace brothwick
