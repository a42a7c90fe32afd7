/*
 * Lets the player pick noodles or a soup, with a mark for how well each goes with the other half
 * of the ramen. Both lists run through the same templates, and NoodlesKind and SoupKind supply the
 * tabs, pages and drawing in which they differ. MakeChoice works out the matches at the start;
 * after that GetShown filters and sorts a copy of the offer whenever the tab changes. The screen
 * closes with the place of the chosen recipe in the list that the caller gave, or with -1 when the
 * player goes back.
 */
#include "game/screens/ramen/RecipeChoice.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeRows.h"
#include "game/screens/ramen/RecipeChoiceBox.h"

namespace brothwick {
namespace {

// Sorting moves the entries around, so each one carries its place along; the caller knows nothing
// of the order on the screen.
template <class Recipe>
struct Entry {
  Ref<Recipe> recipe;
  int place = 0;             // in the given list
  std::optional<int> match;  // with the other half of the ramen, once that has been tried
};

// An order, and the page that tells why it is so.
template <class Recipe>
struct Tab {
  StringView name;
  int page;
  int (*weigh)(const Entry<Recipe>& entry) = nullptr;  // the heaviest first; none as given
  std::optional<SoupParam> base = {};                  // soups of this one alone
};

// What has been tried, the better match and the better recipe first.
template <class Recipe>
int WeighMatch(const Entry<Recipe>& entry, int value) {
  // What hasn't been tried weighs 0. The rest is a product, so a strong recipe can pass a better
  // match: match 1 with a value of 50 weighs 100, match 2 with a value of 30 weighs 90.
  return (entry.match.value_or(-1) + 1) * value;
}

// What differs between the two lists. Behind the pages of their rows both have one for the costs.
struct NoodlesKind {
  using Recipe = NoodlesRecipe;
  using Noodles = Entry<NoodlesRecipe>;
  // The page for costs is numbered just behind those of the rows. DrawHead and DrawRow keep it
  // away from the casts to NoodlesPage below.
  static constexpr int kCostPage = NOODLES_PAGE_END, kNameWidth = 114;

  static int AddTaste(const Noodles& n) {
    return n.recipe->params_.flavor + n.recipe->params_.texture;
  }
  // The first tab has to stay without weigh and show the cost page, since MakeChoice opens the
  // list in that state.
  static constexpr std::array<Tab<NoodlesRecipe>, 6> kTabs = {{
      {u"所持順", kCostPage},
      {u"相性", NOODLES_PAGE_TASTE, [](const Noodles& n) { return WeighMatch(n, AddTaste(n)); }},
      {u"風味+コシ", NOODLES_PAGE_TASTE, AddTaste},
      {u"加水率", NOODLES_PAGE_WATER,
       [](const Noodles& n) { return n.recipe->params_.waterRatio; }},
      {u"太さ", NOODLES_PAGE_SHAPE, [](const Noodles& n) { return n.recipe->params_.thickType; }},
      {u"形状", NOODLES_PAGE_SHAPE, [](const Noodles& n) { return n.recipe->params_.shapeType; }},
  }};

  static void DrawHeads(Graphics& g, const Rect& row, int page) {
    DrawNoodlesHeads(g, row, static_cast<NoodlesPage>(page));
  }
  static void DrawValues(Graphics& g, const Rect& row, const NoodlesRecipe& noodles, int page) {
    DrawNoodlesValues(g, row, noodles, static_cast<NoodlesPage>(page));
  }
};

struct SoupKind {
  using Recipe = SoupRecipe;
  using Soup = Entry<SoupRecipe>;
  static constexpr int kCostPage = SOUP_PAGE_END, kNameWidth = 102;

  static int GetScore(const Soup& soup) { return soup.recipe->GetScore(); }
  // DrawHead puts the name of the base into the placeholder of the last tabs. Those are also the
  // ones that can turn out empty, as they leave out soups of other bases.
  static constexpr std::array<Tab<SoupRecipe>, 7> kTabs = {{
      {u"所持順", kCostPage},
      {u"相性", SOUP_PAGE_BASES, [](const Soup& s) { return WeighMatch(s, GetScore(s)); }},
      {u"合算値", SOUP_PAGE_BASES, GetScore},
      {u"<0>味", SOUP_PAGE_BASES, GetScore, PARAM_SOY_SAUCE},
      {u"<0>味", SOUP_PAGE_BASES, GetScore, PARAM_MISO},
      {u"<0>味", SOUP_PAGE_BASES, GetScore, PARAM_PORK},
      {u"<0>味", SOUP_PAGE_BASES, GetScore, PARAM_SALT},
  }};

  static void DrawHeads(Graphics& g, const Rect& row, int page) {
    DrawSoupHeads(g, row, static_cast<SoupPage>(page));
  }
  static void DrawValues(Graphics& g, const Rect& row, const SoupRecipe& soup, int page) {
    DrawSoupRanks(g, row, soup, static_cast<SoupPage>(page));
  }
};

template <class Kind>
constexpr bool kIsSoup = std::is_same_v<Kind, SoupKind>;

// The offer keeps the given order for as long as the screen is open; shown is what the current tab
// makes of it and what select_ counts in.
template <class Kind>
struct ChoiceWork : ScreenWork {
  Vector<Entry<typename Kind::Recipe>> offered, shown;
  int current = 0;  // the place of what has been chosen so far
};

constexpr int kRow = 19, kRows = 5;

void InitChoice(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRow}); }

