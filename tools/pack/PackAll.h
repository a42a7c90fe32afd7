#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace brothwick::pack {

// Makes all packs of the game. Gives every mistake in the sources, each with its place; a pack with
// mistakes is not written.
std::vector<std::string> PackAll(const std::filesystem::path& content,
                                 const std::filesystem::path& drawn,
                                 const std::filesystem::path& output);

}  // namespace brothwick::pack
