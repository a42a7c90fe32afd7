/*
 * Packs saved records and a readable report for support, and turns what comes back into records
 * again. Packing lists the records, reads each from the record store and adds a line to the report
 * for those that fail. Receiving goes through Sort, which maps record numbers to contents; the
 * question about the system record and the takeover both work on that map. In a blob with
 * everything the index is the record number, while a single game stands at index 0.
 */
#include "online/support/SupportData.h"

#include <map>

#include "framework/io/RecordStore.h"
#include "framework/io/SaveBlob.h"
#include "framework/io/Storage.h"
#include "framework/text/Language.h"
#include "game/data/SaveBlocks.h"
#include "game/records/AppData.h"
#include "online/server/MivraBase.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// What the first slot tells of itself: the version of its data, and how long it was played.
struct FirstGame {
  FirstGame() {
    try {
      Property game;
      game.Load(RecordStore(RS_SYSTEM).ReadRecord(RSSYS_SAVE1));
      version = JString::ValueOf(game.ints[SAVEI_SAVEDATA_VERSION]);
      seconds = game.ints[SAVEI_PLAY_TIME];
    } catch (const std::exception&) {
      // Whatever fails here, the report is still written, with "e" as the version and a play time
      // of 0.
      version = u"e";
    }
  }

  String version;
  int seconds = 0;
};

String SayTime(int seconds) {
  const auto digits = [](int number) {
    return StringUtil::FormatString(JString::ValueOf(number), 2, u'0');
  };
  // Hours aren't padded: 3725 seconds give 1:02:05.
  return JString::ValueOf(seconds / 3600) + u":" + digits(seconds / 60 % 60) + u":" +
         digits(seconds % 60);
}

String SayWhat(const std::optional<SaveSlot>& game) {
  if (!game) return u"system";
  return (game->kind == SaveKind::Auto ? u"auto" : u"save") + JString::ValueOf(game->number + 1);
}

String WriteReport(const std::optional<SaveSlot>& game, Ptr<const MivraBase> client) {
  const AppData& data = AppData::GetInstance();
  const FirstGame first;
  // The name comes from the first manual slot even when another game is sent; SayWhat tells which
  // one goes.
  const auto line = data.FindGame({0, SaveKind::Manual});
  const String company = line ? StringUtil::Replace(line->name, u"\b", u"") : String();
  const String round = JString::ValueOf(data.GetNewGameCount()) + Language::TranslateText(u"周 ");
  String report = u"dev=" + MivraPlugin::GetModel();
  for (const String& text : {
           u"first" + JString::ValueOf(data.GetFirstVersion()),
           u"ver" + JString::ValueOf(AppData::kProgramVersion) + u"," + first.version,
           u"err=" + data.GetErrorLog(),
           u"info= [ " + company + u" " + round + u" ] " + SayTime(first.seconds),
           SayWhat(game),
           u"userId=" + (client ? client->GetUserId() : String()),
           u"friendId=" + (client ? client->GetFriendId() : String()),
       }) {
    report += u"\n" + text;
  }
  return report;
}

int8_t GetKind(const SaveSlot& game) {
  // Manual number 2 gives 2, automatic number 2 gives 12. Numbers must stay below 10, or the two
  // kinds would overlap, and the result must not be negative, since Sort knows a single game by
  // that.
  constexpr int kAuto = 10;
  return static_cast<int8_t>(game.number + (game.kind == SaveKind::Auto ? kAuto : 0));
}

// All of them without the games that the player has deleted.
std::vector<int> ListRecords(const std::optional<SaveSlot>& game) {
  if (game) return {game->GetRecord()};
  std::vector<int> records = {RSSYS_SYSSAVE};
  for (const SaveSlot& slot : kSaveSlots) {
    if (AppData::GetInstance().FindGame(slot)) records.push_back(slot.GetRecord());
  }
  return records;
}

std::optional<ByteArray> ReadRecord(int record, String& report) {
  const RecordStore store(RS_SYSTEM);
  // A record that doesn't exist is left out silently; one that exists but can't be read also
  // leaves a line in the report.
  if (!store.ExistRecord(record)) return std::nullopt;
  try {
    return store.ReadRecord(record);
  } catch (const IOException& error) {
    report += u"\nfailed-read[" + error.Message() + u"]";
    return std::nullopt;
  }
}

// Behind all records comes what can't be read: support may rescue something from it.
SaveBlob PackSaves(const std::optional<SaveSlot>& game, String& report) {
  SaveBlob blob;
  blob.records.SetSize(game ? 1 : RSSYS_END);
  for (const int record : ListRecords(game)) {
    blob.records[game ? 0 : record] = ReadRecord(record, report);
  }
  if (game) blob.kind = GetKind(*game);
  for (int record = 0; record < RSSYS_END; record++) {
    if (game && record != game->GetRecord()) continue;
    for (const ByteArray& file : RecordStore(RS_SYSTEM).ReadDamaged(record)) {
      // Damaged files land behind the fixed places, from index 1 for a single game and from
      // RSSYS_END otherwise, where Sort doesn't look.
      blob.records.AddElement(file);
    }
  }
  return blob;
}

// What there is to be stored, and where.
std::map<int, ByteArray> Sort(const ByteArray& received) {
  // Data that isn't a blob is taken as one bare record for the first slot.
  if (!SaveBlob::IsBlob(received.Span())) return {{RSSYS_SAVE1, received}};
  const SaveBlob blob = SaveBlob::Read(received.Span());
  const bool isGame = blob.kind >= 0;
  // An unknown negative kind gives an empty map, which Unpack refuses.
  if (!isGame && blob.kind != SaveBlob::kAllRecords) return {};
  std::map<int, ByteArray> records;
  for (int i = 0; i < std::min(blob.records.Size(), isGame ? 1 : int{RSSYS_END}); i++) {
    const std::optional<ByteArray>& record = blob.records[i];
    if (record && record->Length() > 0) records[isGame ? RSSYS_SAVE1 : i] = *record;
  }
  return records;
}

// The publisher may let other players begin with it.
void KeepBlob(const ByteArray& blob) {
  try {
    Storage::Write(MEDIA_DATAFOLDER, SaveBlob::kFile, blob);
  } catch (const IOException& error) {
    // The records have already been taken over by now, so a failure to write is logged and not
    // passed on.
    Log::Error(u"What support has sent was not kept", error);
  }
}

}  // namespace

SupportData::Parcel SupportData::Pack(const std::optional<SaveSlot>& game,
                                      Ptr<const MivraBase> client) {
  Parcel parcel{.report = WriteReport(game, client)};
  // The report has to be written first, as PackSaves appends the failed reads to it.
  parcel.saves = PackSaves(game, parcel.report).ToByteArray();
  return parcel;
}

int SupportData::GetSize(const std::optional<SaveSlot>& game) {
  String report;
  // Reads and packs the saves in full just to measure them; the notes on failed reads are dropped.
  return PackSaves(game, report).ToByteArray().Length();
}

bool SupportData::HoldsSystem(const ByteArray& received) {
  return Sort(received).contains(RSSYS_SYSSAVE);
}

void SupportData::Unpack(const ByteArray& received, SystemRecordToo system) {
  std::map<int, ByteArray> records = Sort(received);
  if (system == SystemRecordToo::No) records.erase(RSSYS_SYSSAVE);
  // Also reached when the system record was all that came and the player left it out.
  if (records.empty()) throw IOException(u"Nothing has come that could be played");
  AppData::GetInstance().TakeOver(records);
  if (SaveBlob::IsBlob(received.Span())) KeepBlob(received);
}

}  // namespace brothwick
