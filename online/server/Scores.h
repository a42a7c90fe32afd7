#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class ServerClient;

// What servers know of the scores of all players. Each call blocks and fails as requests do, and
// gives the whole reply.
namespace Scores {

enum Category { Points, Money };
enum Period { Week = 1, AllTime = 3 };
constexpr int kOwnPage = -1;  // of a ranking: the one with the player

// The portal keeps the player's best scores, by categories with commas between them, and ranks
// those of everybody.
ByteArray CgiGetScore(StringView categories);
ByteArray CgiRegistScore(Category category, int64_t score);
ByteArray CgiRanking(Category category, Period period, int page);
Vector<ByteArray> PhpDlFile(StringView folder, StringView file);  // whatever else lies there

// So does the game's server. What is empty isn't sent.
ByteArray ConnectRegistScore(ServerClient& client, StringView m, StringView s, StringView r,
                             StringView all);
ByteArray ConnectGetScore(ServerClient& client, StringView m);
ByteArray ConnectRanking(ServerClient& client, StringView m, StringView r, StringView p);

// Takes over what the player has reached on another device, where it is better than here.
void UpdateScoreFromNetwork();

}  // namespace Scores
}  // namespace brothwick
