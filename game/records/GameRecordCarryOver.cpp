/*
 * Hands on what a finished company has to the next new game. SaveNextGame packs the company and
 * seven tables into blocks of sysSave_, and LoadNextGame, which NewGame calls on a fresh company,
 * unpacks them by the same list of tables. FinishGame leaves the blocks in memory, to be stored
 * with the next save. SaveWithLegacy packs and saves at once, and takes the blocks back if the
 * save fails.
 */
#include "framework/io/SaveVersion.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/EventIds.h"
#include "game/data/GameProgress.h"
#include "game/data/ItemData.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreEquip.h"
#include "game/data/ToppingMaterial.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibTexts.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/ClearPoints.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// The tables of which something goes along to the next game, each with the block that keeps it.
template <class Visit>
void ForEachCarriedTable(Visit visit) {
  const DataTables& tables = AppData::GetInstance();
  visit(SYSSAVEB_MAPCHIP, tables.chipModelList_);
  visit(SYSSAVEB_STORE_EQUIP, tables.storeEquipList_);
  visit(SYSSAVEB_NOODLES_MATERIAL, tables.noodlesMaterialList_);
  visit(SYSSAVEB_SOUP_MATERIAL, tables.soupMaterialList_);
  visit(SYSSAVEB_TOPPING_MATERIAL, tables.toppingList_);
  visit(SYSSAVEB_ITEM, tables.itemList_);
  visit(SYSSAVEB_CLERK, tables.clerkList_);
}

// Pieces that the company uses, by rows. They go along with those in stock; what rivals have does
// not.
struct InUse {
  explicit InUse(const Player& player) {
    const DataTables& tables = AppData::GetInstance();
    // The ids of the rows serve as places in these counts, so they must stay below the size of the
    // table.
    buildings.SetSize(tables.chipModelList_.Size());
    equipment.SetSize(tables.storeEquipList_.Size());
    toppings.SetSize(tables.toppingList_.Size());
    for (const Ptr<ShopBuild>& building : player.museumShopMap_->builds_) {
      const data::ChipModel& model = building->GetModel();
      if (model.type_ == data::ChipModel::TYPE_BUILD) buildings[model.id_]++;
    }
    for (const Ref<ShopMap>& map : player.GetShopMaps()) {
      for (const Ref<StoreInfo>& store : map->stores_) {
        store->GetTakeEquipInfo(equipment);
        CountToppings(store->menu_);
      }
    }
    CountToppings(player.ramenRecipe_);
  }

  void CountToppings(const Vector<Ref<RamenRecipe>>& recipes) {
    for (const Ref<RamenRecipe>& ramen : recipes) ramen->GetTakeTopping(toppings);
  }

  Vector<int> buildings, equipment, toppings;
};

// The fallback for rows that need no count; the overloads below win for the three types they name.
template <class Row>
void Pack(Row& row, const InUse&, SaveArchive& archive) {
  row.SaveTakeData(archive);
}
void Pack(data::ChipModel& row, const InUse& inUse, SaveArchive& archive) {
  row.SaveTakeData(archive, inUse.buildings[row.id_]);
}
void Pack(data::StoreEquip& row, const InUse& inUse, SaveArchive& archive) {
  row.SaveTakeData(archive, inUse.equipment[row.id_]);
}
void Pack(data::ToppingMaterial& row, const InUse& inUse, SaveArchive& archive) {
  // Three in stock and two in recipes are passed on as 5. The two overloads above pass just the
  // pieces in use.
  row.SaveTakeData(archive, row.GetNum() + inUse.toppings[row.id_]);
}

}  // namespace

void GameRecord::FinishGame(Legacy legacy) {
  if (legacy == Legacy::Ours) SaveNextGame();
  const int64_t points = ClearPoints::Of(*player_).GetTotal();
  // Has to be compared before OfferHighScore, which raises the record to these points: 500 against
  // an old 400 would then no longer look like a record. Equal points count as the low score.
  const int news = points > GetHighScore() ? data::EV_ENDING_HIGH_SCORE : data::EV_ENDING_LOW_SCORE;
  OfferHighScore(points, player_->saveName_);
  sysSave_.ints[SYSSAVEI_OPEN_HIGHSPEED] = 1;
  player_->EventFlagOn(FLAG_ENDING);
  player_->StartEvent(news, {.text = Lib::YEN(points, u"P")});
}

void GameRecord::SaveWithLegacy() {
  // Store leaves sysSave_ alone when it fails, but by then SaveNextGame has changed it, so the
  // older blocks are held here.
  Property before = sysSave_;
  SaveNextGame();
  try {
    SaveGame(SaveKind::Auto);
  } catch (...) {
    sysSave_ = std::move(before);
    throw;
  }
}

void GameRecord::SaveNextGame() {
  const InUse inUse(*player_);
  // Filled as a copy, so a failure halfway leaves the earlier legacy whole.
  Property system = sysSave_;
  ByteArrayOutputStream company;
  SaveArchive companyArchive(company);
  player_->SaveTakeData(companyArchive);
  system.bins[SYSSAVEB_PLAYER] = company.ToByteArray();
  ForEachCarriedTable([&](SystemBlock block, const auto& table) {
    ByteArrayOutputStream rows;
    SaveArchive archive(rows);
    archive(table.Size());
    // Rows are written without their lengths, unlike in PackRows, so LoadTakeData of a row has to
    // read exactly what its SaveTakeData wrote.
    for (const auto& row : table) Pack(*row, inUse, archive);
    system.bins[block] = rows.ToByteArray();
  });
  system.ints[SYSSAVEI_ADD_TAKE_SAVE_DATA] = 0;
  // Counted from the first version, so that a 0 reads as kFirstSaveVersion in LoadNextGame.
  system.ints[SYSSAVEI_TAKE_VERSION] = kSaveVersion - kFirstSaveVersion;
  sysSave_ = std::move(system);
}

// The rows of a table go by their places; it may have grown or shrunk since.
void GameRecord::LoadNextGame() {
  const auto getBlock = [&](SystemBlock block) {
    return sysSave_.bins[block].value_or(ByteArray());
  };
  const int version = kFirstSaveVersion + sysSave_.ints[SYSSAVEI_TAKE_VERSION];
  ByteArrayInputStream company(getBlock(SYSSAVEB_PLAYER));
  LoadArchive companyArchive(company, version);
  player_->LoadTakeData(companyArchive);
  ForEachCarriedTable([&](SystemBlock block, const auto& table) {
    const ByteArray stored = getBlock(block);
    if (stored.Length() == 0) return;
    ByteArrayInputStream rows(stored.Span());
    LoadArchive archive(rows, version);
    // With 12 rows stored and 10 in the table, the last two stored ones are not read; with 10
    // stored and 12 in the table, its last two stay as the new game made them.
    const int count = std::min(archive.Read<int>(), table.Size());
    for (int i = 0; i < count; i++) table[i]->LoadTakeData(archive);
  });
  // What the old numbers reach was won before, and its prize went to the company of that time.
  const data::GameProgress progress = player_->GetProgress();
  // The progress includes what was just carried over, so this must follow the loading.
  for (const auto& trophy : AppData::GetInstance().trophyList_) {
    if (trophy->CheckTerm(progress)) trophy->Clear(date_.year, date_.month);
  }
}

}  // namespace brothwick
