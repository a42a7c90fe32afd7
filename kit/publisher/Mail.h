#pragma once

#include <vector>

#include "runtime/compat/Text.h"

namespace brothwick {

// A letter from the publisher to a player, and what comes with it.
struct Mail {
  struct MailAwardItem {
    int nLogicID = 0, nItemAmount = 0;
  };

  int64_t MailID = 0;
  int MailType = 0;
  bool IsHaveItem = false, IsRead = false;
  String Name, Text, Avatar;
  int64_t SendTime = 0;
  std::vector<MailAwardItem> MailItemList;
};

}  // namespace brothwick
