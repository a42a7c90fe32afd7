#pragma once

#include "game/data/GrowingMaterial.h"
#include "game/data/SoupParams.h"

namespace brothwick::data {

// Something to boil in the pot: it gives the soup its parameters and its colour. What has been in a
// pot together is remembered, and so is who goes well with whom.
class SoupMaterial : public SavedData<SoupMaterial, GrowingMaterial> {
 public:
  enum FirstType : int {
    TYPE_WATER,
    TYPE_VEGETABLES,
    TYPE_MEAT,
    TYPE_SEA_FOOD,
    TYPE_SEASONING,
    TYPE_ALL
  };
  enum Combo : int8_t { COMBO_NO, COMBO_CHECK, COMBO_OK };
  enum BoilType : int { BOIL_RAISES, BOIL_KEEPS, BOIL_LOWERS };

  // All that grows with the level, in the order in which a level-up lists it.
  static constexpr StringView ALL_TYPE_LIST[] = {u"販売価格", u"材料費", u"醤油", u"味噌", u"豚骨",
                                                 u"塩",       u"魚介",   u"旨み", u"香り", u"濃さ"};
  int GetAllTypeParam(int type) const;

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  int GetSalePrice() const { return GetUpgradedSalePrice(); }
  int GetCostPrice() const { return std::max(GetUpgradedCostPrice(), 10); }

  // What it gives once more when so many others have been added after it.
  int GetBoilParam(int type, int time) const;
  BoilType GetBoilType(int time) const;

  void DrawIcon(Graphics& g, float x, float y) const override;
  void DrawNumIcon(Graphics& g, int x, int y) const;  // with the number held
  void DrawShopIcon(Graphics& g, int x, int y) const override;
  void DrawCenter(Graphics& g, int x, int y, int w, int h) const override;
  void DrawBig(Graphics& g, int x, int y) const;
  enum class Look { DRAW_OPT_NONE, DRAW_OPT_DARK, DRAW_OPT_FLASH };
  void DrawInSoup(Graphics& g, int x, int y, int h, Look look = Look::DRAW_OPT_NONE) const;

  String subName_;  // for the name of a soup
  int imgID_ = 0;
  int boilType_ = 0;  // a row of SoupBoilTime
  SoupColor colorType_{};
  int colorRatio_ = 0;
  FirstType firstType_{};
  int secondType_ = 0;  // a kind within the type
  String explain_;

  Vector<Combo> combo_;  // with each soup material

  template <class Archive>
  void Fields(Archive& ar) {
    BaseDataExt::Fields(ar);
    ar(combo_);
    ExpFields(ar);
  }

 private:
  float GetBoilRatio(int time) const;
};

}  // namespace brothwick::data
