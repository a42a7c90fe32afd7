/*
 * Draws the two windows that slide in over the noodle machine: a sideways list to pick flour or
 * brine from, and sliders for thickness, shape and water. OpenMaterialList puts the list on the
 * current choice, and DrawMaterialWindow then shows select_ in a header, a detail box and the
 * list. DrawSettingsWindow uses the parameters worked out from the dough for its upper half and
 * the raw settings for the sliders. The dough itself isn't changed here: the sliders register
 * their touch areas while they are drawn. A null material stands for using none.
 */
#include "game/screens/kitchen/NoodlesWindows.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using Material = data::NoodlesMaterial;

constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};

// Five of these steps make up the 225 pixels of kList, and a box of 40 leaves 5 between
// neighbours, so a new step has to fit OpenMaterialList and DrawMaterialWindow alike.
constexpr int kListStep = 45;

// Below its picture.
void DrawLevel(Graphics& g, const Rect& box, const Material& material) {
  const int x = box.X, foot = box.Bottom();
  // At the top level there is no next one to grow towards, so MAX replaces the number and the bar.
  if (material.IsLvMax()) {
    Lib::DrawSeb(g, x + 1, foot - 12, RESWINDOW_SEB_LV2);
    Lib::DrawSeb(g, x + 13, foot - 12, RESCOM_SEB_MAX);
    return;
  }
  DrawMaterialLevel(g, {x + 3, foot - 11}, box.Width - 6, material);
}

void DrawStock(Graphics& g, const Rect& box, int stock) {
  // The number ends 2 from the right edge and the sign stands before it, at 7 pixels a digit: a
  // stock of 12 takes 14, which puts the sign at box.Right() - 22.
  const int digits = 7 * Lib::GetNumWidth(stock);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE_2, stock, box.Right() - 2, box.Y + 2,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, box.Right() - 8 - digits, box.Y + 4, RESCOM_SEB_MUL);
}

enum class SoldOut { Shown, ToBuy };
void DrawMaterialBox(Graphics& g, const Rect& box, Material::Type type,
                     Ptr<const Material> material, SoldOut soldOut) {
  const bool isWheat = type == Material::TYPE_WHEAT;
  Lib::DrawBox(g, box, std::array{0xD98353, 0xFCFFFF});
  Lib::FillGradationRectV(g, Lib::Inset(box, 2), isWheat ? 0x95FAFE : 0xFFDA55,
                          isWheat ? 0xFAFFFF : 0xFBFEF2, 2);
  // Without a material the box gets the brine picture with a mark on it, and returns before stock
  // and level would be read through the null pointer.
  if (!material) {
    Lib::DrawCenterSeb(g, box, RESWINDOW_SEB_NOODLES_MATERIAL_BRINE, 0);
    Lib::DrawSeb(g, box.X + 8, box.Y + 8, RESCOM_SEB_CURSOR_NO);
    return;
  }
  material->DrawCenter(g, box.X, box.Y, box.Width, box.Height);
  if (soldOut == SoldOut::ToBuy && material->GetNum() == 0) {
    return Lib::DrawSeb(g, box.X, box.Bottom() - 19, RESWINDOW_SEB_BUY_BUTTON);
  }
  DrawStock(g, box, material->GetNum());
  DrawLevel(g, box, *material);
}

// select_ counts from 0 but is shown from 1: the third of eight reads 3/8.
void DrawMaterialHeader(SubForm& form, Graphics& g, Material::Type type, int count) {
  constexpr Rect kPlate{57, 5, 122, 19};
  Lib::DrawBox(g, kPlate, std::array{0x6B271F, 0xFFF3B4});
  Lib::FillCheck(g, Lib::Inset(kPlate, 2), 0xFFE47E, 0xF3CA60, {-3, 4});
  Lib::DrawSeb(g, kPlate.X + 4, kPlate.Y + 2, RESWINDOW_SEB_NOODLES_TYPE_ICON, type);
  Lib::DrawFitting(g,
                   Language::LT(Material::TYPE_LIST[type]) + u" " +
                       JString::ValueOf(form.select_ + 1) + u"/" + JString::ValueOf(count),
                   kPlate.X + 69, kPlate.Y + 4, 98, Graphics::kTopCenter, COLOR_FONT_BROWN);
  form.DrawLRArrow(g, kPlate.X - 7, kPlate.Y + 9, kPlate.Width + 14);
}

