#include "game/main/panels/StoreShortcut.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/map/ShopLack.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/market/UpgradeShop.h"
#include "game/screens/shops/BowlChoice.h"
#include "game/screens/shops/EquipChoice.h"
#include "game/screens/shops/InteriorChange.h"
#include "game/screens/shops/MenuEdit.h"
#include "game/screens/shops/StoreEdit.h"
#include "game/screens/staff/Candidates.h"
#include "game/screens/staff/ClerkList.h"

namespace brothwick {
namespace {

enum Icon : int { kShop = -1, kClerks, kMenu, kKitchen, kInterior };

struct Button {
  KeyId key;
  Icon icon;  // the shop's own is the mark that it has everywhere
  Ref<SubForm> (*open)(StoreInfo& shop);
  bool (*isNew)() = nullptr;
  // What can be mended there.
  std::optional<ShopLack> (*findLack)(const StoreInfo& shop) = nullptr;
};

// What has no other way to it than through the shop's own button.
bool HasNewInShop() { return HasNewBowls() || IsUpgradeShopNew(); }

constexpr Button kButtons[] = {
    {KEYID_POUND, kShop, MakeStoreEdit, HasNewInShop, FindLack},
    {KEYID_6, kClerks, MakeClerkList, HasNewCandidates, FindStaffLack},
    {KEYID_7, kMenu, MakeMenuEdit, nullptr, FindMenuLack},
    {KEYID_8, kKitchen, MakeKitchenEdit, HasNewEquip, FindEquipLack},
    {KEYID_9, kInterior, MakeInteriorEdit, HasNewInterior},
};
constexpr int kCount = std::size(kButtons);

// From the status bar down: in the middle it would hide the line before the ticket machine. So
// close together that the button to the sales has its place below them in most windows.
constexpr int kTop = StatusBar::kHeight + 1, kStep = 28;
constexpr int kSlide = 3;  // frames; each button begins one later than the one above
constexpr int kOut = kSlide + kCount - 1;

int GetLeft(int frame) {
  return Graph::Easing(-StoreShortcut::kWidth, 0, kSlide, std::clamp(frame, 0, kSlide), 100);
}

Ptr<StoreInfo> GetStore(ShopMap& map, Point cursor) {
  if (map.IsMainShop()) return &Player::GetInstance().GetMainShopInfo();
  const Ptr<StoreInfo> shop = map.GetStore(cursor);
  return shop && !shop->IsEnemyStore() ? shop : nullptr;
}

}  // namespace

// Only after the first lesson is there anything to manage.
Ref<SubForm> StoreShortcut::Key(ShopMap& map, Point cursor) {
  if (!Player::GetInstance().CheckEventFlag(FLAG_OPEN_CREATE)) return nullptr;
  const Ptr<StoreInfo> shop = GetStore(map, cursor);
  frame_ = std::clamp(frame_ + (shop ? 1 : -1), 0, kOut);
  if (!shop) return nullptr;
  for (const Button& button : kButtons) {
    if (IsPushKey(1 << button.key)) return button.open(*shop);
  }
  return nullptr;
}

int StoreShortcut::GetWidth() const { return kWidth + GetLeft(frame_); }

int StoreShortcut::GetBottom() { return kTop + kCount * kStep; }

Size StoreShortcut::GetCovered() const { return {GetWidth(), GetBottom() - StatusBar::kHeight}; }

// When something is missing, the shop's own button tells it, and the one that leads to the cure.
// Without a shop there is nothing to press.
void StoreShortcut::Draw(Graphics& g, ShopMap& map, Point cursor) const {
  if (frame_ == 0) return;
  const Ptr<const StoreInfo> shop = GetStore(map, cursor);
  int y = kTop;
  for (int i = 0; i < kCount; i++, y += kStep) {
    const Button& button = kButtons[i];
    const int x = GetLeft(frame_ - i);
    Lib::DrawSeb(g, x, y, RESGAME_SEB_SHORTCUT);
    if (button.icon != kShop) Lib::DrawSeb(g, x + 2, y + 5, RESGAME_SEB_SHORTCUT_ICON, button.icon);
    if (!shop) continue;
    if (button.icon == kShop) shop->DrawStoreIcon(g, x + 5, y + 6);
    if (button.findLack && button.findLack(*shop)) {
      Lib::DrawSeb(g, x + 14, y, RESWINDOW_SEB_CAUTION);
    }
    if (button.isNew && button.isNew()) {
      Lib::DrawSeb(g, x + 1, y - 3, RESCOM_SEB_NEW);
    }
    GameView::AddTouch(g, GameView::ID_EXT_BUTTON, Rect{x, y, kWidth, kStep}, button.key);
  }
}

}  // namespace brothwick
