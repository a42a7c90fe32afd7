/*
 * Cuts one investor out of the picture that holds them all and draws him; the shorter method picks
 * the picture itself.
 */
#include "game/data/Invest.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void Invest::DrawTalkMan(Graphics& g, int x, int y, int frame) const {
  DrawTalkMan(g, x, y, RESWINDOW_SEB_INVESTOR, frame);
}

void Invest::DrawTalkMan(Graphics& g, int x, int y, SebWindow seb, int frame) const {
  if (talkType_ == -1) return;
  Sprite man = Lib::GetSprite(seb, frame % Lib::GetSeb(seb).GetMaxFrame());
  constexpr int kInvestors = 5;  // stand side by side in the picture
  man.width /= kInvestors;
  // Needs the width already divided: a picture 200 wide gives 40 for each, so type 2 starts 80
  // further right.
  man.u += talkType_ * man.width;
  Lib::DrawSprite(g, x, y, seb, man);
}

}  // namespace brothwick::data
