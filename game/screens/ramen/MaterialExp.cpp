/*
 * Runs a window in steps over one MaterialWork. MakeMaterialExp fills the work; ProMaterials then
 * pushes the form for the company's experience, opens the window, lets the bars of the materials
 * fill and goes through the growths that have changes, one for each press. The drawing goes by the
 * same step and by stepFrame_, so whatever sets stepFrame_ moves the picture as well.
 */
#include "game/screens/ramen/MaterialExp.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/GrowingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/screens/company/AddExp.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

// The company first, then the materials, and then what those have become better at.
enum Step : int { kCompany, kOpen, kGrow, kBetter };
constexpr int kOpenFrames = 6, kGrowFrames = 24, kChangeFrames = 8;

struct MaterialWork : ScreenWork {
  int exp = 0;
  Vector<MaterialGrowth> growths;
  // These point into growths above, so that list must stay as it is once they are set.
  Vector<Ptr<const MaterialGrowth>> better;
  // Starts before the first, so that the first ShowNext gets to 0. It is a valid index into better
  // only in kBetter.
  int shown = -1;  // of those
};

void ShowNext(SubForm& form) {
  // Closes the form after the last one, or at once when nothing got better. Otherwise GoTo is
  // called even if the step is kBetter already, as the values of the next material have to slide
  // in from the start.
  MaterialWork& work = form.GetWork<MaterialWork>();
  if (work.shown + 1 == work.better.Size()) return form.Pop();
  work.shown++;
  PlaySe(RESSND_SE_DENKYU);
  form.GoTo(kBetter);
}

void ProMaterials(SubForm& form) {
  const MaterialWork& work = form.GetWork<MaterialWork>();
  const bool isPushed = SubForm::IsConfirmed();
  switch (form.processStep_) {
    // The step moves on in the same run, or the company's form would be pushed again.
    case kCompany: form.Push(MakeAddExp(work.exp)); return form.GoTo(kOpen);
    case kOpen:
      // Without materials it ends here, and no window opens.
      if (work.growths.IsEmpty()) return form.Pop();
      if (isPushed || form.stepFrame_ > kOpenFrames) form.GoTo(kGrow);
      return;
    case kGrow:
      if (!isPushed) return;
      if (form.stepFrame_ > kGrowFrames) return ShowNext(form);
      // A press while the bars still move takes them to their end. One frame past kGrowFrames is
      // what both the next press and the sign in DrawAll wait for: 25 > 24.
      form.stepFrame_ = kGrowFrames + 1;
      return;
    default:
      if (isPushed) ShowNext(form);
      return;
  }
}

constexpr Size kCell{92, 31};
constexpr int kWidth = 2 * kCell.Width + 12, kTop = 20;

// The bar fills up, and starts anew with each level.
void DrawGrowth(SubForm& form, Graphics& g, int x, int y, const MaterialGrowth& growth) {
  const data::GrowingMaterial& material = *growth.material;
  // Growth is counted in hundredths of a level: 250 is level 2 with half a bar.
  const int level = Graph::Easing(growth.before, growth.after, kGrowFrames, form.stepFrame_, 0);
  Lib::DrawBox(g, {x, y, kCell.Width - 2, kCell.Height - 2}, std::array{0x5C6BC0, 0xC9D3F5});
  Lib::Fill(g, 0xFFFFFF, {x + 2, y + 2, 27, 25});
  g.PushClipRect(x + 2, y + 2, 27, 25);
  material.DrawCenter(g, x + 2, y + 2, 27, 25);
  g.PopClip();
  const int left = x + 31, width = 55;
  if (level >= 100 * material.GetLvMax()) {
    Lib::DrawSeb(g, left + 14, y + 8, RESCOM_SEB_MAX);
    return;
  }
  // Compares whole levels: from 180, the number turns blue when the moving value gets to 200, not
  // before.
  const bool hasGrown = level / 100 > growth.before / 100;
  Lib::DrawSeb(g, left, y + 7, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, hasGrown ? RESCOM_SEB_NUM_BLUE : RESCOM_SEB_NUM_YELLOW_2, level / 100,
                    left + 32, y + 6, {.anchor = Graphics::ANCHOR_RIGHT});
  if (hasGrown && form.loopCounter_ / 8 % 2 == 0) {
    Lib::DrawSeb(g, left + 42, y + 6, RESCOM_SEB_CHANGE);
  }
  Lib::Fill(g, 0x202040, {left, y + 19, width, 4});
  // At 250 the rest is 50, and 50 * 53 / 100 gives 26 of 53 pixels. Multiplying comes first, as 50
  // / 100 would be 0 in integers.
  Lib::Fill(g, 0x00E8BE, {left + 1, y + 20, level % 100 * (width - 2) / 100, 2});
}

