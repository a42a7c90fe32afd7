#pragma once

#include "game/data/Rank.h"
#include "game/map/ShopChain.h"

namespace brothwick {

namespace data {
struct GameProgress;
}

// The player's company as a whole. There is one while a game is played; it is saved with the game,
// lives through the story, and grows.
class Player : public ShopChain {
 public:
  static Player& GetInstance();  // throws while no game is played

  void NewGame();
  void Save(SaveArchive& archive);
  void Load(LoadArchive& archive);
  void LoadFinal();  // once all people are there
  // What a next game takes over from this one.
  void SaveTakeData(SaveArchive& archive);
  void LoadTakeData(LoadArchive& archive);

  data::GameProgress GetProgress() const;  // valid as long as the company

  // Every tick: starts events whose time has come, and works off their scripts up to the next
  // scene.
  std::optional<data::StoryScene> ExeEvent(const data::GameProgress& game);

  int GetStaminaRecoveryTime() const override;  // shorter with the pass of the medal shop

  // False when there are too few points, or when the bonus is not on offer so many times: nothing
  // has changed then.
  bool BuyRankBonus(data::Rank::Data& bonus, int times = 1);

  bool IsCharengeGradeRank() const;  // the company is ready for the next grade
  bool PassGradeExam();              // pays for it and rises; false when the company isn't ready

  // Moves the main shop to another region, or makes it one size larger. False when that failed:
  // nothing has changed then, and nothing is paid.
  bool ChangeRegion(int region);
  bool BuyRegion(const data::Region& region);  // the same, for its price
  bool ExpansionMainShop();

 private:
  void ListClerks();
  void AddFirstClerks(StoreInfo& shop) const;
  void SendFirstGuest(StoreInfo& shop) const;
  void InviteNeighbours(StoreInfo& shop, int number) const;
  void StartNextEvent(const data::GameProgress& game);
  template <class Archive>
  void Fields(Archive& archive);
  template <class Archive>
  void TakeFields(Archive& archive);
  void DropUnknownRows();

  int GetBestRamen(RamenParam param) const;
  bool MoveMainShop(const data::Region& region, int scale);
  void OpenMainShop();
};

}  // namespace brothwick
