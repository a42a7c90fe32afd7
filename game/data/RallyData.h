#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/RamenParams.h"
#include "game/data/StoryScene.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

class Customer;

// A competition against rivals before a small panel of guests. Whenever it opens, its prize, its
// panel and the strength of the rivals are drawn anew.
class RallyData : public SavedData<RallyData>, public Findable {
 public:
  static constexpr int SELECT_GUEST_MAX = 3;  // beside the special guest

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  void Find();
  void Shuffle();
  bool IsListUp() const;  // can be entered
  bool IsWin() const { return winNum_ > 0; }

  // What the panel wishes of a ramen parameter: on average, and how much that counts, 0 to 3.
  struct Taste {
    int average, weight;
    friend bool operator==(const Taste&, const Taste&) = default;
  };
  Taste GetCustomerTaste(RamenParam type) const;
  int GetLikeNoodlesNum(int thick, int shape) const;
  int GetLikeSoupNum(int type) const;

  enum Prize : int {
    PRIZE_MONEY,
    PRIZE_POINT,
    PRIZE_MEDAL,
    PRIZE_ITEM,
    PRIZE_STORE_EQUIP,
    PRIZE_STORE_PATTERN,
    PRIZE_STORE_DATA,
    PRIZE_GET_SOUP,  // materials that arrive in the shop, as those below
    PRIZE_GET_NOODLES,
    PRIZE_GET_TOPPING
  };
  std::optional<StoryScene> CreatePrize() const;    // none for an unknown prize
  void DrawPrize(Graphics& g, int x, int y) const;  // about x

  String name_;
  String sponsor_;
  Lib::Flag firstOpen_ = Lib::NO;
  Lib::Flag oneLimit_ = Lib::NO;  // over after the first win
  int rank_ = 0;                  // of the rivals
  int gradeRank_ = 0;             // needed to enter; 0 for none
  int difficult_ = 0;             // large stars in the tens, small ones in the units
  int cost_ = 0;
  Array<int> rivals_;     // rows of EnemyStoreModel
  int guestRegion_ = -1;  // where the panel comes from
  Array<int> guestFree_;  // the panel without a region
  int guestSpecial_ = 0;
  Array<Array<int>> prize_;  // a Prize and its values
  String explain_;
  bool isBattle_ = false;  // for the plot of the only rival; no row of the table is one

  // A customer on the panel.
  struct Guest {
    enum Kind : int { SPECIAL, OTHER };
    int customer = 0;
    Kind kind = SPECIAL;

    const Customer& GetModel() const;

    template <class Archive>
    void Fields(Archive& ar) {
      std::array<int, 2> pair = {customer, kind};
      ar(pair);
      *this = {pair[0], static_cast<Kind>(pair[1])};
    }
  };

  int winNum_ = 0;
  int prizeIndex_ = 0;
  Vector<Guest> guest_;
  int challengeNum_ = 0;
  Vector<int> rivalsRank_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, new_, winNum_, prizeIndex_, guest_, challengeNum_, rivalsRank_);
  }

 private:
  void SelectGuests();
  const Array<int>& GetPrize() const { return prize_[prizeIndex_]; }
  int GetPrizeCount() const { return GetPrize().Length() > 2 ? GetPrize()[2] : 1; }
};

// Of all that the player knows: those that he has won, and how often he has entered one.
int CountRallyWins(const Vector<std::unique_ptr<RallyData>>& rallies);
int CountRallyEntries(const Vector<std::unique_ptr<RallyData>>& rallies);

}  // namespace brothwick::data
