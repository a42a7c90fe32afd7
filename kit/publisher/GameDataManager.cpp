/*
 * Runs countdowns and keeps the latest packet for each opcode. A countdown moves in Pass, called
 * by the frame's Update or when the program regains focus.
 */
#include "kit/publisher/GameDataManager.h"

#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int64_t kSecond = 1000;

int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

}  // namespace

CDTiming::CDTiming(StringView name, Event<bool, int64_t>& focused)
    : name_(StringUtil::ToLowerCase(name)),
      focused_(focused.Subscribe([this](bool isFocused, int64_t) {
        // Passes the whole seconds at once: after 3700 ms it takes 3, and the other 700 ms count
        // towards the next.
        if (isFocused && !isOver_) Pass((Now() - secondBegan_) / kSecond);
      })) {}

void CDTiming::BeginCDTiming(int64_t coolingTime, CDTimingDelegate update, CDTimingDelegate end) {
  update_ = std::move(update);
  end_ = std::move(end);
  secondBegan_ = Now();
  ActiveCDTiming(coolingTime);
}

void CDTiming::ActiveCDTiming(int64_t coolingTime) {
  // A countdown still running keeps the part of the second already gone.
  if (isOver_) secondBegan_ = Now();
  left_ = coolingTime;
  isOver_ = false;
}

void CDTiming::Update() {
  if (!isOver_ && Now() - secondBegan_ >= kSecond) Pass(1);
}

void CDTiming::Pass(int64_t seconds) {
  secondBegan_ += seconds * kSecond;
  // Stops at 0: 2500 ms goes to 1500, 500 and 0.
  left_ = std::max<int64_t>(left_ - seconds * kSecond, 0);
  if (update_) update_(left_);
  if (left_ > 0 || !end_) return;
  // Set before the delegate runs, so that end_ can start the countdown again through
  // ActiveCDTiming.
  isOver_ = true;
  end_(0);
}

GameDataManager::GameDataManager(Event<Packet>& received)
    : received_(received.Subscribe([this](const Packet& packet) { SetServerData(packet); })) {}

// The keys to the cloud are held by whoever uses them.
void GameDataManager::SetServerData(const Packet& packet) {
  if (packet.opcode != PacketOpcode::C2GS_OSS_GET_BUCKET_KEY_REQ)
    serverData_[packet.opcode] = packet;
}

void GameDataManager::AddCDTiming(const Ref<CDTiming>& timing) {
  // Names are in lower case, so "Shop" replaces "shop".
  std::erase_if(cdTimings_, [&](const Ref<CDTiming>& other) {
    return other->EventName() == timing->EventName();
  });
  cdTimings_.push_back(timing);
}

// A countdown may add others.
void GameDataManager::Update() {
  // An index survives the vector growing during the loop, and the copied Ref keeps a countdown
  // alive if its delegate removes it.
  for (size_t i = 0; i < cdTimings_.size(); ++i) Ref<CDTiming>(cdTimings_[i])->Update();
}

}  // namespace brothwick
