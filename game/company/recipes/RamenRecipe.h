#pragma once

#include <array>

#include "game/company/recipes/NoodlesRecipe.h"
#include "game/company/recipes/SoupRecipe.h"
#include "game/company/recipes/ToppingSkills.h"
#include "game/data/FinishSkill.h"
#include "game/data/Review.h"
#include "runtime/math/Rect.h"

namespace brothwick {

namespace data {
class Bowl;
class ToppingMaterial;
}  // namespace data

// A ramen that the company has invented: noodles, a soup, toppings, and all that was done for it
// afterwards. It stands in the company's book or on the menu of a shop. It keeps base values only;
// whatever is asked is worked out anew from its toppings, its shop, the trend in town and rivals.
class RamenRecipe : public ToppingSkills {
 public:
  static constexpr int kMaxParam = 9999;

  // A topping as it lies on the bowl, with its bottom centre at a place from the corner of the
  // bowl's opening.
  struct Topping {
    int id_ = 0;  // a row of ToppingMaterial
    int x_ = 0, y_ = 0;
    int angle_ = 0;  // quarter turns
    bool flipH_ = false, flipV_ = false;
    Vector<int> combo_;  // rows of ToppingCombo in which it takes part, once for each partner

    data::ToppingMaterial& GetMaterial() const;
    void Draw(Graphics& g, int x, int y) const;
    Rect GetBBox(int x, int y) const;

    // As the player sees it lie there. Many toppings have a right way up; a company that goes on
    // from an earlier game may turn them all.
    enum class Turn { Quarter, Sideways, UpsideDown };
    bool CanTurn(Turn turn) const;
    void TurnOver(Turn turn);

    template <class Archive>
    void Fields(Archive& ar) {
      ar(id_, x_, y_, angle_, flipH_, flipV_, combo_);
    }
  };

  RamenRecipe() = default;  // to be loaded
  RamenRecipe(const NoodlesRecipe& noodles, const SoupRecipe& soup);

  // Puts it on the menu of a shop, or takes it off.
  void SetParent(Ptr<const ShopInfluence> shop);

  int GetParam(RamenParam type, Rivals rivals = Rivals::Felt) const;
  void AddParam(RamenParam type, int value);
  int GetTaste(Rivals rivals = Rivals::Felt) const;
  int GetCharm(Rivals rivals = Rivals::Felt) const;
  int GetDifficult() const;
  int GetEase() const;  // what staff, lessons, items and the last touch take off that
  int GetSalePrice() const;
  int GetCostPrice() const;
  int GetItemParam(ItemParam type, Rivals rivals = Rivals::Felt) const;  // any of its values
  int GetRivalEffectParam(RamenParam type) const;  // per cent that rivals take off

  // Ranks from 0 (F) to 8 (SSS), for parameters and for money.
  enum RankScale { PARAM_SCALE, MONEY_SCALE };
  static int GetParamRank(int value, RankScale scale = PARAM_SCALE);
  static int GetNextParamRankRatio(int value);  // how far it is to the next one, per cent
  int GetItemParamRank(ItemParam type, Rivals rivals = Rivals::Felt) const;
  int GetTotalParamRank(Rivals rivals = Rivals::Felt) const;

  // What the laboratory makes of it: research points or experience.
  enum Analysis : int { ANALYSIS_EXP = 5, ANALYSIS_POINT = 10 };
  int GetAnalysPoint(Analysis yield) const;
  int GetAnalysPointEvaluation(Analysis yield) const;  // 0 to 3

  void DecideName();
  String GetName() const;
  void UpdateNewRecord() const;  // the company remembers its best
  data::ReviewedRamen GetReviewed() const;
  RamenRecipe GetCopy() const;  // as it was invented: without shop and sales

  // Toppings, from the back to the front.
  void AddTopping(const Topping& topping);
  enum class FullStock { Keeps, Loses };  // what happens to a topping for which there is no room
  bool RemoveTopping(int index, FullStock full = FullStock::Keeps);
  void ToppingSort();
  void UpdateToppingComboEffect();
  data::RamenSkill::Points GetToppingSkillPoints() const;
  // Skills for which they bring some points, but not enough yet.
  Vector<Ptr<const data::RamenSkill>> GetComingSkills() const;
  int GetToppingRestNum() const;
  void GetTakeTopping(Vector<int>& counts) const;  // adds them up, by rows of ToppingMaterial

  // Books of the shop that sells it.
  struct Books {
    int buyCount = 0, salePrice = 0, costPrice = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(buyCount, salePrice, costPrice);
    }
  };
  void AddMonthlyReport();             // a bowl was sold
  void ResetMonthlyReport(int month);  // closes that month; any other number clears the books

  // In a bowl, by default the first one that there is.
  void DrawPlane(Graphics& g, int x, int y, Ptr<const data::Bowl> bowl = {}) const;  // no toppings
  void Draw(Graphics& g, int x, int y, Ptr<const data::Bowl> bowl = {}) const;
  void DrawParamGraph(Graphics& g, int x, int y, Rivals rivals = Rivals::Felt) const;

  String name_;  // that the player has given it
  // Before that the words that the game has chosen for it, so that everybody reads it in his own
  // language: one of those for that rank of a parameter.
  struct NameWord {
    RamenParam param{};
    int rank = 0, place = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(param, rank, place);
    }
  };
  Vector<NameWord> nameWords_;
  std::array<int, PARAM_END> param_{};
  NoodlesRecipe noodles_;
  SoupRecipe soup_;
  Vector<Topping> topping_;
  // What the last touch did to it, by its type. The types before TYPE_DIFFICULT change its
  // parameters at once instead.
  std::array<int, data::FinishSkill::TYPE_END> finishEffect_{};
  std::array<int, PARAM_END> toppingComboEffect_{};
  std::array<int, ITEM_PARAM_END> itemParam_{};  // what items have added
  int buyCount_ = 0;                             // bowls sold in all
  Ptr<const ShopInfluence> parent_;              // the shop on whose menu it stands
  Books monthly_;
  std::array<Books, 12> oldMonthly_{};

  template <class Archive>
  void Fields(Archive& ar) {
    ar(name_, param_, noodles_, soup_);
    ar.List(topping_);
    ar(buyCount_, monthly_, toppingSkill_, finishEffect_, itemParam_, oldMonthly_);
    ar.Since(102, nameWords_);
  }
  void LoadFinal(Ptr<const ShopInfluence> shop);  // works out what is not saved

 private:
  Vector<int> GetMoveToppingSkills() const;
  int GetQuality() const;
  int GetHelp() const;
  int GetRelief() const;
};

}  // namespace brothwick
