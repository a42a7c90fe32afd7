/*
 * Draws the topping editor from the state in ToppingTable and adds the touch areas on the way.
 * Toppings have places within the opening of the bowl, and the bowl is drawn from its foot, moved
 * and scaled as a whole. ToScreen leads from such a place to the stage and EnlargedBowl::ToPlace
 * leads back from the finger; both count on the fully enlarged bowl. DrawEditTopping sets the
 * order, in which later parts cover earlier ones: the bowl, its buttons, the shelf with the list
 * or the values, then the show and the shop.
 */
#include "game/screens/ramen/EditToppingDraw.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Bowl.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/MapEffects.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/ramen/ToppingValueBoxes.h"

namespace brothwick {
namespace {

using Table = ToppingTable;
using Step = Table::Step;
using Topping = RamenRecipe::Topping;

constexpr Rect kView{0, 0, 240, 136}, kList{0, 142, 240, 94};
constexpr Point kFoot{120, 112};  // of the whole bowl; enlarged it stands lower
// Enlarged, the foot stands at 112 + 56 = 168, below the lower edge of the view at 136, so that
// the upper part of the bowl fills the view.
constexpr int kEnlarged = 2, kLower = 56;

// The opening is measured from the foot. With an opening that begins at -40, a place at 10 lies 30
// left of the foot and comes to 120 - 2 * 30 = 60 on the stage.
Rect ToScreen(const Rect& places) {
  const Rect opening = data::Bowl::GetOpening();
  return {kFoot.X + kEnlarged * (opening.X + places.X),
          kFoot.Y + kLower + kEnlarged * (opening.Y + places.Y), kEnlarged * places.Width,
          kEnlarged * places.Height};
}

Point GetCenter(const Topping& topping) {
  const Rect box = topping.GetBBox(0, 0);
  return {box.X + box.Width / 2, box.Y + box.Height / 2};
}

// With the one in hand, as all would lie then. Those that belong to the combination that is being
// told stay light.
void DrawToppings(const Table& table, Graphics& g) {
  constexpr int kDark = 96;
  // The hand is put into a copy, so the recipe itself stays as it is until the player decides.
  RamenRecipe ramen = *table.ramen;
  // This has to come before the sorting, as table.taken is an index into the order of the recipe.
  if (table.step == Step::Move) ramen.topping_[table.taken] = table.hand;
  if (table.step == Step::Place) ramen.topping_.AddElement(table.hand);
  ramen.ToppingSort();
  const Ptr<const data::ToppingCombo> told = table.show.GetCombo();
  const Rect opening = data::Bowl::GetOpening();
  for (const Topping& topping : ramen.topping_) {
    if (told && topping.combo_.IndexOf(told->id_) < 0) Lib::SetAlpha(g, kDark);
    topping.Draw(g, opening.X, opening.Y);
    Lib::ClearAlpha(g);
  }
}

// Sparkles creep from the new topping to all that go well with it.
void DrawBonds(const Table& table, Graphics& g, const data::ToppingCombo& combo, int frame) {
  constexpr int kSparkles = 6;
  const Rect opening = data::Bowl::GetOpening();
  const Point from = GetCenter(table.hand);
  for (const Topping& topping : table.ramen->topping_) {
    if (!combo.Check(table.hand.GetMaterial(), topping.GetMaterial())) continue;
    const Point way = GetCenter(topping) - from;
    for (int i = 0; i < kSparkles; i++) {
      // Six sparkles share the way in 36 parts, and each walks six of them before it starts over.
      // With i = 2 and frame 9 it is at 12 + 3 = 15 of 36. One ends just before the next one's
      // start, so the row seems to flow on.
      const int part = kSparkles * i + frame % kSparkles, whole = kSparkles * kSparkles;
      const SebEffect seb = i % 2 == 0 ? RESEFFECT_SEB_KIRAN_0 : RESEFFECT_SEB_KIRAN_1;
      MapEffects::DrawEffect(g, static_cast<float>(opening.X + from.X + way.X * part / whole),
                             static_cast<float>(opening.Y + from.Y + way.Y * part / whole), seb,
                             (i + frame) % Lib::GetSeb(seb).GetMaxFrame(),
                             MapEffects::Sound::Silent);
    }
  }
}

// From the foot of the bowl.
void DrawBowl(SubForm& form, Graphics& g) {
  const Table& table = form.GetWork<Table>();
  // Seen from the foot, the corner of the view is at -120, -112. At double size, with the foot at
  // 168, the table top reaches from -56 to 216 in height and still covers the whole view.
  Lib::DrawStretchedSeb(g, -kFoot.X, -kFoot.Y, RESWINDOW_SEB_TABLE_TOP, 0, kView.Width,
                        kView.Height);
  table.ramen->DrawPlane(g, 0, 0, table.bowl);
  DrawToppings(table, g);
  const Rect opening = data::Bowl::GetOpening();
  // A negative frame means that there is no sparkle. Laying down or placing a topping sets it to
  // 0, and MoveParts counts on from there.
  if (table.sparkleFrame >= 0) {
    MapEffects::DrawEffect(g, static_cast<float>(opening.X + table.sparkle.X),
                           static_cast<float>(opening.Y + table.sparkle.Y), RESEFFECT_SEB_STAR,
                           table.sparkleFrame);
  }
  if (const auto combo = table.show.GetCombo()) DrawBonds(table, g, *combo, form.loopCounter_);
}

void DrawView(SubForm& form, Graphics& g) {
  // Size and foot follow the same frame. At its end they are the kEnlarged and kLower that
  // ToScreen reckons with, so the arrows and the finger fit the picture.
  const int frame = form.GetWork<Table>().zoomFrame;
  const float scale = Graph::Easing(1.0f, float{kEnlarged}, float{Table::kZoomTime},
                                    static_cast<float>(frame), 100.0f);
  int x = kFoot.X, y = kFoot.Y + Graph::Easing(0, kLower, Table::kZoomTime, frame, 100);
  // Nothing below takes the clip and the matrix back; that is left to this object, which has to
  // live until the bowl is drawn.
  const Graphics::SavedState state(g);
  g.PushClipRect(kView.X, kView.Y, kView.Width, kView.Height);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(x, y);
  DrawBowl(form, g);
  g.EndLocalCoordination();
}

void DrawRoom(SubForm& form, Graphics& g) {
  // The rest can fall below zero, and is shown as 0 then.
  const int room = std::max(form.GetWork<Table>().ramen->GetToppingRestNum(), 0);
  const int y = 125, x = 3 + Lib::GetSprite(RESWINDOW_SEB_TOPPINGS_LEFT, 0).width;
  Lib::DrawSeb(g, 2, y, RESWINDOW_SEB_TOPPINGS_LEFT, 0);
  // A zero blinks, twelve frames on and twelve off; other numbers stand still.
  if (room > 0 || form.loopCounter_ / 12 % 2 == 0) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, room, x, y);
  }
  Lib::DrawSeb(g, x + 8 * Lib::GetNumWidth(room) + 3, y, RESWINDOW_SEB_TOPPINGS_LEFT, 1);
}

