/*
 * Keeps a soup's strengths, colours, name and prices, whether brewed or opened from a packet.
 * GetModel() decides which it is: with a packet, name, prices and the new mark come from its row
 * in the table, otherwise from the soup's own fields and materials. Strengths and colours are
 * stored in the soup in both cases. A brewed soup gets its name from DecideName(), which stores
 * rows that GetName() later turns into words.
 */
#include "game/company/recipes/SoupRecipe.h"

#include <numeric>

#include "framework/text/Language.h"
#include "game/company/Company.h"
#include "game/data/DataTables.h"
#include "game/data/InstantSoup.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

template <class GetPrice>
int SumUp(const SoupRecipe& soup, GetPrice getPrice) {
  int sum = 0;
  // A material that is in there twice is paid for twice.
  for (const auto& material : soup.GetMaterials()) sum += getPrice(*material);
  return sum;
}

}  // namespace

SoupRecipe SoupRecipe::Open(const data::InstantSoup& packet) {
  SoupRecipe soup{.modelID_ = packet.id_};
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    soup.AddParam(static_cast<SoupParam>(i), packet.param_[i]);
  }
  // The starting colour stays at 100 as well, and GetSoupColor() settles such a tie. A colorType_
  // outside the array throws.
  soup.color_.at(packet.colorType_) = 100;
  return soup;
}

Ptr<data::InstantSoup> SoupRecipe::GetModel() const {
  const auto& models = DataTables::GetInstance().instantSoupList_;
  // A modelID_ that the table doesn't have gives null, so such a soup counts as brewed.
  return models.HasIndex(modelID_) ? models[modelID_].get() : nullptr;
}

Lib::Flag& SoupRecipe::GetNewMark() {
  const auto model = GetModel();
  // Soups of the same packet share one mark, so clearing it on one clears it on all of them.
  return model ? model->stockNew_ : new_;
}

Vector<Ptr<const data::SoupMaterial>> SoupRecipe::GetMaterials() const {
  const auto& table = DataTables::GetInstance().soupMaterialList_;
  Vector<Ptr<const data::SoupMaterial>> materials;
  for (const int row : materials_) {
    // Skips the -1 of an empty place.
    if (table.HasIndex(row)) materials.AddElement(table[row].get());
  }
  return materials;
}

int SoupRecipe::GetParam(SoupParam type, Rivals rivals) const {
  int value = std::clamp(param_[type], 0, kMaxParam);
  if (rivals == Rivals::Felt) value -= value * GetRivalEffectParam(type) / 100;
  return std::max(value, 0);
}

void SoupRecipe::AddParam(SoupParam type, int value) {
  param_[type] = std::clamp(param_[type] + value, 0, kMaxParam);
}

int SoupRecipe::GetScore() const { return std::accumulate(param_.begin(), param_.end(), 0); }

int SoupRecipe::GetParamRank(int value) {
  constexpr std::array kRankEnds = {50, 80, 120, 200, 240, 300, 400, 500};
  // A value equal to a limit still belongs to the rank below it: 50 is rank 0, 51 is rank 1 and
  // 501 is rank 8.
  return static_cast<int>(std::ranges::lower_bound(kRankEnds, value) - kRankEnds.begin());
}

int SoupRecipe::GetRivalEffectParam(SoupParam type) const {
  return parent_ ? parent_->GetRivalEffect(Company::GetInstance().GetRivalImpact(type)) : 0;
}

// The qualified name reaches the free function, which the member would hide otherwise.
int SoupRecipe::GetFeatureIndex() const { return brothwick::GetFeatureIndex(param_); }

std::optional<int> SoupRecipe::FindBase() const {
  const int feature = GetFeatureIndex();
  return param_[feature] > 0 ? std::optional(feature) : std::nullopt;
}

String SoupRecipe::GetFeatureName() const {
  return Language::LT(PARAM_BASE_NAMES[GetFeatureIndex()]);
}

