/*
 * Plays a rival's spoils as a show in three phases. The constructor turns money, experience and
 * caskets into one shuffled list of pieces, and Frame moves that list on: Scatter until everything
 * lies still, Collect until coins and stars have been added to their sums, then OpenCasket for one
 * casket after another. A piece leaves the list when it is done, so an empty list means the end.
 * Draw leaves pieces and sums as they are.
 */
#include "game/screens/world/SpoilsShow.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "game/drawing/SoftKeys.h"
#include "game/forms/StatusBar.h"
#include "game/map/MapEffects.h"
#include "game/sound/SoundRequests.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr int kCoin = 100, kStar = 10;      // the least that one is worth
constexpr int kFlight = 10, kOpening = 30;  // frames

// Money beside the points, experience below the rank.
Point GetSumPlace(bool isMoney) {
  constexpr int kPoints = 50;
  return isMoney ? Point{GameView::GetInstance().GetGameWidth() - kPoints, StatusBar::kHeight + 21}
                 : Point{6, StatusBar::kHeight + 5};
}

// Goods with their number behind them, or points.
void DrawContent(Graphics& g, const Get& content, Point middle) {
  const Ptr<const data::BaseDataExt> goods =
      DataTables::GetInstance().GetGoods(content.type, content.index);
  // Without goods, whatever is not a medal is drawn as points.
  if (!goods) {
    const auto token = content.type == Get::TYPE_MEDAL ? Lib::TOKEN_MEDAL : Lib::TOKEN_SOUL_POINT;
    return Lib::DrawTokens(g, token, content.num, middle.X, middle.Y - 19);
  }
  if (content.type == Get::TYPE_ITEM) {
    goods->DrawIcon(g, middle.X - 26, middle.Y - 30);
  } else {
    goods->DrawShopIcon(g, middle.X - 22, middle.Y - 26);
  }
  Lib::DrawSeb(g, middle.X + 4, middle.Y - 12, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, content.num, middle.X + 15, middle.Y - 13);
}

}  // namespace

SpoilsShow::SpoilsShow(const Spoils& spoils) : caskets_(spoils.caskets) {
  std::vector<std::pair<Kind, int>> rewards;
  for (const int coin : SplitReward(spoils.money, kCoin)) rewards.emplace_back(MONEY, coin);
  for (const int star : SplitReward(spoils.experience, kStar)) {
    rewards.emplace_back(EXPERIENCE, star);
  }
  for (int i = 0; i < caskets_.Size(); i++) rewards.emplace_back(CASKET, i);
  const int last = static_cast<int>(rewards.size()) - 1;
  // Mixes the kinds, so that they burst out in no order. Without rewards last is -1, but then the
  // loop has no round and asks for no random number.
  for (auto& reward : rewards) std::swap(reward, rewards[Lib::GetShowRand(0, last)]);
  for (const auto& [kind, value] : rewards) {
    // In hundredths, as Tumble counts: a start of 0 to 79 units, which GetSpot moves on by 80, so
    // 80 to 159 in a window of 240. A negative rise goes up.
    const int x = 100 * Lib::GetShowRand(0, 79), y = 100 * Lib::GetShowRand(0, 79);
    const int speedX = 100 * Lib::GetShowRand(-2, 2), rise = -100 * Lib::GetShowRand(5, 10);
    // Each piece starts two frames after the one before. Its drift is not 0 at the start, so
    // Scatter cannot take a waiting piece for one at rest.
    pieces_.push_back({.kind = kind,
                       .value = value,
                       .delay = 2 * static_cast<int>(pieces_.size()),
                       .flight = {.place = {x, y}, .speedX = speedX, .rise = rise, .drift = 200}});
  }
}

Point SpoilsShow::Piece::GetSpot() const {
  return Lib::GetWindowOrigin({240, 240}) + Point{80, 80} + flight.GetSpot();
}

// Who holds the key down sees it four times as fast.
void SpoilsShow::Frame() {
  // Comes before Collect, which sets a sum's frame back to 0, so the next Draw shows the hop from
  // its first height.
  for (Sum& sum : sums_) sum.frame++;
  const int steps = Canvas::GetInstance().CheckKeyState(KEY_SELECT) ? 4 : 1;
  // The phase is checked before each step, so Collect may begin in the same frame in which Scatter
  // ends. Caskets take one step a frame even with the key held.
  for (int step = 0; step < steps && phase_ == Phase::Scatter; step++) {
    if (Scatter()) LineUp();
  }
  for (int step = 0; step < steps && phase_ == Phase::Collect; step++) {
    if (Collect()) phase_ = Phase::Caskets;
  }
  if (phase_ == Phase::Caskets) OpenCasket();
}

bool SpoilsShow::Scatter() {
  for (Piece& piece : pieces_) {
    if (piece.delay > 0) {
      piece.delay--;
    } else {
      piece.flight.Move();
    }
  }
  return std::ranges::all_of(pieces_, [](const Piece& piece) { return piece.flight.IsAtRest(); });
}

