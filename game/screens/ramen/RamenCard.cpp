/*
 * Draws one ramen at large from the entry, the bowl and the optional hook for changed values that
 * a RamenCard brings along. The full card starts with the heading, which other pages can also draw
 * alone, and goes on with the picture, the box of values, the features and the parameters. All
 * places are fixed, so the window has to leave that area free. This code keeps nothing between
 * calls: the steam and the turns of the warning follow form.loopCounter_.
 */
#include "game/screens/ramen/RamenCard.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Bowl.h"
#include "game/data/Customer.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenValues.h"

namespace brothwick {
namespace {

constexpr Rect kPicture{7, 39, 111, 106};
constexpr int kValuesX = 120, kFeaturesY = 113, kParamsY = 147;

RamenValues GetValues(const RamenCard& card) {
  return {.ramen = card.entry.ramen, .rivals = Rivals::Felt, .drawChange = card.drawChange};
}

void DrawPicture(SubForm& form, Graphics& g, const RamenCard& card) {
  const RamenRecipe& ramen = *card.entry.ramen;
  const int middle = kPicture.X + kPicture.Width / 2;
  Lib::Outline(g, 0x7D3F29, kPicture);
  const Rect inside = Lib::Inset(kPicture, 1);
  // The clip lies one pixel inside the outline, so that table, bowl and steam cannot paint over
  // it. It has to be popped before the boiling time and all later parts are drawn.
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  Lib::DrawStretchedSeb(g, 0, kPicture.Y, RESWINDOW_SEB_TABLE_TOP, 0, {}, kPicture.Height);
  ramen.Draw(g, middle, kPicture.Bottom() - 12, &card.bowl);
  const int length = Lib::GetSeb(RESEFFECT_SEB_STEAM).GetMaxFrame();
  // Three clouds, 21 apart, each a third of the animation ahead of the one to its left. As -1 % 2
  // is -1 in C++, they stand at heights 73, 69 and 65 from left to right.
  for (int i = -1; i <= 1; i++) {
    MapEffects::DrawEffect(g, middle + 21 * i, kPicture.Y + 30 - i % 2 * 4, RESEFFECT_SEB_STEAM,
                           (form.loopCounter_ + (i + 1) * length / 3) % length,
                           MapEffects::Sound::Silent);
  }
  g.PopClip();
  DrawBoilTime(g, middle - 43, kPicture.Bottom() - 18, ramen.noodles_.params_);
}

// Its soup and its noodles, or a warning in their place.
void DrawFeatures(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  constexpr int kX = kValuesX + 2;
  const int loss = GetMost([&](RamenParam param) { return ramen.GetRivalEffectParam(param); });
  if (loss > 0 && IsMarksTurn(form)) {
    constexpr Size kRoom{82, 31};  // arrows may stand beside it
    return TextLayout::Draw(g, Language::LT(u"ﾗｲﾊﾞﾙ店のせいで最大<0>％減", loss), kX, kFeaturesY,
                            kRoom.Width, kRoom.Height, 0xFFFF0000, 2, Graphics::kCenter);
  }
  const NoodlesParams& noodles = ramen.noodles_.params_;
  data::Customer::DrawSoupBox(g, kX, kFeaturesY, ramen.soup_.GetFeatureIndex());
  data::Customer::DrawNoodlesBox(g, kX, kFeaturesY + 16,
                                 GetShapeStr(noodles.thickType, noodles.shapeType));
}

// A long one takes two lines; one that is even longer runs.
void DrawName(SubForm& form, Graphics& g, StringView name) {
  constexpr Rect kRoom{32, 20, 107, 18};
  constexpr int kSmall = 9, kSmallest = 8;
  // Both tests multiply crosswise to stay in whole numbers. With a font 12 high, a width of up to
  // 142 fits on one line at size 9, since 142 * 9 <= 107 * 12. Up to 280 goes on two lines at size
  // 8, and anything wider runs.
  const int full = g.GetFont().GetHeight(), width = g.StringWidth(name);
  if (width * kSmall <= kRoom.Width * full) {
    return Lib::DrawFitting(g, name, kRoom.X, kRoom.Y + 2, kRoom.Width, Graphics::kTopLeft,
                            COLOR_FONT_BLACK);
  }
  const int twoLines = kRoom.Width * 7 / 4;  // words leave some of it blank
  if (width * kSmallest > twoLines * full) {
    return DrawRamenName(form, g, name, {kRoom.X, kRoom.Y + 2}, kRoom.Width);
  }
  g.PushFont(g.GetFont().Resize(kSmallest));
  TextLayout::Draw(g, name, kRoom.X, kRoom.Y, kRoom.Width, kRoom.Height, COLOR_FONT_BLACK, 1,
                   Graphics::kTopLeft);
  g.PopFont();
}

}  // namespace

void DrawRamenHeading(SubForm& form, Graphics& g, const RamenCard& card) {
  card.entry.DrawPlace(g, 9, 20);
  DrawName(form, g, card.entry.ramen->GetName());
  DrawRamenDifficulty(g, 142, 20, 84, GetValues(card));
}

void DrawRamenCard(SubForm& form, Graphics& g, const RamenCard& card) {
  const RamenRecipe& ramen = *card.entry.ramen;
  DrawRamenHeading(form, g, card);
  DrawPicture(form, g, card);
  DrawRamenValueBox(g, kValuesX, kPicture.Y, GetValues(card));
  DrawFeatures(form, g, ramen);
  // No rally is handed on, so its judges leave no marks on this card.
  DrawRamenParams(form, g, ramen, kParamsY, {card.drawChange});
}

}  // namespace brothwick
