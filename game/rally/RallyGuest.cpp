/*
 * Moves one guest through the hall as a state machine: each Step cools his moods and then runs the
 * method of his state, which decides when the next state begins. ChooseStand fixes his stand and
 * his score, and the later states build on both. On the way he enters himself into the stand's
 * line_ and then its chairs_, and has to take himself out again. Points go to the rally through
 * Pay, together with the command to which they are owed.
 */
#include "game/rally/RallyGuest.h"

#include "game/data/Customer.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/rally/Rally.h"
#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

constexpr int kHallWidth = 240;

// None where the command has changed nothing.
std::optional<RallyGuest::Thanks> GetThanks(RallyCommand command, int chance, int plainChance) {
  // With a chance of 50, and 40 without the command, the share is 1 - 40 / 50 = 0.2. Past this
  // check the chance is above the plain one, so for chances from 0 up the division is never by
  // zero.
  if (chance <= plainChance) return {};
  return RallyGuest::Thanks{command,
                            1 - static_cast<float>(plainChance) / static_cast<float>(chance)};
}

}  // namespace

RallyGuest::RallyGuest(const data::Customer& model, bool isSpecial, int floorHeight)
    : model_(&model), isSpecial_(isSpecial) {
  constexpr float kOutside = 10;
  const auto row = static_cast<float>(Lib::GetRand(10, floorHeight - 5));
  place_ = {-kOutside, row};
  exit_ = {kHallWidth + kOutside, row};
  // Half of the guests come in from the right. The exit is on the opposite side in the same row.
  if (Lib::Random(2) == 0) std::swap(place_, exit_);
  if (isSpecial_) Feel(FEELING_SPECIAL);
}

const data::Customer& RallyGuest::GetModel() const { return *model_; }

bool RallyGuest::IsInRapture() const { return IsEating() && seb_ == RESBODY_SEB_SIT_UMASUGI_UP; }

// The bowl counts as empty once left has fallen below 0, so the verdict shows during the rest
// before he pays.
std::optional<int> RallyGuest::GetVerdict() const {
  if (!IsEating() || meal_.left >= 0) return {};
  return meal_.points;
}

void RallyGuest::Step(Rally& rally) {
  CoolDown();
  switch (state_) {
    case SEARCH: return Search(rally);
    case APPROACH: return Approach(rally);
    case QUEUE: return Queue(rally);
    case TO_CHAIR: return GoToChair(rally);
    case EAT: return Eat(rally);
    case LEAVE: return Leave(rally);
    case GONE: return;
  }
}

void RallyGuest::Feel(Feeling feeling) {
  feeling_ = feeling;
  feelingTime_ = 20;
}

void RallyGuest::CoolDown() {
  if (--feelingTime_ < 0) feeling_.reset();
  // The aura falls by one level at a time, and SetAura starts the clock anew for each. From 3 it
  // takes 303 steps to go out if nothing feeds it.
  if (aura_ > 0 && --auraTime_ < 0) SetAura(aura_ - 1, fire_);
}

void RallyGuest::SetAura(int aura, std::optional<Thanks> thanks) {
  aura_ = std::min(aura, kMaxAura);
  auraTime_ = 100;
  // The credit ends with the mood, or a later excitement could be put down to an old command.
  fire_ = aura_ > 0 ? thanks : std::nullopt;
}

void RallyGuest::CatchFire(RallyCommand command) {
  // The command gets the whole credit, even if he was excited before. A special guest at level 2
  // would reach 4 and is held at kMaxAura.
  SetAura(aura_ + (isSpecial_ ? 2 : 1), Thanks{command});
}

bool RallyGuest::WalkTo(PointF goal, const Rally& rally) {
  constexpr float kSpeed = 2.23f, kNear = 0.5f;
  const PointF way = goal - place_;
  const float distance = FastMath::Sqrt(way.Dot(way));
  // This also keeps the division below from meeting a distance of zero. Arrival is reported one
  // call after the last move: from a distance of 5 he walks 2.23, 2.23 and 0.54, and the fourth
  // call returns true.
  if (distance < kNear) {
    frame_ = 0;
    return true;
  }
  place_ = place_ + way * (std::min(kSpeed, distance) / distance);
  const bool isRight = way.X > 0;
  // Y grows downwards, so the pictures run clockwise: 0 up right, 1 down right, 2 down left, 3 up
  // left.
  const int direction = way.Y < 0 ? (isRight ? 0 : 3) : (isRight ? 1 : 2);
  seb_ = model_->GetWalkSebHead() + direction;
  frame_ = (frame_ + 1) % rally.layout_.walkLength;
  return false;
}

