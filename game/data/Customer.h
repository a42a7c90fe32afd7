#pragma once

#include <array>
#include <optional>

#include "game/data/BaseData.h"
#include "game/data/Bowl.h"
#include "game/data/CustomerParam.h"
#include "game/data/Findable.h"
#include "game/data/NoodlesParams.h"
#include "game/data/PlayerIds.h"
#include "game/data/RamenParams.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

class Region;

// Somebody from the neighbourhood, with a purse, a patience and a favourite ramen. Whoever eats
// well comes back, becomes a regular and brings presents, but also gets more demanding. The guests
// on the map are all drawn from these rows.
class Customer : public SavedData<Customer>, public Findable {
 public:
  enum Age : int { AGE_YOUNG, AGE_ADULT, AGE_ELDER };
  enum Gender : int { GENDER_MAN, GENDER_WOMAN };
  enum Head : int { HEAD_NORMAL, HEAD_SLEEP, HEAD_WOW, HEAD_SMILE };
  static constexpr int LV_MAX = 99;
  static constexpr StringView PARAM_LIST[CUSTOMER_PARAM_END] = {u"平均予算", u"食事早さ",
                                                                u"行列限界"};

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  const Region& GetRegion() const;

  int GetLv() const { return lv_; }
  bool IsLvMax() const { return lv_ >= LV_MAX; }
  int AddExp(int exp, GameMode mode);  // gives the levels gained
  int GetExpLv() const;                // the level that the experience is enough for
  int64_t GetLvExp(int lv) const;      // at which a level begins
  int64_t GetNextExp() const;          // missing to the next level
  int GetNextExpRatio() const;
  // Works out the values that follow from the level. Saves leave them out, so a load needs it, too.
  void AdjustLv(GameMode mode);

  int GetShowParam(int type) const;                                             // a CustomerParam
  int GetShowRamenParam(int type) const { return ramenParam_.at(type) / 100; }  // wished for
  int GetAuraMax() const { return lv_ * 10000; }
  int GetInterestLv() const;  // drawn anew for each visit: 0 to 2
  int PassPoint() const;      // with which a bowl pleases

  // A present that is due, and whether it is the first one, for becoming a regular just now.
  struct DueGift {
    int index;
    bool isForRegular;
  };
  std::optional<DueGift> AddRegularCount(int point);
  bool IsRegular() const;
  int GetRegularRatio() const;
  int GetGiftIndex() const;  // the next present; -1 after the last one
  int GetGiftRatio() const;

  bool AddLikeFound(int add);  // true when the favourite is found out just now
  bool IsLikeFound() const;
  int GetLikeFoundRatio() const;
  bool IsLikeNoodles(int thick, int shape) const {
    return thick == likeThick_ && shape == likeShape_;
  }
  bool IsLikeSoup(int type) const { return type == likeSoup_; }
  String GetLikeNoodlesStr() const;

  // What the customer thinks of a ramen, as far as there is one, in a few words.
  struct LikeComment {
    enum Feeling { SO_SO, UNHAPPY, DELIGHTED, HAPPY } feeling = SO_SO;
    StringView text;
  };
  enum class Occasion { Shop, Rally };
  LikeComment GetLikeRamenComment(std::optional<NoodlesParams> noodles, std::optional<int> soupType,
                                  std::optional<int> rating, Occasion occasion) const;

  void DrawRamenFeature(Graphics& g, int x, int y) const;     // the favourite soup and noodles
  void DrawLikeSearch(Graphics& g, int x, int y) const;       // how soon it will be known
  void DrawRamenParamGraph(Graphics& g, int x, int y) const;  // what is wished of a ramen
  void DrawRamenParamBox(Graphics& g, int x, int y, int width) const;
  static void DrawSoupBox(Graphics& g, int x, int y, int soupType);
  static void DrawNoodlesBox(Graphics& g, int x, int y, StringView name);

  // Pictures of the head, body and arm packs.
  struct Look {
    int head, body, arm;
  };
  struct Pose {
    int seb = 0, frame = 0;  // of the body pack
    int ticketColor = -1;    // none
    Ptr<const Bowl> bowl;
    Bowl::Meal meal;           // as long as he has not emptied it
    std::optional<Head> head;  // instead of the sheet's own
    std::optional<Rect> bodyClip;
  };
  static void Draw(Graphics& g, int x, int y, const Look& look, const Pose& pose);
  void Draw(Graphics& g, int x, int y, const Pose& pose) const { Draw(g, x, y, look_, pose); }
  // The paper that somebody has put on the counter who looks that way.
  static void DrawMealTicket(Graphics& g, int x, int y, int color, int direction);
  void DrawHead(Graphics& g, int x, int y, Head head = HEAD_NORMAL, int direction = 1) const;
  int GetWalkSebHead() const { return age_ == AGE_ELDER ? 4 : 0; }  // the elderly walk bent

  String name_;
  Look look_{};
  Age age_{};
  Gender gender_{};
  int interestLv_ = 0;   // a row of the table of interest
  Array<int> defParam_;  // a value for each CustomerParam
  int likeThick_ = 0, likeShape_ = 0, likeSoup_ = 0;
  Array<int> defRamenParam_;  // wished of each ramen parameter; 0 without a wish
  String comment_;
  int regularEvent_ = -1;
  struct Gift {
    int event;
    bool isRare;
  };
  Vector<Gift> gift_;
  int regionIndex_ = 0;

  int lv_ = 1;
  int64_t exp_ = 0;
  int auraValue_ = 0;
  int regularCount_ = 0;
  int likeFound_ = 0;
  Vector<Lib::Flag> giftGet_;
  int getGiftCount_ = 0;  // towards the next present

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_, lv_, exp_, auraValue_, regularCount_, likeFound_, giftGet_, getGiftCount_);
  }

 private:
  // A hundred times what is shown, but for the budget.
  std::array<int, CUSTOMER_PARAM_END> param_{};
  std::array<int, PARAM_END> ramenParam_{};
};

}  // namespace brothwick::data
