/*
 * Draws one sample of each function in MoreDrawing into a single picture and compares that with a
 * stored one. DrawSamples gives each function an area of its own, and the functions place their
 * drawing by it, so a sample can be changed without moving the others. Where a function has
 * limits, the sample goes past them too.
 */
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "kit/game/MoreDrawing.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

void DrawMore(Graphics& g) {
  const auto mark = [](Graphics& g, const Rect& area) {  // where a text is anchored
    Lib::Fill(g, 0xFF0000, {area.X + area.Width / 2, area.Y, 1, area.Height});
  };
  DrawSamples(
      g, 3, 50,
      {{u"DrawBrokenLine",
        [](Graphics& g, const Rect& area) {
          // DrawBrokenLine takes no colour of its own and uses the one set here. The last line has
          // a length of 0, which must neither hang nor fail.
          Lib::SetGraphicsColor(g, 0x602020);
          Lib::DrawBrokenLine(g, area.X, area.Y + 4, area.Width, 3);
          Lib::DrawBrokenLine(g, area.X, area.Y + 8, area.Width, 10);
          Lib::DrawBrokenLine(g, area.X, area.Y + 12, area.Width, 0);
        }},
       {u"FillCross",
        [](Graphics& g, const Rect& area) {
          Lib::FillCross(g, area, 0xFFFFFF, 0x80C0FF, 0x4060C0);
        }},
       {u"FillGradationRectU",
        [](Graphics& g, const Rect& area) {
          Lib::FillGradationRectU(g, area, 0xFFFF00, 0x000000, 3);
        }},
       {u"CenterGradationRectV",
        [](Graphics& g, const Rect& area) {
          Lib::FillCenterGradationRectV(g, area, 0xFFFFFF, 0x008000, 2);
        }},
       {u"DrawShadowString",
        [](Graphics& g, const Rect& area) {
          Lib::DrawShadowString(g, u"Noodles", area.X + area.Width / 2, area.Y + 4,
                                Graphics::ANCHOR_CENTER, 0x2B1A2B, 0xC0B090);
        }},
       {u"FillString",
        [=](Graphics& g, const Rect& area) {
          mark(g, area);
          Lib::FillString(g, u"Noodles", 0xFFFFFF, 0x804020, area.X + area.Width / 2, area.Y + 8,
                          Graphics::kCenter);
        }},
       {u"DrawTagString, centred",
        [=](Graphics& g, const Rect& area) {
          mark(g, area);
          // Text outside the tags depends on the current colour, so it is set before the call.
          g.SetColor(Graphics::BLACK);
          Lib::DrawTagString(g, u"A <co=FF0000>red<b></co> bowl", area.X + area.Width / 2,
                             area.Y + 4, 0x0000FF, Graphics::ANCHOR_CENTER);
        }},
       {u"DrawMaterReverse",
        [](Graphics& g, const Rect& area) {
          // -10 and 150 lie outside 0 to 100 and show what the gauge does at either end. Each
          // gauge is 8 below the last.
          for (int y = area.Y; const int percent : {-10, 30, 150}) {
            Lib::DrawMaterReverse(g, area.X, y, RESCOM_SEB_ANALYZE_GAUGE, percent);
            y += 8;
          }
        }},
       {u"DrawDifficult",
        [](Graphics& g, const Rect& area) { Lib::DrawDifficult(g, area.X, area.Y, 73); }},
       {u"DrawSmileGraph",
        [](Graphics& g, const Rect& area) { Lib::DrawSmileGraph(g, area.X, area.Y, 50); }},
       {u"DrawVerticalScroll", [](Graphics& g, const Rect& area) {
          const int height = area.Height;
          // In the second bar 8 + 4 is more than 10, and in the third the last number is 0, so the
          // picture also holds a view past the end and an empty list.
          Lib::DrawVerticalScroll(g, area.X + 20, area.Y, height, {2, 4, 10});
          Lib::DrawVerticalScroll(g, area.X + 30, area.Y, height, {8, 4, 10}, Lib::BarState::Held);
          Lib::DrawVerticalScroll(g, area.X + 40, area.Y, height, {0, 4, 0});
        }}});
}

TEST(MoreDrawingTest, LooksAsBefore) { CheckGamePicture("kit", DrawMore); }

}  // namespace
}  // namespace brothwick
