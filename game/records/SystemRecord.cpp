/*
 * Keeps the record that all games share, held in memory as sysSave_ and written whole at each
 * save. At program start LoadSystem reads the stored one or, when that is missing or damaged,
 * begins a fresh one and fills in its lines from the saved games. Failures that the game can live
 * with are logged by Try and not passed on. Offered scores just wait in sysSave_ for the next
 * save.
 */
#include "game/records/SystemRecord.h"

#include <algorithm>

#include "framework/app/ServerClient.h"
#include "framework/io/RecordStore.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

Property MakeFreshRecord() {
  Property record;
  record.ints.SetSize(SYSSAVEI_END);
  record.lngs.SetSize(SYSSAVEL_END);
  record.strs.SetSize(SYSSAVES_END);
  record.bins.SetSize(SYSSAVEB_END);
  record.DisposeBin();

  record.ints[SYSSAVEI_VER] = record.ints[SYSSAVEI_FIRST_VERSION] = SystemRecord::kProgramVersion;
  record.ints[SYSSAVEI_BGM_LEVEL] = record.ints[SYSSAVEI_SE_LEVEL] = 3;
  // A date of 0 would count as a game, so each slot has to be marked as having none.
  for (const SaveSlot& slot : kSaveSlots) SaveSummary::Remove(record, slot);
  record.ints[SYSSAVEI_PADMODE] = record.ints[SYSSAVEI_VIEW_MODE] = 1;
  record.ints[SYSSAVEI_ADD_TAKE_SAVE_DATA] = 1;
  record.strs[SYSSAVES_HIGHSCORE_NAME] = u"記録がありません";
  record.strs[SYSSAVES_MONEY_HIGHSCORE_NAME] = u"記録がありません";
  return record;
}

// For what the game can do without.
template <class Step>
void Try(StringView failure, Step step) {
  try {
    step();
  } catch (const std::exception& error) {
    Log::Error(failure, error);
  }
}

// A record may have been damaged before it was sealed. It fails its check only now.
template <class Read>
auto CheckWhatItHolds(Read read) {
  // An Exception of another kind becomes an IllegalFileException here, so LoadSystem and
  // FindSavedGames can treat all damage in one catch.
  try {
    return read();
  } catch (const Exception& error) {
    throw IllegalFileException(u"A stored record makes no sense: " + error.Message());
  }
}

}  // namespace

SystemRecord::SystemRecord() : sysSave_(MakeFreshRecord()) {}

SystemRecord::Found SystemRecord::LoadSystem() {
  sysSave_ = MakeFreshRecord();
  RecordStore store(RS_SYSTEM);
  // Comes before the read, because finishing a save may still change the record that is read
  // below.
  Try(u"An interrupted save was not finished", [&] { store.FinishChanges(RSSYS_SYSSAVE); });
  Found found = Found::Nothing;
  try {
    const ByteArray stored = store.ReadRecord(RSSYS_SYSSAVE);
    if (stored.Length() > 0) {
      sysSave_ = ParseSystem(stored);
      ServerClient::GetInstance().LoadSystem(
          sysSave_.bins[SYSSAVEB_MIVRA_SERVICE].value_or(ByteArray()));
      return Found::Stored;
    }
  } catch (const IllegalFileException& error) {
    // Only damage leads here. Other errors leave the method, so a record that merely can't be read
    // now isn't overwritten by a fresh one.
    Log::Error(u"The system record begins anew", error);
    TrySetAside(RSSYS_SYSSAVE);
    found = Found::Damaged;
  }
  ServerClient::GetInstance().LoadSystem({});
  if (FindSavedGames()) found = Found::Damaged;  // this is no first start
  TrySaveSystem();
  return found;
}

Property SystemRecord::ParseSystem(const ByteArray& stored) {
  return CheckWhatItHolds([&] {
    Property record = MakeFreshRecord();
    record.Load(stored);
    const int place = record.ints[SYSSAVEI_CURRENT_SAVE];
    // A place of 2 would make a manual save land in record 3, which holds the first automatic one.
    if (place < 0 || place >= SaveSlot::kCount) {
      throw FormatException(u"The system record names a place that doesn't exist");
    }
    for (const SaveSlot& slot : kSaveSlots) SaveSummary::Find(record, slot);  // as the title does
    return record;
  });
}

