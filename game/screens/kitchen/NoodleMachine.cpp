/*
 * Plays the making of noodles as a chain of phases whose outcome Start has already received in a
 * Kneading. Step plays the sounds, counts frame_ and calls GoOn at the end of a phase; Spin and
 * Hit repeat until the hits are used up, and Shine is where it stays. Draw reads the same phase_,
 * frame_, litFrames_ and hit_ without changing them. Many tests compare phases by order, so a new
 * phase must go into the enum where it falls in time. DrawResting stands apart and needs no Start.
 */
#include "game/screens/kitchen/NoodleMachine.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/NoodlesMaterial.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/screens/kitchen/HitBoard.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/kitchen/StrokeStrip.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr Rect kPicture{0, 28, 117, 145};
constexpr Point kBody{13, 94}, kJug{9, 46}, kFlour{48, 45}, kBrine{70, 46};
constexpr int kRest = 15;  // how much lower they hang before it begins
constexpr int kBoardX = 117;

// A jug tips over step by step, until it pours. The stream has its place beside the jug.
struct Tilt {
  int angle, stream;  // none below 0
  Point place;
};
constexpr int kTilted = 6;
// GetPoured gives the index, 0 to 6. The first four pictures have no stream; after them its place
// shifts a little with the angle.
constexpr std::array<Tilt, kTilted + 1> kWaterTilts = {{{0, -1, {}},
                                                        {15, -1, {}},
                                                        {45, -1, {}},
                                                        {90, -1, {}},
                                                        {120, 0, {28, 12}},
                                                        {128, 1, {26, 12}},
                                                        {134, 2, {27, 11}}}};
constexpr std::array<Tilt, kTilted + 1> kBrineTilts = {{{0, -1, {}},
                                                        {-15, -1, {}},
                                                        {-45, -1, {}},
                                                        {-100, -1, {}},
                                                        {-124, 0, {-2, 14}},
                                                        {-128, 1, {-2, 10}},
                                                        {-130, 2, {-4, 12}}}};

// Steps that something takes.
constexpr int kSpin = 24, kFlash = 6, kFlight = 6;

int GetFrames(SebWindow sheet) { return Lib::GetSeb(sheet).GetMaxFrame(); }

void DrawPart(Graphics& g, Point place, SebWindow sheet, int frame = 0) {
  Lib::DrawSeb(g, place.X, place.Y, sheet, frame);
}

// The sheet moves a bag, and what falls from it.
void DrawFlour(Graphics& g, Point place, Ptr<const data::NoodlesMaterial> wheat, int frame) {
  constexpr SebWindow kSheet = RESWINDOW_SEB_NOODLES_MATERIAL_WHEAT_ANIME;
  const Sprite bag = Lib::GetSprite(kSheet, frame);
  if (wheat) wheat->Draw(g, place.X + bag.x, place.Y + bag.y, 0);
  Lib::DrawSeb(g, place.X, place.Y, kSheet, frame, 1);
}

void DrawStream(Graphics& g, Point jug, SebWindow sheet, const Tilt& tilt, bool isWaving) {
  if (tilt.stream < 0) return;
  // Once the jug is fully tipped the stream changes between pictures 2 and 3; the earlier ones
  // don't wave.
  DrawPart(g, jug + tilt.place, sheet, tilt.stream + (isWaving && tilt.stream == 2 ? 1 : 0));
}

}  // namespace

void NoodleMachine::DrawResting(Graphics& g, const Dough& dough,
                                std::optional<NoodlesChoice> choice) const {
  const auto mark = [&](NoodlesChoice part, Point place, SebWindow outline) {
    // An empty choice equals no part, so then nothing gets an outline.
    if (choice == part) DrawPart(g, place, outline);
  };
  const Point low{0, kRest};
  DrawPart(g, {kPicture.X, kPicture.Y}, RESWINDOW_SEB_NOODLES_BACK);
  DrawPart(g, kBody, RESWINDOW_SEB_NOODLES_MACHINE);
  mark(CHOICE_START, {38, 122}, RESWINDOW_SEB_NOODLES_MATERIAL_NOZZLE_FRAME);
  DrawPart(g, kJug + low, RESWINDOW_SEB_NOODLES_MATERIAL_WATER);
  mark(CHOICE_SETTINGS, kJug + low, RESWINDOW_SEB_NOODLES_MATERIAL_WATER_FRAME);
  DrawFlour(g, kFlour + low, dough.wheat_, 0);
  mark(CHOICE_WHEAT, kFlour + low, RESWINDOW_SEB_NOODLES_MATERIAL_WHEAT_FRAME);
  if (dough.brine_) dough.brine_->Draw(g, kBrine.X, kBrine.Y + kRest, 0);
  mark(CHOICE_BRINE, kBrine + low, RESWINDOW_SEB_NOODLES_MATERIAL_BRINE_FRAME);
}