void DrawGoOn(const SubForm& form, Graphics& g, int x, int y) {
  Lib::DrawSeb(g, x, y, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
}

void DrawAll(SubForm& form, Graphics& g) {
  const MaterialWork& work = form.GetWork<MaterialWork>();
  const int rows = (work.growths.Size() + 1) / 2;
  const Size size{kWidth, kTop + rows * kCell.Height + 12};
  const String title = Language::LT(u"経験値<0>ゲット!", Lib::Comma(work.exp));
  const bool isOpening = form.processStep_ == kOpen;
  const Point corner =
      DrawMoveWindow(g, title, size, isOpening ? form.stepFrame_ : kOpenFrames, kOpenFrames);
  if (isOpening) return;
  for (int i = 0; i < work.growths.Size(); i++) {
    DrawGrowth(form, g, corner.X + 7 + i % 2 * kCell.Width, corner.Y + kTop + i / 2 * kCell.Height,
               work.growths[i]);
  }
  if (form.stepFrame_ > kGrowFrames) {
    DrawGoOn(form, g, corner.X + size.Width - 12, corner.Y + size.Height - 9);
  }
}

// What its new level makes better: each value slides into its place. Where less is better, a loss
// is good news, too.
void DrawBetter(SubForm& form, Graphics& g) {
  constexpr int kRow = 15, kListTop = 56;
  const MaterialWork& work = form.GetWork<MaterialWork>();
  const MaterialGrowth& growth = *work.better[work.shown];
  const Size size{kWidth, kListTop + kRow * ((growth.changes.Size() + 1) / 2) + 14};
  const Point corner = DrawMoveWindow(g, growth.material->GetName(), size);
  const int middle = corner.X + size.Width / 2;
  Lib::Fill(g, 0xFFFFFF, {middle - 15, corner.Y + 18, 30, 30});
  growth.material->DrawCenter(g, middle - 15, corner.Y + 18, 30, 30);
  const String levels =
      JString::ValueOf(growth.before / 100) + u'\t' + JString::ValueOf(growth.after / 100);
  g.DrawString(Language::LT(u"LV <0> → <1>", levels), middle + 24, corner.Y + 27,
               Graphics::kTopLeft, Graphics::WHITE);
  for (int i = 0; i < growth.changes.Size(); i++) {
    const auto& [value, gain] = growth.changes[i];
    const Rect cell{corner.X + 7 + i % 2 * kCell.Width, corner.Y + kListTop + i / 2 * kRow,
                    kCell.Width - 2, kRow - 1};
    Lib::Fill(g, 0xE8ECFF, cell);
    Lib::DrawFitting(g, Language::LT(value), cell.X + 3, cell.Y + 1, 50, Graphics::kTopLeft,
                     COLOR_FONT_BLACK);
    // Each value starts two frames after the one before it: the fourth, with i = 3, moves up its
    // 15 pixels from frame 6 on. The clip keeps it out of the next row meanwhile.
    const int slide = Graph::Easing(kRow, 0, kChangeFrames, form.stepFrame_ - 2 * i, 80);
    g.PushClipRect(cell.X, cell.Y, cell.Width, cell.Height);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, gain, cell.Right() - 3, cell.Y + 3 + slide,
                      {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
    g.PopClip();
  }
  DrawGoOn(form, g, corner.X + size.Width - 12, corner.Y + size.Height - 9);
}

void DrawMaterials(SubForm& form, Graphics& g) {
  if (form.processStep_ == kCompany || form.GetWork<MaterialWork>().growths.IsEmpty()) return;
  GameView::AddTouch(GameView::ID_KEYCLICK);
  form.processStep_ == kBetter ? DrawBetter(form, g) : DrawAll(form, g);
}

const ScreenOps kMaterialExp{.type = TYPE_ADD_ALL_EXP, .pro = ProMaterials, .draw = DrawMaterials};

}  // namespace

Ref<SubForm> MakeMaterialExp(int exp, const Vector<MaterialGrowth>& growths) {
  Ref<SubForm> form = MakeRef<SubForm>(kMaterialExp);
  MaterialWork& work = form->GetWork<MaterialWork>();
  work.exp = exp;
  work.growths = growths;
  // Goes through the form's own list and not the argument, which may be gone while the window
  // still shows.
  for (const MaterialGrowth& growth : work.growths) {
    if (!growth.changes.IsEmpty()) work.better.AddElement(&growth);
  }
  return form;
}

}  // namespace brothwick
