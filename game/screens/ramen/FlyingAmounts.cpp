/*
 * Animates gains in three stages: Launch splits them into queued pieces, Step moves each piece and
 * hands back the gains that arrive, and a sum per value stays on show for a while after its last
 * arrival. Call Step once a frame, for every duration here is counted in its calls. Draw and
 * DrawSum change nothing, and IsOver turns true only when both the pieces and the sums are gone.
 */
#include "game/screens/ramen/FlyingAmounts.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kHomeFrames = 10;

constexpr float kLeft = 62, kRight = 189, kTop = 0, kBottom = 118;
constexpr float kSide = 16, kGravity = 0.49f;

// From a wall with half of the speed.
void Rebound(float& place, float& speed, float low, float high) {
  // The place is clamped before the speed turns, since half of the speed might not bring a piece
  // back inside, and it would then turn again on the next step. A speed of 6 becomes -3.
  if (place >= low && place <= high) return;
  place = std::clamp(place, low, high);
  speed /= -2;
}

}  // namespace

int GetJumpLength(int number) {
  return static_cast<int>(kDigitJump.size()) * Lib::GetNumWidth(number);
}

void FlyingAmounts::Launch(const Vector<Gain>& gains) {
  constexpr PointF kBowl{120, 63};
  for (const auto& [param, amount] : gains) {
    for (const int piece : Lib::SplitAmount(amount)) {
      const int angle = Lib::GetShowRand(220, 320);
      const float speed = static_cast<float>(Lib::GetShowRand(100, 500)) / 50;
      // Two pieces share each delay. Those still in the air from an earlier launch count too, so a
      // new burst queues behind them.
      pieces_.push_back({.gain = {param, piece},
                         .delay = static_cast<int>(pieces_.size()) / 2,
                         .place = kBowl,
                         .speed = {Lib::Cos(angle) * speed, Lib::Sin(angle) * speed}});
    }
  }
}

void FlyingAmounts::Bounce(Piece& piece) {
  const float half = kSide * Lib::GetPieceScale(piece.gain.amount) / 2;
  piece.place = {piece.place.X + piece.speed.X, piece.place.Y + piece.speed.Y};
  Rebound(piece.place.X, piece.speed.X, kLeft + half, kRight - half);
  Rebound(piece.place.Y, piece.speed.Y, kTop + half, kBottom - half);
  piece.speed.Y += kGravity;
}

// The start is kept on the first call, because place itself changes while the easing needs a fixed
// origin. Arrival is reported on the eleventh call, after the frame that reaches the end has been
// on show.
bool FlyingAmounts::FlyHome(Piece& piece) const {
  if (piece.homeFrame == 0) piece.start = piece.place;
  piece.homeFrame++;
  const auto ease = [&](float start, int end) {
    return static_cast<float>(
        Graph::Easing(static_cast<int>(start), end, kHomeFrames, piece.homeFrame, 100));
  };
  piece.place = {ease(piece.start.X, home_.X),
                 ease(piece.start.Y, home_.Y + step_ * piece.gain.param)};
  return piece.homeFrame > kHomeFrames;
}

Vector<FlyingAmounts::Gain> FlyingAmounts::Step() {
  // Sums age before pieces land, so a fresh one is drawn from frame 0.
  for (Sum& sum : sums_) {
    if (sum.frame >= 0 && ++sum.frame == GetJumpLength(sum.value)) sum = {};
  }
  Vector<Gain> landed;
  // The test also moves the piece, so it must run once for each. A piece with delay 3 waits two
  // steps, bounces on steps 3 to 12 and lands on step 23.
  std::erase_if(pieces_, [&](Piece& piece) {
    if (--piece.delay > 0) return false;
    if (piece.freeSteps > 0) {
      piece.freeSteps--;
      Bounce(piece);
      return false;
    }
    if (!FlyHome(piece)) return false;
    Sum& sum = sums_[piece.gain.param];
    if (sum.frame < 0) PlaySe(RESSND_SE_COMBO_3);
    // A landing restarts the jump with the total: 5 on show and 3 arriving give 8 from frame 0.
    sum = {sum.value + piece.gain.amount, 0};
    landed.AddElement(piece.gain);
    return true;
  });
  return landed;
}

bool FlyingAmounts::IsOver() const {
  return pieces_.empty() && std::ranges::all_of(sums_, [](const Sum& s) { return s.frame < 0; });
}

// Pieces that still wait for their delay are counted as well.
int FlyingAmounts::GetFlying(RamenParam param) const {
  int sum = 0;
  for (const Piece& piece : pieces_) sum += piece.gain.param == param ? piece.gain.amount : 0;
  return sum;
}

void FlyingAmounts::Draw(Graphics& g) const {
  for (const Piece& piece : pieces_) {
    if (piece.delay > 0) continue;
    const float scale = Lib::GetPieceScale(piece.gain.amount), half = kSide * scale / 2;
    const SebWindow picture =
        piece.gain.amount < 0 ? RESWINDOW_SEB_RA_MEN_STATE_LOSS : RESWINDOW_SEB_RA_MEN_STATE_ICON;
    Lib::DrawScaleSeb(g, piece.place.X - half, piece.place.Y - half, picture, piece.gain.param,
                      scale, scale);
  }
}

bool FlyingAmounts::DrawSum(Graphics& g, RamenParam param, int x, int y) const {
  const Sum& sum = sums_[param];
  if (sum.frame < 0) return false;
  Lib::DrawNumImage(g, sum.value < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_GREEN, sum.value, x, y,
                    {.isSigned = true, .jump = {kDigitJump, sum.frame, kDigitJump.size()}});
  return true;
}

}  // namespace brothwick
