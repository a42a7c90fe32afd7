/*
 * Animates a soup pot and draws it from back to front. Step moves everything on by one frame,
 * while Draw only reads, so drawing twice changes nothing. The number of floats stands for how
 * full the pot is and steers the height of the soup, the bubbles and the steam. A float belongs to
 * the material with the same index in SoupPot, so Join mustn't get ahead of the materials there.
 */
#include "game/screens/kitchen/BoilingPot.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/player/cooking/SoupPot.h"

namespace brothwick {
namespace {

// From LAYER_PLACES on, the layers of the pot's picture mark where the materials float, one for
// each place.
enum PotLayer { LAYER_BACK, LAYER_SOUP, LAYER_FRONT, LAYER_PLACES };
constexpr int kTop = 30;
constexpr Point kMiddle{58, 83};
constexpr int kColorFrames = 20;
constexpr int kQuarters = 4;  // of a unit, for what moves slowly

// The soup is seen from a low angle.
Point GetPointOnSoup(int radius) {
  // Halving the sine flattens the circle: with a radius of 34, points lie up to 34 to the side but
  // only 17 up or down. As the distance is drawn evenly, they gather towards the middle.
  const int angle = Lib::GetShowRand(0, 359);
  const auto way = static_cast<float>(Lib::GetShowRand(0, radius));
  return {Truncate(way * Lib::Cos(angle)), Truncate(way * Lib::Sin(angle) / 2)};
}

template <class Effect>
void EndEffects(std::vector<Effect>& effects, int frames) {
  std::erase_if(effects, [frames](Effect& effect) { return ++effect.frame >= frames; });
}

}  // namespace

Point BoilingPot::GetPlace(int place) {
  // Marks are measured within the picture, which is drawn kTop lower, hence the sum. A place
  // without a mark falls back to the middle, which already includes that shift.
  const Seb& pot = Lib::GetSeb(RESWINDOW_SEB_SOUP_POT);
  const auto mark = pot.GetSprite(0, LAYER_PLACES + place);
  return mark ? Point{mark->x, mark->y + kTop} : kMiddle;
}

void BoilingPot::Splash(int place) { splashes_.push_back({place}); }

void BoilingPot::Join() { floats_.push_back({}); }

void BoilingPot::Step(const SoupPot& pot) {
  constexpr int kEmpty = 12 * kQuarters;
  const int filled = static_cast<int>(floats_.size());
  // An empty pot's soup stands 48 quarters, or 12 pixels, below a full one's. With 2 of 8
  // materials in it, that makes 48 * 6 / 8 = 36 quarters, or 9 pixels. The maximum avoids dividing
  // by a capacity of zero.
  const int depth = kEmpty * (pot.GetCapacity() - filled) / std::max(pot.GetCapacity(), 1);
  // One quarter a step, so a pixel takes four frames. The pot starts at 80, lower than an empty
  // one's 48, and so the soup first rises for 32 steps.
  if (depth_ != depth) depth_ += depth_ > depth ? -1 : 1;
  StepColor(pot.GetSoup().color_);
  StepSurface();
  for (Float& each : floats_) {
    each.angle += each.speed;
    if (each.angle < 360) continue;
    // The surplus is kept, so 358 + 5 goes on at 3. Each round gets a new speed and height, which
    // keeps the materials from bobbing in step.
    each = {each.angle - 360, Lib::GetShowRand(2, 6), Lib::GetShowRand(3, 5)};
  }
  EndEffects(splashes_, Lib::GetSeb(RESEFFECT_SEB_SOUP_SPLASH).GetMaxFrame());
}

void BoilingPot::StepColor(const std::array<int, COLOR_END>& color) {
  if (color_ != color) {
    // The old goal becomes the start of the new fade. The frame counter then runs from 1 to
    // kColorFrames and stays there until the colour changes again.
    from_ = std::exchange(color_, color);
    colorFrame_ = 0;
  }
  colorFrame_ = std::min(colorFrame_ + 1, kColorFrames);
}

// The fuller the pot, the livelier.
void BoilingPot::StepSurface() {
  const int filled = static_cast<int>(floats_.size());
  if (--bubbleWait_ < 0) {
    // An empty pot waits up to 60 frames, one with five materials up to 60 / 6 = 10. The upper end
    // stays at or above 2 for up to 29 materials.
    bubbleWait_ = Lib::GetShowRand(2, 60 / (filled + 1));
    // With nothing in the pot this draws 0, so plain soup doesn't bubble. Big bubbles, too, grow
    // likelier with each material.
    for (int i = Lib::GetShowRand(0, filled); i > 0; i--) {
      const int size = Lib::GetShowRand(0, 10) < filled ? Lib::GetShowRand(1, 2) : 1;
      bubbles_.push_back(
          {GetPointOnSoup(34), Lib::GetShowRand(0, 20), size, Lib::GetShowRand(1, 3)});
    }
  }
  const int frames = Lib::GetSeb(RESEFFECT_SEB_SOUP_BABBLE).GetMaxFrame();
  std::erase_if(bubbles_, [frames](Bubble& bubble) {
    // A waiting bubble only counts down and stays: its delay is at least 1 here and can't fall
    // below 0.
    if (bubble.delay > 0) return --bubble.delay < 0;
    // Slowness stretches the effect: 8 frames at slowness 3 last 24 steps. DrawSoup divides by it
    // again to find the picture.
    return ++bubble.frame >= frames * bubble.slowness;
  });
  if (--steamWait_ < 0) {
    // Here the range stays in order for up to 23 materials, as 120 / 24 = 5.
    steamWait_ = Lib::GetShowRand(5, 120 / (filled + 1));
    if (filled > 0) {
      steam_.push_back({GetPointOnSoup(30), Lib::GetShowRand(20, 40), Lib::GetShowRand(20, 30)});
    }
  }
  std::erase_if(steam_, [](Steam& steam) { return ++steam.frame > steam.life; });
}

void BoilingPot::Draw(Graphics& g, const SoupPot& pot, int frame) const {
  Lib::DrawSeb(g, 0, 0, RESWINDOW_SEB_POT_BACK);
  // Keeps steam and splashes inside the picture. The pot's front comes last within it, to cover
  // what floats behind the rim.
  g.PushClipRect(0, 0, kSize.Width, kSize.Height);
  Lib::DrawSeb(g, 0, kTop, RESWINDOW_SEB_SOUP_POT, 0, LAYER_BACK);
  DrawSoup(g, pot);
  DrawMaterials(g, pot, frame);
  DrawBoils(g, pot, frame);
  for (const Drop& splash : splashes_) {
    const Point place = GetPlace(splash.place);
    MapEffects::DrawEffect(g, place.X, place.Y + 10, RESEFFECT_SEB_SOUP_SPLASH, splash.frame);
  }
  for (const Steam& steam : steam_) {
    const int lift = Graph::Easing(0, steam.rise, steam.life, steam.frame, 80);
    MapEffects::DrawEffect(g, kMiddle.X + steam.place.X, kMiddle.Y + steam.place.Y - lift,
                           RESEFFECT_SEB_STEAM,
                           steam.frame % Lib::GetSeb(RESEFFECT_SEB_STEAM).GetMaxFrame());
  }
  Lib::DrawSeb(g, 0, kTop, RESWINDOW_SEB_SOUP_POT, 0, LAYER_FRONT);
  g.PopClip();
}

void BoilingPot::DrawSoup(Graphics& g, const SoupPot& pot) const {
  const int y = kTop + depth_ / kQuarters;
  // The plain soup lies beneath, and the colours are laid over it, each as strong as its share. A
  // share of 40 percent gives an alpha of 102.
  Lib::DrawSeb(g, 0, y, RESWINDOW_SEB_SOUP_POT, COLOR_NONE, LAYER_SOUP);
  for (const SoupColor color : pot.GetSoup().GetSoupColor()) {
    if (color == COLOR_NONE) continue;
    const int share = Graph::Easing(from_[color], color_[color], kColorFrames, colorFrame_, 100);
    Lib::SetAlpha(g, share * 255 / 100);
    Lib::DrawSeb(g, 0, y, RESWINDOW_SEB_SOUP_POT, color, LAYER_SOUP);
    Lib::ClearAlpha(g);
  }
  for (const Bubble& bubble : bubbles_) {
    if (bubble.delay > 0) continue;
    const auto scale = static_cast<float>(bubble.size);
    Lib::DrawScaleSeb(g, kMiddle.X + bubble.place.X,
                      kMiddle.Y + bubble.place.Y + depth_ / kQuarters, RESEFFECT_SEB_SOUP_BABBLE,
                      bubble.frame / bubble.slowness, scale, scale);
  }
}

// While pairs are shown, those that make them blink, and the others stand back.
void BoilingPot::DrawMaterials(Graphics& g, const SoupPot& pot, int frame) const {
  using Look = SoupPot::Material::Look;
  constexpr int kBlink = 6, kSunk = 15;
  // The last material is the newest and makes the pairs. Of five materials with partners at places
  // 1 and 3 and one pair shown so far, place 1 blinks, 3 looks as usual until its turn, 0 and 2
  // are dark, and 4 blinks.
  const auto getLook = [&](int place) {
    if (!pot.IsPairing()) return Look::DRAW_OPT_NONE;
    const Vector<SoupPot::Pair>& pairs = pot.GetAccount().pairs;
    for (int i = 0; i < pairs.Size(); i++) {
      if (pairs[i].partner != place) continue;
      const bool isLit = i < pot.GetPairsShown() && frame / kBlink % 2 == 0;
      return isLit ? Look::DRAW_OPT_FLASH : Look::DRAW_OPT_NONE;
    }
    if (place < pot.GetMaterials().Size() - 1) return Look::DRAW_OPT_DARK;
    return frame / kBlink % 2 == 0 ? Look::DRAW_OPT_FLASH : Look::DRAW_OPT_NONE;
  };
  for (int place = 0; place < static_cast<int>(floats_.size()); place++) {
    const auto& [angle, speed, height] = floats_[place];
    // A material with height 4 swings between 15 and 23 pixels below its place. The same number
    // tells DrawInSoup how deep it has sunk.
    const int sunk = height + Truncate(static_cast<float>(height) * Lib::Sin(angle)) + kSunk;
    const Point at = GetPlace(place);
    pot.GetMaterials()[place]->DrawInSoup(g, at.X, at.Y + depth_ / kQuarters + sunk, sunk,
                                          getLook(place));
  }
}

void BoilingPot::DrawBoils(Graphics& g, const SoupPot& pot, int frame) {
  constexpr int kRise = 10, kBurst = 15;
  const int marks = Lib::GetSeb(RESWINDOW_SEB_BOIL_MARK).GetMaxFrame();
  const int age = pot.GetBoilFrame();
  for (const SoupPot::Boil& boil : pot.GetBoils()) {
    const Point place = GetPlace(boil.place);
    // The mark shows up to age 14 and the burst starts at 11, so for four frames both are seen.
    if (age < kBurst) {
      Lib::DrawSeb(g, place.X, place.Y - Graph::Easing(0, 20, kRise, age, 80),
                   RESWINDOW_SEB_BOIL_MARK, frame / 2 % marks);
    }
    if (age > kRise) {
      MapEffects::DrawEffect(g, place.X, place.Y - 20, RESEFFECT_SEB_BURST, age - kRise);
    }
  }
}

}  // namespace brothwick
