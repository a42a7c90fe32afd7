#pragma once

#include "framework/app/touch/SurfaceManagerBase.h"
#include "game/surface/GamePad.h"
#include "game/surface/TouchEffectManager.h"

namespace brothwick {

// Where the game and its keypad lie in the window.
struct SurfaceLayout {
  GamePad::Mode mode = GamePad::MODE_PLAIN;
  bool hasRoomForFullPad = false;
  Rect view;
  float padScale = 100;  // pixels for 100 units

  // The game is a square as wide as the window, and higher where the keypad leaves
  // room. Without room below the square the game fills the window, soft keys on top. `wanted` is
  // the player's choice where even the full keypad fits.
  static SurfaceLayout Make(int width, int height, float scale, GamePad::Mode wanted);
};

// The surfaces of the game: the view that shows the forms and the keypad around it.
class SurfaceManager : public SurfaceManagerBase {
 public:
  // Makes the surfaces and hands them to the canvas, once.
  static void Setup();

  // Gives what lies below all others, Config::BANNER_HEIGHT high, to a surface of its own.
  static void SetStrip(Ptr<SurfaceBase> strip);

  static TouchEffectManager& GetEffects();

  void AdjustSurfaceLayout() override;
  void Draw(Graphics& g) override;
  void DrawComponents(Graphics& g) override;

 private:
  SurfaceManager();
  void Place(SurfaceBase& surface, const Rect& area, float scale);

  TouchEffectManager effects_;
  Ptr<SurfaceBase> strip_;  // mostly none
};

}  // namespace brothwick
