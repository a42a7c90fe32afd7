#pragma once

#include <cstdint>

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

namespace data {
class BaseDataExt;
}

// What something costs, ending at a place. In red when the player has too little.
enum class Currency { Money, SoulPoints };
void DrawPrice(Graphics& g, Currency currency, int64_t price, int right, int y);

// What a material gives to the food and how far it has grown, in a box 212 wide and 55 high.
void DrawGoodsBox(Graphics& g, Point corner, const data::BaseDataExt& goods);

}  // namespace brothwick
