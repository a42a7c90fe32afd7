/*
 * Shows what a chosen soup is made of: its materials in a row, and below them the number and names
 * of its combos. Step works out the combos when the soup changes and opens their window on key 3,
 * and Draw uses what Step has kept. Step must therefore run first, as there is no soup to draw
 * before it.
 */
#include "game/screens/kitchen/SoupContents.h"

#include "framework/render/Graphics.h"
#include "framework/text/Balloon.h"
#include "framework/text/Language.h"
#include "game/company/recipes/SoupRecipe.h"
#include "game/data/DataTables.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/screens/kitchen/SoupCombos.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void SoupContents::Step(SubForm& form, const SoupRecipe& soup) {
  // Compares addresses, so the search for combos is done when another soup is chosen and not in
  // every frame.
  if (std::exchange(soup_, &soup) != &soup) {
    const Vector<SoupCombo> combos = FindSoupCombos(soup.GetMaterials());
    // Counts pairs, while the names below stand once for each kind: three pairs of two kinds give
    // 3 and two names.
    combos_ = combos.Size();
    names_.clear();
    Ptr<const data::SoupAffinity> last;
    for (const SoupCombo& combo : combos) {
      // Compares with the combo just before, which is enough while those of one kind stand
      // together.
      if (std::exchange(last, combo.affinity) == combo.affinity) continue;
      StringUtil::Join(names_, u" / ", Language::LT(combo.affinity->name_));
    }
  }
  if (IsPushKey(KEY_3)) form.Push(MakeSoupCombos(soup.GetMaterials()));
}

void SoupContents::Draw(SubForm& form, Graphics& g, Point corner) const {
  DrawMaterials(g, corner);
  const Rect line{corner.X, corner.Y + 25, kWidth, 19};
  const int y = line.Y + 4;
  // A touch on the line acts as key 3, which Step reads.
  DrawSelectBox(form, g, u"", line, ButtonState::Ready, TouchCommand::Click(KEYID_3));
  const String label = Language::LT(u"コンボ");
  Lib::DrawFitting(g, label, line.X + 6, y, 40, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, combos_, line.X + 48, y + 2);
  g.SetColor(COLOR_FONT_BLACK);
  form.DrawScrollString(g, names_, line.X + 64, y, line.Width - 70);
}

// A finger on one of them brings up its name.
void SoupContents::DrawMaterials(Graphics& g, Point corner) const {
  constexpr int kStep = 27, kSize = 22;
  const auto& table = DataTables::GetInstance().soupMaterialList_;
  Ptr<const data::SoupMaterial> touched;
  int touchedX = 0;
  for (int i = 0; i < soup_->materials_.Size(); i++) {
    const int x = corner.X + kStep * i, y = corner.Y;
    if (i > 0) Lib::DrawSeb(g, x - 5, y + 8, RESWINDOW_SEB_MINI_ARROW);
    const int row = soup_->materials_[i];
    // A number without a row in the table gets an empty base. It must not reach the lookup below,
    // and has no name to bring up.
    if (!table.HasIndex(row)) {
      Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_BASE, 1);
      continue;
    }
    table[row]->DrawIcon(g, x, y);
    GameView::AddTouch(g, GameView::ID_ENTER, {x, y, kSize, kSize}, i);
    if (!GameView::GetInstance().CheckTouch(GameView::ID_ENTER, i)) continue;
    touched = table[row].get();
    touchedX = x + kSize / 2;
  }
  // Drawn after the loop, so that later icons do not cover the balloon. It points at the middle of
  // the icon: for the third one with the corner at 10, that is 10 + 54 + 11 = 75.
  if (!touched) return;
  Balloon(touched->name_).Draw(g, touchedX, corner.Y, 1, Balloon::Edges{0, 232});
}

}  // namespace brothwick
