#include "game/screens/ramen/RamenBoxes.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

constexpr int kRow = 49, kRowsInView = 3;
constexpr Size kEntry{205, 47};

constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};

void DrawLabel(Graphics& g, StringView text, const Rect& area) {
  Lib::Fill(g, 0xBDEFF8, area);
  const String label = Language::LT(text);
  g.DrawString(Lib::LF(g, label, area.Width - 2, u"8,,+2"), label, area.X + area.Width / 2, area.Y,
               Graphics::kTopCenter, COLOR_FONT_BLUE);
}

void DrawPicture(Graphics& g, int x, int y, const RamenRecipe& ramen, const data::Bowl& bowl) {
  constexpr int kWidth = 54, kHeight = 44;
  g.PushClipRect(x, y, kWidth, kHeight);
  Lib::DrawScaleSeb(g, Lib::GetWindowPack(), x, y, RESWINDOW_SEB_BOWL_PLATE, 0, 0.5f, 0.5f);
  DrawScaledRamen(g, {x + kWidth / 2, y + kHeight}, ramen, bowl, 0.5f);
  g.PopClip();
}

void DrawBoilTime(Graphics& g, int x, int y, const NoodlesRecipe& noodles) {
  Lib::Fill(g, 0xBDEFF8, {x, y, 25, 14});
  Lib::GetWindowPack().DrawSeb(g, x + 7, y + 2, RESWINDOW_SEB_SMALL_CLOCK);
  const String time = noodles.GetBoilTime();
  g.DrawString(Lib::LF(g, time, 44, u"8,,+2"), time, x + 48, y, Graphics::kTopCenter,
               COLOR_FONT_BLACK);
}

void DrawRamen(SubForm& form, Graphics& g, Point corner, const RamenRecipe& ramen,
               const data::Bowl& bowl, bool isFocused) {
  const int x = corner.X, y = corner.Y;
  Lib::Outline(g, 0x9A805F, {x, y, kEntry.Width, kEntry.Height});
  Lib::Fill(g, 0xFFFCF3, Lib::Inset({x, y, kEntry.Width, kEntry.Height}, 1));
  DrawPicture(g, x + 4, y + 2, ramen, bowl);

  constexpr int kLine = 0xD5E1EB;
  const Rect values{x + 60, y + 1, 144, 45};
  Lib::Fill(g, 0xFFFFFF, values);
  Lib::Outline(g, kLine, values);
  Lib::Fill(g, kLine, {x + 60, y + 16, 144, 1});
  Lib::Fill(g, kLine, {x + 60, y + 31, 144, 1});
  Lib::GetWindowPack().DrawSeb(g, x + 62, y + 3, RESWINDOW_SEB_SOUP_STATE_ICON,
                               ramen.soup_.GetFeatureIndex());
  DrawRamenName(form, g, ramen.name_, {x + 75, y + 3}, 127, isFocused);

  DrawLabel(g, u"価格", {x + 61, y + 17, 25, 14});
  Lib::DrawCommaNum(g, ramen.GetSalePrice(), x + 109, y + 20, Graphics::ANCHOR_CENTER);
  DrawBoilTime(g, x + 132, y + 17, ramen.noodles_);
  DrawLabel(g, u"味", {x + 61, y + 32, 25, 13});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.GetTaste(), x + 109, y + 35, kCentered);
  DrawLabel(g, u"魅力", {x + 132, y + 32, 25, 13});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.GetCharm(), x + 180, y + 35, kCentered);
}

// An empty place, with a golden button as on all that can be pressed.
void DrawRoom(Graphics& g, Point corner) {
  const Rect area{corner.X, corner.Y, kEntry.Width, kEntry.Height}, button = Lib::Inset(area, 14);
  Lib::DrawBox(g, area, std::array{0x868E9E, 0xD3D6DA, 0xBAC0C8});
  Lib::DrawBox(g, button, std::array{0x5A2F13, 0xFFFBCE});
  Lib::FillGradationRectV(g, Lib::Inset(button, 2), 0xFFEF80, 0xFFCF4B, 1);
  g.DrawString(Language::LT(u"追加する"), area.X + area.Width / 2, area.Y + area.Height / 2,
               Graphics::kCenter, COLOR_FONT_BLACK);
}

struct Cell {
  StringView label;
  int color, back;
};
void DrawCell(Graphics& g, int x, const Cell& cell, const std::function<void(int x, int y)>& draw) {
  constexpr int kY = kRamenValues.Y + 21;
  Lib::Fill(g, 0xFFB486, {x, kY - 1, 100, 18});
  Lib::Fill(g, cell.back, {x + 1, kY, 46, 16});
  Lib::Fill(g, 0xFFFFFF, {x + 48, kY, 51, 16});
  const String label = Language::LT(cell.label);
  Lib::SetGraphicsColor(g, cell.color);
  g.DrawString(Lib::LF(g, label, 44, u"10,,+1"), label, x + 24, kY + 2, Graphics::kTopCenter);
  draw(x + 73, kY + 4);
}

