/*
 * Draws the toolbox's boxes, lines and arrows on a form in a running game and compares the frame
 * with a picture kept under a name. Screen takes the drawing as a function, so a test need only
 * say what to draw and CheckPicture does the rest. The last test looks at touch instead and counts
 * the frames until an arrow reports that it is held.
 */
#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/SebIds.h"
#include "game/shell/FormToolbox.h"
#include "game/shell/MyFormBase.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class Screen : public MyFormBase {
 public:
  using Picture = std::function<void(Screen&, Graphics&)>;

  explicit Screen(Picture draw) : MyFormBase(FORMID_SUB), picture_(std::move(draw)) {}
  void Draw(Graphics& g) override {
    // The base form draws first, so that what the test draws lies on top.
    MyFormBase::Draw(g);
    picture_(*this, g);
  }

 private:
  const Picture picture_;
};

void CheckPicture(const std::string& name, Screen::Picture draw) {
  TestHost host;
  TestGame game(MakeRef<Screen>(std::move(draw)));
  host.Start(game);
  host.RunFrame();
  EXPECT_TRUE(LooksAsBefore(host.TakePicture(), name));
}

TEST(FormToolbox, CommandsLookAsBefore) {
  CheckPicture("commands", [](Screen& screen, Graphics& g) {
    const FormToolbox::Command commands[] = {
        {u"替え玉"}, {u"ねぎ", true}, {u"のり", false}, {u"かたさ", {}, true}};
    screen.DrawSubCommandBox(g, u"注文", commands, 1, GameView::VALUE_SELECT);
  });
}

TEST(FormToolbox, LinesOfTextLookAsBefore) {
  CheckPicture("text_commands", [](Screen& screen, Graphics& g) {
    Lib::Fill(g, 0xFFF0C0, {0, 0, 240, 280});
    g.SetColor(Graphics::BLACK);
    screen.DrawCommand(g, u"醤油", 20, 20, {});
    screen.DrawCommand(g, u"味噌", 20, 40, {.isChosen = true, .hasFinger = true});
    screen.DrawCommand(
        g, u"豚骨", 120, 60,
        {.anchor = Graphics::ANCHOR_CENTER, .isChosen = true, .chosenColor = 0xC00000});
    screen.DrawCommand(g, u"塩", 20, 80, 100, Graphics::ANCHOR_CENTER, true);
    // The last line shows how a chosen command looks when the current colour is grey.
    g.SetColor(Graphics::GRAY);
    screen.DrawCommand(g, u"売り切れ", 20, 100, {.isChosen = true});
  });
}

TEST(FormToolbox, PagesLookAsBefore) {
  CheckPicture("pages", [](Screen& screen, Graphics& g) {
    screen.DrawWindow(g, {200, 150}, u"一覧", {8, 6, 20}, FormToolbox::InnerBox::Shown, {0, 3});
    screen.DrawLRArrow(g, 40, 60, 80);
    screen.DrawUDArrow(g, 150, 50, 40);
    screen.DrawTouchButton(g, u"OK", 40, 110, RESCOM_SEB_CHANGE_CURSOR, KEYID_1);
    screen.AddTouchShortcut(g, 3, 90, 100, KEYID_2);
  });
}

TEST(FormToolbox, CountsAnArrowAsHeldFromTheTenthFrameOn) {
  TestHost host;
  const auto form =
      MakeRef<Screen>([](Screen& screen, Graphics& g) { screen.DrawLRArrow3(g, 60, 100, 80); });
  TestGame game(form);
  host.Start(game);
  host.RunFrame();
  // Start and end are the same point, so the finger rests on the left arrow: at 3 pixels a unit,
  // 180 and 300 are 60 and 100, where the arrows were drawn. The loop below has no limit, so the
  // touch must last longer than the 11 frames counted.
  host.GetScript().Add("drag 180 300 180 300 20");
  int framesToPress = 0;
  for (; !form->IsLeftArrowHeld(); framesToPress++) host.RunFrame();
  EXPECT_EQ(framesToPress, 11);  // the touch itself takes a frame to arrive
  EXPECT_FALSE(form->IsRightArrowHeld());
}

}  // namespace
}  // namespace brothwick
