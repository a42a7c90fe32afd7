#include "game/player/cooking/SoupPot.h"

#include <algorithm>

#include "game/data/DataTables.h"
#include "game/data/SoupAffinity.h"
#include "game/drawing/FixFloat.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

// What is gained from a value by pairs that raise it by so much together.
int GetGain(int value, int64_t ratio) {
  return Truncate(static_cast<float>(value) * FixFloat::ToFloat(ratio));
}

// All that a material gives. The ratios of its pairs add up before a value grows by them, and each
// pair is credited with what it adds to those before it.
SoupParams RaiseByPairs(SoupPot::Account& account) {
  SoupParams raised = account.own;
  int64_t ratio = 0;
  for (SoupPot::Pair& pair : account.pairs) {
    const int64_t sum = FixFloat::Add(ratio, pair.affinity->addRatio_);
    for (int i = 0; i < SOUP_PARAM_END; i++) {
      pair.gain[i] = GetGain(account.own[i], sum) - GetGain(account.own[i], ratio);
      raised[i] += pair.gain[i];
    }
    ratio = sum;
  }
  return raised;
}

// The last pair brings half of it, the one before it a quarter of the rest, and so on; what nobody
// has taken comes with the last, too.
Vector<SoupParams> ShareAmongPairs(SoupParams left, int pairs) {
  constexpr std::array kPercents = {50, 25, 12, 6, 3, 1};
  Vector<SoupParams> shares;
  shares.SetSize(pairs);
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    int pair = pairs;
    for (const int percent : kPercents) {
      if (pair == 0) break;
      const int share = left[i] * percent / 100;
      shares[--pair][i] = share;
      left[i] -= share;
    }
    shares.LastElement()[i] += left[i];
  }
  return shares;
}

}  // namespace

bool SoupPot::Add(Material& material) {
  Run();  // one at a time
  if (IsFull() || material.GetNum() < 1) return false;
  material.Cook();
  materials_.AddElement(&material);
  boilTypes_.AddElement(Material::BOIL_KEEPS);
  accounts_.AddElement({});
  boiled_ = {};
  shares_.RemoveAllElements();
  stage_ = Stage::Meets;
  return true;
}

void SoupPot::Run() {
  while (IsBusy()) Step();
}

void SoupPot::Step() {
  Fly();
  switch (stage_) {
    case Stage::Rests: return;
    case Stage::Meets:
      Meet();
      if (stage_ == Stage::Pairs) return;
      [[fallthrough]];
    case Stage::Gives:
      if (pieces_.IsEmpty()) StartBoiling();
      return;
    case Stage::Pairs:
      if (StepPairs()) StartBoiling();
      return;
    case Stage::Boils:
      if (StepBoiling()) Discover();
      return;
  }
}

// The last ones take off and land first.
void SoupPot::Fly() {
  landed_.RemoveAllElements();
  for (int i = pieces_.Size() - 1; i >= 0; i--) {
    Piece& piece = pieces_[i];
    if (piece.delay > 0) {
      piece.delay--;
    } else if (++piece.frame > flightLength_) {
      soup_->AddParam(piece.param, piece.amount);
      landed_.AddElement(piece);
      pieces_.RemoveElementAt(i);
    }
  }
}

// What a material gives, and its pairs. A partner that is there twice makes two.
SoupPot::Account SoupPot::FindPairs(const Material& material) const {
  Account account;
  for (int i = 0; i < SOUP_PARAM_END; i++) account.own[i] = material.GetParam(i);
  for (int place = 0; place < materials_.Size(); place++) {
    for (const auto& affinity : DataTables::GetInstance().soupAffinityList_) {
      if (affinity->CheckAffinity(material, *materials_[place])) {
        account.pairs.AddElement({affinity.get(), place});
      }
    }
  }
  return account;
}

void SoupPot::Meet() {
  const Material& material = *materials_.LastElement();
  soup_->AddColor(material);
  Account& account = accounts_.LastElement();
  account = FindPairs(material);
  if (account.pairs.IsEmpty()) {
    pieces_ = Split(account.own, materials_.Size() - 1);
    stage_ = Stage::Gives;
  } else {
    shares_ = ShareAmongPairs(RaiseByPairs(account), account.pairs.Size());
    pair_ = bannerFrame_ = 0;
    stage_ = Stage::Pairs;
  }
}

SoupParams SoupPot::Foresee(const Material& material) const {
  Account account = FindPairs(material);
  for (int i = account.pairs.Size() - 1; i >= 0; i--) {
    const Material& partner = *materials_[account.pairs[i].partner];
    if (material.combo_[partner.id_] != Material::COMBO_OK) account.pairs.RemoveElementAt(i);
  }
  return RaiseByPairs(account);
}

