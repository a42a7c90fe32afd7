/*
 * Draws rectangles, lines and clipped or transformed figures on a screen of 8 x 6 pixels and
 * compares it with rows of letters. Each entry starts in white on a fresh paint, sets up its own
 * clips, matrices or origin, and shows by further figures whether that state was also given back.
 * The pictures settle which edge pixels belong to a figure, so a change in rounding shows here
 * first.
 */
#include <gtest/gtest.h>

#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

// A drawing and the rows it must leave; W is white, R red, a dot an untouched pixel and a question
// mark a colour without a letter.
struct Figure {
  const char* name;
  std::function<void(Graphics&)> draw;
  const char* expected;
};

// Edges differ between the calls. A line of thickness 1 from 1 to 4 fills columns 1 to 4, yet one
// of thickness 3 from 1 to 5 stops at column 4 and covers rows 1 to 3.
const Figure kFigures[] = {
    {"a filled rectangle", [](Graphics& g) { g.FillRect(1, 1, 3, 2); },
     "........\n"
     ".WWW....\n"
     ".WWW....\n"
     "........\n"
     "........\n"
     "........\n"},
    {"an outline covers one unit more than its size", [](Graphics& g) { g.DrawRect(1, 1, 4, 3); },
     "........\n"
     ".WWWWW..\n"
     ".W...W..\n"
     ".W...W..\n"
     ".WWWWW..\n"
     "........\n"},
    {"an outline of exactly its size", [](Graphics& g) { g.DrawRect2(1, 1, 4, 3); },
     "........\n"
     ".WWWW...\n"
     ".W..W...\n"
     ".WWWW...\n"
     "........\n"
     "........\n"},
    {"a line to the right includes both ends", [](Graphics& g) { g.DrawLine(1, 1, 4, 1, 1); },
     "........\n"
     ".WWWW...\n"
     "........\n"
     "........\n"
     "........\n"
     "........\n"},
    {"a line to the left loses both ends", [](Graphics& g) { g.DrawLine(4, 1, 1, 1, 1); },
     "........\n"
     "..WW....\n"
     "........\n"
     "........\n"
     "........\n"
     "........\n"},
    {"a thick line has its odd unit above", [](Graphics& g) { g.DrawLine(1, 3, 5, 3, 3); },
     "........\n"
     ".WWWW...\n"
     ".WWWW...\n"
     ".WWWW...\n"
     "........\n"
     "........\n"},
    {"a clip narrows, and its end brings the old one back",
     [](Graphics& g) {
       g.PushClipRect(2, 1, 4, 4);
       // Only what both clips share is left: columns 2 and 3, rows 3 and 4.
       g.PushClipRect(0, 3, 4, 9);
       g.FillRect(0, 0, 8, 6);
       g.PopClip();
       g.FillRect(0, 1, 8, 1);
       g.PopClip();
       g.FillRect(0, 0, 1, 1);
     },
     "W.......\n"
     "..WWWW..\n"
     "........\n"
     "..WW....\n"
     "..WW....\n"
     "........\n"},
    {"scale, then origin",
     [](Graphics& g) {
       g.Scale(200);
       // The origin counts in scaled units, so the rectangle lands at (1 + 1) * 2 = 4 and (0 + 1)
       // * 2 = 2.
       g.SetOrigin(1, 1);
       g.FillRect(1, 0, 1, 1);
     },
     "........\n"
     "........\n"
     "....WW..\n"
     "....WW..\n"
     "........\n"
     "........\n"},
    {"a matrix turns each figure about its own position",
     [](Graphics& g) {
       g.PushMatrix(Matrix().PreRotate(90));
       // The turn is clockwise about (4, 1): the width of 3 now runs down, and the height of 1
       // reaches left into column 3.
       g.FillRect(4, 1, 3, 1);
       g.FillRect(7, 1, 3, 1);
     },
     "........\n"
     "...W..W.\n"
     "...W..W.\n"
     "...W..W.\n"
     "........\n"
     "........\n"},
    {"or all of them about a common one",
     [](Graphics& g) {
       g.PushMatrix(Matrix::Scale(2, 2));
       float x = 1, y = 1;
       // From here on x and y count from the common position. The second rectangle is 2 and 1
       // units away from it, which at double scale puts it at 1 + 4 = 5 and 1 + 2 = 3.
       g.BeginLocalCoordination(x, y);
       g.FillRect(x, y, 1, 1);
       g.FillRect(x + 2, y + 1, 1, 1);
       g.EndLocalCoordination();
       // With the common position ended, the scale works about the figure's own corner again, and
       // half a unit becomes one pixel.
       g.FillRect(0, 5, 0.5f, 0.5f);
     },
     "........\n"
     ".WW.....\n"
     ".WW.....\n"
     ".....WW.\n"
     ".....WW.\n"
     "W.......\n"},
    {"a matrix in place of the newest, and none at all",
     [](Graphics& g) {
       g.PushMatrix(Matrix::Scale(9, 9));
       // Replaces the scale of 9 instead of adding to it: 9 / 3 leaves 3 pixels to the unit.
       g.SetMatrix(g.GetMatrix().PreScale(1.0f / 3, 1.0f / 3));
       g.FillRect(0, 0, 1, 1);
       g.ClearLocalMatrix();
       g.FillRect(5, 0, 1, 1);
     },
     "WWW..W..\n"
     "WWW.....\n"
     "WWW.....\n"
     "........\n"
     "........\n"
     "........\n"},
    {"a clip that is off for a while",
     [](Graphics& g) {
       g.PushClip(1, 1, 2, 2);
       g.PushClipEnable(false);
       EXPECT_FALSE(g.IsClipEnable());
       g.FillRect(0, 5, 8, 1);
       g.PopClipEnable();
       g.FillRect(0, 0, 8, 6);
       // The last two numbers are the right and bottom edges, 1 + 2 = 3, not a size.
       EXPECT_EQ(g.GetRenderRect(), (RectangleF{1, 1, 3, 3}));
     },
     "........\n"
     ".WW.....\n"
     ".WW.....\n"
     "........\n"
     "........\n"
     "WWWWWWWW\n"},
    {"a smaller screen in the middle, and darkness round it",
     [](Graphics& g) {
       g.FillRect(0, 0, 8, 6);
       // Centred, 4 x 2 units begin at column (8 - 4) / 2 = 2 and row (6 - 2) / 2 = 2. The red
       // rectangle is larger and gets cut there, and the white around it is darkened.
       g.Screen(4, 2);
       g.SetColor(Graphics::RED);
       g.FillRect(0, 0, 9, 9);
     },
     "????????\n"
     "????????\n"
     "??RRRR??\n"
     "??RRRR??\n"
     "????????\n"
     "????????\n"},
    {"a clip around figures that are not drawn",
     [](Graphics& g) {
       // Figures up to the end call are only measured. The clip is the box round both, columns 1
       // to 4 and rows 1 to 3, including the gap between them.
       g.SetFigureClipBegin();
       g.FillRect(1, 1, 1, 1);
       g.FillRect(4, 2, 1, 2);
       g.SetFigureClipEnd();
       g.FillRect(0, 0, 8, 6);
       g.ClearFigureClip();
       g.FillRect(7, 5, 1, 1);
     },
     "........\n"
     ".WWWW...\n"
     ".WWWW...\n"
     ".WWWW...\n"
     "........\n"
     ".......W\n"},
};

TEST(GraphicsShapesTest, CoverExactlyTheirPixels) {
  SmallScreen screen(8, 6);
  for (const Figure& figure : kFigures) {
    screen.Paint([&](Graphics& g) {
      g.SetColor(Graphics::WHITE);
      figure.draw(g);
    });
    EXPECT_EQ(screen.Read(), figure.expected) << figure.name;
  }
}

}  // namespace
}  // namespace brothwick
