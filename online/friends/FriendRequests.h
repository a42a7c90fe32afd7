#pragma once

#include "online/friends/Friend.h"

namespace brothwick {

// What the game asks its server about friends. The calling thread waits, and a failure throws.
namespace FriendRequests {

// The player's name among friends, the minutes that he has played, or both.
void Regist(StringView name, std::optional<int> minutes);

Vector<Friend> GetList();  // friends, and all who asked for it
std::optional<Friend> Search(StringView id);
std::optional<Friend> GetRandom();

void Apply(StringView id);
void Approve(StringView id);
void Refuse(StringView id);  // also ends a friendship

}  // namespace FriendRequests
}  // namespace brothwick
