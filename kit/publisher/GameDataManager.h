#pragma once

#include <map>

#include "publisher/core/Event.h"
#include "publisher/net/Packet.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// A countdown by whole seconds. It goes on while nobody looks at the program, and tells of that
// time at once when somebody does.
class CDTiming {
 public:
  using CDTimingDelegate = std::function<void(int64_t left)>;  // milliseconds

  CDTiming(StringView name, Event<bool, int64_t>& focused);

  const String& EventName() const { return name_; }  // in lower case
  void BeginCDTiming(int64_t coolingTime, CDTimingDelegate update, CDTimingDelegate end);
  void ActiveCDTiming(int64_t coolingTime);  // again, with another time
  void Update();                             // once a frame: at most a second passes

 private:
  void Pass(int64_t seconds);

  const String name_;
  const Event<bool, int64_t>::Subscription focused_;
  CDTimingDelegate update_, end_;
  int64_t left_ = 0;
  int64_t secondBegan_ = 0;
  bool isOver_ = true;
};

// The last word of the publisher's servers on each matter, and the countdowns.
class GameDataManager {
 public:
  explicit GameDataManager(Event<Packet>& received);

  // The latest such message; none without one.
  template <class Message>
  std::optional<Message> GetServerData(PacketOpcode opcode) const {
    const auto found = serverData_.find(opcode);
    if (found == serverData_.end()) return {};
    return found->second.template Read<Message>();
  }

  void AddCDTiming(const Ref<CDTiming>& timing);  // takes the place of one with the same name
  void RemoveCDTiming(const Ref<CDTiming>& timing) { std::erase(cdTimings_, timing); }
  const std::vector<Ref<CDTiming>>& GetCDTimings() const { return cdTimings_; }
  void Update();  // once a frame

 private:
  void SetServerData(const Packet& packet);

  std::map<PacketOpcode, Packet> serverData_;
  std::vector<Ref<CDTiming>> cdTimings_;
  const Event<Packet>::Subscription received_;
};

}  // namespace brothwick
