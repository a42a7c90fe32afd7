/*
 * Adds up what the formulas of one row give for a ramen parameter and turns the sums into the
 * gains of a bowl. DataLoad has to fill calc_ first, one list of formulas from each column after
 * the id.
 */
#include "game/data/RamenCalc.h"

#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {

void RamenCalc::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  for (Vector<RamenFormula>& formulas : calc_) {
    for (const String& script : columns.GetStringArray()) {
      formulas.AddElement(RamenFormula(script));
    }
  }
}

int RamenCalc::GetSum(RamenParam param, NoodlesType type, const SoupParams& soup,
                      const NoodlesParams& noodles) const {
  int sum = 0;
  // NOODLES_FORM is 3 and covers lists 3 and 4. The other types read only the list of their own
  // number.
  for (int list = type; list <= (type == NOODLES_FORM ? type + 1 : type); list++) {
    for (const RamenFormula& formula : calc_.at(list))
      sum += formula.Analysis(param, soup, noodles);
  }
  return sum;
}

Vector<RamenCalc::Gain> RamenCalc::GetParam(NoodlesType type, const SoupParams& soup,
                                            const NoodlesParams& noodles) const {
  Vector<Gain> gains;
  for (const RamenParam param : {PARAM_DEPTH, PARAM_FLAVOR, PARAM_VOLUME, PARAM_CHARISMA}) {
    // GetSum is the same for the same bowl; the spread of 90 to 110 comes in only here.
    const int amount = Lib::GetRatioValue(GetSum(param, type, soup, noodles), 90, 110);
    if (amount > 0) gains.AddElement({param, amount});
  }
  return gains;
}

}  // namespace brothwick::data
