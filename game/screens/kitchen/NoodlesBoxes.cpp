/*
 * Draws the menu in which the player picks what goes into the noodles, and the rows with the
 * values of the dough. Both work from the Dough handed in and keep no state. The number of a
 * NoodlesChoice picks the text, the colours, the icon, the material type and the touch command, so
 * the enum and the tables must stay in step. In the value rows a change is shown in place of a
 * name.
 */
#include "game/screens/kitchen/NoodlesBoxes.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/screens/kitchen/RecipeBoxes.h"

namespace brothwick {
namespace {

using Material = data::NoodlesMaterial;

struct Choice {
  StringView explanation, label;
};
// Indexed by NoodlesChoice, so the entries follow the order of the enum.
constexpr std::array<Choice, CHOICE_END> kChoices = {{
    {u"麺の命である小麦を設定します。", Material::TYPE_LIST[Material::TYPE_WHEAT]},
    {u"かん水を設定します。風味やコシがアップする他に魂ﾎﾟｲﾝﾄが抽選で手に入るものもあるみたいです。",
     Material::TYPE_LIST[Material::TYPE_BRINE]},
    {u"スープとの相性を決める麺の形状や水分量を設定します。", u"形状/加水率"},
    {u"製麺を開始します。美味しい麺が出来上がるといいですね。", u"製麺"},
}};

String GetMaterialName(Ptr<const Material> material, StringView none) {
  // A material's name is used as it is; the word for none is translated here.
  return material ? material->name_ : Language::LT(none);
}

// What stands below the label.
String GetChosenText(const Dough& dough, NoodlesChoice choice) {
  switch (choice) {
    case CHOICE_WHEAT: return GetMaterialName(dough.wheat_, u"未設定");
    case CHOICE_BRINE: return GetMaterialName(dough.brine_, Material::NO_USE);
    case CHOICE_SETTINGS: return Language::LT(u"設定変更");
    default: return Language::LT(u"開始");
  }
}

struct MenuColors {
  int edge, lining, check1, check2, fill;
};
constexpr MenuColors kReady{0x6B271F, 0xFFF3B4, 0xFFE47E, 0xFFD665, 0xFFFFF3};
constexpr MenuColors kStart{0x6B271F, 0xFFF3B4, 0x8FEE63, 0xB2F9A6, 0xFFFFF3};
constexpr MenuColors kOff{0x0CB198, 0xB8CEFF, 0x86BAFF, 0x71ADFF, 0xF7F8FF};

const MenuColors& GetColors(const Dough& dough, NoodlesChoice choice) {
  // Settings and start look switched off until there is wheat, while brine may stay empty. The
  // test needs those two to come after the materials in the enum.
  if (choice >= CHOICE_SETTINGS && !dough.wheat_) return kOff;
  return choice == CHOICE_START ? kStart : kReady;
}

void DrawChoice(Graphics& g, const Rect& box, const Dough& dough, NoodlesChoice choice, int drift) {
  const MenuColors& colors = GetColors(dough, choice);
  const int middle = box.X + box.Width / 2;
  Lib::DrawBox(g, box, std::array{colors.edge, colors.lining});
  // The check pattern shifts by drift along both axes: 0 gives (-3, 4), 5 gives (-8, -1).
  const Point offset{-drift - 3, 4 - drift};
  // The start box is checked all over, with a plain band of 58 in the middle; the others have a
  // checked head of 15 and a plain field below.
  if (choice == CHOICE_START) {
    Lib::FillCheck(g, Lib::Inset(box, 2), colors.check1, colors.check2, offset);
    Lib::Fill(g, colors.fill, {middle - 29, box.Y + 2, 58, box.Height - 4});
  } else {
    Lib::FillCheck(g, {box.X + 2, box.Y + 2, box.Width - 4, 15}, colors.check1, colors.check2,
                   offset);
    Lib::Fill(g, colors.fill, {box.X + 2, box.Y + 17, box.Width - 4, box.Height - 19});
  }
  const auto drawIcon = [&](int x, int icon) {
    Lib::DrawSeb(g, x, box.Y + 2, RESWINDOW_SEB_NOODLES_TYPE_ICON, icon);
  };
  // Wheat and brine are 0 and 1, which are also the numbers of their icons.
  if (choice <= CHOICE_BRINE) drawIcon(box.X + 4, choice);
  if (choice == CHOICE_SETTINGS) {
    drawIcon(box.X + 4, 3);
    drawIcon(box.Right() - 18, 2);
  }
  Lib::DrawFitting(g, Language::LT(kChoices[choice].label), middle, box.Y + 4, 82,
                   Graphics::kTopCenter, COLOR_FONT_BROWN);
  Lib::DrawFitting(g, GetChosenText(dough, choice), middle, box.Y + 19,
                   choice == CHOICE_START ? 54 : box.Width - 8, Graphics::kTopCenter,
                   COLOR_FONT_BROWN);
}

// How often the machine hits, and by how much it changes the noodles then.
struct Strip {
  int x, icon;
  Point label;  // from its corner, as all that follows
  int field, fieldWidth;
};
constexpr Strip kHitRate{4, 0, {18, 6}, 55, 57}, kSpread{123, 1, {1, -1}, 34, 76};

// Gives the middle of the white field. As in the cells below, a change takes the place of the name.
Point DrawStrip(Graphics& g, const Strip& strip, int change) {
  constexpr int kY = 177;
  const int x = strip.x, field = x + strip.field;
  Lib::DrawWide(g, x, kY, RESWINDOW_SEB_N_COOK_BONUS_BACK_00, 113);
  Lib::DrawWide(g, field, kY + 3, RESWINDOW_SEB_N_COOK_BONUS_BACK_01, strip.fieldWidth);
  if (change == 0) {
    Lib::DrawSeb(g, x + strip.label.X, kY + strip.label.Y, RESWINDOW_SEB_N_COOK_BONUS_FONT,
                 strip.icon);
  } else {
    DrawChange(g, {x + strip.field / 2 + 1, kY + 13}, change);
  }
  // For the hit rate the field starts at 4 + 55 = 59 and half of 57 is 28, so the middle is (87,
  // 185).
  return {field + strip.fieldWidth / 2, kY + 8};
}

void DrawHitRate(Graphics& g, int value, int change) {
  const Point middle = DrawStrip(g, kHitRate, change);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BIG, value, middle.X - 4, middle.Y,
                    {.anchor = Graphics::ANCHOR_CENTER});
  Lib::DrawSeb(g, middle.X + 12, middle.Y, RESWINDOW_SEB_PERCENT);
}

void DrawSpread(Graphics& g, int value, int change) {
  const Point middle = DrawStrip(g, kSpread, change);
  // One value gives both ends: 12 reads as -12 to +12.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BIG_RED, -value, middle.X - 21, middle.Y,
                    {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
  Lib::DrawSeb(g, middle.X - 3, middle.Y + 3, RESWINDOW_SEB_N_COOK_KARA);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BIG, value, middle.X + 20, middle.Y,
                    {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
}

}  // namespace

StringView GetExplanation(NoodlesChoice choice) { return kChoices[choice].explanation; }

bool HasNewMaterials(Material::Type type) {
  return std::ranges::any_of(Dough::FindMaterials(type), [](Ptr<const Material> material) {
    // Null entries in the list count as not new.
    return material && material->new_ == Lib::YES;
  });
}

void DrawNoodlesMenu(SubForm& form, Graphics& g, const Dough& dough,
                     std::optional<NoodlesChoice> focus) {
  // Four boxes of 35, from 29 in steps of 36, end at 172, just above the rows of values that start
  // at 173.
  constexpr int kX = 117, kY = 29, kStep = 36;
  for (int i = 0; i < CHOICE_END; i++) {
    const auto choice = static_cast<NoodlesChoice>(i);
    const bool isFocused = focus == choice;
    const Rect box{isFocused ? kX - 7 : kX, kY + kStep * i, 122, 35};
    DrawChoice(g, box, dough, choice, isFocused ? form.loopCounter_ / 2 : 0);
    // The cast needs wheat and brine to have the same numbers in both enums.
    if (i <= CHOICE_BRINE && HasNewMaterials(static_cast<Material::Type>(i))) {
      Lib::DrawSeb(g, box.X + 3, box.Y, RESCOM_SEB_NEW);
    }
    // Without a focus the menu is there to be looked at: it takes no touches and shows no finger.
    if (focus) {
      form.AddTouch(
          g, box,
          TouchCommand::Drug(GameView::Join(kNoodlesChoice, i), TouchCommand::Hint::Hidden));
    }
    if (isFocused) {
      Lib::DrawSeb(g, box.X, box.Y + 16, RESCOM_SEB_FINGER_R, form.GetFrame());
    }
  }
}

void DrawDoughValues(Graphics& g, const Dough& shown, const Dough& chosen, int kneaded) {
  constexpr int kStep = 58, kY = 206;
  Lib::DrawSeb(g, 0, 173, RESWINDOW_SEB_SOUP_LINE_BACK);
  Lib::DrawSeb(g, 0, 204, RESWINDOW_SEB_WOOD_BACK);
  const Dough::Values values = shown.GetValues(kneaded), before = chosen.GetValues();
  // Kneading goes into the shown side alone, so its effect counts as a change too: 30 shown
  // against 25 chosen gives 5.
  const auto getChange = [&](int param) { return values[param] - before[param]; };
  DrawHitRate(g, values[Material::PARAM_STABILITY], getChange(Material::PARAM_STABILITY));
  DrawSpread(g, values[Material::PARAM_WIDTH], getChange(Material::PARAM_WIDTH));
  const NoodlesParams params = shown.GetParams(kneaded);
  for (int i = 0; i < CELL_END; i++) {
    const Rect cell{kStep * i + 1, kY, i == CELL_SHAPE ? 63 : 55, 31};
    // Cells up to texture share their numbers with the material's params, so i picks the change;
    // the later ones show none.
    const int change = i <= CELL_TEXTURE ? getChange(i) : 0;
    DrawNoodlesCell(g, cell, static_cast<NoodlesCell>(i), params, change);
  }
}

}  // namespace brothwick
