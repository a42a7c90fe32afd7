/*
 * Shows the soup's values as a grid of cells and animates what lands on them. Follow adds the
 * pieces that the pot reports as landed to the Sum of their parameter and starts a flash. Step
 * ages sums and flashes and clears a sum when its time is up. DrawCells tells from the sums
 * whether to show running totals or the forecast for a material. DrawPieces is separate because
 * flashes and flying pieces lie over everything else.
 */
#include "game/screens/kitchen/SoupValues.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/BoilingPot.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kColumns = 4;
constexpr int kSymbol = 10;  // its side

int GetFlashFrames(bool isGain) {
  return Lib::GetSeb(isGain ? RESEFFECT_SEB_GET_EFFECT : RESEFFECT_SEB_PARAM_DOWN).GetMaxFrame();
}

}  // namespace

Rect SoupValues::GetCell(int param) const {
  const int column = param % kColumns, row = param / kColumns;
  // Param 5 is column 1, row 1: its cell starts at {63, 207} in Plain and at {63, 213} in
  // BelowLine.
  if (layout_ == Layout::Plain) return {6 + column * 57, 176 + row * 31, 57, 31};
  return {6 + column * 57, 186 + row * 27, 57, 27};
}

void SoupValues::Step(const SoupPot& pot) {
  constexpr int kSumFrames = 21;
  // The predicate also ages the flash, which works because erase_if applies it exactly once to
  // each element.
  std::erase_if(flashes_, [](Flash& f) { return ++f.frame >= GetFlashFrames(f.isGain); });
  for (Sum& sum : sums_) {
    // A frame of -1 stops the condition before the increment, so idle sums stay idle. While the
    // pot is pairing a sum outlives its 21 frames, so that later pieces still add to it.
    if (sum.frame >= 0 && ++sum.frame >= kSumFrames && !pot.IsPairing()) sum = {};
  }
}

void SoupValues::Follow(const SoupPot& pot) {
  for (const SoupPot::Piece& piece : pot.GetLanded()) Land(piece);
  if (std::ranges::any_of(pot.GetPieces(), [](const auto& piece) { return piece.frame == 1; })) {
    PlaySe(RESSND_SE_ICON_FLY);
  }
}

void SoupValues::Land(const SoupPot::Piece& piece) {
  Sum& sum = sums_[piece.param];
  sum.value += piece.amount;
  // Another piece has landed here since the sums last aged, so flash and sound are already under
  // way. +3 and +2 together give one flash and a sum of 5; a piece that comes later restarts the
  // jump but keeps the value.
  if (sum.frame == 0) return;  // with others
  sum.frame = 0;
  flashes_.push_back({piece.param, piece.amount > 0});
  PlaySe(sum.value < 0 ? RESSND_SE_PARAM_DOWN : RESSND_SE_PARAM_UP);
}

void SoupValues::DrawCells(Graphics& g, const SoupPot& pot,
                           Ptr<const SoupPot::Material> choice) const {
  const bool isRead = std::ranges::all_of(sums_, [](const Sum& sum) { return sum.frame < 0; });
  // While a sum is shown there is no forecast, or two numbers of change would compete in one cell.
  const SoupParams changes = choice && isRead ? pot.Foresee(*choice) : SoupParams{};
  const SoupParams& records = Player::GetInstance().newRecordParam_.soup;
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    const auto param = static_cast<SoupParam>(i);
    const Rect cell = GetCell(i);
    const int value = pot.GetSoup().param_[i];
    const bool hasSum = sums_[i].frame >= 0;
    DrawSoupCell(g, cell, param, value, {.change = changes[i], .hasName = !hasSum});
    if (hasSum) DrawSum(g, cell, sums_[i]);
    // A record of 0 counts as none yet, and equalling a record earns no mark.
    if (records[i] > 0 && value > records[i]) {
      Lib::DrawSeb(g, cell.Right() - 14, cell.Y, RESWINDOW_SEB_NEW_RECORD);
    }
  }
}

void SoupValues::DrawSum(Graphics& g, const Rect& cell, const Sum& sum) const {
  constexpr std::array kJump = {3, 4, 5, 5, 4, 2};
  // The number is lifted by 6, 8, 10, 10, 8 and 4 pixels in frames 0 to 5 and then rests.
  const int lift = sum.frame < static_cast<int>(kJump.size()) ? 2 * kJump[sum.frame] : 0;
  Lib::DrawNumImage(g, sum.value < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_GREEN, sum.value,
                    cell.X + 33, cell.Y + 4 - lift,
                    {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
}

void SoupValues::DrawPieces(Graphics& g, const SoupPot& pot) const {
  constexpr int kWay = 4096;  // of a curve
  for (const Flash& flash : flashes_) {
    const Rect cell = GetCell(flash.param);
    MapEffects::DrawEffect(g, cell.X + 33, cell.Y + 12,
                           flash.isGain ? RESEFFECT_SEB_GET_EFFECT : RESEFFECT_SEB_PARAM_DOWN,
                           flash.frame);
  }
  for (const SoupPot::Piece& piece : pot.GetPieces()) {
    if (piece.delay > 0) continue;
    const Rect cell = GetCell(piece.param);
    const Point pot = BoilingPot::GetPlace(piece.place);
    const Point from{pot.X, pot.Y - 20}, to{cell.X + 8, cell.Y + 7};
    // The middle point lies 150 pixels above the halfway point, which bends the flight into an
    // arc. Halfway through its flight a piece is at 2048 of 4096.
    const Point over{(from.X + to.X) / 2, (from.Y + to.Y) / 2 - 150};
    const Point at = Graph::Bezier(from, over, to, kWay * piece.frame / SoupPot::flightLength_);
    // Taking off half the scaled side centres the symbol on the curve at any size: at scale 2 that
    // is 10 pixels.
    const float scale = Lib::GetPieceScale(piece.amount), half = kSymbol * scale / 2;
    Lib::DrawScaleSeb(
        g, static_cast<float>(at.X) - half, static_cast<float>(at.Y) - half,
        piece.amount < 0 ? RESWINDOW_SEB_SOUP_STATE_LOSS : RESWINDOW_SEB_SOUP_STATE_ICON,
        piece.param, scale, scale);
  }
}

}  // namespace brothwick
