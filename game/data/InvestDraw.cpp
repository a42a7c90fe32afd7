#include "game/data/Invest.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void Invest::DrawTalkMan(Graphics& g, int x, int y, int frame) const {
  DrawTalkMan(g, x, y, RESWINDOW_SEB_INVESTOR, frame);
}

void Invest::DrawTalkMan(Graphics& g, int x, int y, int seb, int frame) const {
  if (talkType_ == -1) return;
  const ResourceManager& pack = Lib::GetWindowPack();
  const Seb& sheet = pack.GetSeb(seb);
  Sprite man = Lib::GetSprite(sheet, frame % sheet.GetMaxFrame());
  constexpr int kInvestors = 5;  // stand side by side in the picture
  man.width /= kInvestors;
  man.u += talkType_ * man.width;
  Seb::Draw(g, x, y, pack.img, man);
}

}  // namespace brothwick::data
