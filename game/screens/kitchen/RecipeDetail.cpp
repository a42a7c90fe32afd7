/*
 * Shows recipes for noodles or soup in a window with pages and, except in a Log, asks whether to
 * keep or throw away the one shown. MakeDetail puts the recipes, their use and the first page into
 * a SubForm, whose kDetail functions are instantiated for that kind of recipe. ProDetail moves
 * page and answer by keys, GetField lets touches reach the answer, and DrawDetail draws the recipe
 * that GetShown finds for the page. Close settles research points and records, then pops the form
 * with the answer.
 */
#include "game/screens/kitchen/RecipeDetail.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/NoodlesMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/kitchen/SoupContents.h"

namespace brothwick {
namespace {

template <class Recipe>
struct DetailWork : ScreenWork {
  Vector<Ref<Recipe>> recipes;
  RecipeUse use{};
  int answer = kKept;
  SoupContents contents;  // of a soup

  // page_ is the index, so recipes mustn't be empty once the form is stepped or drawn.
  Recipe& GetShown(const SubForm& form) const { return *recipes[form.page_]; }
};

template <class Recipe>
constexpr bool kIsSoup = std::is_same_v<Recipe, SoupRecipe>;

// That throwing it away brings.
int GetSoulPoints(const NoodlesRecipe&) { return 2; }
// One point for each material: a soup of five brings 5.
int GetSoulPoints(const SoupRecipe& soup) { return soup.GetMaterials().Size(); }

void DrawNewRecord(Graphics& g, int x, int y, int value, int record) {
  // While the record is still 0 there is no mark, and a value that merely equals the record gets
  // none either.
  if (record == 0 || value <= record) return;
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_NEW_RECORD);
}

void DrawMaterial(Graphics& g, int y, int icon, Ptr<const data::NoodlesMaterial> material) {
  constexpr int kX = 106, kWidth = 84;
  Lib::DrawSeb(g, kX, y, RESWINDOW_SEB_NOODLES_TYPE_ICON, icon);
  const String name = Language::LT(material ? StringView(material->name_) : u"未使用");
  Lib::DrawFitting(g, name, kX + 17 + kWidth / 2, y + 2, kWidth, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

void DrawContent(SubForm&, Graphics& g, const NoodlesRecipe& noodles) {
  enum Icon { kWheat, kBrine };
  const NoodlesParams& params = noodles.params_;
  DrawNoodlesPicture(g, {20, 48, 73, 52}, params);
  DrawBoilTime(g, 13, 86, params);
  DrawPriceBox(g, 106, 45, noodles.GetSalePrice(), noodles.GetCostPrice(), 20);
  DrawMaterial(g, 87, kWheat, noodles.GetWheat());
  DrawMaterial(g, 105, kBrine, noodles.GetBrine());
  const auto& records = Player::GetInstance().newRecordParam_.noodles;
  // The cells differ in width, so x moves on by the one just drawn before the same step raises i:
  // 8, 52, 96 and 151, where the last cell ends at 214.
  for (int i = 0, x = 8; i < CELL_END; x += kNoodlesCells[i++] + 2) {
    const Rect cell{x, 124, kNoodlesCells[i], 31};
    DrawNoodlesCell(g, cell, static_cast<NoodlesCell>(i), params);
    const int crownX = cell.Right() - 14, crownY = cell.Y - 6;
    if (i == CELL_FLAVOR) DrawNewRecord(g, crownX, crownY, params.flavor, records[i]);
    if (i == CELL_TEXTURE) DrawNewRecord(g, crownX, crownY, params.texture, records[i]);
  }
}

void DrawContent(SubForm& form, Graphics& g, const SoupRecipe& soup) {
  DrawSoupPicture(g, {15, 43, 90, 39}, soup);
  DrawPriceBox(g, 117, 43, soup.GetSalePrice(), soup.GetCostPrice(), 21);
  const SoupParams& records = Player::GetInstance().newRecordParam_.soup;
  // Used for two passes, because cells of 51 by 31 at steps of 50 and 30 overlap by a pixel: a
  // mark drawn along with its cell could be partly covered by the next one.
  const auto drawCells = [&](auto draw) {
    for (int i = 0; i < SOUP_PARAM_END; i++) {
      const auto param = static_cast<SoupParam>(i);
      draw(Point{15 + i % 4 * 50, 84 + i / 4 * 30}, param, soup.GetParam(param, Rivals::Ignored));
    }
  };
  drawCells([&](Point cell, SoupParam param, int value) {
    DrawSoupCell(g, cell.X, cell.Y, param, value);
  });
  drawCells([&](Point cell, SoupParam param, int value) {
    DrawNewRecord(g, cell.X + kSoupCell.Width - 13, cell.Y - 1, value, records[param]);
  });
  form.GetWork<DetailWork<SoupRecipe>>().contents.Draw(form, g, {10, 147});
}

template <class Recipe>
void Close(SubForm& form, int answer) {
  const DetailWork<Recipe>& work = form.GetWork<DetailWork<Recipe>>();
  const Recipe& recipe = work.GetShown(form);
  if (answer == kThrownAway) Player::GetInstance().AddResearchPoint(GetSoulPoints(recipe));
  // Independent of the answer, so a result that is thrown away still counts. It waits until
  // closing because DrawNewRecord compares with the old records while the window is open.
  if (work.use == RecipeUse::Result) recipe.UpdateNewRecord();
  // Comes last, since work and recipe refer to what the form holds.
  form.Pop(answer);
}

template <class Recipe>
void ProDetail(SubForm& form) {
  DetailWork<Recipe>& work = form.GetWork<DetailWork<Recipe>>();
  SubForm::MoveByKeys(form.page_, work.recipes.Size(), KEY_LEFT, KEY_RIGHT);
  // Left and right already turn the pages of a Book, so up and down choose the answer. A Log moves
  // it by neither pair and closes with the initial kKept.
  if (work.use == RecipeUse::Book) SubForm::MoveByKeys(work.answer, 2, KEY_UP, KEY_DOWN);
  if (work.use == RecipeUse::Result) SubForm::MoveByKeys(work.answer, 2, KEY_LEFT, KEY_RIGHT);
  // Follows the change of page, so that the contents belong to the recipe now shown. For noodles
  // the branch is dropped when compiling.
  if constexpr (kIsSoup<Recipe>) work.contents.Step(form, work.GetShown(form));
  if (IsPushKey(KEY_SELECT)) {
    Close<Recipe>(form, work.answer);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    // Going back keeps the recipe, whatever answer is marked.
    Close<Recipe>(form, kKept);
  }
}

void DrawName(Graphics& g, int middle, StringView name, RecipeKind kind, bool isOriginal) {
  constexpr int kMost = 180, kIcon = 20;
  // Icon and name are centred together: a name of 100 about 116 puts the icon at 56 and the text
  // at 76. Longer names count as 180, the width they are fitted into.
  const int width = std::min(g.StringWidth(name), kMost);
  const int x = middle - (width + kIcon) / 2;
  DrawRecipeIcon(g, x, 22, kind, isOriginal);
  Lib::DrawFitting(g, name, x + kIcon, 24, kMost, Graphics::kTopLeft, COLOR_FONT_BLACK);
}

// Throwing it away brings soul points.
void DrawAnswers(SubForm& form, Graphics& g, Point middle, int answer, int soulPoints) {
  constexpr int kWidth = 90, kGap = 16;
  const auto draw = [&](RecipeAnswer button, StringView text, int x) {
    DrawSelectBox(form, g, text, {x, middle.Y, kWidth, 19},
                  button == answer ? ButtonState::Chosen : ButtonState::Ready,
                  TouchCommand::Drug(GameView::Join(GameView::VALUE_1, button)));
  };
  // The gap of 16 lies about the middle: with a middle of 116 the buttons start at 18 and 124.
  const int right = middle.X + kGap / 2;
  draw(kKept, u"閉じる", right - kGap - kWidth);
  // Has no label of its own, because the word and the points are drawn over it afterwards, side by
  // side.
  draw(kThrownAway, u"", right);
  Lib::DrawFitting(g, Language::LT(u"破棄"), right + 32, middle.Y + 4, 50, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, soulPoints, right + 72, middle.Y);
}

template <class Recipe>
void DrawDetail(SubForm& form, Graphics& g) {
  constexpr Size kSize = kIsSoup<Recipe> ? Size{232, 215} : Size{222, 183};
  constexpr int kMiddle = kSize.Width / 2, kBoxTop = 40, kButtons = kSize.Height - 22;
  constexpr auto kKind = kIsSoup<Recipe> ? RecipeKind::Soup : RecipeKind::Noodles;
  // Indexed by RecipeUse, so the titles must keep the order of that enum.
  constexpr std::array<StringView, 3> kTitles = {
      u"製作結果", kIsSoup<Recipe> ? u"所持スープ一覧" : u"所持麺詳細", u"作成履歴"};
  const DetailWork<Recipe>& work = form.GetWork<DetailWork<Recipe>>();
  Recipe& recipe = work.GetShown(form);
  const StringView title = kTitles[static_cast<int>(work.use)];
  const WindowPages pages{form.page_, work.recipes.Size()};
  if (kIsSoup<Recipe>) {
    DrawTallWindow(form, g, title, pages);
  } else {
    form.DrawWindow(g, kSize, {}, title, pages);
  }
  DrawName(g, kMiddle, Language::LT(recipe.GetName()), kKind, recipe.IsOriginal());
  Lib::DrawBox(g, {5, kBoxTop, kSize.Width - 10, kButtons - kBoxTop - 1});
  DrawContent(form, g, recipe);
  if (work.use == RecipeUse::Log) {
    DrawSelectBox(form, g, u"閉じる", kMiddle, kButtons);
  } else {
    DrawAnswers(form, g, {kMiddle, kButtons}, work.answer, GetSoulPoints(recipe));
  }
}

template <class Recipe>
Ptr<int> GetField(SubForm& form, GameView::Value value) {
  // DrawAnswers joins this same VALUE_1 with a button's answer, which is how a touch finds the
  // field to set.
  return value == GameView::VALUE_1 ? &form.GetWork<DetailWork<Recipe>>().answer : nullptr;
}

template <class Recipe>
const ScreenOps kDetail{.type = kIsSoup<Recipe> ? TYPE_SOUP_DETAIL : TYPE_NOODLES_DETAIL,
                        .rightKey = SOFT_MODORU,
                        .pro = ProDetail<Recipe>,
                        .draw = DrawDetail<Recipe>,
                        .getField = GetField<Recipe>};

template <class Recipe>
Ref<SubForm> MakeDetail(const Vector<Ref<Recipe>>& recipes, int shown, RecipeUse use) {
  Ref<SubForm> form = MakeRef<SubForm>(kDetail<Recipe>);
  DetailWork<Recipe>& work = form->GetWork<DetailWork<Recipe>>();
  work.recipes = recipes;
  work.use = use;
  form->page_ = shown;
  return form;
}

}  // namespace

Ref<SubForm> MakeNoodlesDetail(const Vector<Ref<NoodlesRecipe>>& recipes, int shown,
                               RecipeUse use) {
  // The type of the list picks the instance, and with it the layout and the points for throwing
  // away.
  return MakeDetail(recipes, shown, use);
}

Ref<SubForm> MakeSoupDetail(const Vector<Ref<SoupRecipe>>& recipes, int shown, RecipeUse use) {
  return MakeDetail(recipes, shown, use);
}

}  // namespace brothwick