void DrawMaterialDetail(Graphics& g, Material::Type type, Ptr<const Material> material) {
  constexpr int kX = 11, kY = 27;
  Lib::DrawWide(g, kX, kY, RESWINDOW_SEB_NOODLES_DETAIL_BOX, 213);
  DrawMaterialBox(g, {kX + 8, kY + 9, 37, 37}, type, material, SoldOut::Shown);
  Lib::DrawFitting(g, material ? material->name_ : Language::LT(Material::NO_USE), kX + 127, kY + 5,
                   148, Graphics::kTopCenter, COLOR_FONT_BROWN);
  // Two values to a row: param 3 lands at x 140 and y 63. A null material still gets its cells,
  // with labels but no numbers.
  for (int param = 0; param < Material::PARAM_END; param++) {
    const Rect cell{kX + 53 + 76 * (param % 2), kY + 20 + 16 * (param / 2), 74, 15};
    DrawMaterialParam(g, cell, param, material);
  }
}

// Each slider stands between two buttons, behind its name.
struct Slider {
  StringView label;
  std::array<StringView, 2> ways;  // without words a minus and a plus
  int y, height;
};
// Indexed by Dough::Setting, as is kSettingValues, so both must follow the order of that enum. The
// rows stand 3 apart: 66 + 25 + 3 is 94, and 94 + 25 + 3 is 122.
constexpr std::array<Slider, Dough::SETTING_END> kSliders = {
    {{u"太さ", {u"細く", u"太く"}, 66, 25},
     {u"形状", {u"ｽﾄﾚｰﾄ", u"ｳｪｰﾌﾞ"}, 94, 25},
     {u"加水率", {}, 122, 43}}};
constexpr int kSliderX = 5, kSliderWidth = 226, kTab = 51, kWay = 41;

void DrawTab(Graphics& g, const Rect& tab, StringView label) {
  Lib::DrawBox(g, tab, std::array{0xA64805, 0xFFFFFF, 0xFFAE08});
  Lib::FillGradationRectV(g, Lib::Inset(tab, 3), 0xFFCC21, 0xFFF082, 2);
  Lib::DrawFitting(g, Language::LT(label), tab.X + tab.Width / 2, tab.Y + 7, tab.Width - 10,
                   Graphics::kTopCenter, COLOR_FONT_BROWN);
}

void DrawWay(Graphics& g, const Rect& button, const Slider& slider, int way, bool isHeld) {
  Lib::Outline(g, 0x75CCFF, button);
  Lib::FillGradationRectV(g, Lib::Inset(button, 1), isHeld ? 0x084273 : 0x1084E7,
                          isHeld ? 0x184B7E : 0x3096FD, 2);
  if (slider.ways[way].empty()) {
    return Lib::DrawCenterSeb(g, button, RESWINDOW_SEB_PLUS_MINUS, way);
  }
  Lib::DrawFitting(g, Language::LT(slider.ways[way]), button.X + button.Width / 2, button.Y + 7,
                   button.Width - 6, Graphics::kTopCenter, Graphics::WHITE);
}

// A mark for each step; the normal one stands out.
void DrawTrack(Graphics& g, const Rect& track, Dough::Range range, int normal, int value) {
  // The multiplication comes first so that the last step lands exactly on the end of the track.
  // With 69 pixels and steps 0 to 4, step 2 lies at 2 * 69 / 4 = 34. A range of a single step
  // would divide by zero without the max.
  const auto getX = [&](int step) {
    return track.X + (step - range.first) * track.Width / std::max(range.last - range.first, 1);
  };
  const int y = track.Y;
  // The order of drawing matters: the groove covers the middle of the marks, which stand out 4
  // above and below it, and the knob lies over both.
  for (int step = range.first; step <= range.last; step++) {
    const bool isNormal = step == normal;
    Lib::Fill(g, isNormal ? 0xFF7A00 : 0xB2B2B6, {getX(step), y - 6, isNormal ? 2 : 1, 12});
  }
  Lib::Fill(g, 0x777777, {track.X - 1, y - 2, track.Width + 3, 4});
  Lib::Fill(g, 0xDDDFE1, {track.X, y - 1, track.Width + 1, 2});
  const int knob = getX(value);
  Lib::DrawBox(g, {knob - 4, y - 8, 9, 16}, std::array{0x673B11, 0xFF7A00});
  Lib::FillGradationRectV(g, {knob - 2, y - 6, 5, 12}, 0xFFE21A, 0xFDA100, 2);
}

