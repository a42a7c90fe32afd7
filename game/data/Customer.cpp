/*
 * Keeps what a guest is like and how they grow: level, wishes, loyalty, gifts and the discovery of
 * their favourite ramen. AddExp raises the level from total experience and has AdjustLv work out
 * the abilities anew from the table's values. AddRegularCount and AddLikeFound fill counters whose
 * limits come from the guest's region, so regionIndex_ must be valid before these are used. Once
 * the favourite is known, GetLikeRamenComment judges a ramen by it.
 */
#include "game/data/Customer.h"

#include "game/data/DataTables.h"
#include "game/data/NoodlesParams.h"
#include "game/data/Region.h"
#include "game/data/SoupParams.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {
namespace {

// Chances of the interests 0 to 2 for each kind of person: below level 11, 30, 99, and at the top.
constexpr std::array<std::array<std::array<int, 3>, 4>, 5> interestTable = {{
    {{{-1, 40, 60}, {-1, 70, 30}, {-1, 95, 5}, {5, 90, 5}}},
    {{{-1, 60, 40}, {3, 77, 20}, {10, 85, 5}, {20, 75, 5}}},
    {{{10, 80, 20}, {20, 70, 10}, {35, 62, 3}, {50, 47, 3}}},
    {{{20, 70, 10}, {40, 57, 3}, {60, 38, 2}, {80, 18, 2}}},
    {{{30, 67, 3}, {60, 38, 2}, {80, 19, 1}, {90, 9, 1}}},
}};

int GetInterestBand(int lv) {
  if (lv <= 10) return 0;
  if (lv < 30) return 1;
  return lv < Customer::LV_MAX ? 2 : 3;
}

}  // namespace

void Customer::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  look_.head = columns.GetInt();
  look_.body = columns.GetInt();
  look_.arm = columns.GetInt();
  age_ = static_cast<Age>(columns.GetInt());
  gender_ = static_cast<Gender>(columns.GetInt());
  interestLv_ = columns.GetInt();
  defParam_ = columns.GetIntArray();
  const Array<int> ramen = columns.GetIntArray();
  likeThick_ = ramen[0];
  likeShape_ = ramen[1];
  likeSoup_ = ramen[2];
  defRamenParam_ = columns.GetIntArray();
  comment_ = columns.GetString();
  regularEvent_ = columns.GetInt();
  for (const Array<int>& gift : columns.GetDoubleArray()) {
    gift_.AddElement({gift[0], gift[1] != 0});
  }
}

// Without what a level adds; that comes with the first one gained.
void Customer::NewGame() {
  new_ = Lib::YES;
  find_ = Lib::NO;
  lv_ = 1;
  exp_ = 0;
  // Eating speed and patience in the line are kept in hundredths, and so are the wishes for ramen
  // below; the budget is not. GetShowParam turns the first two back.
  param_ = {defParam_[PARAM_BUDGET], defParam_[PARAM_EAT_SPEED] * 100,
            defParam_[PARAM_LINE_LIMIT] * 100};
  for (int i = 0; i < PARAM_END; i++) ramenParam_[i] = defRamenParam_[i] * 100;
  auraValue_ = regularCount_ = likeFound_ = getGiftCount_ = 0;
  giftGet_.RemoveAllElements();
  // One flag for each gift, at the same index.
  for (int i = 0; i < gift_.Size(); i++) giftGet_.AddElement(Lib::NO);
}

// A save may hold fewer flags than the table has gifts; those added count as not yet given.
void Customer::Load(LoadArchive& archive) {
  SavedData::Load(archive);
  while (giftGet_.Size() < gift_.Size()) giftGet_.AddElement(Lib::NO);
}

const Region& Customer::GetRegion() const {
  return *DataTables::GetInstance().regionList_[regionIndex_];
}

// Experience is a running total here, and the level follows from it, so one large gain can skip
// levels. Gives the number of levels gained.
int Customer::AddExp(int exp, GameMode mode) {
  if (IsLvMax()) {
    lv_ = LV_MAX;
    exp_ = GetLvExp(LV_MAX);
    return 0;
  }
  exp_ += exp;
  const int gained = GetExpLv() - lv_;
  if (gained <= 0) return 0;
  lv_ += gained;
  AdjustLv(mode);
  return gained;
}

// Stops at LV_MAX, however much experience there is.
int Customer::GetExpLv() const {
  int lv = 1;
  while (lv < LV_MAX && exp_ >= GetLvExp(lv + 1)) lv++;
  return lv;
}

// People of later regions learn more slowly.
int64_t Customer::GetLvExp(int lv) const {
  // Level 2 takes 6 + 60 = 66 in the first region and 18 + 60 = 78 in the third.
  const int64_t square = int64_t{lv} * lv;
  return square * 150 / 100 * (regionIndex_ + 1) + square * 150 / 10;
}

int64_t Customer::GetNextExp() const { return IsLvMax() ? 0 : GetLvExp(lv_ + 1) - exp_; }

int Customer::GetNextExpRatio() const {
  // At the top there is no next level to measure against.
  if (IsLvMax()) return 100;
  return Lib::GetRatio(exp_ - GetLvExp(lv_), GetLvExp(lv_ + 1) - GetLvExp(lv_));
}

