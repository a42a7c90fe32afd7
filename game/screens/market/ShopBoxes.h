#pragma once

#include <cstdint>

#include "framework/render/Graphics.h"
#include "game/player/ShopCart.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopKeeper;
class SubForm;

// Where the player says whether he buys or sells. The choice is the window's select_.
void DrawCounter(SubForm& form, Graphics& g, StringView shop, const ShopKeeper& keeper);

// What something costs, in red when the player has too little.
enum class Currency { Money, SoulPoints, Medals };
void DrawPrice(Graphics& g, Currency currency, int64_t price, int x, int y,
               int anchor = Graphics::ANCHOR_RIGHT);

// What so many pieces cost, or bring.
void DrawPrice(Graphics& g, const data::BaseDataExt& goods, int pieces, ShopCart::Trade trade,
               int x, int y, int anchor = Graphics::ANCHOR_RIGHT);

// What a material gives to the food and how far it has grown, in a box 212 wide and 55 high.
void DrawGoodsBox(Graphics& g, Point corner, const data::BaseDataExt& goods);

}  // namespace brothwick
