/*
 * Splits the window among the game view, the keypad and an optional strip below them, and draws
 * the touch effects on top. Setup must run before SetStrip and GetEffects, which work on the
 * instance it makes. AdjustSurfaceLayout passes the window's size and the wanted pad mode to
 * SurfaceLayout::Make, then Place hands each surface its area and scale.
 */
#include "game/surface/SurfaceManager.h"

#include "framework/app/Canvas.h"
#include "framework/app/IApplication.h"
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/render/Graphics.h"
#include "game/surface/GameView.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

Ptr<SurfaceManager> instance;

// Scales are percentages.
int ToPixels(float scale, int units) { return Truncate(scale * units / 100 + 0.01f); }

}  // namespace

SurfaceLayout SurfaceLayout::Make(int width, int height, float scale, GamePad::Mode wanted) {
  // Chosen so that the pad's own width in units covers as many pixels as the game's width does.
  SurfaceLayout layout{.padScale = scale * GameView::kWidth / GamePad::kWidth};
  const int side = ToPixels(scale, GameView::kWidth);
  const int room = height - side;
  const int full = ToPixels(layout.padScale, GamePad::SIZE_FULL);
  if (width > side || room < ToPixels(layout.padScale, GamePad::SIZE_PLAIN_MIN)) {
    layout.mode = GamePad::MODE_OVERLAP;
    layout.view = {0, 0, width, height};
    return layout;
  }
  layout.hasRoomForFullPad = room >= full;
  layout.mode = layout.hasRoomForFullPad ? wanted : GamePad::MODE_PLAIN;
  const int plain = std::min(ToPixels(layout.padScale, GamePad::SIZE_PLAIN), room);
  const int pad = layout.mode == GamePad::MODE_FULL ? full : plain;
  // The width is at most `side` here, so x is zero or less: 476 in a side of 480 gives -2. The pad
  // takes no more than `room`, which keeps the view at least as high as the square.
  layout.view = {(width - side) / 2, 0, side, height - pad};
  return layout;
}

void SurfaceManager::Setup() {
  if (!instance) instance = new SurfaceManager;
}

// `instance` is still empty while this runs, so nothing called from here may use SetStrip or
// GetEffects.
SurfaceManager::SurfaceManager() {
  GetSurfaceList() = {&GameView::GetInstance(), &GamePad::GetInstance()};
  Canvas::GetInstance().SetSurfaceManager(this);
  try {
    if (const auto file = Storage::Read(MEDIA_RESOURCE, u"system.dat")) {
      const JarInflater archive(*file);
      GameView::GetInstance().Load(archive);
      GamePad::GetInstance().Load(archive);
    }
  } catch (const std::exception& error) {
    Log::Error(u"system.dat", error);
  }
}

void SurfaceManager::SetStrip(Ptr<SurfaceBase> strip) {
  instance->strip_ = strip;
  instance->GetSurfaceList().AddElement(strip);
}

TouchEffectManager& SurfaceManager::GetEffects() { return instance->effects_; }

void SurfaceManager::AdjustSurfaceLayout() {
  const Canvas& canvas = Canvas::GetInstance();
  const int width = canvas.GetWidth(), height = canvas.GetHeight() - Config::BANNER_HEIGHT;
  const float scale = IApplication::GetCurrentApp()->GetScaleRatio();
  GamePad& pad = GamePad::GetInstance();
  const SurfaceLayout layout = SurfaceLayout::Make(width, height, scale, pad.GetWantedMode());

  pad.SetMode(layout.mode, layout.hasRoomForFullPad);
  Place(pad, {0, 0, width, height}, layout.padScale);
  Place(GameView::GetInstance(), layout.view, scale);
  if (strip_) Place(*strip_, {0, height, width, Config::BANNER_HEIGHT}, 100);
}

// An effect that runs on a surface of another size would flash in the wrong place.
void SurfaceManager::Place(SurfaceBase& surface, const Rect& area, float scale) {
  // Compares with the old size, so it has to come before SetSize. A mere move keeps the effects,
  // because drawing asks the surface for its place each time.
  if (surface.GetWidth() != area.Width || surface.GetHeight() != area.Height) {
    effects_.RemoveSurface(&surface);
  }
  surface.SetLocation(area.X, area.Y);
  surface.SetSize(area.Width, area.Height);
  surface.SetScaleRatio(scale);
}

void SurfaceManager::Draw(Graphics& g) {
  SurfaceManagerBase::Draw(g);
  effects_.Draw(g);
  effects_.Frame();
}

// Developers see what can be touched while they touch something, and where they do.
void SurfaceManager::DrawComponents(Graphics& g) {
  const GameView& view = GameView::GetInstance();
  const bool isTouched = view.IsTouch() || GamePad::GetInstance().IsTouch();
  if (!Config::DEBUG || !Config::SHOW_DEBUG || !isTouched) return;
  SurfaceManagerBase::DrawComponents(g);
  const Point touch = view.GetLastTouch();
  const float scale = view.GetScaleRatio();
  g.SetColor(Graphics::RED);
  g.FillRect(view.GetX(), view.GetY() + ToPixels(scale, touch.Y), view.GetWidth(), 1);
  g.FillRect(view.GetX() + ToPixels(scale, touch.X), view.GetY(), 1, view.GetHeight());
}

}  // namespace brothwick