// He looks round now and then. Whoever finds nothing leaves on the other side.
void RallyGuest::Search(Rally& rally) {
  if (++steps_ % 5 == 0 && ChooseStand(rally)) return;
  if (WalkTo(exit_, rally)) state_ = GONE;
}

// Makes as many tries as there are stands, each at random, so one stand can come up twice and
// another not at all. He may well find none and look again five steps later.
bool RallyGuest::ChooseStand(Rally& rally) {
  const auto count = static_cast<int>(rally.stands_.size());
  for (int tries = 0; tries < count; tries++) {
    RallyStand& stand = rally.stands_[Lib::Random(count)];
    if (Lib::Random(101) >= stand.share_) continue;
    if (!stand.HasRoom()) {
      // He would have taken the place of any of them, so nobody there was worth a command.
      for (const Ptr<RallyGuest>& guest : stand.line_) guest->lure_.reset();
      continue;
    }
    // Settled now, as the shares may have changed by the time he pays.
    lure_ = GetThanks(POPULAR_UP, stand.share_, stand.plainShare_);
    stand_ = &stand;
    score_ = stand.bowl_.Judge(*model_, rally.taste_);
    if (score_.liking > 0 && score_.match > 0) {
      Feel(FEELING_BEST_CHOICE);
    } else if (score_.liking > 0 || score_.match > 0) {
      Feel(FEELING_GOOD_CHOICE);
    }
    state_ = APPROACH;
    return true;
  }
  return false;
}

void RallyGuest::Approach(Rally& rally) {
  const auto width = static_cast<float>(rally.layout_.standWidth);
  const float left = width * static_cast<float>(stand_->place_);
  // He keeps to his row until he is in front of the stand. He holds no place in the line yet, so
  // it can fill up while he walks.
  if (place_.X < left || place_.X > left + width) {
    WalkTo({left + width / 2, place_.Y}, rally);
    return;
  }
  if (!stand_->HasRoom()) {
    Feel(FEELING_FULL);
    return TurnHome();
  }
  // The stand keeps his address here and later in chairs_, so he must not move in memory until he
  // has left both.
  stand_->line_.push_back(this);
  CatchMood();
  state_ = QUEUE;
}

// The more charisma a stand has, the sooner those who come there are excited.
void RallyGuest::CatchMood() {
  const int taste = 25 * (score_.liking > 0) + 25 * (score_.match > 0);
  const auto getChance = [&](RallyStand::Commands commands) {
    return std::min(stand_->GetCharisma(commands) / 4, 250) + taste;
  };
  const int chance = getChance(RallyStand::Commands::Felt);
  if (Lib::Random(1000) >= chance) return;
  const auto thanks = GetThanks(CHARISMA_UP, chance, getChance(RallyStand::Commands::Ignored));
  // If no command helped this time, an earlier one keeps its credit.
  SetAura(aura_ + 1, thanks ? thanks : fire_);
}

void RallyGuest::Queue(Rally& rally) {
  auto& line = stand_->line_;
  const auto place = std::ranges::find(line, Ptr<RallyGuest>(this));
  // Looked up in each step, so he moves up as those before him sit down.
  const auto position = static_cast<int>(place - line.begin());
  if (!WalkTo(rally.layout_.GetLinePlace(stand_->place_, position), rally)) return;
  const auto chair = std::ranges::find(stand_->chairs_, nullptr);
  // Only the first in line may sit down, and only once he has reached his place there.
  if (place != line.begin() || chair == stand_->chairs_.end()) return;
  *chair = this;
  chair_ = static_cast<int>(chair - stand_->chairs_.begin());
  // This makes place invalid, so it has to come after its last use.
  line.erase(place);
  state_ = TO_CHAIR;
  GoToChair(rally);
}

