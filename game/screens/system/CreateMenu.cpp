/*
 * Runs the cooking pictures of the main menu and opens the screen behind the chosen one.
 * GetButtons picks one of two fixed tables by an event flag, and select_ is an index into that
 * table for keys, touch and drawing alike. Up and down are handled in ProCreate, left and right by
 * MoveAcross, which is called from outside. A new ramen goes through a small form of its own that
 * runs the course first and then, if needed, the editing of the menu.
 */
#include "game/screens/system/CreateMenu.h"

#include <utility>

#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/CookNoodles.h"
#include "game/screens/kitchen/CookSoup.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/ramen/EditTopping.h"
#include "game/screens/ramen/RamenList.h"
#include "game/screens/shops/MenuEdit.h"

namespace brothwick {
namespace {

// Row and column serve the keys, place serves drawing and touch. They are written separately, so a
// moved picture needs both changed.
struct Button {
  int row, column;
  Rect place;
  std::optional<CookingStep> step;  // none for all in one go
  Ref<SubForm> (*open)();
  bool (*isNew)() = nullptr;
};

struct NewRamen : ScreenWork {
  Ref<SubForm> course;
  bool hasBegun = false;
};

// Nobody can order what is in the book alone: the menu opens behind a ramen that isn't on it.
void ProNewRamen(SubForm& form) {
  NewRamen& work = form.GetWork<NewRamen>();
  // The first call only pushes the course. The form gets here a second time when the course is
  // over, and can then ask it for its ramen; holding the Ref in the work keeps the course alive
  // until then.
  if (!std::exchange(work.hasBegun, true)) return form.Push(work.course);
  StoreInfo& shop = Player::GetInstance().GetMainShopInfo();
  const Ref<RamenRecipe> ramen = GetCourseRamen(*work.course);
  // There may be no ramen, and then nothing more opens. One that the main shop's menu already has
  // needs no editing either.
  if (ramen && shop.menu_.IndexOf(ramen) < 0) form.Push(MakeMenuEdit(shop, ramen));
  form.Pop();
}

const ScreenOps kNewRamen{.type = TYPE_COUSE_CREATE, .pro = ProNewRamen};

template <CookingStep kFirst>
Ref<SubForm> MakeNewRamen() {
  Ref<SubForm> form = MakeRef<SubForm>(kNewRamen);
  // Beginning at the ramen step counts as free cooking, beginning at any other step as a course.
  const auto reason = kFirst == CookingStep::Ramen ? CookingTask::Free : CookingTask::Course;
  form->GetWork<NewRamen>().course = MakeCourseCreate(reason, kFirst);
  return form;
}

constexpr int kLeft = 10, kRight = 115;
constexpr Rect At(int x, int y) { return {x, y, kStepButton.Width, kStepButton.Height}; }
constexpr Rect Wide(int y, int height) { return {kLeft, y, 202, height}; }

// Neighbours stand one after another.
constexpr Button kFirst[] = {
    {0, 0, Wide(21, 51), CookingStep::Ramen, MakeNewRamen<CookingStep::Ramen>, HasNewIngredients},
    {1, 0, Wide(74, 51), CookingStep::Topping, MakeRamenBook, HasNewToppings},
};
// The last entry must be in the lowest row: ProCreate takes the number of rows from it, and
// DrawCreate the height of the window. With the short table that is 74 + 51 + 7 = 132.
constexpr Button kAll[] = {
    {0, 0, Wide(19, 44), {}, MakeNewRamen<CookingStep::Noodles>},
    {1, 0, At(kLeft, 65), CookingStep::Noodles, [] { return MakeCookNoodles(); },
     HasNewNoodlesMaterials},
    {1, 1, At(kRight, 65), CookingStep::Soup, [] { return MakeCookSoup(); }, HasNewSoupMaterials},
    {2, 0, At(kLeft, 112), CookingStep::Ramen, MakeNewRamen<CookingStep::Ramen>, HasNewIngredients},
    {2, 1, At(kRight, 112), CookingStep::Topping, MakeRamenBook, HasNewToppings},
};

std::span<const Button> GetButtons() {
  if (Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE)) return kAll;
  return kFirst;
}

// In that row, as far to the right as there is one.
void Focus(SubForm& form, int row, int column) {
  const std::span<const Button> buttons = GetButtons();
  // Entries of a row come from left to right, so the last match wins. From row 2, column 1 up to
  // row 1 gives index 2; further up, row 0 has only column 0, so it gives index 0.
  for (int i = 0; i < static_cast<int>(buttons.size()); i++) {
    if (buttons[i].row == row && buttons[i].column <= column) form.select_ = i;
  }
}

void ProCreate(SubForm& form) {
  const std::span<const Button> buttons = GetButtons();
  const Button& focused = buttons[form.select_];
  int row = focused.row;
  if (SubForm::MoveByKeys(row, buttons.back().row + 1, KEY_UP, KEY_DOWN)) {
    Focus(form, row, focused.column);
  }
  if (!IsPushKey(KEY_SELECT)) return;
  // Reads select_ again and not focused, which still refers to the picture from before the move.
  form.Push(buttons[form.select_].open());
  form.Pop();
}

void DrawButton(SubForm& form, Graphics& g, int index) {
  const Button& button = GetButtons()[index];
  const Rect& place = button.place;
  const bool isChosen = index == form.select_;
  if (!button.step) {
    Lib::DrawSeb(g, place.X, place.Y, RESWINDOW_SEB_COURSE_BUTTON);
  } else {
    if (place.Width > kStepButton.Width) {
      Lib::DrawBox(g, place, std::array{0xD45F14, 0xFFAE43, isChosen ? kChosenBack : 0x84451D});
    }
    // Centres the step picture in its place. For the small places both differences are 0, so only
    // the wide ones, which also get a box, shift it.
    DrawStepButton(g, place.X + (place.Width - kStepButton.Width) / 2,
                   place.Y + (place.Height - kStepButton.Height) / 2, *button.step, isChosen);
  }
  if (button.isNew && button.isNew()) {
    Lib::DrawSeb(g, place.X + 2, place.Y + 2, RESCOM_SEB_NEW);
  }
  if (isChosen) DrawFinger(form, g, place.Right() - 10, place.Y + place.Height / 2 + 8);
}

void DrawCreate(SubForm& form, Graphics& g) {
  const std::span<const Button> buttons = GetButtons();
  form.DrawWindow(g, {222, buttons.back().place.Bottom() + 7}, {}, u"製作");
  for (int i = 0; i < static_cast<int>(buttons.size()); i++) {
    if (i != form.select_) DrawButton(form, g, i);
    // Every picture gets its touch area here, the focused one too, though that is drawn after the
    // loop.
    form.AddTouch(g, buttons[i].place,
                  TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, i),
                                     TouchCommand::Hint::Hidden, TouchCommand::Reach::Exact));
  }
  DrawButton(form, g, form.select_);  // its hand lies over the others
}

const ScreenOps kCreateMenu{
    .type = TYPE_MAIN_SUB_MENU, .isMenu = true, .pro = ProCreate, .draw = DrawCreate};

}  // namespace

Ref<SubForm> MakeCreateMenu() { return MakeRef<SubForm>(kCreateMenu); }

// Only pictures on offer now count: before the flag is set, new materials for noodles or soup
// raise no sign. The button for all in one go has no check of its own and is skipped.
bool HasNewToCook() {
  return std::ranges::any_of(GetButtons(),
                             [](const Button& button) { return button.isNew && button.isNew(); });
}

bool MoveAcross(SubForm& createMenu) {
  const std::span<const Button> buttons = GetButtons();
  const int count = static_cast<int>(buttons.size()), old = createMenu.select_;
  int next = old;
  // Moves a copy, so select_ stays as it was unless the step succeeds. In the long table, right
  // from 1 gives 2 in the same row, but right from 2 gives 3, a row further down, and is refused.
  // The short table has one picture in each row, so there it can't succeed.
  if (!SubForm::MoveByKeys(next, count, KEY_LEFT, KEY_RIGHT)) return false;
  if (buttons[next].row != buttons[old].row) return false;
  createMenu.select_ = next;
  return true;
}

}  // namespace brothwick
