/*
 * Puts chosen values of the running game into lines of text, so that two states can be compared
 * line by line. Each line is a label with the values behind it, and the calls in the two functions
 * at the end fix the order. One of them goes through the company, its maps, the people and the
 * data tables; the other takes what one company leaves to the next. Many values come from fixed
 * rows or from the last element of a list, so the game has to be one in which these exist.
 */
#include "tests/game/records/Inventory.h"

#include <ranges>
#include <sstream>

#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/Contest.h"
#include "game/data/Custom.h"
#include "game/data/Customer.h"
#include "game/data/Economy.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/FixEvent.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/News.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/RallyData.h"
#include "game/data/Rank.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreEquip.h"
#include "game/data/StoreParts.h"
#include "game/data/ToppingMaterial.h"
#include "game/data/Trophy.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// Counted from 0, so the eleventh month is at index 10.
constexpr int kNovember = 10;  // in the books of a year

class Inventory {
 public:
  // Add("date", 3, 11, 40) gives the line: date 3 11 40. The values are written from left to
  // right; an empty list adds nothing behind the label.
  template <class... T>
  void Add(std::string_view what, const T&... values) {
    std::ostringstream line;
    line << what;
    (Write(line, values), ...);
    lines_.push_back(line.str());
  }
  // Hands the lines over instead of copying them, so it is called once, at the end.
  std::vector<std::string> GetLines() { return std::move(lines_); }

 private:
  // Chosen before the template for a String. The quotes keep a name with blanks apart from its
  // neighbours, and an empty name still shows as "".
  static void Write(std::ostream& line, const String& text) {
    line << " \"" << ToUtf8(text) << '"';
  }
  // A list is written item by item, lists within lists as well, with no sign of where one ends:
  // {1, 2} followed by 3 looks like {1, 2, 3}.
  template <class T>
  static void Write(std::ostream& line, const T& value) {
    if constexpr (std::ranges::range<T>) {
      for (const auto& item : value) Write(line, item);
    } else {
      // The cast makes numbers of enums and flags, and keeps one-byte values from being printed as
      // characters. Fractions are cut off, so 2.7 is written as 2 and a change to 2.9 does not
      // show.
      line << ' ' << static_cast<int64_t>(value);
    }
  }

  std::vector<std::string> lines_;
};

// The lines with a dash belong to the ramen line above them, so their order matters to whoever
// reads the list.
void AddRamen(Inventory& list, const RamenRecipe& ramen) {
  list.Add("ramen", ramen.GetName(), ramen.param_);
  const NoodlesParams& noodles = ramen.noodles_.params_;
  list.Add("- noodles", noodles.flavor, noodles.texture, noodles.waterRatio, noodles.thickType);
  list.Add("- soup", ramen.soup_.GetName(), ramen.soup_.param_, ramen.soup_.color_);
  for (const RamenRecipe::Topping& topping : ramen.topping_) {
    list.Add("- topping", topping.id_, topping.x_, topping.y_);
  }
  list.Add("- sales", ramen.buyCount_, ramen.oldMonthly_[kNovember].salePrice);
}

void AddCompany(Inventory& list, const Player& company) {
  const GameDate& date = GameDate::GetNow();
  list.Add("date", date.year, date.month, date.second);
  list.Add("company", company.saveName_, company.humanName_);
  list.Add("money", company.GetMoney());
  list.Add("medals", company.GetMedalNum());
  list.Add("points", company.GetResearchPoint(), company.managementRankPoint_);
  list.Add("rank and grade", company.managementRank_, company.GetGrade());
  list.Add("region and size", company.regionIndex_, company.mainShopScale_);
  list.Add("contest entry", company.contestEntryIndex_);
  list.Add("guests so far", company.count_[COUNT_GUEST_NUM]);
  list.Add("pots", company.state_[STATE_SOUP_MATERIAL]);
  list.Add("best ramen", company.newRecordParam_.ramen);
  for (const Company::UseItem& use : company.GetUseItems()) {
    list.Add("item at work", use.item, use.time);
  }
  // The last element is taken here and for the ramen below, so the company must have at least one
  // match and one logged recipe.
  const Company::Compati& match = company.compati_.LastElement();
  list.Add("last match", match.value, match.waterRatio, match.thickType, match.soup);
  list.Add("rivals gone", company.defeatRival_);
  list.Add("trend", company.GetEconomy()->id_);
  AddRamen(list, *company.logRamenRecipe_.LastElement());
}

