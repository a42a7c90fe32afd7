#pragma once

#include <memory>
#include <utility>

#include "host/Script.h"
#include "publisher/core/SdkHost.h"

namespace brothwick {

// Lets the script of a play stand in for the publisher's SDK: the verb "sdk" says a message, and
// the fact "sdk" is all that the game has called.
class SdkVerbs : public SdkHost {
 public:
  static std::unique_ptr<SdkVerbs> Open();  // none unless the settings say "sdk=script"

  void Call(std::string_view method, const std::vector<std::string>& values) override;
  std::vector<Message> TakeMessages() override { return std::exchange(messages_, {}); }

 private:
  SdkVerbs();

  host::Script::Words calls_;  // "method value value"
  std::vector<Message> messages_;
};

}  // namespace brothwick
