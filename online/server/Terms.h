#pragma once

#include <functional>

namespace brothwick {

// Gives the player a way to the terms of use, which lie on the maker's portal, and to help with
// payments, as far as the settings name them.
void AddTerms();

// Opens the page that a setting names; none without one.
std::function<void()> FindPage(const char* setting);

}  // namespace brothwick