bool SystemRecord::FindSavedGames() {
  RecordStore store(RS_SYSTEM);
  bool any = false;
  for (const SaveSlot& slot : kSaveSlots) {
    try {
      const ByteArray stored = store.ReadRecord(slot.GetRecord());
      if (stored.Length() == 0) continue;
      // Set before the bytes are parsed, so that a game whose contents make no sense still shows
      // that this is no first start.
      any = true;
      const SaveSummary summary = CheckWhatItHolds([&] {
        Property game;
        game.Load(stored);
        return SaveSummary::Of(game);
      });
      // With both kinds in a place, the automatic one ends up as the latest, because kSaveSlots
      // lists it after the manual one.
      summary.Store(sysSave_, slot);
    } catch (const IllegalFileException& error) {
      Log::Error(u"A saved game is damaged", error);
      TrySetAside(slot.GetRecord());
    }
  }
  return any;
}

SaveSlot SystemRecord::GetLatestSlot(int place) const {
  const SaveSlot manual{place, SaveKind::Manual}, automatic{place, SaveKind::Auto};
  const bool isAutoLatest =
      sysSave_.ints[SYSSAVEI_LATEST1 + place] == static_cast<int>(SaveKind::Auto);
  // The automatic game wins if it exists and is the latest or the only one. Without either, the
  // manual slot is returned, so the caller has to ask FindGame whether there is a game.
  return FindGame(automatic) && (isAutoLatest || !FindGame(manual)) ? automatic : manual;
}

// In the last place that was played a new game may have begun that was never saved.
SaveSlot SystemRecord::GetLatestSlot() const {
  const int last = sysSave_.ints[SYSSAVEI_CURRENT_SAVE];
  for (int i = 0; i < SaveSlot::kCount; i++) {
    const SaveSlot slot = GetLatestSlot((last + i) % SaveSlot::kCount);
    if (FindGame(slot)) return slot;
  }
  return {last};
}

void SystemRecord::AddErrorLog(StringView text) {
  constexpr size_t kMaxLength = 1024;
  String& log = sysSave_.strs[SYSSAVES_ERROR];
  log += text;
  // Drops the oldest text: of 1100 characters the first 76 go, while up to 1024 nothing does.
  log.erase(0, log.size() - std::min(log.size(), kMaxLength));
  TrySaveSystem();
}

void SystemRecord::ClearErrorLog() {
  sysSave_.strs[SYSSAVES_ERROR].clear();
  TrySaveSystem();
}

void SystemRecord::OfferHighScore(int64_t points, StringView name) {
  // An equal score leaves the older name in place.
  if (points <= GetHighScore()) return;
  sysSave_.lngs[SYSSAVEL_HIGHSCORE] = points;
  sysSave_.strs[SYSSAVES_HIGHSCORE_NAME] = name;
}

void SystemRecord::OfferMoneyHighScore(int64_t money, StringView name) {
  if (money <= GetMoneyHighScore()) return;
  sysSave_.lngs[SYSSAVEL_MONEY_HIGHSCORE] = money;
  sysSave_.strs[SYSSAVES_MONEY_HIGHSCORE_NAME] = name;
}

SoundRequests::Volumes SystemRecord::GetVolumes() const {
  return {.music = sysSave_.ints[SYSSAVEI_BGM_LEVEL], .effects = sysSave_.ints[SYSSAVEI_SE_LEVEL]};
}

void SystemRecord::SetVolumes(const SoundRequests::Volumes& volumes) {
  sysSave_.ints[SYSSAVEI_BGM_LEVEL] = volumes.music;
  sysSave_.ints[SYSSAVEI_SE_LEVEL] = volumes.effects;
  SoundRequests::GetInstance().SetVolumes(volumes);
}

void SystemRecord::TrySaveSystem() {
  Try(u"The system record was not stored", [this] { SaveSystem(); });
}

void SystemRecord::TrySetAside(int record) {
  Try(u"A damaged record stays where it is", [=] { RecordStore(RS_SYSTEM).SetAside(record); });
}

void SystemRecord::OnSaveSystem() {
  // The server client still has this device's state, which would otherwise be written into the
  // record taken from the other one.
  if (isReplaced_) return;
  String& timeZone = sysSave_.strs[SYSSAVES_TIME_ZONE];
  // Filled once and then kept, even if the device moves to another zone.
  if (timeZone.empty()) timeZone = JTimeZone::GetDefault().GetID();
  sysSave_.bins[SYSSAVEB_MIVRA_SERVICE] = ServerClient::GetInstance().WriteSystem();
  RecordStore(RS_SYSTEM).WriteRecord(RSSYS_SYSSAVE, sysSave_.ToByteArray());
}

}  // namespace brothwick
