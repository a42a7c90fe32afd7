#include "game/main/panels/PopupPanels.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/forms/Boxes.h"
#include "game/surface/GameView.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;

constexpr int kRise = 20;  // steps

const Customer& GetCustomer(int row) { return *DataTables::GetInstance().customerList_[row]; }

BottomBar::Look GetLook(bool isRising, int step) {
  constexpr int kHeight = BottomBar::kHigh;
  return {RESGAME_SEB_NEWS_BAR, kHeight,
          isRising ? Graph::Easing(kHeight, 0, kRise, step, 100) : 0};
}

// What he had is gone, the gain blinks, and the new value drops into its place.
void DrawGrowth(Graphics& g, const Popups::LvupPopup& popup, int type) {
  enum Phase { RISE, GAIN, VALUE };
  constexpr int kFirst = 50, kWidth = 78, kDrop = 10;
  const int x = (BottomBar::GetWidth() - GameView::kWidth) / 2 + kFirst + kWidth * type;
  const int before = popup.before[type], after = popup.after[type];
  Lib::DrawSeb(g, x - 41, 20, RESWINDOW_SEB_CUSTOMER_ICON, type);
  const bool isMoney = type == data::PARAM_BUDGET;
  if (popup.phase == VALUE) {
    const int fall = Graph::Easing(20, 0, kDrop, popup.step, 100);
    Lib::DrawCommaNum(g, after, x, 23 + fall, Graphics::ANCHOR_CENTER,
                      {.isNew = after != before, .unit = isMoney});
  } else if (after != before && (popup.phase == RISE || popup.step / 10 % 2 == 1)) {
    Lib::DrawCommaNum(g, after - before, x, 23, Graphics::ANCHOR_CENTER, {.plus = true});
  }
}

String GetLvupText(StringView name, int lv) {
  return Language::LT(u"<co=25,25,255><0></co>のﾚﾍﾞﾙが<co=25,25,255><1></co>に上がった",
                      String(name) + u"\t" + JString::ValueOf(lv));
}

void DrawLvup(Graphics& g, const Popups::LvupPopup& popup) {
  BottomBar::Draw(g, GetLook(popup.phase == 0, popup.step), [&] {
    constexpr int kHead = 20, kSpace = 8;
    const Customer& who = GetCustomer(popup.customer);
    const int room = BottomBar::GetWidth() - kHead - 2 * kSpace;
    String text = GetLvupText(who.name_, who.GetLv());
    if (Lib::TagStringWidth(g, text) > room) {
      text = GetLvupText(Lib::GetShortName(who.name_), who.GetLv());
    }
    const String letters = Lib::GetEraseTagStr(text);
    const TextFormat format = Lib::LF(g, letters, room);
    const int x = kSpace + std::max(0, room - g.StringWidth(format, letters)) / 2;
    who.DrawHead(g, x + 6, 18, Customer::HEAD_SMILE);
    g.DrawString2(format, text, x + kHead, 6, Graphics::kTopLeft, COLOR_FONT_BLACK);
    for (int type = 0; type < data::CUSTOMER_PARAM_END; type++) DrawGrowth(g, popup, type);
  });
}

// The clerk reports, and the guest says it himself.
void DrawLike(Graphics& g, Popups::LikePopup& popup) {
  enum Phase { RISE = -1, REPORT, LIKE, SHOW };
  BottomBar::Draw(g, GetLook(popup.phase == RISE, popup.step), [&] {
    const Customer& who = GetCustomer(popup.customer);
    const int width = BottomBar::GetWidth();
    if (popup.phase == REPORT) {
      DataTables::GetInstance().clerkList_[popup.clerkModel]->DrawHead(g, width - 20, 36);
      popup.report.Draw(g, width / 2, 6);
    } else if (popup.phase >= LIKE) {
      who.DrawHead(g, 14, 20, Customer::HEAD_SMILE);
      DrawSpeech(g, 34, 3, width - 40);
      popup.like.Draw(g, 60, 6);
    }
    if (popup.phase != SHOW) return;
    const int drop = Graph::Easing(20, 0, 8, popup.step, 0);
    who.DrawRamenFeature(g, std::max(0, (width - 229) / 4) + 4, 23 + drop);
  });
}

}  // namespace

bool PopupPanels::Draw(Graphics& g) {
  Popups& popups = Popups::GetInstance();
  if (!popups.GetLvupPopups().empty()) {
    DrawLvup(g, popups.GetLvupPopups().front());
  } else if (!popups.GetLikePopups().empty()) {
    DrawLike(g, popups.GetLikePopups().front());
  } else {
    return false;
  }
  return true;
}

}  // namespace brothwick