void NoodleMachine::Start(const Kneading& kneading, const Dough& dough) {
  kneading_ = kneading;
  wheat_ = dough.wheat_;
  brine_ = dough.brine_;
  phase_ = Phase::Lift;
  frame_ = litFrames_ = hit_ = 0;
}

bool NoodleMachine::IsRunning() const {
  // Shine is the last phase and isn't left, so its end shows in frame_ alone. Before Start
  // kneading_ is empty and nothing runs.
  return kneading_ && (phase_ != Phase::Shine || frame_ < GetLength());
}

int NoodleMachine::GetLength() const {
  switch (phase_) {
    case Phase::Water:
    // Seven pictures at two steps each, which GetPoured halves again: 14 steps.
    case Phase::Brine: return 2 * (kTilted + 1);
    case Phase::Flour: return 2 * GetFrames(RESWINDOW_SEB_NOODLES_MATERIAL_WHEAT_ANIME);
    case Phase::Wake: return 6;
    case Phase::Settle: return 20;
    case Phase::Knead: return 24;
    case Phase::Spin: return kSpin;
    // After the lead come 6 steps of flash, 6 of flight and 11 in which the value counts up: 23
    // without soul points.
    case Phase::Hit: return GetLead() + kFlash + kFlight + 11;
    case Phase::Sum: return 31;
    case Phase::Out: return 2 * GetFrames(RESWINDOW_SEB_NOODLES_END_ANIM);
    case Phase::Reach:
    case Phase::Shine: return 2 * Lib::GetSeb(RESEFFECT_SEB_BURST).GetMaxFrame();
    // Lift, Board, Land and Jump ease over 10 steps; the eleventh, with frame_ at 10, shows the
    // end of the way.
    default: return 11;
  }
}

void NoodleMachine::PlaySound() const {
  // The chip lands at this step. Outside Hit GetHitFrame is -1, so GetHit isn't asked then.
  if (GetHitFrame() == kFlash + kFlight) {
    const bool isBad = kneading_->GetStrokes()[GetHit().stroke].value < 0;
    PlaySe(isBad ? RESSND_SE_CRITICAL : RESSND_SE_MONEY_NYUUKIN);
  }
  if (phase_ == Phase::Spin && GetPointed(frame_) != GetPointed(frame_ - 1)) {
    PlaySe(RESSND_SE_ROULETTE);
  }
  // Step calls this before it raises frame_, so 0 comes once in a phase.
  if (frame_ > 0) return;
  switch (phase_) {
    case Phase::Flour: PlaySe(RESSND_SE_CHARGE); [[fallthrough]];
    case Phase::Water:
    case Phase::Out: return PlaySe(RESSND_SE_SASAXTU);
    case Phase::Brine:
      if (brine_) PlaySe(RESSND_SE_SASAXTU);
      return;
    case Phase::Knead: return PlaySe(RESSND_SE_SEIMEN_VIB);
    case Phase::Sum: return PlaySe(RESSND_SE_GOUKEICHI);
    case Phase::Reach: return PlaySe(RESSND_SE_DENKYU);
    case Phase::Shine: return PlaySe(RESSND_SE_KIRAN_2);
    default: return;
  }
}

void NoodleMachine::Step() {
  if (!IsRunning()) return;
  PlaySound();
  if (phase_ > Phase::Water) litFrames_++;
  // Adding one to Shine would leave the enum, so there frame_ just runs on until IsRunning turns
  // false.
  if (++frame_ >= GetLength() && phase_ != Phase::Shine) GoOn();
}

void NoodleMachine::GoOn() {
  frame_ = 0;
  // hit_ rises at the end of a Hit and nowhere else. After the last one it equals kHits, past the
  // end of the hits, so GetHit must not be called from Sum on.
  if (phase_ == Phase::Hit && ++hit_ < Kneading::kHits) {
    phase_ = Phase::Spin;
  } else {
    phase_ = static_cast<Phase>(static_cast<int>(phase_) + 1);
  }
}

// Reach counts the change up over its whole length; before it there is none, and after it the full
// sum stays.
int NoodleMachine::GetShownChange() const {
  if (!kneading_ || phase_ < Phase::Reach) return 0;
  const int sum = kneading_->GetSum();
  return phase_ == Phase::Reach ? Graph::Easing(0, sum, GetLength(), frame_, 0) : sum;
}

// Forward at two steps a picture, back at one: with last at 6, frame 5 of the phase gives 2 and
// frame 2 of Settle gives 4. In between, while the next things pour, it stays at last.
int NoodleMachine::GetPoured(Phase phase, int last) const {
  if (phase_ == phase) return std::min(frame_ / 2, last);
  if (phase_ == Phase::Settle) return std::max(last - frame_, 0);
  return phase_ > phase && IsPouring() ? last : 0;
}

