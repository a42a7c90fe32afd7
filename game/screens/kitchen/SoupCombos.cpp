#include "game/screens/kitchen/SoupCombos.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/screens/Buttons.h"

namespace brothwick {
namespace {

struct CombosWork : ScreenWork {
  Vector<SoupCombo> combos;

  bool IsFirstOfName(int row) const {
    return row == 0 || combos[row].affinity->name_ != combos[row - 1].affinity->name_;
  }
};

constexpr int kRow = 19, kRows = 8;
constexpr Size kWindow{222, 185};

void InitCombos(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRow}); }

void ProCombos(SubForm& form) {
  form.list_.MoveByKeys(form.select_, form.GetWork<CombosWork>().combos.Size());
  if (IsPushSoftLabel(SOFT_MODORU)) form.Pop();
}

// The name stands at the first of its pairs, or at the first that is in view.
void DrawCombo(Graphics& g, const SoupCombo& combo, const Rect& row, bool hasName) {
  constexpr int kName = 84, kPair = 106;
  const int y = row.Y + 4;
  if (hasName) {
    Lib::DrawFitting(g, Language::LT(combo.affinity->name_), row.X + 4, y, kName,
                     Graphics::kTopLeft, COLOR_FONT_BLUE);
  }
  const String pair = Language::LT(combo.first->name_) +
                      (Language::IsJapaneseStyleTextLayout() ? u"+" : u" + ") +
                      Language::LT(combo.second->name_);
  Lib::DrawFitting(g, pair, row.Right() - kPair - 2, y, kPair, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
}

void DrawCombos(SubForm& form, Graphics& g) {
  constexpr Rect kBox{5, 22, 208, 158}, kList{9, 25, 200, kRows * kRow};
  const CombosWork& work = form.GetWork<CombosWork>();
  const int size = work.combos.Size();
  form.DrawWindow(g, kWindow, {}, u"コンボの確認");
  Lib::DrawBox(g, kBox);
  if (size == 0) {
    g.DrawString2(u"発生したコンボは<br>ありません", kWindow.Width / 2, 79, Graphics::kTopCenter,
                  COLOR_FONT_BLACK);
    return;
  }
  bool isGrey = false;
  for (int i = 0; i < form.list_.GetFirst(); i++) isGrey ^= work.IsFirstOfName(i);
  const auto chosen =
      form.DrawList(g, kList, size, TouchCommand::Hint::Hidden, [&](int i, const Rect& row) {
        isGrey ^= work.IsFirstOfName(i);
        const int back = isGrey ? 0xE6E6E6 : 0xFFFFFF;
        Lib::Fill(g, i == form.select_ ? kChosenBack : back, row);
        DrawCombo(g, work.combos[i], row, work.IsFirstOfName(i) || i == form.list_.GetFirst());
      });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, size);
}

const ScreenOps kSoupCombos{.type = TYPE_SOUP_COMBO_LIST,
                            .rightKey = SOFT_MODORU,
                            .init = InitCombos,
                            .pro = ProCombos,
                            .draw = DrawCombos};

}  // namespace

Ref<SubForm> MakeSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot) {
  Ref<SubForm> form = MakeRef<SubForm>(kSoupCombos);
  form->GetWork<CombosWork>().combos = FindSoupCombos(pot);
  return form;
}

}  // namespace brothwick
