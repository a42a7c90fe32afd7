/*
 * Draws the parts that windows with ramen share: a shelf with three rows in view, and a box with
 * the values of one ramen. DrawRamenShelf hands its rows to DrawFoodShelf, which lays them out and
 * calls back for each one. The box shows one page at a time, picked by page_. What differs between
 * windows comes in as callbacks: a drawChange that returns true has drawn the value itself, and
 * the usual number is left out. Selection, scrolling and page stay in the form, and
 * ResetRamenShelf has to set up the scrolling first.
 */
#include "game/screens/ramen/RamenBoxes.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Customer.h"
#include "game/data/RallyData.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

// A row is 49 high and its entry 47, which leaves a gap of 2. Three rows make 147 and fit in the
// 151 of the shelf's box.
constexpr int kRow = 49, kHalfRow = kRow / 2, kRowsInView = 3;
constexpr Size kEntry{205, 47};

constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};

// What is drawn has its foot at 0, 0.
void DrawScaled(Graphics& g, Point foot, float scale, const std::function<void()>& draw) {
  // The scale comes first and the foot after it, so draw works in unscaled units with the foot as
  // its origin. The saved state takes back the matrix at the end.
  const Graphics::SavedState state(g);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(foot.X, foot.Y);
  draw();
  g.EndLocalCoordination();
}

// Four cells to the right of the picture, in two columns.
Rect GetCell(Point corner, int place) {
  // Place 3 lies at 132, 32 from the corner and is 71 by 13. The second row is a pixel less high
  // than the first, as with 14 it would cover the bottom line of the frame that DrawFoodRow draws
  // at 45.
  return {corner.X + 61 + 71 * (place % 2), corner.Y + 17 + 15 * (place / 2), 71, 14 - place / 2};
}
void FillLabel(Graphics& g, const Rect& cell) {
  Lib::Fill(g, 0xBDEFF8, {cell.X, cell.Y, 25, cell.Height});
}

void DrawBoilTime(Graphics& g, const Rect& cell, const NoodlesRecipe& noodles) {
  FillLabel(g, cell);
  Lib::DrawSeb(g, cell.X + 7, cell.Y + 2, RESWINDOW_SEB_SMALL_CLOCK);
  const String time = noodles.GetBoilTime();
  g.DrawString(Lib::LF(g, time, 44, u"8,,+2"), time, cell.X + 48, cell.Y, Graphics::kTopCenter,
               COLOR_FONT_BLACK);
}

// As high as two cells.
void DrawForecast(Graphics& g, const Rect& cell, int rating) {
  constexpr int kLine = 14;
  // Covers places 1 and 3 together: from 17 its 28 pixels reach down to 45, just to the frame. So
  // DrawContender must leave place 3 alone.
  FillLabel(g, {cell.X, cell.Y, cell.Width, 2 * kLine});
  for (int i = 0; i < 2; i++) {
    const String text = Language::LT(i == 0 ? u"勝利" : u"予想");
    g.DrawString(Lib::LF(g, text, 23, u"8,,+2"), text, cell.X + 12, cell.Y + kLine * i,
                 Graphics::kTopCenter, COLOR_FONT_BLUE);
  }
  Lib::DrawSeb(g, cell.X + 41, cell.Y + 8, RESWINDOW_SEB_COMPATI_ICON, rating);
}

// What matters to a shop.
void DrawGoods(Graphics& g, Point corner, const RamenRecipe& ramen, const RamenShelf& shelf) {
  const auto draw = [&](int place, StringView label, int value, ItemParam param) {
    DrawFoodValue(g, corner, place, label, value, [&](const Rect& cell) {
      return shelf.drawChange && shelf.drawChange(ramen, param, cell);
    });
  };
  draw(0, u"価格", ramen.GetSalePrice(), ITEM_PARAM_SALE_PRICE);
  DrawBoilTime(g, GetCell(corner, 1), ramen.noodles_);
  draw(2, u"味", ramen.GetTaste(), ITEM_PARAM_TASTE);
  draw(3, u"魅力", ramen.GetCharm(), ITEM_PARAM_CHARM);
}