void DrawFeatures(Graphics& g, const RamenRecipe& ramen) {
  const NoodlesParams& noodles = ramen.noodles_.params_;
  Lib::DrawBox(g, kRamenValues);
  data::Customer::DrawSoupBox(g, 25, kRamenValues.Y + 2, ramen.soup_.GetFeatureIndex());
  Lib::GetWindowPack().DrawSeb(g, 110, kRamenValues.Y + 5, RESWINDOW_SEB_FEATURE_PLUS);
  data::Customer::DrawNoodlesBox(g, 123, kRamenValues.Y + 2,
                                 GetShapeStr(noodles.thickType, noodles.shapeType));
  DrawCell(g, 13, {u"材料費", 0xFF0000, 0xFFDFE6}, [&](int x, int y) {
    Lib::DrawCommaNum(g, -ramen.GetCostPrice(), x, y, Graphics::ANCHOR_CENTER);
  });
  DrawCell(g, 118, {u"難しさ", 0xD61C08, 0xFFDF52}, [&](int x, int y) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, ramen.GetDifficult(), x, y, kCentered);
  });
}

}  // namespace

void DrawScaledRamen(Graphics& g, Point foot, const RamenRecipe& ramen, const data::Bowl& bowl,
                     float scale) {
  const Graphics::SavedState state(g);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(foot.X, foot.Y);
  ramen.Draw(g, foot.X, foot.Y, &bowl);
  g.EndLocalCoordination();
}

void DrawRamenName(SubForm& form, Graphics& g, StringView name, Point place, int width,
                   bool isFocused) {
  constexpr int kSmall = 10;
  const bool isLong = g.StringWidth(name) > width;
  g.PushFont(g.GetFont().Resize(isLong ? kSmall : g.GetFont().GetHeight()));
  g.SetColor(COLOR_FONT_BLACK);
  form.DrawScrollString(g, name, place.X, isLong ? place.Y + 1 : place.Y, width, isFocused);
  g.PopFont();
}

void ResetRamenShelf(SubForm& form) { form.list_.Reset({.visible = kRowsInView, .step = kRow}); }

void DrawRamenShelf(SubForm& form, Graphics& g, const RamenShelf& shelf) {
  constexpr Rect kBox{6, 19, 219, 151}, kList{12, 21, kEntry.Width, kRowsInView * kRow};
  const int count = shelf.ramen.Size(), rows = count + (shelf.hasRoom ? 1 : 0);
  const auto drawEntry = [&](int row, const Rect& cell) {
    const Point corner{cell.X, cell.Y};
    if (row == count) return DrawRoom(g, corner);
    const RamenEntry& entry = shelf.ramen[row];
    DrawRamen(form, g, corner, *entry.ramen, entry.GetBowl(shelf.bowl), row == form.select_);
    if (shelf.drawMarks) {
      shelf.drawMarks(*entry.ramen, corner);
    } else if (entry.shop) {
      entry.DrawPlace(g, corner.X + 2, corner.Y + 2);
    }
  };
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(g, kList, rows, TouchCommand::Hint::Shown, drawEntry);
  if (chosen && form.Active()) {
    Lib::GetCommonPack().DrawSeb(g, chosen->X + 4, chosen->Y + kRow / 2, RESCOM_SEB_FINGER_R,
                                 form.GetFrame());
  }
  form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, rows);
}

void DrawRivalLoss(Graphics& g, int x, int y, int percent) {
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_RED, -percent, x, y,
                    {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
  Lib::GetCommonPack().DrawSeb(g, x + 1, y + 1, RESCOM_SEB_NUM_RED, Lib::MARK_PERCENT);
}

void DrawRamenParams(SubForm& form, Graphics& g, const RamenRecipe& ramen, int top,
                     const DrawParamChange& drawChange) {
  Lib::DrawBox(g, {kRamenValues.X, top, kRamenValues.Width, kRamenValues.Height});
  const ResourceManager& pack = Lib::GetWindowPack();
  for (int i = 0; i < PARAM_END; i++) {
    const auto param = static_cast<RamenParam>(i);
    const int x = 13 + 101 * (i / 2), y = top + 4 + 18 * (i % 2);
    const int loss = ramen.GetRivalEffectParam(param), value = ramen.GetParam(param);
    pack.DrawSeb(g, x + 3, y - 1, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
    if (loss > 0 && IsRivalsTurn(form)) {
      Lib::Fill(g, 0xFF83B8, {x, y, 101, 15});
      DrawRivalLoss(g, x + 43, y + 2, loss);
    } else {
      pack.DrawSeb(g, x + 39, y + 1, RESWINDOW_SEB_RA_MEN_STATE_FONT, i);
    }
    const bool isWide = value > 999;  // it moves up to its rank, and its digits together
    const int right = x + (isWide ? 88 : 82);
    Lib::GetCommonPack().DrawSeb(g, right + (isWide ? 1 : 4), y, RESCOM_SEB_GRADE,
                                 RamenRecipe::GetParamRank(value));
    const auto kind = static_cast<ItemParam>(ITEM_PARAM_DEPTH + i);
    if (drawChange && drawChange(kind, {x + 54, y, 32, 15})) continue;
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, right, y + 2,
                      {.padding = isWide ? -1 : 0, .anchor = Graphics::ANCHOR_RIGHT});
  }
}

void DrawRamenValues(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  if (form.page_ == RAMEN_PAGE_VALUES) {
    DrawRamenParams(form, g, ramen);
  } else {
    DrawFeatures(g, ramen);
  }
  const int other = GameView::Join(GameView::VALUE_PAGE, (form.page_ + 1) % RAMEN_PAGE_END);
  form.DrawLRArrow(g, kRamenValues.X, kRamenValues.Y + 20, kRamenValues.Width,
                   FormToolbox::ArrowReach::Far, other, other);
}

}  // namespace brothwick