// Starts from the table's values and not from the present ones, so calling it again for the same
// level and mode changes nothing.
void Customer::AdjustLv(GameMode mode) {
  const int speed = defParam_[PARAM_EAT_SPEED];
  // 50 for each level and another 100 for every fifth: at level 10 that is 500 + 200 on top.
  param_[PARAM_BUDGET] = defParam_[PARAM_BUDGET] + lv_ * 50 + lv_ / 5 * 100;
  param_[PARAM_EAT_SPEED] = speed * 100 + speed * Lib::GetRatio(lv_, LV_MAX) * 2400 / 100;
  // Divided before scaling, so patience grows in whole steps, one for every four levels.
  param_[PARAM_LINE_LIMIT] = (defParam_[PARAM_LINE_LIMIT] + lv_ / 4) * 100;
  for (int i = 0; i < PARAM_END; i++) {
    const int wish = defRamenParam_[i] * 100;
    // A wish above zero grows by ten whole points a level. Zero or less stays as it is, so growth
    // never turns indifference or dislike into a wish.
    ramenParam_[i] = wish > 0 ? wish + lv_ * 1000 : wish;
    if (mode == GameMode::Hard) ramenParam_[i] = ramenParam_[i] * 150 / 100;
  }
}

int Customer::GetShowParam(int type) const {
  switch (type) {
    case PARAM_BUDGET: return param_[PARAM_BUDGET];
    case PARAM_EAT_SPEED:
    case PARAM_LINE_LIMIT: return param_[type] / 100;
    default: return 0;
  }
}

// The chances are no shares of a whole: whoever is drawn and misses is drawn again.
int Customer::GetInterestLv() const {
  const std::array<int, 3>& chances = interestTable.at(interestLv_)[GetInterestBand(lv_)];
  for (int tries = 0; tries < 1000; tries++) {
    const int interest = Lib::Random(3);
    const int drawn = Lib::Random(101);
    // A chance of -1 rules an interest out. With even draws, chances of 10, 80 and 20 come out as
    // 1 to 8 to 2, though they add up to 110.
    if (drawn < chances[interest]) return interest;
  }
  // A fallback after a thousand misses, so that the loop is sure to end.
  return 0;
}

// One point more for every five levels, up to 50.
int Customer::PassPoint() const { return std::min(GetRegion().passPoint_ + lv_ / 5, 50); }

// Visits first go towards becoming a regular, and any surplus at that moment is dropped. After
// that they count towards the next gift. Empty means that nothing is due.
std::optional<Customer::DueGift> Customer::AddRegularCount(int point) {
  const int visits = GetRegion().GetRegularCountMax();
  if (!IsRegular()) {
    regularCount_ = std::min(regularCount_ + point, visits);
    if (!IsRegular()) return {};
    return DueGift{0, true};
  }
  const int gift = GetGiftIndex();
  getGiftCount_ = gift == -1 ? 0 : getGiftCount_ + point;
  // Each gift takes longer than the one before: with a region's count of 10, the first comes once
  // the counter is above 20 and the second above 30.
  if (getGiftCount_ <= visits * (gift + 2)) return {};
  // The flag in giftGet_ is not set here, so the same gift can fall due again until that is done.
  getGiftCount_ = 0;
  return DueGift{gift, false};
}

bool Customer::IsRegular() const { return regularCount_ >= GetRegion().GetRegularCountMax(); }

int Customer::GetRegularRatio() const {
  return Lib::GetRatio(regularCount_, GetRegion().GetRegularCountMax());
}

// The first gift not yet given, or -1 when none is left.
int Customer::GetGiftIndex() const { return giftGet_.IndexOf(Lib::NO); }

int Customer::GetGiftRatio() const {
  const int gift = GetGiftIndex();
  if (gift == -1) return 100;
  return Lib::GetRatio(getGiftCount_, GetRegion().GetRegularCountMax() * (gift + 2));
}

// True just for the addition that completes the discovery, and false for later ones, so it can
// announce the moment once.
bool Customer::AddLikeFound(int add) {
  if (IsLikeFound()) return false;
  likeFound_ = std::min(likeFound_ + add, GetRegion().likeFoundValueMax_);
  return IsLikeFound();
}

bool Customer::IsLikeFound() const { return likeFound_ >= GetRegion().likeFoundValueMax_; }

int Customer::GetLikeFoundRatio() const {
  return Lib::GetRatio(likeFound_, GetRegion().likeFoundValueMax_);
}

String Customer::GetLikeNoodlesStr() const {
  return StringUtil::Trim(GetShapeStr(likeThick_, likeShape_));
}

// Works by elimination, from no match at all to a full one. Whatever is not passed in counts as no
// match, and a missing rating as not good enough.
Customer::LikeComment Customer::GetLikeRamenComment(std::optional<NoodlesParams> noodles,
                                                    std::optional<int> soupType,
                                                    std::optional<int> rating,
                                                    Occasion occasion) const {
  constexpr int kGoodInRally = 30;
  const bool isRally = occasion == Occasion::Rally;
  // A rally lets guests speak before their taste is known; elsewhere the result stays empty until
  // then.
  if (!isRally && !IsLikeFound()) return {};

  const bool isSoup = soupType && IsLikeSoup(*soupType);
  const int matches =
      noodles ? (noodles->thickType == likeThick_) + (noodles->shapeType == likeShape_) : 0;
  if (!isSoup && matches == 0) return {LikeComment::UNHAPPY, u"うーん…"};
  // A rally asks for a fixed 30, whatever the guest's level and region.
  const bool isGood = rating && *rating >= (isRally ? kGoodInRally : PassPoint());
  if (!isGood) return {LikeComment::UNHAPPY, u"好きだけど…"};
  // Without the soup at least one noodle property matches here, since no match at all has returned
  // above.
  if (!isSoup) return {LikeComment::SO_SO, matches == 1 ? u"良い麺ですね" : u"この麺好きです"};
  if (matches == 0) return {LikeComment::SO_SO, u"好きなｽｰﾌﾟです"};
  if (matches == 1) return {LikeComment::HAPPY, u"好きな組合せ"};
  return {LikeComment::DELIGHTED, u"これ大好き!!"};
}

}  // namespace brothwick::data
