/*
 * Draws the small order sign, with a soup icon if the ticket has a soup and a rival's bowl if not.
 * The number shown is color_ + 1, as places count from 0.
 */
#include "game/company/recipes/RamenTicket.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick {

void RamenTicket::Draw(Graphics& g, int x, int y) const {
  const int number = color_ + 1;
  if (soup_) {
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_STATE_ICON, GetSoupFeatureIndex());
    return Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, number, x + 9, y + 6);
  }
  // Wraps round when the menu has more places than there are pictures.
  const int bowl = color_ % Lib::GetSeb(RESGAME_SEB_RIVAL_BOWL).GetMaxFrame();
  Lib::DrawScaleSeb(g, x, y + 4, RESGAME_SEB_RIVAL_BOWL, bowl, 2, 2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, number, x + 9, y + 2);
}

}  // namespace brothwick
