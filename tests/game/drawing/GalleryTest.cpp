/*
 * Draws the boxes, numbers, sprites, windows and buttons of the game into pictures and has each
 * compared under its name. Most functions hand a list of samples to DrawSamples, which calls each
 * with the area that it may fill. What needs a FormToolbox is drawn through a PictureForm, the
 * rest straight into a Graphics. The last picture renders a map offscreen first and then enlarges
 * it.
 */
#include <array>
#include <gtest/gtest.h>

#include "framework/render/Offscreen.h"
#include "framework/text/Balloon.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "tests/game/GamePicture.h"

// What screens are drawn with, each above the name that it is called by. docs/windows.md shows
// these pictures.

namespace brothwick {
namespace {

// Functions that take just a Graphics and an area stand in the list as they are. The others get a
// lambda that adds their further arguments.
void DrawBoxes(Graphics& g) {
  DrawSamples(g, 3, 35,
              {{u"Lib::DrawBox", [](Graphics& g, const Rect& area) { Lib::DrawBox(g, area); }},
               {u"Lib::DrawBox, colours",
                [](Graphics& g, const Rect& area) {
                  Lib::DrawBox(g, area, std::array{0x803010, 0xE09040, 0xFFF0C0});
                }},
               {u"Lib::DrawSubBox", Lib::DrawSubBox},
               {u"DrawBlueBox", DrawBlueBox},
               {u"DrawPaleBlueBox", DrawPaleBlueBox},
               {u"DrawCategoryBox", DrawCategoryBox},
               {u"DrawFoundationBox", DrawFoundationBox},
               {u"DrawColorBox", [](Graphics& g, const Rect& area) { DrawColorBox(g, area, 0); }},
               {u"FillBlueBox", FillBlueBox},
               {u"DrawMiniBox",
                [](Graphics& g, const Rect& area) { DrawMiniBox(g, area.X, area.Y, area.Width); }},
               {u"DrawStateBack",
                [](Graphics& g, const Rect& area) {
                  // Four backs of 16 pixels with a gap of 1 between them take 67 pixels of the
                  // area.
                  int x = area.X;
                  for (const auto color :
                       {StateBack::Blue, StateBack::Brown, StateBack::Yellow, StateBack::Red}) {
                    DrawStateBack(g, {x, area.Y, 16, area.Height}, color);
                    x += 17;
                  }
                }},
               {u"DrawSelectEffectFrame",
                [](Graphics& g, const Rect& area) { DrawSelectEffectFrame(g, area, 0); }},
               {u"Lib::FillCheck",
                [](Graphics& g, const Rect& area) {
                  Lib::FillCheck(g, area, 0x87B850, 0xC8E090, {2, 3});
                }},
               {u"Lib::DrawLine",
                [](Graphics& g, const Rect& area) {
                  // DrawLine takes no colour of its own, so it has to be set before.
                  Lib::SetGraphicsColor(g, 0x602020);
                  Lib::DrawLine(g, area.X, area.Y, area.Right(), area.Bottom());
                  // This one runs from right to left and rather flat, the other from corner to
                  // corner.
                  Lib::DrawLine(g, area.Right(), area.Y + 8, area.X, area.Y + 12);
                }},
               {u"FillGradationRectV",
                [](Graphics& g, const Rect& area) {
                  Lib::FillGradationRectV(g, area, 0xFF0000, 0x0000FF, 4);
                }},
               {u"Lib::FillAlpha",
                [](Graphics& g, const Rect& area) { Lib::FillAlpha(g, 0x000000, area); }},
               {u"Lib::DrawStringBold",
                [](Graphics& g, const Rect& area) {
                  // With this anchor x is the middle of the text, hence half the width.
                  Lib::DrawStringBold(g, u"Soup", area.X + area.Width / 2, area.Y + 4,
                                      Graphics::ANCHOR_CENTER,
                                      std::array{0x602020, 0xFFA000, 0xFFFFFF});
                }},
               {u"", [](Graphics&, const Rect&) {}},
               {u"DrawContestBox", [](Graphics& g, const Rect& area) {
                  // The empty sample in front keeps one place free. This box has its own width of
                  // 82 instead of that of the area.
                  DrawContestBox(g, u"Score", area.X, area.Y, 82, ContestBoxColor::Orange,
                                 ContestUnit::Points);
                }}});
}

// The heights go up to 6 pixels and back, and the last -2 leads to the first 0 again, so the
// movement can repeat without a jerk.
constexpr int kJump[] = {0, -2, -4, -6, -4, -2};

// The sample is drawn after this function has returned, so the lambda keeps copies. A reference to
// options would then point to a temporary that is gone.
Sample Number(StringView name, SebCommon seb, int value, const Lib::DigitOptions& options = {}) {
  return {name, [=](Graphics& g, const Rect& area) {
            Lib::DrawNumImage(g, seb, value, area.X, area.Y + 2, options);
          }};
}

// The amount ends at the right edge of the area and grows to the left, so long ones need no other
// start.
Sample Amount(StringView name, int value, Lib::CommaNumberParts parts) {
  return {name, [=](Graphics& g, const Rect& area) {
            Lib::DrawCommaNum(g, value, area.Right(), area.Y + 2, Graphics::ANCHOR_RIGHT, parts);
          }};
}

void DrawNumbers(Graphics& g) {
  DrawSamples(g, 3, 40,
              {Number(u"NUM_YELLOW_2", RESCOM_SEB_NUM_YELLOW_2, 780),
               Number(u"NUM_BLUE", RESCOM_SEB_NUM_BLUE, 920),
               Number(u"NUM_MINI", RESCOM_SEB_NUM_MINI, 128),
               Number(u"NUM_GREEN, isSigned", RESCOM_SEB_NUM_GREEN, 25, {.isSigned = true}),
               Number(u"NUM_RED, isSigned", RESCOM_SEB_NUM_RED, -190, {.isSigned = true}),
               Number(u"padding = 2", RESCOM_SEB_NUM_YELLOW_2, 780, {.padding = 2}),
               Number(u"NUM_GAIN, isSigned", RESCOM_SEB_NUM_GAIN, 25, {.isSigned = true}),
               Number(u"NUM_LOSS, isSigned", RESCOM_SEB_NUM_LOSS, -250, {.isSigned = true}),
               Number(u"NUM_BLUE, jump", RESCOM_SEB_NUM_BLUE, 123456, {.jump = {kJump, 5, 1}}),
               Number(u"NUM_BIG, isSigned", RESCOM_SEB_NUM_BIG, 82, {.isSigned = true}),
               Number(u"NUM_BIG_RED, isSigned", RESCOM_SEB_NUM_BIG_RED, -18, {.isSigned = true}),
               Number(u"NUM_LARGE", RESCOM_SEB_NUM_LARGE, 2025),
               Amount(u"DrawCommaNum, unit", 128450, {.unit = true}),
               Amount(u"the same, negative", -1234567, {.unit = true}),
               Amount(u"plus, unit", 1999, {.plus = true, .unit = true}),
               {u"DrawMater",
                [&](Graphics& g, const Rect& area) {
                  Lib::DrawMater(g, area.X, area.Y, RESCOM_SEB_ANALYZE_GAUGE, 50);
                }},
               {u"Grow::Upwards",
                [&](Graphics& g, const Rect& area) {
                  // The same gauge and value as before, so that the two pictures differ only in
                  // the direction.
                  Lib::DrawMater(g, area.X, area.Y, RESCOM_SEB_ANALYZE_GAUGE, 50,
                                 Lib::Grow::Upwards);
                }},
               {u"GRADE", [&](Graphics& g, const Rect& area) {
                  // The five frames stand 14 pixels apart, the last one 56 from the left.
                  for (int i = 0; i < 5; i++)
                    Lib::DrawSeb(g, area.X + 14 * i, area.Y, RESCOM_SEB_GRADE, i);
                }}});
}

void DrawSprites(Graphics& g) {
  const auto turn = [&](Lib::Turn way, float angle) {
    // The inner lambda copies way and angle, since both end with the call of turn. All three
    // samples turn about the same point, so only the way and the angle tell them apart.
    return [=](Graphics& g, const Rect& area) {
      Lib::DrawRotate(g, area.X + 20, area.Y + 10, RESCOM_SEB_FINGER_R, 0, 1, way, angle);
    };
  };
  DrawSamples(g, 3, 40,
              {{u"DrawRotate, InPlane", turn(Lib::Turn::InPlane, 30)},
               {u"AboutUpright", turn(Lib::Turn::AboutUpright, 45)},
               {u"AboutLevel", turn(Lib::Turn::AboutLevel, 45)},
               {u"DrawScaleSeb",
                [&](Graphics& g, const Rect& area) {
                  Lib::DrawScaleSeb(g, area.X, area.Y, RESCOM_SEB_GRADE, 3, 2, 2);
                }},
               {u"DrawStretchedSeb",
                [&](Graphics& g, const Rect& area) {
                  // The sprite takes both sizes of the area, while DrawWide below gets only a
                  // width.
                  Lib::DrawStretchedSeb(g, area.X, area.Y, RESWINDOW_SEB_TOPPING_BOX, 0, area.Width,
                                        area.Height);
                }},
               {u"DrawSlashShining",
                [&](Graphics& g, const Rect& area) {
                  Lib::DrawSlashShining(g, area.X, area.Y, RESCOM_SEB_MAX, 0, 8, 6);
                }},
               {u"DrawWide",
                [](Graphics& g, const Rect& area) {
                  Lib::DrawWide(g, area.X, area.Y, RESWINDOW_SEB_MINI_BOX, area.Width);
                }},
               {u"DrawCenterSeb",
                [&](Graphics& g, const Rect& area) {
                  // White comes first and shows the area in which the finger has to be centred.
                  Lib::Fill(g, 0xFFFFFF, area);
                  Lib::DrawCenterSeb(g, area, RESCOM_SEB_FINGER_R, 0);
                }},
               {u"DrawMoveBack", [](Graphics& g, const Rect& area) {
                  Lib::DrawMoveBack(g, area, RESWINDOW_SEB_COLOR_BOX_BACK, 0, {4, 2});
                }}});
  for (int type = 0; type < 28; type++) {
    // Seven icons to a row, four rows: type 9 is in column 2 and row 1, at x = 8 + 2 × 33 = 74 and
    // y = 140 + 34 = 174.
    const int x = 8 + type % 7 * 33, y = 140 + type / 7 * 34;
    // Even types show the first state and odd ones the second, so neighbours differ.
    Lib::DrawShortcutIcon(g, type, x, y, static_cast<Lib::ShortcutState>(type % 2));
    // Each number is drawn after its icon and 6 pixels higher, so it stays readable where they
    // overlap.
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, type, x, y - 6);
  }
}

void DrawWindows(Graphics& g) {
  // The checks fill the whole picture before the windows are drawn, so it can be seen what each
  // window covers.
  Lib::FillCheck(g, {0, 0, 240, 280}, 0xE8D8B8, 0xF0E4C8, {2, 3});
  Lib::DrawWindow(g, {200, 70}, {0, -80}, u"DrawWindow");
  Lib::DrawWindowBase(g, {200, 70}, {0, 95}, u"DrawWindowBase");
  // The two windows above are given places of their own, this one only its size.
  DrawMoveWindow(g, u"DrawMoveWindow", {200, 60});
}

void DrawButtons(FormToolbox& form, Graphics& g) {
  // The helper returns a lambda that copies the state but refers to the form, which lives until
  // the drawing is over.
  const auto state = [&](ButtonState state) {
    return [&form, state](Graphics& g, const Rect& area) {
      // The box is 14 pixels narrower than its area, which leaves room at its right.
      DrawSelectBox(form, g, u"Noodles", {area.X, area.Y, area.Width - 14, 19}, state);
    };
  };
  const auto line = [&](bool isChosen) {
    return [&form, isChosen](Graphics& g, const Rect& area) {
      // DrawCommand isn't told a colour, and the sample before may have left another one.
      g.SetColor(Graphics::BLACK);
      DrawCommand(form, g, u"Noodles", area.X + 8, area.Y + 6,
                  {.isChosen = isChosen, .hasFinger = isChosen});
    };
  };
  DrawSamples(g, 2, 40,
              {{u"DrawSelectBox, Chosen", state(ButtonState::Chosen)},
               {u"Ready", state(ButtonState::Ready)},
               {u"Off", state(ButtonState::Off)},
               {u"DrawSelectBox, as wide as its text",
                [&](Graphics& g, const Rect& area) {
                  // Without a width the x is the middle of the box, so the middle of the area is
                  // given.
                  DrawSelectBox(form, g, u"OK", area.X + area.Width / 2, area.Y);
                }},
               {u"DrawCommand, isChosen, hasFinger", line(true)},
               {u"DrawCommand", line(false)},
               {u"form.DrawLRArrow",
                [&](Graphics& g, const Rect& area) {
                  // The arrows keep 20 pixels free on either side: the start moves by 20 and the
                  // width shrinks by 40.
                  form.DrawLRArrow(g, area.X + 20, area.Y + 10, area.Width - 40);
                }},
               {u"form.DrawTouchButton", [&](Graphics& g, const Rect& area) {
                  form.DrawTouchButton(g, u"OK", area.X + 20, area.Y, RESCOM_SEB_SELECT_BUTTON,
                                       KEYID_1);
                }}});
  // These two lie outside the samples, so their names are written by hand in this small font. The
  // font has to be popped before the boxes below are drawn.
  g.PushFont(7);
  form.AddTouchShortcut(g, 3, 10, 158, KEYID_2);
  g.DrawString(u"form.AddTouchShortcut", 44, 172, 0, COLOR_FONT_BLACK);
  form.DrawUDArrow(g, 218, 162, 12);
  g.DrawString(u"form.DrawUDArrow", 150, 172, 0, COLOR_FONT_BLACK);
  g.PopFont();
  for (const bool isFocused : {true, false}) {
    // The boxes are 24 high and start at 190 and 215, so one pixel stays between the chosen box
    // and the other.
    DrawSubMenuBox(g, u"DrawSubMenuBox", {20, isFocused ? 190 : 215, 178, 24}, isFocused);
  }
}

void DrawChoices(FormToolbox& form, Graphics& g) {
  // The four cover the cases of the second value: left out, true, false, and empty with the third
  // value set.
  const Choice choices[] = {{u"替え玉"}, {u"ねぎ", true}, {u"のり", false}, {u"かたさ", {}, true}};
  DrawSubCommandBox(form, g, u"注文", choices, 1, GameView::VALUE_SELECT);
}

TEST(Gallery, ButtonsLookAsBefore) {
  // Buttons need a form to draw with, which the PictureForm hands to the function along with the
  // Graphics.
  CheckFormPicture("buttons", MakeRef<PictureForm>(DrawButtons));
}
TEST(Gallery, ChoicesLookAsBefore) {
  CheckFormPicture("commands", MakeRef<PictureForm>(DrawChoices));
}
// Here a Graphics is enough, so the function is passed without a form.
TEST(Gallery, BoxesLookAsBefore) { CheckGamePicture("boxes", DrawBoxes); }
TEST(Gallery, NumbersLookAsBefore) { CheckGamePicture("numbers", DrawNumbers); }
TEST(Gallery, SpritesLookAsBefore) { CheckGamePicture("sprites", DrawSprites); }
TEST(Gallery, WindowsLookAsBefore) { CheckGamePicture("windows", DrawWindows); }

// A view of the shop that the player has enlarged: letters and balloons stay sharp. Beside what
// covers its corner they stay whole, and nobody speaks from behind it.
void DrawMap(Graphics& g) {
  // The first function draws the map and the last one tells its size, which has to agree with the
  // 160 by 160 that the checks fill.
  const Ref<Offscreen> map = Offscreen::CreateOffscreen(
      [](Graphics& surface, Offscreen&) {
        Lib::FillCheck(surface, {0, 0, 160, 160}, 0x87B850, 0x7CAC48, {}, 20);
        Lib::DrawSeb(surface, 40, 90, RESCOM_SEB_SHORTCUT_ICON);
        surface.SetColor(Graphics::WHITE);
        surface.DrawString(u"しょうゆ 120", 40, 20);
        // The map is shown twice as large, so this balloon stands at 160, 160, far from the
        // covered corner.
        Balloon(u"いらっしゃい").Draw(surface, 80, 80);
        // It stands at 68, 112, just right of the cover that ends at 60, and must not be cut off
        // there.
        Balloon(u"いい香り").Draw(surface, 34, 56);
        // At 52, 140 this speaker is behind the cover, so the balloon has to be missing.
        Balloon(u"もしもし").Draw(surface, 26, 70);
        // At 52, 260 it is below the cover, which ends at 190, so it is shown although its x is
        // the same.
        Balloon(u"まだかな").Draw(surface, 26, 130);
        return true;
      },
      {},
      [] {
        return Offscreen::Layout{160, 160};
      });
  // The map has to be rendered before its image is used below.
  Offscreen::RenderSurfaces();
  constexpr Size kCovered{60, 190};
  // The size counts in pixels of the finished picture, not of the map, and must be known before
  // the image is drawn.
  map->GetImage()->GetRenderTasks()->covered = kCovered;
  // 120 by 140 of the map fill 240 by 280, which makes the factor 2; the rest of the map isn't
  // shown.
  g.DrawScaledImage(map->GetImage(), 0, 0, 240, 280, 0, 0, 120, 140);
  // The cover itself comes last and has the same size that was announced, so it hides just the
  // corner that the balloons keep clear of.
  Lib::Fill(g, 0x884A30, {0, 0, kCovered.Width, kCovered.Height});
}
TEST(Gallery, EnlargedMapsLookAsBefore) { CheckGamePicture("map", DrawMap); }

}  // namespace
}  // namespace brothwick
