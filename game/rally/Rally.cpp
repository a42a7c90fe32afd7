/*
 * Runs a rally one step at a time through a fixed chain of phases, from the wait at the start to
 * the winner. During the fight each step shares out popularity, invites guests, moves them and
 * ranks the stands anew; afterwards the ranking is revealed from the bottom up. Guests and sparks
 * refer to each other and to stands by pointer, so the order in which they are removed matters.
 * Cues gather in nextCues_ and are handed out at the end of a step.
 */
#include "game/rally/Rally.h"

#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

constexpr int kCovered = 420, kLastSecond = 20;  // steps before the end

}  // namespace

// Hard rallies are famous. Battles draw more than a rally for beginners, yet leave room in the
// lines: where those are full, fame brings nobody.
int Rally::GetCrowd(const data::RallyData& rally) {
  if (rally.isBattle_) return 4;
  // Difficulty 15 gives 3, the same as for easier rallies, 20 gives 4, and from 50 on it stays at
  // 10.
  return rally.difficult_ > 14 ? std::min(rally.difficult_ / 5, 10) : 3;
}

Rally::Rally(const data::RallyData& rally, const RallyEntry& entry, const RallyLayout& layout)
    : layout_(layout),
      taste_(GetRallyTaste(rally)),
      isBattle_(rally.isBattle_),
      crowd_(GetCrowd(rally)),
      strategy_(entry.strategy) {
  const DataTables& tables = DataTables::GetInstance();
  const auto chairs = static_cast<int>(layout.chairs.size());
  // The player's stand has to be the first, as GetPlayerStand and place 0 stand for him. He has no
  // rival model.
  stands_.emplace_back(0, entry.bowl, chairs, nullptr);
  for (const int row : rally.rivals_) {
    const auto place = static_cast<int>(stands_.size());
    if (place == kMaxStands) break;
    const data::EnemyStoreModel& rival = *tables.enemyStoreList_[row];
    stands_.emplace_back(place, RallyBowl(rival), chairs, &rival);
  }
  // Pointers are taken only now that stands_ is complete; adding a stand later could move the
  // others and leave these dangling.
  for (RallyStand& stand : stands_) ranking_.push_back(&stand);
  for (const data::RallyData::Guest& guest : rally.guest_) {
    panel_.push_back(
        {tables.customerList_[guest.customer], guest.kind == data::RallyData::Guest::SPECIAL});
  }
}

std::optional<int> Rally::GetCoverFrame() const {
  if (GetTimeLeft() >= kCovered) return {};
  // The first covered step has 419 steps left, at time 781, and gives 1.
  return time_ - (kLength - kCovered);
}

const std::vector<Rally::Cue>& Rally::Step() {
  frame_++;
  for (RallyStand& stand : stands_) {
    stand.ages_.points++;
    stand.ages_.popular++;
    stand.ages_.charisma++;
    if (stand.isRankShown_) stand.ages_.rank++;
  }
  // Sparks move in each phase and before the phase does its work, so they go on flying while Fight
  // waits for them.
  MoveSparks();
  switch (phase_) {
    case READY:
      if (frame_ > 40) Enter(FIGHT);
      break;
    case FIGHT:
    case TIME_UP: Fight(); break;
    case FALLING: Reveal(); break;
    case DRUMROLL:
      if (frame_ > 70) Settle();
      break;
    case WINNER:
      if (frame_ > 10) Enter(OVER);
      break;
    case OVER: break;
  }
  // The returned list is replaced by the next step, so callers must not hold on to it.
  cues_ = std::exchange(nextCues_, {});
  return cues_;
}

void Rally::Tell(Cue::Kind kind, int stand, int value, Point place) {
  nextCues_.push_back({kind, stand, value, place});
}

void Rally::Enter(Phase phase) {
  phase_ = phase;
  frame_ = 0;
  if (phase == FIGHT) Tell(Cue::FIGHT_BEGINS);
  if (phase == TIME_UP) Tell(Cue::TIME_IS_UP);
  if (phase == DRUMROLL) Tell(Cue::DRUMS_ROLL);
}

// Once time is up the guests hurry, and the rally waits for the last one to leave.
void Rally::Fight() {
  constexpr int kHurry = 4, kTimeUp = 27;
  const auto isCommand = [](const Spark& spark) { return spark.command.has_value(); };
  // With COMMAND_WAIT the clock and the guests stand still while a spark from a command is under
  // way.
  if (Config::COMMAND_WAIT && std::ranges::any_of(sparks_, isCommand)) return;
  time_++;
  // This happens at time 1181, with 19 steps left. The same step then goes on to the hurried part
  // below.
  if (phase_ == FIGHT && GetTimeLeft() < kLastSecond) Enter(TIME_UP);
  if (phase_ == FIGHT) {
    Charge();
    ShareGuests();
    Invite();
    return MoveGuests();
  }
  for (int i = 0; i < kHurry; i++) {
    ShareGuests();
    MoveGuests();
  }
  // At least 27 steps must have passed and the last guest must have left; either alone isn't
  // enough.
  if (frame_ >= kTimeUp && guests_.empty()) Enter(FALLING);
}

void Rally::ShareGuests() {
  using Commands = RallyStand::Commands;
  constexpr int kLeast = 10;
  int all = 0, allPlain = 0;
  for (const RallyStand& stand : stands_) {
    all += stand.GetPopular();
    allPlain += stand.GetPopular(Commands::Ignored);
  }
  for (RallyStand& stand : stands_) {
    // The lower limit is applied to each stand by itself, so the shares may add up to more than
    // 100: popularities of 10 and 190 give 10 and 95.
    stand.share_ = std::max(Lib::GetRatio(stand.GetPopular(), all), kLeast);
    stand.plainShare_ =
        std::max(Lib::GetRatio(stand.GetPopular(Commands::Ignored), allPlain), kLeast);
  }
}

