/*
 * Shows what the toppings of one ramen bring, as a list with an explanation of the chosen row
 * below. ShowRamen collects skills and pairs for the ramen at form.page_ and runs at the start and
 * again whenever the player pages on. Rows aren't stored as such: SkillsWork derives from a row
 * number whether it is a skill, the heading or a pair, and drawing relies on the same arithmetic.
 * A change to the order of the rows therefore concerns SkillsWork, DrawRow and DrawSkills
 * together.
 */
#include "game/screens/ramen/RamenSkills.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/DataTables.h"
#include "game/data/RamenSkill.h"
#include "game/data/ToppingCombo.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

using data::RamenSkill;
using data::ToppingCombo;

constexpr int kRow = 19, kRowsInView = 6;
constexpr int kComing = 0xFF8C7B6B;  // a name that isn't won yet
// Six rows of 19 take 114 pixels; with 4 above and 3 below them that makes the height of 121.
constexpr Rect kBox{9, 38, 212, 121}, kExplain{9, 162, 212, 47};

// Skills come first, then those that a few more toppings would bring, and then the pairs of
// toppings under a heading of their own.
struct SkillsWork : ScreenWork {
  Vector<RamenEntry> ramen;
  Vector<Ptr<const RamenSkill>> skills;
  // Rows below this number are skills that the ramen has; from here to the end of skills they are
  // still to come.
  int active = 0;  // of them
  RamenSkill::Points points{};
  Vector<ToppingCombo::Found> pairs;

  // Valid for rows of skills alone, as it reads skills[row]. A coming skill that needs 5 points of
  // its type, of which the ramen has 3, lacks 2.
  int GetMissing(int row) const {
    return row < active ? 0 : skills[row]->toppingSkill_ - points[skills[row]->type_];
  }
  // The heading takes a row of its own, but only if there are pairs. With 3 skills and 2 pairs
  // there are 6 rows: the heading is row 3 and the pairs are rows 4 and 5.
  int GetRows() const { return skills.Size() + (pairs.IsEmpty() ? 0 : 1 + pairs.Size()); }
  bool IsHeading(int row) const { return row == skills.Size() && !pairs.IsEmpty(); }
};

void ShowRamen(SubForm& form) {
  SkillsWork& work = form.GetWork<SkillsWork>();
  const DataTables& tables = DataTables::GetInstance();
  const RamenRecipe& ramen = *work.ramen[form.page_].ramen;
  // The work is used again for the next ramen, so what the last one left has to go first.
  work.skills.RemoveAllElements();
  for (const int row : ramen.toppingSkill_) work.skills.AddElement(tables.ramenSkillList_[row]);
  // Has to be counted before the coming skills are added, or these would pass for skills that the
  // ramen has already.
  work.active = work.skills.Size();
  for (const auto& skill : ramen.GetComingSkills()) work.skills.AddElement(skill);
  work.points = ramen.GetToppingSkillPoints();
  ToppingCombo::Bowl bowl;
  for (const RamenRecipe::Topping& topping : ramen.topping_) {
    bowl.AddElement(&topping.GetMaterial());
  }
  // The combos add what they find to the same list one after the other, so it must be empty before
  // the first.
  work.pairs = {};
  for (const auto& combo : tables.toppingComboList_) combo->GetCheckList(bowl, work.pairs);
  // Without skills the heading is row 0, and the cursor starts on the first pair below it.
  form.select_ = work.IsHeading(0) ? 1 : 0;
  form.list_.Reset({.visible = kRowsInView, .step = kRow});
}

