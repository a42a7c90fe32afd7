#pragma once

#include "game/data/Custom.h"
#include "game/records/AppData.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {

// Fills a table of the game with rows from their lines.
template <class Row>
void FillTable(Table<Row>& table, std::initializer_list<StringView> lines) {
  table.RemoveAllElements();
  for (const StringView line : lines) table.AddElement(std::make_unique<Row>(MakeRow<Row>(line)));
}

// The four upgrades, bought so often that their effects are these.
inline void SetUpgrades(int quality, int difficulty, int price, int cost) {
  Table<Custom>& upgrades = AppData::GetInstance().customList_;
  constexpr StringView kLine = u"0 みがき 1 0 0 1,1 0 1,1 0 1,1 0 1,1 0 1,1";
  FillTable(upgrades, {kLine, kLine, kLine, kLine});
  upgrades[Custom::TYPE_QUALITY_UP]->exeNum_ = quality;
  upgrades[Custom::TYPE_DIFFICULT_DOWN]->exeNum_ = difficulty;
  upgrades[Custom::TYPE_PRICE_UP]->exeNum_ = price;
  upgrades[Custom::TYPE_COST_DOWN]->exeNum_ = cost;
}

}  // namespace brothwick::data
