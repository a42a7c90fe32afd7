#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class ServerClient;

// What else servers can be asked about scores. Each call blocks and fails as requests do, and gives
// the whole reply.
namespace ScoreRequests {

// The game's server. What is empty isn't sent.
ByteArray ConnectRegistScore(ServerClient& client, StringView m, StringView s, StringView r,
                             StringView all);
ByteArray ConnectGetScore(ServerClient& client, StringView m);
ByteArray ConnectRanking(ServerClient& client, StringView m, StringView r, StringView p);

// The portal, which asks nobody who he is: the best scores, by categories with commas between them,
// and whatever else lies there.
ByteArray CgiGetScore(StringView categories);
Vector<ByteArray> PhpDlFile(StringView folder, StringView file);

// Takes over what the player has reached on another device, where it is better than here.
void UpdateScoreFromNetwork();

}  // namespace ScoreRequests
}  // namespace brothwick
