/*
 * Builds, loads, packs and drops the game in play. New, loaded and merely tried games all go
 * through Replace, which closes the old game, resets the tables in AppData and runs the step that
 * fills everything again. Saving goes the other way: PackGame gathers date, settings, company,
 * people and tables into a Property, and Store writes it in one go with the system record, whose
 * line about the game must match it. In Store and TakeOver, sysSave_ takes on the new state only
 * after that write has succeeded.
 */
#include "game/records/GameRecord.h"

#include <algorithm>

#include "framework/app/ServerClient.h"
#include "framework/io/RecordStore.h"
#include "framework/io/SaveVersion.h"
#include "game/data/BaseData.h"
#include "game/data/Customer.h"
#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

using Rows = Vector<Ptr<data::BaseData>>;

// Packing and unpacking both walk this list, so a setting added here is stored and read back
// without further code. A setting must keep its place, since stored games know it by that number.
constexpr std::pair<GameNumber, int GameSettings::*> kSettings[] = {
    {SAVEI_QUALITY, &GameSettings::quality},
    {SAVEI_GAME_SPEED, &GameSettings::speed},
    {SAVEI_EFFECT_SKIP, &GameSettings::showSteps},
    {SAVEI_PLAY_TIME, &GameSettings::playTime},
    {SAVEI_LOGIN_FOLLOW, &GameSettings::forgivenDays}};

Property MakeFreshGame(const GameSettings& settings = {}) {
  Property game;
  game.ints.SetSize(SAVEI_END);
  game.lngs.SetSize(SAVEL_END);
  game.strs.SetSize(SAVES_END);
  game.bins.SetSize(SAVEB_END);
  game.DisposeBin();

  game.ints[SAVEI_SAVEDATA_VERSION] = kSaveVersion;
  game.ints[SAVEI_TIMEZONE_EFFECT] = 1;
  for (const auto& [place, setting] : kSettings) game.ints[place] = settings.*setting;
  return game;
}

// The tables outlive a game, so what the last one changed in them has to be undone. A table for
// which a loaded record has no block stays in the state that this gives it.
void ResetTables() {
  for (const DataTables::SavedTable& table : AppData::GetInstance().GetDataList()) {
    for (const Ptr<data::BaseData> row : table.rows) {
      if (row) row->NewGame();
    }
  }
}

// How many rows there are; then each with its place and its length, so that a row can be passed
// over that is gone or has learned to save more.
ByteArray PackRows(const Rows& rows) {
  // With rows 0 and 2 there and row 1 null, this writes the count 2, then place 0 with its length
  // and bytes, then place 2 with its own. A table without rows still gives a block with the count
  // 0, which Unpack can tell from a missing one. The count has 16 bits, so it reaches 32767 rows
  // at most.
  ByteArrayOutputStream out;
  const auto isThere = [](const Ptr<data::BaseData>& row) { return static_cast<bool>(row); };
  out.WriteNumber(static_cast<int16_t>(std::count_if(rows.begin(), rows.end(), isThere)));
  for (int i = 0; i < rows.Size(); i++) {
    if (!rows[i]) continue;
    const ByteArray bytes = SaveBytes(*rows[i]);
    out.WriteNumber(static_cast<int16_t>(i));
    out.WriteNumber(static_cast<int32_t>(bytes.Length()));
    out.Write(bytes.Span());
  }
  return out.ToByteArray();
}

void UnpackRows(const ByteArray& block, int version, const Rows& rows) {
  ByteArrayInputStream in(block.Span());
  for (int count = in.ReadNumber<int16_t>(); count > 0; count--) {
    const int place = in.ReadNumber<int16_t>();
    const int length = in.ReadNumber<int32_t>();
    // The bytes are taken before the place is checked. A row that no longer exists is thus read
    // past, and the next one starts at the right spot.
    const ByteArray bytes = in.ReadBytes(length);
    if (rows.HasIndex(place) && rows[place]) LoadBytes(bytes, version, *rows[place]);
  }
}

}  // namespace

GameRecord::GameRecord() = default;
GameRecord::~GameRecord() = default;

// The parts of a game ask each other while they come to be, so each is in its place at once. When
// one of them fails, nothing is left of the game.
template <class Step>
void GameRecord::Replace(Step step) {
  CloseGame();
  ResetTables();
  try {
    step();
  } catch (...) {
    // The step may have set player_ or people_ already. Tables that it has half filled stay so
    // until the next Replace resets them.
    CloseGame();
    throw;
  }
}

