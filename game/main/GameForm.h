#pragma once

#include "framework/render/Offscreen.h"
#include "game/main/World.h"
#include "game/map/ZSortList.h"
#include "game/shell/MyFormBase.h"

namespace brothwick {

// The game itself: the map and everybody on it, under the status bar. All other screens open above
// it.
class GameForm : public MyFormBase {
 public:
  GameForm() : MyFormBase(FORMID_GAME) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool Finish() override;

  static constexpr int VIEW_Y = 25;  // where the map begins
  // The date, the time and the money in the strip above it, which other screens show, too.
  static void UpdateOffscreenTopBar(Graphics& g);
  static void DrawGamePoint(Graphics& g);  // soul points and medals, in a box below its right end

 private:
  static int GetTickCount();  // for this frame
  void RunTicks();
  static void Show(const World::Happened& happened);
  void PassSecond();

  // The map is drawn into a picture of its own: the ground once for each light, and whatever stands
  // on it in every frame.
  void CreateOffscreen();
  void RenderGameScreen(Graphics& g, Offscreen& surface);

  static constexpr int kFadeFrames = 6;  // in which the map comes out of the dark
  int fadeFrame_ = 0;
  int64_t secondStart_ = 0;  // of the player's own time, in milliseconds

  Ref<Offscreen> offGameScreen_;
  MapLight groundLight_;
};

}  // namespace brothwick
