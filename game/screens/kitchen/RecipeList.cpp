/*
 * Shows four lists of recipes, noodles and soups from either the book or the log, with one set of
 * templates. A list works directly on one of the player's vectors. In each step it first takes the
 * answer of a detail window that has closed, then leaves if nothing remains, and then moves the
 * choice and reads the keys. That order keeps the chosen index within the vector before a recipe
 * is read through it. The drawing functions share the box and the rows, and differ in their
 * columns.
 */
#include "game/screens/kitchen/RecipeList.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "game/screens/kitchen/RecipeRows.h"
#include "game/screens/kitchen/SoupContents.h"

namespace brothwick {
namespace {

template <class Recipe>
struct ListWork : ScreenWork {
  // Points at the player's own vector, so a recipe taken out here is gone from the book itself.
  Ptr<Vector<Ref<Recipe>>> recipes;  // the company's book, or its log
  RecipeUse use{};
  Ref<SubForm> detail;    // of the chosen one
  SoupContents contents;  // of a chosen soup
};

template <class Recipe>
constexpr bool kIsSoup = std::is_same_v<Recipe, SoupRecipe>;

constexpr int kRows = 5;

// The overloads let ProList open the right window from the type of its work alone.
Ref<SubForm> MakeDetail(const ListWork<NoodlesRecipe>& work, int chosen) {
  return MakeNoodlesDetail(*work.recipes, chosen, work.use);
}
Ref<SubForm> MakeDetail(const ListWork<SoupRecipe>& work, int chosen) {
  return MakeSoupDetail(*work.recipes, chosen, work.use);
}

void InitList(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRecipeRow}); }

// The player may have paged on there, and thrown away what he saw last.
template <class Recipe>
void ReturnFrom(SubForm& form, const SubForm& detail) {
  // The index must come from the detail before the removal, as the player may have paged to
  // another recipe. Clamping comes last: with three recipes and the last thrown away, min(2, 1)
  // chooses the new last one. Once none is left the result is -1, so the caller has to check for
  // an empty list before it uses the choice.
  Vector<Ref<Recipe>>& recipes = *form.GetWork<ListWork<Recipe>>().recipes;
  form.select_ = detail.page_;
  if (detail.GetResult() == kThrownAway) recipes.RemoveElementAt(form.select_);
  form.select_ = std::min(form.select_, recipes.Size() - 1);
}

template <class Recipe>
void SayEmpty(SubForm& form, RecipeUse use) {
  if (use == RecipeUse::Log) {
    form.Push(kIsSoup<Recipe> ? u"履歴がありません" : u"作成履歴はありません");
  } else {
    form.Push(kIsSoup<Recipe> ? u"スープを所持していません" : u"麺を所持していません");
  }
}

template <class Recipe>
void ProList(SubForm& form) {
  ListWork<Recipe>& work = form.GetWork<ListWork<Recipe>>();
  // Set on the step that opened a detail window and taken out here, so that its answer is handled
  // once. A second pass over the same answer would remove another recipe.
  const Ref<SubForm> closed = std::exchange(work.detail, nullptr);
  if (closed) ReturnFrom<Recipe>(form, *closed);
  if (work.recipes->IsEmpty()) {
    // The message is for a list that was empty when opened. Whoever has just thrown away his last
    // recipe knows it, and the list closes without a word.
    if (!closed) SayEmpty<Recipe>(form, work.use);
    return form.Pop();
  }
  form.list_.MoveByKeys(form.select_, work.recipes->Size());
  // Follows the move, so that the contents below belong to the soup chosen in this very frame.
  // Noodles have no such part, and the call would not compile for them.
  if constexpr (kIsSoup<Recipe>) work.contents.Step(form, *(*work.recipes)[form.select_]);
  if (IsPushKey(KEY_SELECT)) {
    work.detail = MakeDetail(work, form.select_);
    form.Push(work.detail);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (kIsSoup<Recipe> && IsPushSoftLabel(SOFT_KIRIKAE)) {
    // Goes round through the pages 0, 1, 2 and back to 0.
    form.page_ = (form.page_ + 1) % SOUP_PAGE_END;
  }
}

// Has the same left edge and width as the list in DrawRows, because the columns are counted from
// the right end. A box {9, 40, 204, 118} gives heads at x 13 with width 196, just like its rows.
constexpr Rect GetHead(const Rect& box) { return {box.X + 4, box.Y - 20, box.Width - 8, 20}; }

// Over the names, in what order they stand. What was made once need not be there any more.
void DrawOrder(Graphics& g, RecipeUse use) {
  g.DrawString(use == RecipeUse::Log ? u"名前" : u"所持順", 66, 24, Graphics::kTopCenter,
               COLOR_FONT_BLACK);
}

template <class Recipe, class DrawRow>
void DrawRows(SubForm& form, Graphics& g, const Rect& box, TouchCommand::Hint mark, DrawRow draw) {
  const Vector<Ref<Recipe>>& recipes = *form.GetWork<ListWork<Recipe>>().recipes;
  const Rect list{box.X + 4, box.Y + 4, box.Width - 8, kRows * kRecipeRow};
  Lib::DrawBox(g, box);
  // The back of the chosen row is filled before its contents, which would otherwise be covered.
  // The index passed in is that of the recipe, not of the place on the screen.
  const auto chosen = form.DrawList(g, list, recipes.Size(), mark, [&](int i, const Rect& row) {
    if (i == form.select_) FillChosenRow(g, row);
    draw(*recipes[i], row);
  });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, box.Right() + 2, box.Y, box.Height, recipes.Size());
}