void AddShop(Inventory& list, const StoreInfo& shop) {
  list.Add("shop", shop.name_, shop.area_.X, shop.area_.Y, shop.bowlIndex_);
  list.Add("- today", shop.monthly_.income, shop.monthly_.guestNum, shop.order_.Size());
  list.Add("- November", shop.oldMonthly_[kNovember].income, shop.oldMonthly_[kNovember].guestNum);
  list.Add("- fame", shop.popularStep_, shop.popularValue_);
  for (const Ptr<data::ToppingMaterial>& topping : shop.sideMenu_) {
    list.Add("- beside", topping->id_);
  }
  for (const Ptr<StoreInfo::Chair>& chair : shop.GetChair()) {
    const auto& bowl = chair->emptyBowl_;
    // Chairs without a bowl are passed over, as are bowls whose soup is -1; bowl is tested first
    // because it may be empty.
    if (bowl && bowl->soup != -1) list.Add("- empty bowl", chair->id_, bowl->soup, bowl->ratio);
  }
  if (!shop.menu_.IsEmpty()) AddRamen(list, *shop.menu_.LastElement());
  // Only a shop with enemyInfo_ has the lines that follow. Whatever is to be listed for every shop
  // has to go above this return.
  if (!shop.enemyInfo_) return;
  list.Add("- rival", shop.enemyInfo_->lv_, shop.enemyInfo_->satisfactionMoney_);
  list.Add("- his ramen", shop.enemyInfo_->menu_.LastElement().name_);
}

void AddMaps(Inventory& list, const Player& company) {
  for (const Ref<ShopMap>& map : company.GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) AddShop(list, *shop);
    for (const Ptr<ShopBuild>& building : map->builds_) {
      const Point cell = building->parentChip_->cell_;
      list.Add("building", building->modelID_, cell.X, cell.Y, building->pointGetCount_);
    }
  }
}

void AddPeople(Inventory& list, const People& people) {
  // Puts id_ and position ahead of what the caller adds, so that the lines of clerks and guests
  // begin alike.
  const auto add = [&](const char* who, const HumanBase& person, const auto&... more) {
    list.Add(who, person.id_, person.GetPosition().X, person.GetPosition().Y, more...);
  };
  for (const Ref<HumanClerk>& clerk : people.GetClerks()) {
    add("clerk", *clerk, clerk->clerk_->name_, clerk->mainCategory_, clerk->physical_);
  }
  for (const Ref<HumanCustomer>& guest : people.GetCustomers()) {
    const int place = guest->storeQueueIndex_;
    // The two tests are independent: a guest in line who holds a ticket gives two lines, one with
    // neither gives none.
    if (place != -1) add("in line", *guest, guest->modelIndex_, guest->haveMoney_, place);
    if (guest->ticket_) add("with a ticket", *guest, guest->ticket_->name_, guest->GetTask());
  }
}

