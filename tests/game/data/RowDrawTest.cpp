/*
 * Draws icons, stars, talkers and speech balloons of single rows into one picture and compares it
 * with a stored one. The rows are built by hand, so no tables are loaded.
 */
#include <gtest/gtest.h>

#include "game/data/Balloon.h"
#include "game/data/Custom.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/Rank.h"
#include "tests/game/GamePicture.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

void DrawRows(Graphics& g) {
  g.SetColor(Graphics::WHITE);
  g.FillRect(0, 0, 240, 280);

  ItemData item;
  // The field itself is the loop counter, since DrawIcon reads it. It ends at 7, and the rotated
  // icon below is drawn with that value.
  for (item.iconU_ = 0; item.iconU_ < 7; item.iconU_++) {
    item.effectTime_ = item.iconU_ % 2;  // every other one for a while only
    item.DrawIcon(g, 4 + item.iconU_ * 32, 4);
  }
  item.DrawRotateIcon(g, 20, 56, 90);

  Custom upgrade;
  upgrade.exeNum_ = 27;
  upgrade.DrawMiniStar(g, 120, 50);

  Rank bonus;
  bonus.type_ = Rank::TYPE_POINT_UP;
  bonus.DrawIcon(g, 180, 50);

  Invest plan;
  for (plan.talkType_ = 0; plan.talkType_ < 5; plan.talkType_++) {
    plan.DrawTalkMan(g, 24 + plan.talkType_ * 45, 90, 0);
  }

  Balloon::DrawFukidashi(g, ID_IRASSYAI, 60, 160);
  Balloon::DrawFukidashi(g, ID_TAKAI, 150, 160);
  Balloon::DrawFukidashi(g, -30, 210, 160);
  g.SetColor(Graphics::BLACK);
  // The box is shared by all balloons, so it has to be released at the end, or later drawings
  // would be bound by it too.
  Balloon::UseBBox(10, 150);
  Balloon::DrawFukidashi(g, u"しょうゆだれ", 20, 200);
  Balloon::DrawFukidashi(g, u"ねぎ", 158, 200);
  Balloon::UnuseBBox();
}

TEST(RowDrawTest, LooksAsBefore) { CheckGamePicture("rows", DrawRows); }

}  // namespace
}  // namespace brothwick::data
