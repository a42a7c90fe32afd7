#pragma once

namespace brothwick {

// A reward that waits to be handed over: an amount, or so many pieces of a row of a table.
struct Get {
  enum Type : int {
    TYPE_MONEY,
    TYPE_POINT,
    TYPE_MEDAL,
    TYPE_ITEM,
    TYPE_STORE,
    TYPE_PATTERN,
    TYPE_STORE_EQUIP,
    TYPE_BOWL,
    TYPE_MAP_CHIP,
    TYPE_SOUP,
    TYPE_NOODLES,
    TYPE_TOPPING,
    TYPE_ARRIVAL_OF_GOODS,  // the item comes into the shops
    TYPE_ADD_MASTER
  };

  Type type;
  int index = -1;
  int num = 1;

  friend bool operator==(const Get&, const Get&) = default;
};

}  // namespace brothwick
