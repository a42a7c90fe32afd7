#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace brothwick {

// The publisher's SDK, as the phone's own part of the program has it. Calls go out by name and give
// nothing back; what the SDK has to say comes later, as messages. On a desktop nobody stands here,
// and nothing is asked.
class SdkHost {
 public:
  struct Message {
    std::string name, text;
  };

  virtual ~SdkHost() = default;
  virtual void Call(std::string_view method, const std::vector<std::string>& values) = 0;
  virtual std::vector<Message> TakeMessages() = 0;  // asked once a frame
};

}  // namespace brothwick
