#pragma once

#include "kit/publisher/WordConfig.h"
#include "kit/runtime/Vector3D.h"
#include "runtime/math/Rect.h"

// How times, money and the like are written and worked out.
namespace brothwick::HelpUtil {

// Moments since 1970-01-01 UTC, as the player's clock shows them.
String JsTime2Local(int64_t milliseconds);                // "2027-01-02 03:04:05"
String JsTime2LocalWithoutSeconds(int64_t milliseconds);  // "2027-01-02 03:04"
String TimeStampFormat(int seconds);                      // like the first
String GetTimeFormatMail(int64_t milliseconds);           // "01/02 03:04"

// So many seconds. A negative number is an empty text.
String GetTimeFormat(int seconds);  // "25:01:01"
String GetIntlTimeFormat(const WordConfig& words, int seconds);
String GetTimeFormatChinese(const WordConfig& words, int seconds);  // days, if there are any

// From 100000 on in units of ten thousand: "12.35万".
String GetMoneyFormattedText(const WordConfig& words, int money);

String ParseHexString(std::span<const uint8_t> bytes);  // "0A FF ", 16 in a line

int CalcPortOilOutput(int64_t influence, int level);

inline bool FloatEquals(float a, float b) { return std::abs(a - b) < 0.0001f; }
// Where the way from a to b crosses the border, if just one of them lies inside.
std::optional<PointF> Intersect(RectF rect, PointF a, PointF b);

// The functions that have led here, the latest first, each on a line of its own.
String GetCallStack();

Vector3D GetSplitVector3(std::string_view position);  // "1,2,3"; throws unless there are three

}  // namespace brothwick::HelpUtil
