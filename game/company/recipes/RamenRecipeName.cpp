#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/DataTables.h"
#include "game/data/RankWords.h"
#include "game/drawing/LibMath.h"

namespace brothwick {

// Two of its parameters say what it is like, the strongest most often, and the soup what it is.
void RamenRecipe::DecideName() {
  const String gap = Language::Japanese() ? u"" : u" ";
  std::array params = {PARAM_DEPTH, PARAM_FLAVOR, PARAM_VOLUME, PARAM_CHARISMA};
  std::array chances = {60, 45, 30, 15};
  Lib::ExchangeSort(params, [this](RamenParam a, RamenParam b) { return param_[a] > param_[b]; });
  name_.clear();
  for (int n = 0; n < 2; n++) {
    const int place = *Lib::RandomChoice(chances);
    const RamenParam param = params[place];
    const Vector<String> words =
        DataTables::GetInstance().ramenNameList_[param]->GetWords(GetParamRank(param_[param]));
    name_ += words[Lib::Random(words.Size())] + gap;
    chances[place] = 0;
  }
  name_ += soup_.GetFeatureName() + gap + Language::LT(u"ﾗｰﾒﾝ");
}

}  // namespace brothwick
