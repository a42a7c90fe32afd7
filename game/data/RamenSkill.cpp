#include "game/data/RamenSkill.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {

void RamenSkill::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  rank_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  value1_ = columns.GetInt();
  value2_ = columns.GetInt();
  taste_ = columns.GetInt();
  toppingSkill_ = columns.GetInt();
  explain_ = columns.GetString();
  area_ = columns.GetDoubleArray();
}

void RamenSkill::NewGame() {
  new_ = Lib::YES;
  find_ = Lib::NO;
}

bool RamenSkill::Check(const std::array<int, PARAM_END>& params) const {
  for (int i = 0; i < area_.Length(); i++) {
    const int least = area_[i][0], most = area_[i][1];
    if (least == 0 && most == 0) continue;
    const int value = std::clamp(params.at(i), 0, 999);
    if (value < least || value > most) return false;
  }
  return true;
}

String RamenSkill::GetExplain() const {
  const String values = type_ == TYPE_DASH
                            ? JInteger::ToString(value1_ * 10)
                            : JInteger::ToString(value1_) + u'\t' + JInteger::ToString(value2_);
  return Language::LT(explain_, values);
}

}  // namespace brothwick::data
