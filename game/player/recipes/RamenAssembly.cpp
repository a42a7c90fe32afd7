/*
 * Makes one ramen out of noodles and soup and books the effects with the player straight away. The
 * constructor pays and uses up the ingredients; the strikes, the bonus and most last touches then
 * go through Add, which raises the ramen's values and hands out experience and research points.
 * Complete names the result and enters it in the counters and the log. The order matters, because
 * the bonus and the last touch are worked out from values that earlier steps have already raised.
 */
#include "game/player/recipes/RamenAssembly.h"

#include "game/data/ClerkModel.h"
#include "game/data/Compati.h"
#include "game/data/DataTables.h"
#include "game/data/FinishSkill.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::FinishSkill;

constexpr int kNewMatchPoints = 5;

// Only a packet that is out of stock costs something. With one or more in stock, or with a null
// packet, the price is 0.
int GetPacketPrice(Ptr<const data::InstantGoods> packet) {
  return packet && packet->GetNum() < 1 ? packet->ShopPrice() : 0;
}

// A packet from the stock, or else what the company has made itself.
template <class Packet, class Recipe>
void UseUp(const data::Table<Packet>& packets, Vector<Ref<Recipe>>& book, const Ref<Recipe>& used) {
  // A recipe of the company's own leaves the book. A packet with none in stock was paid for by the
  // constructor, so there is nothing to take off and the count can't drop below zero here.
  if (used->IsOriginal()) {
    book.RemoveElement(used);
  } else if (Packet& packet = *packets[used->modelID_]; packet.GetNum() > 0) {
    packet.Add(-1);
  }
}

// The value of which a last touch takes a share. Other touches add points.
int GetBaseValue(const RamenRecipe& ramen, FinishSkill::Type type) {
  switch (type) {
    case FinishSkill::TYPE_VOLUME_DOWN: return ramen.GetParam(PARAM_VOLUME);
    case FinishSkill::TYPE_SALE_PRICE_UP:
    case FinishSkill::TYPE_SALE_PRICE_DOWN: return ramen.GetSalePrice();
    case FinishSkill::TYPE_COST_PRICE_DOWN: return ramen.GetCostPrice();
    default: return 0;
  }
}

}  // namespace

int64_t RamenAssembly::GetCost(const NoodlesRecipe& noodles, const SoupRecipe& soup) {
  return GetPacketPrice(noodles.GetModel()) + GetPacketPrice(soup.GetModel());
}

RamenAssembly::RamenAssembly(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup)
    : ramen_(MakeRef<RamenRecipe>(*noodles, *soup)) {
  const DataTables& tables = DataTables::GetInstance();
  Player& player = Player::GetInstance();
  // Paying has to come before UseUp: taking the last packet lowers its count to 0, and GetCost
  // would then charge for a packet that was in stock.
  player.AddMoney(MONEY_TYPE_OTHER, -GetCost(*noodles, *soup));
  if (player.AddCompati(noodles->params_, soup->GetFeatureIndex())) {
    player.AddResearchPoint(kNewMatchPoints);
  }
  UseUp(tables.instandNoodlesList_, player.noodlesRecipes_, noodles);
  UseUp(tables.instantSoupList_, player.soupRecipe_, soup);
}

// The company learns from every fifth point, and wins a soul point for each rank that what a value
// has gained here would be worth by itself.
Vector<RamenAssembly::Gain> RamenAssembly::Add(Vector<Gain> gains) {
  int sum = 0;
  for (const auto& [param, amount] : gains) {
    ramen_->AddParam(param, amount);
    sum += amount;
    // The rank is taken before and after the gain, and the difference is paid out, so a rank
    // already rewarded isn't paid again. Losses count as 0 in gained_, though they do lower the
    // ramen's value above.
    const int rank = RamenRecipe::GetParamRank(gained_[param]);
    gained_[param] += std::max(amount, 0);
    Player::GetInstance().AddResearchPoint(RamenRecipe::GetParamRank(gained_[param]) - rank);
  }
  // Losses are set against gains within one call, and the rest of the division is dropped: +12 and
  // -4 make 8, which gives 1. Two calls with 4 points each give 0.
  exp_ += std::max(sum, 0) / 5;
  return gains;
}

