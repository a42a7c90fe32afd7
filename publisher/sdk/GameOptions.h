#pragma once

#include <optional>

#include "framework/io/Errand.h"

namespace brothwick {

// Asks the publisher's options service about this game. Without an answer nothing changes.
class GameOptions {
 public:
  struct Answer {
    String siteName, sitePage;  // for players; empty when there is none
    std::string adChannel;
  };

  void Ask(const std::string& channelId, int gameId);  // where the settings name the service
  std::optional<Answer> TakeAnswer();                  // once

 private:
  std::optional<Errand<Answer>> errand_;
};

}  // namespace brothwick
