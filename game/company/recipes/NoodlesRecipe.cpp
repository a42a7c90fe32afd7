/*
 * Answers what noodles are called, sell for and cost from one of two sources. If modelID_ finds a
 * packet in the tables, its row decides; otherwise the answer is put together from wheat, brine
 * and the noodles' own parameters. The name and both prices ask GetModel first, so the two sources
 * never mix.
 */
#include "game/company/recipes/NoodlesRecipe.h"

#include "framework/text/Language.h"
#include "game/company/Company.h"
#include "game/data/DataTables.h"
#include "game/data/InstantNoodles.h"
#include "game/data/NoodlesMaterial.h"

namespace brothwick {
namespace {

Ptr<const data::NoodlesMaterial> FindMaterial(int row) {
  const auto& materials = DataTables::GetInstance().noodlesMaterialList_;
  // Any row outside the table gives null, as does the -1 of an ingredient not chosen; the prices
  // count it as 0.
  return materials.HasIndex(row) ? materials[row].get() : nullptr;
}

}  // namespace

NoodlesRecipe NoodlesRecipe::Open(const data::InstantNoodles& packet) {
  // The parameters are copied although the packet is known, because GetBoilTime reads them and not
  // the packet.
  return {.modelID_ = packet.id_, .params_ = packet.GetParams()};
}

Ptr<data::InstantNoodles> NoodlesRecipe::GetModel() const {
  const auto& models = DataTables::GetInstance().instandNoodlesList_;
  return models.HasIndex(modelID_) ? models[modelID_].get() : nullptr;
}

Lib::Flag& NoodlesRecipe::GetNewMark() {
  const auto model = GetModel();
  // For a packet the reference leads into the shared table, so a change shows on all noodles of
  // that model.
  return model ? model->stockNew_ : new_;
}

Ptr<const data::NoodlesMaterial> NoodlesRecipe::GetWheat() const {
  return FindMaterial(wheatIndex_);
}

Ptr<const data::NoodlesMaterial> NoodlesRecipe::GetBrine() const {
  return FindMaterial(brineIndex_);
}

String NoodlesRecipe::GetName() const {
  if (const auto model = GetModel()) return model->name_;
  const WaterRatio& water = WATER_RATIO_LIST[GetWaterRatioIndex(params_.waterRatio)];
  return Language::LT(u"<0><1><2>麺", String(THICK_TYPE_SHORT.at(params_.thickType)) + u'\t' +
                                          String(water.firmness) + u'\t' +
                                          String(SHAPE_TYPE_LIST.at(params_.shapeType)));
}

String NoodlesRecipe::GetBoilTime() const {
  return data::InstantNoodles::GetBoilTime(GetWaterRatioIndex(params_.waterRatio),
                                           params_.thickType);
}

int NoodlesRecipe::GetSalePrice() const {
  if (const auto model = GetModel()) return model->salePrice_;
  const auto wheat = GetWheat(), brine = GetBrine();
  return (wheat ? wheat->GetSalePrice() : 0) + (brine ? brine->GetSalePrice() : 0);
}

int NoodlesRecipe::GetCostPrice() const {
  if (const auto model = GetModel()) return model->costPrice_;
  const auto wheat = GetWheat(), brine = GetBrine();
  return (wheat ? wheat->GetCostPrice() : 0) + (brine ? brine->GetCostPrice() : 0);
}

void NoodlesRecipe::UpdateNewRecord() const {
  if (!IsOriginal()) return;
  // The names are bound to the company's record itself. Flavor and texture are kept apart, so the
  // two bests may come from different noodles.
  auto& [flavor, texture] = Company::GetInstance().newRecordParam_.noodles;
  flavor = std::max(flavor, params_.flavor);
  texture = std::max(texture, params_.texture);
}

}  // namespace brothwick
