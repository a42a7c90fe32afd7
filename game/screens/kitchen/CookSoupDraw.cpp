/*
 * Paints the soup window from what CookSoupWork holds, with processStep_ choosing what is shown
 * and work.frame how far it has come. DrawCookSoup sets the order from back to front: stage and
 * pot, grid, slots, values, then the material on its way, and near the end the panels that cover
 * the rest. GetSlot and GetShelfPlace give the shared positions, so that icons, marks, effects and
 * touch areas meet. Touch areas are registered along with the drawing. Several comparisons of
 * steps count on the order of the enum.
 */
#include "game/screens/kitchen/CookSoupDraw.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/SoupAffinity.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/kitchen/SceneChange.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/kitchen/SoupAccount.h"

namespace brothwick {
namespace {

using enum CookSoupWork::Step;
using Material = SoupPot::Material;

// The right part of the screen. The list bar stands at 236, just past its edge at 235, and the
// shelf begins where it ends, at 143.
constexpr Rect kGrid{115, 0, 120, 143};
constexpr int kShelf = 143, kWood = 173;
constexpr int kSlotStep = 29, kSlot = 22;
constexpr int kCurve = 4096;  // the end of one

// Null when select_ points at nothing, as with an empty list, so it has to be checked before use.
Ptr<const Material> GetChoice(const SubForm& form, const CookSoupWork& work) {
  return work.materials.HasIndex(form.select_) ? work.materials[form.select_] : nullptr;
}

// Place 2 starts at 7 + 2 * 29 = 65. The step leaves 7 pixels between slots for the arrow. With
// noodles the slots go up by 3 and end at 166, clear of the match line at 169.
Rect GetSlot(const CookSoupWork& work, int place) {
  return {7 + place * kSlotStep, work.task.noodles ? 144 : 147, kSlot, kSlot};
}

// ---- The materials to choose from

void DrawLevel(Graphics& g, int x, int y, const Material& material) {
  if (material.IsLvMax()) {
    Lib::DrawSeb(g, x + 1, y + 19, RESWINDOW_SEB_LEVEL_PLATE);
    Lib::DrawSeb(g, x + 13, y + 19, RESCOM_SEB_MAX);
    return;
  }
  DrawMaterialLevel(g, {x + 3, y + 17}, 34, material);
}

void DrawMaterial(Graphics& g, const Rect& cell, const Material& material) {
  const int x = cell.X, y = cell.Y;
  // Gives three looks: one in stock is shown in full, one that has run out is darkened but keeps
  // its level and name, and one that can be bought again has the button in their place.
  const bool isOut = material.GetNum() < 1, isOnSale = material.IsOnSale();
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_BOX);
  material.DrawNumIcon(g, x + 9, y + 3);
  if (!isOut || !isOnSale) {
    DrawLevel(g, x, y, material);
    constexpr int kNameSize = 9;
    g.PushFont(g.GetFont().Resize(kNameSize));
    Lib::DrawFitting(g, material.GetName(), x + 20, y + 32, 37, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
    g.PopFont();
  }
  if (!isOut) return;
  // The veil comes before the button, which would be darkened too otherwise.
  Lib::FillAlpha(g, 0x000000, cell, 128, Lib::Veil::Needed);
  if (isOnSale) Lib::DrawSeb(g, x, y + 29, RESWINDOW_SEB_BUY_BUTTON);
}

void DrawGrid(SubForm& form, Graphics& g, const CookSoupWork& work) {
  const auto drawEntry = [&](int entry, const Rect& cell) {
    data::SoupMaterial& material = *work.materials[entry];
    DrawMaterial(g, cell, material);
    form.DrawNew(g, material.new_, cell.X, cell.Y);
  };
  // What has run out can only be bought, which is a question of its own.
  const auto mark = [&](int entry) {
    return work.materials[entry]->GetNum() > 0 ? TouchCommand::Hint::Twice
                                               : TouchCommand::Hint::Hidden;
  };
  const int size = work.materials.Size();
  const auto chosen = form.DrawList(g, kGrid, size, mark, drawEntry);
  form.DrawListBar(g, 236, 0, kGrid.Height, size);
  // Once a material has been taken, the finger would point at a choice already made.
  if (form.processStep_ == kChoose && chosen) {
    DrawFinger(form, g, chosen->X, chosen->Y + chosen->Height / 2);
  }
}

// ---- What is in the pot

// What the chosen material is to one in the pot: never tried, a pair, or nothing to each other.
void DrawMark(Graphics& g, const Rect& slot, Material::Combo mark) {
  // COMBO_NO means not tried yet, not that the two don't match: it gets the question mark, held at
  // its first picture. Values other than these two leave the slot unmarked.
  if (mark == Material::COMBO_OK) {
    Lib::DrawSeb(g, slot.X, slot.Y, RESWINDOW_SEB_KNOWN_COMBO);
  } else if (mark == Material::COMBO_NO) {
    MapEffects::DrawEffect(g, slot.X + 11, slot.Y + 8, RESEFFECT_SEB_QUESTION, 0,
                           MapEffects::Sound::Silent);
  }
}

// The question mark turns over, and a pair brings soul points.
void DrawDiscovery(Graphics& g, const Rect& slot, bool isPair, int frame) {
  constexpr int kRise = 16;
  MapEffects::DrawEffect(g, slot.X + 11, slot.Y + 8, RESEFFECT_SEB_QUESTION, frame);
  // Before frame 9 a pair looks like any other answer, so it isn't given away early.
  if (!isPair || frame < kAnswerFrame) return;
  Lib::DrawSeb(g, slot.X, slot.Y, RESWINDOW_SEB_KNOWN_COMBO);
  // The points start at frame 9 and rise 18 pixels in 16 frames, which ends at 25, the kPairFrames
  // that Reveal waits for. After that min holds them at the top while later answers still turn.
  const int lift = Graph::Easing(0, 18, kRise, std::min(frame - kAnswerFrame, kRise), 100);
  Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, SoupPot::kPairPoints, slot.X + 11, slot.Y - lift);
}

// What is new about the last material isn't told before its turn has come.
void DrawRelation(const SubForm& form, Graphics& g, const CookSoupWork& work, int place) {
  const Rect slot = GetSlot(work, place);
  const Vector<SoupPot::Discovery>& discoveries = work.pot.GetAccount().discoveries;
  // From kLift to kBrew the account knows the discoveries already, yet their slots show only an
  // unturned question mark.
  const bool isTold = form.processStep_ == kChoose || form.processStep_ > kReveal;
  for (int i = 0; i < discoveries.Size() && !isTold; i++) {
    if (discoveries[i].partner != place) continue;
    // The second one, i = 1, waits until frame 6; before that max keeps it at its first picture.
    const int frame = form.processStep_ == kReveal ? work.frame - i * kNextAnswer : 0;
    return DrawDiscovery(g, slot, discoveries[i].isPair, std::max(frame, 0));
  }
  const Material& material = *work.pot.GetMaterials()[place];
  const Ptr<const Material> choice = GetChoice(form, work);
  // Discoveries have returned above. The rest get a mark only before the reveal, and a chosen
  // material that is in the pot already isn't compared with itself.
  if (form.processStep_ >= kReveal || !choice || choice == &material) return;
  DrawMark(g, slot, choice->combo_[material.id_]);
}

void DrawSlot(const SubForm& form, Graphics& g, const CookSoupWork& work, int place) {
  const Rect slot = GetSlot(work, place);
  const auto& materials = work.pot.GetMaterials();
  if (place >= materials.Size()) {
    Lib::DrawSeb(g, slot.X, slot.Y, RESWINDOW_SEB_SOUP_MATERIAL_BASE, 1);
    return;
  }
  materials[place]->DrawIcon(g, slot.X, slot.Y);
  DrawRelation(form, g, work, place);
  Lib::DrawSeb(g, slot.X + 6, slot.Y + 15, RESWINDOW_SEB_BOIL_STATE, work.pot.GetBoilType(place));
}

void DrawSlots(const SubForm& form, Graphics& g, const CookSoupWork& work) {
  const int count = work.pot.GetCapacity();
  Lib::DrawSeb(g, 0, kShelf, RESWINDOW_SEB_SOUP_LINE_BACK);
  for (int place = 0; place < count; place++) {
    const Rect slot = GetSlot(work, place);
    if (place < count - 1) Lib::DrawSeb(g, slot.Right(), slot.Y + 8, RESWINDOW_SEB_MINI_ARROW);
    DrawSlot(form, g, work, place);
  }
  // In a loop of their own, so that a later slot can't paint over the burst of an earlier one.
  for (const SoupPot::Boil& boil : work.pot.GetBoils()) {
    const Rect slot = GetSlot(work, boil.place);
    MapEffects::DrawEffect(g, slot.X + 11, slot.Y + 20, RESEFFECT_SEB_BURST,
                           work.pot.GetBoilFrame());
  }
}

// A finger on a material brings its account, over which it can go on to the next one.
void DrawHeldSlot(SubForm& form, Graphics& g, const CookSoupWork& work) {
  // Both loops name a slot by the same value: what the second registers is what the first looks
  // for.
  const auto getValue = [](int place) { return GameView::Join(GameView::VALUE_9, place); };
  const int count = work.pot.GetMaterials().Size();
  for (int place = 0; place < count; place++) {
    if (!GameView::GetInstance().CheckTouch(GameView::ID_ENTER, getValue(place))) continue;
    SubForm::FillFullAlpha(g);
    DrawSoupAccount(g, work.pot, place);
  }
  for (int place = 0; place < count; place++) {
    form.AddTouch(g, GetSlot(work, place), TouchCommand::Enter(getValue(place)));
  }
}

// ---- Pairs

// Sparkles crawl from a partner to the new material.
void DrawLink(Graphics& g, Point from, Point to, int pairs, int frame) {
  constexpr int kSparkles = 6;
  // More pairs make the sparkles faster and bigger: one pair gives a period of 6 frames and a
  // scale of 1.2, four give 4 and 1.8. From eight on the period stays at 2, so that the divisions
  // below don't meet a zero.
  const int period = std::max(kSparkles - pairs / 2, 2);
  const float scale = 1 + static_cast<float>(pairs) / 5;
  for (int i = 0; i < kSparkles; i++) {
    // A sparkle crosses a sixth of the way in one period and then jumps back to its start, which
    // the one behind it has just reached, so the row flows on. With i = 2 at frame 3 of 6 it is (2
    // + 0.5) / 6, about 0.42 of the way.
    const float way =
        (static_cast<float>(i) + static_cast<float>(frame % period) / period) / kSparkles;
    const SebEffect sparkle = i % 2 == 0 ? RESEFFECT_SEB_KIRAN_0 : RESEFFECT_SEB_KIRAN_1;
    Lib::DrawScaleSeb(g, from.X + (to.X - from.X) * way, from.Y + (to.Y - from.Y) * way, sparkle,
                      (i + frame) % Lib::GetSeb(sparkle).GetMaxFrame(), scale, scale);
  }
}

void DrawPairs(const SubForm& form, Graphics& g, const SoupPot& pot) {
  constexpr int kDelighted = 1;
  const Vector<SoupPot::Pair>& pairs = pot.GetAccount().pairs;
  const int shown = pot.GetPairsShown();
  // The last element is the new material, with which the pairs are made.
  const Point middle = BoilingPot::GetPlace(pot.GetMaterials().Size() - 1);
  for (int i = 0; i < shown; i++) {
    const Point partner = BoilingPot::GetPlace(pairs[i].partner);
    // Takes loopCounter_ because work.frame starts again between kSink and kBrew, which would make
    // the sparkles jump.
    DrawLink(g, partner, middle, shown, form.loopCounter_);
    // Only the partner of the newest pair hops, in time with its banner; the earlier ones stand
    // still.
    const int hop =
        i < shown - 1 ? 0 : Lib::Easing2(0, 10, SoupPot::bannerLength_, pot.GetBannerFrame(), 100);
    Lib::DrawSeb(g, partner.X, partner.Y - 8 - hop, RESCOM_SEB_FEELING, kDelighted);
  }
}

// The name is blue first, and redder from pair to pair. What the company hasn't tried yet is new.
void DrawBanner(Graphics& g, const SoupPot& pot, int number, int frame) {
  // Slides down from -20 to 4, and is in place 3 frames before bannerLength_.
  const int y = Graph::Easing(0, 24, SoupPot::bannerLength_ - 3, frame, 100) - 20;
  // number counts from 1, as the banner shows it.
  const SoupPot::Pair& pair = pot.GetAccount().pairs[number - 1];
  const auto& materials = pot.GetMaterials();
  const Material& partner = *materials[pair.partner];
  // Cuts the banner off where the grid begins, since it is painted later than the grid.
  g.PushClipRect(0, 0, kGrid.X, 36);
  Lib::DrawScaleSeb(g, 2, static_cast<float>(y), RESWINDOW_SEB_COMBO_BANNER, 0, 1, 1.5f);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_COMBO, number, 52, y + 2, {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, 56, y + 2, RESWINDOW_SEB_COMBO_FONT);
  // The first pair gives red 0 and blue 255, the eighth the reverse.
  const int red = Graph::Easing(0, 255, 7, number - 1, 100);
  Lib::DrawFitting(g, Language::LT(pair.affinity->name_), 58, y + 14, 104, Graphics::kTopCenter,
                   Graphics::GetColorOfRGB(red, 0, 255 - red));
  if (materials.LastElement()->combo_[partner.id_] == Material::COMBO_NO) {
    Lib::DrawSeb(g, 8, y + 3, RESCOM_SEB_NEW);
  }
  g.PopClip();
}

// Each slides over the one before. Until the next one begins, the last one stands.
void DrawBanners(Graphics& g, const SoupPot& pot) {
  const int number = pot.GetPairsShown(), frame = pot.GetBannerFrame();
  if (number > 1) DrawBanner(g, pot, number - 1, SoupPot::bannerLength_);
  // Frame 0 is taken as no slide under way and swapped for the full length. Drawn as 0, the banner
  // would be back at -20, where its slide begins.
  if (number > 0) DrawBanner(g, pot, number, frame > 0 ? frame : SoupPot::bannerLength_);
}

// ---- The way of a material into the pot

enum class Hand : int { Closed, Open };

// The value of Hand is the number of the picture, so its order has to follow the sprite's.
void DrawHand(Graphics& g, Point at, Hand hand) {
  Lib::DrawSeb(g, at.X, at.Y, RESCOM_SEB_HAND, static_cast<int>(hand));
}

// Where the chosen one stands, the middle of its upper edge.
Point GetShelfPlace(const SubForm& form) {
  const SlipList::Layout& layout = form.list_.GetLayout();
  const int width = kGrid.Width / layout.div;
  // With select_ 4 in three columns of 40 it is column 1, so x is 115 + 40 + 20 = 175, and row 1,
  // so y is 48 less the slide.
  return {kGrid.X + form.select_ % layout.div * width + width / 2,
          form.select_ / layout.div * layout.step - Truncate(form.list_.GetSlide())};
}

void DrawCarried(const SubForm& form, Graphics& g, const CookSoupWork& work) {
  constexpr std::array<std::pair<int, int>, 8> kSinking = {
      {{10, 3}, {15, 5}, {13, 3}, {9, 1}, {0, 0}, {-1, -2}, {-2, -3}, {0, 0}}};  // and its wet part
  // There is one in each of these steps, because TakeMaterial adds it before it starts them.
  const Material& material = *work.pot.GetMaterials().LastElement();
  const Point pot = BoilingPot::GetPlace(work.pot.GetMaterials().Size() - 1);
  const Point shelf = GetShelfPlace(form);
  const int x = shelf.X, y = shelf.Y, frame = work.frame;
  // The steps join up: the hand ends at y + 16 in kLift, rises by 20 in kHold to y - 4, where
  // kCarry starts, and comes to 50 above the pot's place, where kFall opens it. The material hangs
  // 20 below the hand, and starts to fall from there. Whoever moves one end has to move its
  // neighbour.
  switch (form.processStep_) {
    case kLift:
      return DrawHand(g,
                      Graph::Bezier({x - 20, y + 24}, {x - 2, y}, {x, y + 16},
                                    std::min(kCurve / 4 * frame, kCurve)),
                      frame > 2 ? Hand::Open : Hand::Closed);
    case kHold: {
      const int lift = Graph::Easing(0, 20, 4, frame, 80);
      material.DrawBig(g, x, y + 36 - lift);
      return DrawHand(g, {x, y + 16 - lift}, Hand::Closed);
    }
    case kCarry: {
      const Point from{x, y - 4}, to{pot.X, pot.Y - 50};
      const Point at =
          Graph::Bezier(from, {(from.X + to.X) / 2, 0}, to, std::min(kCurve / 6 * frame, kCurve));
      material.DrawBig(g, at.X, at.Y + 20);
      return DrawHand(g, at, Hand::Closed);
    }
    case kFall: {
      // Falls faster and faster: depth is 12 at frame 5 and 48 at frame 10, the last before kSink.
      // It meets the soup at 30, so 18 of it are wet by then.
      const int depth = 48 * frame * frame / 100;
      material.DrawInSoup(g, pot.X, pot.Y + depth - 30, std::max(depth - 30, 0));
      return DrawHand(g, {pot.X, pot.Y - 50}, Hand::Open);
    }
    case kSink: {
      // Each entry holds for two frames, so the eight last for the 16 that Drop gives kSink. The
      // first puts the material 25 below the pot's place with 28 wet, the last 15 below with 15
      // wet.
      const auto& [down, deeper] = kSinking.at(std::min(frame / 2, 7));
      return material.DrawInSoup(g, pot.X, pot.Y + down + 15, down + deeper + 15);
    }
    default: return;
  }
}

// ---- What came of it

// The base of the soup decides about it.
void DrawMatchLine(Graphics& g, const CookSoupWork& work, int base, int frame) {
  constexpr Rect kLine{10, 169, 220, 16};
  // The caller has to make sure of the noodles and the base, as both are used below without a
  // check.
  DrawSelectEffectFrame(g, Lib::Inset(work.values.GetCell(base), -1), frame);
  Lib::DrawBox(g, kLine, std::array{0xB63200, 0xFFFFFF});
  const String text =
      Language::LT(u"<0>と<1>スープの相性",
                   work.task.noodles->GetName() + u"\t" + work.pot.GetSoup().GetFeatureName());
  // The text gets 30 pixels less than the box, so that it doesn't run into the sign at the right
  // end.
  Lib::DrawFitting(g, text, kLine.X + 6, kLine.Y + 3, kLine.Width - 30, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  DrawMatch(g, {kLine.Right() - 12, kLine.Y + 8},
            Player::GetInstance().CheckCompati(work.task.noodles->params_, base));
}

void DrawCompletion(const SubForm& form, Graphics& g, const CookSoupWork& work) {
  constexpr int kX = 18, kY = 19;
  const int last = Lib::GetSeb(RESWINDOW_SEB_SOUP_COMPLETE).GetMaxFrame() - 1;
  // kUnroll lasts longer than its pictures take, so the quotient runs past the last one, and min
  // below holds it there.
  const int frame = form.processStep_ == kUnroll ? work.frame / kUnrollFrames : last;
  Lib::DrawSeb(g, kX, kY, RESWINDOW_SEB_SOUP_COMPLETE, std::min(frame, last));
  // Burst and title wait for kPresent, which starts their frame at zero again.
  if (form.processStep_ == kUnroll) return;
  MapEffects::DrawEffect(g, kX + 40, 78, RESEFFECT_SEB_BURST, work.frame);
  DrawCompleteTitle(g, kX + 40, kY - 2, work.frame);
}

void DrawButtons(SubForm& form, Graphics& g, const CookSoupWork& work) {
  ShowPace::DrawButton(form, g, 1, 96);
  if (form.processStep_ != kChoose) return;
  form.AddTouchShortcut(g, Lib::SHORTCUT_INFO, 85, 96, KEYID_3);
  // KEY_5 does nothing with an empty pot, so its button is left out as well.
  if (work.pot.GetMaterials().IsEmpty()) return;
  form.AddTouchShortcut(g, Lib::SHORTCUT_SOUP_COMBO, 1, 1, KEYID_5);
}

}  // namespace

void DrawCookSoup(SubForm& form, Graphics& g) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  const SoupPot& pot = work.pot;
  const bool isEmpty = pot.GetMaterials().IsEmpty(), isChoosing = form.processStep_ == kChoose;
  if (!isChoosing) GameView::AddTouch(GameView::ID_KEYCLICK);
  const Graphics::SavedState state(g);
  DrawStage(g);
  work.picture.Draw(g, pot, form.loopCounter_);
  // As long as the soup has no base, the feature box and the match line stay away.
  const std::optional<int> base = pot.GetSoup().FindBase();
  if (base) SoupRecipe::DrawFeatureBox(g, 21, 125, *base);
  // The links lie beneath the grid and the slots, while the banners, under the same condition,
  // come after them.
  if (pot.IsPairing()) DrawPairs(form, g, pot);
  if (form.processStep_ >= kUnroll) DrawCompletion(form, g, work);
  DrawGrid(form, g, work);
  DrawSlots(form, g, work);
  Lib::DrawSeb(g, 0, kWood, RESWINDOW_SEB_WOOD_BACK);
  // A choice is passed on only while there is one to make; in the steps after it the material is
  // in the pot already.
  work.values.DrawCells(g, pot, isChoosing ? GetChoice(form, work) : nullptr);
  if (work.task.noodles && base) DrawMatchLine(g, work, *base, form.loopCounter_);
  // After the grid, since the hand starts there and would be hidden beneath it.
  if (form.processStep_ >= kLift && form.processStep_ <= kSink) DrawCarried(form, g, work);
  if (pot.IsPairing()) DrawBanners(g, pot);
  if (isChoosing && !isEmpty) DrawSoupNote(g, pot);
  work.values.DrawPieces(g, pot);
  DrawButtons(form, g, work);
  // This late because it veils what lies under the account.
  if (isChoosing) DrawHeldSlot(form, g, work);
  if (work.panel.IsOpen()) work.panel.Draw(form, g);
  if (work.shop.IsOpen()) work.shop.Draw(form, g);
  DarkenStage(form, g);
}

}  // namespace brothwick
