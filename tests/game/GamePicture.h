#pragma once

#include "framework/render/Graphics.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {

// Draws with the game's own pictures, three times enlarged, and compares with tests/pictures/.
inline void CheckGamePicture(const std::string& name, void (*draw)(Graphics&)) {
  TestHost host;
  TestGame game;
  host.Start(game);
  Graphics& g = Canvas::GetInstance().BeginPaint();
  g.Scale(300);
  draw(g);
  Canvas::GetInstance().EndPaint();
  EXPECT_TRUE(LooksAsBefore(host.TakePicture(), name));
}

}  // namespace brothwick
