#include "game/screens/system/Manual.h"

#include "framework/app/Canvas.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

int CountPages() { return AppData::GetInstance().helpText_.Size(); }

void ProManual(SubForm& form) {
  const int pages = CountPages();
  if (SubForm::MoveByKeys(form.select_, pages, KEY_LEFT, KEY_RIGHT)) return;
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    form.select_ = (form.select_ + 1) % pages;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawAboutGame(SubForm& form, Graphics& g, int width) {
  const int middle = width / 2;
  const auto draw = [&](StringView text, int y) {
    g.DrawString(text, middle, y, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  };
  draw(u"このゲームについて", 43);
  form.GetEvent().DrawSeb(g, middle - 77, 63, RESEVENT_SEB_BACK, form.loopCounter_);
  draw(u"Brothwick", 134);
  draw(u"召し上がれ！", 150);
}

void DrawManual(SubForm& form, Graphics& g) {
  const bool isJapanese = Language::Japanese();
  const int width = isJapanese ? 180 : 228, page = form.select_, pages = CountPages();
  form.DrawWindow(g, {width, 180}, {}, u"遊び方", {page, pages});
  Lib::DrawBox(g, {8, 27, width - 14, 147});
  if (page == pages - 1) return DrawAboutGame(form, g, width);
  TextLayout::Draw(isJapanese ? TextFormat() : TextFormat::Create(u"10,,"), g,
                   AppData::GetInstance().helpText_[page], 20, 41, width - 34, 124,
                   COLOR_FONT_BLACK, 6, Graphics::kTopLeft);
}

const ScreenOps kManual{.type = TYPE_MANUAL,
                        .rightKey = SOFT_MODORU,
                        .init = [](SubForm& form) { form.SetEvent(EVENT_MANUAL); },
                        .pro = ProManual,
                        .draw = DrawManual};

}  // namespace

Ref<SubForm> MakeManual() { return MakeRef<SubForm>(kManual); }

}  // namespace brothwick
