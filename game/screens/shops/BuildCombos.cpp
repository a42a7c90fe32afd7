/*
 * Shows which buildings go well together, in two windows: a list of the combos that one building
 * forms with those around it, and a book with a page for each combo found so far. The list is
 * worked out in MakeBuildCombos, before its form runs, while the book collects its combos when its
 * form is initialised; from then on both only move through what they have. DrawPair lays out two
 * boxes for either window and calls back for their contents, so the list can put in models and the
 * book a model, a category or a question mark.
 */
#include "game/screens/shops/BuildCombos.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::BuildCombo;
using data::ChipModel;

constexpr int kWidth = 222;  // of both windows

void DrawPopular(Graphics& g, int popular, int right, int y) {
  Lib::DrawSeb(g, right - 44, y - 4, RESWINDOW_SEB_RIVAL_INFO_SET);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, popular, right, y + 1,
                    {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
}

// Two boxes with a plus between them. What stands in one, its owner says.
template <class DrawHalf>
void DrawPair(Graphics& g, int y, DrawHalf drawHalf) {
  constexpr Size kBox{85, 61};
  constexpr int kMiddle = kWidth / 2, kGap = 11;
  for (int half = 0; half < 2; half++) {
    // With a width of 222 the middle is 111, so the boxes reach from 15 to 100 and from 122 to
    // 207. The 22 pixels between them belong to the plus.
    const Rect box{half == 0 ? kMiddle - kGap - kBox.Width : kMiddle + kGap, y, kBox.Width,
                   kBox.Height};
    // The box comes first, because the callback draws on top of it.
    Lib::DrawBox(g, box);
    drawHalf(half, box);
  }
  Lib::DrawCenterSeb(g, {kMiddle - kGap, y, 2 * kGap, kBox.Height}, RESWINDOW_SEB_FEATURE_PLUS, 0);
}

constexpr int kName = 15;  // the height of its line

void DrawName(Graphics& g, StringView name, const Rect& box) {
  Lib::DrawFitting(g, name, box.X + box.Width / 2, box.Y + 3, box.Width - 6, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

void DrawBuilding(Graphics& g, const ChipModel& model, const Rect& box) {
  DrawName(g, model.name_, box);
  // The building is centred in what is left below the line of its name.
  model.DrawCenter(g, box.X, box.Y + kName, box.Width, box.Height - kName);
}

// Those around one building. Each kind of neighbour has a row of its own.
struct Neighbour {
  Ptr<const BuildCombo> combo;
  Ptr<const ChipModel> model;
};
struct ListWork : ScreenWork {
  Ptr<const ChipModel> model;
  Vector<Neighbour> neighbours;

  // More neighbours of the same kind add nothing.
  bool IsFirstOfCombo(int row) const {
    // Compares with the row above only, which is enough because FindNeighbours puts the rows of a
    // combo next to each other. Rows of combos A, A, B give true, false, true.
    return row == 0 || neighbours[row].combo != neighbours[row - 1].combo;
  }
};

constexpr int kRow = 22, kRows = 4;

// Goes through the combos outside and the surrounding buildings inside, so that the rows of one
// combo stay together, as IsFirstOfCombo needs. Another order would print the popularity of a
// combo more than once.
Vector<Neighbour> FindNeighbours(const ShopBuild& building) {
  Vector<Neighbour> found;
  for (const auto& combo : DataTables::GetInstance().buildComboList_) {
    // Starts empty for each combo: a model may come up again under another combo, but not twice
    // under the same one.
    Vector<Ptr<const ChipModel>> models;
    for (const Ptr<ShopBuild>& other : building.effect_) {
      const ChipModel& model = other->GetModel();
      // Models are compared by address, so two buildings that share a ChipModel make a single row.
      if (!combo->Combo(building.GetModel(), model) || models.Contains(&model)) continue;
      models.AddElement(&model);
      found.AddElement({combo.get(), &model});
    }
  }
  return found;
}

// DrawComboList derives the height of its list from the same two constants, 4 * 22 = 88, so
// scrolling and drawing agree.
void InitList(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRow}); }

void ProList(SubForm& form) {
  form.list_.MoveByKeys(form.select_, form.GetWork<ListWork>().neighbours.Size());
  // Rows can only be looked at, so the select key closes the window too.
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

void DrawComboList(SubForm& form, Graphics& g) {
  constexpr Rect kBox{9, 40, 204, 96}, kList{kBox.X + 4, kBox.Y + 4, kBox.Width - 8, kRows * kRow};
  const ListWork& work = form.GetWork<ListWork>();
  const int size = work.neighbours.Size();
  form.DrawWindow(g, {kWidth, 203}, {}, u"施設相性");
  g.DrawString(u"名前", 66, 25, Graphics::kTopCenter, COLOR_FONT_BLACK);
  g.DrawString(u"人気", kList.Right() - 4, 25, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  // Has to return here: the second box further down reads neighbours[form.select_], which an empty
  // list doesn't have.
  if (size == 0) {
    return g.DrawString(u"相性はありません", kBox.X + kBox.Width / 2, kBox.Y + kBox.Height / 2,
                        Graphics::kCenter, COLOR_FONT_BLACK);
  }
  const auto chosen =
      form.DrawList(g, kList, size, TouchCommand::Hint::Hidden, [&](int entry, const Rect& row) {
        const BuildCombo& combo = *work.neighbours[entry].combo;
        if (entry == form.select_) FillChosenRow(g, row);
        Lib::DrawFitting(g, combo.name_, row.X + 6, row.Y + 5, 130, Graphics::kTopLeft,
                         COLOR_FONT_BLACK);
        if (work.IsFirstOfCombo(entry)) DrawPopular(g, combo.popular_, row.Right() - 4, row.Y + 5);
      });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, size);
  DrawPair(g, kBox.Bottom() + 3, [&](int half, const Rect& box) {
    // The left box keeps the building that the window was opened for, and the right one follows
    // the selected row.
    DrawBuilding(g, half == 0 ? *work.model : *work.neighbours[form.select_].model, box);
  });
}

// The book.
struct BookWork : ScreenWork {
  Vector<Ptr<BuildCombo>> combos;
};

void InitBook(SubForm& form) {
  for (const auto& combo : DataTables::GetInstance().buildComboList_) {
    if (combo->IsFound()) form.GetWork<BookWork>().combos.AddElement(combo.get());
  }
}

void ProBook(SubForm& form) {
  const int pages = form.GetWork<BookWork>().combos.Size();
  // An empty book has no page to move to, so the keys are not passed on with a count of 0.
  if (pages > 0) SubForm::MoveByKeys(form.page_, pages, KEY_LEFT, KEY_RIGHT);
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

// A building, or all of a category.
void DrawHalf(Graphics& g, const BuildCombo& combo, int half, const Rect& box) {
  constexpr float kScale = 2;
  const auto& models = DataTables::GetInstance().chipModelList_;
  const int category = combo.types_[half][0], model = combo.types_[half][1];
  // The index itself tells the two cases apart: one that lies in the table means that model, and
  // one outside it means the whole category, shown by its name and an icon at double size.
  if (models.HasIndex(model)) return DrawBuilding(g, *models[model], box);
  DrawName(g, BuildCombo::TYPE_LIST[category], box);
  const int middle = box.X + box.Width / 2;
  Lib::DrawScaleSeb(g, middle - 14, box.Y + kName + 7, RESWINDOW_SEB_BUILDING_KINDS, category,
                    kScale, kScale);
}

String CountInLane(const BuildCombo& combo) {
  // Counts buildings, not pairs: each one on this map whose combo_ contains the combo adds one.
  const auto count = std::ranges::count_if(
      Player::GetInstance().museumShopMap_->builds_,
      [&](const Ptr<ShopBuild>& building) { return building->combo_.Contains(&combo); });
  if (count == 0) return Language::LT(u"のれん横丁に存在していません");
  return Language::LT(u"のれん横丁に <0>個存在しています", static_cast<int>(count));
}

void DrawBook(SubForm& form, Graphics& g) {
  constexpr Size kWindow{kWidth, 123};
  constexpr int kTop = 25;
  const Vector<Ptr<BuildCombo>>& combos = form.GetWork<BookWork>().combos;
  // An empty book still counts as one page, the one with the question marks.
  form.DrawWindow(g, kWindow, {}, u"相性図鑑", {form.page_, std::max(combos.Size(), 1)});
  if (combos.IsEmpty()) {
    DrawPair(g, kTop, [&](int, const Rect& box) {
      // The larger font is for the question mark alone; without the matching PopFont the hint
      // below would be drawn with it as well.
      g.PushFont(g.GetFont().Resize(24));
      g.DrawString(u"?", box.X + box.Width / 2, box.Y + box.Height / 2, Graphics::kCenter,
                   COLOR_FONT_BROWN);
      g.PopFont();
    });
    // Leaves before combos[form.page_] is read, which needs at least one combo.
    return TextLayout::Draw(g, u"施設を近くに建てると<br>相性が見つかります", 8, 89, kWidth - 16,
                            30, COLOR_FONT_BLACK, 3, Graphics::kCenter);
  }
  BuildCombo& combo = *combos[form.page_];
  Lib::DrawFitting(g, combo.name_, kWidth / 2, kTop, 104, Graphics::kTopCenter, COLOR_FONT_BLACK);
  DrawPopular(g, combo.popular_, kWidth - 15, kTop);
  DrawPair(g, 42, [&](int half, const Rect& box) { DrawHalf(g, combo, half, box); });
  Lib::DrawFitting(g, CountInLane(combo), kWidth / 2, 107, kWidth - 16, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  form.DrawNew(g, combo.new_, 4, kTop - 6);
}

const ScreenOps kComboList{.type = TYPE_BUILD_COMBO_LIST,
                           .rightKey = SOFT_MODORU,
                           .init = InitList,
                           .pro = ProList,
                           .draw = DrawComboList,
                           .touch = SubForm::IgnoreRowTaps};
const ScreenOps kComboBook{.type = TYPE_BUILD_COMBO_PICTURE_BOOK,
                           .rightKey = SOFT_MODORU,
                           .init = InitBook,
                           .pro = ProBook,
                           .draw = DrawBook};

}  // namespace

// The neighbours are gathered once, so the list doesn't follow later changes around the building.
// Of the building only the address of its model is kept.
Ref<SubForm> MakeBuildCombos(const ShopBuild& building) {
  Ref<SubForm> form = MakeRef<SubForm>(kComboList);
  ListWork& work = form->GetWork<ListWork>();
  work.model = &building.GetModel();
  work.neighbours = FindNeighbours(building);
  return form;
}

// Needs no preparation, since InitBook fills the work by itself.
Ref<SubForm> MakeComboBook() { return MakeRef<SubForm>(kComboBook); }

bool HasNewCombos() {
  return std::ranges::any_of(DataTables::GetInstance().buildComboList_, &BuildCombo::IsNew);
}

}  // namespace brothwick
