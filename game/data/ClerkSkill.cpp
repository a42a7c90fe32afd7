/*
 * Loads a skill from its table row and words its explanation for a given level.
 */
#include "game/data/ClerkSkill.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void ClerkSkill::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  rare_ = columns.GetInt();
  effect_ = columns.GetInt();
  lvupAdd_ = columns.GetInt();
  explain_ = columns.GetString();
}

// The text is a template; the effect at this level fills its placeholder.
String ClerkSkill::GetExplain(int lv) const { return Language::LT(explain_, GetEffect(lv)); }

}  // namespace brothwick::data