void RallyGuest::GoToChair(Rally& rally) {
  if (!WalkTo(rally.layout_.GetChair(stand_->place_, chair_), rally)) return;
  CatchMood();
  SitDown();
}

void RallyGuest::SitDown() {
  state_ = EAT;
  const auto getValue = [](int score) { return Lib::GetRatioValue(score, 100, 120); };
  meal_.left = stand_->bowl_.eatTime_;
  meal_.points = getValue(score_.points);
  meal_.popular = getValue(score_.liking);
  meal_.charisma = getValue(score_.match);
  // The bonus counts from the points as drawn: if both kind and values please him, 80 points
  // become 120.
  if (isSpecial_) meal_.points += score_.GetBonus(meal_.points);
  TakeBite();
}

void RallyGuest::Eat(Rally& rally) {
  constexpr int kLastSip = 5;
  if (meal_.left < 0) return GivePoints(rally);
  // Excitement pays while he eats, every fourth step: at level 3 between 3 and 6 points. The
  // command that excited him gets the credit, otherwise the one that drew him.
  if (aura_ > 0 && meal_.left % 4 == 0) {
    const int points = Lib::GetRand(aura_, 2 * aura_);
    rally.Pay(*this, points, fire_ ? fire_ : lure_);
    rally.Tell(Rally::Cue::POINTS, stand_->place_, points, Point(place_));
  }
  Chew(rally);
  meal_.left--;
  // Starts when just enough steps are left for the drinking to be shown.
  if (meal_.left <= rally.layout_.drinkLength && meal_.IsGood() && !meal_.isPraised) Praise(rally);
  // Has to follow Praise, whose picture it replaces for the last steps.
  if (meal_.left < kLastSip && meal_.IsPerfect() && isSpecial_) Show(RESBODY_SEB_SIT_UMASUGI_UP);
}

void RallyGuest::Chew(const Rally& rally) {
  const RallyLayout& layout = rally.layout_;
  if (IsInRapture()) return;
  if (seb_ == RESBODY_SEB_SIT_SOUP_DRINK_UP) {
    // Drinking stops at its last frame, while the pictures of a bite start over.
    frame_ = std::min(frame_ + 1, layout.drinkLength - 1);
    return;
  }
  const int length = seb_ == RESBODY_SEB_SIT_RAMEN_EAT_UP ? layout.eatLength : layout.blowLength;
  frame_ = (frame_ + 1) % length;
  if (frame_ == 0) TakeBite();
}

void RallyGuest::TakeBite() {
  const bool isHot = Lib::GetShowRand(0, 1) == 1;
  Show(isHot ? RESBODY_SEB_SIT_RAMEN_FU_FU_EAT_UP : RESBODY_SEB_SIT_RAMEN_EAT_UP);
}

void RallyGuest::Show(int seb) {
  seb_ = seb;
  frame_ = 0;
}

// He drinks up the soup, and everybody sees it.
void RallyGuest::Praise(Rally& rally) {
  meal_.isPraised = true;
  Show(RESBODY_SEB_SIT_SOUP_DRINK_UP);
  rally.AddPraise(*this, meal_.popular, meal_.charisma);
  Feel(FEELING_DELIGHT);
}

void RallyGuest::GivePoints(Rally& rally) {
  constexpr int kRest = 11;
  if (!meal_.isPraised) frame_ = 0;
  if (++meal_.restFrame < kRest) return;
  // The bowl itself is owed to his coming, so fire_ has no part in it.
  rally.Pay(*this, meal_.points, lure_);
  rally.GetVisits(*this).count++;
  stand_->ages_.points = 0;
  rally.Tell(Rally::Cue::BOWL_PAID, stand_->place_);
  // Must come before TurnHome, which forgets the stand. Otherwise the chair would stay taken.
  stand_->chairs_.at(chair_) = nullptr;
  TurnHome();
}

// Whoever calls this must no longer be in the line or on a chair, as the way to both is lost with
// stand_.
void RallyGuest::TurnHome() {
  stand_ = nullptr;
  state_ = LEAVE;
}

void RallyGuest::Leave(Rally& rally) {
  if (WalkTo(exit_, rally)) state_ = GONE;
}

}  // namespace brothwick