// Of many tables a row to which much has happened.
void AddTables(Inventory& list, const DataTables& tables) {
  // The rows are fixed, so each table must reach that far: eventList_ needs at least 95 rows for
  // index 94. A row inserted further up would make a line describe something else.
  const data::ToppingMaterial& topping = *tables.toppingList_[1];
  list.Add("topping", topping.GetNum(), topping.lv_, topping.exp_, topping.monthlyCostPrice_);
  const data::SoupMaterial& soup = *tables.soupMaterialList_[22];
  list.Add("soup material", soup.buyCount_, soup.lv_, soup.exp_);
  const data::NoodlesMaterial& noodles = *tables.noodlesMaterialList_[17];
  list.Add("noodles material", noodles.buyCount_, noodles.lv_, noodles.exp_);
  const data::ItemData& item = *tables.itemList_[3];
  list.Add("item", item.GetNum(), item.stockNum_, item.buyCount_);
  const data::ChipModel& building = *tables.chipModelList_[48];
  list.Add("building", building.GetParam(data::ChipModel::PARAM_EFFECT_AREA),
           building.GetParam(data::ChipModel::PARAM_EFFECT_INTEREST_HEAL));
  list.Add("interior", tables.storePartsList_[11]->find_, tables.storePartsList_[11]->new_);
  list.Add("bowl", tables.bowlList_[3]->find_, tables.bowlList_[3]->new_);

  const data::Customer& regular = *tables.customerList_[18];
  list.Add("regular", regular.GetLv(), regular.exp_, regular.auraValue_, regular.regularCount_);
  list.Add("- presents", regular.giftGet_[0], regular.getGiftCount_);
  // Two different clerks: pay and training come from row 12, skills from row 10. One who has
  // learned nothing adds no skill line.
  const Clerk &cook = tables.clerkList_[12]->clerk_, &rival = tables.clerkList_[10]->clerk_;
  list.Add("cook", cook.salary_, cook.addParam_, cook.addPhysical_);
  for (const Clerk::Skill& skill : rival.learnSkill_) list.Add("skill", skill.row, skill.lv);
  const data::Region& region = *tables.regionList_[1];
  list.Add("region", region.vibrancy_, region.appetite_);
  list.Add("rival", tables.enemyStoreList_[1]->appearNum_);

  const data::Invest& plan = *tables.investmentList_[27];
  list.Add("plan", plan.exeTime_, plan.findCount_);
  const data::RallyData& rally = *tables.rallyList_[2];
  list.Add("rally", rally.winNum_, rally.prizeIndex_, rally.challengeNum_, rally.rivalsRank_[0]);
  const data::Contest::Block& contest = tables.contestList_[1]->block_[0];
  list.Add("contest", contest.clear_, contest.oldRank_, contest.oldPoint_);
  const data::Trophy& trophy = *tables.trophyList_[19];
  list.Add("trophy", trophy.year_, trophy.month_);
  const data::News& news = *tables.newsList_[32];
  list.Add("news", news.year_, news.month_, news.hour_, news.reprace_);
  list.Add("bonus", tables.rankList_[7]->data_[0].getNum_);
  list.Add("upgrade", tables.customList_[3]->exeNum_, tables.customList_[3]->open_);
  list.Add("event", tables.eventList_[94]->exeNum_);
}

void AddLegacy(Inventory& list, const Player& company, const DataTables& tables) {
  // Takes off what a new game begins with, so that only the rest is listed: 9 in hand with a first
  // number of 2 gives 7.
  const auto addGoods = [&](const char* what, const data::BaseDataExt& goods, auto... more) {
    list.Add(what, goods.GetNum() - goods.GetFirstGetNum(), more...);
  };
  const AppData& game = AppData::GetInstance();
  list.Add("best result", game.GetHighScore(), game.GetHighScoreName());
  list.Add("richest company", game.GetMoneyHighScore(), game.GetMoneyHighScoreName());
  list.Add("cooked so far", company.count_[COUNT_CREATE_NOODLE], company.count_[COUNT_CREATE_SOUP],
           company.count_[COUNT_CREATE_RAMEN]);
  addGoods("building", *tables.chipModelList_[58]);
  addGoods("appliance", *tables.storeEquipList_[5]);
  addGoods("item", *tables.itemList_[13]);
  addGoods("topping", *tables.toppingList_[9], tables.toppingList_[9]->exp_);
  addGoods("soup material", *tables.soupMaterialList_[14], tables.soupMaterialList_[14]->exp_);
  addGoods("noodles material", *tables.noodlesMaterialList_[6],
           tables.noodlesMaterialList_[6]->exp_);
  // The same row as the cook of AddTables, with the same label and values, so the two lines can be
  // compared directly.
  const Clerk& cook = tables.clerkList_[12]->clerk_;
  list.Add("cook", cook.salary_, cook.addParam_, cook.addPhysical_);
}

}  // namespace

// The order of these calls is the order of the lines; lists taken at different times match only
// while it stays the same.
std::vector<std::string> TakeInventory() {
  const Player& company = Player::GetInstance();
  Inventory list;
  AddCompany(list, company);
  AddMaps(list, company);
  AddPeople(list, People::GetInstance());
  AddTables(list, DataTables::GetInstance());
  return list.GetLines();
}

std::vector<std::string> TakeInventoryOfLegacy() {
  Inventory list;
  AddLegacy(list, Player::GetInstance(), DataTables::GetInstance());
  return list.GetLines();
}

}  // namespace brothwick
