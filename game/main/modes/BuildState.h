#pragma once

#include <functional>
#include <optional>

#include "game/forms/BottomBar.h"
#include "game/main/modes/MapMode.h"
#include "game/screens/shops/BuildMenu.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class ShopChip;
class ShopMap;
class StoreInfo;

namespace data {
class BaseDataExt;
}

// What all ways to build have in common: the cursor aims at a cell and shows whether that will do,
// and the select key does it. Until then nothing is paid or changed. A tap away from the cursor
// only brings it there.
class BuildState : public MapMode {
 public:
  explicit BuildState(GameForm& form);

  SoftKeys GetSoftKeys() const override { return {SOFT_NONE, SOFT_TOJIRU}; }
  void Key() override;
  bool IsBuildState() const override { return true; }
  MapPointer::Grip TouchDown(Point place) override;
  bool Tap(Point place) override;
  void DrawOnMap(Graphics& g) const override;
  void Draw(Graphics& g) override;

 protected:
  virtual bool IsAllowed(const ShopChip& chip) const = 0;
  virtual void Select(ShopChip& chip) = 0;  // only where it is allowed
  virtual void LeftKey() {}
  virtual void Back();            // the right soft key
  virtual void BackToMenu() = 0;  // to build something else
  void OpenMenu(const BuildEntry& last);

  virtual Point GetGripCell() const { return GetCursorCell(); }  // where a finger takes the cursor
  virtual void DrawPlan(Graphics& g, Point cell) const = 0;      // what would come there
  virtual void DrawCursor(Graphics& g, Point cell) const;
  virtual std::optional<int> GetRemaining() const { return {}; }  // how many more there can be
  using Guide = BottomBar::Guide;
  virtual Guide GetGuide() const = 0;

  ShopMap& GetMap() const;
  // After a change. Nothing comes in the way of the queues, but for the one that is laid out.
  void UpdateMap(Ptr<const StoreInfo> growing = nullptr);
  Point GetCursorCell() const;
  void GlideTo(Point cell);  // the cursor
  // The cursor comes from the street, or whatever is in the way, to the next cell that will do.
  void BeginWhere(const std::function<bool(const ShopChip& chip)>& willDo);
  static void MarkCell(Graphics& g, Point cell);
  bool IsPlanShown() const { return frame_ / 10 % 2 == 0; }
  void Say(StringView text);  // at once, instead of older news
  // Both say what is missing.
  bool CanPay(int64_t price);
  bool IsInStock(const data::BaseDataExt& kind);
  void End();  // with all that was said

  int frame_ = 0;  // since it began

 private:
  void MoveCursor();
  void DrawTouchArrows(Graphics& g) const;
  void DrawButtons(Graphics& g) const;

  bool hasSpoken_ = false;
};

}  // namespace brothwick
