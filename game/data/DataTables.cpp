/*
 * Fills all tables from one pack and lends their rows to the saves. The file "scr.inf" lists the
 * tables' files, LoadTables ties each place in that list to a table, and each line of a file
 * becomes a row that reads its own columns. Two links are made after reading: events move to the
 * place of their number, and customers learn their region. GetDataList and the lookups only make
 * sense after that.
 */
#include "game/data/DataTables.h"

#include "framework/io/JarInflater.h"
#include "game/data/Balloon.h"
#include "game/data/Bowl.h"
#include "game/data/BuildCombo.h"
#include "game/data/Casket.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/data/Compati.h"
#include "game/data/Contest.h"
#include "game/data/Custom.h"
#include "game/data/Customer.h"
#include "game/data/Economy.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EvMessage.h"
#include "game/data/FinishSkill.h"
#include "game/data/FixEvent.h"
#include "game/data/GradeReview.h"
#include "game/data/HideArea.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/MedalItem.h"
#include "game/data/News.h"
#include "game/data/Noodles.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/RallyData.h"
#include "game/data/RamenCalc.h"
#include "game/data/RamenSkill.h"
#include "game/data/Rank.h"
#include "game/data/RankWords.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupBoilTime.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/data/StoreParts.h"
#include "game/data/StringArrayStream.h"
#include "game/data/Talk.h"
#include "game/data/Topics.h"
#include "game/data/ToppingCombo.h"
#include "game/data/ToppingMaterial.h"
#include "game/data/Trophy.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

using data::StringArrayStream;
using data::Table;

// The files of the tables, in the order that "scr.inf" gives them.
class TableFiles {
 public:
  // Keeps a reference to the pack, which has to outlive this object; LoadTables uses it only
  // within its own run.
  explicit TableFiles(const JarInflater& pack) : pack_(pack), files_(pack.ReadLines(u"scr.inf")) {}

  // The row joins the table first and is filled in place. When DataLoad throws, the half-read row
  // stays behind and the error leaves LoadTables. Loading again frees the old rows, so pointers to
  // them would dangle.
  template <class Row>
  void Load(int number, Table<Row>& table) const {
    table.RemoveAllElements();
    ReadRows(number, [&](StringArrayStream& columns) {
      table.AddElement(std::make_unique<Row>());
      table.LastElement()->DataLoad(columns);
    });
  }

  // A single line that holds all pages.
  Vector<String> ReadHelpTexts(int number) const {
    Vector<String> pages;
    ReadRows(number, [&](StringArrayStream& columns) {
      // The first line that yields pages wins; later lines are passed over.
      if (pages.IsEmpty()) pages = columns.GetStringArray();
    });
    return pages;
  }

 private:
  // Calls readRow once for each line, with a fresh stream, so a row that leaves columns unread
  // does not disturb the next one.
  template <class ReadRow>
  void ReadRows(int number, ReadRow readRow) const {
    // LoadTables asks for the numbers 0 to 47, so the list needs at least 48 names. Further names
    // are ignored.
    if (number >= files_.Size()) throw IOException(u"scr.inf names too few tables");
    const String& file = files_[number];
    int line = 0;
    for (const String& text : pack_.ReadLines(file)) {
      line++;
      StringArrayStream columns{StringView(text)};
      try {
        readRow(columns);
      } catch (const Exception& error) {
        // Adds the place to the error, since a row knows neither its file nor its line. Rows count
        // from 1, and the column is where the stream stood. The first error goes along as the
        // cause.
        throw FormatException(file + u", row " + JInteger::ToString(line) + u", column " +
                                  JInteger::ToString(columns.GetPos()) + u": " + error.Message(),
                              std::current_exception());
      }
    }
  }

  const JarInflater& pack_;
  const Vector<String> files_;
};

// Puts every event at the place of its number.
void SortEvents(Table<data::FixEvent>& events) {
  // Bounds the growth of the table, as a single wrong number would otherwise decide its size.
  constexpr int kMostEvents = 10'000;
  Table<data::FixEvent> sorted;
  for (std::unique_ptr<data::FixEvent>& event : events) {
    const int id = event->id_;
    if (id < 0 || id >= kMostEvents) {
      throw FormatException(u"An event has the number " + JInteger::ToString(id));
    }
    // Grows only when needed and leaves empty places between: events 0, 1 and 4 give five places,
    // with 2 and 3 empty. If two events share a number, the later one replaces the earlier.
    if (id >= sorted.Size()) sorted.SetSize(id + 1);
    sorted[id] = std::move(event);
  }
  events = std::move(sorted);
}

// Lends the rows without giving them away, in the order of the table, so a place in the list is
// also the place in the table. Gaps among the events come through as null, and whoever walks the
// list has to expect that.
template <class Row>
DataTables::SavedTable Saved(SaveBlock block, const Table<Row>& table) {
  DataTables::SavedTable saved{block, {}};
  for (const std::unique_ptr<Row>& row : table) saved.rows.AddElement(row.get());
  return saved;
}

}  // namespace

// Both stand here and not in the header, because destroying the tables needs the complete row
// types, and the header only declares them.
DataTables::DataTables() = default;
DataTables::~DataTables() = default;