void DrawWaterScale(Graphics& g, const Rect& track, Dough::Range range, int value) {
  const auto draw = [&](int ratio, SebCommon seb, Point middle) {
    Lib::DrawNumImage(g, seb, ratio, middle.X - 4, middle.Y, kCentered);
    Lib::DrawSeb(g, middle.X + 5, middle.Y, seb, Lib::MARK_PERCENT);
  };
  draw(range.first, RESCOM_SEB_NUM_BLUE, {track.X + 4, track.Y - 23});
  draw(range.last, RESCOM_SEB_NUM_BLUE, {track.Right() - 8, track.Y - 23});
  draw(value, RESCOM_SEB_NUM_YELLOW_2, {kSliderX + kTab / 2, track.Y - 4});
}

void DrawSlider(SubForm& form, Graphics& g, Dough::Setting setting, int value) {
  const Slider& slider = kSliders[setting];
  const Dough::Range range = Dough::GetRanges()[setting];
  const Rect row{kSliderX, slider.y, kSliderWidth, slider.height};
  const bool isChosen = form.select_ == setting;
  // The three rows share the same two keys, so their touches carry this value too, which names the
  // row that is meant.
  const int chooseRow = GameView::Join(GameView::VALUE_SELECT, setting);
  DrawTab(g, {row.X, row.Y, kTab, row.Height}, slider.label);
  const Rect field{row.X + kTab + kWay, row.Y, row.Width - kTab - 2 * kWay, row.Height};
  Lib::DrawBox(g, field, std::array{0x012776, 0xB4E8FF, 0xFFFFFF});
  if (isChosen) Lib::DrawBox(g, Lib::Inset(field, 2), std::array{0xFFAE08, 0xFFF082, 0xFFFFFF});
  for (const int way : {0, 1}) {
    const KeyId key = way == 0 ? KEYID_LEFT : KEYID_RIGHT;
    const Rect button{way == 0 ? field.X - kWay : field.Right(), row.Y, kWay, row.Height};
    // As the key doesn't tell the rows apart, a press would darken the same button in the other
    // rows without the test for the chosen one.
    const bool isHeld =
        isChosen && GameView::GetInstance().CheckFirstTouch(GameView::ID_KEYPRESS, key);
    DrawWay(g, button, slider, way, isHeld);
    // A locked range keeps its buttons but gets no touch areas; further down it returns under a
    // veil before track and slider are made.
    if (range.IsLocked()) continue;
    GameView::AddTouch(g, GameView::ID_KEYPRESS, button, key,
                       TouchOption().Margin(0, 0, 0, 0).ExtendValues({chooseRow}));
  }
  if (range.IsLocked()) return Lib::FillAlpha(g, 0x000000, row, 128, Lib::Veil::Needed);
  constexpr int kInset = 12;
  // 93 - 2 * 12 leaves a track of 69. The slider's touch area gets the same inset, so that a touch
  // is measured along the track as it is drawn.
  const Rect track{field.X + kInset, row.Bottom() - 12, field.Width - 2 * kInset, 1};
  // A newly made Dough supplies the normal setting that the track marks.
  DrawTrack(g, track, range, Dough().settings_[setting], value);
  if (setting == Dough::SETTING_WATER) DrawWaterScale(g, track, range, value);
  GameView::AddTouch(
      g, GameView::ID_SLIDER, field, kSettingValues[setting],
      TouchOption({range.last - range.first, kInset}).Margin(0, 0, 0, 0).ExtendValues({chooseRow}));
}

// What is known of how they go with each soup.
void DrawMatches(Graphics& g, const NoodlesParams& noodles) {
  for (int soup = 0; soup < 4; soup++) {
    const Rect cell{102 + 60 * (soup % 2), 11 + 23 * (soup / 2), 58, 21};
    Lib::DrawBox(g, cell, std::array{0x8294A0, 0xFFFFFF});
    Lib::DrawSeb(g, cell.X + 4, cell.Y + 5, RESWINDOW_SEB_SOUP_STATE_ICON, soup);
    Lib::DrawSeb(g, cell.X + 14, cell.Y + 5, RESWINDOW_SEB_SOUP_STATE_FONT, soup);
    DrawMatch(g, {cell.Right() - 10, cell.Y + 10},
              Player::GetInstance().CheckCompati(noodles, soup));
  }
}

// All of their labels have the size of the smallest.
Font GetParamFont(Graphics& g, int width) {
  Font font = g.GetFont();
  for (const StringView label : Material::PARAM_LIST) {
    // Each label is measured in the font already reduced for those before it, so one pass finds a
    // size that fits them together.
    font = Lib::GetFittingFont(font, font.StringWidth(Language::LT(label)), width);
  }
  return font;
}

}  // namespace

