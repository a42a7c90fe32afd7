#pragma once

#include "game/forms/SubForm.h"
#include "game/map/ShopLack.h"
#include "game/screens/shops/ShopPicture.h"

namespace brothwick {

// The shop that the player looks after: what StoreEdit.cpp does with it, and StoreEditDraw.cpp
// draws.
struct EditedShop : ScreenWork {
  enum Step : int { kOverview, kCommands, kPlaces, kParts };
  // The menu, column by column.
  enum Button : int { kStaff, kMeals, kKitchen, kInterior, kButtons };
  static std::optional<ShopLack> FindLack(const StoreInfo& shop, int button);

  // On the way to other windows, each with a key.
  struct Shortcut {
    KeyId key;
    int icon;
    bool (*isOpen)();
    bool (*isNew)();
    Ref<SubForm> (*open)(StoreInfo& shop);
  };
  static Vector<Shortcut> GetShortcuts();  // that the company has

  enum Command : int { kChangeKitchen, kLayQueue, kTakeUpQueue };
  static constexpr StringView kCommandNames[] = {u"設備変更", u"行列床設置", u"行列床撤去"};

  Ptr<StoreInfo> shop;
  Step home = kOverview;  // going back from there closes the window
  ShopPicture picture;
};

void DrawStoreEdit(SubForm& form, Graphics& g);

}  // namespace brothwick
