#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace brothwick {

// News from one part of the publisher's side to whoever wants to hear it. A handler hears for as
// long as somebody keeps what Subscribe gave back. Main thread only.
template <class... Values>
class Event {
 public:
  using Handler = std::function<void(const Values&...)>;
  using Subscription = std::shared_ptr<const Handler>;

  [[nodiscard]] Subscription Subscribe(Handler handler) {
    auto subscription = std::make_shared<const Handler>(std::move(handler));
    subscribers_.push_back(subscription);
    return subscription;
  }

  // Calls the handlers in the order in which they came. They may add others, who hear the next
  // news, and end any subscription at once.
  void Notify(const Values&... values) {
    std::erase_if(subscribers_, [](const auto& subscriber) { return subscriber.expired(); });
    const auto present = subscribers_;
    for (const auto& subscriber : present) {
      if (const Subscription handler = subscriber.lock()) (*handler)(values...);
    }
  }

 private:
  std::vector<std::weak_ptr<const Handler>> subscribers_;
};

}  // namespace brothwick
