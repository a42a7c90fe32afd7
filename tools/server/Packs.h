#pragma once

#include <filesystem>

#include "tools/server/Servers.h"

namespace brothwick {

// Gives developers the packs of a folder, to try them out.
void AddPacks(Servers& servers, const std::filesystem::path& folder);

}  // namespace brothwick
