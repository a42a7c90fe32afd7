#pragma once

#include "game/data/GrowingMaterial.h"

namespace brothwick::data {

// Flour for the dough, or brine, which a dough may do without.
class NoodlesMaterial : public SavedData<NoodlesMaterial, GrowingMaterial> {
 public:
  enum Type : int { TYPE_WHEAT, TYPE_BRINE };
  static constexpr StringView TYPE_LIST[] = {u"小麦粉", u"かんすい"};
  enum Param : int {
    PARAM_FLAVOR,
    PARAM_TEXTURE,
    PARAM_STABILITY,  // how often kneading hits
    PARAM_WIDTH,      // how far it may miss
    PARAM_END
  };
  static constexpr StringView PARAM_LIST[PARAM_END] = {u"風味", u"コシ", u"ｱﾀﾘ率", u"ぶれ幅"};
  static constexpr StringView NO_USE = u"使用しない";  // instead of a brine

  // All that grows with the level, in the order in which a level-up lists it.
  static constexpr StringView ALL_TYPE_LIST[] = {u"販売価格", u"材料費", u"風味",
                                                 u"コシ",     u"ｱﾀﾘ率",  u"ぶれ幅"};
  int GetAllTypeParam(int type) const;

  void DataLoad(StringArrayStream& columns) override;

  int GetParam(int type) const override;
  int GetSalePrice() const { return GetUpgradedSalePrice(); }
  int GetCostPrice() const { return std::max(GetUpgradedCostPrice(), 10); }

  void DrawIcon(Graphics& g, float x, float y) const override;
  void DrawShopIcon(Graphics& g, int x, int y) const override;
  void DrawCenter(Graphics& g, int x, int y, int w, int h) const override;
  // A brine as it falls into the dough; flour isn't seen there.
  void Draw(Graphics& g, float x, float y, int angle) const;
  void DrawCenter(Graphics& g, float x, float y) const;

  Type type_{};
  Array<int> brineGetPoint_;  // least and most soul points that kneading with this brine brings

  template <class Archive>
  void Fields(Archive& ar) {
    BaseDataExt::Fields(ar);
    ExpFields(ar);
  }
};

}  // namespace brothwick::data
