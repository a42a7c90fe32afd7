/*
 * Builds a ramen from noodles and a soup and books each effect on the company as it happens. The
 * constructor pays and uses up the ingredients; Strike and AddMatchBonus work out gains and pass
 * them to Add, which changes the ramen and credits points and experience. Complete puts the ramen
 * into the book and the log, and has to come before Finish, because Settle writes to the log entry
 * that Complete has fetched. Mix runs all steps up to Complete, so it takes the place of calling
 * them singly.
 */
#include "game/player/cooking/RamenAssembly.h"

#include "game/data/ClerkModel.h"
#include "game/data/Compati.h"
#include "game/data/DataTables.h"
#include "game/data/FinishSkill.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

using data::FinishSkill;

int GetPacketPrice(Ptr<const data::InstantGoods> packet) {
  return packet && packet->GetNum() < 1 ? packet->ShopPrice() : 0;
}

// A packet from the stock, or else what the company has made itself.
template <class Recipe>
void UseUp(Vector<Ref<Recipe>>& book, const Ref<Recipe>& used) {
  // A packet that has run out meets neither branch: the constructor has just paid for it, and it
  // never entered the stock.
  const auto packet = used->GetModel();
  if (!packet) {
    book.RemoveElement(used);
  } else if (packet->GetNum() > 0) {
    packet->Cook();
  }
}

ClerkParams GetParams(const Clerk& clerk) {
  ClerkParams params{};
  for (int i = 0; i < CLERK_PARAM_END; i++) params[i] = clerk.GetParam(static_cast<ClerkParam>(i));
  return params;
}

}  // namespace

int64_t RamenAssembly::GetCost(const NoodlesRecipe& noodles, const SoupRecipe& soup) {
  return GetPacketPrice(noodles.GetModel()) + GetPacketPrice(soup.GetModel());
}

RamenAssembly::RamenAssembly(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup)
    : ramen_(MakeRef<RamenRecipe>(*noodles, *soup)),
      oldRecords_(Player::GetInstance().newRecordParam_.ramen) {
  Player& player = Player::GetInstance();
  // The price depends on the stock, so it is taken before UseUp: afterwards the last packet would
  // count as run out and be charged.
  player.AddMoney(MONEY_TYPE_OTHER, -GetCost(*noodles, *soup));
  if (player.AddCompati(noodles->params_, soup->GetFeatureIndex())) {
    player.AddResearchPoint(kNewMatchPoints);
  }
  UseUp(player.noodlesRecipes_, noodles);
  UseUp(player.soupRecipe_, soup);
}

RamenAssembly::Mixture RamenAssembly::Mix() {
  Mixture mixture;
  for (int soup = 0; soup < SOUP_PARAM_END; soup++) {
    for (int noodles = 0; noodles <= data::RamenCalc::NOODLES_FORM; noodles++) {
      mixture.strikes[soup][noodles] =
          Strike(static_cast<SoupParam>(soup), static_cast<NoodlesType>(noodles));
    }
  }
  mixture.bonus = AddMatchBonus();
  Complete();
  return mixture;
}

// The company learns from every fifth point, and wins a soul point for each rank that what a value
// has gained here would be worth by itself.
Vector<RamenAssembly::Gain> RamenAssembly::Add(Vector<Gain> gains) {
  Player& player = Player::GetInstance();
  int sum = 0;
  for (const auto& [param, amount] : gains) {
    ramen_->AddParam(param, amount);
    sum += amount;
    const int rank = RamenRecipe::GetParamRank(gained_[param]);
    // A loss leaves this total as it is, so the rank difference is 0 and no soul points are taken
    // back.
    gained_[param] += std::max(amount, 0);
    player.AddResearchPoint(RamenRecipe::GetParamRank(gained_[param]) - rank);
  }
  // Gains of 7 and 6 make 13 and bring 2. The remainder is dropped with each call, so two calls
  // with 4 each bring nothing.
  exp_ += GetExpOf(sum);
  player.AddManagementExp(GetExpOf(sum));
  return gains;
}

