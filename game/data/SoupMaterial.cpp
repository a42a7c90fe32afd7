/*
 * Loads soup materials and works out what they give to a soup, at once and while they go on
 * boiling. Boiling goes through GetBoilRatio, which finds the share in the SoupBoilTime row that
 * boilType_ names. combo_ has a place for each soup material, so the material table has to be
 * filled before NewGame or Load runs.
 */
#include "game/data/SoupMaterial.h"

#include "game/data/DataTables.h"
#include "game/data/SoupBoilTime.h"
#include "game/data/StringArrayStream.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick::data {

void SoupMaterial::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  subName_ = columns.GetString();
  rare_ = columns.GetInt();
  LoadPrices(columns);
  firstGet_ = columns.GetInt();
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  imgID_ = columns.GetInt();
  boilType_ = columns.GetInt();
  colorType_ = static_cast<SoupColor>(columns.GetInt());
  colorRatio_ = columns.GetInt();
  firstType_ = static_cast<FirstType>(columns.GetInt());
  secondType_ = columns.GetInt();
  defParam_ = columns.GetDoubleArray();
  explain_ = columns.GetString();
}

void SoupMaterial::NewGame() {
  GrowingMaterial::NewGame();
  // Emptied first, so that no pairing from an earlier game stays behind when the size is set.
  combo_.RemoveAllElements();
  combo_.SetSize(DataTables::GetInstance().soupMaterialList_.Size());
}

void SoupMaterial::Load(LoadArchive& archive) {
  SavedData::Load(archive);
  combo_.SetSize(DataTables::GetInstance().soupMaterialList_.Size());  // there may be new materials
}

int SoupMaterial::GetAllTypeParam(int type) const {
  if (type == 0) return GetSalePrice();
  // The parameters follow the two prices, hence the shift: type 4 is GetParam(2), the pork value.
  return type == 1 ? GetCostPrice() : GetParam(type - 2);
}

float SoupMaterial::GetBoilRatio(int time) const {
  // time has to be an index into the row's time_, counted from 0.
  return DataTables::GetInstance().soupBoilTimeList_[boilType_]->time_[time];
}

int SoupMaterial::GetBoilParam(int type, int time) const {
  // The fraction is dropped: a share of 0.5 of 15 gives 7.
  return Truncate(GetBoilRatio(time) * static_cast<float>(GetParam(type)));
}

SoupMaterial::BoilType SoupMaterial::GetBoilType(int time) const {
  const float ratio = GetBoilRatio(time);
  // The sign of the share alone decides; its size plays no part.
  if (ratio == 0) return BOIL_KEEPS;
  return ratio > 0 ? BOIL_RAISES : BOIL_LOWERS;
}

}  // namespace brothwick::data
