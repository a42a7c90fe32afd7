/*
 * Lists the pairs that go well together in a pot, and below them what boiling did to each
 * material. MakeSoupCombos works everything out once when the window is made, and afterwards the
 * form just scrolls and draws. Rows of one name form a group, marked by a shared back colour and
 * by the name at its head. The list relies on the combos coming with equal names next to each
 * other.
 */
#include "game/screens/kitchen/SoupCombos.h"

#include <cmath>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/FixFloat.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/player/cooking/SoupPot.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

struct CombosWork : ScreenWork {
  Vector<SoupCombo> combos;
  Vector<Ptr<const data::SoupMaterial>> pot;
  Vector<int> boiled;  // what came of each while it did

  // Looks at the row above and no further, so a name that came back later would start a new group.
  // The test for row 0 must come first, as there is no row before it.
  bool IsFirstOfName(int row) const {
    return row == 0 || combos[row].affinity->name_ != combos[row - 1].affinity->name_;
  }
};

// Seven rows of 19 are 133 high, which leaves 3 above and below in the box of 139.
constexpr int kRow = 19, kRows = 7;
constexpr Size kWindow{236, 220};

void InitCombos(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRow}); }

void ProCombos(SubForm& form) {
  form.list_.MoveByKeys(form.select_, form.GetWork<CombosWork>().combos.Size());
  // Select closes the window as well, since a row here opens nothing.
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

// The name stands at the first of its pairs, or at the first that is in view. Behind a pair stands
// by how much it raises what the second one gives.
void DrawCombo(Graphics& g, const SoupCombo& combo, const Rect& row, bool hasName) {
  constexpr int kName = 80, kPair = 126, kRatio = 24;
  const int y = row.Y + 4;
  g.PushFont(g.GetFont().Resize(10));
  if (hasName) {
    Lib::DrawFitting(g, Language::LT(combo.affinity->name_), row.X + 4, y, kName,
                     Graphics::kTopLeft, COLOR_FONT_BLUE);
  }
  // The plus sign gets spaces around it only where the language is not laid out in the Japanese
  // way.
  const String pair = Language::LT(combo.first->name_) +
                      (Language::IsJapaneseStyleTextLayout() ? u"+" : u" + ") +
                      Language::LT(combo.second->name_);
  Lib::DrawFitting(g, pair, row.Right() - kPair, y, kPair - kRatio - 4, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  // Rounded, because a cast alone cuts off: a ratio of 0.1499 would show 14% and not 15%.
  const auto percent =
      static_cast<int>(std::lround(FixFloat::ToFloat(combo.affinity->addRatio_) * 100));
  Lib::DrawFitting(g, u"+" + JInteger::ToString(percent) + u"%", row.Right() - 2, y, kRatio,
                   Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
  g.PopFont();
}

// What comes first boils longest, which is good for some and bad for others.
void DrawBoiling(Graphics& g, const CombosWork& work) {
  constexpr Rect kBox{5, 164, 222, 52};
  constexpr int kStep = 27;
  Lib::DrawBox(g, kBox);
  Lib::DrawFitting(g, Language::LT(u"煮込み"), kBox.X + 6, kBox.Y + 3, 100, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  for (int i = 0; i < work.pot.Size(); i++) {
    // Relies on boiled having an entry for each material in the pot, in the same order.
    const int x = kBox.X + 5 + i * kStep, value = work.boiled[i];
    work.pot[i]->DrawIcon(g, x, kBox.Y + 17);
    Lib::DrawNumImage(g, value < 0 ? RESCOM_SEB_NUM_LOSS : RESCOM_SEB_NUM_GAIN, value, x + 11,
                      kBox.Y + 41, {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
  }
}

void DrawCombos(SubForm& form, Graphics& g) {
  constexpr Rect kBox{5, 22, 222, 139}, kList{9, 25, 214, kRows * kRow};
  const CombosWork& work = form.GetWork<CombosWork>();
  const int size = work.combos.Size();
  form.DrawWindow(g, kWindow, {}, u"コンボの確認");
  Lib::DrawBox(g, kBox);
  // Comes before the check for an empty list, because boiling has its effect without any combos
  // too.
  DrawBoiling(g, work);
  if (size == 0) {
    return TextLayout::Draw(g, u"発生したコンボは<br>ありません", kBox.X, kBox.Y, kBox.Width,
                            kBox.Height, COLOR_FONT_BLACK, 4, Graphics::kCenter);
  }
  // Runs through the rows above the view, so that a group keeps its colour while the list scrolls.
  // With names A, A, B and the second row on top, row 0 turns grey on, row 1 stays grey and row 2
  // turns white. Starting from the top row alone would swap the colours.
  bool isGrey = false;
  for (int i = 0; i < form.list_.GetFirst(); i++) isGrey ^= work.IsFirstOfName(i);
  const auto chosen =
      form.DrawList(g, kList, size, TouchCommand::Hint::Hidden, [&](int i, const Rect& row) {
        // Carries the colour on from row to row, so the rows have to be drawn once each and from
        // the top down.
        isGrey ^= work.IsFirstOfName(i);
        const int back = isGrey ? 0xE6E6E6 : 0xFFFFFF;
        Lib::Fill(g, i == form.select_ ? kChosenBack : back, row);
        // The top row in view shows its name even in the middle of a group, whose head has
        // scrolled away.
        DrawCombo(g, work.combos[i], row, work.IsFirstOfName(i) || i == form.list_.GetFirst());
      });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, size);
}

const ScreenOps kSoupCombos{.type = TYPE_SOUP_COMBO_LIST,
                            .rightKey = SOFT_MODORU,
                            .init = InitCombos,
                            .pro = ProCombos,
                            .draw = DrawCombos,
                            .touch = SubForm::IgnoreRowTaps};

}  // namespace

// Combos, materials and boiling must all come from the same pot, since the drawing matches boiling
// to materials by index.
Ref<SubForm> MakeSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot) {
  Ref<SubForm> form = MakeRef<SubForm>(kSoupCombos);
  CombosWork& work = form->GetWork<CombosWork>();
  work.combos = FindSoupCombos(pot);
  work.pot = pot;
  work.boiled = SoupPot::SumUpBoiling(pot);
  return form;
}

}  // namespace brothwick
