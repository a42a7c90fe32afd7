/*
 * Lets guests taste bowls whose parameters all share one value, and compares each answer with the
 * guest it came from. One test follows comments, faces and experience for a bad bowl and a very
 * good one, the other gathers the comments on a bad bowl over many rounds.
 */
#include <set>

#include "game/company/recipes/RamenRecipe.h"
#include "game/player/cooking/Tasting.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

class TastingTest : public WindowTest {
 protected:
  static RamenRecipe MakeRamen(int value) {
    RamenRecipe ramen({.modelID_ = 0}, {.modelID_ = 0});
    ramen.param_.fill(value);
    return ramen;
  }
};

TEST_F(TastingTest, EveryGuestWhoIsKnownSaysWhatHeThinksAndLearnsFromIt) {
  const auto guests = Player::GetInstance().GetRegion().GetEnableCustomer();
  const struct {
    int value;
    bool isDelighted;
  } cases[] = {{0, false}, {3000, true}};
  for (const auto& c : cases) {
    Vector<int64_t> old;
    // Tasting adds the score to exp_ of the guests themselves, so the old values must be copied
    // first; the second bowl starts from what the first one left.
    for (const auto guest : guests) old.AddElement(guest->exp_);
    const Vector<Taster> tasters = TasteRamen(MakeRamen(c.value));
    ASSERT_EQ(tasters.Size(), guests.Size());
    for (int i = 0; i < tasters.Size(); i++) {
      const Taster& taster = tasters[i];
      EXPECT_EQ(taster.guest, guests[i]);
      EXPECT_FALSE(taster.comment.empty());
      EXPECT_EQ(guests[i]->exp_, old[i] + taster.score);
      EXPECT_EQ(taster.isDelighted, c.isDelighted);
      EXPECT_EQ(taster.face, c.isDelighted ? data::Customer::HEAD_WOW : data::Customer::HEAD_SLEEP);
      EXPECT_GE(taster.after, taster.before);
    }
  }
}

TEST_F(TastingTest, OnlyWhatIsNearlyGoodIsCalledSo) {
  std::set<String> far;
  for (int i = 0; i < 50; i++) {
    // The set drops repeats, so 50 rounds count how many different comments a bad bowl gets.
    for (const Taster& taster : TasteRamen(MakeRamen(0))) far.insert(taster.comment);
  }
  EXPECT_EQ(far.size(), 7);
  EXPECT_FALSE(far.contains(u"惜しい味") || far.contains(u"もうちょい"));
}

}  // namespace
}  // namespace brothwick
