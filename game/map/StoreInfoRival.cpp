/*
 * Turns a shop into a rival's and draws its icon. The rival's clerks come out of the shared clerk
 * table, are taught afresh for the company's current rank and join the shop; after that come its
 * menu, its money limits and its soup.
 */
#include "framework/io/ResourceManager.h"
#include "game/company/Company.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

// A shop that a rival opens.

namespace brothwick {
namespace {

using data::ClerkSkill;

// The best skill of a type comes last in the table.
int FindSkill(ClerkSkill::Type type) {
  int row = -1;
  for (const auto& skill : DataTables::GetInstance().clerkSkillList_) {
    if (skill->type_ == type) row = skill->id_;
  }
  // Still -1 when the table has no skill of that type.
  return row;
}

// What a rival's clerk knows depends on the company's rank alone.
void LearnSkills(Clerk& clerk, int rank) {
  const std::array rows = {FindSkill(ClerkSkill::TYPE_QUICK_BOIL),
                           FindSkill(ClerkSkill::TYPE_BOIL_NOODLE),
                           FindSkill(ClerkSkill::TYPE_TECHNIQUE)};
  // The clerk is the table's own entry, so whatever he learned before would otherwise stay and mix
  // with the new.
  clerk.learnSkill_ = {};
  // One round of the three skills for every full ten ranks: rank 35 gives three, rank 9 none, and
  // then all rows below are -1.
  for (int time = 0; time < rank / 10; time++) {
    for (const int row : rows) clerk.AddSkill(row);
  }
  const auto getRow = [&](int i) {
    return clerk.learnSkill_.HasIndex(i) ? clerk.learnSkill_[i].row : -1;
  };
  clerk.skill_ = {getRow(0), getRow(1)};
  clerk.peculiarSkill_ = getRow(2);
}

}  // namespace

void StoreInfo::SetEnemyStore(const data::EnemyStoreModel& rival) {
  const int rank = Company::GetInstance().managementRank_;
  for (int i = 0; i < rival.clerk_.Length(); i++) {
    Clerk& clerk = DataTables::GetInstance().clerkList_[rival.clerk_[i]]->clerk_;
    LearnSkills(clerk, rank);
    AddClerk(clerk).mainCategory_ = static_cast<HumanClerk::Category>(i % 2);
  }
  enemyInfo_ = std::make_unique<EnemyStore>(rival, rank);
  escapeMoney_ = escapeMoneyMax_ = rival.escapeMoney_;
  oneDayMoneyMax_ = rival.oneDayMoney_;
  SoupCharge();
}

void StoreInfo::DrawRivalStoreIcon(Graphics& g, int x, int y) const {
  if (!IsEnemyStore()) return;
  Lib::DrawSeb(g, x, y, RESGAME_SEB_STORE_ICON, enemyInfo_->GetModel().IsSuper() ? 3 : 1);
}

}  // namespace brothwick
