#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/DataTables.h"
#include "game/data/RankWords.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

Vector<String> GetWords(RamenParam param, int rank) {
  const auto& words = DataTables::GetInstance().ramenNameList_;
  return words.HasIndex(param) ? words[param]->GetWords(rank) : Vector<String>();
}

}  // namespace

// Two of its parameters say what it is like, the strongest most often.
void RamenRecipe::DecideName() {
  std::array params = {PARAM_DEPTH, PARAM_FLAVOR, PARAM_VOLUME, PARAM_CHARISMA};
  std::array chances = {60, 45, 30, 15};
  Lib::ExchangeSort(params, [this](RamenParam a, RamenParam b) { return param_[a] > param_[b]; });
  name_.clear();
  nameWords_.RemoveAllElements();
  for (int n = 0; n < 2; n++) {
    const int place = *Lib::RandomChoice(chances);
    const RamenParam param = params[place];
    const int rank = GetParamRank(param_[param]);
    nameWords_.AddElement({param, rank, Lib::Random(GetWords(param, rank).Size())});
    chances[place] = 0;
  }
}

// The soup says what it is. Another language may have fewer words, and a damaged game any number.
String RamenRecipe::GetName() const {
  if (!name_.empty()) return name_;
  if (nameWords_.IsEmpty()) return Language::LT(u"ラーメン");
  String parts;
  for (const auto& [param, rank, place] : nameWords_) {
    const Vector<String> words = GetWords(param, rank);
    if (!words.IsEmpty()) parts += words[std::max(place, 0) % words.Size()];
    parts += u'\t';
  }
  return Language::LT(u"<0><1><2>ﾗｰﾒﾝ", parts + soup_.GetFeatureName());
}

}  // namespace brothwick