// The numbers are places in "scr.inf", so a table put in between moves all that follow, here and
// there alike. An error stops the loading at once and leaves the earlier tables filled.
void DataTables::LoadTables(const JarInflater& pack) {
  const TableFiles files(pack);
  files.Load(0, talkList_);
  files.Load(1, eventList_);
  // GetEvent takes the number of an event for its index, which holds only from here on.
  SortEvents(eventList_);
  files.Load(2, newsList_);
  files.Load(3, evMessageList_);
  helpText_ = files.ReadHelpTexts(4);
  files.Load(5, fukidashiList_);
  files.Load(6, soupBoilTimeList_);
  files.Load(7, soupMaterialList_);
  files.Load(8, soupAffinityList_);
  files.Load(9, storePartsList_);
  files.Load(10, noodlesMaterialList_);
  files.Load(11, bowlList_);
  files.Load(12, noodlesImgList_);
  files.Load(13, ramenCalcList_);
  files.Load(14, ramenSkillList_);
  files.Load(15, toppingList_);
  files.Load(16, ramenNameList_);
  files.Load(17, hideArea_);
  files.Load(18, chipModelList_);
  files.Load(19, storeDataList_);
  files.Load(20, customerList_);
  files.Load(21, storePatternList_);
  files.Load(22, storeEquipList_);
  files.Load(23, clerkList_);
  files.Load(24, clerkSkillList_);
  files.Load(25, masterList_);
  files.Load(26, regionList_);
  files.Load(27, investmentList_);
  files.Load(28, itemList_);
  files.Load(29, enemyStoreList_);
  files.Load(30, customList_);
  files.Load(31, casketList_);
  files.Load(32, rallyList_);
  files.Load(33, reviewList_);
  files.Load(34, contestList_);
  files.Load(35, trophyList_);
  files.Load(36, rankList_);
  files.Load(37, compatiList_);
  files.Load(38, instandNoodlesList_);
  files.Load(39, instantSoupList_);
  files.Load(40, topicsList_);
  files.Load(41, finishSkillList_);
  files.Load(42, eatCommentList_);
  files.Load(43, gradeReviewList_);
  files.Load(44, toppingComboList_);
  files.Load(45, buildComboList_);
  files.Load(46, economyList_);
  files.Load(47, medalList_);

  // Travellers live nowhere and count as people of the first region.
  for (int i = 0; i < regionList_.Size(); i++) {
    // Needs both the customers (20) and the regions (26), so it waits until the end. If region 3
    // lists customer 12, customerList_[12] gets regionIndex_ 3. A customer listed by several
    // regions keeps the last one.
    for (const data::Region::Resident& resident : regionList_[i]->customer_) {
      customerList_[resident.customer]->regionIndex_ = i;
    }
  }
}

// Builds a new list on each call. Every table is named together with its block, so the order here
// need not follow that of loading. A table that is not listed, such as talkList_, is not handed to
// the saves. The pointers hold until the tables are loaded again.
Vector<DataTables::SavedTable> DataTables::GetDataList() const {
  return {
      Saved(SAVEB_EVENT, eventList_),
      Saved(SAVEB_SOUP_MATERIAL, soupMaterialList_),
      Saved(SAVEB_NOODLES_MATERIAL, noodlesMaterialList_),
      Saved(SAVEB_RAMEN_SKILL, ramenSkillList_),
      Saved(SAVEB_TOPPING, toppingList_),
      Saved(SAVEB_HIDE_AREA, hideArea_),
      Saved(SAVEB_CHIP, chipModelList_),
      Saved(SAVEB_STORE_DATA, storeDataList_),
      Saved(SAVEB_CUSTOMER, customerList_),
      Saved(SAVEB_CLERK_MODEL, clerkList_),
      Saved(SAVEB_STORE_EQUIP, storeEquipList_),
      Saved(SAVEB_MASTER, masterList_),
      Saved(SAVEB_REGION, regionList_),
      Saved(SAVEB_INVESTMENT, investmentList_),
      Saved(SAVEB_BOWL, bowlList_),
      Saved(SAVEB_STORE_PARTS, storePartsList_),
      Saved(SAVEB_ITEM, itemList_),
      Saved(SAVEB_ENEMY_STORE, enemyStoreList_),
      Saved(SAVEB_CUSTOM, customList_),
      Saved(SAVEB_RALLY, rallyList_),
      Saved(SAVEB_REVIEW, reviewList_),
      Saved(SAVEB_CONTEST, contestList_),
      Saved(SAVEB_TROPHY, trophyList_),
      Saved(SAVEB_RANK, rankList_),
      Saved(SAVEB_NEWS, newsList_),
      Saved(SAVEB_INSTANT_NOODLES, instandNoodlesList_),
      Saved(SAVEB_INSTANT_SOUP, instantSoupList_),
      Saved(SAVEB_TOPPING_COMBO, toppingComboList_),
      Saved(SAVEB_BUILD_COMBO, buildComboList_),
      Saved(SAVEB_MEDAL_ITEM, medalList_),
  };
}

// Null has two reasons: the number lies beyond the table, or it falls into a gap. With events 0, 1
// and 4, number 7 is the first case and number 3 the second.
Ptr<data::FixEvent> DataTables::GetEvent(int id) const {
  return eventList_.HasIndex(id) ? eventList_[id].get() : nullptr;
}

// The type has to choose the table, since row numbers repeat: row 3 is one thing among the items
// and another among the toppings. Unlike GetEvent, this does not check the row, which must exist
// in that table.
Ptr<data::BaseDataExt> DataTables::GetGoods(Get::Type type, int row) const {
  switch (type) {
    case Get::TYPE_ITEM: return itemList_[row];
    case Get::TYPE_STORE: return storeDataList_[row];
    case Get::TYPE_STORE_EQUIP: return storeEquipList_[row];
    case Get::TYPE_MAP_CHIP: return chipModelList_[row];
    case Get::TYPE_SOUP: return soupMaterialList_[row];
    case Get::TYPE_NOODLES: return noodlesMaterialList_[row];
    case Get::TYPE_TOPPING: return toppingList_[row];
    default: return nullptr;
  }
}

}  // namespace brothwick
