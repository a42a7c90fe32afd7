/*
 * Draws the window for looking after a shop, with the picture of its rooms above and the contents
 * of the current step below. DrawStoreEdit draws the picture first and then chooses by
 * form.processStep_, as the code that handles the keys does. The overview also lays a box of
 * figures, warnings and shortcuts over the picture. Touch areas are added along with what is
 * drawn, and they carry the numbers that form.select_ uses. The shop is only read.
 */
#include "game/screens/shops/StoreEditDraw.h"

#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/StatusBar.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/shops/EquipChoice.h"
#include "game/screens/shops/InteriorChange.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using Button = EditedShop::Button;
constexpr int kPanel = ShopPicture::kSize.Height;  // where it begins below the picture

String CountOf(int count, int most) {
  return JString::ValueOf(count) + u"/" + JString::ValueOf(most);
}

void DrawBlueBack(Graphics& g, const Rect& area) {
  Lib::FillGradationRectV(g, area, 0x358CFB, 0x66B1FF, 2);
}

// The words are pictures in a sprite, so callers pass the number of a frame and not a text.
void DrawLabel(Graphics& g, int frame, Point place, const Rect& back) {
  Lib::Fill(g, 0xD9EEFF, back);
  Lib::DrawSeb(g, place.X, place.Y, RESWINDOW_SEB_STORE_INFO_FONT, frame);
}

