#pragma once

#include <algorithm>
#include <array>
#include <list>
#include <optional>
#include <vector>

#include "game/rally/RallyCommand.h"
#include "game/rally/RallyGuest.h"
#include "game/rally/RallyLayout.h"
#include "game/rally/RallyStand.h"

namespace brothwick {

// How the player enters.
struct RallyEntry {
  RallyBowl bowl;
  int strategy = 0;  // fans his fire
};

// A rally: up to four stands compete for hungry guests, for a minute. The player spends the flames
// of his stove on commands that turn the day. It knows rows of data, but neither forms nor shops:
// with the same seed and the same commands it always ends the same. A step takes a 20th of a
// second.
class Rally {
 public:
  static constexpr int kMaxStands = 4, kMaxFlames = 5;
  static constexpr int kLength = 1200;  // steps of the fight

  Rally(const data::RallyData& rally, const RallyEntry& entry, const RallyLayout& layout);
  Rally(const Rally&) = delete;  // guests know their stands

  static int GetCrowd(const data::RallyData& rally);  // how many guests it draws, in tenths

  // In this order. In TIME_UP the last guests finish. The next three reveal the ranking: stand by
  // stand, a roll of drums, the winner.
  enum Phase { READY, FIGHT, TIME_UP, FALLING, DRUMROLL, WINNER, OVER };
  Phase GetPhase() const { return phase_; }
  int GetFrame() const { return frame_; }                           // steps since the phase began
  int GetTimeLeft() const { return std::max(kLength - time_, 0); }  // in steps
  // Near the end nobody sees any more who leads. Steps since then; none before.
  std::optional<int> GetCoverFrame() const;

  // What begins in a step, for ears and eyes. Places count like those of guests.
  struct Cue {
    enum Kind {
      FIGHT_BEGINS,
      COMMAND_USED,  // value: which
      POINTS,        // value: how many a stand gets for the mood of a guest, at his place
      BOWL_PAID,     // a guest has finished it and said what it was worth
      VALUE_UP,      // popularity or charisma of a stand has risen
      AURA_UP,       // a spark has set a guest on fire
      TIME_IS_UP,
      STAND_FALLS,  // value: the experience that it brings
      DRUMS_ROLL,
      STAND_WINS
    } kind;
    int stand = -1;
    int value = 0;
    Point place;
  };
  const std::vector<Cue>& Step();  // all since the last one

  const std::vector<RallyStand>& GetStands() const { return stands_; }
  const std::list<RallyGuest>& GetGuests() const { return guests_; }
  const RallyStand& GetPlayerStand() const { return stands_.front(); }
  bool IsWon() const { return phase_ == OVER && GetPlayerStand().rank_ == 0; }
  int GetExperience() const { return experience_; }  // for all who did worse

  struct CommandInfo {
    StringView name;
    int flames;
  };
  static constexpr std::array<CommandInfo, COMMAND_END> kCommands = {
      {{u"人気UP", 1}, {u"ｶﾘｽﾏUP", 2}, {u"魂の一杯", 5}}};
  bool CanUse(RallyCommand command) const;
  void Use(RallyCommand command);
  int GetFlames() const { return flames_; }
  int GetChargeRatio() const;  // of the next one, per cent

  // On its way from a command, or from a happy guest, to the number or the guest that it lifts.
  struct Spark {
    enum Kind { POPULAR, CHARISMA, SOUL } kind;
    std::optional<RallyCommand> command;  // that it comes from
    Point source;                         // or else the place of the guest
    int stand;                            // whose number it lifts
    Ptr<RallyGuest> guest;                // or whom
    int value = 1;
    int delay = 0;                                             // steps until it is seen
    int frame = 0;                                             // of the state
    enum State { RISES, HANGS, FLIES, LANDED } state = FLIES;  // those of a command fly at once
    int hang = 0;                                              // steps for which it hangs
    int swing = 0;                                             // how its way bends, -120 to 120
  };
  static constexpr int kSparkFlight = 11;  // steps that each state but HANGS takes
  const std::list<Spark>& GetSparks() const { return sparks_; }

  // Why it went as it did: what each guest of the panel has given to each stand, and what came of
  // the commands.
  struct Report {
    struct Visits {
      int count = 0, points = 0;
    };
    struct Fan {
      Ptr<const data::Customer> guest;
      std::array<Visits, kMaxStands> stands{};
    };
    std::vector<Fan> fans;
    struct Use {
      int count = 0;
      float points = 0;
    };
    std::array<Use, COMMAND_END> commands{};
  };
  const Report& GetReport() const { return report_; }

 private:
  friend class RallyGuest;
  void Tell(Cue::Kind kind, int stand = -1, int value = 0, Point place = {});
  void Enter(Phase phase);

  void Fight();
  void Charge();
  void MoveGuests();
  void ShareGuests();
  void Invite();
  void Rank();

  void Reveal();
  void Fall(RallyStand& stand);
  void Settle();
  int GetExperienceFrom(const RallyStand& stand) const;

  void Boost(RallyCommand command, Spark::Kind kind, int total);
  void AddSoulSpark(RallyGuest& guest, RallyCommand command, int delay);
  void MoveSparks();
  bool MoveSpark(Spark& spark);  // false once it has gone out
  void Land(const Spark& spark);

  // What guests do.
  void Pay(const RallyGuest& guest, int points, const std::optional<RallyGuest::Thanks>& thanks);
  Report::Visits& GetVisits(const RallyGuest& guest);  // to the stand that he has chosen
  void AddPraise(const RallyGuest& guest, int popular, int charisma);

  const RallyLayout layout_;
  const RallyTaste taste_;
  const bool isBattle_;
  const int crowd_;
  const int strategy_;
  struct Panelist {
    Ptr<const data::Customer> model;
    bool isSpecial;
  };
  std::vector<Panelist> panel_;

  Phase phase_ = READY;
  int frame_ = 0, time_ = 0;
  std::vector<Cue> cues_, nextCues_;
  std::vector<RallyStand> stands_;
  std::vector<Ptr<RallyStand>> ranking_;  // the first one leads
  std::list<RallyGuest> guests_;
  std::list<Spark> sparks_;
  int flames_ = 0, charge_ = 0;
  int experience_ = 0;
  Report report_;
};

}  // namespace brothwick
