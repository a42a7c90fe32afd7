/*
 * Connects the billing to the life of the game: its blocks, one inquiry at the start, and the
 * delivery of goods. Start asks on the client's thread and leaves the answer in news_; Update
 * picks it up in a later frame and delivers while the player rests on his map.
 */
#include "online/service/GoodsPart.h"

#include "framework/app/FormManagerBase.h"
#include "game/screens/goods/GoodsArrived.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Log.h"

namespace brothwick {

void GoodsPart::Load(const Block& block) {
  inquiry_ = billing_.MakeInquiry(BillingManager::Details::No);
  if (block) billing_.Load(*block);
}

ServerPart::Block GoodsPart::Write() { return billing_.Write(); }

void GoodsPart::NewGame() { billing_.NewGame(); }

void GoodsPart::LoadGame(const Block& block) {
  try {
    billing_.LoadGame(block.value_or(ByteArray()));
  } catch (const IOException& error) {
    Log::Error(u"The game gets its goods anew", error);
    billing_.LoadGame({});
  }
}

ServerPart::Block GoodsPart::WriteGame() { return billing_.WriteGame(); }

void GoodsPart::Start() {
  constexpr int kTries = 3, kPause = 1000;
  for (int tries = kTries; tries > 0; tries--) {
    try {
      news_ = inquiry_.Ask();
      // Set after news_ is complete: Update reads news_ once it has seen this flag.
      isAnswered_ = true;
      return;
    } catch (const IOException& error) {
      Log::Info(u"Purchases stay as they were", error);
      JThread::Sleep(kPause);
    }
  }
}

void GoodsPart::Update(RestPlace place) {
  billing_.KeepGifts();
  if (isAnswered_.exchange(false)) {
    billing_.UpdateBillingItems(news_);
    // Forgets the place, so that a player who already rests on the map counts as just arrived, and
    // the news is applied.
    place_ = RestPlace::None;
  }
  // Comes before the return below, so that leaving the map is noted, too.
  const bool isSame = std::exchange(place_, place) == place;
  if (place != RestPlace::Map) return;
  if (!isSame) billing_.RegistApplyTask(BillingManager::Notice::Yes);
  if (const Ref<SubForm> arrived = DeliverGoods()) {
    FormManagerBase::GetInstance()->Push(arrived);
  }
}

}  // namespace brothwick
