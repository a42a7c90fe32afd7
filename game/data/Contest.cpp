/*
 * Loads a contest with its ladder of levels, resets and restores the player's results, and finds
 * the level to play next. The last level ties the contests together, since GetBlock then asks
 * every contest in the table.
 */
#include "game/data/Contest.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Contest::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  explain_ = columns.GetString();
  columns.GetInt();  // not used
  // Levels are parted by "|" and the four numbers within one by "&".
  for (const String& level : columns.GetSplit(u"|")) {
    StringArrayStream numbers(level, u"&");
    Block block;
    block.typeID_ = static_cast<Field>(id_);
    // The size before adding is the position of this level, which later picks its name from
    // LEVEL_LIST.
    block.level_ = block_.Size();
    block.clearPoint_ = numbers.GetInt();
    block.humanNum_ = numbers.GetInt();
    block.failedEvent_ = numbers.GetInt();
    block.clearEvent_ = numbers.GetInt();
    block_.AddElement(block);
  }
}

void Contest::NewGame() {
  blockIndex_ = 0;
  // Assigning through Record resets the results and leaves the loaded conditions of the block
  // alone.
  for (Record& record : block_) record = {};
}

void Contest::Load(LoadArchive& archive) {
  NewGame();  // a save may know fewer levels
  SavedData::Load(archive);
}

// Gives the first level not yet won. Null means either that all are won or that the last one still
// has to wait because some contest has two or more left.
Ptr<Contest::Block> Contest::GetBlock() {
  for (Block& block : block_) {
    if (block.IsClear()) continue;
    const bool isLast = block.level_ == block_.Size() - 1;
    const bool isOpen =
        !isLast || std::ranges::all_of(DataTables::GetInstance().contestList_.Span(),
                                       [](const auto& contest) { return contest->IsLastOpen(); });
    return isOpen ? &block : nullptr;
  }
  return nullptr;
}

bool Contest::IsLastOpen() const {
  return std::ranges::count_if(block_.Span(), [](const Block& b) { return !b.IsClear(); }) <= 1;
}

String Contest::Block::GetContestName() const {
  return Language::LT(u"<0>コンテスト", TYPE_LIST[typeID_]);
}

String Contest::Block::GetLevelName() const { return Language::LT(u"<0>大会", LEVEL_LIST[level_]); }

String Contest::Block::GetTitle() const { return GetLevelName() + u' ' + GetContestName(); }

}  // namespace brothwick::data