void DrawNoodlesList(SubForm& form, Graphics& g) {
  constexpr Size kWindow{222, 183};
  constexpr Rect kBox{9, 40, 204, 118};
  const RecipeUse use = form.GetWork<ListWork<NoodlesRecipe>>().use;
  form.DrawWindow(g, kWindow, {}, use == RecipeUse::Log ? u"作成履歴" : u"所持麺一覧");
  DrawOrder(g, use);
  DrawNoodlesHeads(g, GetHead(kBox), NOODLES_PAGE_TASTE);
  DrawRows<NoodlesRecipe>(form, g, kBox, TouchCommand::Hint::Hidden,
                          [&](const NoodlesRecipe& noodles, const Rect& row) {
                            // In a row 196 wide the two number cells begin at 196 - 68 = 128, and
                            // the name ends at 3 + 124 = 127.
                            DrawRecipeName(g, {row.X + 3, row.Y, 124, row.Height}, noodles);
                            DrawNoodlesValues(g, row, noodles, NOODLES_PAGE_TASTE);
                          });
  g.DrawString(u"タッチで選択", kWindow.Width / 2, 163, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawSoupList(SubForm& form, Graphics& g) {
  constexpr Rect kBox{9, 40, 212, 118};
  const ListWork<SoupRecipe>& work = form.GetWork<ListWork<SoupRecipe>>();
  const auto page = static_cast<SoupPage>(form.page_);
  DrawTallWindow(form, g, work.use == RecipeUse::Log ? u"作成履歴" : u"所持スープ一覧");
  DrawSoupHeads(g, GetHead(kBox), page);
  // On the page with all values the columns take the whole width, so there are no names for this
  // heading to stand over.
  if (page != SOUP_PAGE_ALL) DrawOrder(g, work.use);
  DrawRows<SoupRecipe>(form, g, kBox, TouchCommand::Hint::Shown,
                       [&](SoupRecipe& soup, const Rect& row) {
                         DrawSoupRanks(g, row, soup, page);
                         if (page == SOUP_PAGE_ALL) return;
                         DrawRecipeName(g, {row.X + 3, row.Y, 118, row.Height}, soup);
                       });
  work.contents.Draw(form, g, {10, 164});
}

const ScreenOps kNoodlesList{.type = TYPE_NOODLES_LIST,
                             .rightKey = SOFT_MODORU,
                             .isHarmless = true,
                             .init = InitList,
                             .pro = ProList<NoodlesRecipe>,
                             .draw = DrawNoodlesList};
const ScreenOps kSoupList{.type = TYPE_SOUP_LIST,
                          .leftKey = SOFT_KIRIKAE,
                          .rightKey = SOFT_MODORU,
                          .isHarmless = true,
                          .init = InitList,
                          .pro = ProList<SoupRecipe>,
                          .draw = DrawSoupList};

// Recipe must be the type that the functions in ops were made for, since they ask the form for the
// same ListWork. The vector is kept by address and has to outlive the form.
template <class Recipe>
Ref<SubForm> MakeList(const ScreenOps& ops, Vector<Ref<Recipe>>& recipes, RecipeUse use) {
  Ref<SubForm> form = MakeRef<SubForm>(ops);
  ListWork<Recipe>& work = form->GetWork<ListWork<Recipe>>();
  work.recipes = &recipes;
  work.use = use;
  return form;
}

}  // namespace

Ref<SubForm> MakeNoodlesList() {
  return MakeList(kNoodlesList, Player::GetInstance().noodlesRecipes_, RecipeUse::Book);
}

Ref<SubForm> MakeNoodlesLog() {
  return MakeList(kNoodlesList, Player::GetInstance().logNoodlesRecipes_, RecipeUse::Log);
}

Ref<SubForm> MakeSoupList() {
  return MakeList(kSoupList, Player::GetInstance().soupRecipe_, RecipeUse::Book);
}

Ref<SubForm> MakeSoupLog() {
  return MakeList(kSoupList, Player::GetInstance().logSoupRecipe_, RecipeUse::Log);
}

}  // namespace brothwick