template <class Step>
void GameRecord::Begin(int slot, Step step) {
  Replace(step);
  // Reached only when the step has succeeded, so a game that fails to load doesn't become the
  // current one.
  sysSave_.ints[SYSSAVEI_CURRENT_SAVE] = slot;
  TrySaveSystem();
}

// People leave their shops, so they go first.
void GameRecord::CloseGame() {
  people_ = {};
  player_ = nullptr;
  // A copy left here could be stored later by SaveRemembered, in the place of another game.
  remembered_.reset();
  settings_ = {};
  date_ = {};
  AppData& game = AppData::GetInstance();
  static_cast<Popups&>(game) = {};
  static_cast<MapEffects&>(game) = {};
}

void GameRecord::DeleteGame(const SaveSlot& slot) {
  // SaveSystem writes sysSave_ itself, so the line has to go first and be put back if the write
  // fails.
  Property before = sysSave_;
  SaveSummary::Remove(sysSave_, slot);
  try {
    SaveSystem();
  } catch (...) {
    sysSave_ = std::move(before);
    throw;
  }
}

void GameRecord::NewGame(const GameStart& start) {
  Begin(start.slot, [&] {
    player_ = std::make_unique<Player>();
    if (!start.saveName.empty()) player_->saveName_ = start.saveName;  // also of its branches
    if (!start.humanName.empty()) player_->humanName_ = start.humanName;
    player_->NewGame();
    ServerClient::GetInstance().NewGame();
    if (start.mode == GameMode::Hard) player_->EventFlagOn(FLAG_HARD_MODE);
    if (start.takeData && IsTakeData()) LoadNextGame();
    OfferMoneyHighScore(player_->GetMoney(), player_->saveName_);
    sysSave_.ints[SYSSAVEI_NEW_GAME_COUNT]++;
    sysSave_.ints[SYSSAVEI_GAME_MODE] = static_cast<int>(start.mode);
  });
}

void GameRecord::RealTimeProcess() {
  if (IsPlaying()) settings_.playTime += player_->RealTimeProcess();
}

void GameRecord::OnSaveGame(SaveKind kind) {
  if (!IsPlaying()) throw InvalidOperationException(u"There is no game to save");
  // The copy is kept even when Store fails, so SaveRemembered can try again with it.
  Remember();
  Store(*remembered_, kind);
}

// Needs a game in play, as PackGame uses player_ without asking.
void GameRecord::Remember() { remembered_ = PackGame(); }

void GameRecord::SaveRemembered() {
  if (remembered_) Store(*remembered_, SaveKind::Auto);
}

Property GameRecord::PackGame() {
  Property game = MakeFreshGame(settings_);
  WriteDate(game, date_);
  game.lngs[SAVEL_MONEY] = player_->GetMoney();
  game.strs[SAVES_NAME] = player_->saveName_;
  game.bins[SAVEB_PLAYER] = SaveBytes(*player_);
  game.bins[SAVEB_HUMAN] = SaveBytes(people_);
  game.bins[SAVEB_MIVRA_SERVICE] = ServerClient::GetInstance().WriteGame();
  for (const DataTables::SavedTable& table : AppData::GetInstance().GetDataList()) {
    game.bins[table.block] = PackRows(table.rows);
  }
  return game;
}

void GameRecord::Store(const Property& game, SaveKind kind) {
  // In place 1 an automatic save goes to record 4, since RSSYS_AUTO1 is 3.
  const SaveSlot slot{sysSave_.ints[SYSSAVEI_CURRENT_SAVE], kind};
  Property system = sysSave_;
  system.bins[SYSSAVEB_MIVRA_SERVICE] = ServerClient::GetInstance().WriteSystem();
  SaveSummary::Of(game).Store(system, slot);
  RecordStore(RS_SYSTEM).WriteRecords(
      {{slot.GetRecord(), game.ToByteArray()}, {RSSYS_SYSSAVE, system.ToByteArray()}});
  sysSave_ = std::move(system);
  if (kind == SaveKind::Manual) BillingManager::GetInstance().OnSaveGameEnd();
}

void GameRecord::LoadGame(const SaveSlot& slot) {
  Begin(slot.number, [&] { Unpack(ReadGame(slot)); });
  BillingManager::GetInstance().OnLoadGameEnd(slot.number);
}

