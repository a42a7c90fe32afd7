#pragma once

#include <optional>

#include "runtime/compat/JString.h"

namespace brothwick {

class StoreInfo;

// What keeps a shop from selling ramen, the most urgent first. A mark on the map warns of it, and
// its windows say what is missing.
enum class ShopLack { Staff, Service, Cook, Stove, Boiler, WorkTop, Menu, Skill };

std::optional<ShopLack> FindLack(const StoreInfo& shop);
bool CanSell(const StoreInfo& shop);                           // if not always well
std::optional<ShopLack> FindStaffLack(const StoreInfo& shop);  // the first three
std::optional<ShopLack> FindEquipLack(const StoreInfo& shop);  // the next three
std::optional<ShopLack> FindMenuLack(const StoreInfo& shop);   // the last two
String Explain(ShopLack lack);                                 // with tags

}  // namespace brothwick
