#pragma once

namespace brothwick {

// What a game keeps, and in which order: the first version that can still be loaded, and that of
// today. It has a file of its own, for a new field raises it: only those who write a version down
// include it.
inline constexpr int kFirstSaveVersion = 101, kSaveVersion = 103;

}  // namespace brothwick