// Money and experience set out side by side.
void SpoilsShow::LineUp() {
  std::array<int, CASKET + 1> delays{};
  for (Piece& piece : pieces_)
    piece.delay = std::exchange(delays[piece.kind], delays[piece.kind] + 4);
  phase_ = Phase::Collect;
}

bool SpoilsShow::Collect() {
  std::erase_if(pieces_, [this](Piece& piece) {
    // The order of the tests matters: frame counts only once the delay has run out. A coin with a
    // delay of 4 waits four steps, flies for ten and is added on the fifteenth.
    if (piece.kind == CASKET || piece.delay-- > 0 || ++piece.frame <= kFlight) return false;
    Sum& sum = sums_.at(piece.kind);
    sum = {sum.value + piece.value};
    PlaySe(piece.kind == MONEY ? RESSND_SE_MONEY_NYUUKIN : RESSND_SE_PANEL_HIGH);
    return true;
  });
  return std::ranges::all_of(pieces_, [](const Piece& piece) { return piece.kind == CASKET; });
}

// A tap takes most of the wait away.
void SpoilsShow::OpenCasket() {
  constexpr int kHurry = 20;
  if (pieces_.empty()) return;
  Piece& casket = pieces_.front();
  if (casket.frame++ == 0) PlaySe(RESSND_SE_KIRAN);
  // A tap before frame 20 skips 20 frames: at frame 5 the casket goes on from 25, at frame 12 it
  // jumps to 32 and is gone at once. Later taps change nothing.
  if (casket.frame < kHurry && IsPushKey(KEY_SELECT)) {
    casket.frame += kHurry;
  }
  if (casket.frame > kOpening) pieces_.erase(pieces_.begin());
}

void SpoilsShow::Draw(Graphics& g) const {
  GameView::AddTouch(GameView::ID_KEYPRESS);
  int flying = 0;
  for (const Piece& piece : pieces_) flying += piece.kind == MONEY ? piece.value : 0;
  StatusBar::UpdateOffscreenTopBar(g, flying);
  // Backwards, so that the front of the list, where the casket being opened is, lies above the
  // rest.
  for (auto piece = pieces_.rbegin(); piece != pieces_.rend(); ++piece) DrawPiece(g, *piece);
  DrawSum(g, MONEY);
  DrawSum(g, EXPERIENCE);
}

void SpoilsShow::DrawPiece(Graphics& g, const Piece& piece) const {
  // Only while scattering does a delay hide a piece; after LineUp it lies in view until its turn.
  if (phase_ == Phase::Scatter && piece.delay > 0) return;
  if (piece.kind == CASKET) return DrawCasket(g, piece);
  const bool isMoney = piece.kind == MONEY;
  const Point from = piece.GetSpot(), to = GetSumPlace(isMoney) + Point{isMoney ? -20 : 20, 12};
  Lib::DrawSeb(g, Graph::Easing(from.X, to.X, kFlight, piece.frame, 100),
               Graph::Easing(from.Y, to.Y, kFlight, piece.frame, 100),
               isMoney ? RESGAME_SEB_MONEY_PIECE : RESGAME_SEB_EXP_STARS);
}

// What is in it rises out of it.
void SpoilsShow::DrawCasket(Graphics& g, const Piece& casket) const {
  const data::Casket::Prize& prize = caskets_[casket.value];
  const Point spot = casket.GetSpot();
  const bool isOpen = casket.frame > 0;
  // Each look has a closed and an open picture: look 1 uses 2 and 3.
  Lib::DrawSeb(g, spot.X, spot.Y, RESGAME_SEB_CASKET, 2 * prize.look + isOpen);
  if (!isOpen) return;
  MapEffects::DrawEffect(g, spot.X, spot.Y - 8, RESEFFECT_SEB_GET_EFFECT, casket.frame);
  // From frame 21 on this stays at 4096 (21 * 204 = 4284), so the content hangs still until the
  // casket goes.
  const int t = std::min(casket.frame * 204, 4096);
  DrawContent(g, prize.content, Graph::Bezier(spot, spot - Point{0, 60}, spot - Point{0, 20}, t));
}

// It hops whenever it grows.
void SpoilsShow::DrawSum(Graphics& g, Kind kind) const {
  constexpr std::array kHop = {3, 4, 5, 5, 4, 2};
  const Sum& sum = sums_.at(kind);
  if (sum.value == 0) return;
  const bool isMoney = kind == MONEY;
  const Point place = GetSumPlace(isMoney);
  const int hop = sum.frame < std::ssize(kHop) ? kHop.at(sum.frame) : 0;
  Lib::DrawNumImage(
      g, RESCOM_SEB_NUM_BIG, sum.value, place.X, place.Y - hop,
      {.anchor = isMoney ? Graphics::ANCHOR_RIGHT : Graphics::ANCHOR_LEFT, .isSigned = true});
}

}  // namespace brothwick
