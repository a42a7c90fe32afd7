#pragma once

namespace brothwick {

// Gives the player a way to the terms of use, which lie on the maker's portal, if the settings name
// one.
void AddTerms();

}  // namespace brothwick
