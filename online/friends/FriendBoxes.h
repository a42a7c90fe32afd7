#pragma once

#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
struct Friend;

// What the windows about friends show in common.

// Somebody in his place. Nobody knows what he looks like, but he always looks the same.
void DrawFriend(Graphics& g, const Rect& area, const Friend& player, int time, int scale = 1);

// Two neighbours over their bowls.
inline constexpr Size kNeighbours{198, 46};
enum class Mood { Talking, Glad };
void DrawNeighbours(Graphics& g, Point corner, Mood mood, int time);

String Address(const Friend& player);  // "<name>さん"
String GetOwnId();                     // as players read it: "1,002,001"
String TellAgo(int64_t seconds);       // about how long ago
String TellPlayed(int minutes);

}  // namespace brothwick
