#pragma once

#include <functional>

#include "framework/render/Graphics.h"
#include "game/forms/MyFormBase.h"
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

// A form that is nothing but its picture.
class PictureForm : public MyFormBase {
 public:
  using Picture = std::function<void(PictureForm&, Graphics&)>;

  explicit PictureForm(Picture draw) : MyFormBase(FORMID_SUB), picture_(std::move(draw)) {}
  void Draw(Graphics& g) override {
    MyFormBase::Draw(g);
    picture_(*this, g);
  }

 private:
  const Picture picture_;
};

// The same for what only a form can draw.
inline void CheckFormPicture(const std::string& name, const Ref<FormBase>& form) {
  TestHost host;
  TestGame game(form);
  host.Start(game);
  host.RunFrame();
  EXPECT_TRUE(LooksAsBefore(host.TakePicture(), name));
}

}  // namespace brothwick