String SoupRecipe::GetName() const {
  if (const auto model = GetModel()) return model->name_;
  if (!name_.empty()) return name_;
  const auto& table = DataTables::GetInstance().soupMaterialList_;
  String words;
  for (const int row : namedAfter_) {
    // Each word ends in a tab and one more follows below, so a single word still leaves an empty
    // second field.
    if (table.HasIndex(row)) words += table[row]->subName_ + u'\t';
  }
  return Language::LT(u"<0><1>ｽｰﾌﾟ", words + u'\t');
}

// After what gives it most of its base and one of the other materials, or after any two.
void SoupRecipe::DecideName() {
  const int feature = GetFeatureIndex();
  Vector<Ptr<const data::SoupMaterial>> materials;
  int main = -1, most = 0;
  for (const auto& material : GetMaterials()) {
    // Each material stands in the list once, so the same row can't be drawn for both words.
    if (materials.Contains(material)) continue;
    const int share = material->GetParam(feature);
    // The first of equal shares wins. With no share above 0 main stays -1, and chance picks the
    // first word too.
    if (share > most) {
      most = share;
      main = materials.Size();
    }
    materials.AddElement(material);
  }
  namedAfter_.RemoveAllElements();
  for (int n = 0; n < 2 && !materials.IsEmpty(); n++) {
    // main is a place in the list before anything is removed, so it holds only for the first
    // round.
    const int place = n == 0 && main >= 0 ? main : Lib::Random(materials.Size());
    namedAfter_.AddElement(materials[place]->id_);
    materials.RemoveElementAt(place);
  }
}

int SoupRecipe::GetSalePrice() const {
  if (const auto model = GetModel()) return model->salePrice_;
  return SumUp(*this, [](const data::SoupMaterial& m) { return m.GetSalePrice(); });
}

int SoupRecipe::GetCostPrice() const {
  if (const auto model = GetModel()) return model->costPrice_;
  return SumUp(*this, [](const data::SoupMaterial& m) { return m.GetCostPrice(); });
}

void SoupRecipe::UpdateNewRecord() const {
  if (!IsOriginal()) return;
  SoupParams& records = Company::GetInstance().newRecordParam_.soup;
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    // Records compare what the soup itself is worth, without the pressure of rivals.
    records[i] = std::max(records[i], GetParam(static_cast<SoupParam>(i), Rivals::Ignored));
  }
}

// What a material doesn't colour it fades.
void SoupRecipe::AddColor(const data::SoupMaterial& material) {
  constexpr std::array COLOR_RATIO = {0, 5, 15, 40};
  const int step = COLOR_RATIO.at(material.colorRatio_);
  for (int i = 0; i < COLOR_END; i++) {
    // From {100, 0, 0, 0}, a step of 15 for the second colour gives {85, 15, 0, 0}; at 0 and 100
    // the rest of a step is lost.
    color_[i] = std::clamp(color_[i] + (i == material.colorType_ ? step : -step), 0, 100);
  }
}

std::array<SoupColor, 2> SoupRecipe::GetSoupColor() const {
  std::array colors = {COLOR_NONE, COLOR_RED, COLOR_BROWN, COLOR_WHITE};
  // The sort is stable, so equal colours keep the order listed above.
  std::ranges::stable_sort(colors, std::greater(), [this](SoupColor c) { return color_[c]; });
  // The stronger goes last, to be drawn on top. On a tie the one listed later does, so {100, 100,
  // 0, 0} shows the second colour.
  if (color_[colors[1]] < color_[colors[0]]) return {colors[1], colors[0]};
  return {colors[0], colors[1]};
}

Vector<SoupColor> SoupRecipe::GetLayers() const {
  Vector<SoupColor> layers;
  for (const SoupColor color : GetSoupColor()) {
    if (color_[color] > 0) layers.AddElement(color);
  }
  return layers;
}

}  // namespace brothwick
