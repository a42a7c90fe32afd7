#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class Image;

// An inn of another player, with its visitors.
struct UserRecord {
  int rank = 0, visitors = 0;
  String innName, owner, country;
  int year = 0, month = 0;  // from 0
  int64_t money = 0;
  Ref<Image> image;  // perhaps none
};

// Asks for inns. Each call blocks and fails as requests do.
struct InnServer {
  std::function<Vector<UserRecord>()> match;  // three that can be visited
  std::function<void(const UserRecord&)> visit;
  std::function<Vector<UserRecord>()> rank;  // the seven with the most visitors, then one's own
};

// Lets the player visit inns of others. No server of this game knows any, so nothing opens this
// yet.
Ref<SubForm> MakeMatchForm(InnServer server);
Ref<SubForm> MakeMatchRanking(InnServer server);

}  // namespace brothwick
