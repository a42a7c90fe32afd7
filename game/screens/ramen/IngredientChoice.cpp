/*
 * Lets the player pair one soup with one kind of noodles and shows what the pair yields. The
 * constructor gathers packets and own recipes into two lists, and each choice is just an index
 * into its list, which Turn, Take and Choose change. The getters derive recipes, cost and match
 * from these indices on each call, so nothing has to be refreshed after a change. Draw lays out
 * both cards, the match box and the start button; given a reveal frame, it plays the result's
 * appearance and accepts no choice meanwhile.
 */
#include "game/screens/ramen/IngredientChoice.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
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
#include "game/forms/StatusBar.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/ramen/RecipeChoice.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

// It lies outside the class, so the view that the player picked last holds for the next window
// too.
bool isDetailed = false;

// Packets come first and own recipes after them, an order that FindFresh relies on. Each packet is
// opened into a new recipe on every call, whereas own recipes are the very objects from the book.
template <class Recipe, class Packets>
Vector<Ref<Recipe>> ListAll(const Packets& packets, const Vector<Ref<Recipe>>& book) {
  Vector<Ref<Recipe>> all;
  for (const auto& packet : packets) {
    if (packet->IsAvailable()) all.AddElement(MakeRef<Recipe>(Recipe::Open(*packet)));
  }
  for (const Ref<Recipe>& own : book) all.AddElement(own);
  return all;
}

// All packets of a kind are the same.
template <class Recipe>
int Find(const Vector<Ref<Recipe>>& list, const Ref<Recipe>& wanted) {
  // Own recipes are found by identity. A packet's recipe may come from another list and thus be
  // another object, so its model decides. Null or a recipe that isn't listed leads to the first
  // entry.
  const auto found = std::ranges::find_if(list, [&](const Ref<Recipe>& recipe) {
    return recipe == wanted ||
           (wanted && !wanted->IsOriginal() && recipe->modelID_ == wanted->modelID_);
  });
  return found == list.end() ? 0 : static_cast<int>(found - list.begin());
}

template <class List>
bool IsAnyNew(const List& list) {
  return std::ranges::any_of(list,
                             [](const auto& recipe) { return recipe->GetNewMark() == Lib::YES; });
}

// What the player has made since he was here last is at hand, else the latest packet that he hasn't
// seen. Otherwise he begins with the first one.
template <class Recipe>
int FindFresh(const Vector<Ref<Recipe>>& list) {
  // An empty list gives -1 here, which skips both searches and returns 0. With a seen own recipe
  // at the end and new packets at 0 and 1, the result is 1. An own recipe that is new but not the
  // last isn't picked.
  const int last = list.Size() - 1;
  const auto isNew = [&](int i) { return list[i]->GetNewMark() == Lib::YES; };
  if (last >= 0 && list[last]->IsOriginal() && isNew(last)) return last;
  for (int i = last; i >= 0; i--) {
    if (!list[i]->IsOriginal() && isNew(i)) return i;
  }
  return 0;
}

// Draw places its touch area with this too, so picture and touch stay together when the row
// changes.
Rect GetResultBox(int matchRow) { return {197, matchRow + 6, 29, 29}; }

}  // namespace

// Where one of the two is shown, from its upper left corner.
struct IngredientChoice::Card {
  // With a width of 111, this leaves 5 between the cards.
  static constexpr int kWidth = 111, kSpace = 116;  // to the next one
  static constexpr Rect kPicture{18, 35, 73, 50};

  Focus focus;
  int x, y;
  bool isOpen;
  StringView listName;
  int chosen, count;

  Rect GetPicture() const {
    return {x + kPicture.X, y + kPicture.Y, kPicture.Width, kPicture.Height};
  }
  void DrawFrame(SubForm& form, Graphics& g, StringView name, bool hasNew) const;
  void DrawMarks(SubForm& form, Graphics& g, RecipeKind kind, bool isOriginal,
                 Lib::Flag& newMark) const;
};

