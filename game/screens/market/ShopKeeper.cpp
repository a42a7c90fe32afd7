/*
 * Turns the cart's answers into the words and sounds of a shop, and draws the speaker with his
 * bubble. Add and Settle hand the cart's result to Agree, which passes on a success and says aloud
 * why anything else failed. A new text starts the clock that Step runs, so a window has to call
 * Step once a frame, and before Explain, which fills the silence.
 */
#include "game/screens/market/ShopKeeper.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Boxes.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

bool ShopKeeper::Agree(ShopCart::Result result) {
  using enum ShopCart::Result;
  switch (result) {
    case Done: return true;
    case NoMoney: Say(Language::LT(u"お金が足りないよ")); break;
    case NoPoints: Say(Language::LT(u"魂ﾎﾟｲﾝﾄが足りないよ")); break;
    case NoRoom: Say(Language::LT(u"最大数をこえます")); break;
    case TooFew: Say(Language::LT(u"それで全部だよ")); break;
  }
  return false;
}

// Even one may be too many.
bool ShopKeeper::Add(ShopCart& cart, data::BaseDataExt& goods, int pieces) {
  using enum ShopCart::Result;
  const ShopCart::Result result = cart.Add(goods, pieces);
  // Asked after the cart has answered: when a single piece fails and none is in the cart, he can't
  // have even one, and the words say so.
  const bool isFirst = pieces == 1 && cart.GetCount(goods) == 0;
  if (isFirst && result == NoRoom) {
    Say(Language::LT(u"これ以上持てないよ"));
  } else if (isFirst && result == TooFew) {
    Say(Language::LT(u"所持していないよ"));
  } else {
    return Agree(result);
  }
  return false;
}

bool ShopKeeper::Settle(ShopCart& cart) {
  if (!Agree(cart.Settle())) return false;
  PlaySe(cart.GetTrade() == ShopCart::Trade::Buy ? RESSND_SE_MONEY_SHUKKIN
                                                 : RESSND_SE_MONEY_NYUUKIN);
  Say(Language::LT(u"ありがとうございます"));
  return true;
}

void ShopKeeper::Say(StringView text) {
  text_ = text;
  frame_ = 0;
}

void ShopKeeper::Step() {
  // A text lasts for 20 steps and goes on the 21st.
  constexpr int kFrames = 20;
  if (++frame_ > kFrames) text_.clear();
}

void ShopKeeper::Explain(int choice, StringView text) {
  // The exchange stores the new choice in any case. With explained_ at -1 the first choice
  // differs, even 0.
  const bool isExplained = std::exchange(explained_, choice) == choice;
  if (!isExplained || text_.empty()) Say(text);
}

void ShopKeeper::Draw(Graphics& g, int x, int y, int width) const {
  if (text_.empty()) return;
  constexpr Rect kFace{0, 1, 20, 19};
  g.PushClipRect(x + kFace.X, y + kFace.Y, kFace.Width, kFace.Height);
  Lib::DrawSeb(g, x + 8, y + 30, picture_);
  g.PopClip();
  DrawSpeech(g, x + 19, y + 1, width);
  Lib::DrawFitting(g, text_, x + 19 + width / 2, y + 3, width - 10, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

}  // namespace brothwick
