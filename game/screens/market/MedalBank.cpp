#include "game/screens/market/MedalBank.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

enum Row : int { kTake, kBack, kRows };

void ProMedalBank(SubForm& form) {
  if (SubForm::MoveByKeys(form.select_, kRows, KEY_UP, KEY_DOWN)) return;
  if (IsPushKey(KEY_SELECT)) {
    if (form.select_ == kTake) Player::GetInstance().TakeFromBank();
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawLine(Graphics& g, StringView text, int middle, int y) {
  constexpr int kWidth = 214;
  DrawMiniBox(g, middle - kWidth / 2, y, kWidth);
  Lib::DrawFitting(g, text, middle, y + 3, kWidth - 8, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
}

void DrawMedalBank(SubForm& form, Graphics& g) {
  const Player& player = Player::GetInstance();
  const int offer = player.GetBankOffer();
  const Choice choices[] = {
      {offer > 0 ? Language::LT(u"<0>枚引落し", JString::ValueOf(offer)) : u"引落せません"},
      {u"戻る"}};
  const Rect box =
      DrawSubCommandBox(form, g, Language::LT(u"残り <0>枚", JString::ValueOf(player.medalBank_)),
                        choices, form.select_, GameView::VALUE_SELECT);
  const int middle = box.X + box.Width / 2;
  DrawLine(g, u"あふれたメダルの保管庫", middle, box.Y - 26);
  DrawLine(g, u"消費してから受け取って下さい", middle, box.Bottom() + 8);
}

const ScreenOps kMedalBank{
    .type = TYPE_MEDAL_BANK, .rightKey = SOFT_MODORU, .pro = ProMedalBank, .draw = DrawMedalBank};

}  // namespace

Ref<SubForm> MakeMedalBank() { return MakeRef<SubForm>(kMedalBank); }

}  // namespace brothwick
