/*
 * Shows two records, one on each page, and leads on to the online ranking where there is one.
 * ProHighScore turns the pages through select_, and DrawHighScore asks GetScore for the page's
 * texts at each draw, straight from AppData. The form's init loads the event sprites that the
 * drawing needs.
 */
#include "game/screens/system/HighScore.h"

#include "framework/app/Keys.h"
#include "framework/app/ServerClient.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// The last entry is the number of pages, so new pages go before it. GetScore treats whatever isn't
// kPoints as money and would need a case for them.
enum Page : int { kPoints, kMoney, kPages };

struct Score {
  String title, company, value;
};

Score GetScore(int page) {
  const AppData& game = AppData::GetInstance();
  if (page == kPoints) {
    return {u"最高クリアポイント", game.GetHighScoreName(), Lib::YEN(game.GetHighScore(), u"P")};
  }
  return {Language::LT(u"<0>年までの最高資金", GameDate::kLastYear + 1),
          game.GetMoneyHighScoreName(), Lib::YEN(game.GetMoneyHighScore())};
}

// Where a server knows the player, so do others.
bool HasRanking() { return Outside::Get().makeRanking && ServerClient::GetInstance().HasUser(); }

void ProHighScore(SubForm& form) {
  SubForm::MoveByKeys(form.select_, kPages, KEY_LEFT, KEY_RIGHT);
  // Checked at each step, so the label also appears if the server comes to know the player while
  // the window is open. It must be there before its key is asked for below.
  if (HasRanking()) form.SetSoftLabel(SOFT_HIGH_RANK, SOFT_MODORU);
  if (IsPushSoftLabel(SOFT_HIGH_RANK)) {
    // The ranking gets the page number as it is, 0 for points and 1 for money, so both sides must
    // agree on the order.
    form.Push(Outside::Get().makeRanking(form.select_));
  } else if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) {
    form.Pop();
  }
}

void DrawHighScore(SubForm& form, Graphics& g) {
  constexpr Size kWindow{180, 180};
  const Score score = GetScore(form.select_);
  form.DrawWindow(g, kWindow, {}, u"ハイスコア", {form.select_, kPages});
  Lib::DrawBox(g, {8, 27, 166, 147});
  const int middle = kWindow.Width / 2;
  g.DrawString(score.title, middle, 39, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  form.GetEvent().DrawSeb(g, 13, 63, RESEVENT_SEB_BACK, form.loopCounter_);
  Lib::DrawFitting(g, score.company, middle, 134, 154, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  g.DrawString(score.value, middle, 153, Graphics::ANCHOR_CENTER, 0xFFFF0000);
}

const ScreenOps kHighScore{.type = TYPE_HIGH_SCORE,
                           .rightKey = SOFT_MODORU,
                           .init = [](SubForm& form) { form.SetEvent(EVENT_MANUAL); },
                           .pro = ProHighScore,
                           .draw = DrawHighScore};

}  // namespace

Ref<SubForm> MakeHighScore() { return MakeRef<SubForm>(kHighScore); }

}  // namespace brothwick
