/*
 * Builds a list window out of four plain functions and a ScreenOps that names them, then compares
 * its picture with a kept one. The functions hold no state: place, choice and result are all in
 * the SubForm that is handed to them. Keys move the choice, and drawing reads it.
 */
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/Buttons.h"
#include "game/forms/SubForm.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

// A whole window with a list: docs/windows.md goes through it.

struct Topping {
  StringView name;
  int price;
};
constexpr Topping kToppings[] = {{u"チャーシュー", 100}, {u"とろとろ煮込みチャーシュー", 180},
                                 {u"ねぎ", 30},          {u"のり", 40},
                                 {u"味付け玉子", 80},    {u"メンマ", 50},
                                 {u"なると", 20},        {u"もやし", 30},
                                 {u"コーン", 40}};
// Nine rows of 22, of which five are in view. The step in InitToppings must be the height of a
// row, or scrolling and drawing part ways.
constexpr int kCount = std::size(kToppings), kRow = 22;

void InitToppings(SubForm& form) { form.list_.Reset({.visible = 5, .step = kRow}); }

void ProToppings(SubForm& form) {
  form.list_.MoveByKeys(form.select_, kCount);
  // The window closes with the index of the row, from 0 to 8, or with -1, which is no row.
  if (IsPushKey(KEY_SELECT)) {
    form.Pop(form.select_);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop(-1);
  }
}

void DrawToppings(SubForm& form, Graphics& g) {
  constexpr Rect kBox{9, 26, 186, 118};
  // 110 high for five rows, which leaves 4 above and 4 below in the box of 118.
  constexpr Rect kList{kBox.X + 4, kBox.Y + 4, kBox.Width - 9, 5 * kRow};
  form.DrawWindow(g, {208, 153}, {}, u"トッピング");
  Lib::DrawBox(g, kBox);
  const auto chosen =
      form.DrawList(g, kList, kCount, TouchCommand::Hint::Shown, [&](int entry, const Rect& cell) {
        const Topping& topping = kToppings[entry];
        g.SetColor(COLOR_FONT_BLACK);
        // Only the chosen row is told to scroll its name.
        form.DrawScrollString(g, topping.name, cell.X + 6, cell.Y + 5, 110, entry == form.select_);
        Lib::DrawCommaNum(g, topping.price, cell.Right() - 16, cell.Y + 7, Graphics::ANCHOR_RIGHT,
                          {.unit = true});
      });
  DrawFinger(form, g, chosen, 14);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, kCount);
}

const ScreenOps kScreen{.type = TYPE_DIALOG,
                        .rightKey = SOFT_MODORU,
                        .init = InitToppings,
                        .pro = ProToppings,
                        .draw = DrawToppings};

TEST(ListWindow, LooksAsBefore) {
  TestHost host;
  TestGame game{MakeRef<MyFormBase>(FORMID_GAME)};
  host.Start(game);
  game.forms.Push(MakeRef<SubForm>(kScreen));
  host.GetScript().Add("frames 4; key DOWN");
  for (int i = 0; i < 50; i++) host.RunFrame();
  EXPECT_TRUE(LooksAsBefore(host.TakePicture(), "list"));
}

}  // namespace
}  // namespace brothwick