template <class Kind>
auto GetShown(SubForm& form) {
  const Tab<typename Kind::Recipe>& tab = Kind::kTabs[form.tab_];
  // Works on a copy, as the soups removed here have to be back for the next tab.
  auto shown = form.GetWork<ChoiceWork<Kind>>().offered;
  if constexpr (kIsSoup<Kind>) {
    // Runs from the end, because removing an entry moves up those behind it and a forward loop
    // would skip one. Without a base it doesn't run at all.
    for (int i = shown.Size() - 1; tab.base && i >= 0; i--) {
      if (shown[i].recipe->GetFeatureIndex() != *tab.base) shown.RemoveElementAt(i);
    }
  }
  if (tab.weigh) {
    Lib::ExchangeSort(shown,
                      [&](const auto& a, const auto& b) { return tab.weigh(a) > tab.weigh(b); });
  }
  return shown;
}

// Passes over those without any soup. When all noodles get a new order the hand stays in its row.
template <class Kind>
void ChangeTab(SubForm& form) {
  auto& shown = form.GetWork<ChoiceWork<Kind>>().shown;
  do {
    // Without a key press nothing changes, not even the page that the player has switched to.
    if (!SubForm::MoveByKeys(form.tab_, Kind::kTabs.size(), KEY_LEFT, KEY_RIGHT)) return;
    shown = GetShown<Kind>(form);
  } while (shown.IsEmpty());
  // A new order opens the page with the values that it sorts by.
  form.page_ = Kind::kTabs[form.tab_].page;
  // Noodles are sorted but not filtered, so the cursor still fits. A tab of soups may be shorter
  // than the last, and the cursor and the scrolling must go back to the top.
  if (!kIsSoup<Kind>) return;
  form.select_ = 0;
  InitChoice(form);
}

template <class Kind>
void ProChoice(SubForm& form) {
  ChangeTab<Kind>(form);
  const auto& shown = form.GetWork<ChoiceWork<Kind>>().shown;
  form.list_.MoveByKeys(form.select_, shown.Size());
  if (IsPushKey(KEY_SELECT)) {
    // Returns the place, not the row: if the entry offered at 4 has been sorted to the top,
    // choosing row 0 gives 4. There must be at least one recipe, as the row is read unchecked.
    form.Pop(shown[form.select_].place);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop(-1);
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    // Goes through the pages of the rows and then the costs: from kCostPage it returns to 0.
    form.page_ = (form.page_ + 1) % (Kind::kCostPage + 1);
  }
}

// How many packets are there, or what one costs.
void DrawStock(Graphics& g, const Rect& row, const data::InstantGoods& packet) {
  constexpr int kUnit = 9;
  const int right = row.Right() - 4, y = row.Y + 4;
  if (const int stock = packet.GetNum(); stock > 0) {
    // The number ends 9 pixels before the edge, which leaves room for the mark behind it.
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, stock, right - kUnit, y,
                      {.anchor = Graphics::ANCHOR_RIGHT});
    Lib::DrawSeb(g, right - kUnit, y, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_PIECES);
    return;
  }
  const int price = packet.GetShopBuyPrice();
  const bool isTooDear = Player::GetInstance().GetMoney() < price;
  // A price above the player's money is passed on as negative: 300 becomes -300 when there are
  // 200. That concerns the display alone, as ProChoice lets the recipe be chosen anyway.
  Lib::DrawCommaNum(g, isTooDear ? -price : price, right, y, Graphics::ANCHOR_RIGHT,
                    {.unit = true});
}

constexpr int kMatch = 20;  // the column of the marks

// Heads and rows both go through this, so that the columns stay below their titles: a row of 204
// leaves 184 for the values.
constexpr Rect GetValues(const Rect& row) {
  return {row.X + kMatch, row.Y, row.Width - kMatch, row.Height};
}

template <class Kind>
void DrawRow(SubForm& form, Graphics& g, const Rect& row,
             const Entry<typename Kind::Recipe>& entry) {
  typename Kind::Recipe& recipe = *entry.recipe;
  const Ptr<data::InstantGoods> packet = recipe.GetModel();
  DrawMatch(g, {row.X + kMatch / 2, row.Y + kRow / 2}, entry.match);
  if (form.page_ != Kind::kCostPage) Kind::DrawValues(g, GetValues(row), recipe, form.page_);
  // The page is compared for soups alone, as the same number may mean another page for noodles.
  // Here the values stand without name or mark for new recipes.
  if (kIsSoup<Kind> && form.page_ == SOUP_PAGE_ALL) return;
  // A recipe without a packet gets neither stock nor price, and that part of its row stays empty.
  if (form.page_ == Kind::kCostPage && packet) DrawStock(g, row, *packet);
  DrawRecipeName(g, {row.X + kMatch, row.Y, Kind::kNameWidth, row.Height}, recipe);
  form.DrawNew(g, recipe.GetNewMark(), row.X + kMatch - 2, row.Y);
}

