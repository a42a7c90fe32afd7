#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A row of which the player holds a number of pieces and that shops sell: materials, items,
// equipment, map objects and instant goods. Whoever holds one has found it for good.
class BaseDataExt : public SavedData<BaseDataExt>, public Findable {
 public:
  virtual String GetName() const = 0;
  virtual int GetMaxNum() const = 0;       // the most that the player can hold
  virtual int GetFirstGetNum() const = 0;  // held when a game begins
  virtual bool IsSoldAtFirst() const { return GetFirstGetNum() > 0; }  // and always
  virtual int ShopPrice() const { return 0; }
  virtual int ShopMedal() const { return 0; }  // a price in medals takes the place of one in money

  void NewGame() override;

  // What a next game takes over from this one.
  virtual void SaveTakeData(SaveArchive& archive);
  virtual void LoadTakeData(LoadArchive& archive);

  virtual void DrawIcon(Graphics& g, float x, float y) const = 0;
  virtual void DrawShopIcon(Graphics&, int /*x*/, int /*y*/) const {}
  virtual void DrawCenter(Graphics&, int /*x*/, int /*y*/, int /*w*/, int /*h*/) const {}

  int GetNum() const;
  void SetNum(int num);
  void Add(int num);
  void Cook();  // a piece goes into a recipe
  void Buy(int num);
  void Arrive();  // the company's shops sell it from now on
  bool AddCheck(int num) const { return num_ + num <= GetMaxNum(); }  // there is room for them

  bool IsOnSale() const { return stockFlag_ == Lib::YES; }
  bool IsAvailable() const { return GetNum() > 0 || IsOnSale(); }  // in stock, or on sale
  bool IsShopPriceTypeMedal() const { return ShopMedal() > 0; }
  int GetShopBuyPrice() const;   // of one piece
  int GetShopSalePrice() const;  // what the shop gives for one

  Lib::Flag stockNew_ = Lib::YES;
  Lib::Flag stockFlag_ = Lib::NO;  // on sale at any time
  int stockNum_ = 0;
  int stockInterval_ = 0;
  int buyCount_ = 0;  // pieces bought in the whole game

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, new_, num_, stockNew_, stockFlag_, stockNum_, stockInterval_, buyCount_);
  }

 private:
  int num_ = 0;  // a loaded one may be out of range
};

}  // namespace brothwick::data