void DrawMaterialParam(Graphics& g, const Rect& cell, int param, Ptr<const Material> material) {
  constexpr int kLabel = 38;
  Lib::Outline(g, 0xFF9E0F, cell);
  Lib::Fill(g, 0xFFBD21, {cell.X + 1, cell.Y + 1, kLabel - 1, cell.Height - 2});
  Lib::Fill(g, 0xFFFFFF, {cell.X + kLabel, cell.Y + 1, cell.Width - kLabel - 1, cell.Height - 2});
  // DrawFitting gets the same width that this font was chosen for, so the labels keep one size.
  // The font is popped before the return for a null material, or it would stay in force for the
  // caller.
  g.PushFont(GetParamFont(g, kLabel - 4));
  Lib::DrawFitting(g, Language::LT(Material::PARAM_LIST[param]), cell.X + kLabel / 2, cell.Y + 1,
                   kLabel - 4, Graphics::kTopCenter, COLOR_FONT_BROWN);
  g.PopFont();
  if (!material) return;
  const int value = material->GetParam(param), middle = cell.X + (kLabel + cell.Width) / 2;
  if (param == Material::PARAM_STABILITY) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, value, middle - 4, cell.Y + 3, kCentered);
    // Digits count as 8 wide, so 4 for each leads from the number's middle to its end: 85 ends 8
    // to the right of its middle, and the percent sign follows.
    const int end = middle - 4 + 4 * Lib::GetNumWidth(value);
    Lib::DrawSeb(g, end + 1, cell.Y + 3, RESCOM_SEB_NUM_BLUE, Lib::MARK_PERCENT);
  } else {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, value, middle, cell.Y + 3, kCentered);
  }
}

void OpenMaterialList(SubForm& form, const NoodlesMaterials& materials, int chosen) {
  form.list_.Reset({.visible = 5, .step = kListStep, .way = SlipList::Way::Right});
  // A negative index opens the list at its first entry. Follow comes after Reset, which has to set
  // the step and the visible count first.
  form.select_ = std::max(chosen, 0);
  form.list_.Follow(form.select_, materials.Size());
}

void DrawMaterialWindow(SubForm& form, Graphics& g, Material::Type type,
                        const NoodlesMaterials& materials) {
  constexpr Rect kList{6, 89, 225, 37};
  DrawColorBox(g, {0, 0, 236, 141}, form.loopCounter_);
  DrawMaterialHeader(form, g, type, materials.Size());
  if (materials.HasIndex(form.select_)) DrawMaterialDetail(g, type, materials[form.select_]);
  Lib::DrawBox(g, {4, 85, 228, 45}, std::array{0x394148, 0x777B80, 0x474D53});
  // What has run out can only be bought, which is a question of its own.
  const auto mark = [&](int entry) {
    // A null entry counts as there, since using none needs no stock.
    const bool isThere = !materials[entry] || materials[entry]->GetNum() > 0;
    return isThere ? TouchCommand::Hint::Shown : TouchCommand::Hint::Hidden;
  };
  const auto chosen =
      form.DrawList(g, kList, materials.Size(), mark, [&](int entry, const Rect& cell) {
        const Rect box{cell.X + 2, cell.Y, 40, cell.Height};
        const Ptr<Material> material = materials[entry];
        DrawMaterialBox(g, box, type, material, SoldOut::ToBuy);
        if (material) form.DrawNew(g, material->new_, box.X, box.Y);
      });
  // Drawn after the list so that neighbouring boxes don't cover the frame; the negative inset
  // makes it 2 larger on each side.
  if (chosen) DrawSelectEffectFrame(g, Lib::Inset(*chosen, -2), form.loopCounter_);
  form.DrawListBar(g, 4, 133, 228, materials.Size());
}

void DrawSettingsWindow(SubForm& form, Graphics& g, const Dough& dough) {
  const NoodlesParams params = dough.GetParams();
  DrawColorBox(g, {0, 0, 236, 172}, form.loopCounter_);
  Lib::DrawWide(g, 11, 5, RESWINDOW_SEB_NOODLES_DETAIL_BOX, 213);
  DrawNoodlesPicture(g, {16, 8, 80, 49}, params);
  // Comes after the picture because it lies over its foot: the picture ends at y 57 and this
  // begins at 44.
  DrawBoilTime(g, 13, 44, params);
  DrawMatches(g, params);
  for (int i = 0; i < Dough::SETTING_END; i++) {
    DrawSlider(form, g, static_cast<Dough::Setting>(i), dough.settings_[i]);
  }
}

}  // namespace brothwick