void Rally::Invite() {
  if (panel_.empty()) return;
  const int left = GetTimeLeft();
  const int rush = left >= 620 ? 10 : left >= kCovered ? 20 : 30;
  // The crowd counts in tenths, hence the division. With four stands and a crowd of 4 the limit is
  // 16 guests at first, 32 from below 620 steps left and 48 from below 420.
  const int most = rush * crowd_ * static_cast<int>(stands_.size()) / 10;
  const auto present = static_cast<int>(guests_.size());
  const int room = 100 - Lib::GetRatio(present, most);
  // The emptier the place, the likelier an invitation: with 4 of 16 guests present, room is 75 and
  // the chance 15 in 101. It doesn't fall below 5 in 101, even when the place is full.
  if (Lib::Random(101) >= (room >= 25 ? room / 5 : 5)) return;

  int count = Lib::GetRand(2, 3);
  // When full, nine invitations in ten bring nobody, and the tenth brings one guest at most.
  if (present >= most) count = Lib::Random(10) == 0 ? Lib::Random(2) : 0;
  for (; count > 0; count--) {
    const Panelist& guest = panel_[Lib::Random(static_cast<int>(panel_.size()))];
    guests_.emplace_back(*guest.model, guest.isSpecial, layout_.floorHeight);
  }
}

void Rally::MoveGuests() {
  for (RallyStand& stand : stands_) stand.Step();
  for (RallyGuest& guest : guests_) guest.Step(*this);
  const auto isGone = [](const RallyGuest& guest) { return guest.GetState() == RallyGuest::GONE; };
  // Sparks have to go before their guests, since the test looks into the guest. Erasing from a
  // list leaves pointers to the remaining guests valid.
  std::erase_if(sparks_, [&](const Spark& spark) { return spark.guest && isGone(*spark.guest); });
  std::erase_if(guests_, isGone);
  Rank();
}

// Who got his points first stays ahead of his equals, and the player before all of them.
void Rally::Rank() {
  // This relies on ranking_ still holding the order of the last step; a sort that isn't stable
  // could swap equals.
  std::ranges::stable_sort(ranking_, [](const auto& a, const auto& b) {
    return std::pair(a->points_, a->IsPlayer()) > std::pair(b->points_, b->IsPlayer());
  });
  for (int rank = 0; const Ptr<RallyStand>& stand : ranking_) stand->rank_ = rank++;
}

void Rally::Pay(const RallyGuest& guest, int points,
                const std::optional<RallyGuest::Thanks>& thanks) {
  RallyStand& stand = stands_.at(guest.GetStand()->place_);
  stand.points_ += points;
  GetVisits(guest).points += points;
  if (!thanks) return;
  // The stand gets the full points; the command is merely credited with its share in the report:
  // 40 points with a share of 0.5 count as 20.
  report_.commands.at(thanks->command).points += static_cast<float>(points) * thanks->share;
}

// Adds an entry at a guest's first visit. Guests of the same model share one, and a later
// insertion may move it, so the reference is for immediate use.
Rally::Report::Visits& Rally::GetVisits(const RallyGuest& guest) {
  const Ptr<const data::Customer> model = &guest.GetModel();
  auto fan = std::ranges::find(report_.fans, model, &Report::Fan::guest);
  if (fan == report_.fans.end()) fan = report_.fans.insert(fan, {model});
  return fan->stands.at(guest.GetStand()->place_);
}

// From the last stand on, until two are left.
void Rally::Reveal() {
  constexpr int kFirst = 12, kPause = 20;
  // Acts at frames 12, 32, 52 and so on. With four stands the first two of these each bring a
  // fall, and the third starts the drums.
  if (frame_ < kFirst || (frame_ - kFirst) % kPause != 0) return;
  const auto isHidden = [](const auto& stand) { return !stand->isRankShown_; };
  if (std::ranges::count_if(ranking_, isHidden) <= 2) return Enter(DRUMROLL);
  Fall(**std::find_if(ranking_.rbegin(), ranking_.rend(), isHidden));
}

void Rally::Settle() {
  Enter(WINNER);
  // A rally without rivals has no second stand to fall.
  if (stands_.size() > 1) Fall(*ranking_[1]);
  ranking_[0]->isRankShown_ = true;
  Tell(Cue::STAND_WINS, ranking_[0]->place_);
}

void Rally::Fall(RallyStand& stand) {
  stand.isRankShown_ = stand.isGone_ = true;
  const int experience = GetExperienceFrom(stand);
  experience_ += experience;
  Tell(Cue::STAND_FALLS, stand.place_, experience);
}

// The player learns from all whom he has beaten, and most as the winner.
int Rally::GetExperienceFrom(const RallyStand& stand) const {
  const int playerRank = GetPlayerStand().rank_;
  // Ranks count from 0, so a higher one is worse. Equality covers the player's own stand, which
  // has no rival to read from below.
  if (isBattle_ || stand.rank_ <= playerRank) return 0;
  const int experience = Lib::GetRand(stand.rival_->getExp_[0], stand.rival_->getExp_[1]);
  if (playerRank == 0) return experience;
  // Anyone but the winner gets a quarter, and at least 5: 40 becomes 10, and 18 becomes 5.
  return experience < 20 ? 5 : experience / 4;
}

}  // namespace brothwick
