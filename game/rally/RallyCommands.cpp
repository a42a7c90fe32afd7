/*
 * Calls of Charge light flames, and a command spends them. A command does not change a stand or a
 * guest at once: it puts sparks into sparks_, MoveSparks carries them on step by step, and Land
 * applies each one when its flight ends. Praise from a guest takes the same path, but its sparks
 * carry no command.
 */
#include "game/drawing/LibMath.h"
#include "game/rally/Rally.h"

namespace brothwick {
namespace {

constexpr int kFullCharge = 900;  // lights a flame

// A guest who still searches or is on his way out has no stand and so belongs to nobody.
bool IsOurs(const RallyGuest& guest) { return guest.GetStand() && guest.GetStand()->IsPlayer(); }

}  // namespace

int Rally::GetChargeRatio() const { return Lib::GetRatio(charge_, kFullCharge); }

void Rally::Charge() {
  // With strategy_ at 0, 90 calls light a flame.
  charge_ += 10 + strategy_;
  if (charge_ < kFullCharge) return;
  // What goes beyond the limit is dropped, and a charge that fills up while kMaxFlames burn is
  // lost.
  charge_ = 0;
  flames_ = std::min(flames_ + 1, kMaxFlames);
}

bool Rally::CanUse(RallyCommand command) const {
  if (phase_ > TIME_UP || GetTimeLeft() == 0) return false;
  // Without a guest to set on fire the flames would be spent for nothing.
  if (command == SOUL_BOWL && std::ranges::none_of(guests_, IsOurs)) return false;
  return flames_ >= kCommands.at(command).flames;
}

void Rally::Use(RallyCommand command) {
  if (!CanUse(command)) return;
  flames_ -= kCommands.at(command).flames;
  report_.commands.at(command).count++;
  Tell(Cue::COMMAND_USED, 0, command);

  std::vector<Ptr<RallyGuest>> ours;
  for (RallyGuest& guest : guests_) {
    if (IsOurs(guest)) ours.push_back(&guest);
  }
  switch (command) {
    case POPULAR_UP: return Boost(command, Spark::POPULAR, GetPlayerStand().bowl_.popular_ / 5);
    case CHARISMA_UP:
      Boost(command, Spark::CHARISMA, GetPlayerStand().bowl_.charisma_ / 5);
      // Whoever has most of his bowl before him enjoys it longest.
      if (ours.empty()) return;
      // GetBowlLeft is 0 for those who are not eating, so if nobody eats, the first of ours gets
      // the spark.
      return AddSoulSpark(**std::ranges::max_element(ours, {}, &RallyGuest::GetBowlLeft), command,
                          0);
    case SOUL_BOWL:
      for (int i = 0; const Ptr<RallyGuest>& guest : ours) AddSoulSpark(*guest, command, 3 * i++);
      return;
    case COMMAND_END: return;
  }
}

// Splits the total among ten sparks. A popular_ of 400 makes a total of 80, about 8 for each; a
// total below 10 divides to 0, and the lower limit of 1 still makes each spark count.
void Rally::Boost(RallyCommand command, Spark::Kind kind, int total) {
  constexpr int kSparks = 10;
  for (int i = 0; i < kSparks; i++) {
    sparks_.push_back({.kind = kind,
                       .command = command,
                       .stand = 0,
                       .value = std::max(Lib::GetRatioValue(total / kSparks, 80, 120), 1),
                       .delay = 3 * i,
                       .swing = Lib::GetShowRand(-120, 120)});
  }
}

void Rally::AddSoulSpark(RallyGuest& guest, RallyCommand command, int delay) {
  // The spark keeps the guest's address until Land uses it, so he must stay where he is in memory
  // until then.
  sparks_.push_back({.kind = Spark::SOUL,
                     .command = command,
                     .stand = 0,
                     .guest = &guest,
                     .delay = delay,
                     .swing = Lib::GetShowRand(-120, 120)});
}

// One spark after the other leaves him, in any order, and they all set off together.
void Rally::AddPraise(const RallyGuest& guest, int popular, int charisma) {
  const int count = popular + charisma;
  for (int i = 0; const int place : Lib::GetRandTable(count)) {
    // The hang makes up for the delay. Of four sparks the first waits 0 and hangs 12, the last
    // waits 9 and hangs 7, so they leave 12 and 16 steps in, plus the rise that is the same for
    // all.
    sparks_.push_back({.kind = place < popular ? Spark::POPULAR : Spark::CHARISMA,
                       .source = Point(guest.place_),
                       .stand = guest.GetStand()->place_,
                       .delay = 3 * i,
                       .state = Spark::RISES,
                       .hang = 3 * (count - i) + 3 * i / 2});
    i++;
  }
}

void Rally::MoveSparks() {
  // MoveSpark may call Land while the list is being walked, so nothing on that path may add a
  // spark.
  std::erase_if(sparks_, [this](Spark& spark) { return !MoveSpark(spark); });
}

bool Rally::MoveSpark(Spark& spark) {
  if (spark.delay > 0) {
    spark.delay--;
    return true;
  }
  if (++spark.frame < (spark.state == Spark::HANGS ? spark.hang : kSparkFlight)) return true;
  if (spark.state == Spark::LANDED) return false;
  // Land runs just once, in the step in which the flight ends.
  if (spark.state == Spark::FLIES) Land(spark);
  spark.frame = 0;
  spark.state = static_cast<Spark::State>(spark.state + 1);
  // Sparks of praise and of fire vanish on landing. The others of a command stay for another
  // kSparkFlight steps, then the check for LANDED above drops them.
  return spark.state != Spark::LANDED || (spark.command && spark.kind != Spark::SOUL);
}

// A command's effect wears off, but praise is for good.
void Rally::Land(const Spark& spark) {
  if (spark.kind == Spark::SOUL) {
    spark.guest->CatchFire(*spark.command);
    return Tell(Cue::AURA_UP, spark.stand, 0, Point(spark.guest->place_));
  }
  RallyStand& stand = stands_.at(spark.stand);
  const bool isPopular = spark.kind == Spark::POPULAR;
  if (spark.command) {
    auto& boosts = isPopular ? stand.popularBoosts_ : stand.charismaBoosts_;
    // A value of 8 is stored as 800 hundredths, which lets it fade in small steps.
    boosts.push_back({.start = 100 * spark.value, .length = isPopular ? 600 : 3000});
  } else {
    (isPopular ? stand.wonPopular_ : stand.wonCharisma_) += spark.value;
  }
  (isPopular ? stand.ages_.popular : stand.ages_.charisma) = 0;
  Tell(Cue::VALUE_UP, spark.stand);
}

}  // namespace brothwick