// White, for a number at its right end.
void DrawValue(Graphics& g, StringView value, const Rect& area) {
  constexpr std::array kColors{0xCEDBE6, 0xFFFFFF};
  Lib::DrawBox(g, area, kColors);
  g.PushFont(g.GetFont().Resize(8));
  g.DrawString(value, area.Right() - 3, area.Y + 1, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  g.PopFont();
}

void DrawStaff(Graphics& g, const StoreInfo& shop) {
  // The order is that of the frames in the sprite, so the values must not be rearranged. DrawBooks
  // goes on in the same sprite at frame 5.
  enum Frame { kTitle, kService, kCooking, kBoiling, kSettingOut };
  const int cooks = CountClerks(shop, HumanClerk::MAIN_CATEGORY_COOKING);
  std::vector<std::pair<Frame, int>> rows = {
      {kService, CountClerks(shop, HumanClerk::MAIN_CATEGORY_SERVICE)}};
  // Shows cooks either as one number or split in two. Whoever does not boil counts as setting out:
  // of 5 cooks with 2 boiling, the rows show 2 and 3.
  if (shop.IsSubCategoryEnable()) {
    const auto boiling =
        static_cast<int>(std::ranges::count_if(shop.clerk_, [](const Ptr<HumanClerk>& clerk) {
          return clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING &&
                 clerk->cookCategory_ == HumanClerk::COOK_CATEGORY_BOIL;
        }));
    rows.insert(rows.end(), {{kBoiling, boiling}, {kSettingOut, cooks - boiling}});
  } else {
    rows.emplace_back(kCooking, cooks);
  }
  DrawBlueBack(g, {3, 3, 66, 50});
  DrawLabel(g, kTitle, {26, 6}, {4, 4, 64, 12});
  // Three rows are the most that fit. They begin at 18, 30 and 42, and the last ends at 52, just
  // inside the blue back that ends at 53.
  int y = 18;
  for (const auto& [frame, number] : rows) {
    DrawLabel(g, frame, {7, y}, {6, y, 42, 10});
    DrawValue(g, Language::LT(u"<0>人", JString::ValueOf(number)), {49, y, 19, 10});
    y += 12;
  }
}

void DrawBooks(Graphics& g, const StoreInfo::Books& books) {
  constexpr int kFirstLabel = 5;
  // In the order of the label frames 5, 6 and 7; a value moved here would stand under the wrong
  // label.
  const int64_t values[] = {books.income, books.costRamen, books.costClerk};
  DrawBlueBack(g, {3, 56, 66, 76});
  for (int i = 0; i < 3; i++) {
    const int y = 58 + 25 * i;
    DrawLabel(g, kFirstLabel + i, {6, y}, {6, y, 60, 12});
    DrawValue(g, Lib::Comma(values[i]) + u"G", {6, y + 13, 60, 10});
  }
}

// Takes 74 columns with its border line, which is where the free area for the picture begins in
// the overview.
void DrawInfoBox(Graphics& g, const StoreInfo& shop) {
  constexpr std::array kColors{0x6798DD, 0xB2DBFB};
  Lib::DrawBox(g, {0, 0, 73, kPanel}, kColors);
  Lib::Fill(g, 0x166CB5, {73, 0, 1, kPanel});
  DrawStaff(g, shop);
  DrawBooks(g, shop.monthly_);
}

// Over the picture, from there to its right edge.
void DrawLack(Graphics& g, const std::optional<ShopLack>& lack, Point corner) {
  if (!lack) return;
  constexpr std::array kColors{0xB3261E, 0xFFF6DD};
  // The width follows from the left edge, with 3 pixels kept free at the right: from 76 it is 240
  // - 76 - 3 = 161, and from 3 it is 234.
  const Rect area{corner.X, corner.Y, ShopPicture::kSize.Width - corner.X - 3, 18};
  Lib::DrawBox(g, area, kColors);
  Lib::DrawSeb(g, area.X + 1, area.Y + 1, RESWINDOW_SEB_CAUTION);
  // Centred in the space beside the caution sign, not in the whole box. For a box at 76 that is 76
  // + 19 + 141 / 2 = 165.
  Lib::DrawFitting(g, Lib::GetEraseTagStr(Explain(*lack)), area.X + 19 + (area.Width - 20) / 2,
                   area.Y + 3, area.Width - 24, Graphics::kTopCenter, 0xFFC81E14);
}

void DrawShortcuts(SubForm& form, Graphics& g) {
  // Shortcuts are neither drawn nor open to touch unless this form is the active one.
  if (!form.Active()) return;
  const Vector<EditedShop::Shortcut> shortcuts = EditedShop::GetShortcuts();
  // Five shortcuts have to move closer together. At 33 apart, they go from 206 down to 74, right
  // beside the info box; at 38 the fifth would be at 54 and cover it.
  const int step = shortcuts.Size() > 4 ? 33 : 38;
  int x = 206;
  for (const EditedShop::Shortcut& shortcut : shortcuts) {
    form.AddTouchShortcut(g, shortcut.icon, x, 102, shortcut.key);
    if (shortcut.isNew()) Lib::DrawSeb(g, x, 102, RESCOM_SEB_NEW);
    x -= step;
  }
}

// The chosen one moves.
void DrawIcon(SubForm& form, Graphics& g, Button button, Point corner) {
  Sprite icon = Lib::GetSprite(RESWINDOW_SEB_STORE_INFO_MENU, button);
  // The second picture of an icon lies directly to the right of the first in the sprite. The
  // chosen icon changes between them every 12 counts of the loop.
  if (form.select_ == button && form.loopCounter_ / 12 % 2 == 0) icon.u += icon.width;
  Lib::DrawSprite(g, corner.X + 26, corner.Y + 38, RESWINDOW_SEB_STORE_INFO_MENU, icon);
}

// Only appliances and interiors can be marked as new; staff and menu never are.
bool HasNew(Button button) {
  return (button == Button::kKitchen && HasNewEquip()) ||
         (button == Button::kInterior && HasNewInterior());
}

// The text of one button; the second line stays empty where one says enough.
struct Lines {
  String first, second;
};

Lines Describe(const StoreInfo& shop, Button button) {
  const data::StoreData& kind = shop.GetBaseModelData();
  switch (button) {
    case Button::kStaff: return {u"店員", CountOf(shop.clerk_.Size(), kind.clerkNum_)};
    case Button::kMeals:
      return {Language::LT(u"ﾗｰﾒﾝ") + u" " + CountOf(shop.menu_.Size(), kind.menuNum_),
              Language::LT(u"ｻｲﾄﾞ") + u" " + CountOf(shop.sideMenu_.Size(), kind.sideMenuNum_)};
    case Button::kKitchen: return {u"設備", {}};
    default: return {u"内装", {}};
  }
}

// How many ramen of each base there are.
void DrawSoups(Graphics& g, const StoreInfo& shop, Point place) {
  // One counter for each base up to PARAM_SALT. The access with at() throws if an index lies
  // beyond, where a plain one would write outside the array.
  std::array<int, PARAM_SALT + 1> counts{};
  for (const Ref<RamenRecipe>& ramen : shop.menu_) counts.at(ramen->soup_.GetFeatureIndex())++;
  g.PushFont(g.GetFont().Resize(8));
  for (int soup = 0; soup < static_cast<int>(counts.size()); soup++) {
    // Bases without a ramen take no space: the place moves on only after an icon has been drawn,
    // so the icons stand side by side.
    if (counts[soup] == 0) continue;
    Lib::DrawSeb(g, place.X, place.Y, RESWINDOW_SEB_SOUP_STATE_ICON, soup);
    g.DrawString(JString::ValueOf(counts[soup]), place.X + 10, place.Y + 3, Graphics::kTopLeft,
                 COLOR_FONT_BLACK);
    place.X += 15;
  }
  g.PopFont();
}

void DrawState(Graphics& g, const StoreInfo& shop, Button button, Point corner, bool isChosen) {
  const auto [first, second] = Describe(shop, button);
  const bool hasSoups = button == Button::kMeals && !shop.menu_.IsEmpty();
  // Room for two lines and the soups, for one line, or for two lines.
  const int height = hasSoups ? 35 : second.empty() ? 17 : 27;
  const int margin = hasSoups ? 1 : 2, step = hasSoups ? 11 : 12;
  // Without soups the box is centred on the middle of the button, 22 below its top: a height of 17
  // begins at 14, and one of 27 at 9. With soups it begins at 3.
  const Rect box{corner.X + 45, corner.Y + (hasSoups ? 3 : 22 - height / 2), 61, height};
  Lib::Fill(g, isChosen ? 0xFAB969 : 0x7FD6FD, {box.X + 1, box.Y + 1, box.Width, box.Height});
  Lib::Fill(g, isChosen ? 0xFFFFFC : 0xF9FFFF, box);
  const int color = isChosen ? 0xFFE73500 : 0xFF003B71;
  const int middle = box.X + box.Width / 2;
  constexpr int kSmall = 10;  // leaves room for the soups
  // Pushes a font in either case, so that the pop below always has its counterpart.
  g.PushFont(g.GetFont().Resize(hasSoups ? kSmall : g.GetFont().GetHeight()));
  Lib::DrawFitting(g, first, middle, box.Y + margin, 59, Graphics::kTopCenter, color);
  Lib::DrawFitting(g, second, middle, box.Y + margin + step, 59, Graphics::kTopCenter, color);
  g.PopFont();
  // The two small lines begin at 1 and 12 in the box and end by 22, so the soups at 35 - 11 = 24
  // stay clear of them.
  if (hasSoups) DrawSoups(g, shop, {box.X + 2, box.Bottom() - 11});
}

void DrawMark(Graphics& g, const StoreInfo& shop, Button button, Point corner) {
  // Both marks use the same corner, so a lack goes before something new.
  if (EditedShop::FindLack(shop, button)) {
    Lib::DrawSeb(g, corner.X, corner.Y, RESWINDOW_SEB_CAUTION);
  } else if (HasNew(button)) {
    Lib::DrawSeb(g, corner.X, corner.Y, RESCOM_SEB_NEW);
  }
}

// Fills column by column, as the buttons are numbered: 1 lies at 7, 191 and 2 at 122, 143.
// ProOverview counts on this when it moves sideways by two.
Rect GetArea(int button) { return {7 + 115 * (button / 2), 143 + 48 * (button % 2), 111, 45}; }

void DrawWood(Graphics& g) {
  Lib::Fill(g, 0x4B2D21, {0, kPanel, 240, 1});
  Lib::DrawSeb(g, 0, kPanel + 1, RESWINDOW_SEB_STORE_INFO_MENU_BACK);
}

void DrawOverview(SubForm& form, Graphics& g, const StoreInfo& shop) {
  DrawInfoBox(g, shop);
  DrawFamePlates(g, shop, {140, 2});
  DrawLack(g, FindLack(shop), {76, 51});
  DrawShortcuts(form, g);
  DrawWood(g);
  for (int i = 0; i < Button::kButtons; i++) {
    const Button button{i};
    const bool isChosen = i == form.select_;
    const Rect area = GetArea(i);
    const Point corner{area.X, area.Y};
    Lib::DrawSeb(g, corner.X, corner.Y, RESWINDOW_SEB_STORE_INFO_BUTTON, isChosen ? 1 : 0);
    DrawIcon(form, g, button, corner);
    DrawState(g, shop, button, corner, isChosen);
    DrawMark(g, shop, button, corner);
    // The value holds the number of the button, the same that the keys move in select_.
    form.AddTouch(g, area,
                  TouchCommand::Drug(GameView::VALUE_SELECT | i, TouchCommand::Hint::Hidden,
                                     TouchCommand::Reach::Exact));
  }
  const Rect chosen = GetArea(form.select_);
  DrawFinger(form, g, chosen.Right() - 9, chosen.Y + 22);
}

void DrawPlace(Graphics& g, const ShopChip::Equip& place, int number, Point corner, bool isChosen) {
  Lib::DrawSeb(g, corner.X, corner.Y, RESWINDOW_SEB_TOPPING_FRAME, isChosen ? 1 : 0);
  if (const auto model = place.GetModel()) {
    // Keeps a large appliance inside the frame of 46 by leaving a border of one pixel free. The
    // clip ends before the number is drawn, which lies over the appliance.
    g.PushClipRect(corner.X + 1, corner.Y + 1, 44, 44);
    model->DrawCenter(g, corner.X, corner.Y, 46, 46);
    g.PopClip();
  }
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, number, corner.X + 2, corner.Y + 2);
}

