#pragma once

#include "game/data/BaseData.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A ladder of levels in one field: clerks, shops or guests. A level is won with a high enough
// score.
class Contest : public SavedData<Contest> {
 public:
  enum Field : int { CONTEST_CLERKS, CONTEST_STORES, CONTEST_CUSTOMERS };
  static constexpr StringView TYPE_LIST[] = {u"店員", u"店舗", u"お客"};
  static constexpr StringView LEVEL_LIST[] = {u"地方", u"全国", u"世界", u"銀河", u"ミヴラ"};

  // What the player has made of a level.
  struct Record {
    Lib::Flag new_ = Lib::YES;
    Lib::Flag clear_ = Lib::NO;
    int oldRank_ = -1, oldPoint_ = -1;  // of the last attempt

    template <class Archive>
    void Fields(Archive& ar) {
      ar(new_, clear_, oldRank_, oldPoint_);
    }
  };
  struct Block : Record {
    bool IsClear() const { return clear_ == Lib::YES; }
    String GetContestName() const;
    String GetLevelName() const;
    String GetTitle() const;                     // both
    void Draw(Graphics& g, int x, int y) const;  // its badge

    Field typeID_;
    int level_;
    int clearPoint_;  // the score that it takes
    int humanNum_;    // how many take part
    int failedEvent_, clearEvent_;
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  // The level that is open. The last one of any contest waits until all others are won.
  Ptr<Block> GetBlock();
  bool IsLastOpen() const;  // no more than one level is left

  String explain_;
  Vector<Block> block_;

  int blockIndex_ = 0;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(blockIndex_);
    Vector<Record> records;
    for (const Block& block : block_) records.AddElement(block);
    ar.List(records);
    for (int i = 0; i < std::min(records.Size(), block_.Size()); i++) {
      static_cast<Record&>(block_[i]) = records[i];
    }
  }
};

}  // namespace brothwick::data
