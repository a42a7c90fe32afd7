#pragma once

#include <cstdint>

#include "runtime/compat/Text.h"

// Texts that no window of this game shows.
namespace brothwick::Lib {

String GetTimeStr(int64_t seconds);     // "1時間01分05秒", "01分05秒", "05秒"
String GetWaterRatioEffect(int ratio);  // which soups suit noodles with so much water, per cent

}  // namespace brothwick::Lib
