/*
 * Keeps the running touch effects and derives their look from their age. Add stamps the start,
 * Draw paints each effect by the time since then, and Frame drops the old ones and moves the rest.
 */
#include "game/surface/TouchEffectManager.h"

#include "framework/app/touch/SurfaceBase.h"
#include "framework/render/Graphics.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {
namespace {

int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

void DrawEffect(Graphics& g, const TouchEffect& effect) {
  // After 120 ms the step is 2, the light 124 and the growth 5 pixels at scale 1, half of it on
  // each side so that the centre stays put. From 450 ms the light is below 1, which stops an
  // effect that a late frame draws before Frame drops it.
  const int step = static_cast<int>(Now() - effect.startTime) / 50;
  const int light = 160 - 18 * step;
  if (light < 1 || !effect.picture) return;
  const float scale = effect.surface->GetScaleRatio() / 100;
  const float growth = scale * 2.5f * step;
  g.SetRenderMode(Graphics::OP_ADD, light, 255 - light);
  g.DrawScaledImage(effect.picture, effect.surface->GetX() + scale * effect.area.X - growth / 2,
                    effect.surface->GetY() + scale * effect.area.Y - growth / 2,
                    growth + scale * effect.area.Width, growth + scale * effect.area.Height,
                    effect.source.X, effect.source.Y, effect.source.Width, effect.source.Height);
  g.SetRenderMode();
}

}  // namespace

TouchEffect& TouchEffectManager::Add(TouchEffect effect) {
  // Overwrites any times that the caller has set.
  effect.startTime = effect.lastFrameTime = Now();
  return effects_.emplace_back(std::move(effect));
}

void TouchEffectManager::RemoveSurface(Ptr<SurfaceBase> surface) {
  std::erase_if(effects_,
                [surface](const TouchEffect& effect) { return effect.surface == surface; });
}

void TouchEffectManager::Draw(Graphics& g) {
  for (const TouchEffect& effect : effects_) DrawEffect(g, effect);
}

void TouchEffectManager::Frame() {
  constexpr int64_t kLifetime = 400;
  const int64_t now = Now();
  std::erase_if(effects_,
                [now](const TouchEffect& effect) { return now - effect.startTime >= kLifetime; });
  for (TouchEffect& effect : effects_) {
    // Moves by the time passed, not by frames: 40 units a second over 50 ms makes 2 units.
    const float seconds = static_cast<float>(now - effect.lastFrameTime) / 1000;
    effect.area.X += seconds * effect.vx;
    effect.area.Y += seconds * effect.vy;
    effect.lastFrameTime = now;
  }
}

}  // namespace brothwick
