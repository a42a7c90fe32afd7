/*
 * Fills a ramen skill from its table row, column by column in the order of the table, resets what
 * the player knows of it and puts its values into its explanation.
 */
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
}

void RamenSkill::NewGame() {
  new_ = Lib::YES;
  find_ = Lib::NO;
}

String RamenSkill::GetExplain() const {
  // TYPE_DASH shows a single number, ten times value1_, so 3 reads as 30. The other types hand
  // over both values with a tab between them.
  const String values = type_ == TYPE_DASH
                            ? JInteger::ToString(value1_ * 10)
                            : JInteger::ToString(value1_) + u'\t' + JInteger::ToString(value2_);
  return Language::LT(explain_, values);
}

}  // namespace brothwick::data
