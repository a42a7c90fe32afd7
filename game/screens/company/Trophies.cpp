/*
 * Shows the trophies found so far as a list with five visible rows, and the prize of the chosen
 * one below it. InitTrophies gathers the entries once into the form's work, and the key handling
 * and drawing then share that list and the form's selection. Whether a trophy is won is asked anew
 * at each drawing and decides colours, icon, date and the note beside the prize.
 */
#include "game/screens/company/Trophies.h"

#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/screens/company/CompanyInfo.h"

namespace brothwick {
namespace {

using data::Trophy;

// Points at entries of the data tables. Their state is read live, but which of them are listed
// stays as it was when the screen opened.
struct TrophiesWork : ScreenWork {
  Vector<Ptr<Trophy>> trophies;
};

Vector<Ptr<Trophy>> FindTrophies() {
  Vector<Ptr<Trophy>> trophies;
  for (const auto& trophy : DataTables::GetInstance().trophyList_) {
    if (trophy->IsFound()) trophies.AddElement(trophy.get());
  }
  return trophies;
}

void InitTrophies(SubForm& form) {
  form.GetWork<TrophiesWork>().trophies = FindTrophies();
  form.list_.Reset({.visible = 5, .step = 28});
}

void ProTrophies(SubForm& form) {
  form.list_.MoveByKeys(form.select_, form.GetWork<TrophiesWork>().trophies.Size());
  if (IsPushSoftLabel(SOFT_INFO)) {
    form.Push(MakeCompanyInfo());
  } else if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) {
    form.Pop();
  }
}

// A plate in the colours of what is won, or grey.
struct Colors {
  int outer, inner, top, bottom;
};

// Two outlines one pixel wide, then the gradation inside them, so a plate of 147 by 25 keeps 143
// by 21 for the filling.
void DrawPlate(Graphics& g, const Rect& area, const Colors& colors) {
  Lib::Outline(g, colors.outer, area);
  Lib::Outline(g, colors.inner, Lib::Inset(area, 1));
  Lib::FillGradationRectV(g, Lib::Inset(area, 2), colors.top, colors.bottom, 1);
}

void DrawGoal(Graphics& g, const Trophy& trophy, int x, int y) {
  constexpr Colors kWon{0xC35F1A, 0xFFFCCF, 0xFFE295, 0xFFF2BE};
  constexpr Colors kOpen{0x6E6E6E, 0xE6E6E6, 0xC9C9C9, 0xDEDEDE};
  const bool isWon = trophy.IsClear();
  DrawPlate(g, {x, y, 147, 25}, isWon ? kWon : kOpen);
  Lib::DrawBox(g, {x + 2, y + 3, 19, 19},
               isWon ? std::array{0xB3632E, 0xFFF1E6} : std::array{0x6E6E6E, 0xF3F3F3});
  // The blend colour stays set on the graphics until it is cleared, so it has to go again before
  // the stars are drawn.
  if (!isWon) g.SetBlendMode(Graphics::BLEND_COLOR, 0xFFC4C4C4);  // the place where it will stand
  trophy.DrawIcon(g, x + 3, y + 4);
  Lib::ClearBlendColor(g);
  if (isWon) Lib::SetBlendColor(g, 0xE07A30);  // else gold would lie on gold
  // Stars stand 6 pixels apart: a difficulty of 3 puts them at x + 23, x + 29 and x + 35.
  for (int star = 0; star < trophy.difficult_; star++) {
    Lib::DrawSeb(g, x + 23 + 6 * star, y + 2, RESWINDOW_SEB_SMALL_STAR);
  }
  Lib::ClearBlendColor(g);
  Lib::DrawFitting(g, trophy.GetName(), x + 23, y + 9, 120, Graphics::kTopLeft,
                   isWon ? 0xFFB34A00 : COLOR_FONT_BLACK);
}

// Year and month, each beside its sign.
void DrawDate(Graphics& g, const Trophy& trophy, int x, int y) {
  constexpr Colors kWon{0x2DA800, 0xB8FF95, 0xB8FF95, 0xE6FAD2};
  constexpr Colors kOpen{0x535353, 0xC9C9C9, 0xC9C9C9, 0xE6E6E6};
  DrawPlate(g, {x, y, 47, 25}, trophy.IsClear() ? kWon : kOpen);
  // An open goal keeps its grey plate empty, as there is no date to show.
  if (!trophy.IsClear()) return;
  const bool isSignFirst = !Language::Japanese();
  // Numbers are anchored on the right, so this is where they end. In Japanese they end at x + 33
  // with the sign after them at x + 35; otherwise the sign stands at x + 3 and the number ends at
  // x + 43.
  const int digits = x + (isSignFirst ? 43 : 33), sign = x + (isSignFirst ? 3 : 35);
  const int values[] = {trophy.year_, trophy.month_};
  // The index picks the value, its line and the picture of the sign together, so year and month
  // must keep this order.
  for (int i = 0; i < 2; i++) {
    Lib::DrawSeb(g, sign, y + 2 + 11 * i, RESGAME_SEB_DAY, i);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, values[i], digits, y + 3 + 10 * i,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

constexpr int kBadge = 14;  // hangs out of the list on the left

// The two plates and their gap make 147 + 2 + 47 = 196 pixels. The frame adds one on either side,
// hence 198 by 27, and it ends exactly at the lower edge of a row of 28.
void DrawTrophy(SubForm& form, Graphics& g, Trophy& trophy, const Rect& row, bool isChosen) {
  const int x = row.X + kBadge + 2, y = row.Y + 2;
  DrawGoal(g, trophy, x, y);
  DrawDate(g, trophy, x + 149, y);
  if (isChosen) {
    const Rect frame{x - 1, y - 1, 198, 27};
    for (const auto& [inset, color] : {std::pair{0, 0x008A00}, {1, 0xF5FFE7}, {2, 0x008A00}}) {
      Lib::Outline(g, color, Lib::Inset(frame, inset));
    }
  }
  form.DrawNew(g, trophy.new_, row.X, y + 7);
}

void DrawPrize(Graphics& g, const Trophy& trophy) {
  DrawPlate(g, {9, 165, 204, 31}, {0x59C2FC, 0x2155C4, 0x2155C4, 0x47A0FC});
  Lib::DrawSeb(g, 95, 167, RESWINDOW_SEB_PRIZE);
  Lib::Fill(g, 0xFFFFFF, {16, 179, 190, 14});
  String text = trophy.GetPrizeName();
  if (trophy.IsClear()) text += u' ' + Language::LT(u"獲得済み");
  Lib::DrawFitting(g, text, 111, 180, 186, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawTrophies(SubForm& form, Graphics& g) {
  const Vector<Ptr<Trophy>>& trophies = form.GetWork<TrophiesWork>().trophies;
  constexpr Rect kBox{8, 21, 206, 143};
  form.DrawWindow(g, {222, 199}, {}, u"所持トロフィー");
  Lib::DrawBox(g, kBox);
  // The area begins further left by the width of the badge and is wider by the same amount, so the
  // plates still start inside the box. Its height of 140 is five rows of 28, which must match the
  // step given in InitTrophies.
  const auto chosen =
      form.DrawList(g, {kBox.X + 2 - kBadge, kBox.Y + 1, 202 + kBadge, 140}, trophies.Size(),
                    TouchCommand::Hint::Hidden, [&](int entry, const Rect& row) {
                      DrawTrophy(form, g, *trophies[entry], row, entry == form.select_);
                    });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, 215, kBox.Y, kBox.Height, trophies.Size());
  // With no trophy found the selection points at nothing, and the prize plate is left out.
  if (trophies.HasIndex(form.select_)) DrawPrize(g, *trophies[form.select_]);
}

const ScreenOps kTrophies{.type = TYPE_TROPHY,
                          .leftKey = SOFT_INFO,
                          .rightKey = SOFT_MODORU,
                          .init = InitTrophies,
                          .pro = ProTrophies,
                          .draw = DrawTrophies,
                          .touch = SubForm::IgnoreRowTaps};

}  // namespace

Ref<SubForm> MakeTrophies() { return MakeRef<SubForm>(kTrophies); }

// Looks at found trophies only, so a goal the player doesn't know of yet raises no mark.
bool HasNewTrophies() { return std::ranges::any_of(FindTrophies(), &Trophy::IsNew); }

}  // namespace brothwick