void ProSkills(SubForm& form) {
  const SkillsWork& work = form.GetWork<SkillsWork>();
  // Comes before the cursor moves, so that GetRows already counts the rows of the new ramen.
  if (SubForm::MoveByKeys(form.page_, work.ramen.Size(), KEY_LEFT, KEY_RIGHT)) ShowRamen(form);
  form.list_.MoveByKeys(form.select_, work.GetRows());
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

void DrawHeading(Graphics& g, const Rect& cell) {
  Lib::DrawBox(g, cell, std::array{0xD6F3FF, 0x065D9B, 0x6BCFFF});
  Lib::FillGradationRectV(g, Lib::Inset(cell, 3), 0x08CBFF, 0x8FF4FF, 1);
  Lib::DrawFitting(g, Language::LT(u"トッピング相性"), cell.X + cell.Width / 2, cell.Y + 3,
                   cell.Width - 10, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawRow(SubForm& form, Graphics& g, int row, const Rect& cell) {
  const SkillsWork& work = form.GetWork<SkillsWork>();
  const Rect line{cell.X, cell.Y, cell.Width, kRow - 1};
  // Leaves before the chosen row gets its background: the cursor may stand on the heading, but
  // that isn't marked.
  if (work.IsHeading(row)) return DrawHeading(g, line);
  if (row == form.select_) Lib::Fill(g, kChosenBack, line);
  const bool isSkill = row < work.skills.Size();
  // Pairs count as complete. That keeps them out of the part below, which reads skills[row].
  const int missing = isSkill ? work.GetMissing(row) : 0;
  if (isSkill) work.skills[row]->DrawIcon(g, cell.X + 6, cell.Y + 1);
  const StringView name = isSkill ? StringView(work.skills[row]->name_)
                                  : work.pairs[row - work.skills.Size() - 1].combo.name_;
  // A coming skill is written in a paler colour, except in the chosen row, where the name is black
  // like the others.
  Lib::DrawFitting(g, Language::LT(name), cell.X + cell.Width / 2, cell.Y + 3, cell.Width - 56,
                   Graphics::kTopCenter,
                   missing > 0 && row != form.select_ ? kComing : COLOR_FONT_BLACK);
  if (missing == 0) return;
  const int all = work.skills[row]->toppingSkill_;
  // Shows what has been reached out of what is needed: 2 missing of 5 gives 3/5.
  Lib::DrawFitting(g, JInteger::ToString(all - missing) + u"/" + JInteger::ToString(all),
                   cell.Right() - 18, cell.Y + 3, 24, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
}

void Explain(Graphics& g, const RamenSkill& skill, int missing) {
  String text = skill.GetExplain();
  // Missing points take the place of the note about contests, so that note appears only for skills
  // that the ramen has. TYPE_EAT_SPEED goes without it even when IsRallyOK holds.
  if (missing > 0) {
    text += Language::LT(u"<br><co=25,25,255>トッピングであと<0>ﾎﾟｲﾝﾄ</co>",
                         JInteger::ToString(missing));
  } else if (skill.IsRallyOK() && skill.type_ != RamenSkill::TYPE_EAT_SPEED) {
    text += Language::LT(u"<br><co=25,25,255>大会にも効果を発揮します</co>");
  }
  TextLayout::Draw(g, text, kExplain.X + 4, kExplain.Y + 3, kExplain.Width - 8, kExplain.Height - 6,
                   COLOR_FONT_BLACK, 2, Graphics::kCenter);
}

// Which toppings they are, and what they bring together.
void Explain(Graphics& g, const ToppingCombo::Found& pair) {
  constexpr int kStep = 50;
  const int middle = kExplain.X + kExplain.Width / 2;
  Lib::DrawFitting(
      g, Language::LT(pair.first.GetName()) + u" + " + Language::LT(pair.second.GetName()), middle,
      kExplain.Y + 6, kExplain.Width - 10, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // Counts the values that the pair changes, to centre their icons: three of them take 150 pixels
  // and begin 75 left of the middle.
  int count = 0;
  for (const int value : pair.combo.param_) count += value != 0;
  int x = middle - kStep * count / 2;
  for (int i = 0; i < PARAM_END; i++) {
    // Values that don't change take no room, which has to agree with the count above or the row
    // would be off centre.
    if (pair.combo.param_[i] == 0) continue;
    Lib::DrawSeb(g, x + 4, kExplain.Y + 25, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
    // What the pair brings grows with its count: a value of 3 with a count of 2 is shown as 6.
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, pair.count * pair.combo.param_[i], x + 20,
                      kExplain.Y + 28, {.isSigned = true});
    x += kStep;
  }
}

void DrawSkills(SubForm& form, Graphics& g) {
  const SkillsWork& work = form.GetWork<SkillsWork>();
  const int rows = work.GetRows();
  DrawTallWindow(form, g, u"スキルの確認", {form.page_, work.ramen.Size()});
  Lib::DrawFitting(g, work.ramen[form.page_].ramen->GetName(), 116, 22, 210, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  Lib::DrawBox(g, kExplain);
  // Has to return here. With no rows the cursor is at 0, which is neither a skill nor a heading,
  // and the last branch below would read a pair at -1.
  if (rows == 0) {
    return TextLayout::Draw(g, Language::LT(u"発動中のスキルは<br>ありません"), kBox.X + 4, kBox.Y,
                            kBox.Width - 8, kBox.Height, COLOR_FONT_BLACK, 4, Graphics::kCenter);
  }
  const auto chosen = form.DrawList(
      g, {kBox.X + 4, kBox.Y + 4, kBox.Width - 9, kRow * kRowsInView}, rows,
      TouchCommand::Hint::Shown, [&](int row, const Rect& cell) { DrawRow(form, g, row, cell); });
  DrawFinger(form, g, chosen, 12);
  form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, rows);
  if (form.select_ < work.skills.Size()) {
    Explain(g, *work.skills[form.select_], work.GetMissing(form.select_));
  } else if (!work.IsHeading(form.select_)) {
    // Takes off the skills and the heading: with 3 skills, row 4 is pair 0. On the heading itself
    // the box stays empty.
    Explain(g, work.pairs[form.select_ - work.skills.Size() - 1]);
  }
}

const ScreenOps kRamenSkills{.type = TYPE_RAMEN_MOVE_SKILL,
                             .rightKey = SOFT_MODORU,
                             .init = ShowRamen,
                             .pro = ProSkills,
                             .draw = DrawSkills,
                             .touch = SubForm::IgnoreRowTaps};

}  // namespace

// The number shown must be a valid index into ramen, because ShowRamen uses it unchecked as soon
// as the screen starts.
Ref<SubForm> MakeRamenSkills(const Vector<RamenEntry>& ramen, int shown) {
  Ref<SubForm> form = MakeRef<SubForm>(kRamenSkills);
  form->GetWork<SkillsWork>().ramen = ramen;
  form->page_ = shown;
  return form;
}

}  // namespace brothwick
