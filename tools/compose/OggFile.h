#pragma once

#include <string>

#include "tools/compose/Sound.h"

namespace brothwick::compose {

// The sound as an Ogg Vorbis file. The same sound gives the same bytes.
std::string MakeOgg(const Sound& sound);

// What a player hears of such a file, from both speakers, when the game's own mixer plays it. The
// mixer works in buffers, so that some silence may follow.
constexpr size_t kBuffer = 64;
Sound Listen(const std::string& ogg);

}  // namespace brothwick::compose
