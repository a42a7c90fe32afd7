/*
 * Turns the date, name and money of a game into the short line by which the system record lists
 * it, and back. Of reads the game's own record, Store writes the line for a slot and Find reads it
 * again, so both must agree on the places and on how the date is packed. Remove clears just the
 * date, which is why Find tests that before it parses any text.
 */
#include "game/records/SaveSummary.h"

#include "game/data/SaveBlocks.h"
#include "game/records/SystemRecord.h"
#include "runtime/compat/JString.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr int kNoGame = -1;

// Years, months, hours and tens of minutes stand one after the other in one number.
constexpr int kYear = 1'000'000, kMonth = 10'000, kHour = 100;

// Where the system record has the date of a slot, and how far its texts are from those of the
// first.
int GetDatePlace(const SaveSlot& slot) {
  // The automatic game of place 1 is record 4, so its date stands at 6 + 4 - 1 = 9, which is
  // SYSSAVEI_AUTO2_DATE.
  return SYSSAVEI_SAVE1_DATE + slot.GetRecord() - RSSYS_SAVE1;
}
// One offset serves names and money, as both have their automatic texts 4 places further on.
int GetTextOffset(const SaveSlot& slot) {
  return (slot.kind == SaveKind::Auto ? SYSSAVES_AUTO1_NAME - SYSSAVES_SAVE1_NAME : 0) +
         slot.number;
}

}  // namespace

GameDate ReadDate(const Property& game) {
  const GameDate date{game.ints[SAVEI_YEAR], game.ints[SAVEI_MONTH], game.ints[SAVEI_SEC]};
  const bool isDate =
      date.month >= 1 && date.month <= 12 && date.second >= 0 && date.second < TIME_WEEK;
  // This type of exception makes ReadGame treat the record as damaged. The year isn't checked.
  if (!isDate) throw IllegalFileException(u"The saved game has no date");
  return date;
}

void WriteDate(Property& game, const GameDate& date) {
  game.ints[SAVEI_YEAR] = date.year;
  game.ints[SAVEI_MONTH] = date.month;
  game.ints[SAVEI_SEC] = date.second;
}

SaveSummary SaveSummary::Of(const Property& game) {
  const GameDate date = ReadDate(game);
  return {.year = date.year,
          .month = date.month,
          .hour = date.GetHour(),
          .minute = date.GetMinute() / 10 * 10,
          .name = game.strs[SAVES_NAME],
          .money = game.lngs[SAVEL_MONEY]};
}

std::optional<SaveSummary> SaveSummary::Find(const Property& system, const SaveSlot& slot) {
  const int date = system.ints[GetDatePlace(slot)];
  if (date == kNoGame) return std::nullopt;
  const int text = GetTextOffset(slot);
  return SaveSummary{.year = date / kYear,
                     .month = date % kYear / kMonth,
                     .hour = date % kMonth / kHour,
                     .minute = date % kHour,
                     .name = system.strs[SYSSAVES_SAVE1_NAME + text],
                     .money = JLong::ParseLong(system.strs[SYSSAVES_SAVE1_MONEY + text])};
}

void SaveSummary::Remove(Property& system, const SaveSlot& slot) {
  system.ints[GetDatePlace(slot)] = kNoGame;
}

void SaveSummary::Store(Property& system, const SaveSlot& slot) const {
  // Year 3, month 11, 14:20 becomes 3111420, which Find takes apart by division and remainder. A
  // 32-bit int has room for years up to 2147.
  system.ints[GetDatePlace(slot)] = year * kYear + month * kMonth + hour * kHour + minute;
  // Storing a line also makes its kind the latest of the place, which GetLatestSlot asks for.
  system.ints[SYSSAVEI_LATEST1 + slot.number] = static_cast<int>(slot.kind);
  const int text = GetTextOffset(slot);
  system.strs[SYSSAVES_SAVE1_NAME + text] = name;
  system.strs[SYSSAVES_SAVE1_MONEY + text] = JString::ValueOf(money);
}

}  // namespace brothwick
