/*
 * Keeps a stack of pages and shows the one on top. Update and Draw each ask that page for fresh
 * rows, so what a callback changes appears from the next call on. Update moves the choice and the
 * rows in view, then passes steps and presses to the chosen row; Draw relies on the view that
 * Update left behind.
 */
#include "tools/debug/DebugForm.h"

#include "framework/app/Canvas.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/records/AppData.h"
#include "tools/debug/DebugMenu.h"
#include "tools/debug/TriedPacks.h"

namespace brothwick {
namespace {

constexpr int kTop = 20, kRowHeight = 15, kLeft = 20, kRight = 238;

}  // namespace

DebugForm::DebugForm() : MyFormBase(FORMID_DEBUG) {
  Open(AppData::GetInstance().IsPlaying() ? MakeDebugMenu(*this) : ChoosePacks(*this));
}

void DebugForm::Open(DebugPage page) { pages_.push_back({std::move(page)}); }

bool DebugForm::Select(StringView label) {
  const DebugRows rows = pages_.back().rows();
  const auto row =
      std::ranges::find_if(rows, [&](const DebugRow& row) { return row.label.starts_with(label); });
  if (row == rows.end()) return false;
  // Only the place is kept, as these rows are dropped on return. The view follows at the next
  // Update.
  pages_.back().select = static_cast<int>(row - rows.begin());
  return true;
}

bool DebugForm::Init() {
  SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  return MyFormBase::Init();
}

bool DebugForm::Update() {
  if (IsPushSoftLabel(SOFT_MODORU)) {
    // Back on the last page closes the form instead, because the code below needs a page to work
    // on.
    if (pages_.size() == 1) {
      Pop();
      return true;
    }
    pages_.pop_back();
  }
  OpenPage& page = pages_.back();
  const DebugRows rows = page.rows();
  MoveByKeys(page.select, rows.Size(), KEY_UP, KEY_DOWN);
  // Moves the view just far enough to hold the chosen row: with row 15 chosen and the view at 0,
  // it starts at 5 and shows rows 5 to 15.
  page.first = std::clamp(page.first, page.select - kRows + 1, page.select);
  // Then holds it within the list, which may have become shorter: 13 rows allow a start of 2 at
  // most.
  page.first = std::clamp(page.first, 0, std::max(rows.Size() - kRows, 0));
  // There is no chosen row to look up in an empty list.
  if (rows.IsEmpty()) return true;

  const Canvas& canvas = Canvas::GetInstance();
  const DebugRow& row = rows[page.select];
  // Both arrows together cancel out.
  const int step = canvas.CheckKeyRepeat(KEY_RIGHT) - canvas.CheckKeyRepeat(KEY_LEFT);
  if (step != 0 && row.change) row.change(step);
  if (IsPushKey(KEY_SELECT) && row.choose) row.choose();
  return true;
}

// What it opens lies over the game, where players see it, too.
void DebugForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  if (!Active()) return;
  const Point corner = GetStageCorner();
  g.SetOrigin(corner.X, corner.Y);
  Lib::Fill(g, 0x000000, {0, 0, 240, 240});
  const OpenPage& page = pages_.back();
  const DebugRows rows = page.rows();
  const int last = std::min(page.first + kRows, rows.Size());
  for (int i = page.first; i < last; i++) {
    DrawRow(g, rows[i], kTop + kRowHeight * (i - page.first), i == page.select);
  }
  if (rows.Size() > kRows) {
    constexpr int kLength = kRowHeight * kRows;
    // The bar shows which part of the list is in view: with 22 rows and the view at 11, it is 82
    // of 165 pixels long and starts 82 below the top.
    Lib::Fill(g, 0x606060,
              {0, kTop + kLength * page.first / rows.Size(), 3, kLength * kRows / rows.Size()});
  }
  DrawKeys(g);
}

// A label that is too long for the line loses its end.
void DebugForm::DrawRow(Graphics& g, const DebugRow& row, int y, bool isChosen) {
  if (isChosen) g.DrawString(u"⇒", 5, y, Graphics::kTopLeft, row.color);
  // The value comes before the label, since its width decides where the label is cut: 6 pixels to
  // the left of it.
  String value = Language::LT(row.value);
  if (row.change) value = u"← " + value + u" →";
  g.DrawString(value, kRight, y, Graphics::ANCHOR_RIGHT, row.color);
  g.PushClipRect(kLeft, y - 2, kRight - kLeft - g.StringWidth(value) - 6, kRowHeight);
  g.DrawString(row.label, kLeft, y, Graphics::kTopLeft, Graphics::WHITE);
  g.PopClip();
  // Begins on the line below; rows drawn after this one go over it.
  if (row.draw) row.draw(g, y + kRowHeight);
}

void DebugForm::DrawKeys(Graphics& g) {
  constexpr Rect kDecide{180, 210, 58, 28};
  struct Arrow {
    GameView::Id id;
    int x, y, frame;
    KeyId key;
  };
  constexpr Arrow kArrows[] = {{GameView::ID_ARROWPRESS_2, 20, 230, 0, KEYID_LEFT},
                               {GameView::ID_ARROW_UD_PRESS, 60, 230, 2, KEYID_UP},
                               {GameView::ID_ARROW_UD_PRESS, 100, 220, 3, KEYID_DOWN},
                               {GameView::ID_ARROWPRESS_2, 140, 230, 1, KEYID_RIGHT}};
  const Seb& arrows = Lib::GetSeb(RESCOM_SEB_SCROLL_ARROW);
  for (const Arrow& arrow : kArrows) {
    GameView::AddTouch(g, arrow.id, arrow.x, arrow.y, arrows, arrow.frame, arrow.key);
  }
  Lib::Outline(g, 0xFFFFFF, kDecide);
  g.DrawString(u"決定", kDecide.X + kDecide.Width / 2, kDecide.Y + kDecide.Height / 2,
               Graphics::kCenter, Graphics::WHITE);
  AddTouch(g, kDecide, TouchCommand::Click());
}

}  // namespace brothwick
