#pragma once

#include <filesystem>

#include "tools/server/Servers.h"

namespace brothwick {

// Lets the servers advertise a game that doesn't exist, with a picture from a file.
void AddAdverts(Servers& servers, const std::filesystem::path& banner);

}  // namespace brothwick
