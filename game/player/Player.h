#pragma once

#include <array>
#include <cstdint>

#include "framework/io/SaveArchive.h"
#include "game/player/PlayerIds.h"
#include "game/shell/LibFlags.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class ShopMap;

// The player's company: its name, its money, and what it has reached.
class Player {
 public:
  static constexpr StringView kDefaultName = u"ゆげまる軒";

  Player();

  void NewGame();
  void Save(OutputStream& out);
  void Load(InputStream& in);

  void MapFrame();  // every tick

  int64_t GetMoney() const { return money_; }

  bool CheckEventFlag(EventFlag flag) const { return eventFlag_[flag] == Lib::YES; }
  void EventFlagOn(EventFlag flag) { eventFlag_[flag] = Lib::YES; }

  String saveName_{kDefaultName};  // of the company
  Ref<ShopMap> mainShopMap_, museumShopMap_;

 private:
  template <class Archive>
  void Fields(Archive archive) {
    archive(money_, saveName_, eventFlag_);
  }

  int64_t money_ = 5000;
  std::array<Lib::Flag, FLAG_END> eventFlag_;
};

}  // namespace brothwick