// Rivals on the lane have no power over a rally.
void DrawContender(Graphics& g, Point corner, const RamenRecipe& ramen, int rating) {
  DrawFoodValue(g, corner, 0, u"味", ramen.GetTaste(Rivals::Ignored));
  DrawForecast(g, GetCell(corner, 1), rating);
  DrawFoodValue(g, corner, 2, u"魅力", ramen.GetCharm(Rivals::Ignored));
}

void DrawRamen(SubForm& form, Graphics& g, Point corner, const RamenRecipe& ramen,
               const data::Bowl& bowl, bool isFocused) {
  // The row comes first, as it fills the whole entry and would cover the picture and the icon.
  DrawFoodRow(form, g, corner, ramen.GetName(), 75, isFocused);
  DrawFoodBowl(g, corner, [&] { ramen.Draw(g, 0, 0, &bowl); });
  Lib::DrawSeb(g, corner.X + 62, corner.Y + 3, RESWINDOW_SEB_SOUP_STATE_ICON,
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
  // Only the part in view takes touches: a room scrolled halfway out must not react outside the
  // shelf.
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
  // The parts add up to the frame's 100: a border of 1, 46 for the label, a line of 1, 51 for the
  // value and a border of 1. The value has its middle at 73, which is 48 + 51 / 2.
  constexpr int kY = kRamenValues.Y + 21;
  Lib::Fill(g, 0xFFB486, {x, kY - 1, 100, 18});
  Lib::Fill(g, cell.back, {x + 1, kY, 46, 16});
  Lib::Fill(g, 0xFFFFFF, {x + 48, kY, 51, 16});
  const String label = Language::LT(cell.label);
  Lib::SetGraphicsColor(g, cell.color);
  g.DrawString(Lib::LF(g, label, 44, u"10,,+1"), label, x + 24, kY + 2, Graphics::kTopCenter);
  draw(x + 73, kY + 4);
}

constexpr int kSoupX = 25, kNoodlesX = 123, kFeaturesY = kRamenValues.Y + 2;

// How many judges like it, in place of its name.
void DrawFans(Graphics& g, int box, int count) {
  constexpr int kMiddle = 65;
  const int x = box + kMiddle, y = kFeaturesY + 4;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, count, x, y, {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, x + 1, y, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_GUESTS);
}

void DrawNames(Graphics& g, int soup, const NoodlesParams& noodles) {
  data::Customer::DrawSoupBox(g, kSoupX, kFeaturesY, soup);
  data::Customer::DrawNoodlesBox(g, kNoodlesX, kFeaturesY,
                                 GetShapeStr(noodles.thickType, noodles.shapeType));
}

void DrawFans(Graphics& g, int soup, const NoodlesParams& noodles, const data::RallyData& rally) {
  // Moves the index out of the range of soups, so that the box comes without a name: soup 3 goes
  // in as -97. The counts are then drawn into the free space.
  constexpr int kNameless = -100;
  data::Customer::DrawSoupBox(g, kSoupX, kFeaturesY, soup + kNameless);
  data::Customer::DrawNoodlesBox(g, kNoodlesX, kFeaturesY, u"");
  DrawFans(g, kSoupX, rally.GetLikeSoupNum(soup));
  DrawFans(g, kNoodlesX, rally.GetLikeNoodlesNum(noodles.thickType, noodles.shapeType));
}

void DrawFeatures(const SubForm& form, Graphics& g, const RamenRecipe& ramen,
                  const RamenMarks& marks) {
  const int soup = ramen.soup_.GetFeatureIndex();
  Lib::DrawBox(g, kRamenValues);
  if (marks.rally && IsMarksTurn(form)) {
    DrawFans(g, soup, ramen.noodles_.params_, *marks.rally);
  } else {
    DrawNames(g, soup, ramen.noodles_.params_);
  }
  Lib::DrawSeb(g, 110, kFeaturesY + 3, RESWINDOW_SEB_FEATURE_PLUS);
  // The caller gets an area of 48 by 15 around the middle, where the number would stand. If it
  // draws there and says so, the cell is done.
  const auto isChanged = [&](ItemParam param, int x, int y) {
    return marks.drawChange && marks.drawChange(param, {x - 24, y - 3, 48, 15});
  };
  DrawCell(g, 13, {u"材料費", 0xFF0000, 0xFFDFE6}, [&](int x, int y) {
    if (isChanged(ITEM_PARAM_COST_PRICE, x, y)) return;
    Lib::DrawCommaNum(g, -ramen.GetCostPrice(), x, y, Graphics::ANCHOR_CENTER);
  });
  DrawCell(g, 118, {u"難しさ", 0xD61C08, 0xFFDF52}, [&](int x, int y) {
    if (isChanged(ITEM_PARAM_DIFFICULT, x, y)) return;
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, ramen.GetDifficult(), x, y, kCentered);
  });
}

