#pragma once

#include <array>
#include <list>
#include <vector>

#include "game/rally/RallyGuest.h"
#include "game/rally/RallyStand.h"

namespace brothwick {

class ResourceManager;

// What the rules of a rally read from pictures.
struct RallyLayout {
  // From the sheets of the stand and the floor, and of guests who eat.
  static RallyLayout Load(const ResourceManager& rally, const ResourceManager& body);

  int standWidth = 60;
  std::vector<Point> chairs;  // from the corner of a stand
  int floorHeight = 28;
  int eatLength = 1, blowLength = 1, drinkLength = 1;  // frames of these sheets
};

// How the player enters.
struct RallyEntry {
  RallyBowl bowl;
  int strategy = 0;  // fans his fire
  GameMode mode = GameMode::Normal;
  // A battle is fought against the owner of a shop, for his plot.
  bool isBattle = false;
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

  // In this order. The last three reveal the ranking: stand by stand, a roll of drums, the winner.
  enum Phase { READY, FIGHT, TIME_UP, FALLING, DRUMROLL, WINNER, OVER };
  Phase GetPhase() const { return phase_; }
  int GetFrame() const { return frame_; }  // steps since the phase began
  int GetTimeLeft() const;                 // in steps
  // Near the end nobody sees any more who leads. Steps since then; -1 before.
  int GetCoverFrame() const;

  // What begins in a step, for ears and eyes. Places count like those of guests.
  struct Cue {
    enum Kind {
      FIGHT_BEGINS,
      COMMAND_USED,  // value: which
      POINTS,        // value: how many a stand gets for the mood of a guest, at his place
      VALUE_UP,      // popularity or charisma of a stand has risen
      AURA_UP,       // a guest has caught fire
      TIME_IS_UP,
      STAND_FALLS,  // value: the experience that it brings
      DRUMS_ROLL,
      STAND_WINS
    } kind;
    int stand = -1;
    int value = 0;
    Point place;
  };
  const std::vector<Cue>& Step();

  const std::vector<RallyStand>& GetStands() const { return stands_; }
  const std::list<RallyGuest>& GetGuests() const { return guests_; }
  const RallyStand& GetPlayerStand() const { return stands_[0]; }
  bool IsWon() const { return phase_ == OVER && GetPlayerStand().rank_ == 0; }
  int GetExperience() const { return experience_; }  // for all who did worse

  enum Command { POPULAR_UP, CHARISMA_UP, SOUL_BOWL, COMMAND_END };
  struct CommandInfo {
    StringView name;
    int flames;
  };
  static constexpr std::array<CommandInfo, COMMAND_END> kCommands = {
      {{u"人気UP", 1}, {u"ｶﾘｽﾏUP", 2}, {u"魂の一杯", 5}}};
  bool CanUse(Command command) const;
  void Use(Command command);
  int GetFlames() const { return flames_; }
  int GetChargeRatio() const;  // of the next one, per cent

  // On its way from a command, or from a happy guest, to the number or the guest that it lifts.
  struct Spark {
    enum Kind { POPULAR, CHARISMA, SOUL } kind;
    std::optional<Command> command;  // that it comes from
    Point source;                    // or else the place of the guest
    int stand;                       // whose number it lifts
    Ptr<const RallyGuest> guest;     // or whom; none once he has left
    int value = 1;
    int delay = 0;  // steps until it is seen
    int frame = 0;
    enum State { RISES, HANGS, FLIES, LANDED } state = FLIES;  // a command's ones fly at once
    int swing = 0;                                             // how its way bends, -120 to 120
  };
  const std::list<Spark>& GetSparks() const { return sparks_; }

 private:
  RallyLayout layout_;
  Phase phase_ = READY;
  int frame_ = 0;
  std::vector<Cue> cues_;
  std::vector<RallyStand> stands_;
  std::list<RallyGuest> guests_;
  std::list<Spark> sparks_;
  int flames_ = 0, charge_ = 0;
  int experience_ = 0;
};

}  // namespace brothwick
