#pragma once

#include <optional>

#include "framework/io/Seb.h"

namespace brothwick {

class Graphics;
class RallyStand;

namespace data {
class ClerkModel;
}

// How a stand of a rally looks. Its curtain and its sign are its own, and behind its counter stand
// the first clerks of its shop.

inline constexpr int kRallyStandWidth = 60, kRallyCooks = 2;

void DrawRallyStand(Graphics& g, Point corner, int place, bool isTaken);
void DrawRallyStools(Graphics& g, Point corner);
void DrawRallyCook(Graphics& g, Point feet, const data::ClerkModel& cook, int number, int frame);

// What it is made of, for whoever takes it apart.
std::optional<Sprite> GetRallyStandPart(int place, int layer);
int CountRallyStandParts();
Ptr<const data::ClerkModel> GetRallyCook(const RallyStand& stand, int number);
Point GetRallyCookPlace(int number);  // from the corner of the stand

}  // namespace brothwick