void DrawPlaces(SubForm& form, Graphics& g, const StoreInfo& shop) {
  constexpr Rect kList{0, 142, 240, 94};
  DrawStageShelf(g);
  // This also draws the places behind the commands. There select_ is the number of a command, so
  // no place may be shown as chosen, and finger, bar and warning are left out.
  const bool isOpen = form.processStep_ == EditedShop::kPlaces;
  const int count = shop.equipChips_.Size();
  const auto chosen =
      form.DrawList(g, kList, count, TouchCommand::Hint::Shown, [&](int entry, const Rect& cell) {
        // Places count from 0 in the code but from 1 for the player.
        DrawPlace(g, *shop.equipChips_[entry]->store_->equip_, entry + 1, {cell.X, cell.Y},
                  isOpen && entry == form.select_);
      });
  if (!isOpen) return;
  form.DrawListBar(g, 0, 236, 240, count);
  DrawFinger(form, g, chosen, 8);
  DrawLack(g, FindEquipLack(shop), {3, 3});
}

// What it does now stands below its button.
void DrawPart(SubForm& form, Graphics& g, const StoreInfo& shop, data::StorePatternPart part) {
  const bool isChosen = part == form.select_;
  // The same three columns as in MovePart: part 4 is in column 1 of row 1, at 86, 191.
  const Rect button{10 + 76 * (part % 3), 145 + 46 * (part / 3), 62, 26};
  const Rect effect{button.X, button.Bottom(), button.Width, 15};
  const TouchCommand touch =
      TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, part), TouchCommand::Hint::Hidden,
                         TouchCommand::Reach::Exact);
  // The shop keeps one number for each part, and that number is an index into the table of models.
  const data::StoreParts& model = *DataTables::GetInstance().storePartsList_[shop.pattern_[part]];
  Lib::Fill(g, 0xFFF6DD, effect);
  Lib::DrawFitting(g, model.GetEffectText(), effect.X + effect.Width / 2, effect.Y + 2, 58,
                   Graphics::kTopCenter, COLOR_FONT_BROWN);
  // Shares its touch with the button above, so a tap on either picks the part.
  form.AddTouch(g, effect, touch);
  DrawSelectBox(form, g, Language::LT(kInteriorNames[part]), button,
                isChosen ? ButtonState::Chosen : ButtonState::Ready, touch);
  if (!HasNewInterior(part)) return;
  Lib::DrawSeb(g, button.X - 4, button.Y - 4, RESCOM_SEB_NEW);  // beside its name
}

