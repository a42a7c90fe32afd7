/*
 * Turns moments, durations, money and bytes into text, and holds small helpers for geometry, port
 * output, call stacks and parsing. Moments go through WriteTime in the local time zone, while
 * durations are split by Time into hours, minutes and seconds. Where the wording comes from
 * WordConfig, Fill puts the numbers into it. No function here keeps state between calls.
 */
#include "kit/publisher/HelpUtil.h"

#include <cmath>
#include <cstdio>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include "kit/publisher/StrLists.h"
#include "kit/runtime/MivraMath.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::HelpUtil {
namespace {

// Numbers of words.
enum {
  kTenThousand = 20300014,
  kDays = 50000050,
  kHours,
  kMinutes,
  kSeconds,
  kClock,
};

String WriteTime(int64_t milliseconds, const char* form) {
  return JCalendar(milliseconds, JTimeZone::GetDefault()).Format(form);
}

String Pad(int number) { return StringUtil::FormatString(JInteger::ToString(number), 2, u'0'); }

// The word with the values in the places of "{0}", "{1}" and so on.
String Fill(const WordConfig& words, int word, std::initializer_list<String> values) {
  String text = words.GetWordByID(word);
  int place = 0;
  // Values go in one after another, so a "{1}" inside the first value would itself be replaced by
  // the second. The callers here pass plain numbers.
  for (const String& value : values) {
    text = StringUtil::Replace(text, u"{" + JInteger::ToString(place++) + u"}", value);
  }
  return text;
}

// Hours aren't cut at a day: 90061 seconds are 25 hours, 1 minute and 1 second. Callers that want
// days divide the hours themselves.
struct Time {
  explicit Time(int all) : hours(all / 3600), minutes(all / 60 % 60), seconds(all % 60) {}
  int hours, minutes, seconds;
};

// Only what the program exports has a name.
String GetFunctionName(void* place) {
  Dl_info info;
  if (!dladdr(place, &info) || !info.dli_sname) return u"?";
  // __cxa_demangle allocates its result with malloc, hence std::free. It gives null for names that
  // aren't mangled C++, and then the raw symbol is used.
  const std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr), std::free);
  return FromUtf8(name ? name.get() : info.dli_sname);
}

}  // namespace

String JsTime2Local(int64_t milliseconds) { return WriteTime(milliseconds, "%Y-%m-%d %H:%M:%S"); }
String JsTime2LocalWithoutSeconds(int64_t milliseconds) {
  return WriteTime(milliseconds, "%Y-%m-%d %H:%M");
}
// Widened before the product, as an int would overflow beyond 2147483 seconds.
String TimeStampFormat(int seconds) { return JsTime2Local(int64_t{seconds} * 1000); }
String GetTimeFormatMail(int64_t milliseconds) { return WriteTime(milliseconds, "%m/%d %H:%M"); }

String GetTimeFormat(int seconds) {
  if (seconds < 0) return {};
  const Time time(seconds);
  return Pad(time.hours) + u":" + Pad(time.minutes) + u":" + Pad(time.seconds);
}

String GetIntlTimeFormat(const WordConfig& words, int seconds) {
  if (seconds < 0) return {};
  const Time time(seconds);
  return Fill(words, kClock,
              {JInteger::ToString(time.hours), Pad(time.minutes), Pad(time.seconds)});
}

String GetTimeFormatChinese(const WordConfig& words, int seconds) {
  // Zero gives an empty text here too, unlike in the two formats above.
  if (seconds <= 0) return {};
  const Time time(seconds);
  const String hours = JInteger::ToString(time.hours % 24);
  const String minutes = JInteger::ToString(time.minutes);
  const String rest = JInteger::ToString(time.seconds);
  const int days = time.hours / 24;
  if (days > 0) return Fill(words, kDays, {JInteger::ToString(days), hours, minutes, rest});
  if (time.hours > 0) return Fill(words, kHours, {hours, minutes, rest});
  if (time.minutes > 0) return Fill(words, kMinutes, {minutes, rest});
  return Fill(words, kSeconds, {rest});
}

String GetMoneyFormattedText(const WordConfig& words, int money) {
  String whole = JInteger::ToString(money);
  if (whole.size() < 6) return whole;
  char text[16];
  // The longer the number, the fewer decimals: 123456 has six digits and gives 12.35, 1234567
  // gives 123.5, and from eight digits on there are none.
  const int decimals = std::max(8 - static_cast<int>(whole.size()), 0);
  std::snprintf(text, sizeof text, "%.*f", decimals, static_cast<float>(money) / 10000);
  return FromUtf8(text) + words.GetWordByID(kTenThousand);
}

String ParseHexString(std::span<const uint8_t> bytes) {
  std::string text;
  for (size_t i = 0; i < bytes.size(); ++i) {
    char digits[4];
    std::snprintf(digits, sizeof digits, "%02X ", bytes[i]);
    text += digits;
    if (i % 16 == 15) text += "\n";
  }
  return FromUtf8(text);
}

int CalcPortOilOutput(int64_t influence, int level) {
  // Level 16 and influence 100 give 5 * 2 + 10 + 10 = 30.
  return Truncate(5 * std::pow(static_cast<float>(level), 0.25f) +
                  std::sqrt(static_cast<float>(influence)) + 10);
}

std::optional<PointF> Intersect(RectF rect, PointF a, PointF b) {
  // With both ends on the same side there is no answer, even if the line cuts through the
  // rectangle from outside to outside.
  if (rect.Contains(a) == rect.Contains(b)) return {};
  const PointF corners[] = {{rect.Left(), rect.Top()},
                            {rect.Right(), rect.Top()},
                            {rect.Right(), rect.Bottom()},
                            {rect.Left(), rect.Bottom()}};
  for (int i = 0; i < 4; ++i) {
    // The remainder joins the last corner to the first, which closes the left edge.
    if (const auto cross = MivraMath::CheckHitLine(a, b, corners[i], corners[(i + 1) % 4])) {
      return cross;
    }
  }
  return {};
}

String GetCallStack() {
  constexpr int kDeepest = 64;
  void* places[kDeepest];
  const int count = backtrace(places, kDeepest);
  String stack;
  for (int i = 1; i < count; ++i) {  // without this function
    stack += (i == 1 ? u"" : u"  ") + GetFunctionName(places[i]) + u"\n";
  }
  return stack;
}

Vector3D GetSplitVector3(std::string_view position) {
  const std::vector<float> numbers = StrParser::ParseFloatList(position, JFloat::MIN_VALUE);
  if (numbers.size() != 3) throw FormatException(u"A place has three numbers");
  return {numbers[0], numbers[1], numbers[2]};
}

}  // namespace brothwick::HelpUtil