// What stands before a value: mostly its name, else what rivals take from it, or how many judges
// want it.
void DrawParamName(const SubForm& form, Graphics& g, const Rect& cell, RamenParam param, int loss,
                   Ptr<const data::RallyData> rally) {
  constexpr int kPressed = 0xFF83B8, kWanted[] = {0xFFFFFF, 0xFFF300, 0xFFB603};
  // A weight of 1 to 3 picks a colour and an icon at wishes - 1, and 0 has neither. More than 3
  // would read past kWanted.
  const int wishes = rally ? rally->GetCustomerTaste(param).weight : 0;
  const bool isTurn = IsMarksTurn(form), isWanted = isTurn && wishes > 0;
  // Wishes go before a loss. Between turns both give way to the name, and the icon tells which
  // value it is in each case.
  if (isWanted) {
    Lib::Fill(g, kWanted[wishes - 1], cell);
  } else if (loss > 0 && isTurn) {
    Lib::Fill(g, kPressed, cell);
  }
  Lib::DrawSeb(g, cell.X + 3, cell.Y - 1, RESWINDOW_SEB_RA_MEN_STATE_ICON, param);
  if (isWanted) {
    Lib::DrawSeb(g, cell.X + 20, cell.Y + 2, RESWINDOW_SEB_TASTE_WEIGHT, wishes - 1);
  } else if (loss > 0 && isTurn) {
    DrawRivalLoss(g, cell.X + 43, cell.Y + 2, loss);
  } else {
    Lib::DrawSeb(g, cell.X + 39, cell.Y + 1, RESWINDOW_SEB_RA_MEN_STATE_FONT, param);
  }
}

}  // namespace

void DrawScaledRamen(Graphics& g, Point foot, const RamenRecipe& ramen, const data::Bowl& bowl,
                     float scale) {
  DrawScaled(g, foot, scale, [&] { ramen.Draw(g, 0, 0, &bowl); });
}

void DrawRamenName(SubForm& form, Graphics& g, StringView name, Point place, int width,
                   bool isFocused) {
  constexpr int kSmall = 9;  // translated names are long
  const int full = g.GetFont().GetHeight();
  const int fitting = Lib::GetFittingFont(g.GetFont(), g.StringWidth(name), width).GetHeight();
  // In Japanese a name shrinks to fit, but not below 9: a fitting size of 7 becomes 9. Other
  // languages get 9 at once.
  const int size = Language::Japanese() ? std::max(fitting, kSmall) : kSmall;
  g.PushFont(g.GetFont().Resize(size));
  g.SetColor(COLOR_FONT_BLACK);
  const int y = place.Y + (full - size) / 2;
  // Measured in the new font. With a width of 90, a name up to 120 wide is squeezed while it isn't
  // in focus; a longer one, or the one in focus, goes to the scrolling text.
  if (!isFocused && 3 * g.StringWidth(name) <= 4 * width) {
    Lib::DrawFitting(g, name, place.X, y, width, Graphics::kTopLeft, COLOR_FONT_BLACK);
  } else {
    form.DrawScrollString(g, name, place.X, y, width, isFocused);
  }
  g.PopFont();
}

