#pragma once

#include <cstdint>
#include <optional>

#include "framework/io/Property.h"
#include "framework/io/SaveRecorder.h"
#include "game/data/GameDate.h"

namespace brothwick {

// The records of RS_SYSTEM: what all games share, and two games, each as the player saved it last
// and as it has saved itself.
enum SystemStoreRecord : int {
  RSSYS_SYSSAVE,
  RSSYS_SAVE1,
  RSSYS_SAVE2,
  RSSYS_AUTO1,
  RSSYS_AUTO2,
  RSSYS_END
};

// Where a game is kept.
struct SaveSlot {
  static constexpr int kCount = 2;

  int number = 0;
  SaveKind kind = SaveKind::Manual;

  int GetRecord() const { return (kind == SaveKind::Auto ? RSSYS_AUTO1 : RSSYS_SAVE1) + number; }
};
inline constexpr SaveSlot kSaveSlots[] = {
    {0, SaveKind::Manual}, {1, SaveKind::Manual}, {0, SaveKind::Auto}, {1, SaveKind::Auto}};

// When a game was saved, in the record of the game itself.
GameDate ReadDate(const Property& game);
void WriteDate(Property& game, const GameDate& date);

// The line by which the player knows a saved game. The system record keeps one for each slot.
struct SaveSummary {
  int year = 1, month = 1;
  int hour = 0, minute = 0;  // in steps of ten
  String name;               // of the company
  int64_t money = 0;

  // From the record of the game itself.
  static SaveSummary Of(const Property& game);

  static std::optional<SaveSummary> Find(const Property& system, const SaveSlot& slot);
  static void Remove(Property& system, const SaveSlot& slot);
  void Store(Property& system, const SaveSlot& slot) const;

  friend bool operator==(const SaveSummary&, const SaveSummary&) = default;
};

}  // namespace brothwick
