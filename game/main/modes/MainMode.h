#pragma once

#include <memory>

#include "game/main/modes/LogMode.h"
#include "game/main/panels/ChipBar.h"
#include "game/main/panels/StoreShortcut.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class HumanBase;
class ShopChip;

// The game goes on, and the player looks round. He points at somebody, follows him, and opens his
// card; he points at a building or a shop and is told about it.
class MainMode : public MapMode {
 public:
  explicit MainMode(GameForm& form, LogMode::Place sales = {}) : MapMode(form), sales_(sales) {}

  SoftKeys GetSoftKeys() const override;
  void Key() override;
  bool IsTimeRunning() const override { return true; }
  bool IsTimeFast() const override { return true; }
  MapPointer::Grip TouchDown(Point place) override;
  bool Tap(Point place) override;
  void DrawOnMap(Graphics& g) const override;
  void Draw(Graphics& g) override;
  Size GetCovered() const override { return shortcut_.GetCovered(); }

 private:
  Ref<HumanBase> GetFocus() const;  // none when he has left
  void Focus(const Ref<HumanBase>& somebody);
  Ptr<const ShopChip> GetChip() const;  // under the cursor
  void LookAtPeople();
  void Open();
  void OpenBuilding();
  void DrawBottom(Graphics& g);
  void DrawButtons(Graphics& g);
  void DrawFastTime(Graphics& g, int x, int y);
  void DrawBattleButtons(Graphics& g);  // above rivals' shops

  std::weak_ptr<HumanBase> focus_;
  bool isPursuing_ = false;  // the cursor follows him
  const LogMode::Place sales_;
  StoreShortcut shortcut_;
  ChipBar chipBar_;
};

}  // namespace brothwick
