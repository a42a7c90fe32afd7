#pragma once

#include "game/data/Get.h"
#include "game/data/SaveBlocks.h"
#include "game/data/StoreDataManager.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class JarInflater;

namespace data {
class Balloon;
class BaseData;
class BaseDataExt;
class Bowl;
class BuildCombo;
class Casket;
class ChipModel;
class ClerkModel;
class ClerkSkill;
class Compati;
class Contest;
class Custom;
class Customer;
class EatComment;
class Economy;
class EnemyStoreModel;
class EvMessage;
class FinishSkill;
class FixEvent;
class GradeReview;
class HideArea;
class InstantNoodles;
class InstantSoup;
class Invest;
class ItemData;
class MasterModel;
class MedalItem;
class News;
class Noodles;
class NoodlesMaterial;
class RallyData;
class RamenCalc;
class RamenName;
class RamenSkill;
class Rank;
class Region;
class Review;
class SoupAffinity;
class SoupBoilTime;
class SoupMaterial;
class StoreData;
class StoreEquip;
class StoreParts;
class StorePattern;
class Talk;
class Topics;
class Trophy;
class ToppingCombo;
class ToppingMaterial;

// The rows stay where they are for as long as the program runs. Everybody may look at them; saves
// and other tables know them by their places.
template <class Row>
using Table = Vector<std::unique_ptr<Row>>;
}  // namespace data

// All data tables. The start fills them once, from the pack "xls", on its loading thread.
class DataTables {
 public:
  static DataTables& GetInstance();  // the game's own, a part of AppData

  DataTables();
  ~DataTables();

  // Throws when a file is missing or a line is wrong, and says which.
  void LoadTables(const JarInflater& pack);

  // The tables whose rows change in play, each with the block of the game record that keeps them.
  // An event number without an event leaves its place empty.
  struct SavedTable {
    SaveBlock block;
    Vector<Ptr<data::BaseData>> rows;
  };
  Vector<SavedTable> GetDataList() const;

  Ptr<data::FixEvent> GetEvent(int id) const;  // none where no event has this number
  // A row of goods, by the kind of reward that brings pieces of them; none for other rewards.
  Ptr<data::BaseDataExt> GetGoods(Get::Type type, int row) const;

  data::Table<data::Talk> talkList_;
  data::Table<data::FixEvent> eventList_;  // may have gaps: see GetEvent
  data::Table<data::News> newsList_;
  data::Table<data::EvMessage> evMessageList_;
  Vector<String> helpText_;
  data::Table<data::Balloon> fukidashiList_;
  data::Table<data::SoupBoilTime> soupBoilTimeList_;
  data::Table<data::SoupMaterial> soupMaterialList_;
  data::Table<data::SoupAffinity> soupAffinityList_;
  data::Table<data::StoreParts> storePartsList_;
  data::Table<data::NoodlesMaterial> noodlesMaterialList_;
  data::Table<data::Bowl> bowlList_;
  data::Table<data::Noodles> noodlesImgList_;
  data::Table<data::RamenCalc> ramenCalcList_;
  data::Table<data::RamenSkill> ramenSkillList_;
  data::Table<data::ToppingMaterial> toppingList_;
  data::Table<data::RamenName> ramenNameList_;
  data::Table<data::HideArea> hideArea_;
  data::Table<data::ChipModel> chipModelList_;
  data::Table<data::StoreData> storeDataList_;
  data::Table<data::Customer> customerList_;
  data::Table<data::StorePattern> storePatternList_;
  data::Table<data::StoreEquip> storeEquipList_;
  data::Table<data::ClerkModel> clerkList_;
  data::Table<data::ClerkSkill> clerkSkillList_;
  data::Table<data::MasterModel> masterList_;
  data::Table<data::Region> regionList_;
  data::Table<data::Invest> investmentList_;
  data::Table<data::ItemData> itemList_;
  data::Table<data::EnemyStoreModel> enemyStoreList_;
  data::Table<data::Custom> customList_;
  data::Table<data::Casket> casketList_;
  data::Table<data::RallyData> rallyList_;
  data::Table<data::Review> reviewList_;
  data::Table<data::Contest> contestList_;
  data::Table<data::Trophy> trophyList_;
  data::Table<data::Rank> rankList_;
  data::Table<data::Compati> compatiList_;
  data::Table<data::InstantNoodles> instandNoodlesList_;
  data::Table<data::InstantSoup> instantSoupList_;
  data::Table<data::Topics> topicsList_;
  data::Table<data::FinishSkill> finishSkillList_;
  data::Table<data::EatComment> eatCommentList_;
  data::Table<data::GradeReview> gradeReviewList_;
  data::Table<data::ToppingCombo> toppingComboList_;
  data::Table<data::BuildCombo> buildComboList_;
  data::Table<data::Economy> economyList_;
  data::Table<data::MedalItem> medalList_;

  data::StoreDataManager storeManager_;  // the plans of shops, from a pack of their own
};

}  // namespace brothwick