Vector<RamenAssembly::Gain> RamenAssembly::Strike(SoupParam soup, NoodlesType noodles) {
  const data::RamenCalc& row = *DataTables::GetInstance().ramenCalcList_[soup];
  return Add(row.GetParam(noodles, ramen_->soup_.param_, ramen_->noodles_.params_));
}

// The better they go together, the more values it raises, and the higher.
Vector<RamenAssembly::Gain> RamenAssembly::AddMatchBonus() {
  constexpr int kMost = 200, kLeast = 2;
  const int match =
      data::Compati::GetCompati(ramen_->noodles_.params_, ramen_->soup_.GetFeatureIndex());
  const Vector<int> order = Lib::GetRandTable(PARAM_END);
  Vector<Gain> gains;
  for (int i = 0; i <= match; i++) {
    const auto param = static_cast<RamenParam>(order[i]);
    const int percent = (match + 1) * 5;
    // A match of 2 raises three values by about 15 percent each: 400 gives a base of 60. The cap
    // comes before the random spread, so a gain can end up above 200.
    const int base = std::min(ramen_->GetParam(param, Rivals::Ignored) * percent / 100, kMost);
    gains.AddElement({param, std::max(Lib::GetRatioValue(base, 80, 120), kLeast)});
  }
  return Add(std::move(gains));
}

void RamenAssembly::Complete() {
  Player& player = Player::GetInstance();
  player.count_[COUNT_CREATE_RAMEN]++;
  player.ramenRecipe_.AddElement(ramen_);
  player.AddRamenRecipeLog(*ramen_);
  logged_ = player.logRamenRecipe_.LastElement();
  Settle();
}

// One that no other ramen has, as far as there are words.
void RamenAssembly::DecideName() {
  constexpr int kTries = 30;
  const Player& player = Player::GetInstance();
  const auto isTaken = [this](const Ref<RamenRecipe>& other) {
    // The log holds a copy of this very ramen, whose name must not count as taken.
    return other != ramen_ && other != logged_ && other->GetName() == ramen_->GetName();
  };
  for (int i = 0; i < kTries; i++) {
    ramen_->DecideName();
    if (std::ranges::none_of(player.ramenRecipe_, isTaken) &&
        std::ranges::none_of(player.logRamenRecipe_, isTaken))
      return;
  }
}

// A last touch can also take something off, which was no record then.
void RamenAssembly::Settle() {
  // Starts again from the records before this ramen: with an old one of 300, a value that reached
  // 320 and was lowered to 290 must not leave 320 behind.
  Player::GetInstance().newRecordParam_.ramen = oldRecords_;
  DecideName();
  ramen_->UpdateNewRecord();
  *logged_ = ramen_->GetCopy();
}

Vector<RamenAssembly::Gain> RamenAssembly::Finish(const Clerk& clerk) {
  const FinishSkill& skill = clerk.GetModel().GetFinishSkill();
  const int value = skill.GetValue(ramen_->GetItemParam(skill.GetItemParam()), GetParams(clerk));
  Vector<Gain> gains;
  if (const auto param = skill.GetRamenParam()) {
    gains = Add({{*param, skill.IsLowering() ? -value : value}});
  } else {
    ramen_->finishEffect_.at(skill.type_) = value;
  }
  Settle();
  return gains;
}

int RamenAssembly::GetExpectedTouch(const RamenRecipe& ramen, const Clerk& clerk) {
  const FinishSkill& skill = clerk.GetModel().GetFinishSkill();
  const float value =
      skill.GetAverageValue(ramen.GetItemParam(skill.GetItemParam()), GetParams(clerk));
  // The floor is applied before the sign, so a lowering skill is expected to take off at least
  // kLeastValue.
  const int expected = std::max(Truncate(value), FinishSkill::kLeastValue);
  return skill.IsLowering() ? -expected : expected;
}

}  // namespace brothwick
