#pragma once

#include <cstdint>

namespace brothwick::Lib {

// Tables, saves and rows write 0 for yes. This type keeps that form and cannot be mistaken for a
// bool.
enum class Flag : int8_t { YES = 0, NO = 1 };
using enum Flag;

constexpr Flag ToFlag(bool yes) { return yes ? YES : NO; }

}  // namespace brothwick::Lib