// FindFresh reads the finished lists, so they must be declared before the two indices: members are
// initialized in the order of their declaration.
IngredientChoice::IngredientChoice()
    : noodles_(ListAll(DataTables::GetInstance().instandNoodlesList_,
                       Player::GetInstance().noodlesRecipes_)),
      soups_(
          ListAll(DataTables::GetInstance().instantSoupList_, Player::GetInstance().soupRecipe_)),
      chosenNoodles_(FindFresh(noodles_)),
      chosenSoup_(FindFresh(soups_)) {}

// Null leaves that choice as it is, so one of the two can be set alone.
void IngredientChoice::Choose(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup) {
  if (noodles) chosenNoodles_ = Find(noodles_, noodles);
  if (soup) chosenSoup_ = Find(soups_, soup);
}

// An index of 0 is also what an empty list has, so the list must be checked before it is used.
Ref<NoodlesRecipe> IngredientChoice::GetNoodles() const {
  return noodles_.IsEmpty() ? nullptr : noodles_[chosenNoodles_];
}
Ref<SoupRecipe> IngredientChoice::GetSoup() const {
  return soups_.IsEmpty() ? nullptr : soups_[chosenSoup_];
}

// 0 stands for an incomplete pair, and Draw then shows no price on its button.
int64_t IngredientChoice::GetCost() const {
  return IsReady() ? RamenAssembly::GetCost(*GetNoodles(), *GetSoup()) : 0;
}

// Both recipes are used without a check, so callers must make sure first that there is one of
// each.
std::optional<int> IngredientChoice::GetMatch() const {
  return Player::GetInstance().CheckCompati(GetNoodles()->params_, GetSoup()->GetFeatureIndex());
}

bool IngredientChoice::HasNew(Focus list) const {
  return list == kSoup ? IsAnyNew(soups_) : IsAnyNew(noodles_);
}

// The keys change the index directly. With the focus on the start button, neither line applies.
void IngredientChoice::Turn(int focus) {
  if (focus == kSoup) SubForm::MoveByKeys(chosenSoup_, soups_.Size(), KEY_LEFT, KEY_RIGHT);
  if (focus == kNoodles) SubForm::MoveByKeys(chosenNoodles_, noodles_.Size(), KEY_LEFT, KEY_RIGHT);
}

// Each list also gets the chosen partner from the other side, hence both must exist. It shows the
// entries in the order of this object's list, so a row picked there can go to Take.
Ref<SubForm> IngredientChoice::OpenList(int focus) const {
  if (!IsReady()) return nullptr;
  return focus == kSoup ? MakeSoupChoice(soups_, chosenSoup_, *GetNoodles())
                        : MakeNoodlesChoice(noodles_, chosenNoodles_, *GetSoup());
}

// The row isn't checked against the list, and any focus other than the soup's means the noodles.
void IngredientChoice::Take(int focus, int row) {
  (focus == kSoup ? chosenSoup_ : chosenNoodles_) = row;
}

void IngredientChoice::ToggleDetails() { isDetailed = !isDetailed; }