// The next pair doesn't wait for all that a generous one gives. True when the last one has given
// everything.
bool SoupPot::StepPairs() {
  if (pair_ == shares_.Size()) return pieces_.IsEmpty();
  if (bannerFrame_ <= bannerLength_) {
    if (++bannerFrame_ <= bannerLength_) return false;
    const Vector<Piece> pieces = Split(shares_[pair_], materials_.Size() - 1);
    for (const Piece& piece : pieces) pieces_.AddElement(piece);
    wait_ = 2 * pieces.Size() - bannerLength_;
  } else if (--wait_ <= 0 || pieces_.IsEmpty()) {
    if (++pair_ < shares_.Size()) bannerFrame_ = 0;
  }
  return false;
}

// Each material gives something again, or takes some of it back, depending on how many have been
// added after it.
void SoupPot::StartBoiling() {
  const int last = materials_.Size() - 1;
  boils_.RemoveAllElements();
  boilFrame_ = 0;
  for (int place = 0; place <= last; place++) {
    const Material& material = *materials_[place];
    SoupParams values;
    for (int i = 0; i < SOUP_PARAM_END; i++) {
      values[i] = material.GetBoilParam(i, last - place);
      accounts_[place].boiled[i] += values[i];
      boiled_[i] += values[i];
    }
    const Vector<Piece> pieces = Split(values, place);
    if (pieces.IsEmpty()) continue;
    boilTypes_[place] = material.GetBoilType(last - place);
    boils_.AddElement({place, pieces});
  }
  stage_ = Stage::Boils;
}

Vector<int> SoupPot::SumUpBoiling(const Vector<Ptr<const Material>>& pot) {
  Vector<int> sums;
  for (int place = 0; place < pot.Size(); place++) {
    int sum = 0;
    for (int time = 0; time < pot.Size() - place; time++) {
      for (int i = 0; i < SOUP_PARAM_END; i++) sum += pot[place]->GetBoilParam(i, time);
    }
    sums.AddElement(sum);
  }
  return sums;
}

bool SoupPot::StepBoiling() {
  constexpr int kRelease = 15;
  if (!boils_.IsEmpty() && ++boilFrame_ == kRelease) {
    for (int i = boils_.Size() - 1; i >= 0; i--) {
      for (const Piece& piece : boils_[i].pieces) pieces_.AddElement(piece);
    }
  }
  if (boilFrame_ >= kBoilFrames) boils_.RemoveAllElements();
  return boils_.IsEmpty() && pieces_.IsEmpty();
}

// Whether two materials make a pair is remembered from the first time on. One that has met two of
// the same kind at once has found out twice.
void SoupPot::Discover() {
  const auto& table = DataTables::GetInstance().soupMaterialList_;
  const Material& material = *materials_.LastElement();
  Account& account = accounts_.LastElement();
  for (int place = 0; place < materials_.Size(); place++) {
    const int partner = materials_[place]->id_;
    if (partner == material.id_ || material.combo_[partner] != Material::COMBO_NO) continue;
    const bool isPair = std::ranges::any_of(
        account.pairs, [place](const Pair& pair) { return pair.partner == place; });
    account.discoveries.AddElement({place, isPair});
  }
  for (const auto& [place, isPair] : account.discoveries) {
    const int partner = materials_[place]->id_;
    const Material::Combo mark = isPair ? Material::COMBO_OK : Material::COMBO_CHECK;
    table[material.id_]->combo_[partner] = table[partner]->combo_[material.id_] = mark;
    if (isPair) Player::GetInstance().AddResearchPoint(kPairPoints);
  }
  stage_ = Stage::Rests;
}

// The pieces of one value fly together, the values in any order.
Vector<SoupPot::Piece> SoupPot::Split(const SoupParams& values, int place) {
  const Vector<int> delays = Lib::GetRandTable(SOUP_PARAM_END);
  Vector<Piece> pieces;
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    for (const int amount : Lib::SplitAmount(values[i])) {
      pieces.AddElement({.param = static_cast<SoupParam>(i),
                         .amount = amount,
                         .place = place,
                         .delay = std::max(delays[i], 1)});
    }
  }
  return pieces;
}

Ref<SoupRecipe> SoupPot::Complete() {
  Run();
  Player& player = Player::GetInstance();
  soup_->materials_.RemoveAllElements();
  for (int place = 0; place < capacity_; place++) {
    soup_->materials_.AddElement(place < materials_.Size() ? materials_[place]->id_ : -1);
  }
  player.count_[COUNT_CREATE_SOUP]++;
  soup_->DecideName();
  player.AddSoupRecipeLog(*soup_);
  player.soupRecipe_.AddElement(soup_);
  return soup_;
}

}  // namespace brothwick