void DrawArrows(Graphics& g, const Rect& box, int frame) {
  // The arrows stand at the box for eight frames and two pixels away from it for the next eight:
  // frame 12 gives 2, frame 20 gives 0.
  const int way = frame / 8 % 2 * 2;
  const int x = box.X + box.Width / 2, y = box.Y + box.Height / 2;
  const Point places[] = {
      {x, box.Y - way}, {box.Right() + way, y}, {x, box.Bottom() + way}, {box.X - way, y}};
  // The index also picks the picture, so the places must keep their order: above, right, below,
  // left.
  for (int i = 0; i < static_cast<int>(std::size(places)); i++) {
    Lib::DrawSeb(g, places[i].X, places[i].Y, RESWINDOW_SEB_TOPPING_ARROW, i);
  }
}

// While it is held the finger may leave the bowl, and the window.
void AddBowlTouch(Graphics& g) {
  const bool isHeld = EnlargedBowl::IsHeld();
  TouchOption option;
  // Otherwise the area is just the view, and touches on the list below are left to the list.
  if (isHeld) option.Flag(TouchOption::FLAG_TOP_PRIORITY | TouchOption::FLAG_CANCEL_SCREEN_LIMIT);
  GameView::AddTouch(g, GameView::ID_TOPPING, isHeld ? Rect{-1000, -1000, 2000, 2000} : kView, 0,
                     option);
}

// The slot is the button's position in its row and also the number of frames by which it comes
// later. Buttons that don't turn the topping have no turn.
struct HandButton {
  int icon;
  KeyId key;
  std::optional<Topping::Turn> turn;
  int slot;
};
// The keys are the ones that ProHand and TurnHand ask for, so a change here needs one there too.
constexpr HandButton kHandButtons[] = {
    {Lib::SHORTCUT_TURN, KEYID_0, Topping::Turn::Quarter, 0},
    {Lib::SHORTCUT_MIRROR, KEYID_1, Topping::Turn::Sideways, 1},
    {Lib::SHORTCUT_FLIP, KEYID_2, Topping::Turn::UpsideDown, 2},
    {Lib::SHORTCUT_TAKE_OFF, KEYID_3, {}, 3},
    {Lib::SHORTCUT_DECIDE, KEYID_SELECT, {}, 0},
    {Lib::SHORTCUT_BACK, KEYID_SOFT2, {}, 1},
};

