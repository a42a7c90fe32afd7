#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Where the servers are, and what every request tells them about whoever makes it. Without an
// address there is no such server.
struct Caller {
  String gameServer;
  String commonServer, paymentServer, backupServer;  // of all the maker's games
  String storePage;  // where players get these games: behind it comes the package's name
  int version = 0;
  String package;
  String userId;  // empty before the first login
  bool isDeveloper = false;
};

// Whether a server may call a player so.
bool IsPlayerId(StringView text);

// How the game's own servers are addressed. The whole query of a request travels as one scrambled
// parameter: that keeps it out of sight, and protects nothing.
namespace RequestAddress {

// For a script with its query, such as "lineup.php?mode=list", or for an address of its own. Empty
// when there is no server to ask.
String MakeUrl(const Caller& caller, StringView request, const std::optional<ByteArray>& send = {});

// For a script that reads its query as it is.
String MakePlainUrl(const Caller& caller, StringView request);

// The address as people and patterns read it: "https://…/lineup.php?mode=list&pid=115…".
String DecodeUrl(StringView url);

}  // namespace RequestAddress
}  // namespace brothwick
