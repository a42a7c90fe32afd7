#pragma once

namespace brothwick {

// Hands the game what only developers see. Without this call there is no way to any of it.
void AddDebugTools();

}  // namespace brothwick