// What is chosen is yellow; its arrows go through all that there is.
void IngredientChoice::Card::DrawFrame(SubForm& form, Graphics& g, StringView name,
                                       bool hasNew) const {
  // The details need 57 more pixels, and Draw moves the match box down to make room for them.
  const Rect frame{x, y + 15, kWidth, isDetailed ? 128 : 71};
  const bool isChosen = form.select_ == focus;
  Lib::DrawBox(g, frame, std::array{0x129871, 0x237559, 0xE7FBED});
  Lib::FillGradationRectV(g, Lib::Inset(frame, 3), isChosen ? 0xFFEE3A : 0xCAFBD4,
                          isChosen ? 0xFFFEEA : 0xE7FBED, 1);
  // The rings grow outwards from the frame, as a negative inset enlarges it.
  for (int i = 1; isChosen && i <= 3; i++) {
    Lib::Outline(g, i % 2 == 1 ? 0xFF7503 : 0xFFA201, Lib::Inset(frame, -i));
  }
  String title(name);
  // The count starts at 1 for the player: index 1 of 5 is shown as 2/5. A single entry goes
  // without it.
  if (count > 1) {
    title += Language::Japanese() ? u"" : u" ";
    title += JString::ValueOf(chosen + 1) + u"/" + JString::ValueOf(count);
  }
  Lib::DrawFitting(g, title, x + kWidth / 2, y + 20, kWidth - 6, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  const int value = GameView::Join(GameView::VALUE_SELECT, focus);
  // The card that has the focus already needs no touch of its own to get it. The button below
  // keeps its command, as it stands for the list.
  if (isOpen && !isChosen) {
    form.AddTouch(g, frame, TouchCommand::Enter(value, TouchCommand::Hint::Hidden));
  }
  const Rect button{x + 6, y - 6, 99, 19};
  const ButtonState ready = isChosen ? ButtonState::Chosen : ButtonState::Ready;
  DrawSelectBox(form, g, Language::LT(listName), button, isOpen ? ready : ButtonState::Off,
                TouchCommand::Drug(value, TouchCommand::Hint::Hidden, TouchCommand::Reach::Exact));
  if (hasNew) Lib::DrawSeb(g, button.X, button.Y - 2, RESCOM_SEB_NEW);
}

void IngredientChoice::Card::DrawMarks(SubForm& form, Graphics& g, RecipeKind kind, bool isOriginal,
                                       Lib::Flag& newMark) const {
  const Rect picture = GetPicture();
  const bool isNew = newMark == Lib::YES;
  if (isOriginal) {
    // The icon moves down by 9 when the new mark needs the corner.
    DrawRecipeIcon(g, picture.X + 1, picture.Y + (isNew ? 10 : 1), kind, isOriginal);
  }
  form.DrawNew(g, newMark, picture.X + 1, picture.Y + 1);
  // The arrows appear only where the keys would work: on the card with the focus, with something
  // else to turn to.
  if (isOpen && form.select_ == focus && count > 1) {
    form.DrawLRArrow(g, x + 11, y + 59, 86, FormToolbox::ArrowReach::Near);
  }
}

void IngredientChoice::DrawSoup(SubForm& form, Graphics& g, const Card& card) const {
  const Ref<SoupRecipe> soup = GetSoup();
  // The frame is drawn even without a soup, so that its button and the layout remain.
  card.DrawFrame(form, g, soup ? Language::LT(soup->GetName()) : u"", HasNew(kSoup));
  if (!soup) return;
  const int feature = soup->GetFeatureIndex();
  DrawSoupPicture(g, card.GetPicture(), *soup);
  SoupRecipe::DrawFeatureBox(g, card.x + 18, card.y + 69, feature);
  card.DrawMarks(form, g, RecipeKind::Soup, soup->IsOriginal(), soup->GetNewMark());
  if (!isDetailed) return;
  Lib::Fill(g, 0xFFFFFF, {card.x + 5, card.y + 88, 101, 53});
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    // Four values to a column: index 5 goes to the second column and second row, 50 to the right
    // and 12 down. The division has to come before the multiplication, or the columns would drift
    // apart.
    const int x = card.x + 7 + i / 4 * 50, y = card.y + 91 + i % 4 * 12;
    // This goes under the icon and number, so it must be drawn first.
    if (i == feature) Lib::Fill(g, kChosenBack, {x - 1, y - 1, 50, 12});
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_STATE_ICON, i);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, soup->GetParam(static_cast<SoupParam>(i)), x + 46,
                      y + 1, {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

void IngredientChoice::DrawNoodles(SubForm& form, Graphics& g, const Card& card) const {
  const Ref<NoodlesRecipe> noodles = GetNoodles();
  card.DrawFrame(form, g, noodles ? Language::LT(noodles->GetName()) : u"", HasNew(kNoodles));
  if (!noodles) return;
  const NoodlesParams& params = noodles->params_;
  DrawNoodlesPicture(g, card.GetPicture(), params);
  DrawBoilTime(g, card.x + 11, card.y + 68, params);
  card.DrawMarks(form, g, RecipeKind::Noodles, noodles->IsOriginal(), noodles->GetNewMark());
  if (!isDetailed) return;
  Lib::Fill(g, 0xFFFFFF, {card.x + 5, card.y + 88, 101, 53});
  for (int i = 0; i < CELL_END; i++) {
    const int x = card.x + 7, y = card.y + 91 + 12 * i;
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_NOODLES_STATE_ICON, i);
    // The cells up to the texture hold numbers, and those after it hold words. A new cell has to
    // be placed on the right side of this border, and any after the water would be taken for the
    // shape.
    if (i <= CELL_TEXTURE) {
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2,
                        i == CELL_FLAVOR ? params.flavor : params.texture, x + 56, y + 1,
                        {.anchor = Graphics::ANCHOR_CENTER});
    } else {
      const String text = i == CELL_WATER ? GetWaterStr(params.waterRatio)
                                          : GetShapeStr(params.thickType, params.shapeType);
      Lib::DrawFitting(g, text, x + 57, y - 1, 78, Graphics::kTopCenter, COLOR_FONT_BLACK);
    }
  }
}

