/*
 * Loads flour and brine and works out their values at the current level.
 */
#include "game/data/NoodlesMaterial.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void NoodlesMaterial::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  // Columns are read in order, so unused ones must be read too.
  columns.GetString();  // a second name, not shown
  firstGet_ = columns.GetInt();
  rare_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  LoadPrices(columns);
  defParam_ = columns.GetDoubleArray();
  columns.GetInt();  // an effect on the water, not used
  brineGetPoint_ = columns.GetIntArray();
}

// Quality raises or alters only flavour and texture.
int NoodlesMaterial::GetParam(int type) const {
  const int value = GetLvParam(defParam_[type][0], defParam_[type][1]);
  return type == PARAM_FLAVOR || type == PARAM_TEXTURE ? AddQuality(value) : value;
}

// Places 0 and 1 are prices, so 2 to 5 map to parameters 0 to 3; 6 gives 0.
int NoodlesMaterial::GetAllTypeParam(int type) const {
  if (type == 0) return GetSalePrice();
  if (type == 1) return GetCostPrice();
  return type - 2 < PARAM_END ? GetParam(type - 2) : 0;
}

}  // namespace brothwick::data
