/*
 * Lets each enabled guest of the player's region taste a ramen and gathers a Taster for each. The
 * ramen is rated once, then a guest's score settles his comment, delight and face, and goes in as
 * his experience. Guests and the player's list of shows change on the way, so a second call counts
 * again.
 */
#include "game/player/cooking/Tasting.h"

#include "framework/text/Language.h"
#include "game/company/recipes/RamenRating.h"
#include "game/data/DataTables.h"
#include "game/data/RankWords.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::Customer;

constexpr int kGood = 60, kExcellent = 80;  // scores
constexpr int kExcellentRank = 6;           // S, of the ramen itself

// Level 3 with 45 per cent of the way done gives 345. The cap at 99 keeps a full bar from passing
// for the next level.
int GetLevel(const Customer& guest) {
  return 100 * guest.GetLv() + (guest.IsLvMax() ? 0 : std::min(guest.GetNextExpRatio(), 99));
}

// Only what is nearly good enough is called so.
String GetDisappointment(bool isNear) {
  constexpr StringView kWords[] = {u"もう一味", u"まだまだ", u"うーん…",  u"がっかり",  u"頑張れ",
                                   u"・・・",   u"次に期待", u"惜しい味", u"もうちょい"};
  // Nine words less two leave the indexes 0 to 6 for a score that is far off.
  constexpr int kCount = std::size(kWords), kNearWords = 2;  // the last ones
  return Language::LT(kWords[Lib::Random(isNear ? kCount : kCount - kNearWords)]);
}

// About any of its values, as long as it pleases him at all.
String GetComment(const RamenRecipe& ramen, int score, int wanted) {
  constexpr int kNear = 80;  // per cent
  // With 50 wanted, 40 is near (4000 against 4000) and 39 is not.
  if (score < wanted) return GetDisappointment(100 * score >= kNear * wanted);
  const auto param = static_cast<RamenParam>(Lib::Random(PARAM_END));
  const int rank = RamenRecipe::GetParamRank(ramen.GetParam(param, Rivals::Ignored));
  const Vector<String> words = DataTables::GetInstance().eatCommentList_[param]->GetWords(rank);
  return words.IsEmpty() ? String() : words[Lib::Random(words.Size())];
}

// The pass point decides first, whatever the score. A guest who is content with 50 looks normal at
// 55, since a smile takes 60.
Customer::Head GetFace(int score, bool pleases, bool isDelighted) {
  if (!pleases) return Customer::HEAD_SLEEP;
  if (isDelighted) return Customer::HEAD_WOW;
  return score < kGood ? Customer::HEAD_NORMAL : Customer::HEAD_SMILE;
}

}  // namespace

Vector<Taster> TasteRamen(const RamenRecipe& ramen) {
  Player& player = Player::GetInstance();
  const RatedRamen rated(ramen);
  const bool isExcellent = ramen.GetTotalParamRank() >= kExcellentRank;
  Vector<Taster> tasters;
  for (const Ptr<Customer> guest : player.GetRegion().GetEnableCustomer()) {
    // The level has to be read before AddExp below, or before and after would be the same.
    Taster taster{.guest = guest, .score = rated.Rate(*guest), .before = GetLevel(*guest)};
    const bool pleases = taster.score >= guest->PassPoint();
    taster.comment = GetComment(ramen, taster.score, guest->PassPoint());
    taster.isDelighted = pleases && isExcellent && taster.score >= kExcellent;
    taster.face = GetFace(taster.score, pleases, taster.isDelighted);
    guest->AddExp(taster.score, player.GetMode());
    taster.after = GetLevel(*guest);
    const auto gift = guest->AddRegularCount(rated.GetLikeRamenScore(*guest) * 10);
    if (gift) {
      player.shows_.AddGuestGift(*guest, gift->index,
                                 gift->isForRegular ? ramen.GetName() : String());
    }
    tasters.AddElement(taster);
  }
  return tasters;
}

}  // namespace brothwick