// They come in one after another, and make room while something is dragged.
void DrawHandButtons(SubForm& form, Graphics& g) {
  const Table& table = form.GetWork<Table>();
  for (const auto& [icon, key, turn, slot] : kHandButtons) {
    const int frame = std::clamp(table.buttonFrame - slot, 0, Table::kButtonTime);
    // A new topping has no index and can't be taken off, so it gets no such button.
    if (frame == 0 || (key == KEYID_3 && table.taken < 0)) continue;
    const bool isRight = key == KEYID_SELECT || key == KEYID_SOFT2;
    // The left row counts from the left edge and the right one from the right: slot 3 on the left
    // is at 106, while the two on the right are at 204 and 170.
    const int x = isRight ? 204 - 34 * slot : 4 + 34 * slot;
    const int y = Graph::Easing(-32, 1, Table::kButtonTime, frame, 100);
    // A turn that can't be made is pale and takes no touch. A button that is still sliding, or
    // leaving after the hand is empty, is just drawn. One that has arrived can be tapped.
    if (turn && !table.hand.CanTurn(*turn)) {
      Lib::SetAlpha(g, 96);
      Lib::DrawShortcutIcon(g, icon, x, y);
      Lib::ClearAlpha(g);
    } else if (frame < Table::kButtonTime || !table.HasHand()) {
      Lib::DrawShortcutIcon(g, icon, x, y);
    } else {
      form.AddTouchShortcut(g, icon, x, y, key, GameView::ID_EXT_BUTTON);
    }
  }
}

void DrawChooseButtons(SubForm& form, Graphics& g) {
  form.AddTouchShortcut(g, Lib::SHORTCUT_VALUES, 4, 1, KEYID_1);
  form.AddTouchShortcut(g, Lib::SHORTCUT_SKILLS, 38, 1, KEYID_3);
  // Shown under the same condition as ProChoose sets for KEY_4.
  if (IsFoodShopOpen()) form.AddTouchShortcut(g, Lib::SHORTCUT_FOOD_SHOP, 72, 1, KEYID_4);
}