Vector<RamenAssembly::Gain> RamenAssembly::Strike(SoupParam soup,
                                                  data::RamenCalc::NoodlesType noodles) {
  const data::RamenCalc& row = *DataTables::GetInstance().ramenCalcList_[soup];
  return Add(row.GetParam(noodles, ramen_->soup_.param_, ramen_->noodles_.params_));
}

// The better they go together, the more values it raises, and the higher.
Vector<RamenAssembly::Gain> RamenAssembly::AddCompatiBonus() {
  constexpr int kMost = 200, kLeast = 2;
  const int match =
      data::Compati::GetCompati(ramen_->noodles_.params_, ramen_->soup_.GetFeatureIndex());
  const Vector<int> order = Lib::GetRandTable(PARAM_END);
  Vector<Gain> gains;
  // The first match + 1 entries of the shuffled table are raised, so no value is picked twice, and
  // even a match of 0 raises one.
  for (int i = 0; i <= match; i++) {
    const auto param = static_cast<RamenParam>(order[i]);
    const int percent = (match + 1) * 5;
    // A match of 2 raises three values by 15 per cent: a value of 400 gives a base of 60. The
    // limit of 200 holds for the base, before it is varied; the least gain of 2 is applied
    // afterwards.
    const int base = std::min(ramen_->GetParam(param, Rivals::Ignored) * percent / 100, kMost);
    gains.AddElement({param, std::max(Lib::GetRatioValue(base, 80, 120), kLeast)});
  }
  return Add(std::move(gains));
}

Vector<RamenAssembly::Gain> RamenAssembly::Finish(const Clerk& clerk) {
  // A friend's clerk gives no last touch.
  if (clerk.IsFriendData()) return {};
  const auto& models = DataTables::GetInstance().clerkList_;
  const FinishSkill& skill = models[clerk.modelID_]->GetFinishSkill();
  ClerkParams params{};
  for (int i = 0; i < CLERK_PARAM_END; i++) params[i] = clerk.GetParam(static_cast<ClerkParam>(i));
  const int value = skill.GetValue(GetBaseValue(*ramen_, skill.type_), params);
  switch (skill.type_) {
    case FinishSkill::TYPE_DEPTH_UP: return Add({{PARAM_DEPTH, value}});
    case FinishSkill::TYPE_FLAVOR: return Add({{PARAM_FLAVOR, value}});
    case FinishSkill::TYPE_VOLUME_UP: return Add({{PARAM_VOLUME, value}});
    case FinishSkill::TYPE_VOLUME_DOWN: return Add({{PARAM_VOLUME, -value}});
    case FinishSkill::TYPE_CHARISMA: return Add({{PARAM_CHARISMA, value}});
    // These effects are stored with the ramen instead of being added to a value, so they bring
    // neither experience nor research points.
    default: ramen_->finishEffect_.at(skill.type_) = value; return {};
  }
}

void RamenAssembly::Run(Ptr<const Clerk> clerk) {
  // NOODLES_FORM is the last noodle property, so the inner loop includes it.
  for (int soup = 0; soup < SOUP_PARAM_END; soup++) {
    for (int noodles = 0; noodles <= data::RamenCalc::NOODLES_FORM; noodles++) {
      Strike(static_cast<SoupParam>(soup), data::RamenCalc::NoodlesType{noodles});
    }
  }
  AddCompatiBonus();
  if (clerk) Finish(*clerk);
}

// To be called once per ramen, since each call raises the counter and adds a log entry. The name
// is decided first, so that the log gets the ramen with it.
Ref<RamenRecipe> RamenAssembly::Complete() {
  Player& player = Player::GetInstance();
  ramen_->DecideName();
  ramen_->UpdateNewRecord();
  player.count_[COUNT_CREATE_RAMEN]++;
  player.AddRamenRecipeLog(*ramen_);
  return ramen_;
}

}  // namespace brothwick
