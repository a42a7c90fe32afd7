#pragma once

#include <optional>

#include "framework/io/SaveArchive.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// What codes have brought. A server gives each gift only once, so the system record keeps it until
// the player has saved a game that holds it: if he goes back to an earlier save, he gets it again.
// Other games never do.
class KeptGifts {
 public:
  // Takes the line of a server. False if it says nothing, or waits already.
  bool Add(StringView line);
  std::optional<String> GetNext() const;  // for the game in play
  void HandOver();                        // that one
  void OnSaveGameEnd();                   // the player has saved his game

  void NewGame();
  void OnLoadGameEnd(int place);
  void LeaveGame() { game_ = {}; }

  template <class Archive>
  void Fields(Archive& ar) {  // of the system record
    ar.List(gifts_);
  }
  template <class Archive>
  void GameFields(Archive& ar) {
    ar(game_);
  }

 private:
  static constexpr int64_t kNone = -1;

  // Games and gifts are known by the time when they came, in milliseconds since 1970; a game that
  // began without a server by its place among the saved ones.
  struct Kept {
    int64_t time = 0;
    int64_t game = kNone;  // that has got it
    String line;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(time, game, line);
    }
  };
  struct Game {
    int64_t start = 0;
    int64_t latest = 0;  // gift that it holds

    template <class Archive>
    void Fields(Archive& ar) {
      ar(start, latest);
    }
  };

  bool IsDue(const Kept& gift) const {
    return gift.game == kNone || (gift.game == game_.start && gift.time > game_.latest);
  }

  int FindNext() const;  // -1: none waits

  Vector<Kept> gifts_;  // the oldest first
  Game game_;
};

}  // namespace brothwick