// What the chosen topping would give.
void DrawBox(SubForm& form, Graphics& g) {
  const Table& table = form.GetWork<Table>();
  // The list may be empty, and then there is no topping to tell about.
  if (table.boxFrame == 0 || !table.offered.HasIndex(form.select_)) return;
  // Slides in from beyond the right edge at 240.
  const int x = Graph::Easing(240, 121, Table::kBoxTime, table.boxFrame, 100);
  const data::ToppingMaterial& topping = *table.offered[form.select_];
  Lib::SetAlpha(g, 224);
  DrawBlueBox(g, {x + 2, 3, 115, 131});
  Lib::ClearAlpha(g);
  Lib::DrawFitting(g, Language::LT(topping.name_), x + 59, 8, 84, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  // In a full bowl the topping would give nothing, so a message stands in place of the pages.
  if (table.ramen->GetToppingRestNum() < 1) {
    return Lib::DrawFitting(g, Language::LT(u"もうのりません"), x + 59, 62, 104,
                            Graphics::kTopCenter, COLOR_FONT_RED);
  }
  constexpr int kPages = Table::kBoxPages;
  // The arrows go round: adding kPages - 1 leads from page 0 to the last one without a negative
  // number. Unlike KEY_1 they never hide the box.
  form.DrawLRArrow(g, x + 8, 13, 102, FormToolbox::ArrowReach::Near,
                   GameView::Join(GameView::VALUE_PAGE, (form.page_ + kPages - 1) % kPages),
                   GameView::Join(GameView::VALUE_PAGE, (form.page_ + 1) % kPages));
  const ToppingChange gains{.gains = GetToppingValues(topping)};
  switch (form.page_) {
    case 0: return DrawToppingMainValues(g, {x + 6, 32}, gains);
    case 1: return DrawToppingParams(g, {x + 28, 30}, 25, gains);
    default: return DrawToppingSkills(g, {x + 8, 25}, {51, 17}, gains);
  }
}

void DrawOffered(SubForm& form, Graphics& g) {
  const Table& table = form.GetWork<Table>();
  if (table.offered.IsEmpty()) {
    g.DrawString(Language::LT(u"トッピングを所持していません"), 120, 188, Graphics::kCenter,
                 Graphics::WHITE);
    return;
  }
  const auto chosen = form.DrawList(
      g, kList, table.offered.Size(), TouchCommand::Hint::Hidden, [&](int entry, const Rect& cell) {
        const data::ToppingMaterial& topping = *table.offered[entry];
        topping.DrawBox(g, cell.X, cell.Y, entry == form.select_);
        // One that has run out is darkened, and bears the buy button when TakeOrBuy would open the
        // shop for it. The mark for new ones is drawn after the veil and stays bright.
        if (topping.GetNum() == 0) {
          Lib::FillAlpha(g, 0x000000, {cell.X, cell.Y, 46, 46}, 128, Lib::Veil::Needed);
          if (topping.IsOnSale()) {
            Lib::DrawSeb(g, cell.X + 3, cell.Y + 27, RESWINDOW_SEB_BUY_BUTTON);
          }
        }
        if (topping.new_ == Lib::YES) {
          Lib::DrawSeb(g, cell.X, cell.Y, RESCOM_SEB_NEW);
        }
      });
  form.DrawListBar(g, 0, 236, 240, table.offered.Size());
  // Drawn after the cells and the bar, so that neither covers the finger.
  DrawFinger(form, g, chosen, 8);
}

void DrawValues(SubForm& form, Graphics& g) {
  const Table& table = form.GetWork<Table>();
  const bool isShow = table.step == Step::Show;
  // The change below keeps the address of this recipe, so it has to live until the last values are
  // drawn.
  const RamenRecipe shown = table.show.GetShown(*table.ramen);
  ToppingChange change{.before = table.before, .rolled = table.show.GetRolled()};
  // A new topping isn't in the recipe yet, so its own values stand as the gains. In the other
  // steps the recipe is handed over, with gains just while the show runs.
  if (table.step == Step::Place) {
    change.gains = GetToppingValues(table.hand.GetMaterial());
  } else {
    change.ramen = &shown;
    if (isShow) change.gains = table.show.GetGains();
  }
  Lib::Fill(g, 0xFFFFFF, {0, 141, 240, 99});
  const bool isWhole = table.step == Step::WholeBowl;
  Lib::DrawFitting(g,
                   isWhole ? table.ramen->GetName() : Language::LT(table.hand.GetMaterial().name_),
                   56, 143, 102, Graphics::kTopCenter, COLOR_FONT_BLACK);
  using Show = ToppingShow;
  DrawToppingMainValues(g, {3, 157}, change);
  DrawToppingParams(g, Show::kParams, Show::kParamStep, change, &table.show.GetFlying());
  DrawToppingSkills(g, Show::kSkills, Show::kSkillCell, change, form.loopCounter_ / 12 % 2 == 0);
}

void DrawShow(SubForm& form, Graphics& g) {
  const ToppingShow& show = form.GetWork<Table>().show;
  show.Draw(g);
  // The tap is offered only while there is something to read, since ProShow lets the select key
  // count at no other time than when the show is told.
  if (!show.HasNews() || !show.IsTold()) return;
  GameView::AddTouch(GameView::ID_KEYCLICK);
  Lib::DrawSeb(g, 230, 128, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
}

}  // namespace

// The way back from ToScreen: an empty rectangle gives the corner of the opening on the stage.
// With that corner at 60, 40, a finger at 75, 61 on the stage is at 7, 10 in the opening, as
// halves are cut off.
Point EnlargedBowl::ToPlace(Point finger) {
  const Rect opening = ToScreen({});
  const Point way = finger - GetStageCorner() - Point{opening.X, opening.Y};
  return {way.X / kEnlarged, way.Y / kEnlarged};
}

bool EnlargedBowl::IsOver(Point finger) { return kView.Contains(finger - GetStageCorner()); }

bool EnlargedBowl::IsHeld() {
  return GameView::GetInstance().CheckFirstTouch(GameView::ID_TOPPING, 0);
}

void DrawEditTopping(SubForm& form, Graphics& g) {
  Table& table = form.GetWork<Table>();
  const bool isChoosing = table.step == Step::Choose;
  DrawStage(g);
  DrawView(form, g);
  DrawRoom(form, g);
  // The bowl takes touches while a topping can be chosen or is in hand. An open shop keeps them
  // from it during the choice.
  if ((isChoosing && !table.shop.IsOpen()) || table.HasHand()) AddBowlTouch(g);
  if (table.HasHand()) DrawArrows(g, ToScreen(table.hand.GetBBox(0, 0)), form.loopCounter_);
  DrawBox(form, g);
  DrawHandButtons(form, g);
  DrawStageShelf(g);
  if (isChoosing) {
    DrawChooseButtons(form, g);
    DrawOffered(form, g);
  } else {
    DrawValues(form, g);
  }
  if (table.step == Step::Show) DrawShow(form, g);
  if (table.shop.IsOpen()) table.shop.Draw(form, g);
}

}  // namespace brothwick
