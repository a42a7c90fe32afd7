#pragma once

#include "game/data/BaseDataExt.h"

namespace brothwick::data {

// An appliance for the kitchen: a stove, a noodle boiler, a work top, or something that does the
// whole shop good.
class StoreEquip : public BaseDataExt {
 public:
  enum Type : int { TYPE_STOVE, TYPE_BOIL, TYPE_WORKTOP, TYPE_OTHER, TYPE_ALL };
  enum OtherType : int {
    O_TYPE_WALK_UP,
    O_TYPE_BREAK,
    O_TYPE_FINISH_UP,
    O_TYPE_AURA,
    O_TYPE_WEAKNESS_DOWN,
    O_TYPE_SERVICE_UP,
    O_TYPE_GUEST_POINT_UP,
    O_TYPE_LINE_POPULAR_UP,
    O_TYPE_COOK_UP,
    O_TYPE_ALL_UP,
    O_TYPE_RIVAL_GUARD
  };
  static constexpr StringView TYPE_LIST[TYPE_ALL] = {u"コンロ", u"ゆで麺機", u"調理台", u"その他"};

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void SaveTakeData(SaveArchive& archive) override { SaveTakeData(archive, 0); }
  void SaveTakeData(SaveArchive& archive, int standing);  // in the player's shops
  void LoadTakeData(LoadArchive& archive) override;       // a few of them

  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return 0; }

  bool IsNumLimit() const { return price_ > 0; }  // only as many as are held can stand in shops
  int GetObjectNum() const;                       // places for pots, baskets or bowls
  String GetExplain() const;

  // Sheets are drawn for two directions of the wall behind.
  static constexpr int kFacingDefault = 2;
  int GetSeb(int direction) const { return direction == kFacingDefault ? seb_ : turnSeb_; }

  void DrawIcon(Graphics&, float, float) const override {}
  void DrawCenter(Graphics& g, int x, int y, int w, int h) const override;

  String name_;
  Type type_{};
  OtherType exType_{};  // of TYPE_OTHER, with its strength
  int exEffect_ = 0;
  int exClerkSeb_ = -1, exClerkTurnSeb_ = -1;  // sheets of a clerk who uses it
  Array<int> exBalloon_;                       // what that clerk says
  Lib::Flag exSwitch_ = Lib::NO;               // moves all the time
  int exFrame_ = 0;                            // what it shows while in use
  int seb_ = 0, turnSeb_ = 0;
  int price_ = 0;
  Lib::Flag firstFind_ = Lib::NO;
  int stoveNum_ = 0;
  int stoveSoupStock_ = 0;  // servings in a pot
  int stoveRecoveryTime_ = 0;
  int boilNum_ = 0;
  int boilTime_ = 0;
  int workTopNum_ = 0;
  String explain_;
};

}  // namespace brothwick::data
