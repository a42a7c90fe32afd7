#pragma once

#include "game/data/GrowingMaterial.h"
#include "game/data/RamenSkill.h"
#include "runtime/math/Rect.h"

namespace brothwick::data {

// What skills do to the prices of a ramen and of the toppings on it, per cent.
struct ToppingPriceSkills {
  int ChangeSalePrice(int sale) const;
  int ChangeCostPrice(int cost) const;

  int priceDown = 0;                 // of the clerk
  int price = 0, businessPrice = 0;  // of the ramen
  int costDown = 0;                  // of the clerk
  int saving = 0, businessCost = 0;  // of the ramen
};

// Something to put on a ramen or to sell beside it. It gets better with every piece sold, and each
// month its takings are counted.
class ToppingMaterial : public SavedData<ToppingMaterial, GrowingMaterial> {
 public:
  enum Rotate : int { ROTATE_NONE, ROTATE_LR, ROTATE_ALL };  // how the player may place it

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void SaveTakeData(SaveArchive& archive) override { SaveTakeData(archive, GetNum()); }
  void SaveTakeData(SaveArchive& archive, int num);  // so many pieces go along to the next game
  void LoadTakeData(LoadArchive& archive) override;

  int64_t GetLvExp(int lv) const override;

  int GetFlavor() const { return AddQuality(GetLvParam(flavorDef_, flavorMax_)); }
  int GetCharm() const { return AddQuality(GetLvParam(charmDef_, charmMax_)); }
  int GetDifficult() const;
  int GetSalePrice(const ToppingPriceSkills& skills = {}) const;
  int GetCostPrice(const ToppingPriceSkills& skills = {}) const;
  void AddSkillPoints(RamenSkill::Points& points) const;

  void ResetMonthlyReport();
  void AddMonthlyReport(const ToppingPriceSkills& skills);  // a piece was sold

  void DrawIcon(Graphics& g, float x, float y) const override;
  void DrawShopIcon(Graphics& g, int x, int y) const override;
  void DrawCenter(Graphics& g, int x, int y, int w, int h) const override;
  enum class Count { Shown, Hidden };
  void DrawBox(Graphics& g, int x, int y, bool focus, Count count = Count::Shown) const;
  void DrawBox2(Graphics& g, int x, int y, int w, int h) const;

  // How it lies on a bowl, with its bottom centre at (x, y).
  struct Placement {
    int angle = 0;  // quarter turns
    bool flipH = false, flipV = false;
    float scaleW = 1, scaleH = 1;  // about its centre
  };
  void Draw(Graphics& g, float x, float y, const Placement& placement) const;
  Rect GetBBox(int x, int y, int angle) const;

  int imgID_ = 0;
  int attribute_ = 0;  // its kind, for combinations
  Rotate rotate_{};
  int flavorDef_ = 0, flavorMax_ = 0;
  int charmDef_ = 0, charmMax_ = 0;
  int difficultDef_ = 0, difficultMax_ = 0;
  Array<Array<int>> ramenSkil_;  // types of ramen skills and points for them
  String explain_;

  int monthlyBuyCount_ = 0;
  int monthlySalePrice_ = 0;
  int monthlyCostPrice_ = 0;

  template <class Archive>
  void Fields(Archive& ar) {
    BaseDataExt::Fields(ar);
    ExpFields(ar);
    ar(monthlyBuyCount_, monthlySalePrice_, monthlyCostPrice_);
  }

 private:
  template <class Archive>
  void ExpFields(Archive& ar) {
    auto exp = static_cast<int32_t>(exp_);  // saves give it less room than that of other materials
    ar(lv_, exp);
    exp_ = exp;
  }
};

}  // namespace brothwick::data
