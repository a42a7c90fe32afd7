/*
 * Draws balloons in many variants onto one picture and has CheckGamePicture compare it under the
 * name "decorated_balloons". DrawBalloons covers text, icons, fillers, pictographs, scale, clip
 * and masks; DrawSurfaceBalloons collects balloons for a separate surface and draws them together
 * afterwards. Both paint on the same picture, the second below the first, so a changed position or
 * colour in either shows up in the one comparison.
 */
#include "framework/text/Pictograph.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "kit/framework/DecoratedBalloon.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

const String kText = u"いらっしゃい";

// Each with its own kind of decoration, and what masks leave of one: its lower half, nothing, its
// left half, all of it.
void DrawBalloons(Graphics& g) {
  g.SetColor(0xFFDDE8C8);
  g.FillRect(0, 0, 240, 280);

  const DecoratedBalloon::Icon icon{ResourcePacks::GetInstance().resCom_,
                                    RESCOM_SEB_RESEARCH_POINT_ICON, 0};
  // Paints the two areas beside the text red, so that the picture shows where the filler may draw.
  const auto fill = [](Graphics& on, float, const RectangleF& left, const RectangleF& right) {
    for (const RectangleF& side : {left, right}) {
      on.SetColor(Graphics::RED);
      on.FillRect(side.left, side.top, side.Width(), side.Height());
    }
  };
  DecoratedBalloon{.text = kText}.Draw(g, 60, 30);
  DecoratedBalloon{.text = kText, .leftIcon = icon, .rightIcon = icon}.Draw(g, 170, 30);
  DecoratedBalloon{.text = kText, .space = {10, 20, 6, 3}, .filler = fill}.Draw(g, 60, 70);
  DecoratedBalloon{.text = kText, .fontSize = 11, .hasTail = false, .shadowColor = {}}.Draw(g, 170,
                                                                                            70);
  // The text finds the picture by its name, so it has to be registered before Draw. It is removed
  // again because the registry outlives this balloon.
  Pictograph::Add(u"drop", {.pack = ResourcePacks::GetInstance().resCom_,
                            .sheet = RESCOM_SEB_RESEARCH_POINT_ICON,
                            .margin = 1});
  DecoratedBalloon{.text = u"<pic=drop><co=ff0000>から</co>い"}.Draw(g, 170, 110);
  Pictograph::Remove(u"drop");
  DecoratedBalloon{.text = kText, .scale = 1.5f, .clip = RectangleF{20, 80, 80, 105}}.Draw(g, 60,
                                                                                           110);

  // Left, top, right and bottom of each mask. The third begins at x 60, right at its balloon's
  // tip, and so takes away the right half.
  const RectangleF masks[] = {
      {0, 130, 120, 140}, {155, 132, 170, 138}, {60, 160, 120, 200}, {130, 160, 230, 163}};
  const Position tips[] = {{60, 150}, {170, 150}, {60, 190}, {170, 190}};
  for (int i = 0; i < 4; i++) {
    g.SetColor(0xFFB8C8A0);
    // The mask's area gets its own colour first, which makes visible where the balloon is cut off.
    g.FillRect(masks[i].left, masks[i].top, masks[i].Width(), masks[i].Height());
    DecoratedBalloon{.text = kText, .masks = {masks[i]}}.Draw(g, tips[i].x, tips[i].y);
  }
}

// A surface of 100 by 40 pixels, whose upper left quarter is shown in twice its size.
void DrawSurfaceBalloons(Graphics& g) {
  Graphics surface;
  surface.SetClip(0, 0, 45, 40);
  surface.Scale(50);
  SurfaceBalloons balloons;
  // Positions are those of the surface; nothing appears on g until Draw below.
  balloons.Add(surface, {.text = kText}, 50, 36);
  balloons.AddMask({0, 0, 100, 10});
  balloons.Add(surface, {.text = kText}, 80, 20);

  const RectangleF place{20, 210, 120, 250};
  g.SetColor(0xFFB8C8A0);
  g.FillRect(place.left, place.top, place.Width(), place.Height());
  // The part shown is 50 by 20 and its place 100 by 40, hence twice the size.
  balloons.Draw(g, place, {0, 0, 50, 20});
}

TEST(DecoratedBalloon, LooksAsBefore) {
  CheckGamePicture("decorated_balloons", [](Graphics& g) {
    DrawBalloons(g);
    DrawSurfaceBalloons(g);
  });
}

}  // namespace
}  // namespace brothwick
