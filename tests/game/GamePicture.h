#pragma once

#include <functional>

#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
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

// Something to draw with, above the name that it is called by.
struct Sample {
  StringView name;
  std::function<void(Graphics& g, const Rect& area)> draw;
};

inline void DrawSamples(Graphics& g, int columns, int height, const std::vector<Sample>& samples) {
  Lib::Fill(g, 0xFFF0E4C8, {0, 0, 240, 280});
  g.PushFont(7);
  const int width = 240 / columns;
  for (int i = 0; i < static_cast<int>(samples.size()); i++) {
    const Rect cell{i % columns * width, i / columns * height, width, height};
    samples[i].draw(g, {cell.X + 6, cell.Y + 5, width - 12, height - 18});
    const int middle = cell.X + width / 2;
    g.DrawString(samples[i].name, middle, cell.Bottom() - 10, Graphics::ANCHOR_CENTER,
                 COLOR_FONT_BLACK);
  }
  g.PopFont();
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