void ResetRamenShelf(SubForm& form) { form.list_.Reset({.visible = kRowsInView, .step = kRow}); }

void DrawFoodShelf(SubForm& form, Graphics& g, int count, LastRow last,
                   const std::function<void(int entry, Point corner)>& draw,
                   TouchCommand::Hint mark) {
  constexpr Rect kBox{6, 19, 219, 151}, kList{12, 21, kEntry.Width, kRowsInView * kRow};
  // The room is one more row, at index count. With 4 entries, select_ at 4 means the room, so a
  // caller has to count it in when it moves the cursor. The draw callback isn't called for it.
  const int rows = last == LastRow::Room ? count + 1 : count;
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(g, kList, rows, mark, [&](int row, const Rect& cell) {
    if (row == count) return DrawRoom(form, g, {cell.X, cell.Y});
    draw(row, {cell.X, cell.Y});
  });
  if (chosen && form.Active()) {
    Lib::DrawSeb(g, chosen->X + 4, chosen->Y + kHalfRow, RESCOM_SEB_FINGER_R, form.GetFrame());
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
  // The lines at 16 and 31 part the name from the two rows of cells, which GetCell starts a pixel
  // below them, at 17 and 32.
  Lib::Fill(g, kLine, {x + 60, y + 16, 144, 1});
  Lib::Fill(g, kLine, {x + 60, y + 31, 144, 1});
  // Wherever the name starts, it ends at 202: from 75 it has 127 pixels.
  DrawRamenName(form, g, name, {x + nameX, y + 3}, 202 - nameX, isFocused);
}

void DrawFoodBowl(Graphics& g, Point corner, const std::function<void()>& draw) {
  constexpr Size kPicture{54, 44};
  const int x = corner.X + 4, y = corner.Y + 2;
  // The foot stands at the bottom middle, so a high ramen grows upwards, and the clip cuts off
  // what goes beyond the 44 pixels.
  g.PushClipRect(x, y, kPicture.Width, kPicture.Height);
  Lib::DrawScaleSeb(g, x, y, RESWINDOW_SEB_BOWL_PLATE, 0, 0.5f, 0.5f);
  DrawScaled(g, {x + kPicture.Width / 2, y + kPicture.Height}, 0.5f, draw);
  g.PopClip();
}

void DrawFoodValue(Graphics& g, Point corner, int place, StringView label, int value,
                   const std::function<bool(const Rect& cell)>& drawChange) {
  const Rect cell = GetCell(corner, place);
  FillLabel(g, cell);
  const String text = Language::LT(label);
  g.DrawString(Lib::LF(g, text, 23, u"8,,+2"), text, cell.X + 12, cell.Y, Graphics::kTopCenter,
               COLOR_FONT_BLUE);
  // The label takes 25 pixels; from 26 on, 44 are left for the value, with their middle at 48.
  if (drawChange && drawChange({cell.X + 26, cell.Y, 44, cell.Height})) return;
  Lib::DrawCommaNum(g, value, cell.X + 48, cell.Y + 3, Graphics::ANCHOR_CENTER);
}

void DrawRamenShelf(SubForm& form, Graphics& g, const RamenShelf& shelf) {
  const auto draw = [&](int place, Point corner) {
    const RamenEntry& entry = shelf.ramen[place];
    DrawRamen(form, g, corner, *entry.ramen, entry.GetBowl(shelf.bowl), place == form.select_);
    // With foresee the row is about a rally and shows the forecast, else it shows what counts in a
    // shop.
    if (shelf.foresee) {
      DrawContender(g, corner, *entry.ramen, shelf.foresee(*entry.ramen));
    } else {
      DrawGoods(g, corner, *entry.ramen, shelf);
    }
    if (shelf.drawMarks) {
      shelf.drawMarks(*entry.ramen, corner);
    } else if (entry.shop) {
      entry.DrawPlace(g, corner.X + 2, corner.Y + 2);
    }
  };
  const LastRow last = shelf.hasRoom ? LastRow::Room : LastRow::Food;
  DrawFoodShelf(form, g, shelf.ramen.Size(), last, draw, shelf.mark);
}

void DrawRivalLoss(Graphics& g, int x, int y, int percent) {
  const bool isWide = percent > 99;
  // 100 has one digit more than 99: its end moves from 2 to 5, and the padding of -1 draws the
  // digits together.
  const int right = x + (isWide ? 5 : 2);  // clear of the icon before it
  Lib::DrawNumImage(
      g, RESCOM_SEB_NUM_RED, -percent, right, y,
      {.padding = isWide ? -1 : 0, .anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
  Lib::DrawSeb(g, right + 1, y + 1, RESCOM_SEB_NUM_RED, Lib::MARK_PERCENT);
}

void DrawRamenParam(const SubForm& form, Graphics& g, const RamenRecipe& ramen, RamenParam param,
                    Point corner, const RamenMarks& marks) {
  const int x = corner.X, y = corner.Y;
  // For a rally the rivals are left out of both the value and the loss, or the name would tell of
  // a loss that the number doesn't have.
  const Rivals rivals = marks.rally ? Rivals::Ignored : Rivals::Felt;
  const int loss = marks.rally ? 0 : ramen.GetRivalEffectParam(param);
  const int value = ramen.GetParam(param, rivals);
  DrawParamName(form, g, {x, y, 101, 15}, param, loss, marks.rally);
  const bool isWide = value > 999;  // it moves up to its rank, and its digits together
  // 1234 ends at 88 and has its rank at 89, while 999 ends at 84 and has it at 86.
  const int right = x + (isWide ? 88 : 84);
  Lib::DrawSeb(g, right + (isWide ? 1 : 2), y, RESCOM_SEB_GRADE, RamenRecipe::GetParamRank(value));
  // This needs ItemParam to list these values from ITEM_PARAM_DEPTH on in the order of RamenParam:
  // param 2 is ITEM_PARAM_DEPTH + 2.
  const auto kind = static_cast<ItemParam>(ITEM_PARAM_DEPTH + static_cast<int>(param));
  // The rank is drawn already, from the value as it is now, so a drawChange replaces the number
  // alone.
  if (marks.drawChange && marks.drawChange(kind, {x + 54, y, 32, 15})) return;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, right, y + 2,
                    {.padding = isWide ? -1 : 0, .anchor = Graphics::ANCHOR_RIGHT});
}

void DrawRamenParams(SubForm& form, Graphics& g, const RamenRecipe& ramen, int top,
                     const RamenMarks& marks) {
  Lib::DrawBox(g, {kRamenValues.X, top, kRamenValues.Width, kRamenValues.Height});
  for (int i = 0; i < PARAM_END; i++) {
    // Fills column by column: i = 3 goes to the second row of the second column, at 114, top + 22.
    DrawRamenParam(form, g, ramen, static_cast<RamenParam>(i),
                   {13 + 101 * (i / 2), top + 4 + 18 * (i % 2)}, marks);
  }
}

void DrawRamenValues(SubForm& form, Graphics& g, const RamenRecipe& ramen,
                     const RamenMarks& marks) {
  // Any page but the values gets the features, so a window with more pages has to draw those
  // itself, as the rally list does with its judges.
  if (form.page_ == RAMEN_PAGE_VALUES) {
    DrawRamenParams(form, g, ramen, kRamenValues.Y, marks);
  } else {
    DrawFeatures(form, g, ramen, marks);
  }
  // Both arrows lead to the same next page, counted among the pages drawn here.
  const int other = GameView::Join(GameView::VALUE_PAGE, (form.page_ + 1) % RAMEN_PAGE_END);
  form.DrawLRArrow(g, kRamenValues.X, kRamenValues.Y + 20, kRamenValues.Width,
                   FormToolbox::ArrowReach::Far, other, other);
}

}  // namespace brothwick