void GameRecord::Unpack(const Property& game) {
  date_ = ReadDate(game);
  const int version = game.ints[SAVEI_SAVEDATA_VERSION];
  for (const auto& [place, setting] : kSettings) settings_.*setting = game.ints[place];
  const auto getBlock = [&](SaveBlock block) { return game.bins[block].value_or(ByteArray()); };
  for (const DataTables::SavedTable& table : AppData::GetInstance().GetDataList()) {
    const ByteArray block = getBlock(table.block);
    if (block.Length() > 0) UnpackRows(block, version, table.rows);  // else the table is younger
  }
  player_ = std::make_unique<Player>();
  LoadBytes(getBlock(SAVEB_PLAYER), version, *player_);
  LoadBytes(getBlock(SAVEB_HUMAN), version, people_);
  player_->LoadFinal();
  ServerClient::GetInstance().LoadGame(getBlock(SAVEB_MIVRA_SERVICE));
  // The adjustment depends on the mode, so it has to wait until the company is loaded.
  for (const auto& customer : AppData::GetInstance().customerList_) {
    if (customer->GetLv() > 1) customer->AdjustLv(player_->GetMode());  // the first one is plain
  }
}

// What can be told of a game without loading it.
Property GameRecord::ParseGame(const ByteArray& stored) {
  if (stored.Length() == 0) throw IllegalFileException(u"The saved game is gone");
  Property game = MakeFreshGame();
  game.Load(stored);
  const int version = game.ints[SAVEI_SAVEDATA_VERSION];
  // This check stands before ReadDate, which reports a bad date as damage. A game of another
  // version must fail with the version error instead, because ReadGame takes damaged games off the
  // list.
  if (version < kFirstSaveVersion || version > kSaveVersion) {
    throw MivraException(u"The saved game is of another version",
                         u"別のバージョンのゲームの<br>データなので読み込めません");
  }
  ReadDate(game);
  return game;
}

// A game that is damaged or gone no longer stands in the title's list. One of an unknown version
// does: the program that has saved it can still load it.
Property GameRecord::ReadGame(const SaveSlot& slot) {
  RecordStore store(RS_SYSTEM);
  try {
    return ParseGame(store.ReadRecord(slot.GetRecord()));
  } catch (const IllegalFileException&) {
    // A record that is gone leaves nothing to set aside, but its line must still go.
    if (store.ExistRecord(slot.GetRecord())) TrySetAside(slot.GetRecord());
    SaveSummary::Remove(sysSave_, slot);
    TrySaveSystem();
    throw;
  }
}

// The proof that a game is whole: it loads.
SaveSummary GameRecord::TryOut(const ByteArray& stored) {
  const Property game = ParseGame(stored);
  Replace([&] { Unpack(game); });
  CloseGame();
  return SaveSummary::Of(game);
}

void GameRecord::TakeOver(const std::map<int, ByteArray>& records) {
  Property system = sysSave_;
  const auto theirs = records.find(RSSYS_SYSSAVE);
  const bool isMoving = theirs != records.end();
  if (isMoving) {
    // If the other device sends records 0 and 1, its system record is taken, but its lines for
    // records 2 to 4 give way to ours, since those games stay the ones on this disk. Record 1 then
    // gets its line from the game itself.
    system = ParseSystem(theirs->second);
    for (const SaveSlot& slot : kSaveSlots) {  // what is not replaced stays in the list
      const auto ours = FindGame(slot);
      ours ? ours->Store(system, slot) : SaveSummary::Remove(system, slot);
    }
  }
  for (const SaveSlot& slot : kSaveSlots) {
    const auto game = records.find(slot.GetRecord());
    if (game != records.end()) TryOut(game->second).Store(system, slot);
  }

  RecordStore store(RS_SYSTEM);
  std::vector<RecordStore::Change> changes;
  for (const auto& [record, data] : records) {
    store.KeepReplaced(record);
    if (record != RSSYS_SYSSAVE) changes.push_back({record, data});
  }
  const ByteArray list = system.ToByteArray();
  changes.push_back({RSSYS_SYSSAVE, list});  // always the last one
  store.WriteRecords(changes);
  sysSave_ = std::move(system);
  // With this set, OnSaveSystem writes nothing, so it can't replace the record just taken over.
  isReplaced_ = isMoving;
}

}  // namespace brothwick
