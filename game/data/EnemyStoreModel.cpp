/*
 * Fills a rival from its row of the table, reading the columns in their order, and works out its
 * strength and the prizes for beating it. The two counters aren't part of the row; NewGame sets
 * them back.
 */
#include "game/data/EnemyStoreModel.h"

#include "game/data/DataTables.h"
#include "game/data/Lottery.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void EnemyStoreModel::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  modelID_ = columns.GetInt();
  oneLimit_ = columns.GetFlag();
  super_ = columns.GetFlag();
  ownerName_ = columns.GetString();
  imgU_ = columns.GetInt();
  imgV_ = columns.GetInt();
  appearEvent_ = columns.GetInt();
  escapeEvent_ = columns.GetInt();
  defeatEvent_ = columns.GetInt();
  clerk_ = columns.GetIntArray();
  escapeMoney_ = columns.GetInt();
  oneDayMoney_ = columns.GetInt();
  satisfactionMoneyMax_ = columns.GetInt();
  getExp_ = columns.GetIntArray();
  getMoney_ = columns.GetIntArray();
  getCasketNum_ = columns.GetIntArray();
  getCasket_ = columns.GetDoubleArray();
  for (int& strength : param_) strength = columns.GetInt();
  // The number of dishes stands before the list. Pieces beyond it are left out, so a 2 with three
  // pieces gives two dishes.
  int left = columns.GetInt();
  for (const String& menu : columns.GetSplit(u"|")) {
    if (left-- <= 0) break;
    menu_.AddElement({});
    menu_.LastElement().Unpack(StringArrayStream(menu, u"&"));
  }
  explain_ = columns.GetString();
}

void EnemyStoreModel::NewGame() { appearNum_ = killNum_ = 0; }

// In the hard mode his bowls are half as good again. His pressure isn't: each of his dishes counts
// twice there, and with more a ramen would have nothing left.
int EnemyStoreModel::GetParam(Param type, int lv, GameMode mode) const {
  // In whole numbers: a base of 30 at level 5 gains 150 / 100 = 1, which makes 31, or 46 in the
  // hard mode.
  const int base = param_.at(type), byLevel = lv * base / 100;
  if (type == PARAM_IMPACT) return std::min(base + byLevel, 100);
  return byLevel + (mode == GameMode::Hard ? base * 150 / 100 : base);
}

Vector<Casket::Prize> EnemyStoreModel::GetCasket() const {
  Vector<Casket::Prize> prizes;
  for (int left = Lib::GetRand(getCasketNum_[0], getCasketNum_[1]); left > 0; left--) {
    // A row holds a chance and then a casket. A casket whose lottery gives nothing still uses up a
    // draw.
    const int row = DrawLot(getCasket_.Length(), 100, [this](int i) { return getCasket_[i][0]; });
    const auto prize = DataTables::GetInstance().casketList_[getCasket_[row][1]]->Lottery();
    if (prize) prizes.AddElement(*prize);
  }
  return prizes;
}

}  // namespace brothwick::data
