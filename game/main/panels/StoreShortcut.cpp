#include "game/main/panels/StoreShortcut.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/SubForm.h"
#include "game/shell/AppData.h"

namespace brothwick {
namespace {

struct Button {
  KeyId key;
  int icon;
  Ref<SubForm> (*make)(StoreInfo& store);
};
const std::vector<Button> kButtons = {};

}  // namespace

Ptr<StoreInfo> StoreShortcut::GetStore(GameForm& form) {
  ShopMap& map = GameForm::GetMap();
  if (map.IsMainShop()) return map.stores_[0];
  const Ptr<StoreInfo> store = map.GetStore(form.GetPointer().GetCell());
  return store && !store->IsEnemyStore() ? store : nullptr;
}

bool StoreShortcut::Key(GameForm& form) {
  const Ptr<StoreInfo> store = GetStore(form);
  const int end = kSlide + static_cast<int>(kButtons.size());
  frame_ = std::clamp(frame_ + (store ? 1 : -1), 0, end);
  if (!store) return false;
  for (const Button& button : kButtons) {
    if (!Canvas::GetInstance().CheckKeyPulse(1 << button.key)) continue;
    form.Push(button.make(*store));
    return true;
  }
  return false;
}

void StoreShortcut::Draw(GameForm& form, Graphics& g) const {}

}  // namespace brothwick