int NoodleMachine::GetLead() const {
  return GetHit().soulPoints > 0 ? StrokeStrip::GetRiseFrames() : 0;
}

// More than once round the strip, slower and slower.
int NoodleMachine::GetPointed(int spun) const {
  constexpr int kRound = Kneading::kStrokes;
  const int last = hit_ == 0 ? 0 : kneading_->GetHits()[hit_ - 1].stroke;
  // Adding kRound before the remainder keeps the difference from falling below 0, and the kRound
  // in front gives the full round. With 10 strokes, from 7 to 2, the way is 10 + 5 = 15, and (7 +
  // 15) % 10 ends on 2.
  const int way = kRound + (GetHit().stroke - last + kRound) % kRound;
  return (last + Graph::Easing(0, way, kSpin, spun, 100)) % kRound;
}

bool NoodleMachine::IsTaken(int stroke) const {
  // The current hit counts as taken once its flash is over, when its chip leaves the strip.
  const int taken = hit_ + (GetHitFrame() >= kFlash);
  const auto first = kneading_->GetHits().begin();
  return std::any_of(first, first + taken,
                     [stroke](const Kneading::Hit& hit) { return hit.stroke == stroke; });
}

void NoodleMachine::Draw(Graphics& g, int frame) const {
  if (!kneading_) return;
  g.PushClipRect(kPicture.X, kPicture.Y, kPicture.Width, kPicture.Height);
  DrawPart(g, {kPicture.X, kPicture.Y}, RESWINDOW_SEB_NOODLES_BACK);
  DrawBody(g, frame);
  DrawPouring(g, frame);
  DrawNoodles(g);
  g.PopClip();
  if (phase_ >= Phase::Board) DrawBoard(g);
  if (phase_ <= Phase::Sum) DrawStrokes(g);
  if (phase_ == Phase::Reach) DrawReaching(g);
  if (phase_ == Phase::Shine) DrawCompleteTitle(g, kBoardX + 61, 57, frame_);
}

// It wakes up when the water runs in. The upper half is what shakes.
void NoodleMachine::DrawBody(Graphics& g, int frame) const {
  constexpr int kAwake = 4, kTurns = 3;
  const bool isKneading = phase_ == Phase::Knead;
  // One picture per 8 lit steps, up to 4. At least 40 such steps pass before Knead, so it is fully
  // awake by then and kneads through pictures 5 to 7.
  int picture = phase_ < Phase::Out ? std::min(litFrames_ / 8, kAwake) : 0;
  if (isKneading) picture += 1 + frame_ / 3 % kTurns;
  const int shaken = isKneading ? (frame % 2 == 0 ? -1 : 2) : 0;
  Lib::DrawSeb(g, kBody.X, kBody.Y, RESWINDOW_SEB_NOODLES_MACHINE, picture, 0);
  Lib::DrawSeb(g, kBody.X + shaken, kBody.Y, RESWINDOW_SEB_NOODLES_MACHINE, picture, 1);
}

void NoodleMachine::DrawPouring(Graphics& g, int frame) const {
  const Point low{0, phase_ == Phase::Lift ? Graph::Easing(kRest, 0, 10, frame_, 100) : 0};
  const bool isWaving = IsPouring() && frame / 4 % 2 == 1;

  const Tilt& water = kWaterTilts[GetPoured(Phase::Water, kTilted)];
  const Point jug = kJug + low;
  Lib::DrawRotate(g, jug.X, jug.Y, RESWINDOW_SEB_NOODLES_MATERIAL_WATER, 0, 1, Lib::Turn::InPlane,
                  water.angle);
  DrawStream(g, jug, RESWINDOW_SEB_NOODLES_MATERIAL_WATER_ANIME, water, isWaving);

  const int last = GetFrames(RESWINDOW_SEB_NOODLES_MATERIAL_WHEAT_ANIME) - 1;
  const int flour = GetPoured(Phase::Flour, last);
  // Once at its last picture, the flour changes between that and the one two before, until Settle.
  DrawFlour(g, kFlour + low, wheat_, flour == last && isWaving ? last - 2 : flour);

  // Without brine the Brine phase still runs its 14 steps, with no bottle and no sound.
  if (!brine_) return;
  const Tilt& brine = kBrineTilts[GetPoured(Phase::Brine, kTilted)];
  const Point bottle = kBrine + low;
  brine_->Draw(g, bottle.X, bottle.Y, brine.angle);
  DrawStream(g, bottle, RESWINDOW_SEB_NOODLES_MATERIAL_BRINE_ANIME, brine, isWaving);
}

