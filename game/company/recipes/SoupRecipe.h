#pragma once

#include <array>
#include <optional>

#include "game/company/recipes/ShopInfluence.h"
#include "game/data/SoupParams.h"
#include "game/drawing/LibFlags.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

namespace data {
class InstantSoup;
class SoupMaterial;
}  // namespace data

// A soup that the company has brewed, or a ready-made one that it has bought.
class SoupRecipe {
 public:
  static constexpr int kMaxParam = 9999;

  static SoupRecipe Open(const data::InstantSoup& packet);

  Ptr<data::InstantSoup> GetModel() const;  // none of a brewed one
  bool IsOriginal() const { return !GetModel(); }
  Lib::Flag& GetNewMark();  // on the packet, or its own

  Vector<Ptr<const data::SoupMaterial>> GetMaterials() const;  // each as often as it is in there

  int GetParam(SoupParam type, Rivals rivals = Rivals::Felt) const;
  void AddParam(SoupParam type, int value);
  int GetScore() const;
  static int GetParamRank(int value);             // 0 to 8
  int GetRivalEffectParam(SoupParam type) const;  // per cent that rivals take off
  int GetFeatureIndex() const;                    // its base, a SoupParam up to PARAM_SALT
  std::optional<int> FindBase() const;            // the same, or none before it tastes of any
  String GetFeatureName() const;

  void DecideName();
  String GetName() const;
  int GetSalePrice() const;
  int GetCostPrice() const;
  void UpdateNewRecord() const;  // the company remembers its best

  void AddColor(const data::SoupMaterial& material);
  // The two strongest colours, the one that covers the other last.
  std::array<SoupColor, 2> GetSoupColor() const;
  Vector<SoupColor> GetLayers() const;  // those of the two that are there at all

  void DrawSoup(Graphics& g, int x, int y) const;  // seen from above
  static void DrawFeatureBox(Graphics& g, int x, int y, int feature);

  int modelID_ = -1;        // a row of InstantSoup
  String name_;             // only of soups from older games
  Vector<int> namedAfter_;  // rows of SoupMaterial whose words stand in its name
  SoupParams param_{};
  Vector<int> materials_;  // rows of SoupMaterial; -1 for an empty place
  std::array<int, COLOR_END> color_ = {100, 0, 0, 0};  // how strong each is, 0 to 100
  Lib::Flag new_ = Lib::YES;
  Ptr<const ShopInfluence> parent_;  // that sells the ramen it belongs to

  template <class Archive>
  void Fields(Archive& ar) {
    ar(name_, param_, materials_, color_, modelID_, new_);
    ar.Since(102, namedAfter_);
  }
};

}  // namespace brothwick
