/*
 * Keeps four lists of effects, which the Add methods, Crown and BlowUp fill, Step moves on and the
 * two public Draw methods show. Debris and stars appear in the hall, bursts and points above it,
 * so one BlowUp shows in both. Nothing is given back to the rally. Step belongs to the frame,
 * since lives, delays and rises are counted in its calls.
 */
#include "game/screens/rally/RallyEffects.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/ClerkModel.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/player/Spoils.h"
#include "game/rally/RallyStand.h"
#include "game/screens/rally/RallyStandDraw.h"

namespace brothwick {
namespace {

constexpr int kPointsLife = 10, kFade = 10;  // frames

Point GetMiddle(const RallyStand& stand) {
  return RallyEffects::kFloor + Point{kRallyStandWidth * stand.place_ + kRallyStandWidth / 2, 0};
}

}  // namespace

void RallyEffects::AddPoints(int points, Point guest) {
  // The guest counts from the floor, so one at (50, 10) gets his points at y 94 + 10 - 28 = 76,
  // above his head.
  points_.push_back({points, guest + kFloor - Point{0, kHead}});
}

void RallyEffects::AddCommand(Point button) {
  bursts_.push_back({RESEFFECT_SEB_GREAT_SUCCESS, button});
  bursts_.push_back({.seb = RESEFFECT_SEB_BIG_KIRAN, .place = button, .scale = 0.5f});
}

void RallyEffects::Crown(const RallyStand& stand) {
  bursts_.push_back({RESEFFECT_SEB_GREAT_SUCCESS, GetMiddle(stand) - Point{0, 12}});
}

// The stand goes up in smoke, the cooks fly with its roof, and those who did better learn from it.
void RallyEffects::BlowUp(const RallyStand& stand, int experience) {
  const Point middle = GetMiddle(stand);
  bursts_.push_back({RESEFFECT_SEB_DESTRUCT_SMOKE, middle});
  for (const Point blast : {Point{0, -29}, Point{-20, -20}, Point{18, -24}}) {
    bursts_.push_back({RESEFFECT_SEB_EXPLOSION, middle + blast});
  }
  // Parts and cooks count from the left edge of the stand, not from its middle.
  const Point corner = middle - Point{kRallyStandWidth / 2, 0};
  for (int layer = 0; layer < CountRallyStandParts(); layer++) {
    const std::optional<Sprite> part = GetRallyStandPart(stand.place_, layer);
    if (!part || part->texId < 0) continue;
    Throw(*part, corner + Point{part->x, 0}, part->y + part->height);
  }
  for (int i = 0; i < kRallyCooks; i++) {
    if (const auto cook = GetRallyCook(stand, i)) {
      const Point place = GetRallyCookPlace(i);
      Throw(Cook{cook, i}, corner + Point{place.X, 0}, place.Y);
    }
  }
  ThrowStars(middle, experience);
}

void RallyEffects::ThrowStars(Point foot, int experience) {
  constexpr int kMost = 5;
  // SplitReward decides how many stars stand for the experience. Each waits one frame longer than
  // the one before.
  for (int i = 0; i < SplitReward(experience, 1, kMost).Size(); i++) {
    const int x = Lib::GetShowRand(-10, 10), height = -Lib::GetShowRand(0, 19);
    const int speedX = Lib::GetShowRand(-4, 4), rise = -Lib::GetShowRand(8, 12);
    stars_.push_back({.flight = {.place = (foot + Point{x, 0}) * 100,
                                 .height = 100 * height,
                                 .speedX = 100 * speedX,
                                 .rise = 100 * rise,
                                 .drift = 10 * Lib::GetShowRand(5, 10)},
                      .delay = i});
  }
}

// A height is less than 0.
void RallyEffects::Throw(std::variant<Sprite, Cook> piece, Point foot, int height) {
  // foot lies on the ground, and height is where the piece starts above it, negative upwards. A
  // piece that would begin below the ground is put onto it: 3 becomes 0. The flight gets
  // everything times 100, so a speedX of 4 is stored as 400.
  const int speedX = Lib::GetShowRand(-2, 4), rise = -Lib::GetShowRand(6, 10);
  const int drift = Lib::GetShowRand(0, 1);
  debris_.push_back({.piece = std::move(piece),
                     .flight = {.place = foot * 100,
                                .height = 100 * std::min(height, 0),
                                .speedX = 100 * speedX,
                                .rise = 100 * rise,
                                .drift = 100 * drift},
                     .life = Lib::GetShowRand(20, 30)});
}

void RallyEffects::Step() {
  // These tests also move their entries on, which works because erase_if asks once for each. A
  // burst goes when its animation has run out.
  std::erase_if(bursts_,
                [](Burst& burst) { return ++burst.frame >= Lib::GetSeb(burst.seb).GetMaxFrame(); });
  std::erase_if(points_, [](Points& points) { return ++points.frame > kPointsLife; });
  std::erase_if(debris_, [](Debris& debris) {
    // Once landed it stays so, and only then does frame run: a piece with a life of 25 is kept for
    // its whole flight and goes in the 25th step, counting the one in which it lands.
    debris.hasLanded |= debris.flight.Move();
    return debris.hasLanded && ++debris.frame >= debris.life;
  });
  for (Star& star : stars_) {
    // Star 3 waits for three steps and moves in the fourth.
    if (star.delay-- <= 0) star.flight.Move();
  }
}

void RallyEffects::Draw(Graphics& g, const Debris& debris) {
  const Point spot = debris.flight.GetSpot();
  const int left = debris.life - debris.frame;
  // In the air frame is 0 and left at least 20, so nothing fades before the landing. After it the
  // piece grows fainter as left falls from 9 to 1.
  if (left < kFade) Lib::SetAlpha(g, Graph::Easing(0, 255, kFade, left, 0));
  if (const auto* const cook = std::get_if<Cook>(&debris.piece)) {
    DrawRallyCook(g, spot, *cook->model, cook->number, debris.frame);
  } else {
    Sprite part = std::get<Sprite>(debris.piece);
    // The spot already includes the part's x and stands for its lower edge, so the copy is drawn
    // upwards from there.
    part.x = 0;
    part.y = -part.height;
    Lib::DrawSprite(g, spot.X, spot.Y, RESRALLY_STORE, part);
  }
  // Without this, what is drawn next would stay faint.
  if (left < kFade) Lib::ClearAlpha(g);
}

void RallyEffects::DrawInHall(Graphics& g) const {
  for (const Debris& debris : debris_) Draw(g, debris);
  for (const Star& star : stars_) {
    const Point spot = star.flight.GetSpot();
    if (star.delay <= 0) Lib::DrawSeb(g, spot.X, spot.Y, RESGAME_SEB_EXP_STARS, 0);
  }
}

void RallyEffects::DrawAbove(Graphics& g) const {
  constexpr int kRise = 45;
  for (const Burst& burst : bursts_) {
    if (burst.scale == 1) {
      MapEffects::DrawEffect(g, burst.place.X, burst.place.Y, burst.seb, burst.frame);
    } else {
      Lib::DrawScaleSeb(g, burst.place.X, burst.place.Y, burst.seb, burst.frame, burst.scale,
                        burst.scale);
    }
  }
  for (const auto& [value, place, frame] : points_) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, place.X,
                      place.Y - Graph::Easing(0, kRise, kPointsLife, frame, 100),
                      {.anchor = Graphics::ANCHOR_CENTER});
  }
}

}  // namespace brothwick
