#pragma once

#include "game/data/ClerkParams.h"
#include "game/data/ClerkSkill.h"
#include "game/map/ShopChipEquip.h"
#include "game/map/people/HumanBase.h"
#include "game/player/Clerk.h"

namespace brothwick {

class StoreInfo;

// A clerk at work in a shop. When he has nothing to do he looks round for the first thing that is
// due, and does it step by step: takes orders, boils noodles, draws soup, finishes bowls, carries
// them, fetches empty ones, washes up, makes soup, rests.
class HumanClerk : public HumanBase {
 public:
  enum Category : int { MAIN_CATEGORY_SERVICE, MAIN_CATEGORY_COOKING };
  enum CookCategory : int { COOK_CATEGORY_BOIL, COOK_CATEGORY_SETOUT };

  enum ClerkScript : int {
    SCR_GET_TICKET = 100,
    SCR_BOIL_NOODLES,
    SCR_DRAW_THE_SOUP,
    SCR_OPEN_BOWL,
    SCR_HOT_WATER_LIMIT,
    SCR_PUT_THE_NOODLES,
    SCR_RAMEN_FINISH,
    SCR_CARRY_RAMEN,
    SCR_PASS_RAMEN,
    SCR_CREATE_SOUP,
    SCR_SLEEP,
    SCR_EQUIP_VISIT,
    SCR_GET_EMPTY_BOWL,
    SCR_THROW_EMPTY,
    SCR_WASH_BOWL,
    SCR_FREE_MOVE,
    SCR_FREE_SLEEP
  };
  struct Sleep {
    static constexpr int kCode = SCR_SLEEP;
    int step = 0, walk = 0;
  };
  struct CreateSoup {
    static constexpr int kCode = SCR_CREATE_SOUP;
    int step = 0, frame = 0;
    int pot = 0, elapsed = 0, duration = 0;
    int walk = 0;
    int isDay = 1;  // when it began
  };

  HumanClerk();  // to be loaded
  HumanClerk(StoreInfo& store, Clerk& clerk);

  void Save(OutputStream& out);
  void Load(InputStream& in);  // joins his shop
  void LoadFinal();            // once all guests are there

  void Control();  // looks for something to do
  bool Update() override;
  void Draw(Graphics& g, int x, int y) override;
  void DrawOpt(Graphics& g) const;  // what he says and shows, above the map
  void RegistZSort(ZSortList& list);

  // He drops everything. Guests whose orders he had go home.
  void Clear();
  // A guest has come in: takes his order at the counter, if there is a way to him.
  bool IsFreeForService() const;
  void TakeOrder(const Ref<RamenTicket>& ticket, const ShopChip& counter);

  int GetParam(ClerkParam type) const;  // at this moment: 0 to 999
  int GetSkillValue(data::ClerkSkill::Type type) const;
  int GetPhysicalRatio() const;  // per cent of his strength
  bool IsSleeping() const { return Does<Sleep>(); }
  bool IsMakingSoup() const { return Does<CreateSoup>(); }
  static String GetCategoryName(Category main, CookCategory cook, bool isSplit);

  // Work makes him better, tires him, and now and then lifts him up.
  void AddExp(ClerkWork work, int count = 1);
  void AddAuraValue();
  void StartAura();  // one level higher
  void UsePhysical(int use);

  Ptr<Clerk> clerk_;
  Ptr<StoreInfo> storeInfo_;
  Category mainCategory_ = MAIN_CATEGORY_SERVICE;
  CookCategory cookCategory_ = COOK_CATEGORY_BOIL;
  Vector<Ref<RamenTicket>> order_;
  int physical_ = 0;  // strength, in thousandths of a point
  int auraValue_ = 0, auraTime_ = 0, auraLv_ = 0;

 private:
  Verdict Execute(Command& command) override;
  float GetMoveSpeed() const override;
};

}  // namespace brothwick
