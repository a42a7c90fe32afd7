/*
 * Draws samples of the drawing helpers into three pictures and has each compared under its name.
 * The samples share one canvas, so their order matters where they overlap, and a moved or added
 * sample changes the picture. The third picture goes through an offscreen surface, which is
 * rendered first and then copied enlarged.
 */
#include <array>
#include <gtest/gtest.h>

#include "framework/render/Offscreen.h"
#include "framework/text/Balloon.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/Boxes.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

void DrawWindows(Graphics& g) {
  // Fills the whole canvas, so it has to come before the other samples.
  Lib::FillCheck(g, {0, 0, 240, 280}, 0xE8D8B8, 0xF0E4C8, {2, 3});
  Lib::DrawWindow(g, {150, 60}, {-40, -85}, u"Window");
  Lib::DrawWindowBase(g, {230, 150}, {0, 50}, u"Title");
  Lib::DrawSubBox(g, {164, 8, 70, 20});
  Lib::DrawBox(g, {164, 32, 70, 20});
  DrawBlueBox(g, {164, 56, 34, 20});
  DrawFoundationBox(g, {200, 56, 34, 20});

  // Three colours are handed over here, where the boxes above use the default ones.
  Lib::DrawBox(g, {106, 120, 40, 24}, std::array{0x803010, 0xE09040, 0xFFF0C0});
  Lib::FillCross(g, {152, 120, 34, 24}, 0xFFFFFF, 0x80C0FF, 0x4060C0);

  Lib::FillGradationRectV(g, {14, 150, 30, 30}, 0xFF0000, 0x0000FF, 4);
  Lib::FillCenterGradationRectV(g, {48, 150, 30, 30}, 0xFFFFFF, 0x008000, 2);
  Lib::FillGradationRectU(g, {82, 150, 30, 30}, 0xFFFF00, 0x000000, 3);
  // The bar crosses all three gradations, from x 30 to 130, and must follow them to show how it
  // blends.
  Lib::FillAlpha(g, 0x000000, {30, 160, 100, 8});
  // DrawLine takes no colour of its own and uses the one set here.
  Lib::SetGraphicsColor(g, 0x602020);
  Lib::DrawLine(g, 120, 150, 150, 178);
  // Runs from right to left, against the direction of the line before.
  Lib::DrawLine(g, 150, 152, 120, 160);

  Lib::DrawStringBold(g, u"Soup", 160, 150, 0, std::array{0x602020, 0xFFA000, 0xFFFFFF});
  Lib::DrawShadowString(g, u"Noodles", 160, 166, 0, 0x2B1A2B, 0xC0B090);
}

void DrawSprites(Graphics& g) {
  constexpr int kPurse = 1234567;
  constexpr int kJump[] = {0, 2, 4, 6, 4, 2};
  const ResourceManager& common = *AppData::GetInstance().resCom_;
  // This colour carries its alpha in the top byte, unlike the six-digit ones given to the Lib
  // calls.
  g.SetColor(0xFFF0E4C8);
  g.FillRect(0, 0, 240, 280);
  Lib::DrawCommaNum(g, kPurse, 8, 8, 0, {.unit = true});
  // Anchored at its right end, 8 from the edge of the canvas, as the positive number is on the
  // left.
  Lib::DrawCommaNum(g, -kPurse, 232, 8, Graphics::ANCHOR_RIGHT, {.unit = true});
  Lib::DrawCommaNum(g, 999, 120, 24, Graphics::ANCHOR_CENTER, {.plus = true, .unit = true});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_LOSS, -250, 8, 26, {.isSigned = true});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, kPurse, 8, 44,
                    {.isSigned = true, .jump = {kJump, 5, 1}});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_LARGE, 2025, 232, 40, {1, Graphics::ANCHOR_RIGHT});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, u"12 34", 8, 64);

  // Three rows at y 80, 90 and 100 show the gauge empty, half full and full, once in each way of
  // growing.
  for (int percent = 0, y = 80; percent <= 100; percent += 50, y += 10) {
    Lib::DrawMater(g, common, RESCOM_SEB_ANALYZE_GAUGE, 8, y, percent);
    Lib::DrawMater(g, common, RESCOM_SEB_ANALYZE_GAUGE, 72, y, percent, Lib::Grow::Upwards);
  }
  Lib::DrawSlipScroll(g, 120, 80, 60, {3, 4, 11}, Lib::ScrollWay::Down, 255);
  Lib::DrawSlipScroll(g, 130, 80, 60, {3, 4, 11}, Lib::ScrollWay::Right, 64);

  const ResourceManager& windows = *AppData::GetInstance().resWindow_;
  Lib::DrawWide(g, windows, RESWINDOW_SEB_MINI_BOX, 45, 150, 150);
  Lib::DrawRotate(g, common, 20, 180, RESCOM_SEB_FINGER_R, 0, 2, Lib::Turn::InPlane, 30);
  Lib::DrawRotate(g, common, 80, 180, RESCOM_SEB_FINGER_R, 0, 2, Lib::Turn::AboutUpright, 45);
  Lib::DrawScaleSeb(g, common, 130, 180, RESCOM_SEB_GRADE, 5, 2, 2);
  Lib::DrawSlashShining(g, common, 180, 180, RESCOM_SEB_MAX, 0, 8, 6);
  for (int type = 0; type < 14; type++) {
    // Two rows of seven, with every second icon in the other state. Type 9 goes to x 8 + 2 * 32 =
    // 72 and y 214 + 32 = 246.
    Lib::DrawShortcutIcon(g, type, 8 + type % 7 * 32, 214 + type / 7 * 32, type % 2 == 1);
  }
}

TEST(ToolboxTest, WindowsLookAsBefore) { CheckGamePicture("windows", DrawWindows); }
TEST(ToolboxTest, SpritesLookAsBefore) { CheckGamePicture("sprites", DrawSprites); }

// A view of the shop that the player has enlarged: letters and balloons stay sharp.
void DrawMap(Graphics& g) {
  // The Ref keeps the surface until its image has been copied below.
  const Ref<Offscreen> map = Offscreen::CreateOffscreen(
      [](Graphics& surface, Offscreen&) {
        Lib::FillCheck(surface, {0, 0, 160, 160}, 0x87B850, 0x7CAC48, {}, 20);
        AppData::GetInstance().resCom_->DrawSeb(surface, 40, 90, RESCOM_SEB_SHORTCUT_ICON);
        surface.SetColor(Graphics::WHITE);
        surface.DrawString(u"しょうゆ 120", 20, 20);
        Balloon(u"いらっしゃい").Draw(surface, 80, 80);
        return true;
      },
      {},
      [] {
        return Offscreen::Layout{160, 160};
      });
  // The surface has to be rendered before its image is drawn.
  Offscreen::RenderSurfaces();
  // Takes 120x140 of the 160x160 surface and doubles it, so the balloon at 80, 80 appears at 160,
  // 160.
  g.DrawScaledImage(map->GetImage(), 0, 0, 240, 280, 0, 0, 120, 140);
}
TEST(ToolboxTest, EnlargedMapsLookAsBefore) { CheckGamePicture("map", DrawMap); }

}  // namespace
}  // namespace brothwick