// The ten extra frames leave the result on view once the question effect has ended.
int IngredientChoice::GetRevealFrames() {
  return Lib::GetSeb(RESEFFECT_SEB_QUESTION).GetMaxFrame() + 10;
}

// What decides how well they go together, the result, and what a bowl of it sells for.
void IngredientChoice::DrawMatchBox(Graphics& g, int y, std::optional<int> reveal) const {
  // The box starts at 4 and is 228 wide, so its middle is at 118.
  constexpr int kX = 4, kWidth = 228, kMiddle = kX + kWidth / 2;
  DrawPaleBlueBox(g, {kX, y, kWidth, 57});
  Lib::DrawSeb(g, kMiddle, y - 4, RESWINDOW_SEB_COMPATI_TAB);
  // From here on both recipes are used directly, so an incomplete pair leaves the box empty.
  if (!IsReady()) return;
  const NoodlesParams& noodles = GetNoodles()->params_;
  SoupRecipe::DrawFeatureBox(g, kX + 14, y + 14, GetSoup()->GetFeatureIndex());
  Lib::DrawSeb(g, kX + 95, y + 18, RESWINDOW_SEB_FEATURE_PLUS);
  const String lines[] = {GetWaterStr(noodles.waterRatio),
                          GetShapeStr(noodles.thickType, noodles.shapeType)};
  for (int i = 0; i < 2; i++) {
    const int line = y + 8 + 14 * i;
    // The shape's icon is found by adding 1 to the water's, so the two must stay neighbours in
    // their enum.
    Lib::DrawSeb(g, kX + 109, line + 1, RESWINDOW_SEB_NOODLES_STATE_ICON, CELL_WATER + i);
    Lib::DrawFitting(g, lines[i], kX + 158, line, 64, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }

  const Rect result = GetResultBox(y);
  const Point middle{result.X + result.Width / 2, result.Y + result.Height / 2};
  Lib::DrawBox(g, result);
  const int half = Lib::GetSeb(RESEFFECT_SEB_QUESTION).GetMaxFrame() / 2;
  // The result comes out behind the question effect halfway through: an effect ending at frame 20
  // uncovers it from frame 10. Without a reveal it is there at once.
  if (!reveal || *reveal >= half) DrawMatch(g, middle, GetMatch());
  if (reveal) {
    MapEffects::DrawEffect(g, middle.X, middle.Y + 8, RESEFFECT_SEB_QUESTION, *reveal);
  }
  constexpr int kRise = 9, kHop = 16;
  // An empty optional compares as less than any number, so nothing rises outside a reveal. The
  // points hop during frames 9 to 24 and rest 4 above their base from frame 25 on.
  if (reveal >= kRise) {
    const int hop = *reveal < kRise + kHop ? Lib::Easing2(0, 15, kHop, *reveal - kRise, 100) : 4;
    Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, RamenAssembly::kNewMatchPoints, middle.X,
                    result.Y - 12 - hop);
  }
  // The bowl's price and cost are the plain sums of both ingredients.
  DrawPriceRow(g, kX + 13, y + 37, GetNoodles()->GetSalePrice() + GetSoup()->GetSalePrice(),
               GetNoodles()->GetCostPrice() + GetSoup()->GetCostPrice());
}

