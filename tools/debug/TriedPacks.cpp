/*
 * Lets the game run with packs fetched from the server instead of its own. Fetch fills a record
 * with the packs and their time, StartWith stores it and goes back to the boot form, and from then
 * on FindPack hands the packs to RecordStore. The record exists in memory and in the system store,
 * and changes go through Use, which writes both. Going back to the game's own packs only sets a
 * mark, so the fetched ones can be chosen again.
 */
#include "tools/debug/TriedPacks.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/ServerClient.h"
#include "framework/io/Encrypter.h"
#include "framework/io/Http.h"
#include "framework/io/Property.h"
#include "framework/io/RecordStore.h"
#include "game/drawing/ResourcePacks.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/Outside.h"
#include "game/records/SaveSummary.h"
#include "host/Files.h"
#include "host/Host.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "tools/debug/DebugForm.h"

namespace brothwick {
namespace {

constexpr int kRecord = RSSYS_END;

// The places of the record. The packs stand in the order of ResourcePack.
enum Int { FETCHED, OWN, INTS };  // 1: there are packs; the game runs with its own
enum Long { TIME, LONGS };

// All places exist from the start, so they can be read even when nothing was ever stored.
Property MakeRecord() {
  Property record;
  record.ints.SetSize(INTS);
  record.lngs.SetSize(LONGS);
  record.bins.SetSize(RSRES_END);
  return record;
}

Property LoadRecord() {
  Property record = MakeRecord();
  try {
    const ByteArray stored = RecordStore(RS_SYSTEM).ReadRecord(kRecord);
    if (stored.Length() > 0) record.Load(stored);
  } catch (const std::exception& error) {
    // A record that can't be read must not keep the game from starting.
    Log::Info(u"The game runs with its own packs", error);
  }
  return record;
}

// Only the title changes it, while nobody loads.
Property& GetRecord() {
  static Property record = LoadRecord();
  return record;
}

// 0 when the time isn't known; SayTime then shows a dash.
int64_t GetOwnTime() { return host::Host::Get().GetFiles().GetAssetTime("xls.dat").value_or(0); }

// Older ones wouldn't fit the program.
bool IsOutdated(const Property& record) { return record.lngs[TIME] < GetOwnTime(); }
// The packs drop out by themselves when the program brings newer ones: fetched at 100, they are
// used while its own time is 100 or less, and no longer at 101.
bool IsTried(const Property& record) {
  return record.ints[FETCHED] == 1 && record.ints[OWN] == 0 && !IsOutdated(record);
}

// Also nullopt for a single pack that came back empty, since Fetch leaves its place without a
// value.
std::optional<ByteArray> FindPack(int pack) {
  const Property& record = GetRecord();
  return IsTried(record) ? record.bins[pack] : std::nullopt;
}

void Use(Property record) {
  // Stored first: if writing throws, the record in memory is still the old one.
  RecordStore(RS_SYSTEM).WriteRecord(kRecord, record.ToByteArray());
  GetRecord() = std::move(record);
}

enum class Packs { Fetched, Own };

void StartWith(Property record, Packs packs) {
  record.ints[OWN] = packs == Packs::Own ? 1 : 0;
  Use(std::move(record));
  FormManagerBase::GetInstance()->ChangeCurrentForm(MakeBootForm());
}

// Blocks as requests do.
Property Fetch() {
  // Works on a record of its own, so a request that throws leaves the packs in use as they are.
  // The time is asked for before the packs: if they change on the server meanwhile, the record
  // looks too old rather than too new.
  ServerClient& server = ServerClient::GetInstance();
  Property record = MakeRecord();
  record.lngs[TIME] = JLong::ParseLong(FromUtf8(server.Connect(u"resource.php?mode=time").Span()));
  for (int pack = 0; pack < RSRES_END; pack++) {
    const String request =
        u"resource.php?mode=get" + Http::MakeQuery(u"file", kResourcePacks[pack]);
    ByteArray content = server.Connect(request);
    Encrypter::Decode(content.Span());
    if (content.Length() > 0) record.bins[pack] = std::move(content);
  }
  record.ints[FETCHED] = 1;
  return record;
}

String SayTime(int64_t time) {
  return time == 0 ? u"-" : JCalendar(time, JTimeZone::GetDefault()).Format("%m-%d %H:%M");
}

// The game can't start with them. True when there were any.
bool GiveUpPacks() {
  // After the mark is set IsTried is false, so a second call returns false and the caller can't go
  // round for ever.
  Property record = GetRecord();
  if (!IsTried(record)) return false;
  record.ints[OWN] = 1;
  Use(std::move(record));
  return true;
}

}  // namespace

void AddTriedPacks() {
  RecordStore::SetResourceSource(FindPack);
  Outside::Get().giveUpPacks = GiveUpPacks;
}

DebugPage ChoosePacks(DebugForm& form) {
  return [&form]() -> DebugRows {
    const Property& record = GetRecord();
    const bool isTried = IsTried(record);
    const auto fetch = [&form] {
      form.Push(MakeRef<HttpForm<Property>>(
          Fetch, [](const Property& packs) { StartWith(Property(packs), Packs::Fetched); }));
    };
    const auto useFetched = [&form] {
      const Property& packs = GetRecord();
      // With nothing fetched the key does nothing; outdated packs get a message instead of a
      // start, since FindPack would refuse them anyway.
      if (packs.ints[FETCHED] == 0) return;
      if (!IsOutdated(packs)) return StartWith(Property(packs), Packs::Fetched);
      form.Push(u"DLデータがアプリ内データより古いため<br>使用できません");
    };
    return {
        {.label = isTried ? u"DLデータリソース使用中" : u"アプリ内リソース使用中"},
        {.label = u"リソースの再DL", .choose = fetch},
        {.label = u"アプリ内リソースでロード",
         .value = SayTime(GetOwnTime()),
         .choose = [] { StartWith(Property(GetRecord()), Packs::Own); }},
        {.label = u"DLデータでロード", .value = SayTime(record.lngs[TIME]), .choose = useFetched},
    };
  };
}

}  // namespace brothwick