void DrawParts(SubForm& form, Graphics& g, const StoreInfo& shop) {
  DrawWood(g);
  for (int part = 0; part < data::ID_ALL; part++) {
    DrawPart(form, g, shop, static_cast<data::StorePatternPart>(part));
  }
}

void DrawCommands(SubForm& form, Graphics& g) {
  std::vector<Choice> choices;
  // The position of a name becomes the chosen number, so the names have to follow the order of
  // EditedShop::Command.
  for (const StringView name : EditedShop::kCommandNames) choices.push_back({Language::LT(name)});
  DrawSubCommandBox(form, g, u"設備", choices, form.select_, GameView::VALUE_SELECT);
}

// Tells the picture what select_ stands for in this step. In the overview and among the commands
// it names nothing in the rooms, so nothing is stressed there.
ShopPicture::Focus GetFocus(const SubForm& form) {
  switch (form.processStep_) {
    case EditedShop::kPlaces: return {.place = form.select_};
    case EditedShop::kParts: return {.part = static_cast<data::StorePatternPart>(form.select_)};
    default: return {};
  }
}

}  // namespace

void DrawStoreEdit(SubForm& form, Graphics& g) {
  const EditedShop& work = form.GetWork<EditedShop>();
  // Restores the graphics at the end, including the origin that is moved for the status bar below.
  const Graphics::SavedState state(g);
  DrawStage(g);
  // Drawn before the rest, because the info box, the warnings and the shortcuts lie over it.
  work.picture.Draw(g, GetFocus(form), form.loopCounter_);
  work.picture.AddTouch(g);
  switch (form.processStep_) {
    case EditedShop::kOverview: DrawOverview(form, g, *work.shop); break;
    case EditedShop::kParts: DrawParts(form, g, *work.shop); break;
    default: DrawPlaces(form, g, *work.shop);
  }
  // Drawn after the places so that it lies over them, and only while no other window is in front.
  if (form.processStep_ == EditedShop::kCommands && form.Active()) DrawCommands(form, g);
  if (form.Active()) return;
  g.SetOrigin(0, 0);
  StatusBar::UpdateOffscreenTopBar(g);
  StatusBar::DrawGamePoint(g);
}

}  // namespace brothwick
