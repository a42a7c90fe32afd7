#pragma once

#include "runtime/compat/Vector.h"

// The maker's portal ranks the scores of all players who are known to the game's server. Requests
// block and fail as those of the client do.
namespace brothwick::Scores {

enum Category { Points, Money };
enum Period { Week = 1, AllTime = 3 };
constexpr int kOwnPage = -1;  // of a ranking: the one with the player

ByteArray CgiRegistScore(Category category, int64_t score);
ByteArray CgiRanking(Category category, Period period, int page);

// The best score that a server knows of the player counts here, too: he may have reached it on
// another device.
void TakeOver(Category category, int64_t best);

}  // namespace brothwick::Scores