template <class Kind>
void DrawHead(SubForm& form, Graphics& g, const Rect& row) {
  const Tab<typename Kind::Recipe>& tab = Kind::kTabs[form.tab_];
  constexpr int kTab = 100;
  const int y = row.Y + 4;
  if (form.page_ == Kind::kCostPage) {
    Lib::DrawFitting(g, Language::LT(u"製作費用"), row.Right() - 32, y, 64, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
  } else {
    Kind::DrawHeads(g, GetValues(row), form.page_);
  }
  // Name and arrows of the tab are missing on this page, but ChangeTab still takes the keys and
  // then leaves for the page of the new tab.
  if (kIsSoup<Kind> && form.page_ == SOUP_PAGE_ALL) return;
  // A tab without a base has no placeholder to fill, so it passes an empty text.
  const String name = Language::LT(tab.name, tab.base ? PARAM_BASE_NAMES[*tab.base] : u"");
  Lib::DrawFitting(g, name, row.X + kTab / 2 + 8, y, kTab - 16, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  form.DrawLRArrow(g, row.X + 8, row.Y + 10, kTab, FormToolbox::ArrowReach::Near);
}

template <class Kind>
void DrawChoice(SubForm& form, Graphics& g) {
  // Five rows of 19 make 95, and 3 pixels above and below them make the 101 of the box.
  constexpr Rect kBox{9, 38, 212, kRows * kRow + 6}, kList{13, 41, 204, kRows * kRow};
  constexpr int kCurrent = 0x00FF00;
  const ChoiceWork<Kind>& work = form.GetWork<ChoiceWork<Kind>>();
  DrawTallWindow(form, g, kIsSoup<Kind> ? u"スープ一覧" : u"麺一覧");
  DrawHead<Kind>(form, g, {kList.X, 18, kList.Width, 20});
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(g, kList, work.shown.Size(), TouchCommand::Hint::Shown,
                                    [&](int i, const Rect& row) {
                                      if (i == form.select_) Lib::Fill(g, kChosenBack, row);
                                      // Compares places, so the outline stays with the current
                                      // recipe in whatever row the order puts it. In a tab of
                                      // another soup base it doesn't appear.
                                      if (work.shown[i].place == work.current)
                                        Lib::Outline(g, kCurrent, row);
                                      DrawRow<Kind>(form, g, row, work.shown[i]);
                                    });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, work.shown.Size());
  DrawChoiceBox(g, {6, kBox.Bottom() + 2}, *work.shown[form.select_].recipe);
}

// Gives one set of operations for each kind. InitChoice serves both, as scrolling doesn't depend
// on the recipes.
template <class Kind>
const ScreenOps kChoice{.type = kIsSoup<Kind> ? TYPE_SOUP_LIST_2 : TYPE_NOODLES_LIST_2,
                        .leftKey = SOFT_KIRIKAE,
                        .rightKey = SOFT_MODORU,
                        .init = InitChoice,
                        .pro = ProChoice<Kind>,
                        .draw = DrawChoice<Kind>};

template <class Kind, class GetMatch>
Ref<SubForm> MakeChoice(const Vector<Ref<typename Kind::Recipe>>& recipes, int chosen,
                        GetMatch getMatch) {
  Ref<SubForm> form = MakeRef<SubForm>(kChoice<Kind>);
  ChoiceWork<Kind>& work = form->GetWork<ChoiceWork<Kind>>();
  for (int i = 0; i < recipes.Size(); i++) {
    // The match is worked out once for each recipe, when the list is made; sorting and drawing
    // then read it from the entry.
    work.offered.AddElement({recipes[i], i, getMatch(*recipes[i])});
  }
  work.shown = work.offered;
  // Row and place are still the same here, because shown begins in the given order. For that
  // reason chosen can serve as both, and it must be a valid index into recipes.
  work.current = form->select_ = chosen;
  form->page_ = Kind::kCostPage;
  return form;
}

}  // namespace

// The soup stays the same while the noodles vary. It is needed just while the list is made, since
// the matches are kept and the function isn't.
Ref<SubForm> MakeNoodlesChoice(const Vector<Ref<NoodlesRecipe>>& noodles, int chosen,
                               const SoupRecipe& soup) {
  return MakeChoice<NoodlesKind>(noodles, chosen, [&](const NoodlesRecipe& recipe) {
    return Player::GetInstance().CheckCompati(recipe.params_, soup.GetFeatureIndex());
  });
}

// The other way round: the noodles are fixed and the base of the soup varies. CheckCompati still
// takes the noodles first, so marks in both lists come from the same test.
Ref<SubForm> MakeSoupChoice(const Vector<Ref<SoupRecipe>>& soups, int chosen,
                            const NoodlesRecipe& noodles) {
  return MakeChoice<SoupKind>(soups, chosen, [&](const SoupRecipe& recipe) {
    return Player::GetInstance().CheckCompati(noodles.params_, recipe.GetFeatureIndex());
  });
}

}  // namespace brothwick
