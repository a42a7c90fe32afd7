#pragma once

#include "host/DotFont.h"

namespace brothwick::host {

// Half-width katakana in dots of our own, with a whole one free between any two: those of the
// installed fonts run together in small texts. Null for all other characters.
const DotLetter* FindHalfWidthKana(char32_t character);

}  // namespace brothwick::host
