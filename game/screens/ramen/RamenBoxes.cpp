#include "game/screens/ramen/RamenBoxes.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Customer.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

constexpr int kRow = 49, kRowsInView = 3;
constexpr Size kEntry{205, 47};

constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};

// What is drawn has its foot at 0, 0.
void DrawScaled(Graphics& g, Point foot, float scale, const std::function<void()>& draw) {
  const Graphics::SavedState state(g);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(foot.X, foot.Y);
  draw();
  g.EndLocalCoordination();
}

// Four cells to the right of the picture, in two columns.
Rect GetCell(Point corner, int place) {
  return {corner.X + 61 + 71 * (place % 2), corner.Y + 17 + 15 * (place / 2), 71, 14 - place / 2};
}
void FillLabel(Graphics& g, const Rect& cell) {
  Lib::Fill(g, 0xBDEFF8, {cell.X, cell.Y, 25, cell.Height});
}

void DrawBoilTime(Graphics& g, const Rect& cell, const NoodlesRecipe& noodles) {
  FillLabel(g, cell);
  Lib::GetWindowPack().DrawSeb(g, cell.X + 7, cell.Y + 2, RESWINDOW_SEB_SMALL_CLOCK);
  const String time = noodles.GetBoilTime();
  g.DrawString(Lib::LF(g, time, 44, u"8,,+2"), time, cell.X + 48, cell.Y, Graphics::kTopCenter,
               COLOR_FONT_BLACK);
}

// As high as two cells.
void DrawForecast(Graphics& g, const Rect& cell, int rating) {
  constexpr int kLine = 14;
  FillLabel(g, {cell.X, cell.Y, cell.Width, 2 * kLine});
  for (int i = 0; i < 2; i++) {
    const String text = Language::LT(i == 0 ? u"勝利" : u"予想");
    g.DrawString(Lib::LF(g, text, 23, u"8,,+2"), text, cell.X + 12, cell.Y + kLine * i,
                 Graphics::kTopCenter, COLOR_FONT_BLUE);
  }
  Lib::GetWindowPack().DrawSeb(g, cell.X + 41, cell.Y + 8, RESWINDOW_SEB_COMPATI_ICON, rating);
}

// What matters to a shop.
void DrawGoods(Graphics& g, Point corner, const RamenRecipe& ramen) {
  DrawFoodValue(g, corner, 0, u"価格", ramen.GetSalePrice());
  DrawBoilTime(g, GetCell(corner, 1), ramen.noodles_);
  DrawFoodValue(g, corner, 2, u"味", ramen.GetTaste());
  DrawFoodValue(g, corner, 3, u"魅力", ramen.GetCharm());
}

void DrawContender(Graphics& g, Point corner, const RamenRecipe& ramen, int rating) {
  DrawFoodValue(g, corner, 0, u"味", ramen.GetTaste());
  DrawForecast(g, GetCell(corner, 1), rating);
  DrawFoodValue(g, corner, 2, u"魅力", ramen.GetCharm());
}

void DrawRamen(SubForm& form, Graphics& g, Point corner, const RamenRecipe& ramen,
               const data::Bowl& bowl, bool isFocused) {
  DrawFoodRow(form, g, corner, ramen.GetName(), 75, isFocused);
  DrawFoodBowl(g, corner, [&] { ramen.Draw(g, 0, 0, &bowl); });
  Lib::GetWindowPack().DrawSeb(g, corner.X + 62, corner.Y + 3, RESWINDOW_SEB_SOUP_STATE_ICON,
                               ramen.soup_.GetFeatureIndex());
}

// An empty place, with a golden button as on all that can be pressed. One tap is enough for it,
// although the row around it is only marked.
void DrawRoom(SubForm& form, Graphics& g, Point corner) {
  const Rect area{corner.X, corner.Y, kEntry.Width, kEntry.Height}, button = Lib::Inset(area, 14);
  Lib::DrawBox(g, area, std::array{0x868E9E, 0xD3D6DA, 0xBAC0C8});
  Lib::DrawBox(g, button, std::array{0x5A2F13, 0xFFFBCE});
  Lib::FillGradationRectV(g, Lib::Inset(button, 2), 0xFFEF80, 0xFFCF4B, 1);
  g.DrawString(Language::LT(u"追加する"), area.X + area.Width / 2, area.Y + area.Height / 2,
               Graphics::kCenter, COLOR_FONT_BLACK);
  if (const auto seen = Lib::ClipArea(g, RectF(area))) {
    constexpr int kSelectKey = 0;
    form.AddTouch(g, *seen,
                  {GameView::ID_KEYCLICK, kSelectKey, TouchOption(TouchOption::FLAG_THROUGH)});
  }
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
  DrawScaled(g, foot, scale, [&] { ramen.Draw(g, 0, 0, &bowl); });
}