void IngredientChoice::Draw(SubForm& form, Graphics& g, std::optional<int> reveal) const {
  // The detailed view moves the origin, and this puts the old state back at the end.
  const Graphics::SavedState state(g);
  const bool isOpen = !reveal;
  // Each row pair leaves 5 between cards and match box: the short card ends at 26 + 15 + 71 = 112
  // before 117, the long one at 7 + 15 + 128 = 150 before 155. A change to a card's height must be
  // matched here.
  int row = 26, matchRow = 117;
  if (isDetailed) {
    constexpr Size kWindow{236, 240};
    const Point corner = GetStageCorner();
    SubForm::FillFullAlpha(g);
    g.SetOrigin(corner.X + 2, corner.Y);
    Lib::Fill(g, 0xA68932, {0, 0, kWindow.Width, kWindow.Height});
    Lib::DrawMoveBack(g, {1, 0, kWindow.Width - 2, kWindow.Height}, RESWINDOW_SEB_WNDBACK, 0);
    row = 7;
    matchRow = 155;
  } else {
    StatusBar::UpdateOffscreenTopBar(g);
    StatusBar::DrawGamePoint(g);
    form.DrawWindow(g, {236, 202}, {}, u"スープと麺を選びましょう");
  }
  DrawSoup(form, g, {kSoup, 4, row, isOpen, u"ｽｰﾌﾟ一覧", chosenSoup_, soups_.Size()});
  DrawNoodles(
      form, g,
      {kNoodles, 4 + Card::kSpace, row, isOpen, u"麺一覧", chosenNoodles_, noodles_.Size()});
  DrawMatchBox(g, matchRow, reveal);
  // The result box can be touched only while the match is open to discovery and no reveal runs; it
  // then acts as key 3.
  if (isOpen && IsMatchUnknown()) {
    form.AddTouch(
        g, GetResultBox(matchRow),
        TouchCommand::Click(KEYID_3, TouchCommand::Reach::Exact, TouchCommand::Hint::Hidden));
  }

  const int64_t cost = isOpen ? GetCost() : 0;  // else it has been paid
  // Too little money only turns the amount red. The button stays ready, so pressing it still sends
  // its command.
  const bool isTooMuch = cost > Player::GetInstance().GetMoney();
  const String text =
      cost == 0 ? Language::LT(u"製作開始")
                : Language::LT(isTooMuch ? u"<co=255,0,0><0></co>Ｇで製作開始" : u"<0>Ｇで製作開始",
                               Lib::Comma(cost));
  const ButtonState ready = form.select_ == kStart ? ButtonState::Chosen : ButtonState::Ready;
  // With the match box at 155 the button ends at 235, within the window's 240.
  DrawSelectBox(form, g, text, {20, matchRow + 61, 196, 19},
                isOpen && IsReady() ? ready : ButtonState::Off,
                TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, kStart),
                                   TouchCommand::Hint::Hidden, TouchCommand::Reach::Exact));
}

}  // namespace brothwick
