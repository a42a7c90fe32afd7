#pragma once

#include <atomic>

#include "game/player/goods/BillingManager.h"
#include "online/server/ServerPart.h"

namespace brothwick {

// Keeps what was bought or given, asks store and server about it at the start, and hands it over
// when the player rests in his game.
class GoodsPart : public ServerPart {
 public:
  void Load(const Block& block) override;
  Block Write() override;
  void NewGame() override;
  void LoadGame(const Block& block) override;
  Block WriteGame() override;

  void Start() override;
  void Update(RestPlace place) override;

 private:
  BillingManager& billing_ = BillingManager::GetInstance();
  PurchaseInquiry inquiry_;
  PurchaseNews news_;
  std::atomic<bool> isAnswered_ = false;  // set last
  RestPlace place_ = RestPlace::None;
};

}  // namespace brothwick