void DrawRamenName(SubForm& form, Graphics& g, StringView name, Point place, int width,
                   bool isFocused) {
  constexpr int kSmall = 9;  // translated names are long
  const int full = g.GetFont().GetHeight(), size = Language::Japanese() ? full : kSmall;
  g.PushFont(g.GetFont().Resize(size));
  g.SetColor(COLOR_FONT_BLACK);
  form.DrawScrollString(g, name, place.X, place.Y + (full - size) / 2, width, isFocused);
  g.PopFont();
}

void ResetRamenShelf(SubForm& form) { form.list_.Reset({.visible = kRowsInView, .step = kRow}); }

void DrawFoodShelf(SubForm& form, Graphics& g, int count, bool hasRoom,
                   const std::function<void(int entry, Point corner)>& draw) {
  constexpr Rect kBox{6, 19, 219, 151}, kList{12, 21, kEntry.Width, kRowsInView * kRow};
  const int rows = count + (hasRoom ? 1 : 0);
  Lib::DrawBox(g, kBox);
  const auto chosen =
      form.DrawList(g, kList, rows, TouchCommand::Hint::Shown, [&](int row, const Rect& cell) {
        if (row == count) return DrawRoom(form, g, {cell.X, cell.Y});
        draw(row, {cell.X, cell.Y});
      });
  if (chosen && form.Active()) {
    Lib::GetCommonPack().DrawSeb(g, chosen->X + 4, chosen->Y + kRow / 2, RESCOM_SEB_FINGER_R,
                                 form.GetFrame());
  }
  form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, rows);
}

void DrawFoodRow(SubForm& form, Graphics& g, Point corner, StringView name, int nameX,
                 bool isFocused) {
  constexpr int kLine = 0xD5E1EB;
  const int x = corner.X, y = corner.Y;
  const Rect row{x, y, kEntry.Width, kEntry.Height}, values{x + 60, y + 1, 144, 45};
  Lib::Outline(g, 0x9A805F, row);
  Lib::Fill(g, 0xFFFCF3, Lib::Inset(row, 1));
  Lib::Fill(g, 0xFFFFFF, values);
  Lib::Outline(g, kLine, values);
  Lib::Fill(g, kLine, {x + 60, y + 16, 144, 1});
  Lib::Fill(g, kLine, {x + 60, y + 31, 144, 1});
  DrawRamenName(form, g, name, {x + nameX, y + 3}, 202 - nameX, isFocused);
}

void DrawFoodBowl(Graphics& g, Point corner, const std::function<void()>& draw) {
  constexpr Size kPicture{54, 44};
  const int x = corner.X + 4, y = corner.Y + 2;
  g.PushClipRect(x, y, kPicture.Width, kPicture.Height);
  Lib::DrawScaleSeb(g, Lib::GetWindowPack(), x, y, RESWINDOW_SEB_BOWL_PLATE, 0, 0.5f, 0.5f);
  DrawScaled(g, {x + kPicture.Width / 2, y + kPicture.Height}, 0.5f, draw);
  g.PopClip();
}

void DrawFoodValue(Graphics& g, Point corner, int place, StringView label, int value) {
  const Rect cell = GetCell(corner, place);
  FillLabel(g, cell);
  const String text = Language::LT(label);
  g.DrawString(Lib::LF(g, text, 23, u"8,,+2"), text, cell.X + 12, cell.Y, Graphics::kTopCenter,
               COLOR_FONT_BLUE);
  const int middle = cell.X + 48, y = cell.Y + 3;
  const bool isAbove = place < 2;
  if (isAbove) return Lib::DrawCommaNum(g, value, middle, y, Graphics::ANCHOR_CENTER);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, middle, y, kCentered);
}

void DrawRamenShelf(SubForm& form, Graphics& g, const RamenShelf& shelf) {
  DrawFoodShelf(form, g, shelf.ramen.Size(), shelf.hasRoom, [&](int place, Point corner) {
    const RamenEntry& entry = shelf.ramen[place];
    DrawRamen(form, g, corner, *entry.ramen, entry.GetBowl(shelf.bowl), place == form.select_);
    if (shelf.foresee) {
      DrawContender(g, corner, *entry.ramen, shelf.foresee(*entry.ramen));
    } else {
      DrawGoods(g, corner, *entry.ramen);
    }
    if (shelf.drawMarks) {
      shelf.drawMarks(*entry.ramen, corner);
    } else if (entry.shop) {
      entry.DrawPlace(g, corner.X + 2, corner.Y + 2);
    }
  });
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