void NoodleMachine::DrawBoard(Graphics& g) const {
  const HitBoard board(phase_ == Phase::Board ? Graph::Easing(240, kBoardX, 10, frame_, 100)
                                              : kBoardX);
  board.Draw(g);
  // Negative until the chip has landed, and -13 in phases other than Hit, so the slot of the
  // current hit fills with the landing.
  const int counting = GetHitFrame() - kFlash - kFlight;
  for (int i = 0; i < hit_ + (counting >= 0); i++) {
    const int value = kneading_->GetStrokes()[kneading_->GetHits()[i].stroke].value;
    board.DrawHit(g, i, value, i < hit_ ? value : Graph::Easing(0, value, 10, counting, 100));
  }
  const int sum = kneading_->GetSum();
  if (phase_ < Phase::Sum) board.DrawSum(g, std::nullopt);
  if (phase_ == Phase::Sum) board.DrawSum(g, Graph::Easing(0, sum, 20, frame_, 0));
  if (phase_ == Phase::Land) board.DrawSum(g, sum, frame_);
}

void NoodleMachine::DrawStrokes(Graphics& g) const {
  if (phase_ == Phase::Lift && frame_ < 5) return;
  const StrokeStrip strip(g, *kneading_);
  strip.DrawFrame();
  for (int i = 0; i < Kneading::kStrokes; i++) {
    // Stroke i lights up i times kLightFrames after the first, and loses its light once it is
    // taken.
    const int frame = litFrames_ - i * StrokeStrip::kLightFrames;
    if (frame > 0 && !IsTaken(i)) strip.DrawLight(i, frame);
  }
  if (phase_ != Phase::Spin && phase_ != Phase::Hit) return;
  // In Hit the pointer stays where a full spin ends, on the stroke that was hit.
  const int pointed = GetPointed(phase_ == Phase::Spin ? frame_ : kSpin);
  strip.DrawPointer(pointed, !IsTaken(pointed));
  if (phase_ != Phase::Hit) return;
  if (GetHit().soulPoints > 0) strip.DrawPoints(pointed, GetHit().soulPoints, frame_);
  // The chip is drawn here while flown is 0 to 5; kFlight - 1 lets the sixth picture reach the
  // slot, and from the next step the board draws it.
  const int flown = GetHitFrame() - kFlash;
  if (flown < 0 || flown >= kFlight) return;
  const Point from = StrokeStrip::GetPlace(pointed), to = HitBoard(kBoardX).GetChip(hit_);
  StrokeStrip::DrawChip(g,
                        {Graph::Easing(from.X, to.X, kFlight - 1, flown, 80),
                         Graph::Easing(from.Y, to.Y, kFlight - 1, flown, 80)},
                        kneading_->GetStrokes()[pointed].value < 0);
}

// Flavour and firmness are the first two values at the foot of the window.
void NoodleMachine::DrawReaching(Graphics& g) const {
  constexpr std::array kJump = {-2, -3, -4, -4, -3, -2, 0, 0};
  const int sum = kneading_->GetSum();
  for (const int x : {26, 84}) {
    MapEffects::DrawEffect(g, x, 221, RESEFFECT_SEB_BURST, frame_);
    if (sum == 0) continue;
    DrawChange(g, {x + 9, 215}, sum, {.table = kJump, .frame = frame_, .interval = 2});
  }
}

void NoodleMachine::DrawNoodles(Graphics& g) const {
  constexpr Point kNozzle{14, 118}, kTray{29, 120}, kServed{44, 112};
  // The last picture is the portion on the tray, so Out stops two pictures before it.
  const int portion = GetFrames(RESWINDOW_SEB_NOODLES_END_ANIM) - 1;
  if (phase_ == Phase::Out) {
    DrawPart(g, kNozzle, RESWINDOW_SEB_NOODLES_END_ANIM, std::min(frame_ / 2, portion - 2));
  } else if (phase_ == Phase::Jump) {
    DrawPart(g, kTray + Point{Graph::Easing(90, 0, 10, frame_, 100), 0},
             RESWINDOW_SEB_NOODLES_TRAY);
    // The way is given in parts of 4096: step 5 is at 2048, halfway, and step 10 at the end.
    DrawPart(g, Graph::Bezier({36, 124}, {40, 15}, kServed, frame_ * 4096 / 10),
             RESWINDOW_SEB_NOODLES_END_ANIM, portion);
  } else if (phase_ == Phase::Shine) {
    DrawPart(g, kTray, RESWINDOW_SEB_NOODLES_TRAY);
    MapEffects::DrawEffect(g, 71, 127, RESEFFECT_SEB_BURST, frame_);
    DrawPart(g, kServed, RESWINDOW_SEB_NOODLES_END_ANIM, portion);
  }
}

}  // namespace brothwick
